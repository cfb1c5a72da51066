/*
 * Fills the place of a deck with either a failure or an empty state, depending on whether there is
 * an `error`. For a failure, the error's body and the current connection decide the icon and the
 * sentence. Both states share the optional way back, but only a failure offers a retry.
 */
import type { SerializedError } from '@reduxjs/toolkit';
import { View } from 'react-native';
import { trimmedText } from '../core/fields';
import { getConnectionState } from '../core/offline/connectivity';
import type { ApiError } from '../core/requests/types';
import { featherIcon, OfflineIcon } from '../ui/icons';
import { EmptyState } from '../ui/EmptyState';
import { LoadFailed } from '../ui/LoadFailed';
import { TextButton } from '../ui/TextButton';

const AlertIcon = featherIcon('alert-triangle');

interface QuestionsErrorStateProps {
  /**
   * Leaving this out means that loading worked and the deck is empty; `headline` and `onRetry` are
   * then unused.
   */
  error?: ApiError | SerializedError;
  /** What couldn't be loaded. */
  headline: string;
  emptyHeadline?: string;
  onRetry?: () => void;
  onBack?: () => void;
}

/** Shown instead of a deck that couldn't be loaded, or that is empty. */
export function QuestionsErrorState({
  error,
  headline,
  emptyHeadline = 'No questions here yet.',
  onRetry,
  onBack,
}: QuestionsErrorStateProps) {
  // A `SerializedError` has no `data`, so the key is tested before it is read. Such an error ends
  // up with the general sentence.
  const data = error && 'data' in error ? error.data : undefined;
  // Either sign is enough: a request that failed for lack of a network still counts as offline
  // after the connection has returned.
  const isOffline = Boolean(data?.offline) || getConnectionState() !== 'online';
  // The messages of other errors aren't written for users.
  const sentence = data?.userFriendly || data?.offline ? trimmedText(data.message) : '';
  // Stands in whenever `sentence` is empty, be it for want of a message or because the message
  // isn't meant for users.
  const fallback = isOffline
    ? "You're offline and this isn't saved on the device yet."
    : 'Something went wrong fetching this content. Please try again.';

  // Without `onBack` this is undefined, and React draws nothing in its place.
  const back = onBack && <TextButton label="Go back" className="mt-2 px-4" onPress={onBack} />;
  return (
    <View
      accessibilityLiveRegion="polite"
      collapsable={false}
      className="flex-1 justify-center bg-bg"
    >
      {error ? (
        <LoadFailed
          icon={isOffline ? OfflineIcon : AlertIcon}
          title={headline}
          message={sentence || fallback}
          actionLabel="Retry"
          onRetry={onRetry}
        >
          {back}
        </LoadFailed>
      ) : (
        <EmptyState icon={AlertIcon} title={emptyHeadline}>
          {back}
        </EmptyState>
      )}
    </View>
  );
}
