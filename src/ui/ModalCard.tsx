import { BlurView } from 'expo-blur';
import { useState, type ReactNode } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';
import { Backdrop } from './Backdrop';

interface ModalCardProps {
  visible: boolean;
  /** What screen readers call the layer. */
  title?: string;
  /** The system's back action. */
  onClose: () => void;
  /** A tap beside the card: the same as `onClose` unless told otherwise. */
  onTapBeside?: () => void;
  blur?: number;
  /** The card's widest and highest. */
  className: string;
  children?: ReactNode;
}

/** A card over the dimmed screen. */
export function ModalCard({
  visible,
  title,
  onClose,
  onTapBeside = onClose,
  blur = 40,
  className,
  children,
}: ModalCardProps) {
  // Browsers stack modals in the order in which they were mounted, so each opening mounts this one
  // anew: it stands above whatever modal is open by then.
  const [layer, setLayer] = useState({ visible, count: 0 });
  if (layer.visible !== visible) setLayer({ visible, count: layer.count + (visible ? 1 : 0) });

  return (
    <Modal
      key={layer.count}
      visible={visible}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      aria-label={title}
      onRequestClose={onClose}
    >
      {/* Android draws no blur here, only a tint: the veil does the work. */}
      <BlurView intensity={blur} tint="dark" style={StyleSheet.absoluteFill} />
      <AboveKeyboard className="bg-black/40">
        <View className="flex-1 items-center justify-center px-4 py-12">
          <Backdrop className="" visible={visible} onPress={onTapBeside} />
          <View
            className={`w-full rounded-3xl border border-border bg-surface1 dark:border-neutral-700 ${className}`}
          >
            {children}
          </View>
        </View>
      </AboveKeyboard>
    </Modal>
  );
}
