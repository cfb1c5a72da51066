/*
 * Exercises the cache behind conditional requests with a fake clock: which requests get a key,
 * which answers are kept, how a 304 becomes data again and when an entry lapses. Tests usually
 * hand an answer to `resolveConditionalResponse` first and then ask `withConditionalRequest` what
 * was kept. That returns the very same request if nothing is cached, which is why `toBe` is enough
 * to show a miss.
 */
import { storage } from '../kv';
import {
  clearEtagCache,
  etagCacheSize,
  requestKey,
  resolveConditionalResponse,
  withConditionalRequest,
} from './etagCache';
import type { ApiRequest, ApiResult } from './types';

const DAY = 24 * 60 * 60 * 1000;

/**
 * `Headers` ignores the case of names, so the 'ETag' set here is found by `get('etag')`.
 */
const answer = (status: number, data: unknown, etag?: string): ApiResult => ({
  data,
  meta: { response: { status, headers: new Headers(etag ? { ETag: etag } : {}) } as Response },
});

beforeEach(() => {
  // Time stands still unless a test moves it, so an entry's age is exact to the millisecond.
  jest.useFakeTimers({ now: new Date(2026, 4, 1) });
  storage.clearAll();
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

// Parameters are sorted, so their order doesn't split the cache, and undefined ones are left out.
// In a list, undefined keeps its empty place. Empty parameters still give another key than none.
test.each<[ApiRequest, string | null]>([
  ['/quotes/today', 'GET /quotes/today'],
  [
    { url: '/quotes/today', params: { date: '2026-05-01' } },
    'GET /quotes/today{"date":"2026-05-01"}',
  ],
  [
    { url: '/q', method: 'get', params: { b: [1, null, undefined, 'x'], a: undefined, B: true } },
    'GET /q{"B":true,"b":[1,null,,"x"]}',
  ],
  [{ url: '/q', params: {} }, 'GET /q{}'],
  [{ url: '/q', method: 'POST' }, null],
  ['', null],
  ['/auth/me', null],
  [{ url: '/auth/me', method: 'GET' }, null],
])('the key of %j', (request, key) => {
  expect(requestKey(request)).toBe(key);
});

test('a 304 gives what came with the ETag', () => {
  const body = [1, 2];
  const request = { url: '/notes', headers: { 'X-Own': '1' }, params: { page: 1 } };
  expect(withConditionalRequest(request)).toBe(request);
  const first = answer(200, body, 'W/"1"');
  // The answer passes through untouched, but is stored on the way: the next call depends on that.
  expect(resolveConditionalResponse(request, first).result).toBe(first);

  const conditional = withConditionalRequest(request);
  expect(conditional).toMatchObject({
    ...request,
    headers: { 'X-Own': '1', 'If-None-Match': 'W/"1"' },
  });
  const { validateStatus } = conditional as Exclude<ApiRequest, string>;
  const accepted = [199, 200, 299, 300, 304, 401].filter((status) =>
    validateStatus?.({ status } as Response, null),
  );
  // 304 lies outside 200 to 299, and has to be let through by name or the cached answer would
  // never be used.
  expect(accepted).toEqual([200, 299, 304]);

  const { result, retryUnconditionally } = resolveConditionalResponse(
    conditional,
    answer(304, null),
  );
  expect(result).toMatchObject({
    data: body,
    meta: { fromEtagCache: true, response: { status: 304 } },
  });
  expect(retryUnconditionally).toBe(false);
});

/**
 * The rows sit one level down, since the check for long pages looks at the lists among the
 * answer's values.
 */
const pageOf = (rows: number) => answer(200, { data: Array.from({ length: rows }, String) }, 'a');

test.each<[string, ApiRequest, ApiResult]>([
  ['the answer with the access token', '/auth/me', answer(200, { accessToken: 't' }, 'a')],
  ['a write', { url: '/notes', method: 'POST' }, answer(200, {}, 'a')],
  ['a 201', '/notes', answer(201, {}, 'a')],
  ['a page of a long list', { url: '/saved', params: { page: 2 } }, pageOf(100)],
  ['an answer without an ETag', '/notes', answer(200, {})],
  ['a failure', '/notes', { ...answer(200, undefined, 'a'), error: { status: 500 } } as ApiResult],
])('%s is not kept', (_, request, result) => {
  expect(resolveConditionalResponse(request, result)).toEqual({
    result,
    retryUnconditionally: false,
  });
  // Not even an index row may be left behind.
  expect(storage.getAllKeys()).toEqual([]);
  expect(withConditionalRequest(request)).toBe(request);
});

// From page 2 on, 99 rows are the most that is kept, so 99 passes and the 100 above doesn't. Page
// 1 may have 100. Without a `page` the length isn't checked, so 200 rows pass.
test.each<[string, ApiRequest, ApiResult]>([
  ['a short page', { url: '/saved', params: { page: 2 } }, pageOf(99)],
  ['the first page of a long list', { url: '/saved', params: { page: 1 } }, pageOf(100)],
  ['a long list that comes whole', '/saved', pageOf(200)],
])('%s is kept', (_, request, result) => {
  resolveConditionalResponse(request, result);
  expect(withConditionalRequest(request)).toMatchObject({ headers: { 'If-None-Match': 'a' } });
});

test('a 304 whose answer has gone in the meantime asks for the whole answer', () => {
  resolveConditionalResponse('/notes', answer(200, [1], 'a'));
  // Built before the cache is cleared, so it still carries the ETag that makes the service answer
  // 304.
  const conditional = withConditionalRequest('/notes');
  clearEtagCache();
  expect(resolveConditionalResponse(conditional, answer(304, null)).retryUnconditionally).toBe(
    true,
  );
});

test('an answer holds for seven days', () => {
  resolveConditionalResponse('/notes', answer(200, [1], 'a'));
  // Exactly seven days still counts as fresh. One millisecond more, and the lookup itself removes
  // the entry, which brings the size to 0.
  jest.setSystemTime(Date.now() + 7 * DAY);
  expect(withConditionalRequest('/notes')).not.toBe('/notes');
  jest.setSystemTime(Date.now() + 1);
  expect(withConditionalRequest('/notes')).toBe('/notes');
  expect(etagCacheSize()).toBe(0);
});

test('on a full phone the answer isn’t cached, but still reaches the caller', () => {
  resolveConditionalResponse('/notes', answer(200, [1], 'a'));
  jest.spyOn(storage, 'set').mockImplementation(() => {
    throw new Error('QuotaExceededError');
  });
  const fresh = answer(200, [2], 'b');
  expect(resolveConditionalResponse('/notes', fresh).result).toBe(fresh);
  // The earlier answer is gone as well: its ETag 'a' would stand for data that has since been
  // replaced.
  expect(withConditionalRequest('/notes')).toBe('/notes');
});
