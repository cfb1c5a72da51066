import { useGetBookmarksQuery } from '../../../../api/bookmarkApi';
import type { BookmarkAnswers } from '../../../../api/shapes/bookmarks';
import { listOf } from '../../../../core/fields';
import { failureMessage } from '../../../../core/requests/failureMessage';
import { useCurrentUserId } from '../../../../core/session/useCurrentUser';
import { optionsOf, type Place, type PlaceLevel } from '../placeFilters';

type Offered = keyof NonNullable<BookmarkAnswers['getBookmarks']['filters']>;

export interface LevelOptions {
  /** Null until they are loaded. */
  values: string[] | null;
  /** Why they couldn't be loaded. */
  failure: string | null;
  retry: () => void;
}

/**
 * The options of each filter level. The service narrows the options by all values that it gets, so each request has
 * only the wider levels: otherwise the only subject on offer would be the chosen one.
 */
export function useFilterOptions(place: Place, isWanted: boolean) {
  const { type, mainTopic, topic } = place;
  return {
    type: useLevel('types', {}, isWanted),
    mainTopic: useLevel('mainTopics', { type }, isWanted && type !== ''),
    topic: useLevel('topics', { type, mainTopic }, isWanted && mainTopic !== ''),
    subTopic: useLevel('subTopics', { type, mainTopic, topic }, isWanted && topic !== ''),
  } satisfies Record<PlaceLevel, LevelOptions>;
}

function useLevel(offered: Offered, wider: Partial<Place>, isWanted: boolean): LevelOptions {
  const user = useCurrentUserId();
  const { data, currentData, error, isFetching, refetch } = useGetBookmarksQuery(
    { userId: user, distinct: 'true', ...wider },
    { skip: !isWanted || !user },
  );
  // While the sheet slides away, it keeps the previous options.
  const answer = isWanted ? currentData : data;
  return {
    values: answer ? optionsOf(listOf(answer.filters?.[offered])) : null,
    failure: error && !isFetching ? failureMessage(error) : null,
    retry: () => void refetch(),
  };
}
