import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { comparableText } from '../fields';
import { delay, uploadMs } from '../timeout';
import { isCutOff } from '../offline/connectivity';
import type { WriteOwner } from '../offline/queueStore';
import { isIdempotent, type Turn } from './changeQueue';
import { isConnectivityError, isRetryableTransportError } from './describeRequest';
import type { ApiResult, Ask, Change, FindChange } from './types';

interface ChangeToSend {
  request: Change;
  owner: WriteOwner;
  send: () => Promise<ApiResult>;
  ask: Ask;
  api: BaseQueryApi;
  turn?: Turn;
}

/**
 * Sends a change. If no answer comes, it may have arrived all the same: an idempotent change is resent, any other
 * is looked for on the service. If that gets no answer either, the error says `inDoubt`.
 */
export function sendAndFindOut(change: ChangeToSend): Promise<ApiResult> {
  return isIdempotent(change.request) ? sendTwice(change) : sendUnlessFound(change);
}

/** Gives the connection time to come back, and the service time to finish the first request. */
const PAUSE_MS = 1_000;
/** Short, since other changes may be queued behind. */
const FIRST_TRY_MS = 8_000;
/** An upload that takes longer is tried once: on a dead line, a second try would cost minutes again. */
const LONG_UPLOAD_MS = 20_000;

/** Also tells whether the change may have arrived without an answer. */
async function sendOnce(send: () => PromiseLike<ApiResult>): Promise<[ApiResult, isLost: boolean]> {
  // Without a network nothing can arrive; on a bad connection, only the answer may be lost.
  const cutOff = isCutOff();
  const result = await send();
  return [result, isConnectivityError(result.error) && !(await cutOff)];
}

async function sendTwice({ request, ask, turn }: ChangeToSend): Promise<ApiResult> {
  let [result, isLost] = await sendOnce(() => ask({ ...request, timeout: FIRST_TRY_MS }));
  if (isLost) {
    const isLong = uploadMs(JSON.stringify(request.body ?? '')) > LONG_UPLOAD_MS;
    if (isLong && result.error?.status === 'TIMEOUT_ERROR') return markInDoubt(result);
    await delay(PAUSE_MS);
    if (turn?.isSuperseded?.()) return result;
    result = await ask(request);
    if (isRetryableTransportError(result.error)) return markInDoubt(result);
  }
  // A 404 means that the first try, or another phone, has already deleted the thing.
  const isGone = request.method === 'DELETE' && result.error?.status === 404;
  return isGone ? { data: { success: true } } : result;
}

/** How to look for each change in doubt. */
const searches = new Map<string, FindChange>();
/** When the same new thing was last created: lists requested before that lack it. */
const madeAt = new Map<string, number>();

/** Sent twice, a new thing would exist twice and a flip undo itself: a change in doubt is looked for first. */
async function sendUnlessFound({
  request,
  owner,
  send,
  ask,
  api,
  turn,
}: ChangeToSend): Promise<ApiResult> {
  const { method, url, body, ifInDoubt, findNew } = request;
  const key = comparableText([owner, method, url, body]);
  const earlier = searches.get(key);
  const isInDoubt = earlier !== undefined || turn?.mayBeDone;
  // The first try's search knows the list from before that try: any entry added since may be the one it created.
  const findChange = findNew
    ? (earlier ?? findNew(api, madeAt.get(key)))
    : (ifInDoubt as FindChange);
  function noteArrived() {
    searches.delete(key);
    if (findNew) madeAt.set(key, Date.now());
  }
  async function search() {
    const found = await findChange!(ask);
    if (found.data) noteArrived();
    return found.error ? markInDoubt(found) : found;
  }

  if (isInDoubt && findChange) {
    const found = await search();
    // If the search fails, a new thing is sent all the same: two are better than none. A flip isn't.
    if (found.data || (found.error && !findNew)) return found;
  }
  const [result, isLost] = await sendOnce(send);
  if (!result.error) noteArrived();
  if (!isLost) return result;
  if (findChange) searches.set(key, findChange);
  // One search per call: the caller has waited long enough.
  if (!findChange || isInDoubt) return markInDoubt(result);
  await delay(PAUSE_MS);
  const found = await search();
  return found.data || found.error ? found : result;
}

const markInDoubt = ({ error }: ApiResult): ApiResult => ({
  error: { ...error!, data: { ...error!.data, inDoubt: true } },
});
