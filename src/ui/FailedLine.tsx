import { Text, View } from 'react-native';
import { Tappable } from './Tappable';

interface FailedLineProps {
  message: string;
  /** The button has been pressed, or a new try has begun by itself. */
  isRetrying?: boolean;
  onRetry: () => void;
}

/** Says in a line or two that something is missing: for a part of what else is there. */
export const FailedLine = ({ message, isRetrying = false, onRetry }: FailedLineProps) => (
  // Android would leave a view out that draws nothing itself, and stay silent.
  <View
    role="alert"
    accessibilityLiveRegion="polite"
    collapsable={false}
    className="items-center px-4"
  >
    <Text className="text-center text-sm/6 text-secondary">{message}</Text>
    <Tappable
      busy={isRetrying}
      className="min-h-11 justify-center px-4 active:opacity-60 disabled:opacity-50"
      onPress={onRetry}
    >
      <Text className="text-sm/6 font-bold text-accent">Try again</Text>
    </Tappable>
  </View>
);
