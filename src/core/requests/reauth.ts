import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { currentOwner, isCurrent } from '../offline/queueStore';
import { setCredentials } from '../session/authSlice';
import { currentToken, currentUser, currentUserId } from '../session/session';
import { describeRequest, isConnectivityError } from './describeRequest';
import { isSessionReplaced } from './errorSentence';
import { send, unstoppable } from './transport';
import type { ApiErrorBody, ApiRequest, ApiResult } from './types';
import { isChange, isTooEarly, NOT_SENT, waitForExam } from './waitForExam';

const CURRENT_USER = '/auth/me';
const NEVER_REFRESHED = [CURRENT_USER, '/auth/refresh', '/auth/login', '/auth/register'];

/** Services word an expired token differently: any 401 may mean one, unless a sign-in elsewhere ended the session. */
const mayBeExpired = ({ error }: ApiResult): boolean =>
  error?.status === 401 && !isSessionReplaced(error);

let running: { userId: string; answer: Promise<ApiResult> } | null = null;

/** One refresh at a time, shared by all waiting requests of the same user. */
function refreshToken(api: BaseQueryApi, extraOptions: object): Promise<ApiResult> {
  const userId = currentUserId();
  if (running?.userId === userId) return running.answer;
  const answer = send({ url: '/auth/refresh', method: 'POST' }, unstoppable(api), extraOptions);
  const mine = { userId, answer };
  running = mine;
  return answer.finally(() => {
    if (running === mine) running = null;
  });
}

/** Gets a new access token. The returned failure is the answer to every request that waits for one. */
async function renewToken(api: BaseQueryApi, extraOptions: object): Promise<ApiResult | null> {
  const userId = currentUserId();
  const refreshed = await refreshToken(api, extraOptions);
  if (currentUserId() !== userId) return null;
  // A refresh without an answer doesn't end the session: the waiting request counts as offline. If a sign-in
  // elsewhere has ended the session, the answer to the refresh may be the only one that says so.
  const { error } = refreshed;
  if (error && (isConnectivityError(error) || isSessionReplaced(error))) return refreshed;
  const token = (refreshed.data as { data?: ApiErrorBody } | undefined)?.data?.accessToken;
  const user = currentUser();
  if (user && token) api.dispatch(setCredentials({ user, token: String(token) }));
  return null;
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
  const failed = isCurrent(owner) && !currentToken() ? await renewToken(api, extraOptions) : null;
  if (failed || isCurrent(owner)) return failed;
  // Counts as a lost connection, so that a queueable write waits for its own user and exam.
  return { error: NOT_SENT };
}

/** Sends a request. If the service answers with a 401, renews the access token and sends once more. */
export async function baseQueryWithReauth(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  const unsent = isTooEarly(request) ? await waitForSession(request, api, extraOptions) : null;
  if (unsent) return unsent;
  const owner = currentOwner();
  const sentWith = currentToken();
  const first = await send(request, api, extraOptions);
  // Resent under another user or exam, a write would count for them.
  if (!mayBeExpired(first) || !isCurrent(owner)) return first;
  const { url } = describeRequest(request);
  // This answer tells whether the session has ended, which an expired token doesn't mean: the cookie decides, as at
  // each start.
  if (url === CURRENT_USER && sentWith) {
    return send(request, api, { ...extraOptions, isByCookie: true });
  }
  if (NEVER_REFRESHED.some((path) => url.includes(path))) return first;

  // Another request may have renewed the token while this one was in flight.
  if (currentToken() === sentWith) {
    const failed = await renewToken(api, extraOptions);
    if (failed) return failed;
    if (!isCurrent(owner) || currentToken() === sentWith) return first;
  }
  return send(request, api, extraOptions);
}
