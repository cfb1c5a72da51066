import type { ReactNode } from 'react';
import { Modal, View, type DimensionValue } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { inColumn } from '../platform/useScreenSize';
import { AboveKeyboard } from './AboveKeyboard';
import { Backdrop } from './Backdrop';
import { defineMotion, MovingView } from './motion';
import { useReduceMotion } from './useReduceMotion';

interface BottomSheetProps {
  visible: boolean;
  /** What screen readers call the layer. */
  title: string;
  /** The system's back action. */
  onClose: () => void;
  /** A tap beside the sheet; `onClose` by default. */
  onTapBeside?: () => void;
  /** Given as a percentage of the screen's height. */
  maxHeight: DimensionValue;
  /** Replace the colours of the theme. */
  colors?: { backgroundColor: string; borderColor: string };
  children?: ReactNode;
}

// The sheet fades with its layer. Each easing moves it mostly while the layer is nearly opaque, or the page would show
// through the moving sheet.
const slideIn = defineMotion({
  animationName: {
    from: { transform: 'translateY(100%)' },
    to: { transform: 'translateY(0%)' },
  },
  animationDuration: '250ms',
  animationTimingFunction: 'ease-in-out',
});
/** Runs in browsers only, which still draw the sheet while the layer fades out; a phone just fades it. */
const slideOut = defineMotion({
  transform: 'translateY(100%)',
  animationName: {
    from: { transform: 'translateY(0%)' },
    to: { transform: 'translateY(100%)' },
  },
  animationDuration: '200ms',
  animationTimingFunction: 'ease-out',
});

/** A sheet that rises from the bottom, over the dimmed screen and above the keyboard. */
export function BottomSheet({
  visible,
  title,
  onClose,
  onTapBeside = onClose,
  maxHeight,
  colors,
  children,
}: BottomSheetProps) {
  const insets = useSafeAreaInsets();
  const isStill = useReduceMotion();
  return (
    <Modal
      visible={visible}
      transparent
      // Not "slide": that would move the edge of the dark background across the screen.
      animationType={isStill ? 'none' : 'fade'}
      aria-label={title}
      onRequestClose={onClose}
    >
      <AboveKeyboard className="">
        <View className="flex-1 justify-end">
          <Backdrop className="bg-black/50" visible={visible} onPress={onTapBeside} />
          <MovingView
            motion={visible ? slideIn : slideOut}
            className="rounded-t-3xl border-t border-border bg-surface1 dark:border-neutral-700"
            style={[inColumn, { maxHeight, paddingBottom: insets.bottom + 10 }, colors]}
          >
            <View className="mt-2.5 h-1 w-10 self-center rounded-full bg-neutral-300 dark:bg-neutral-700" />
            {children}
          </MovingView>
        </View>
      </AboveKeyboard>
    </Modal>
  );
}
