import type { BaseQueryApi, FetchBaseQueryError } from '@reduxjs/toolkit/query';
import { fetchBaseQuery } from '@reduxjs/toolkit/query';
import { answerParts } from '../../platform/answerParts';
import { API_URL } from '../config';
import { readExamContextHeader } from '../examScope';
import { listOf, withoutNulls } from '../fields';
import { setCredentials } from '../session/authSlice';
import { currentToken, currentUser, currentUserId } from '../session/session';
import { withTimeout } from '../timeout';
import { describeRequest } from './describeRequest';
import { readSnapshotOf } from './querySnapshots';
import { refusalIn } from './refusal';
import type { ApiError, ApiMeta, ApiRequest, ApiResult, Change, EndpointOptions } from './types';
import { isChange } from './waitForExam';

const MAX_SILENCE_MS = 20_000;

const rawFetch = fetchBaseQuery({
  baseUrl: API_URL,
  credentials: 'include',
  async responseHandler(answer) {
    const text = await answerParts.read(answer);
    return text ? JSON.parse(text) : null;
  },
  prepareHeaders(headers, { extraOptions }) {
    headers.set('Accept', 'application/json');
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
function adoptNewToken(meta: ApiMeta | undefined, api: BaseQueryApi): void {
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
function listNotFound(meta: ApiMeta | undefined, query: string, { type }: BaseQueryApi): ApiResult {
  // A change that looks for its own entry gets none.
  const known = type === 'query' && readSnapshotOf<{ data?: unknown[] }>(query, undefined);
  return known && listOf(known.data).length
    ? { data: known, meta: { ...meta, fromOfflineCache: true } }
    : { data: { data: [] }, meta };
}

/** Lists in place of which the service may answer nothing while they are empty. */
const BARE_LISTS = ['/timetable', '/timetable/logs'];

/**
 * One request with the app's headers, cookies and time-out, or with the shorter `timeout` that it brings. `silentMs` is
 * how long the line was silent before, and counts towards the time-out.
 */
export async function send(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: EndpointOptions,
  silentMs = 0,
): Promise<ApiResult> {
  // Aborted while waiting for a new token: on a phone, fetch fails to start with an aborted signal.
  if (api.signal.aborted) return { error: CANCELLED };
  const sentUnder = currentUserId();
  const { timeout = MAX_SILENCE_MS, ...toSend }: Change =
    typeof request === 'string' ? { url: request } : request;
  const text = toSend.body && JSON.stringify(toSend.body);
  const sentAt = Date.now();
  const { answer, isLate } = await withTimeout(
    timeout - silentMs,
    async (signal) => {
      const answer = await rawFetch(toSend, { ...api, signal }, extraOptions);
      // Phones don't say why a request was aborted.
      return { answer, isLate: signal.aborted };
    },
    { text, signal: api.signal },
  );
  const { data: sent, error } = answer;
  const meta: ApiMeta = { ...answer.meta, sentAt };
  if (currentUserId() === sentUnder) adoptNewToken(meta, api);

  const { url, method } = describeRequest(request);
  const list = MADE_LATER.get(url);
  if (error?.status === 404 && list) return listNotFound(meta, list, api);
  const data = withoutNulls(sent);
  // A change has succeeded if the status says so, whatever the body. Callers take a result without `data` for a
  // failure.
  const isDone = isChange(request, extraOptions) && meta.response?.ok && !isPage(error);
  if (isDone) return { data: data || {}, meta };
  const failure = error
    ? plainError(error, api, isLate)
    : refusalIn(sent, meta.response?.status, extraOptions);
  const isAbsent = failure && sent === null && method === 'GET';
  if (isAbsent && BARE_LISTS.includes(url)) return { data: [], meta };
  return failure ? { error: failure, meta } : { data, meta };
}
