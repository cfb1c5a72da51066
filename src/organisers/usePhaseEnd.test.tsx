/*
 * Runs the phase hook in an empty component against a fake service and a fake clock, and judges it
 * by the stop and set requests it sends and the log that results. Each test starts at 9:21 with a
 * timer running since 9:00 and a saved phase of 25 minutes, which is due at 9:25. The answers look
 * up `log` at each request, so a test that reassigns it changes what the next read brings. The
 * midnight tests swap these answers for ones that keep a log per day.
 */
import { act, render } from '@testing-library/react-native';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { focusApi, useGetFocusLogsQuery } from '../api/focusApi';
import type { FocusLog } from '../api/shapes/organisers';
import { kv } from '../core/kv';
import { liveSeconds } from './focusTimer';
import { phaseKey } from './pomodoroPhase';
import { usePhaseEnd } from './usePhaseEnd';

const STOP = 'POST /focus/stop';
const SET = 'POST /focus/set';
/**
 * The 600 s were counted before the running stretch, so a phase of 25 minutes should leave 600 +
 * 1500 = 2100 s.
 */
const began: FocusLog = {
  date: '2026-03-10',
  seconds: 600,
  sessions: 1,
  activeSince: new Date(2026, 2, 10, 9).toISOString(),
};

const onEnded = jest.fn();
function Dock() {
  usePhaseEnd(useGetFocusLogsQuery(), onEnded);
  return null;
}

let phone: ReturnType<typeof openStore>;
let log: FocusLog;
/**
 * The async form lets answers arrive between the timers, and `act` applies the renders they cause.
 */
const pass = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * 60_000));
const changes = () => phone.service.lines().filter((line) => line === STOP || line === SET);

beforeEach(async () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 10, 9, 20) });
  log = began;
  onEnded.mockClear();
  phone = openStore({
    'GET /focus': () => ({ body: { logs: [log] } }),
    [STOP]: () => {
      // Counts from the first start, whatever `log` says by now: a second stop would add the whole
      // stretch again.
      const seconds = log.seconds + (Date.now() - Date.parse(began.activeSince!)) / 1000;
      log = { ...log, seconds: Math.floor(seconds), activeSince: null };
      return {};
    },
    [SET]: async (request) => {
      // Only the fields that are sent change, so a set after a stop leaves the timer stopped.
      log = { ...log, ...((await request.json()) as Partial<FocusLog>) };
      return {};
    },
  });
  // Must be saved before the render, as the hook checks for a phase as soon as it mounts.
  kv.setJSON(phaseKey(), { minutes: 25, log: began });
  render(<Dock />, { wrapper: inScreen(phone).wrapper });
  await pass(1);
});
afterEach(async () => {
  await pass(1);
  jest.useRealTimers();
  await phone.close();
});

test('a phase ends after its time on any screen, and is then let go', async () => {
  expect(changes()).toEqual([]);
  await pass(6);
  expect(log).toMatchObject({ seconds: 600 + 1500, activeSince: null });
  expect(changes()).toEqual([STOP, SET]);
  expect(kv.getString(phaseKey())).toBe('');
});

test('what was lost on its way is done later, and counts once', async () => {
  const set = phone.service.answers[SET]!;
  phone.service.answers[SET] = 'unreachable';
  await pass(10);
  // The stop got through but the set didn't, so the time beyond the phase's end is still in the
  // log.
  expect(log.seconds).toBeGreaterThan(600 + 1510);
  phone.service.answers[SET] = set;
  // The next check finds the timer stopped already: it only repeats the set, and `onEnded` isn't
  // called a second time.
  await pass(2);
  expect(log).toMatchObject({ seconds: 600 + 1500, activeSince: null });
  expect(onEnded).toHaveBeenCalledTimes(1);
});

test('a phone whose clock is set ahead meanwhile ends nothing before its time', async () => {
  const ahead = 30 * 60_000;
  // The phone jumps from 9:21 to 9:51 while the service stays at 9:21. By the phone, the phase is
  // 26 minutes over; once the service's clock is read, it has four minutes left.
  phone.service.answers['GET /quiz/daily/status'] = () => ({
    body: { success: true, data: { serverTime: Date.now() - ahead } },
  });
  jest.setSystemTime(Date.now() + ahead);
  await pass(1);
  expect(changes()).toEqual([]);
  await pass(5);
  expect(changes()).toEqual([STOP, SET]);
});

test('what is set by hand while a phase is being ended stays', async () => {
  const stop = phone.service.answers[STOP] as () => object;
  phone.service.answers[STOP] = () => {
    // Changes the stored phase in the middle of the stop, as typing a time would. It then differs
    // from the one read at the start of the correction, which holds the set back.
    kv.set(phaseKey(), '');
    return stop();
  };
  await pass(10);
  expect(changes()).toEqual([STOP]);
});

test('a phase stays kept though the logs last drawn are from before it', async () => {
  const before = { logs: [] };
  const Late = () => {
    // The old `data` only decides when the effect runs. The logs that are judged come from the
    // store, where the timer still runs; by the empty list, the phase would look ended and be
    // forgotten.
    usePhaseEnd({ ...useGetFocusLogsQuery(), data: before }, onEnded);
    return null;
  };
  render(<Late />, { wrapper: inScreen(phone).wrapper });
  await pass(1);
  expect(kv.getJSON(phaseKey())).toEqual({ minutes: 25, log: began });
});

test('a phase that is chosen after midnight, before the new day is read, stays kept', async () => {
  const midnight = new Date(2026, 2, 11);
  const today = { ...began, date: '2026-03-11', seconds: 0, activeSince: midnight.toISOString() };
  const chosen = { minutes: 25, log: today, from: midnight.getTime() + 300_000 };
  // The store keeps the logs of 10 March, as reads fail from here on. A failed read also ends a
  // correction before it sends anything.
  phone.service.answers['GET /focus'] = 'unreachable';
  jest.setSystemTime(chosen.from);
  kv.setJSON(phaseKey(), chosen);
  await pass(2);
  expect(kv.getJSON(phaseKey())).toEqual(chosen);
  expect(changes()).toEqual([]);
});

test('what another phone has started since goes on', async () => {
  // The store still has the start of 9:00, so the phase looks run out at 9:25. The read that comes
  // before any stop then brings the start of 9:22.
  log = {
    ...began,
    seconds: 900,
    sessions: 2,
    activeSince: new Date(2026, 2, 10, 9, 22).toISOString(),
  };
  await pass(60);
  expect(changes()).toEqual([]);
  expect(onEnded).not.toHaveBeenCalled();
});

/** At 23:58, a timer runs since 23:45 on a service that leaves it under the old day. */
async function runIntoMidnight() {
  const logs = new Map<string, FocusLog>();
  // A day without a log reads as an empty one, so a start or a set can create it.
  const logOf = (date: string) =>
    logs.get(date) ?? { date, seconds: 0, sessions: 0, activeSince: null };
  // Changes the day that the request names, not today: a stop after midnight can still reach the
  // old day.
  const change = (make: (known: FocusLog, sent: Partial<FocusLog>) => Partial<FocusLog>) =>
    async function answer(request: Request) {
      const sent = (await request.json()) as Partial<FocusLog>;
      const known = logOf(sent.date!);
      logs.set(known.date, { ...known, ...make(known, sent) });
      return {};
    };
  const now = () => new Date().toISOString();
  Object.assign(phone.service.answers, {
    'GET /focus': () => ({ body: { logs: [...logs.values()] } }),
    'POST /focus/start': change(({ sessions }) => ({ sessions: sessions + 1, activeSince: now() })),
    [STOP]: change((known) => ({ seconds: liveSeconds(known, Date.now()), activeSince: null })),
    [SET]: change((_, { seconds }) => ({ seconds })),
  });
  const evening = { ...began, activeSince: new Date(2026, 2, 10, 23, 45).toISOString() };
  logs.set(evening.date, evening);
  jest.setSystemTime(new Date(2026, 2, 10, 23, 58));
  // Makes the mounted query read the evening's log, so that the store has the running timer before
  // midnight comes.
  await act(() => phone.store.dispatch(focusApi.util.invalidateTags(['FocusLogs'])));
  return { evening, logs, logOf };
}

test('a timer that the service leaves under the old day is moved into the new one, and its phase goes on', async () => {
  const { evening, logs, logOf } = await runIntoMidnight();
  kv.setJSON(phaseKey(), { minutes: 25, log: evening });
  await pass(4);
  // It is 0:02: the old day keeps the 900 s from 23:45 to midnight, and the new one has counted
  // 120 s.
  expect(logOf('2026-03-10')).toMatchObject({ seconds: 600 + 900, activeSince: null });
  const [next, at] = [logOf('2026-03-11'), Date.now()];
  expect(next.activeSince).not.toBeNull();
  expect(Math.abs(liveSeconds(next, at) - 120)).toBeLessThanOrEqual(1);
  // The phase began at 23:45 and ends at 0:10: 900 s before midnight and 600 s after it make up
  // its 25 minutes.
  await pass(20);
  expect([...logs.values()].map(({ seconds, activeSince }) => [seconds, activeSince])).toEqual([
    [600 + 900, null],
    [600, null],
  ]);
});

test('a timer runs on after midnight, and no time is lost, if the connection fails while it is moved', async () => {
  const { logs, logOf } = await runIntoMidnight();
  phone.service.answers[SET] = 'unreachable';
  await pass(22);
  expect(logOf('2026-03-11').activeSince).not.toBeNull();
  // From 23:45 to 0:20 are 35 minutes. Without a set, their split between the two days can be off,
  // so only the sum is checked.
  const seconds = [...logs.values()].map((log) => liveSeconds(log, Date.now()));
  expect(Math.abs(seconds[0]! + seconds[1]! - (600 + 35 * 60))).toBeLessThan(30);
});
