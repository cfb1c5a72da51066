import { listOf } from '../core/fields';
import { distinctQuestions } from './question';
import type { SetAnswer } from './questionSets';

// The service takes subjects as one comma-separated text, in which it can't find a name that has a comma itself.

export const hasNameWithComma = (subjects: readonly string[]): boolean =>
  subjects.some((name) => name.includes(','));

/** The subjects of one request: those without a comma in their name, or a single one with it. */
export const subjectFilter = (subjects: readonly string[]) =>
  hasNameWithComma(subjects)
    ? { filterMainTopic: subjects[0] }
    : { filterMainTopics: subjects.join(',') || undefined };

const isKnown = ({ data, error }: SetAnswer) =>
  !error && (data?.success || data?.data?.returned === 0);

/**
 * Deals up to `limit` questions of the subjects, with a request of its own for each that has a comma in its name. What
 * comes is mixed by the number of subjects. If one request fails, so does the whole.
 */
export async function dealBySubject(
  subjects: readonly string[],
  limit: number,
  deal: (subjects: string[]) => PromiseLike<SetAnswer>,
): Promise<SetAnswer> {
  const alone = subjects.filter((name) => name.includes(','));
  const others = subjects.filter((name) => !name.includes(','));
  if (!alone.length) return deal(others);

  const groups = [others, ...alone.map((name) => [name])].filter(({ length }) => length > 0);
  const answers = await Promise.all(groups.map(deal));
  const failed = answers.find((answer) => !isKnown(answer));
  if (failed) return failed;
  // In each turn, a request deals as many questions as it has subjects. With three subjects in the first one and one in
  // the second: three questions, one question, three questions, and so on.
  const inTurn = answers
    .flatMap(({ data }, group) =>
      listOf(data?.data?.questions).map((question, at) => ({
        question,
        turn: (at + 1) / groups[group]!.length,
      })),
    )
    .sort((a, b) => a.turn - b.turn);
  const questions = distinctQuestions(inTurn.map(({ question }) => question)).slice(0, limit);
  return { data: { success: true, data: { questions, returned: questions.length } } };
}
