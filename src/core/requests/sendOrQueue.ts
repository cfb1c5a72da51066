import { comparableText } from '../fields';
import { isCutOff } from '../offline/connectivity';
import { isCurrent, nextPosition } from '../offline/queueStore';
import { keepUnsent } from '../offline/unsentWrites';
import { enqueueMutation, replayIfDue, wouldOvertake } from '../offline/writeQueue';
import { shouldQueueRefused, subjectOf } from '../offline/writeRules';
import { isConnectivityError } from './describeRequest';
import { baseQueryWithReauth, waitForSession } from './reauth';
import { CANCELLED } from './transport';
import { noteConnection, toFailure, type Sending } from './sending';
import type { ApiResult, Change } from './types';
import { isTooEarly } from './waitForExam';

/** The last write about each subject, until it is answered. */
const inFlight = new Map<string, Promise<ApiResult>>();

/**
 * Sends a write that must not be lost: the phone has a copy until it has arrived or waits in the queue. Of two writes
 * about one subject, the newer one waits for the answer to the older one.
 */
export async function sendOrQueue(sending: Sending): Promise<ApiResult> {
  const { method, url, body } = sending.described;
  keepUnsent(sending, { ...sending.owner, method, url, body, sentAt: Date.now() });
  const subject = subjectOf(sending.described);
  const key = comparableText([sending.owner, subject]);
  const answer = trySending(sending, inFlight.get(key));
  if (subject) inFlight.set(key, answer);
  const result = await answer;
  if (inFlight.get(key) === answer) inFlight.delete(key);
  // Neither sent nor queued, a write stays as a copy if its caller is gone and can't send it again.
  if (!result.error || !sending.isCallerGone()) keepUnsent(sending, null);
  return result;
}

/** Sends the write, or queues it in the order in which it was made if it can't be sent now. */
async function trySending(sending: Sending, older?: Promise<ApiResult>): Promise<ApiResult> {
  const { request, described, owner, api, extraOptions } = sending;
  const at = nextPosition();
  /** Null on a full phone: the write is then sent if it can be. */
  function queue(reason?: { isRefused?: boolean; sentAt?: number }): ApiResult | null {
    if (!enqueueMutation(described, { ...owner, at, ...reason })) return null;
    return { data: { success: true, queuedOffline: true }, meta: { queuedOffline: true } };
  }

  // After a failed flip, another one would do the opposite of what the user wants. The queue sends the wanted state.
  const hasOlderFailed = older && (await older).error;
  // Older writes go first: sent after this one, they would count as the user's last word.
  if (wouldOvertake(described)) await replayIfDue();
  // Sent now, the write would count as somebody else's.
  if (!isCurrent(owner)) return queue() ?? { error: CANCELLED };
  const queued = hasOlderFailed || wouldOvertake(described) ? queue() : null;
  if (queued) return queued;

  const unsent = isTooEarly(request) ? await waitForSession(request, api, extraOptions) : null;
  const sentAt = Date.now();
  const cutOff = isCutOff();
  const result = unsent ?? (await baseQueryWithReauth(request, api, extraOptions));
  noteConnection(result);
  if (!result.error) return result;

  const failure = toFailure(result, sending);
  if (unsent || isConnectivityError(result.error)) {
    const hasNotLeft = unsent || (await cutOff);
    return queue(hasNotLeft ? undefined : { sentAt }) ?? failure;
  }
  // A 401 that ends the session says nothing about the write, nor does one that came after a change of exam.
  const { status, data } = failure.error;
  const hasEnded = data?.sessionInvalidated || !isCurrent(owner);
  if (owner.userId && hasEnded && status === 401) return queue() ?? failure;
  // Some refused writes, such as ticks, aren't queued: their screen rolls them back and says so.
  const waits = (request as Change).waitsIfRefused || shouldQueueRefused(described, result.error);
  return (waits && queue({ isRefused: true })) || failure;
}
