import { View } from 'react-native';
import { EmptyState } from './EmptyState';
import { featherIcon } from './icons';

const AlertIcon = featherIcon('alert-circle');

/** Stands where content would, when it couldn't be loaded: a failure must not look like emptiness. */
export function LoadFailed({ message, onRetry }: { message: string; onRetry: () => void }) {
  return (
    // Android would leave a view out that draws nothing itself, and stay silent.
    <View role="alert" accessibilityLiveRegion="polite" collapsable={false}>
      <EmptyState
        icon={AlertIcon}
        title="Couldn't load this"
        message={message}
        actionLabel="Try again"
        onAction={onRetry}
      />
    </View>
  );
}
