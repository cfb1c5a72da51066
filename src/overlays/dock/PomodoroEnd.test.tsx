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
const at = (hour: number, minute: number) => new Date(2026, 2, 10, hour, minute);
const logOf = (date: string, seconds: number, since?: Date): FocusLog => ({
  date,
  seconds,
  sessions: 1,
  activeSince: since?.toISOString() ?? null,
});

test.each<[string, { phase?: number; during: FocusLog[]; later: FocusLog[]; says: string | null }]>(
  [
    [
      'a timer that the service has ended',
      {
        during: [logOf(TUESDAY, 601, at(23, 50))],
        later: [logOf(TUESDAY, 905)],
        says: 'Focus timer stopped: 15m recorded on Mar 10',
      },
    ],
    [
      'a pomodoro that the service has ended too late',
      {
        phase: 8,
        during: [logOf(TUESDAY, 601, at(23, 50))],
        later: [logOf(TUESDAY, 1145)],
        says: null,
      },
    ],
    [
      'a pomodoro that ran over midnight, and that this phone ends',
      {
        phase: 25,
        during: [logOf(TUESDAY, 601, at(23, 50))],
        later: [logOf(TUESDAY, 1201), logOf(WEDNESDAY, 0, at(24, 0))],
        says: 'Pomodoro over: focus timer stopped',
      },
    ],
  ],
)('%s while the phone slept', async (_, { phase, during, later, says }) => {
  jest.useFakeTimers({ now: at(23, 55) });
  const setAppState = fakeAppState();
  let logs = during;
  const answer = async (change: () => void) => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    change();
    return { body: { logs } };
  };
  const phone = openStore({
    'GET /focus': () => answer(() => {}),
    'POST /focus/stop': () =>
      answer(() => {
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
  if (phase) kv.setJSON(phaseKey(), { minutes: phase, log: during[0] });
  render(<PomodoroEnd />, { wrapper: inScreen(phone).wrapper });
  await pass(2);

  act(() => setAppState('background'));
  logs = later;
  jest.setSystemTime(at(24, 20));
  act(() => setAppState('active'));
  const said = new Set<string>();
  for (let second = 0; second < 20; second += 0.1) {
    await pass(0.1);
    for (const { props } of screen.queryAllByText(/stopped/)) said.add(props.children as string);
  }
  expect([...said]).toEqual(says ? [says] : []);
  expect(logs.some(({ activeSince }) => activeSince)).toBe(false);
  screen.unmount();
  jest.useRealTimers();
  await phone.close();
});
