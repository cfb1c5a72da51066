/*
 * Fetches practice questions for a study plan session and opens them as a set, or tells in a toast
 * why it can't. The arguments of start go through useDeck to its first function, which asks the
 * service, and the answer goes on to the second with the subject and topic. A topic of null means
 * the whole subject, which changes the request, the set's details and the texts.
 */
import { useLazyGetRandomQuestionsQuery } from '../../api/profileApi';
import type { QuizMeta } from '../../api/shapes/questions';
import { listOf } from '../../core/fields';
import { userId } from '../../core/session/authSlice';
import { useDataName, useHeldUser } from '../../core/session/useHeldUser';
import { openSet } from '../../questions/questionSets';
import { useDeck } from '../../questions/useDeck';
import type { ShowToast } from '../../ui/Toast';
import type { FetchPriority, SessionSize } from './studyPlanSettings';

/** What is asked for first, and what instead if there is none of it. */
const QUESTION_TYPES = {
  weak_first: ['wrong', 'undone'],
  new_first: ['undone', 'wrong'],
} as const;

/**
 * Toasts for a session on the whole subject; DRILL has those for a single topic.
 */
const FOCUS = {
  none: 'No questions matched this focus — try another subject.',
  failed: 'Failed to start session',
};
const DRILL = {
  none: 'No questions for this topic filter — try subject focus instead.',
  failed: 'Failed to start topic drill',
};

/** Without a topic the session is about the whole subject. */
const metaOf = (mainTopic: string, topic: string | null): QuizMeta => ({
  mainTopic,
  topic: topic ?? 'Practice',
  subTopic: topic ? 'Topic drill' : 'Smart pick',
  subTopicId: topic ? 'study-plan-topic-drill' : 'study-plan-focus',
  collectionName: `Study plan — ${mainTopic}${topic ? ` › ${topic}` : ''}`,
  type: 'subject',
});

export type SessionKind = 'focus' | 'drill';

/** Deals questions of a subject, or of one of its topics, and opens them. */
export function useFocusDeck(showToast: ShowToast) {
  const [getQuestions] = useLazyGetRandomQuestionsQuery();
  const user = userId(useHeldUser());
  const dataName = useDataName();

  const { start, running } = useDeck(
    async (subject: string, topic: string | null, limit: SessionSize, priority: FetchPriority) => {
      // With 'weak_first' this asks for 'wrong' questions first and keeps 'undone' for the second
      // try.
      const [first, other] = QUESTION_TYPES[priority];
      const asked = {
        userId: user,
        limit,
        filterMainTopic: subject,
        ...(topic && { filterTopic: topic }),
      };
      // Without unwrap a failed request doesn't throw; its error comes within the answer and is
      // read further down.
      const answer = await getQuestions({ ...asked, questionType: first });
      const set = answer.data?.data;
      // Either sign is enough: a list that is empty or missing, or a returned count of 0.
      const isEmpty = !listOf(set?.questions).length || set?.returned === 0;
      // Only a successful answer without questions leads to the second request. A failure is
      // passed on as it is, so it is reported as a failure and not covered by the other type. If
      // the second try is empty too, its answer decides the toast.
      return !answer.error && answer.data?.success && isEmpty
        ? getQuestions({ ...asked, questionType: other })
        : answer;
    },
    (answer, subject, topic) => {
      // The subject 'Polity' with the topic 'Rights' gives the title 'Rights' and the collection
      // 'Study plan — Polity › Rights'; without the topic both name 'Polity' alone.
      const deck = { title: topic ?? subject, dataName, meta: metaOf(subject, topic) };
      const outcome = openSet('practice', answer, deck);
      if (outcome === 'opened') return;
      const texts = topic ? DRILL : FOCUS;
      // Finding no questions is no error, so this toast goes without the 'error' kind that the
      // others get.
      if (outcome === 'none') showToast(texts.none);
      else showToast(answer.error ? texts.failed : 'Could not load questions', 'error');
    },
  );

  // Below, running[1] is the topic, the second argument of the start that is under way.
  const kind = (topic: string | null): SessionKind => (topic === null ? 'focus' : 'drill');
  return {
    // The promise is dropped, so callers follow the progress through running.
    start: (...asked: Parameters<typeof start>) => void start(...asked),
    /** Which kind is being fetched. */
    running: running && kind(running[1]),
  };
}
