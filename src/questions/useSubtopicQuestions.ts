/*
 * Turns a lazy query into a plain async function, so that a caller can await the list itself
 * instead of watching the state of a hook.
 */
import { useLazyGetQuestionsByIdQuery } from '../api/questionsApi';
import type { Question } from '../api/shapes/questions';
import type { SubtopicAsked } from '../api/shapes/quiz';
import { listOf } from '../core/fields';
import { useCurrentUserId } from '../core/session/useCurrentUser';

type Asked = Pick<SubtopicAsked, 'collectionName' | 'id' | 'dataName'>;

/** Fetches all questions of a subtopic unless they are cached; rejects when that fails. */
export function useSubtopicQuestions(): (asked: Asked) => Promise<Question[]> {
  const user = useCurrentUserId();
  const [getQuestions] = useLazyGetQuestionsByIdQuery();
  return async (asked) => {
    const answer = await getQuestions({ ...asked, userId: user, filter: 'all' }, true).unwrap();
    // The list is read from inside `data` or, where there is none, from the answer itself.
    return listOf((answer.data ?? answer).subTopicData);
  };
}
