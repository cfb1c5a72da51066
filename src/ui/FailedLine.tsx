import { Text, View } from 'react-native';
import { TextButton } from './TextButton';
import { useRetryOrSignIn } from './useRetryOrSignIn';

interface FailedLineProps {
  message: string;
  /** A retry is running, by the button or automatically. */
  isRetrying?: boolean;
  onRetry: () => void;
}

/** A failure in a line or two, for a part of a screen whose other parts are there. */
export function FailedLine({ isRetrying = false, ...failure }: FailedLineProps) {
  const { message, actionLabel, onRetry } = useRetryOrSignIn({
    actionLabel: 'Try again',
    ...failure,
  });
  return (
    // Not collapsable: Android would remove a view that draws nothing itself, and announce nothing.
    <View
      role="alert"
      accessibilityLiveRegion="polite"
      collapsable={false}
      className="items-center px-4"
    >
      <Text className="text-center text-sm/6 text-secondary">{message}</Text>
      <TextButton label={actionLabel} busy={isRetrying} className="px-4" onPress={onRetry} />
    </View>
  );
}
