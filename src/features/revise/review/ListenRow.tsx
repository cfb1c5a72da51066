/*
 * Draws the audio button beside a line of explanation, with an alert underneath. A failure and an
 * empty result both go through the same toast state, which this component draws itself as inline
 * text; while there is no toast, the row takes no extra space.
 */
import { Text, View } from 'react-native';
import { tints, useTintInk } from '../../../ui/theme';
import { useToast } from '../../../ui/Toast';
import { RevisionAudioButton } from './RevisionAudioButton';

const ERROR_MS = 2600;

/** The button that reads due questions aloud, and its error message. */
export function ListenRow({ dueNow }: { dueNow: number }) {
  const inkOf = useTintInk();
  const { toast, showToast } = useToast(ERROR_MS);
  return (
    <View className="gap-1">
      <View className="flex-row items-center gap-3">
        <RevisionAudioButton
          dueCount={dueNow}
          onError={(message) => showToast(message, 'error')}
          onEmpty={() => showToast('Nothing due to listen to right now.', 'error')}
        />
        <Text className="flex-1 text-xs/5 text-secondary">
          Play your due questions aloud — answers and explanations, hands-free.
        </Text>
      </View>
      {toast && (
        <Text
          role="alert"
          accessibilityLiveRegion="assertive"
          className="text-sm/6"
          style={{ color: inkOf(tints.rose) }}
        >
          {toast.message}
        </Text>
      )}
    </View>
  );
}
