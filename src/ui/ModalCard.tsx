import { BlurView } from 'expo-blur';
import { useState, type ReactNode } from 'react';
import { Modal, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AboveKeyboard } from './AboveKeyboard';
import { Backdrop } from './Backdrop';
import { useKeyboardTop } from './useKeyboardTop';

/** If keyboard, window or large letters leave less height than this, the card may use nearly all of it. */
const ROOMY = 600;
const LEAST_EDGE = 8;

interface ModalCardProps {
  visible: boolean;
  /** What screen readers call the layer. */
  title?: string;
  /** The system's back action. */
  onClose: () => void;
  /** A tap beside the card; `onClose` by default. */
  onTapBeside?: () => void;
  blur?: number;
  /** The card's maximum width and height. */
  className: string;
  children?: ReactNode;
}

/** A card over the dimmed screen. Long content needs a scroll view of its own, between title and buttons. */
export function ModalCard({
  visible,
  title,
  onClose,
  onTapBeside = onClose,
  blur = 40,
  className,
  children,
}: ModalCardProps) {
  // Browsers stack modals in the order in which they were mounted: each opening remounts this one, which puts it
  // above any modal that is already open.
  const [layer, setLayer] = useState({ visible, count: 0 });
  if (layer.visible !== visible) setLayer({ visible, count: layer.count + (visible ? 1 : 0) });
  const insets = useSafeAreaInsets();
  const { height, fontScale } = useWindowDimensions();
  const keyboardTop = useKeyboardTop();
  const isTight = (keyboardTop ?? height) < ROOMY * fontScale;

  return (
    <Modal
      key={layer.count}
      visible={visible}
      transparent
      animationType="fade"
      aria-label={title}
      onRequestClose={onClose}
    >
      {/* Android draws only the tint, no blur: the dark background below dims the screen. */}
      <BlurView intensity={blur} tint="dark" style={StyleSheet.absoluteFill} />
      <AboveKeyboard className="bg-black/40">
        <View
          className="flex-1 items-center justify-center px-4 py-12"
          style={
            isTight && {
              paddingTop: LEAST_EDGE + insets.top,
              // An open keyboard already covers the bottom inset.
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
