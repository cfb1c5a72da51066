import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, Text, View, type DimensionValue } from 'react-native';
import { dialog } from '../../../core/dialog';
import { failureMessage, notDoneTitle, wasLetGo } from '../../../core/requests/failureMessage';
import type { ApiError } from '../../../core/requests/types';
import { BottomSheet } from '../../../ui/BottomSheet';
import { SheetHeader } from './SheetHeader';

interface FormSheetProps {
  visible: boolean;
  onClose: () => void;
  title: string;
  subtitle?: string;
  icon?: ReactNode;
  maxHeight: DimensionValue;
  /** Why it couldn't be sent. */
  failure: string;
  /** Within reach however long the form is. */
  buttons: ReactNode;
  children: ReactNode;
}

/** A form over the reader. */
export function FormSheet(props: FormSheetProps) {
  const { visible, onClose } = props;
  const { title, subtitle, icon, maxHeight, failure, buttons, children } = props;
  return (
    <BottomSheet visible={visible} title={title} onClose={onClose} maxHeight={maxHeight}>
      <ScrollView className="mt-1.5 shrink web:outline-none" keyboardShouldPersistTaps="handled">
        {/* Scrolls away: above a keyboard there can be little room. */}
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

type Request = () => PromiseLike<{ error?: unknown }>;

/** Sends what a form holds. A failure is told in the form, or in a dialog once that is closed. */
export function useSending(isOpen: boolean, failedTitle: string) {
  const [isSending, setSending] = useState(false);
  const [failure, setFailure] = useState('');
  const isStillOpen = useRef(isOpen);
  useEffect(() => {
    isStillOpen.current = isOpen;
    return () => {
      isStillOpen.current = false;
    };
  }, [isOpen]);

  /** `onDone` is told whether the form is still open. */
  async function send(request: Request, onDone: (isStillOpen: boolean) => void) {
    setSending(true);
    setFailure('');
    const { error } = await request();
    setSending(false);
    if (!error) return onDone(isStillOpen.current);
    if (wasLetGo(error)) return;
    const message = failureMessage(error as ApiError);
    setFailure(message);
    if (!isStillOpen.current) dialog.error(notDoneTitle(error, failedTitle), message);
  }

  return { isSending, failure, send };
}
