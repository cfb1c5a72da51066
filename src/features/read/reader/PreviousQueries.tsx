/*
 * Shows the signed-in user's queries about one subtopic as a list that folds open, and loads them
 * itself from the books API. PreviousQueries ends in one of four ways: nothing, a loading row, a
 * failure row with a retry, or a heading with the count, under which QueryCard draws each query
 * while the list is expanded. Whether it is expanded is the parent's state, changed through
 * onToggle.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import { useGetMyStudyMaterialQueriesQuery } from '../../../api/booksApi';
import type { MaterialQuery } from '../../../api/shapes/books';
import { dateInFigures } from '../../../core/dates';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { TextButton } from '../../../ui/TextButton';
import { useThemeColors } from '../../../ui/theme';

interface PreviousQueriesProps {
  subTopicId: string;
  isExpanded: boolean;
  onToggle: () => void;
}

/** The user's earlier queries about the material, with their answers. */
export function PreviousQueries({ subTopicId, isExpanded, onToggle }: PreviousQueriesProps) {
  const { muted } = useThemeColors();
  const isGuest = !useCurrentUserId();
  // The request is skipped for a guest and repeated on each mount, so a new answer isn't hidden by
  // a cached list. For a new subTopicId currentData is undefined until its own data is there, so
  // the queries of the previous subtopic don't show under this one.
  const { currentData, isError, refetch } = useGetMyStudyMaterialQueriesQuery(
    { subTopicId },
    { skip: isGuest, refetchOnMountOrArgChange: true },
  );
  const queries = currentData?.data;
  // A skipped request leaves queries undefined, so without the guest check a guest would get the
  // loading row and never leave it.
  if (isGuest || queries?.length === 0) return null;

  // Tests for data before errors: if a repeated request fails, the list that was loaded before
  // stays.
  if (!queries) {
    return (
      <View className="min-h-11 flex-row flex-wrap items-center gap-x-2">
        <Text className="grow text-sm/6 text-secondary">
          {isError ? "Couldn't load your previous queries" : 'Your Previous Queries'}
        </Text>
        {isError ? (
          <TextButton
            className="px-1"
            icon="rotate-cw"
            label="Try again"
            onPress={() => void refetch()}
          />
        ) : (
          <ActivityIndicator accessibilityLabel="Loading" size="small" color={muted} />
        )}
      </View>
    );
  }
  return (
    <View className="gap-2">
      <Tappable
        aria-expanded={isExpanded}
        className="min-h-11 flex-row items-center gap-2 active:opacity-60"
        onPress={onToggle}
      >
        <Text className="flex-1 text-sm/6 font-semibold text-text">
          Your Previous Queries ({queries.length})
        </Text>
        <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={18} color={muted} />
      </Tappable>
      {isExpanded && queries.map((query) => <QueryCard key={query._id} {...query} />)}
    </View>
  );
}

function QueryCard({ status, createdAt, query, adminNotes }: MaterialQuery) {
  const { success, accent, muted } = useThemeColors();
  // An unknown status such as "closed" gets the clock and the label "Closed". Object.hasOwn also
  // keeps inherited names like "constructor" from passing as a look.
  const looks = {
    resolved: { icon: 'check-circle', color: success },
    reviewed: { icon: 'eye', color: accent },
    open: { icon: 'clock', color: muted },
  } as const;
  // The service may send a status that this version doesn't know.
  const { icon, color } = Object.hasOwn(looks, status) ? looks[status] : looks.open;
  return (
    <View className="gap-2 rounded-xl border border-border bg-bg p-3">
      <View className="flex-row items-center gap-1.5">
        <Icon name={icon} size={14} color={color} />
        <Text className="shrink text-xs/5 text-secondary">
          {status.charAt(0).toUpperCase() + status.slice(1)} · {dateInFigures(createdAt)}
        </Text>
      </View>
      <Text className="text-sm/6 text-text">{query}</Text>
      {adminNotes ? (
        <View className="rounded-lg bg-surface2 p-3">
          <Text className="text-xs/5 font-semibold text-success">✓ Admin Response</Text>
          <Text className="text-sm/6 text-text">{adminNotes}</Text>
        </View>
      ) : null}
    </View>
  );
}
