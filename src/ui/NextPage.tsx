import { ActivityIndicator, Text, View } from 'react-native';
import { failureMessage } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { FailedLine } from './FailedLine';
import { tints } from './theme';

interface NextPageProps {
  isLoading: boolean;
  /** Why it didn't come. */
  failure: unknown;
  onRetry: () => void;
}

/**
 * For the footer of a list that grows: a browser would keep it in view as rows come in above it, and so
 * bring one page after the other.
 */
export const growingListFooter: object = { overflowAnchor: 'none' };

/** Stands at the end of a list while there is more: it is on its way, or waits to be asked for again. */
export function NextPage({ isLoading, failure, onRetry }: NextPageProps) {
  if (!failure) {
    return (
      <View className="min-h-14 flex-row items-center justify-center gap-2" aria-busy={isLoading}>
        {/* Below the screen it would turn for as long as the list is open. */}
        {isLoading && (
          <>
            <ActivityIndicator size="small" color={tints.indigo} accessibilityLabel="Loading" />
            <Text className="text-xs/5 text-secondary">Loading more…</Text>
          </>
        )}
      </View>
    );
  }
  return (
    <View className="py-2">
      <FailedLine message={failureMessage(failure as ApiError)} onRetry={onRetry} />
    </View>
  );
}
