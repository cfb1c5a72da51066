/*
 * Puts the phone to sleep at 23:55 with a running timer, wakes it at 00:20 and collects what
 * `PomodoroEnd` says. A small fake service holds `logs`, which each case replaces during the sleep
 * to play what happened meanwhile. Whatever the message, no timer may be running at the end.
 */
import { act, render, screen } from '@testing-library/react-native';
import { fakeAppState } from '../../../jest/appState';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import type { FocusLog } from '../../api/shapes/organisers';
import { kv } from '../../core/kv';
import { liveSeconds } from '../../organisers/focusTimer';
import { phaseKey } from '../../organisers/pomodoroPhase';
import { PomodoroEnd } from './PomodoroEnd';

const TUESDAY = '2026-03-10';
const WEDNESDAY = '2026-03-11';
/**
 * Hour 24 rolls over, so `at(24, 20)` is 00:20 on March 11.
 */
const at = (hour: number, minute: number) => new Date(2026, 2, 10, hour, minute);
const logOf = (date: string, seconds: number, since?: Date): FocusLog => ({
  date,
  seconds,
  sessions: 1,
  activeSince: since?.toISOString() ?? null,
});

/**
 * 601 seconds were recorded before the start at 23:50. A run until midnight makes 1201, and one
 * until 00:20 makes 2401, the "40m" of the last case.
 */
const evening = logOf(TUESDAY, 601, at(23, 50));

test.each<[string, phase: number, later: FocusLog[], says: string[]]>([
  [
    'a timer that the service has ended',
    0,
    [logOf(TUESDAY, 905)],
    ['Focus timer stopped: 15m recorded on Mar 10'],
  ],
  ['a pomodoro that the service has ended too late', 8, [logOf(TUESDAY, 1145)], []],
  [
    'a pomodoro that ran over midnight, and that this phone ends',
    25,
    [logOf(TUESDAY, 1201), logOf(WEDNESDAY, 0, at(24, 0))],
    ['Pomodoro over: focus timer stopped'],
  ],
  [
    "a timer that this phone can't start again for the new day",
    0,
    [evening],
    ['Focus timer stopped: 40m recorded on Mar 10'],
  ],
])('%s while the phone slept', async (_, minutes, later, says) => {
  jest.useFakeTimers({ now: at(23, 55) });
  const setAppState = fakeAppState();
  let logs = [evening];
  // Answers take 300 ms of fake time, so they arrive only while `pass` moves the clock, and `logs`
  // is read after the change.
  const answer = async (change: () => void) => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    change();
    return { body: { logs } };
  };
  const phone = openStore({
    'GET /focus': () => answer(() => {}),
    'POST /focus/stop': () =>
      answer(() => {
        // Stops every log as the service would, adding the time since its start before
        // `activeSince` is cleared.
        const seconds = (log: FocusLog) => liveSeconds(log, Date.now());
        logs = logs.map((log) => ({ ...log, seconds: seconds(log), activeSince: null }));
      }),
    'POST /focus/set': async (request) => {
      const set = (await request.json()) as FocusLog;
      return answer(() => {
        logs = logs.map((log) => (log.date === set.date ? { ...log, ...set } : log));
      });
    },
  });
  const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  // The phase must be stored before rendering. Zero minutes stands for a timer without a pomodoro.
  // With 25, the phase that began at 23:50 ends at 00:15, five minutes before the phone wakes.
  if (minutes) kv.setJSON(phaseKey(), { minutes, log: evening });
  render(<PomodoroEnd />, { wrapper: inScreen(phone).wrapper });
  await pass(2);

  act(() => setAppState('background'));
  logs = later;
  // Moves the clock without firing the timers that were due in between, as happens on a sleeping
  // phone.
  jest.setSystemTime(at(24, 20));
  act(() => setAppState('active'));
  const said = new Set<string>();
  // Looks every 0.1 s for 20 s, because a message may vanish again. The set keeps each text once,
  // in the order of appearance.
  for (let second = 0; second < 20; second += 0.1) {
    await pass(0.1);
    for (const { props } of screen.queryAllByText(/stopped/)) said.add(props.children as string);
  }
  expect([...said]).toEqual(says);
  expect(logs.some(({ activeSince }) => activeSince)).toBe(false);
  screen.unmount();
  jest.useRealTimers();
  await phone.close();
});
