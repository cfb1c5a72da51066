import { Text, View } from 'react-native';
import { TextButton } from './TextButton';
import { useRemedy } from './useRemedy';

interface FailedLineProps {
  message: string;
  /** The button has been pressed, or a new try has begun by itself. */
  isRetrying?: boolean;
  onRetry: () => void;
}

/** Says in a line or two that something is missing: for a part of what else is there. */
export function FailedLine({ isRetrying = false, ...failure }: FailedLineProps) {
  const { message, actionLabel, onRetry } = useRemedy({ actionLabel: 'Try again', ...failure });
  return (
    // Android would leave a view out that draws nothing itself, and stay silent.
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
