import { DAY_MS } from '../dates';
import { listOf } from '../fields';
import { djb2 } from '../hash';
import { ETAG_ENTRIES } from '../offline/storeMakingRoom';
import { describeRequest } from './describeRequest';
import { createIndexedStore, createOwnership } from './indexedStore';
import { stableText } from './stableText';
import type { ApiRequest, ApiResult } from './types';

interface EtagEntry {
  etag: string;
  data: unknown;
  at: number;
}

const MAX_AGE_MS = 7 * DAY_MS;

const answers = createIndexedStore<number>({
  entries: ETAG_ENTRIES,
  index: 'http.etagIndex.v1',
  limit: 60,
  maxLength: 1_048_576,
  rank: (at) => at,
});
const ownership = createOwnership(answers, 'http.etagOwner.v1');

export const setEtagOwner = ownership.setOwner;
export const clearEtagCache = ownership.clear;
export const etagCacheSize = (): number => answers.rows().length;

/** Null for what is never cached: changes, and the answer that carries the access token. */
export function requestKey(request: ApiRequest): string | null {
  const { url, method, params } = describeRequest(request);
  if (!url || method !== 'GET' || url.includes('/auth/me')) return null;
  return `GET ${url}${stableText(params, '', '')}`;
}

function lookUp(key: string): EtagEntry | null {
  const id = djb2(key);
  const entry = answers.read<EtagEntry>(id);
  if (!entry?.etag) return null;
  if (Date.now() - entry.at <= MAX_AGE_MS) return entry;
  answers.remove([id]);
  return null;
}

/**
 * Long lists are read in pages of 100 rows or more. Each new row changes all of them, and the pages of a few lists
 * would push out what every start needs. Of such pages, only a first one of 100 rows is cached: people wait for it.
 */
function isLongPage(request: ApiRequest, answer: unknown): boolean {
  const { page } = Object(describeRequest(request).params) as { page?: unknown };
  const most = Number(page) > 1 ? 99 : 100;
  return (
    page !== undefined && Object.values(Object(answer)).some((part) => listOf(part).length > most)
  );
}

/** Asks the service to answer 304 if the cached answer is still valid. */
export function withConditionalRequest(request: ApiRequest): ApiRequest {
  const key = requestKey(request);
  const entry = key && lookUp(key);
  if (!entry) return request;
  const record = typeof request === 'string' ? { url: request } : request;
  return {
    ...record,
    headers: { ...record.headers, 'If-None-Match': entry.etag },
    validateStatus: ({ status }) => status === 304 || (status >= 200 && status <= 299),
  };
}

/** Turns a 304 into the cached answer. Caches a new answer that came with an ETag if it `mayKeep`. */
export function resolveConditionalResponse(
  request: ApiRequest,
  result: ApiResult,
  mayKeep = true,
): { result: ApiResult; retryUnconditionally: boolean } {
  const key = requestKey(request);
  const response = result.meta?.response;
  if (!key || result.error || !response) return { result, retryUnconditionally: false };

  if (response.status === 304) {
    const entry = lookUp(key);
    if (!entry) return { result, retryUnconditionally: true };
    const meta = { ...result.meta, fromEtagCache: true as const };
    return { result: { data: entry.data, meta }, retryUnconditionally: false };
  }

  const etag = response.headers.get('etag');
  const isKept = mayKeep && !isLongPage(request, result.data);
  if (isKept && response.status === 200 && etag && result.data !== undefined) {
    const at = Date.now();
    answers.put(djb2(key), { etag, data: result.data, at }, at);
  }
  return { result, retryUnconditionally: false };
}
