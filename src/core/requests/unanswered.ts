import { after } from '../inTime';
import { getConnectionState } from '../offline/connectivity';
import { isCurrent, type WriteOwner } from '../offline/queueStore';
import { describeRequest, isConnectivityError } from './describeRequest';
import { ABORTED } from './reauth';
import type { ApiError, ApiRequest, ApiResult, Ask } from './types';

/** The service may still be at it when the connection breaks. */
const PAUSE_MS = 1_000;
/** Whoever waits for it has waited for the answer before. */
const PATIENCE_MS = 10_000;
/** So long the same change, made again, is first looked for. */
const DOUBT_MS = 60 * 60_000;

/** When changes left of which the service hasn't said whether it has them. */
const inDoubt = new Map<string, number>();

interface Change {
  request: ApiRequest;
  owner: WriteOwner;
  send: () => Promise<ApiResult>;
  ask: Ask;
}

/**
 * Sends a change, and finds out what became of it if no answer comes: it may have arrived all the same,
 * and made once more, a new task would be there twice. The service is asked for it, or, where the change
 * says how things are to be, simply told again. If it can't be reached for that either, the error says
 * `inDoubt`.
 */
export async function sendAndFindOut(change: Change): Promise<ApiResult> {
  const { request, owner, ask } = change;
  const { method } = describeRequest(request);
  const findAnswer = typeof request === 'string' ? undefined : request.findAnswer;
  const askSoon: Ask = (asked) => {
    // Somebody else may have signed in meanwhile.
    if (!isCurrent(owner)) return Promise.resolve({ error: ABORTED });
    const record = typeof asked === 'string' ? { url: asked } : asked;
    return ask({ ...record, timeout: PATIENCE_MS });
  };
  if (typeof findAnswer === 'function') {
    return sendUnlessFound(change, (sentAt) => findAnswer(askSoon, sentAt));
  }

  const [result, isLost] = await sendNow(change);
  const isRepeatable = method === 'PUT' || method === 'DELETE';
  const canRepeat = findAnswer === undefined ? isRepeatable : findAnswer === 'again';
  if (!canRepeat) return isLost && method !== 'GET' ? doubtful(result) : result;
  const answer = isLost ? await askSoon(request) : result;
  if (isLost && isConnectivityError(answer.error)) return doubtful(answer);
  // What isn't there has been deleted: by an earlier try, or on another phone.
  const isGone = method === 'DELETE' && answer.error?.status === 404;
  return isGone ? { data: { success: true } } : answer;
}

/** Also tells whether it may have arrived without an answer. */
async function sendNow({ send }: Change): Promise<[ApiResult, isLost: boolean]> {
  // What is tried without a connection has certainly not arrived; on a bad one it may.
  const hasLeft = getConnectionState() !== 'device-offline';
  const result = await send();
  return [result, hasLeft && isConnectivityError(result.error)];
}

/** A change that is made again, because nobody knew whether it had arrived, is first looked for. */
async function sendUnlessFound(
  change: Change,
  find: (sentAt: number) => PromiseLike<ApiResult>,
): Promise<ApiResult> {
  const { method, url, body } = describeRequest(change.request);
  const key = JSON.stringify([change.owner, method, url, body]);
  const findIt = async (sentAt: number) => {
    const found = await find(sentAt);
    if (found.data) inDoubt.delete(key);
    return found.error ? doubtful(found) : found;
  };

  const doubtedAt = inDoubt.get(key) ?? -Infinity;
  const earlier = Date.now() - doubtedAt < DOUBT_MS ? await findIt(doubtedAt) : undefined;
  // If the service won't tell, nobody is kept from trying again.
  if (earlier?.data || (earlier?.error && !hasAnswered(earlier.error))) return earlier;
  if (!isCurrent(change.owner)) return { error: ABORTED };

  const sentAt = Date.now();
  const [result, isLost] = await sendNow(change);
  if (!isConnectivityError(result.error)) inDoubt.delete(key);
  if (!isLost) return result;
  inDoubt.set(key, sentAt);
  await after(PAUSE_MS);
  const found = await findIt(sentAt);
  return found.error || found.data ? found : result;
}

const hasAnswered = (error: ApiError): boolean =>
  typeof error.status === 'number' && !isConnectivityError(error);

const doubtful = ({ error }: ApiResult): ApiResult => ({
  error: { ...error!, data: { ...error!.data, inDoubt: true } },
});
