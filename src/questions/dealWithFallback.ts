import type { ProfileAnswers, RandomQuestionsAsked } from '../api/shapes/profile';
import { listOf } from '../core/fields';
import { distinctQuestions } from './question';

type QuestionStatus = RandomQuestionsAsked['questionType'];

interface SetAnswer {
  data?: ProfileAnswers['getRandomQuestions'];
  error?: unknown;
}

// Without regard to `success`: an empty set can come with false, and any other such answer is an error.
const setOf = ({ data, error }: SetAnswer) => (error ? undefined : data?.data);

/**
 * Deals up to `limit` questions of the first kind, and fills up with the next kinds. If one request fails,
 * so does the whole: a smaller set would look like all there is.
 */
export async function dealWithFallback<Answer extends SetAnswer>(
  limit: number,
  kinds: readonly [QuestionStatus, ...QuestionStatus[]],
  deal: (asked: { questionType: QuestionStatus; limit: number }) => PromiseLike<Answer>,
): Promise<Answer> {
  const [first, ...others] = kinds;
  let answer = await deal({ questionType: first, limit });
  let questions = listOf(setOf(answer)?.questions);
  for (const questionType of others) {
    if (!setOf(answer) || questions.length >= limit) break;
    answer = await deal({ questionType, limit: limit - questions.length });
    questions = distinctQuestions([...questions, ...listOf(setOf(answer)?.questions)]);
  }
  if (!setOf(answer)) return answer;
  return {
    ...answer,
    data: { ...answer.data, success: true, data: { questions, returned: questions.length } },
  };
}
