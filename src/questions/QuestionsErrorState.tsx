import type { SerializedError } from '@reduxjs/toolkit';
import { Pressable, Text, View } from 'react-native';
import { trimmedText } from '../core/fields';
import { getConnectionState } from '../core/offline/connectivity';
import type { ApiError } from '../core/requests/types';
import { Icon } from '../ui/icons';
import { useThemeColors, withAlpha } from '../ui/theme';

interface QuestionsErrorStateProps {
  error?: ApiError | SerializedError;
  /** What couldn't be loaded. */
  headline: string;
  emptyHeadline?: string;
  onRetry?: () => void;
  onBack?: () => void;
}

/** Stands where a deck of questions would, when it couldn't be loaded or has none. */
export function QuestionsErrorState({
  error,
  headline,
  emptyHeadline = 'No questions here yet.',
  onRetry,
  onBack,
}: QuestionsErrorStateProps) {
  const { accent } = useThemeColors();
  const data = error && 'data' in error ? error.data : undefined;
  const isOffline = Boolean(data?.offline) || getConnectionState() !== 'online';
  // Other failures may carry a sentence that was written for no user.
  const sentence = data?.userFriendly || data?.offline ? trimmedText(data.message) : '';
  const fallback = isOffline
    ? "You're offline and this isn't saved on the device yet."
    : 'Something went wrong fetching this content. Please try again.';

  return (
    <View className="flex-1 items-center justify-center bg-bg px-8 py-12">
      <View
        className="size-14 items-center justify-center rounded-2xl"
        style={{ backgroundColor: withAlpha(accent, '1a') }}
      >
        <Icon name={error && isOffline ? 'cloud-off' : 'alert-triangle'} size={24} color={accent} />
      </View>
      <View accessibilityLiveRegion="polite" collapsable={false} className="mt-4">
        <Text className="text-center text-lg font-bold text-text-strong">
          {error ? headline : emptyHeadline}
        </Text>
        {error && (
          <Text className="mt-1 max-w-80 text-center text-sm/6 text-muted">
            {sentence || fallback}
          </Text>
        )}
      </View>
      {error && onRetry && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Retry"
          className="mt-5 min-h-11 flex-row items-center justify-center gap-2 rounded-full bg-accent px-6 py-2 active:bg-accent-hover"
          onPress={onRetry}
        >
          <Icon name="refresh-cw" size={16} color="#ffffff" />
          <Text className="text-base font-bold text-white">Retry</Text>
        </Pressable>
      )}
      {onBack && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Go back"
          className="mt-2 min-h-11 justify-center px-4 active:opacity-60"
          onPress={onBack}
        >
          <Text className="text-sm font-semibold text-accent">Go back</Text>
        </Pressable>
      )}
    </View>
  );
}
