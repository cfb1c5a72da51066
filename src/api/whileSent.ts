import type { Ask } from '../core/requests/types';
import { onPhoneClock } from '../core/serviceClock';
import type { QuizAnswers } from './shapes/quiz';

/** A request is given up after 20 seconds, but may first have waited for a new token. */
const UNDER_WAY_MS = 60_000;

/**
 * Whether one of these moments of the service's clock lies in the minute after a write left the phone.
 * A later one says nothing: the phone's clock may have been set meanwhile.
 */
export async function isWhileSent(moments: string[], ask: Ask, sentAt: number): Promise<boolean> {
  if (!moments.length) return false;
  const answer = await ask({ url: '/quiz/daily/status', cache: 'no-store' });
  const answeredAt = Date.now();
  const status = (answer.data as QuizAnswers['getDailyQuizStatus'] | undefined)?.data;
  if (!status?.serverTime) return false;
  return moments.some((moment) => {
    const after = onPhoneClock(moment, status.serverTime, answeredAt) - sentAt;
    return after >= 0 && after < UNDER_WAY_MS;
  });
}
