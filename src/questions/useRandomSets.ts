import { profileApi } from '../api/profileApi';
import type { QuestionFilters } from '../api/shapes/profile';
import { FORCE_REFETCH } from '../core/requests/baseApi';
import { useThunkDispatch } from '../core/requests/useThunkDispatch';
import { useCurrentUserId, useDataName } from '../core/session/useCurrentUser';
import { dealBySubject, subjectFilter } from './dealBySubject';
import { openSet } from './questionSets';
import { useDeck, type DeckMode } from './useDeck';
import { hasUnsentAnswersFor, type Pool } from './usePoolCounts';

/** The most questions that are dealt at once. */
export const SET_SIZE = 50;

interface NamedPool {
  key: Pool;
  title: string;
}

interface RandomSets<OwnPool> {
  /** All but the subjects. */
  filtersOf?: (pool: OwnPool) => QuestionFilters;
  /** All when empty. */
  subjects?: string[];
  /** Checked when the questions arrive, in addition to what `useDeck` checks. */
  isInFront?: () => boolean;
  /** Nothing was opened. "none": the pool has no questions; "failed": that isn't known. */
  onNone: (pool: OwnPool, outcome: 'none' | 'failed') => void;
}

/** Fetches random questions of a pool and opens them. */
export function useRandomSets<OwnPool extends NamedPool>({
  filtersOf,
  subjects = [],
  isInFront = () => true,
  onNone,
}: RandomSets<OwnPool>) {
  const dispatch = useThunkDispatch();
  const { initiate } = profileApi.endpoints.getRandomQuestions;
  const user = useCurrentUserId();
  const dataName = useDataName();

  const { start, running } = useDeck(
    (pool: OwnPool, _mode: DeckMode) =>
      dealBySubject(subjects, SET_SIZE, (names) => {
        const asked = { userId: user, questionType: pool.key, limit: SET_SIZE };
        const filters = { ...filtersOf?.(pool), ...subjectFilter(names) };
        return dispatch(initiate({ ...asked, ...filters }, FORCE_REFETCH));
      }),
    (answer, pool, mode) => {
      if (!isInFront()) return;
      const { key, title } = pool;
      const meta = {
        collectionName: `Random ${title}`,
        mainTopic: `Random ${title}`,
        topic: mode === 'test' ? 'Test' : 'Practice',
        subTopic: title,
        subTopicId: `random-${key}`,
        type: 'subject',
      } as const;
      const outcome = openSet(mode, answer, { title, dataName, meta });
      if (outcome === 'opened') return;
      onNone(pool, hasUnsentAnswersFor(key) ? 'failed' : outcome);
    },
  );

  return {
    start,
    /** The modes for which questions of a pool are being fetched. */
    loadingOf: ({ key }: OwnPool): DeckMode[] => (running?.[0].key === key ? [running[1]] : []),
  };
}
