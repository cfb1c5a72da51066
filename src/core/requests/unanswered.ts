import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { comparableText } from '../fields';
import { delay } from '../timeout';
import { getConnectionState } from '../offline/connectivity';
import type { WriteOwner } from '../offline/queueStore';
import { isIdempotent, type Turn } from './changeQueue';
import { isConnectivityError, isRetryableTransportError } from './describeRequest';
import type { ApiResult, Ask, Change, FindAnswer } from './types';

interface Sending {
  request: Change;
  owner: WriteOwner;
  send: () => Promise<ApiResult>;
  ask: Ask;
  api: BaseQueryApi;
  turn?: Turn;
}

/**
 * Sends a change, and finds out what became of it if no answer comes: it may have arrived all the same. What is
 * idempotent is resent, all else is looked for. If the service can't be reached for that either, the error says
 * `inDoubt`.
 */
export function sendAndFindOut(sending: Sending): Promise<ApiResult> {
  const { request, send } = sending;
  if ((request.method ?? 'GET') === 'GET') return send();
  return isIdempotent(request) ? sendTwice(sending) : sendUnlessFound(sending);
}

/** The connection may come back, and the service may still be at it. */
const PAUSE_MS = 1_000;
/** Others may wait behind it. The second try has the usual time: a slow line needs it for a whole plan. */
const FIRST_TRY_MS = 8_000;

/** Also tells whether it may have arrived without an answer. */
async function sendNow(send: () => PromiseLike<ApiResult>): Promise<[ApiResult, isLost: boolean]> {
  // What is tried without a connection has certainly not arrived; on a bad one it may.
  const hasLeft = getConnectionState() !== 'device-offline';
  const result = await send();
  return [result, hasLeft && isConnectivityError(result.error)];
}

async function sendTwice({ request, ask, turn }: Sending): Promise<ApiResult> {
  let [result, isLost] = await sendNow(() => ask({ ...request, timeout: FIRST_TRY_MS }));
  if (isLost) {
    await delay(PAUSE_MS);
    if (turn?.isSuperseded()) return result;
    result = await ask(request);
    if (isRetryableTransportError(result.error)) return doubtful(result);
  }
  // What isn't there has been deleted: by the first try, or on another phone.
  const isGone = request.method === 'DELETE' && result.error?.status === 404;
  return isGone ? { data: { success: true } } : result;
}

/** How to look for each change of which nobody knows whether it has arrived. */
const looks = new Map<string, FindAnswer>();
/** When something new was last made: a list that was asked for before lacks it. */
const madeAt = new Map<string, number>();

/** Made again, something new would be there twice, and a flip undone: after a doubt it is looked for first. */
async function sendUnlessFound({ request, owner, send, ask, api }: Sending): Promise<ApiResult> {
  const { method, url, body, findAnswer, findNew } = request;
  const key = comparableText([owner, method, url, body]);
  const last = looks.get(key);
  // What has come since the first try may be its.
  const find = findNew ? (last ?? findNew(api, madeAt.get(key))) : (findAnswer as FindAnswer);
  function settle() {
    looks.delete(key);
    if (findNew) madeAt.set(key, Date.now());
  }
  async function look() {
    const found = await find!(ask);
    if (found.data) settle();
    return found.error ? doubtful(found) : found;
  }

  if (last && find) {
    const found = await look();
    // Where nobody can say, two new things are better than none, but a second flip would undo the first.
    if (found.data || (found.error && !findNew)) return found;
  }
  const [result, isLost] = await sendNow(send);
  if (!result.error) settle();
  if (!isLost) return result;
  if (find) looks.set(key, find);
  // Nobody waits for a second look.
  if (!find || last) return doubtful(result);
  await delay(PAUSE_MS);
  const found = await look();
  return found.data || found.error ? found : result;
}

const doubtful = ({ error }: ApiResult): ApiResult => ({
  error: { ...error!, data: { ...error!.data, inDoubt: true } },
});
