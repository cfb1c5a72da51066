/*
 * Puts the feed together: it reads the filters, asks for a deck that fits them, and shows either
 * the cards or the reason why there are none. `FeedScreen` decides when everything starts afresh,
 * by changing the key of `Feed`; `Feed` owns the state of one reader in one exam. Filters flow
 * from `useFeedFilters` into the deck, and the sheet, the active filters and the empty state
 * change them through the same `change`.
 */
import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGetFeedSubjectsQuery } from '../../../api/feedApi';
import { afterPaint } from '../../../core/afterPaint';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useCurrentUserId, useDataName } from '../../../core/session/useCurrentUser';
import { useContentFont } from '../../../questions/contentFont';
import { Loading } from '../../../ui/Loading';
import { SwipeSections } from '../../../ui/swipe/SwipeSections';
import { ActiveFilters } from './ActiveFilters';
import { FeedCards } from './FeedCards';
import { FeedMissing } from './FeedEnd';
import { FeedFilterSheet } from './FeedFilterSheet';
import { activeFilters, NO_FILTERS, typesForGroups } from './feedFilters';
import { FeedHeader } from './FeedHeader';
import { useCardActions } from './useCardActions';
import { useCardIndex, useFeedDeck, type FeedDeck } from './useFeedDeck';
import { useFeedFilters } from './useFeedFilters';

/** True once the first cards are painted: everything that they don't need can wait until then. */
function useIsDrawn(hasCards: boolean): boolean {
  // Stays true even if the deck becomes empty later, so what has been mounted isn't taken down by
  // a refresh.
  const [isDrawn, setDrawn] = useState(false);
  useEffect(() => (hasCards ? afterPaint(() => setDrawn(true)) : undefined), [hasCards]);
  return isDrawn;
}

/** An endless deck of study cards, one at a time. */
export function FeedScreen() {
  const dataName = useDataName();
  const user = useCurrentUserId();
  // The tab stays mounted after a sign-out, but nobody may see the last user's cards. A guest who signs
  // in keeps the cards, perhaps to save one.
  const [reader, setReader] = useState({ user, count: 0 });
  // Setting state during render makes React start again before it paints, so the old cards don't
  // flash up. The count rises only if somebody was signed in: from guest to "me" it stays 0 and
  // the key is unchanged; from "me" to guest it becomes 1 and `Feed` mounts anew. `user` is stored
  // in both cases, or the later sign-out would go unnoticed.
  if (reader.user !== user) setReader({ user, count: reader.count + (reader.user ? 1 : 0) });
  return <Feed key={`${reader.count} ${dataName}`} user={user} dataName={dataName} />;
}

function Feed({ user, dataName }: { user: string; dataName: string }) {
  const insets = useSafeAreaInsets();
  const font = useContentFont();
  const [isFiltering, setFiltering] = useState(false);
  const { filters, change } = useFeedFilters(dataName);
  const subjects = useGetFeedSubjectsQuery(dataName);
  // Empty while loading and after a failure; the sheet tells the two apart by its other props.
  const subjectOptions = subjects.data ?? [];
  const active = activeFilters(filters, subjectOptions);

  const feed = useFeedDeck({
    user,
    types: typesForGroups(filters.groups),
    subjects: filters.subjects,
    pyq: filters.pyq,
  });
  const { deck, isLoading, error, reset } = feed;
  const { actionsOf, sharingStage } = useCardActions(deck, feed.markSeen);
  const isDrawn = useIsDrawn(deck.length > 0);

  // Must match the label that `FeedMissing` shows: after an error its button retries, even with
  // active filters. Only an empty deck without an error offers to clear them.
  const clearFilters = active.length > 0 && !error;
  let body;
  // Cards win over errors and loading, so a failed refill doesn't hide a deck. `FeedCards` reads
  // the current card without a check and must not be drawn with an empty deck. A new `generation`
  // mounts it afresh.
  if (deck.length) {
    body = (
      <FeedCards key={feed.generation} feed={feed} actionsOf={actionsOf} fontPx={font.fontPx} />
    );
  } else {
    body = (
      <SwipeSections tab="Feed">
        {/* Offline, the deck keeps retrying: the error stays visible meanwhile. */}
        {isLoading && !error ? (
          <Loading message="Building your feed…" />
        ) : (
          <FeedMissing
            error={error}
            isFiltered={active.length > 0}
            onAction={() => (clearFilters ? change(NO_FILTERS) : reset())}
          />
        )}
      </SwipeSections>
    );
  }

  return (
    <View className="flex-1 bg-bg" style={{ paddingTop: insets.top }}>
      <FeedHeader
        position={deck.length > 0 && <Position feed={feed} />}
        font={font}
        filterCount={active.length}
        onFilter={() => setFiltering(true)}
        onRefresh={() => reset()}
        isDealing={isLoading && !deck.length}
      />
      {active.length > 0 && (
        <ActiveFilters filters={active} onClear={(axis) => change({ [axis]: NO_FILTERS[axis] })} />
      )}
      {body}
      <FeedFilterSheet
        {...filters}
        visible={isFiltering}
        onClose={() => setFiltering(false)}
        onApply={change}
        subjectOptions={subjectOptions}
        subjectsLoading={subjects.isFetching}
        subjectsError={subjects.error && failureMessage(subjects.error)}
        onRetrySubjects={() => void subjects.refetch()}
      />
      {isDrawn && sharingStage}
    </View>
  );
}

/** Position and number of cards, with a "+" because more will be loaded. */
function Position({ feed }: { feed: FeedDeck }) {
  // The index counts from 0: index 1 in a deck of 6 reads "2 / 6+". The hook is called here and
  // not in `Feed`, so a turn needs to re-render just this text, not the whole screen.
  const position = `${useCardIndex(feed) + 1} / ${feed.deck.length}+`;
  return (
    <Text className="mr-1 text-xs/5 font-semibold text-secondary tabular-nums">{position}</Text>
  );
}
