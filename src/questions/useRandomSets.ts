import { useLazyGetRandomQuestionsQuery } from '../api/profileApi';
import type { QuestionFilters } from '../api/shapes/profile';
import { userId } from '../core/session/authSlice';
import { useDataName, useCurrentUser } from '../core/session/useCurrentUser';
import { openSet } from './questionSets';
import { useDeck, type DeckMode } from './useDeck';
import { awaitsAnswers, type Pool } from './usePoolCounts';

/** How many questions are dealt at most. */
export const SET_SIZE = 50;

interface NamedPool {
  key: Pool;
  title: string;
}

interface RandomSets<Asked> {
  filtersOf?: (pool: Asked) => QuestionFilters;
  /** Asked when the questions arrive, beside what `useDeck` asks. */
  isInFront?: () => boolean;
  /** Nothing was opened: there are no such questions, or there is no telling. */
  onNone: (pool: Asked, outcome: 'none' | 'failed') => void;
}

/** Deals random questions of a pool to whoever is signed in, and opens them. */
export function useRandomSets<Asked extends NamedPool>({
  filtersOf,
  isInFront = () => true,
  onNone,
}: RandomSets<Asked>) {
  const [getQuestions] = useLazyGetRandomQuestionsQuery();
  const user = userId(useCurrentUser());
  const dataName = useDataName();

  const { start, running } = useDeck(
    (pool: Asked, _mode: DeckMode) =>
      getQuestions({
        userId: user,
        questionType: pool.key,
        limit: SET_SIZE,
        ...filtersOf?.(pool),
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
      onNone(pool, awaitsAnswers(key) ? 'failed' : outcome);
    },
  );

  return {
    start,
    /** As what questions of a pool are being fetched. */
    loadingOf: ({ key }: Asked): DeckMode[] => (running?.[0].key === key ? [running[1]] : []),
  };
}
