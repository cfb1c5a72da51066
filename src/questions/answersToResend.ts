import { MOST_ROWS } from '../api/readRows';
import type { Attempt, PowerCheckItem } from '../api/shapes/quiz';
import { wasWhileSending } from '../api/wasWhileSending';
import { isRetryableTransportError } from '../core/requests/describeRequest';
import type { Ask } from '../core/requests/types';
import { recordsOf } from '../core/fields';
import { groupBy } from '../core/groupBy';
import { nonEmpty } from '../core/requests/query';

/** More known questions than any chapter has. All should fit: the service may list the latest answers last. */
const WHOLE_CHAPTER = 500;

/** The answers that were right and no guess, of the chapter with most of them. */
function knownOfOneChapter(attempts: Attempt[]): Attempt[] {
  const known = attempts.filter(
    ({ isCorrect, isGuess, mainTopic }) => isCorrect && !isGuess && mainTopic,
  );
  const chapters = groupBy(known, ({ mainTopic, topic }) => JSON.stringify([mainTopic, topic]));
  return [...chapters.values()].reduce(
    (largest, own) => (own.length > largest.length ? own : largest),
    [],
  );
}

/**
 * For a batch in doubt: the answers that the service still lacks, which is all or none. The service says
 * when it got an answer only for questions that the user knows: a batch without any is sent again, and may
 * count twice. `sentAt`: when it left, by the phone's clock.
 */
export async function answersToResend(
  attempts: Attempt[],
  ask: Ask,
  sentAt: number,
): Promise<Attempt[]> {
  const known = knownOfOneChapter(attempts);
  const [first] = known;
  if (!first) return attempts;
  const { mainTopic, topic } = first;
  const list = (limit: number) =>
    ask({
      url: '/quiz/power-check',
      params: { limit, days: 0, ...nonEmpty({ mainTopic, topic }) },
    });
  const whole = await list(WHOLE_CHAPTER);
  const isRefused = whole.error && !isRetryableTransportError(whole.error);
  const answer = isRefused ? await list(MOST_ROWS) : whole;
  const ids = new Set(known.map(({ questionId }) => questionId));
  const items = recordsOf((answer.data as { data?: Partial<PowerCheckItem>[] } | undefined)?.data);
  const moments = items.flatMap(({ question, power }) =>
    question && power && ids.has(question._id) ? [power.lastAttemptedAt] : [],
  );
  return (await wasWhileSending(moments, ask, sentAt)) ? [] : attempts;
}
