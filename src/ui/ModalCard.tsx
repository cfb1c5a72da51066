import { BlurView } from 'expo-blur';
import { useState, type ReactNode } from 'react';
import { Modal, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AboveKeyboard } from './AboveKeyboard';
import { Backdrop } from './Backdrop';
import { useKeyboardTop } from './useKeyboardTop';

/** A card needs all that the keyboard, or a small window, leaves it when that is less. */
const ROOMY = 600;
const LEAST_EDGE = 8;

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

/** A card over the dimmed screen. What may be long in it scrolls, between its title and its buttons. */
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
  const insets = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const keyboardTop = useKeyboardTop();
  const isTight = (keyboardTop ?? height) < ROOMY;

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
        <View
          className="flex-1 items-center justify-center px-4 py-12"
          style={
            isTight && {
              paddingTop: LEAST_EDGE + insets.top,
              // The keyboard stands on the system's bar.
              paddingBottom: LEAST_EDGE + (keyboardTop === null ? insets.bottom : 0),
            }
          }
        >
          <Backdrop className="" visible={visible} onPress={onTapBeside} />
          <View
            className={`w-full rounded-3xl border border-border bg-surface1 dark:border-neutral-700 ${className}`}
            style={isTight && { maxHeight: '100%' }}
          >
            {children}
          </View>
        </View>
      </AboveKeyboard>
    </Modal>
  );
}
