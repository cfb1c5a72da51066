import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { fetchBaseQuery } from '@reduxjs/toolkit/query';
import { API_URL } from '../config';
import { readExamContextHeader } from '../examScope';
import { setCredentials } from '../session/authSlice';
import { heldToken, heldUser, heldUserId } from '../session/session';
import { isConnectivityError } from './describeRequest';
import type { ApiErrorBody, ApiRequest, ApiResult } from './types';

export const REQUEST_TIMEOUT_MS = 20_000;

const rawFetch = fetchBaseQuery({
  baseUrl: API_URL,
  credentials: 'include',
  timeout: REQUEST_TIMEOUT_MS,
  prepareHeaders(headers) {
    headers.set('X-App-Platform', 'android');
    const token = heldToken();
    const exam = token ? '' : readExamContextHeader();
    if (token) headers.set('Authorization', `Bearer ${token}`);
    else if (exam) headers.set('X-Guest-Exam-Context', exam);
    return headers;
  },
});

/** One request with the app's headers, cookies and time-out. */
export async function send(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  const result = await rawFetch(request, api, extraOptions);
  if (result.error?.status !== 'PARSING_ERROR') return result as ApiResult;
  // Gateways answer in HTML, and a bad connection cuts an answer short: neither is the service's word.
  const { originalStatus, error } = result.error;
  return originalStatus >= 400
    ? { error: { status: originalStatus }, meta: result.meta }
    : { error: { status: 'FETCH_ERROR', error }, meta: result.meta };
}

export const urlOf = (request: ApiRequest): string =>
  typeof request === 'string' ? request : request.url;

/** A token that the service hands out with an answer. */
export function adoptNewToken(result: ApiResult, api: BaseQueryApi): void {
  const token = result.meta?.response?.headers.get('x-new-access-token');
  const user = heldUser();
  if (token && user) api.dispatch(setCredentials({ user, token }));
}

const NEVER_REFRESHED = ['/auth/me', '/auth/refresh', '/auth/login', '/auth/register'];
const TOKEN_FAULTS = ['Access token expired', 'token expired', 'token missing', 'Not authorized'];

function asksForRefresh(request: ApiRequest, { error }: ApiResult): boolean {
  if (error?.status !== 401 || NEVER_REFRESHED.some((path) => urlOf(request).includes(path))) {
    return false;
  }
  const message = String(error.data?.message ?? '');
  return !heldToken() || TOKEN_FAULTS.some((fault) => message.includes(fault));
}

let running: { userId: string; answer: Promise<ApiResult> } | null = null;

/** One refresh at a time, shared by everything that waits for it under the same user. */
function refreshToken(api: BaseQueryApi, extraOptions: object): Promise<ApiResult> {
  const userId = heldUserId();
  if (running?.userId === userId) return running.answer;
  // With a signal of its own: the request that started it may be dropped, the others still wait.
  const context = { ...api, signal: new AbortController().signal };
  const answer = send({ url: '/auth/refresh', method: 'POST' }, context, extraOptions);
  const mine = { userId, answer };
  running = mine;
  return answer.finally(() => {
    if (running === mine) running = null;
  });
}

/** Sends a request; on an expired or missing token it gets a new one and sends it once more. */
export async function baseQueryWithReauth(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  const sentUnder = heldUserId();
  const sentWith = heldToken();
  const first = await send(request, api, extraOptions);
  // From here on only for the user who asked: a write must never be repeated as somebody else's.
  if (heldUserId() !== sentUnder) return first;
  adoptNewToken(first, api);
  if (!asksForRefresh(request, first)) return first;

  // The token may have been replaced while this request was on its way.
  if (heldToken() === sentWith) {
    const refreshed = await refreshToken(api, extraOptions);
    if (heldUserId() !== sentUnder) return first;
    // Without an answer from the service nobody's session has ended: the request counts as offline.
    if (refreshed.error && isConnectivityError(refreshed.error)) return refreshed;
    const token = (refreshed.data as { data?: ApiErrorBody } | undefined)?.data?.accessToken;
    if (!token) return first;
    const user = heldUser();
    if (user) api.dispatch(setCredentials({ user, token: String(token) }));
  }
  return send(request, api, extraOptions);
}
