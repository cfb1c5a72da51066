import { AppState } from 'react-native';
import { fakeAppState } from '../../../jest/appState';
import { kv } from '../kv';
import { createListeners } from '../listeners';
import { attachSession } from '../session/session';
import {
  flushAppUsage,
  getTrackerState,
  getUnsyncedSeconds,
  initAppUsageTracking,
  stopAppUsageTracking,
  subscribeAppUsage,
} from './appUsage';

const mockConnection = { isOnline: true, listeners: createListeners<[online: boolean]>() };
jest.mock('../offline/connectivity', () => ({
  isOnline: () => mockConnection.isOnline,
  subscribeOnline: (listener: (online: boolean) => void) => mockConnection.listeners.add(listener),
}));

interface Entry {
  flushId: string;
  date: string;
  seconds: number;
  sessions: number;
}

const OUTBOX = 'appUsage.outbox.v1';
const BUCKET = 'appUsage.pending.v1';
const MINUTE = 60_000;
let setAppState: ReturnType<typeof fakeAppState>;
let answer: { status: number; summary?: object };
let uploads: { at: number; entries: Entry[] }[];
/** Each test starts an hour on, so that none meets the pauses of the one before. */
let start = new Date(2026, 2, 1, 6).getTime();

const signIn = (id: string | null) =>
  attachSession(() => (id ? { user: { _id: id }, token: 't' } : { user: null, token: null }));

const outbox = () => kv.getJSON<(Entry & { attempts: number })[]>(OUTBOX) ?? [];
const sizes = () => uploads.map(({ entries }) => entries.length);
const total = (entries: Entry[]) => entries.reduce((sum, { seconds }) => sum + seconds, 0);

function waiting(count: number, userId = 'u1') {
  return Array.from({ length: count }, (_, i) => ({
    flushId: `${userId}-${i}`,
    date: '2026-02-28',
    seconds: 10,
    sessions: 1,
    platform: 'android',
    userId,
    createdAt: start,
    attempts: 0,
  }));
}

beforeEach(() => {
  start += 60 * MINUTE;
  jest.useFakeTimers({ now: start });
  kv.delete(OUTBOX);
  kv.delete(BUCKET);
  setAppState = fakeAppState();
  mockConnection.isOnline = true;
  answer = { status: 200 };
  uploads = [];
  globalThis.fetch = ((_url: string, { body }: { body: string }) => {
    uploads.push({
      at: Date.now() - start,
      entries: (JSON.parse(body) as (typeof uploads)[0]).entries,
    });
    const { status, summary } = answer;
    return Promise.resolve({ status, json: () => Promise.resolve({ summary }) });
  }) as unknown as typeof fetch;
  signIn('u1');
});

afterEach(() => stopAppUsageTracking());

test('every second in front is uploaded once, none of the time away', async () => {
  initAppUsageTracking();
  await jest.advanceTimersByTimeAsync(10 * MINUTE);
  setAppState('background');
  await jest.advanceTimersByTimeAsync(5 * MINUTE);
  setAppState('active');
  await jest.advanceTimersByTimeAsync(20_000);
  setAppState('background');
  // On a phone the timers stand still meanwhile.
  jest.setSystemTime(Date.now() + 10_000);
  setAppState('active');
  await jest.advanceTimersByTimeAsync(10_000);
  setAppState('background');
  await jest.advanceTimersByTimeAsync(0);

  const entries = uploads.flatMap((upload) => upload.entries);
  expect(total(entries)).toBe(630);
  expect(entries.reduce((sum, { sessions }) => sum + sessions, 0)).toBe(2);
  expect(new Set(entries.map(({ flushId }) => flushId)).size).toBe(entries.length);
  expect(getTrackerState()).toMatchObject({ unsyncedSeconds: 0, queuedEntries: 0 });
});

test('what waits is sent as soon as a slow start has brought the token', async () => {
  kv.setJSON(OUTBOX, waiting(1));
  attachSession(() => ({ user: { _id: 'u1' }, token: null }));
  initAppUsageTracking();
  await jest.advanceTimersByTimeAsync(4_000);
  signIn('u1');
  await jest.advanceTimersByTimeAsync(3_000);
  // With the seconds since the start.
  expect(sizes()).toEqual([2]);
});

test('time counts from a start without a connection on, and is sent once there is one', async () => {
  mockConnection.isOnline = false;
  attachSession(() => ({ user: { _id: 'u1' }, token: null }));
  initAppUsageTracking();
  await jest.advanceTimersByTimeAsync(2 * MINUTE);
  expect(getTrackerState()).toMatchObject({ counting: true, unsyncedSeconds: 120 });

  mockConnection.isOnline = true;
  mockConnection.listeners.call(true);
  await jest.advanceTimersByTimeAsync(4_000);
  expect(uploads).toEqual([]);
  signIn('u1');
  await jest.advanceTimersByTimeAsync(3_000);
  expect(total(uploads.flatMap(({ entries }) => entries))).toBeGreaterThanOrEqual(125);
});

test('entries refused because of an expired token are sent with the next token', async () => {
  kv.setJSON(OUTBOX, waiting(1));
  answer = { status: 401 };
  initAppUsageTracking();
  await jest.advanceTimersByTimeAsync(12_000);
  expect(uploads).toHaveLength(1);
  answer = { status: 200 };
  attachSession(() => ({ user: { _id: 'u1' }, token: 'renewed' }));
  await jest.advanceTimersByTimeAsync(3_000);
  expect(outbox()).toEqual([]);
});

test('seconds left over from the last run are sent under their own day', async () => {
  kv.setJSON(BUCKET, { date: '2026-02-27', seconds: 3, sessions: 1, userId: 'u1' });
  initAppUsageTracking();
  await jest.advanceTimersByTimeAsync(2_000);
  expect(uploads[0]?.entries[0]).toMatchObject({ date: '2026-02-27', seconds: 3, sessions: 1 });
});

test('a long outbox goes out batch by batch', async () => {
  kv.setJSON(OUTBOX, [...waiting(120), ...waiting(3, 'u2')]);
  AppState.currentState = 'background';
  initAppUsageTracking();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(sizes()).toEqual([50, 50, 20]);
  expect(uploads.map(({ at }) => at)).toEqual([2_000, 3_500, 5_000]);
  expect(outbox()).toEqual(waiting(3, 'u2'));
});

test.each([
  [400, []],
  [401, [1]],
  [429, [1]],
  [503, [1]],
])('after the answer %p the attempts of what is kept are %p', async (status, attempts) => {
  kv.setJSON(OUTBOX, waiting(1));
  answer = { status };
  await flushAppUsage({ urgent: true });
  expect(outbox().map((entry) => entry.attempts)).toEqual(attempts);
  // A failure doesn't hold up the next upload.
  kv.setJSON(OUTBOX, waiting(1));
  await flushAppUsage();
  expect(uploads).toHaveLength(2);
});

test('after a success the next upload waits half a minute, unless it is urgent', async () => {
  kv.setJSON(OUTBOX, waiting(1));
  await flushAppUsage();
  kv.setJSON(OUTBOX, waiting(1));
  jest.advanceTimersByTime(10_000);
  await flushAppUsage({ force: true });
  expect(uploads).toHaveLength(1);
  await flushAppUsage({ urgent: true });
  expect(uploads).toHaveLength(2);
});

test('offline, one entry holds up to five hours, and all of it goes out on return', async () => {
  mockConnection.isOnline = false;
  initAppUsageTracking();
  await jest.advanceTimersByTimeAsync(4 * 60 * MINUTE);
  expect(outbox()).toEqual([]);
  expect(kv.getJSON<Entry>(BUCKET)?.seconds).toBeGreaterThan(4 * 3600 - 6);
  await jest.advanceTimersByTimeAsync(61 * MINUTE);
  expect(outbox()).toHaveLength(1);
  mockConnection.isOnline = true;
  mockConnection.listeners.call(true);
  await jest.advanceTimersByTimeAsync(0);
  expect(total(uploads.flatMap(({ entries }) => entries))).toBe(301 * 60);
});

test("one user's time and totals never reach another", async () => {
  const states: object[] = [];
  const unsubscribe = subscribeAppUsage((state) => states.push(state));
  initAppUsageTracking();
  await jest.advanceTimersByTimeAsync(3_000);
  answer = { status: 200, summary: { today: '2026-03-01' } };
  expect(await flushAppUsage({ force: true, urgent: true })).toEqual(answer.summary);
  expect(states.at(-1)).toMatchObject({ summary: answer.summary });

  await jest.advanceTimersByTimeAsync(4_000);
  states.length = 0;
  const upload = flushAppUsage({ force: true, urgent: true });
  signIn('u2');
  expect(await upload).toBeNull();
  expect(states.filter((state) => 'summary' in state)).toEqual([]);
  expect(getUnsyncedSeconds()).toBe(0);

  await jest.advanceTimersByTimeAsync(7_000);
  expect(getUnsyncedSeconds()).toBe(7);
  signIn(null);
  expect(getUnsyncedSeconds()).toBe(0);
  expect(await flushAppUsage({ force: true, urgent: true })).toBeNull();
  unsubscribe();
});
