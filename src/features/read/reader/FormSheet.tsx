import type { ReactNode } from 'react';
import { ScrollView, Text, View, type DimensionValue } from 'react-native';
import { BottomSheet } from '../../../ui/BottomSheet';
import { SheetHeader } from './SheetHeader';

interface FormSheetProps {
  visible: boolean;
  onClose: () => void;
  title: string;
  subtitle?: string;
  icon?: ReactNode;
  maxHeight: DimensionValue;
  /** Why the form couldn't be sent, or the empty text. */
  failure: string;
  /** Always visible, however long the form is. */
  buttons: ReactNode;
  children: ReactNode;
}

/** A sheet with a form, over the reader. */
export function FormSheet(props: FormSheetProps) {
  const { visible, onClose } = props;
  const { title, subtitle, icon, maxHeight, failure, buttons, children } = props;
  return (
    <BottomSheet visible={visible} title={title} onClose={onClose} maxHeight={maxHeight}>
      <ScrollView className="mt-1.5 shrink web:outline-none" keyboardShouldPersistTaps="handled">
        {/* The header scrolls too, because a keyboard may leave little room. */}
        <SheetHeader title={title} subtitle={subtitle} icon={icon} onClose={onClose} />
        <View className="gap-4 px-5 pb-4">{children}</View>
      </ScrollView>
      <View className="gap-2 border-t border-border px-5 pt-3">
        {failure !== '' && (
          <Text
            role="alert"
            accessibilityLiveRegion="polite"
            className="text-sm/5 text-rose-600 dark:text-rose-400"
          >
            {failure}
          </Text>
        )}
        {buttons}
      </View>
    </BottomSheet>
  );
}
