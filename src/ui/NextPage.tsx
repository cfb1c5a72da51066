import { ActivityIndicator, Text, View } from 'react-native';
import { failureMessage } from '../core/requests/failureMessage';
import type { ApiError } from '../core/requests/types';
import { FailedLine } from './FailedLine';
import { tints } from './theme';

interface NextPageProps {
  isLoading: boolean;
  /** The error if the page couldn't be loaded. */
  failure: unknown;
  onRetry: () => void;
}

/**
 * The style of a paged list's footer. Otherwise a browser's scroll anchoring keeps the footer in view while rows
 * arrive above it, which loads one page after the other.
 */
export const growingListFooter: object = { overflowAnchor: 'none' };

/** The end of a list that has more pages: the next one is loading, or has failed and can be retried. */
export function NextPage({ isLoading, failure, onRetry }: NextPageProps) {
  if (!failure) {
    return (
      <View className="min-h-14 flex-row items-center justify-center gap-2" aria-busy={isLoading}>
        {/* Only while loading: below the screen, it would spin for as long as the list is open. */}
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
