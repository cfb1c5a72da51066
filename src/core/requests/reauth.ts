import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { currentOwner, isCurrent } from '../offline/queueStore';
import { isQueueableWrite } from '../offline/writeQueue';
import { setCredentials } from '../session/authSlice';
import { currentToken, currentUser, currentUserId } from '../session/session';
import { delay } from '../timeout';
import { describeRequest, isConnectivityError } from './describeRequest';
import { isSessionReplaced } from './errorSentence';
import { isRenewalDue, noteAccepted, noteRefused, noteRenewed } from './tokenAge';
import { send, unstoppable } from './transport';
import type { ApiErrorBody, ApiRequest, ApiResult } from './types';
import { isChange, isTooEarly, NOT_SENT, waitForExam } from './waitForExam';

const CURRENT_USER = '/auth/me';
/** The most that a request with a token waits for one renewal. Without a token, it couldn't be sent. */
const LONGEST_WAIT_MS = 8_000;
const NEVER_REFRESHED = [CURRENT_USER, '/auth/refresh', '/auth/login', '/auth/register'];

/** Services word an expired token differently: any 401 may mean one, unless a sign-in elsewhere ended the session. */
const mayBeExpired = ({ error }: ApiResult): boolean =>
  error?.status === 401 && !isSessionReplaced(error);

/** The answer to requests that have waited long enough for a renewal. */
const LATE: ApiResult = { error: { status: 'TIMEOUT_ERROR' } };

interface Renewal {
  userId: string;
  /** Null once the service has answered, unless a sign-in elsewhere has ended the session. */
  failure: Promise<ApiResult | null>;
  /** Like `failure`, but `LATE` once requests have waited long enough. */
  soon: Promise<ApiResult | null>;
  isLate: boolean;
}

let running: Renewal | null = null;

/** Gets a new access token, or the failure that answers every request which needs a new one. */
async function renew(api: BaseQueryApi, extraOptions: object): Promise<ApiResult | null> {
  const userId = currentUserId();
  const request = { url: '/auth/refresh', method: 'POST' };
  const refreshed = await send(request, unstoppable(api), extraOptions);
  if (currentUserId() !== userId) return null;
  // A refresh without an answer doesn't end the session: the waiting request counts as offline. If a sign-in
  // elsewhere has ended the session, the answer to the refresh may be the only one that says so.
  const { error } = refreshed;
  if (error && (isConnectivityError(error) || isSessionReplaced(error))) return refreshed;
  const token = (refreshed.data as { data?: ApiErrorBody } | undefined)?.data?.accessToken;
  const user = currentUser();
  if (user && token) api.dispatch(setCredentials({ user, token: String(token) }));
  noteRenewed();
  return null;
}

/**
 * One renewal at a time, shared by all waiting requests of the same user. A late one may only be slow: where cookies
 * work only once, a second one would end the session. So another starts only for a request that was sent after the late
 * one and has `overtaken` it.
 */
function renewToken(
  api: BaseQueryApi,
  extraOptions: object,
  overtaken: Renewal | null = null,
): Renewal {
  const userId = currentUserId();
  if (running?.userId === userId && running !== overtaken) return running;
  const token = currentToken();
  const failure = renew(api, extraOptions).finally(() => {
    if (running === mine) running = null;
  });
  const limit = delay(LONGEST_WAIT_MS).then(() => {
    mine.isLate = true;
    // An overtaken renewal may have brought a token after all.
    return currentToken() === token ? LATE : null;
  });
  const mine = { userId, failure, soon: Promise.race([failure, limit]), isLate: false };
  running = mine;
  return mine;
}

/** Whether the request should wait for a new token: a whole burst with an expired one would be refused, and resent. */
function shouldRenewFirst(request: ApiRequest, extraOptions: object): boolean {
  if (!isRenewalDue()) return false;
  const described = describeRequest(request);
  // The phone may end the app meanwhile: a change waits only if the phone has a copy of it.
  if (isChange(request, extraOptions)) return isQueueableWrite(described);
  return described.url !== CURRENT_USER;
}

/** For a request that `isTooEarly`: waits until it can be sent. Gives an error if it must not be sent at all. */
export async function waitForSession(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult | null> {
  const owner = currentOwner();
  const error = await waitForExam(isChange(request, extraOptions));
  // The request has waited long enough: no refresh on top.
  if (error) return { error };
  const needsToken = isCurrent(owner) && !currentToken();
  const failed = needsToken ? await renewToken(api, extraOptions).failure : null;
  if (failed || isCurrent(owner)) return failed;
  // Counts as a lost connection, so that a queueable write waits for its own user and exam.
  return { error: NOT_SENT };
}

/**
 * Sends a request, with a new access token if the old one has probably expired. If the service answers with a 401,
 * renews the token and sends once more.
 */
export async function baseQueryWithReauth(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  const owner = currentOwner();
  // Without a new token, the request is sent with the old one, which may still be valid.
  const isDue = shouldRenewFirst(request, extraOptions);
  const waitedFrom = performance.now();
  const isSilent = isDue && (await renewToken(api, extraOptions).soon) === LATE;
  const silentMs = isSilent ? performance.now() - waitedFrom : 0;
  const unsent = isTooEarly(request) ? await waitForSession(request, api, extraOptions) : null;
  if (unsent) return unsent;
  if (!isCurrent(owner)) return { error: NOT_SENT };
  const { url } = describeRequest(request);
  const sentWith = currentToken();
  const lateRenewal = running?.isLate ? running : null;
  const first = await send(request, api, extraOptions, silentMs);
  if (!first.error && url !== CURRENT_USER) noteAccepted();
  // Resent under another user or exam, a write would count for them.
  if (!mayBeExpired(first) || !isCurrent(owner)) return first;
  // This answer tells whether the session has ended, which an expired token doesn't mean: the cookie decides, as at
  // each start.
  if (url === CURRENT_USER && sentWith) {
    return send(request, api, { ...extraOptions, isByCookie: true });
  }
  if (NEVER_REFRESHED.some((path) => url.includes(path))) return first;

  // Another request may have renewed the token while this one was in flight.
  if (currentToken() === sentWith) {
    noteRefused();
    const failed = await renewToken(api, extraOptions, lateRenewal).soon;
    // If the old token is refused once more, the line carries answers, and only the renewal was lost.
    if (failed === LATE && !lateRenewal && isCurrent(owner)) {
      return baseQueryWithReauth(request, api, extraOptions);
    }
    if (failed) return failed;
    if (!isCurrent(owner) || currentToken() === sentWith) return first;
  }
  return send(request, api, extraOptions);
}
