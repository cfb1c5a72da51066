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

interface Wish {
  request: Request;
  /** Whether the service has done it or refused it, once it has said so. */
  isTaken?: boolean;
}

/** By thing, what was wished of it while any wish about it is under way, in that order. */
const wishes = new Map<string, { said: Wish[]; open: number }>();

const fieldsOf = ({ body }: Request) =>
  Object.entries(Object(body) as object).filter(([, value]) => value !== undefined);

/** All else is about the whole thing. */
const isPart = ({ method }: Request) => method === 'PUT' || method === 'PATCH';

/** One wish in place of two. */
function sumOf(older: Request, newer: Request): Request {
  if (!isPart(newer)) return newer;
  if (older.method === 'DELETE') return older;
  const body = Object.fromEntries([...fieldsOf(older), ...fieldsOf(newer)]) as object;
  return { ...older, body };
}

function saysAllOf(older: Request, wished: Wish[]): boolean {
  const newer = wished.map(({ request }) => request);
  const names = new Set(newer.flatMap(fieldsOf).map(([name]) => name));
  return !newer.every(isPart) || fieldsOf(older).every(([name]) => names.has(name));
}

/**
 * Answers don't tell in which order the service has done things. Whoever is answered last, or not at all, tells
 * all that it has taken once more: one by one, what is older would take back what is newer.
 */
async function sendWish(change: Change): Promise<ApiResult> {
  const { request, owner, ask } = change;
  const key = JSON.stringify([owner, request.about ?? request.url]);
  const thing = wishes.get(key) ?? { said: [], open: 0 };
  wishes.set(key, thing);
  const wish: Wish = { request };
  const place = thing.said.push(wish);
  thing.open += 1;
  const said = () => thing.said.filter(({ isTaken }) => isTaken !== false);
  const sure = () => said().filter((one) => one.isTaken || one === wish);
  /** How much had been said when all was told, and nothing else was under way. */
  let told = 1;
  const all = () =>
    sure()
      .map((one) => one.request)
      .reduce(sumOf);
  function tellAll() {
    told = thing.open === 1 ? said().length : 1;
    return ask(all());
  }

  const [first, isLost] = await sendNow(change);
  if (isLost) await after(PAUSE_MS);
  let result = isLost ? await tellAll() : first;
  // What isn't there has been deleted: by an earlier try, or on another phone.
  if (request.method === 'DELETE' && result.error?.status === 404) {
    result = { data: { success: true } };
  }
  const isUnanswered = isConnectivityError(result.error);
  if (!isUnanswered) {
    wish.isTaken = !result.error;
    // With what it refuses, the service has taken nothing of the rest.
    if (result.error) told = 1;
    while (thing.open === 1 && sure().length && said().length > told) {
      const { url, method } = all();
      const newest = await tellAll();
      // A newer wish was answered before: the first answer would put back what that has changed.
      const isSameQuestion = url === request.url && method === request.method;
      if (isSameQuestion && !result.error && !newest.error) result = newest;
    }
  }
  thing.open -= 1;
  if (!thing.open) wishes.delete(key);

  if (!result.error) return result;
  const newer = thing.said.slice(place).filter(({ isTaken }) => isTaken !== false);
  // What became of it, nobody need hear.
  if (newer.length && saysAllOf(request, newer)) return doubtful(result, 'AbortError');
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
