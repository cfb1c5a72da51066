import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { reportRollback } from '../failureDialogs';
import { isOnline } from '../offline/connectivity';
import { currentOwner, isCurrent } from '../offline/queueStore';
import {
  cacheKeyFor,
  isCacheableRead,
  isContent,
  readCache,
  writeCache,
} from '../offline/responseCache';
import { isQueueableWrite } from '../offline/writeQueue';
import { currentToken, currentUserId } from '../session/session';
import { delay } from '../timeout';
import { sendInOrder, type Turn } from './changeQueue';
import { describeRequest, isConnectivityError } from './describeRequest';
import { resolveConditionalResponse, withConditionalRequest } from './etagCache';
import { baseQueryWithReauth, waitForSession } from './reauth';
import { sendIfCurrent, noteConnection, toFailure, type Sending } from './sending';
import { sendOrQueue } from './sendOrQueue';
import { sendAfterSessionChange } from './signOut';
import { ABORTED, unstoppable } from './transport';
import type { ApiRequest, ApiResult, Ask, Change } from './types';
import { sendAndFindOut } from './unanswered';
import { isChange, isTooEarly } from './waitForExam';

const OTHER_EXAM = 'The exam was changed before your last change could be saved.';

/** Sends every endpoint's request: as a read, as a write that can wait on the phone, or as any other change. */
export function baseQuery(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  const described = describeRequest(request);
  const owner = currentOwner();
  const canWait = isQueueableWrite(described);
  const sendAs = canWait ? sendOrQueue : isChange(request, extraOptions) ? sendChange : read;

  async function send(turn?: Turn): Promise<ApiResult> {
    const result = await sendAs({
      request,
      described,
      owner,
      token: currentToken(),
      // A change goes on when a reset of the cache drops its caller: it may carry the user's answers.
      api: api.type === 'mutation' ? unstoppable(api) : api,
      extraOptions,
      isCallerGone: () => api.signal.aborted,
      turn,
    });
    return { ...result, meta: { ...result.meta, sentUnder: owner.userId } } as ApiResult;
  }
  return canWait ? send() : sendInOrder(request, owner, send);
}

/** While the service is known to be out of reach, the phone's copy of some content is shown after this time. */
const COPY_AFTER_MS = 3_000;

/** Answers that have come after their copy was given. `retryFailed` fetches them at once. */
const lateAnswers = new Map<string, Promise<ApiResult>>();

/** The phone's copy is the answer if the service can't be reached; for content, sooner if that is known. */
async function read(sending: Sending): Promise<ApiResult> {
  const { described, owner } = sending;
  const key = isCacheableRead(described) ? cacheKeyFor(described, owner.dataName) : '';
  const readKey = `${owner.userId} ${key}`;
  const late = lateAnswers.get(readKey);
  if (late) return late;

  const answer = readFromService(sending, key);
  if (!isContent(described) || isOnline()) return answer;
  const first = await Promise.race([answer, delay(COPY_AFTER_MS)]);
  // Online again by now: the service is only slow.
  const copy = first || isOnline() || !isCurrent(owner) ? null : copyOf(key);
  if (!copy) return answer;
  const lateAnswer = answer.then(() => {
    lateAnswers.set(readKey, answer);
    setTimeout(() => lateAnswers.delete(readKey));
  });
  return { ...copy, meta: { ...copy.meta, lateAnswer } };
}

/** `key` is empty if the phone keeps no copy of the answer. */
async function readFromService(sending: Sending, key: string): Promise<ApiResult> {
  const { request, described, owner, api, extraOptions } = sending;
  const send = () => sendConditionally(sending);
  const unsent = isTooEarly(request) ? await waitForSession(request, api, extraOptions) : null;
  const result =
    unsent ??
    (await sendIfCurrent(owner, () =>
      sendAfterSessionChange(described.url, send, api, extraOptions),
    ));
  noteConnection(result);

  const isCacheable = key !== '' && isCurrent(owner);
  if (!result.error) {
    if (isCacheable) writeCache(key, result.data);
    return result;
  }
  const copy = isCacheable && isConnectivityError(result.error) ? copyOf(key) : null;
  return copy ?? toFailure(result, sending);
}

function copyOf(key: string): ApiResult | null {
  const saved = readCache(key);
  return saved && { data: saved.data, meta: { fromOfflineCache: true, cachedAt: saved.cachedAt } };
}

async function sendConditionally(sending: Sending): Promise<ApiResult> {
  const { request, owner, api, extraOptions } = sending;
  const conditional = withConditionalRequest(request);
  const first = await baseQueryWithReauth(conditional, api, extraOptions);
  const answer = resolveConditionalResponse(conditional, first, isCurrent(owner));
  // If the ETag is the caller's own, the same request would only get another 304.
  if (!answer.retryUnconditionally || conditional === request) return answer.result;
  const again = await baseQueryWithReauth(request, api, extraOptions);
  return resolveConditionalResponse(request, again, isCurrent(owner)).result;
}

/** A browser refuses `keepalive` above 64 KiB, and each character takes up to three bytes. */
const canOutlivePage = (body: unknown) => JSON.stringify(body ?? '').length < 20_000;

/** Without an answer, the change may have arrived all the same: `sendAndFindOut` checks that. */
async function sendChange(sending: Sending): Promise<ApiResult> {
  const { described, owner, api, extraOptions, isCallerGone, turn } = sending;
  const { makeBody, ...change } = sending.request as Change;
  const request = makeBody ? { ...change, body: makeBody(turn?.isCopy) } : change;
  const ask: Ask = (asked) =>
    sendIfCurrent(owner, () => baseQueryWithReauth(asked, api, extraOptions));
  if (turn?.isCopy) return ask({ ...request, keepalive: canOutlivePage(request.body) });

  // Checked first: a change that never left must not count as lost in flight.
  let unsent: ApiResult | null = turn?.isDropped ? { error: ABORTED } : null;
  if (!unsent && isTooEarly(request)) unsent = await waitForSession(request, api, extraOptions);
  const isSameUser = () => currentUserId() === owner.userId;
  // After a change of exam, no caller is left to say that the change isn't saved.
  if (unsent && (isCallerGone() || !isCurrent(owner)) && isSameUser()) {
    reportRollback({ why: OTHER_EXAM, isFor: isSameUser });
    return { error: ABORTED };
  }

  const post = () => baseQueryWithReauth(request, api, extraOptions);
  const send = () =>
    sendIfCurrent(owner, () => sendAfterSessionChange(described.url, post, api, extraOptions));
  const result = unsent ?? (await sendAndFindOut({ request, owner, send, ask, api, turn }));
  noteConnection(result);
  return result.error ? toFailure(result, sending) : result;
}
