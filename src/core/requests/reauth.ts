import type { BaseQueryApi, FetchBaseQueryError } from '@reduxjs/toolkit/query';
import { fetchBaseQuery } from '@reduxjs/toolkit/query';
import { API_URL } from '../config';
import { readExamContextHeader } from '../examScope';
import { dropNonRecords } from '../fields';
import { currentOwner, isCurrent } from '../offline/queueStore';
import { setCredentials } from '../session/authSlice';
import { currentToken, currentUser, currentUserId } from '../session/session';
import { describeRequest, isConnectivityError } from './describeRequest';
import { isSessionReplaced } from './errorSentence';
import { waitForExam, isChange, lacksToken, NOT_SENT } from './waitForExam';
import { refusalIn } from './refusal';
import type { ApiError, ApiErrorBody, ApiRequest, ApiResult, EndpointOptions } from './types';

const REQUEST_TIMEOUT_MS = 20_000;

const rawFetch = fetchBaseQuery({
  baseUrl: API_URL,
  credentials: 'include',
  timeout: REQUEST_TIMEOUT_MS,
  prepareHeaders(headers) {
    headers.set('X-App-Platform', 'android');
    const token = currentToken();
    const exam = token ? '' : readExamContextHeader();
    if (token) headers.set('Authorization', `Bearer ${token}`);
    else if (exam) headers.set('X-Guest-Exam-Context', exam);
    return headers;
  },
});

/** For what must go on when a reset of the cache, or its caller, drops the request that began it. */
export const unstoppable = (api: BaseQueryApi): BaseQueryApi => ({
  ...api,
  signal: new AbortController().signal,
});

/** A token that the service hands out with an answer. */
function adoptNewToken({ meta }: ApiResult, api: BaseQueryApi): void {
  const token = meta?.response?.headers.get('x-new-access-token');
  const user = currentUser();
  if (token && user) api.dispatch(setCredentials({ user, token }));
}

export const CANCELLED: ApiError = { status: 'FETCH_ERROR', error: 'Aborted' };
/** Of what became of it nobody need hear. */
export const ABORTED: ApiError = { ...CANCELLED, name: 'AbortError' };

/** Makes a failure read alike on every platform. */
function plainError(
  error: FetchBaseQueryError,
  { signal }: BaseQueryApi,
  isLate: boolean,
): ApiError {
  // A phone also calls a lost connection an "abort": only the signal tells.
  if (signal.aborted) return CANCELLED;
  if (typeof error.status === 'number') return error as ApiError;
  // Gateways answer in HTML, and a bad connection cuts an answer short: neither is the service's word.
  if (error.status === 'PARSING_ERROR' && error.originalStatus >= 400) {
    return { status: error.originalStatus };
  }
  return { status: isLate ? 'TIMEOUT_ERROR' : 'FETCH_ERROR', error: 'No answer' };
}

/** One request with the app's headers, cookies and time-out. */
async function send(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: EndpointOptions,
): Promise<ApiResult> {
  // Dropped while it waited for a new token. A phone can't even begin a request that has ended.
  if (api.signal.aborted) return { error: CANCELLED };
  const sentUnder = currentUserId();
  // A phone doesn't tell why a request was given up. This timer is older than the one that does it.
  let isLate = false;
  const { timeout = REQUEST_TIMEOUT_MS } = Object(request) as { timeout?: number };
  const timer = setTimeout(() => (isLate = true), timeout);
  const { data, error, meta } = await rawFetch(request, api, extraOptions);
  clearTimeout(timer);
  // Before the phone keeps the answer or a screen reads it.
  dropNonRecords(data);
  const failure = error
    ? plainError(error, api, isLate)
    : refusalIn(data, describeRequest(request).method, meta?.response?.status, extraOptions);
  const result = failure ? { error: failure, meta } : { data, meta };
  if (currentUserId() === sentUnder) adoptNewToken(result, api);
  return result;
}

const NEVER_REFRESHED = ['/auth/me', '/auth/refresh', '/auth/login', '/auth/register'];
const TOKEN_FAULTS = ['Access token expired', 'token expired', 'token missing', 'Not authorized'];

function asksForRefresh(request: ApiRequest, { error }: ApiResult): boolean {
  const { url } = describeRequest(request);
  if (error?.status !== 401 || NEVER_REFRESHED.some((path) => url.includes(path))) return false;
  const message = String(error.data?.message ?? '');
  return !currentToken() || TOKEN_FAULTS.some((fault) => message.includes(fault));
}

let running: { userId: string; answer: Promise<ApiResult> } | null = null;

/** One refresh at a time, shared by everything that waits for it under the same user. */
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

/** Gets a new token. Gives the failure that is then the answer to all that wait for one. */
async function renewToken(api: BaseQueryApi, extraOptions: object): Promise<ApiResult | null> {
  const userId = currentUserId();
  const refreshed = await refreshToken(api, extraOptions);
  if (currentUserId() !== userId) return null;
  // Without an answer from the service nobody's session has ended: the request counts as offline.
  // When it has ended by a sign-in elsewhere, the refresh alone may say so.
  const { error } = refreshed;
  if (error && (isConnectivityError(error) || isSessionReplaced(error))) return refreshed;
  const token = (refreshed.data as { data?: ApiErrorBody } | undefined)?.data?.accessToken;
  const user = currentUser();
  if (user && token) api.dispatch(setCredentials({ user, token: String(token) }));
  return null;
}

/** Before a request that lacks a token. Gives an answer when it must not be sent, or need not. */
export async function getToken(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult | null> {
  const owner = currentOwner();
  const error = await waitForExam(isChange(request, extraOptions));
  // What has waited for that one has waited long enough itself.
  if (error) return { error };
  const failed = isCurrent(owner) && !currentToken() ? await renewToken(api, extraOptions) : null;
  if (failed || isCurrent(owner)) return failed;
  // To be taken for lost on its way: a write then waits for its own user and exam.
  return { error: NOT_SENT };
}

/** Sends a request; on an expired or missing token it gets a new one and sends it once more. */
export async function baseQueryWithReauth(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  const unsent = lacksToken(request) ? await getToken(request, api, extraOptions) : null;
  if (unsent) return unsent;
  const sentUnder = currentUserId();
  const sentWith = currentToken();
  const first = await send(request, api, extraOptions);
  // From here on only for the user who asked: a write must never be repeated as somebody else's.
  if (currentUserId() !== sentUnder) return first;
  if (!asksForRefresh(request, first)) return first;

  // The token may have been replaced while this request was on its way.
  if (currentToken() === sentWith) {
    const failed = await renewToken(api, extraOptions);
    if (failed) return failed;
    if (currentUserId() !== sentUnder || currentToken() === sentWith) return first;
  }
  return send(request, api, extraOptions);
}
