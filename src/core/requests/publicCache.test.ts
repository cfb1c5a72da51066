/*
 * Tests the cache for answers that are the same for everyone, both through a real request cache
 * and by calling its read and write functions directly. `startApp` builds a new store each time
 * while the phone's storage stays, so whatever a second app knows without asking `service` must
 * come from storage. The clock is fixed, so lifetimes can be checked to the millisecond.
 */
import { configureStore } from '@reduxjs/toolkit';
import { createApi, type BaseQueryFn } from '@reduxjs/toolkit/query';
import { storage } from '../kv';
import { publicCachedQueryFn, readPublicCache, writePublicCache } from './publicCache';
import type { ApiError, ApiMeta, ApiRequest, ApiResult } from './types';

const HOUR = 60 * 60 * 1000;

interface Quote {
  text: string;
}

const service = jest.fn<ApiResult, [ApiRequest]>();

/** What a newly started app does: its request cache in memory is empty. */
function startApp() {
  const api = createApi({
    baseQuery: ((request) => service(request)) as BaseQueryFn<
      ApiRequest,
      unknown,
      ApiError,
      object,
      ApiMeta
    >,
    endpoints: (builder) => ({
      getQuote: builder.query<Quote, string>({
        queryFn: publicCachedQueryFn({
          // The argument is part of the key; without it, the quote of one date would be given for
          // another.
          cacheKey: (date) => `quote:${date}`,
          ttlMs: () => 3 * HOUR,
          request: (date) => ({ url: '/quotes/today', params: { date } }),
        }),
      }),
      getExams: builder.query<string[], void>({
        queryFn: publicCachedQueryFn({
          cacheKey: 'exams',
          ttlMs: 3 * HOUR,
          request: '/profile/exams',
        }),
      }),
    }),
  });
  const store = configureStore({
    reducer: { [api.reducerPath]: api.reducer },
    middleware: (defaults) => defaults().concat(api.middleware),
  });
  const options = (forceRefetch: boolean) => ({ subscribe: false, forceRefetch });
  return {
    getQuote: (date: string, forced = false) =>
      store.dispatch(api.endpoints.getQuote.initiate(date, options(forced))),
    getExams: () => store.dispatch(api.endpoints.getExams.initiate(undefined, options(false))),
  };
}

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2026, 4, 1, 12) });
  storage.clearAll();
  service.mockReset();
});
afterEach(() => jest.useRealTimers());

test('an answer is asked for once per argument until it expires', async () => {
  service.mockImplementation((request) => ({ data: { text: JSON.stringify(request) } }));
  const first = await startApp().getQuote('a');
  expect(first.data?.text).toBe('{"url":"/quotes/today","params":{"date":"a"}}');

  // A new app is needed here, since the first one would answer from memory without reading the
  // storage.
  expect((await startApp().getQuote('a')).data).toEqual(first.data);
  expect(service).toHaveBeenCalledTimes(1);
  await startApp().getQuote('b');
  expect(service).toHaveBeenCalledTimes(2);

  // Exactly at the end of its lifetime an answer is already expired, as it is valid only while the
  // time is before `exp`.
  jest.setSystemTime(Date.now() + 3 * HOUR);
  await startApp().getQuote('a');
  expect(service).toHaveBeenCalledTimes(3);
});

test('a forced fetch is sent, and its answer replaces the kept one', async () => {
  service.mockReturnValueOnce({ data: { text: 'old' } }).mockReturnValue({ data: { text: 'new' } });
  const app = startApp();
  await app.getQuote('a');
  // Forcing skips the reading but not the writing, so the next start finds 'new' without a third
  // request.
  expect((await app.getQuote('a', true)).data).toEqual({ text: 'new' });
  expect((await startApp().getQuote('a')).data).toEqual({ text: 'new' });
  expect(service).toHaveBeenCalledTimes(2);
});

test('a failure reaches the caller and is not kept', async () => {
  const error: ApiError = { status: 503, data: { message: 'Not now' } };
  service.mockReturnValueOnce({ error, meta: { sentUnder: '' } });
  expect((await startApp().getExams()).error).toEqual(error);
  // Not even an index is written after a failure.
  expect(storage.getAllKeys()).toEqual([]);

  service.mockReturnValueOnce({ data: ['State services'] });
  expect((await startApp().getExams()).data).toEqual(['State services']);
  expect(readPublicCache('exams')).toEqual(['State services']);
});

test('beyond forty answers the one that expires first goes, and expired ones before it', () => {
  // Forty answers just fill the limit. `k7` expires an hour before the others, so it is the one
  // that makes room for 'more'. The value 0 of `k0` has to be read as a kept answer, not as a
  // missing one.
  for (let i = 0; i < 40; i++) writePublicCache(`k${i}`, i, i === 7 ? HOUR : 2 * HOUR + i);
  writePublicCache('more', 'm', 3 * HOUR);
  expect([readPublicCache('k7'), readPublicCache('k0')]).toEqual([null, 0]);

  // At 2 h and 20 ms the answers up to `k20` have expired, including `k20` itself, whose time is
  // reached exactly. The next write removes them.
  jest.setSystemTime(Date.now() + 2 * HOUR + 20);
  writePublicCache('last', 'l', HOUR);
  // k21 to k39, "more", "last" and the index.
  expect(storage.getAllKeys()).toHaveLength(22);
});

test('an answer stored while the clock ran ahead is fetched again', () => {
  writePublicCache('exams', ['old'], 3 * HOUR);
  // With the clock set back, the answer's expiry lies far ahead, so only the check of its storing
  // time can reject it.
  jest.setSystemTime(new Date(2025, 4, 1));
  expect(readPublicCache('exams')).toBeNull();
});
