import type { ReactNode } from 'react';
import { Modal, View, type DimensionValue } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AboveKeyboard } from './AboveKeyboard';
import { Backdrop } from './Backdrop';

interface BottomSheetProps {
  visible: boolean;
  /** What screen readers call the layer. */
  title: string;
  /** The system's back action. */
  onClose: () => void;
  /** A tap beside the sheet: the same as `onClose` unless told otherwise. */
  onTapBeside?: () => void;
  /** A share of the screen. */
  maxHeight: DimensionValue;
  /** In place of the scheme's. */
  colors?: { backgroundColor: string; borderColor: string };
  children?: ReactNode;
}

/** Rises from the bottom, over the dimmed screen and above the keyboard. */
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
  return (
    <Modal
      visible={visible}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="slide"
      aria-label={title}
      onRequestClose={onClose}
    >
      <AboveKeyboard className="">
        <View className="flex-1 justify-end">
          <Backdrop className="bg-black/50" visible={visible} onPress={onTapBeside} />
          <View
            className="rounded-t-3xl border-t border-border bg-surface1 dark:border-neutral-700"
            style={[{ maxHeight, paddingBottom: insets.bottom + 10 }, colors]}
          >
            <View className="mt-2.5 h-1 w-10 self-center rounded-full bg-neutral-300 dark:bg-neutral-700" />
            {children}
          </View>
        </View>
      </AboveKeyboard>
    </Modal>
  );
}
