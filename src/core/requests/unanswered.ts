import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { asKept } from '../fields';
import { after } from '../inTime';
import { getConnectionState } from '../offline/connectivity';
import type { WriteOwner } from '../offline/queueStore';
import { isConnectivityError } from './describeRequest';
import type { ApiError, ApiRequest, ApiResult, Ask, FindAnswer } from './types';

interface Change {
  request: Exclude<ApiRequest, string>;
  owner: WriteOwner;
  send: () => Promise<ApiResult>;
  ask: Ask;
  api: BaseQueryApi;
}

/**
 * Sends a change, and finds out what became of it if no answer comes: it may have arrived all the same.
 * What says how things are to be is told again, all else is looked for. If the service can't be reached for
 * that either, the error says `inDoubt`.
 */
export function sendAndFindOut(change: Change): Promise<ApiResult> {
  const { method = 'GET', findAnswer, findNew } = change.request;
  if (method === 'GET') return change.send();
  const isPut = !findNew && (method === 'PUT' || method === 'DELETE');
  const isWish = findAnswer === undefined ? isPut : findAnswer === 'again';
  return isWish ? sendWish(change) : sendUnlessFound(change);
}

/** The connection may come back, and the service may still be at it. */
const PAUSE_MS = 1_000;

/** Also tells whether it may have arrived without an answer. */
async function sendNow({ send }: Change): Promise<[ApiResult, isLost: boolean]> {
  // What is tried without a connection has certainly not arrived; on a bad one it may.
  const hasLeft = getConnectionState() !== 'device-offline';
  const result = await send();
  return [result, hasLeft && isConnectivityError(result.error)];
}

/** What was last wished of each thing, while any wish about it is under way. */
const wishes = new Map<string, { last: Change['request']; open: number }>();

/** Only the last is told again: an older one would take it back. What became of that, nobody need hear. */
async function sendWish(change: Change): Promise<ApiResult> {
  const { request, owner, ask } = change;
  const thing = JSON.stringify([owner, request.about ?? request.url]);
  const held = wishes.get(thing) ?? { last: request, open: 0 };
  wishes.set(thing, Object.assign(held, { last: request, open: held.open + 1 }));
  const isLast = () => held.last === request;

  const [first, isLost] = await sendNow(change);
  if (isLost) await after(PAUSE_MS);
  const result = isLost && isLast() ? await ask(request) : first;
  // Slow on its way, it may have come after the last.
  for (let told = request; !result.error && told !== held.last; await ask(told)) told = held.last;
  held.open -= 1;
  if (!held.open) wishes.delete(thing);
  if (result.error && !isLast()) return doubtful(result, 'AbortError');
  if (isLost && isConnectivityError(result.error)) return doubtful(result);
  // What isn't there has been deleted: by an earlier try, or on another phone.
  const isGone = request.method === 'DELETE' && result.error?.status === 404;
  return isGone ? { data: { success: true } } : result;
}

/** How to look for each change of which nobody knows whether it has arrived. */
const looks = new Map<string, FindAnswer>();
/** When something new was last made: a list that was asked for before lacks it. */
const madeAt = new Map<string, number>();

/** Made again, something new would be there twice, and a flip undone: after a doubt it is looked for first. */
async function sendUnlessFound(change: Change): Promise<ApiResult> {
  const { request, owner, ask, api } = change;
  const { method, url, body, findAnswer, findNew } = request;
  const key = asKept([owner, method, url, body]);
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
  const [result, isLost] = await sendNow(change);
  if (!result.error) settle();
  if (!isLost) return result;
  if (find) looks.set(key, find);
  // Nobody waits for a second look.
  if (!find || last) return doubtful(result);
  await after(PAUSE_MS);
  const found = await look();
  return found.data || found.error ? found : result;
}

const doubtful = ({ error }: ApiResult, name?: ApiError['name']): ApiResult => ({
  error: { ...error!, name, data: { ...error!.data, inDoubt: true } },
});
