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

type Request = Change['request'];

/** What was wished of a thing after another wish had left, but for what was refused. */
type Newer = readonly Request[];
const NOTHING: Newer = [];

/** By thing, what each wish that is under way has to know of the later ones. */
const wishes = new Map<string, Set<{ newer: Newer }>>();

const saidIn = ({ body }: Request) =>
  Object.entries(Object(body) as object).filter(([, value]) => value !== undefined);

/** An older wish as it would be made by now: the newer one itself, if that says all that the older said. */
function byNow(older: Request, newer: Request): Request {
  const said = saidIn(older);
  const news = new Map<string, unknown>(saidIn(newer));
  // Only these change a part.
  const isPart = newer.method === 'PUT' || newer.method === 'PATCH';
  if (!isPart || said.every(([name]) => news.has(name))) return newer;
  if (!said.some(([name]) => news.has(name))) return older;
  const body = said.map(([name, value]) => [name, news.has(name) ? news.get(name) : value]);
  return { ...older, body: Object.fromEntries(body) as object };
}

/** Told again, it would take back what was said since: that is told in its place. */
async function sendWish(change: Change): Promise<ApiResult> {
  const { request, owner, ask } = change;
  const thing = JSON.stringify([owner, request.about ?? request.url]);
  const open = wishes.get(thing) ?? new Set();
  for (const older of open) older.newer = [...older.newer, request];
  const wish = { newer: NOTHING };
  wishes.set(thing, open.add(wish));
  const isOver = () => wish.newer.some((newer) => byNow(request, newer) === newer);

  const [first, isLost] = await sendNow(change);
  if (isLost) await after(PAUSE_MS);
  let known = isLost ? wish.newer : NOTHING;
  const result = isLost && !isOver() ? await ask(known.reduce(byNow, request)) : first;
  // Slow on its way, it may have come after newer ones.
  while (!result.error && known !== wish.newer) {
    known = wish.newer;
    const now = known.reduce(byNow, request);
    if (now !== request) await ask(now);
  }
  open.delete(wish);
  if (!open.size) wishes.delete(thing);

  if (!result.error) return result;
  // What isn't there has been deleted: by an earlier try, or on another phone.
  if (request.method === 'DELETE' && result.error.status === 404)
    return { data: { success: true } };
  const isUnanswered = isConnectivityError(result.error);
  if (!isUnanswered) {
    for (const older of open) older.newer = older.newer.filter((newer) => newer !== request);
  }
  // What became of it, nobody need hear.
  if (isOver()) return doubtful(result, 'AbortError');
  return isLost && isUnanswered ? doubtful(result) : result;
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
