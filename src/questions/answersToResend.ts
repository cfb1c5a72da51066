import { MOST_ROWS } from '../api/readRows';
import type { Attempt, PowerCheckItem } from '../api/shapes/quiz';
import { wasWhileSending } from '../api/wasWhileSending';
import type { Ask } from '../core/requests/types';
import { recordsOf } from '../core/fields';
import { groupBy } from '../core/groupBy';
import { nonEmpty } from '../core/requests/query';

/** How many known questions of a chapter are listed. The second is more than any has: the latest may be listed last. */
const LIMITS = [MOST_ROWS, 500];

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
  const ids = new Set(known.map(({ questionId }) => questionId));
  let moments: string[] = [];
  for (const limit of LIMITS) {
    const answer = await ask({
      url: '/quiz/power-check',
      params: { limit, days: 0, ...nonEmpty({ mainTopic, topic }) },
    });
    const { data } = Object(answer.data) as { data?: Partial<PowerCheckItem>[] };
    const items = recordsOf(data);
    moments = items.flatMap(({ question, power }) =>
      question && power && ids.has(question._id) ? [power.lastAttemptedAt] : [],
    );
    if (moments.length || items.length < limit) break;
  }
  return (await wasWhileSending(moments, ask, sentAt)) ? [] : attempts;
}
