import type { Attempt, PowerCheckItem } from '../api/shapes/quiz';
import { isWhileSent } from '../api/whileSent';
import type { Ask } from '../core/requests/types';
import { recordsOf } from '../core/fields';
import { groupBy } from '../core/groupBy';
import { setParams } from '../core/requests/query';

/** More than anybody knows of one chapter: the service may name the latest ones last. */
const WHOLE_CHAPTER = 500;

/** The chapter of which most was known, and what was. */
function knownIn(attempts: Attempt[]): Attempt[] {
  const known = attempts.filter(
    ({ isCorrect, isGuess, mainTopic }) => isCorrect && !isGuess && mainTopic,
  );
  const chapters = groupBy(known, ({ mainTopic, topic }) => JSON.stringify([mainTopic, topic]));
  return [...chapters.values()].reduce((most, own) => (own.length > most.length ? own : most), []);
}

/**
 * Which answers of one request the service still lacks, if its reply was lost: all or none, since they
 * travel together. The service says when it got an answer only for questions that the user knows: all
 * others may be sent twice. `sentAt`: when the request left, by the phone's clock.
 */
export async function answersLeft(
  attempts: Attempt[],
  ask: Ask,
  sentAt: number,
): Promise<Attempt[]> {
  const known = knownIn(attempts);
  const [first] = known;
  if (!first) return attempts;
  const { mainTopic, topic } = first;
  const answer = await ask({
    url: '/quiz/power-check',
    params: { limit: WHOLE_CHAPTER, days: 0, ...setParams({ mainTopic, topic }) },
  });
  const ids = new Set(known.map(({ questionId }) => questionId));
  const items = recordsOf((answer.data as { data?: Partial<PowerCheckItem>[] } | undefined)?.data);
  const moments = items.flatMap(({ question, power }) =>
    question && power && ids.has(question._id) ? [power.lastAttemptedAt] : [],
  );
  return (await isWhileSent(moments, ask, sentAt)) ? [] : attempts;
}
