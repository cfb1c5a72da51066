/*
 * Tells that the finished test hasn't been saved and why, and offers to send it again. It holds no
 * state: the message, the busy flag and the action come from the caller, who must also remove it.
 */
import { Text, View } from 'react-native';
import { WideButton } from '../../../../ui/WideButton';
import type { Refusal } from '../useTestSubmission';

/** Stays until the service has the test. */
export function RefusalNotice({ message, isSending, sendAgain }: Refusal) {
  return (
    <View
      role="alert"
      accessibilityLiveRegion="polite"
      className="gap-2 border-b border-border bg-surface1 px-4 py-3"
    >
      <Text className="text-sm/6 font-bold text-danger">This test isn’t saved</Text>
      <Text className="text-sm/6 text-text">{message}</Text>
      <WideButton label="Send again" isOutlined busy={isSending} onPress={sendAgain} />
    </View>
  );
}
