import { useLazyGetRandomQuestionsQuery } from '../../../api/profileApi';
import type { QuizMeta } from '../../../api/shapes/questions';
import { useCurrentUserId, useDataName } from '../../../core/session/useCurrentUser';
import { dealWithFallback } from '../../../questions/dealWithFallback';
import { openSet } from '../../../questions/questionSets';
import { useDeck } from '../../../questions/useDeck';
import type { ShowToast } from '../../../ui/Toast';
import type { FetchPriority, SessionSize } from './studyPlanSettings';

const QUESTION_TYPES = {
  weak_first: ['wrong', 'undone', 'correct'],
  new_first: ['undone', 'wrong', 'correct'],
} as const;

const FOCUS = {
  none: 'No questions matched this focus — try another subject.',
  failed: 'Failed to start session',
};
const DRILL = {
  none: 'No questions for this topic filter — try subject focus instead.',
  failed: 'Failed to start topic drill',
};

/** Without a topic, the session covers the whole subject. */
const metaOf = (mainTopic: string, topic: string | null): QuizMeta => ({
  mainTopic,
  topic: topic ?? 'Practice',
  subTopic: topic ? 'Topic drill' : 'Smart pick',
  subTopicId: topic ? 'study-plan-topic-drill' : 'study-plan-focus',
  collectionName: `Study plan — ${mainTopic}${topic ? ` › ${topic}` : ''}`,
  type: 'subject',
});

export type SessionKind = 'focus' | 'drill';

/** Fetches questions of a subject or topic, and opens them as a deck. */
export function useFocusDeck(showToast: ShowToast) {
  const [getQuestions] = useLazyGetRandomQuestionsQuery();
  const user = useCurrentUserId();
  const dataName = useDataName();

  const { start, running } = useDeck(
    (subject: string, topic: string | null, limit: SessionSize, priority: FetchPriority) =>
      dealWithFallback(limit, QUESTION_TYPES[priority], (set) =>
        getQuestions({
          userId: user,
          ...set,
          filterMainTopic: subject,
          ...(topic && { filterTopic: topic }),
        }),
      ),
    (answer, subject, topic) => {
      const deck = { title: topic ?? subject, dataName, meta: metaOf(subject, topic) };
      const outcome = openSet('practice', answer, deck);
      if (outcome === 'opened') return;
      const texts = topic ? DRILL : FOCUS;
      if (outcome === 'none') showToast(texts.none);
      else showToast(answer.error ? texts.failed : 'Could not load questions', 'error');
    },
  );

  const kind = (topic: string | null): SessionKind => (topic === null ? 'focus' : 'drill');
  return {
    start: (...params: Parameters<typeof start>) => void start(...params),
    /** The kind of session that is being fetched. */
    running: running && kind(running[1]),
  };
}
