/*
 * Checks which requests may be answered from storage, how their keys are built, and how long and
 * how many answers are kept. The tests share one key-value store, so it is emptied before each of
 * them. Fake timers hold Date.now still until a test moves it, which makes ages exact to the
 * millisecond.
 */
import { storage } from '../kv';
import {
  cacheKeyFor,
  clearOfflineData,
  isCacheableRead,
  readCache,
  writeCache,
} from './responseCache';
import { getQueueLength } from './queueStore';
import { enqueueMutation } from './writeQueue';

const DAY_MS = 24 * 60 * 60 * 1000;

beforeEach(() => {
  storage.clearAll();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test.each([
  ['GET', '/quotes', true],
  ['GET', '/quiz/games/progress', true],
  ['POST', '/quiz/questions', true],
  ['POST', '/quiz/save-attempts-batch', false],
  ['PUT', '/quiz/questions', false],
  ['GET', '/auth/me', false],
])('%s %s can be answered offline: %s', (method, url, expected) => {
  expect(isCacheableRead({ method, url })).toBe(expected);
});

test('a key tells requests and exams apart, but not the order of fields', () => {
  const request = { url: '/quotes', method: 'GET' };
  // The two closing spaces are the separators before the params and the body, which are both empty
  // here.
  expect(cacheKeyFor(request, 'D')).toBe('GET /quotes D  ');
  const params = { limit: 10, ids: ['a', null], topic: undefined };
  const key = cacheKeyFor({ ...request, params }, 'D');
  expect(key).toBe('GET /quotes D {"ids":["a",null],"limit":10} ');
  const reordered = { topic: undefined, ids: ['a', null], limit: 10 };
  expect(cacheKeyFor({ ...request, params: reordered }, 'D')).toBe(key);
});

test('an answer is served for thirty days, and never for another key of the same hash', () => {
  // By djb2, 69 * 33 + 122 and 70 * 33 + 89 add the same 2399, so both keys share one slot.
  writeCache('Ez', [1, 2]);
  const cachedAt = Date.now();
  jest.advanceTimersByTime(30 * DAY_MS);
  expect(readCache('Ez')).toEqual({ data: [1, 2], cachedAt });
  expect(readCache('FY')).toBeNull();
  jest.advanceTimersByTime(1);
  expect(readCache('Ez')).toBeNull();
});

test('beyond 300 answers the one that was written longest ago goes', () => {
  const write = (i: number) => {
    jest.advanceTimersByTime(1);
    writeCache(`key ${i}`, i);
  };
  for (let i = 0; i < 300; i++) write(i);
  // Rewriting key 0 makes it the second newest, so key 300 pushes out key 1.
  write(0);
  write(300);
  const missing = Array.from({ length: 301 }, (_, i) => i).filter((i) => !readCache(`key ${i}`));
  expect(missing).toEqual([1]);
});

test('clearing takes the saved answers, but no write that waits', () => {
  storage.set('cv_theme', 'dark');
  writeCache('a', 1);
  enqueueMutation({ url: '/study-progress/toggle', method: 'POST' });
  clearOfflineData();
  // The index of the answers has to go as well, or its key would be listed here.
  expect(storage.getAllKeys()).toEqual(['cv_theme', 'offline.queue.v1']);
  expect(getQueueLength()).toBe(1);
});
