import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { fakeAppState } from '../../../../jest/appState';
import { openStore } from '../../../../jest/openStore';
import { localDateKey } from '../../../core/dates';
import { setCredentials } from '../../../core/session/authSlice';
import { initAppUsageTracking, stopAppUsageTracking } from '../../../core/telemetry/appUsage';
import { useAppUsage } from './useAppUsage';

const SUMMARY = 'GET /app-usage/summary';
const UPLOAD = 'POST /app-usage/flush';
const MINUTE = 60_000;

/** What the service has counted, by user and day. */
let counted: Record<string, Record<string, number>>;
let user: string;
let setAppState: ReturnType<typeof fakeAppState>;
let opened: ReturnType<typeof openStore>;
/** Each test starts days after the last, because the tracker remembers its last upload. */
let start = new Date(2026, 2, 2, 10).getTime();

const sum = (seconds: number[]) => seconds.reduce((total, each) => total + each, 0);

function summary() {
  const days = counted[user]!;
  const bucket = (seconds = 0) => ({ seconds, sessions: 1, days: 1 });
  const today = localDateKey();
  const all = bucket(sum(Object.values(days)));
  return { today, totals: { today: bucket(days[today]), week: all, month: all, allTime: all } };
}

async function acceptUpload(request: Request) {
  const { entries } = (await request.json()) as { entries: { date: string; seconds: number }[] };
  const days = counted[user]!;
  for (const { date, seconds } of entries) days[date] = (days[date] ?? 0) + seconds;
}

function signIn(id: string) {
  user = id;
  opened.store.dispatch(setCredentials({ user: { _id: id }, token: id }));
}

/** In small steps, because `act` renders only the final state. */
async function pass(ms: number) {
  for (let left = ms; left > 0; left -= 500) {
    await act(() => jest.advanceTimersByTimeAsync(Math.min(left, 500)));
  }
}

/** Opens the view and notes every figure that it ever shows. */
async function openView() {
  const shown: number[] = [];
  const weeks: number[] = [];
  const view = renderHook(
    () => {
      const usage = useAppUsage();
      shown.push(usage.todaySeconds);
      weeks.push(usage.weekSeconds);
      return usage;
    },
    {
      wrapper: ({ children }: { children: ReactNode }) => (
        <Provider store={opened.store}>{children}</Provider>
      ),
    },
  );
  act(initAppUsageTracking);
  await pass(500);
  return { shown, weeks, usage: () => view.result.current };
}

beforeEach(() => {
  start += 7 * 24 * 60 * MINUTE;
  jest.useFakeTimers({ now: start });
  setAppState = fakeAppState();
  counted = { a: { [localDateKey()]: 100 }, b: {} };
  opened = openStore({
    [SUMMARY]: () => ({ body: summary() }),
    [UPLOAD]: async (request) => {
      await acceptUpload(request);
      return { body: { success: true, summary: summary() } };
    },
  });
  signIn('a');
});

afterEach(async () => {
  stopAppUsageTracking();
  // The tracker outlives the test: an upload cut off here would hold up all later ones.
  await pass(5_000);
  jest.useRealTimers();
  await opened.close();
});

test.each([
  ['with new totals', true],
  ['without', false],
])('the time never drops while it moves to the service, uploads answered %s', async (_, has) => {
  opened.service.answers[UPLOAD] = async (request) => {
    await acceptUpload(request);
    // Totals that are requested meanwhile arrive first.
    await new Promise((resolve) => setTimeout(resolve, 1_500));
    return { body: has ? { success: true, summary: summary() } : { success: true } };
  };
  const { shown, weeks, usage } = await openView();
  expect(usage()).toMatchObject({ todaySeconds: 100, isCounting: true, isLoading: false });
  shown.length = 0;
  weeks.length = 0;
  await pass(6 * MINUTE);
  expect(opened.service.count(UPLOAD)).toBeGreaterThan(4);
  expect(opened.service.count(SUMMARY)).toBe(2);
  for (const figures of [shown, weeks]) {
    const steps = figures.slice(1).map((seconds, index) => seconds - figures[index]!);
    expect([Math.min(...steps), Math.max(...steps)]).toEqual([0, 1]);
    expect(figures.at(-1)).toBe(100 + 6 * 60);
  }
});

test('an answer made before an upload does not replace the totals after it', async () => {
  const { usage } = await openView();
  await pass(4.5 * MINUTE);
  const old = summary();
  opened.service.answers[SUMMARY] = async () => {
    await new Promise((resolve) => setTimeout(resolve, 1.5 * MINUTE));
    return { body: old };
  };
  await pass(125_000);
  expect(opened.service.count(SUMMARY)).toBe(2);
  expect(usage()).toMatchObject({ isFetching: false, weekSeconds: 100 + 395 });
});

test('a new day starts at nothing and asks for its own totals', async () => {
  jest.setSystemTime(new Date(start).setHours(23, 59, 30));
  const { usage } = await openView();
  const yesterday = summary();
  opened.service.answers[SUMMARY] = { body: yesterday };
  opened.service.answers[UPLOAD] = { status: 503 };
  await pass(40_000);
  expect(opened.service.count(SUMMARY)).toBe(2);
  expect(usage().todaySeconds).toBeLessThan(12);
  expect(usage().todaySessions).toBe(0);
  // While the service still answers with yesterday's totals, they aren't refetched again and again.
  await pass(MINUTE);
  expect(opened.service.count(SUMMARY)).toBe(2);
});

test('a return to the app asks for what other devices have counted', async () => {
  const { usage } = await openView();
  counted.a![localDateKey()]! += 500;
  act(() => setAppState('active'));
  await pass(500);
  expect(usage().todaySeconds).toBe(601);
});

test("the next user sees nothing of the last one's time", async () => {
  const { shown, usage } = await openView();
  await pass(5_000);
  shown.length = 0;
  act(() => signIn('b'));
  await pass(3_000);
  expect(Math.max(...shown)).toBeLessThan(5);
  expect(usage().allTimeSeconds).toBeLessThan(5);
});

test('without totals the time of this phone still counts', async () => {
  opened.service.answers[SUMMARY] = { status: 503 };
  opened.service.answers[UPLOAD] = { status: 503 };
  const { usage } = await openView();
  await pass(MINUTE + 5_000);
  expect(usage()).toMatchObject({ todaySeconds: 65, hasTotals: false, isLoading: false });
  expect(usage().queuedEntries).toBeGreaterThan(0);
});
