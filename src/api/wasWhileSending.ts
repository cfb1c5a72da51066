import type { Ask } from '../core/requests/types';
import { toPhoneTime } from '../core/serviceClock';
import { withAnsweredAt } from './answeredAt';
import { leewayOf, momentOf } from './sentValues';
import type { QuizAnswers } from './shapes/quiz';

/** A request times out after 20 seconds, but may first have waited for a new token. */
const LONGEST_REQUEST_MS = 60_000;

/**
 * Whether one of these moments, by the service's clock, lies in the minute after a write was sent. A later one
 * proves nothing: the phone's clock may have been changed since.
 */
export async function wasWhileSending(
  moments: string[],
  ask: Ask,
  sentAt: number,
): Promise<boolean> {
  if (!moments.length) return false;
  const { data, meta } = await ask({ url: '/quiz/daily/status', cache: 'no-store' });
  const answer = Object(data) as QuizAnswers['getDailyQuizStatus'];
  const { data: status, answeredAt } = withAnsweredAt(answer, meta);
  if (!status?.serverTime) return false;
  return moments.some((moment) => {
    const after = toPhoneTime(moment, status.serverTime, answeredAt) - sentAt;
    return after >= -leewayOf(momentOf(moment)) && after < LONGEST_REQUEST_MS;
  });
}
