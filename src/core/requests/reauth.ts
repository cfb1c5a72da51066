import type { BaseQueryApi, FetchBaseQueryError } from '@reduxjs/toolkit/query';
import { fetchBaseQuery } from '@reduxjs/toolkit/query';
import { API_URL } from '../config';
import { readExamContextHeader } from '../examScope';
import { listOf, withoutNulls } from '../fields';
import { currentOwner, isCurrent } from '../offline/queueStore';
import { setCredentials } from '../session/authSlice';
import { currentToken, currentUser, currentUserId } from '../session/session';
import { describeRequest, isConnectivityError } from './describeRequest';
import { isSessionReplaced } from './errorSentence';
import { readSnapshotOf } from './querySnapshots';
import { waitForExam, isChange, isTooEarly, NOT_SENT } from './waitForExam';
import { refusalIn } from './refusal';
import type { ApiError, ApiErrorBody, ApiRequest, ApiResult, EndpointOptions } from './types';

const REQUEST_TIMEOUT_MS = 20_000;

const rawFetch = fetchBaseQuery({
  baseUrl: API_URL,
  credentials: 'include',
  timeout: REQUEST_TIMEOUT_MS,
  prepareHeaders(headers, { extraOptions }) {
    headers.set('X-App-Platform', 'android');
    const { isByCookie } = Object(extraOptions) as EndpointOptions;
    const token = isByCookie ? null : currentToken();
    const exam = token ? '' : readExamContextHeader();
    if (token) headers.set('Authorization', `Bearer ${token}`);
    else if (exam) headers.set('X-Guest-Exam-Context', exam);
    return headers;
  },
});

/** For requests that must finish although their caller, or a reset of the request cache, aborts them. */
export const unstoppable = (api: BaseQueryApi): BaseQueryApi => ({
  ...api,
  signal: new AbortController().signal,
});

/** Any answer of the service may bring a newer access token. */
function adoptNewToken({ meta }: ApiResult, api: BaseQueryApi): void {
  const token = meta?.response?.headers.get('x-new-access-token');
  const user = currentUser();
  if (token && user) api.dispatch(setCredentials({ user, token }));
}

/** The app itself stopped the request, or never sent it: unlike a lost connection, this isn't being offline. */
export const CANCELLED: ApiError = { status: 'FETCH_ERROR', error: 'Aborted' };
/** A change that is superseded, or dropped with its user or exam: no error is shown. */
export const ABORTED: ApiError = { ...CANCELLED, name: 'AbortError' };

/** Makes a failure read alike on every platform. */
function plainError(
  error: FetchBaseQueryError,
  { signal }: BaseQueryApi,
  isLate: boolean,
): ApiError {
  // Phones report a lost connection as an "abort", too: only the signal tells them apart.
  if (signal.aborted) return CANCELLED;
  if (typeof error.status === 'number') return error as ApiError;
  // Gateways answer in HTML, and a bad connection truncates answers: neither comes from the service.
  if (error.status === 'PARSING_ERROR' && error.originalStatus >= 400) {
    return { status: error.originalStatus };
  }
  return { status: isLate ? 'TIMEOUT_ERROR' : 'FETCH_ERROR', error: 'No answer' };
}

/** A web page instead of an answer comes from a gateway or a hotspot. */
const isPage = (error: FetchBaseQueryError | undefined): boolean =>
  /^\s*</.test(String(error?.data ?? ''));

/** Lists that the service may only make with a user's first entry: until then, their address can be unknown to it. */
const MADE_LATER = new Map([
  ['/study-progress', 'getStudyProgress'],
  ['/pins', 'getPins'],
]);

/** What a 404 stands for in place of such a list: the entries that the phone knows, or none. */
function listNotFound({ meta }: ApiResult, query: string, { type }: BaseQueryApi): ApiResult {
  // A change that looks for its own entry gets none.
  const known = type === 'query' && readSnapshotOf<{ data?: unknown[] }>(query, undefined);
  return known && listOf(known.data).length
    ? { data: known, meta: { ...meta, fromOfflineCache: true } }
    : { data: { data: [] }, meta };
}

/** Lists in place of which the service may answer nothing while they are empty. */
const BARE_LISTS = ['/timetable', '/timetable/logs'];

/** One request with the app's headers, cookies and time-out. */
async function send(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: EndpointOptions,
): Promise<ApiResult> {
  // Aborted while waiting for a new token: on a phone, fetch fails to start with an aborted signal.
  if (api.signal.aborted) return { error: CANCELLED };
  const sentUnder = currentUserId();
  // Phones don't say why a request was aborted. This timer fires just before fetchBaseQuery's own time-out.
  let isLate = false;
  const { timeout = REQUEST_TIMEOUT_MS } = Object(request) as { timeout?: number };
  const timer = setTimeout(() => (isLate = true), timeout);
  const { data: sent, error, meta } = await rawFetch(request, api, extraOptions);
  clearTimeout(timer);
  const isDone = isChange(request, extraOptions) && meta?.response?.ok && !isPage(error);
  const failure = error
    ? plainError(error, api, isLate)
    : refusalIn(sent, meta?.response?.status, extraOptions);
  const data = withoutNulls(sent);
  let result: ApiResult = failure ? { error: failure, meta } : { data, meta };
  // A change has succeeded if the status says so, whatever the body. Callers take a result without `data` for a
  // failure.
  if (isDone) result = { data: data || {}, meta };
  const { url, method } = describeRequest(request);
  const list = MADE_LATER.get(url);
  if (error?.status === 404 && list) result = listNotFound(result, list, api);
  const isAbsent = failure && sent === null && method === 'GET';
  if (isAbsent && BARE_LISTS.includes(url)) result = { data: [], meta };
  if (currentUserId() === sentUnder) adoptNewToken(result, api);
  return result;
}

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
