import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Vibration } from 'react-native';
import { Provider } from 'react-redux';
import { fakeAppState } from '../../../../jest/appState';
import { openStore } from '../../../../jest/openStore';
import type { FocusLog } from '../../../api/shapes/organisers';
import { localDateKey } from '../../../core/dates';
import { currentDialog, dialog } from '../../../core/dialog';
import { listOf } from '../../../core/fields';
import { kv } from '../../../core/kv';
import { setCredentials } from '../../../core/session/authSlice';
import { phaseKey } from '../../../organisers/pomodoroPhase';
import { PomodoroEnd } from '../../../overlays/dock/PomodoroEnd';
import { FocusScreen } from './FocusScreen';

const START = 'POST /focus/start';
const STOP = 'POST /focus/stop';
const Stack = createNativeStackNavigator();

let app: ReturnType<typeof openStore>;
let log: FocusLog;
let setAppState: ReturnType<typeof fakeAppState>;
const vibrate = jest.spyOn(Vibration, 'vibrate');

const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const changes = () => app.service.lines().filter((line) => line === START || line === STOP);

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** An answer that takes 800 ms. The service makes the change just before it. */
const late =
  (change = () => {}) =>
  async () => {
    await wait(800);
    change();
    return { body: { success: true, logs: [{ ...log }], countdowns: [] } };
  };

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2026, 2, 10, 10) });

  log = { date: localDateKey(), seconds: 0, sessions: 0, activeSince: null };
  setAppState = fakeAppState();
  app = openStore({
    'GET /focus': late(),
    'GET /focus/countdowns': late(),
    'POST /focus/heartbeat': late(),
    [START]: late(() => (log.activeSince = new Date().toISOString())),
    [STOP]: late(() => (log.activeSince = null)),
  });
  kv.set('focus-mode', 'pomodoro');
});
afterEach(async () => {
  await pass(2);
  jest.useRealTimers();
  await app.close();
});

async function open(dock?: ReactElement) {
  render(
    <Provider store={app.store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Focus" component={FocusScreen} />
        </Stack.Navigator>
      </NavigationContainer>
      {dock}
    </Provider>,
  );
  await pass(1);
}

const runningFor = (minutes: number) => {
  log.activeSince = new Date(Date.now() - minutes * 60_000).toISOString();
  kv.setJSON(phaseKey(), { minutes: 25, log });
};

test('on a slow connection each phase of the pomodoro ends once', async () => {
  kv.set('focus-pomo-focus-min', '1');
  kv.set('focus-pomo-break-min', '2');
  await open();
  press('Start focus');
  press('Start focus');
  await pass(2);
  expect(screen.getByText('Recording…')).toBeTruthy();

  vibrate.mockClear();
  await pass(61);
  expect(screen.getByText('On a break — relax')).toBeTruthy();
  await pass(90);
  expect(changes()).toEqual([START, STOP]);
  // When the screen opens, and after each change.
  expect(app.service.count('GET /focus')).toBe(3);
  expect(vibrate).toHaveBeenCalledTimes(1);

  await pass(33);
  expect(screen.getByText('Recording…')).toBeTruthy();
  expect(changes()).toEqual([START, STOP, START]);
});

test('a phase begun before the phone’s clock is known to be wrong ends after its time', async () => {
  const onService = () => Date.now() - 30 * 60_000;
  app.service.answers['GET /quiz/daily/status'] = () => ({
    body: { success: true, data: { serverTime: onService() } },
  });
  app.service.answers[START] = late(() => (log.activeSince = new Date(onService()).toISOString()));
  kv.set('focus-pomo-focus-min', '1');
  await open();
  press('Start focus');
  await pass(50);
  expect(changes()).toEqual([START]);
  await pass(15);
  expect(changes()).toEqual([START, STOP]);
});

test('a phase paused in its last second is followed by no break', async () => {
  runningFor(24 + 58 / 60);
  await open();
  press('Pause');
  await pass(5);
  expect(changes()).toEqual([STOP]);
  expect(screen.getByText('Paused')).toBeTruthy();
});

test('a phase whose end is refused is ended later, with longer and longer waits', async () => {
  runningFor(25);
  const { answers } = app.service;
  const stop = answers[STOP]!;
  answers[STOP] = { status: 500 };
  await open();
  await pass(30);
  expect(changes()).toHaveLength(3);
  answers[STOP] = stop;
  await pass(30);
  expect(changes()).toHaveLength(4);
  expect(screen.getByText('On a break — relax')).toBeTruthy();
});

test('a phase that was ended, but whose answer was lost, is followed by its break', async () => {
  runningFor(25);
  app.service.answers[STOP] = () => {
    log.activeSince = null;
    return 'unreachable';
  };
  await open();
  await pass(3);
  expect(changes()).toEqual([STOP]);
  expect(screen.getByText('On a break — relax')).toBeTruthy();
});

describe('while the phone sleeps on the screen', () => {
  /** Nothing runs meanwhile: only the clocks go on. */
  async function sleep(minutes: number) {
    act(() => setAppState('background'));
    jest.setSystemTime(Date.now() + minutes * 60_000);
    vibrate.mockClear();
    act(() => setAppState('active'));
    await pass(5);
  }
  beforeEach(async () => {
    app.service.answers[STOP] = late(() => {
      log.seconds += Math.floor((Date.now() - Date.parse(log.activeSince!)) / 1000);
      log.activeSince = null;
    });
    app.service.answers['POST /focus/set'] = async (request) => {
      log.seconds = ((await request.json()) as typeof log).seconds;
      return {};
    };
    app.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
    runningFor(20);
    await open(<PomodoroEnd />);
  });

  test('a phase that ends is followed by its break alone, and counts its own time', async () => {
    await sleep(7);
    expect(screen.getByText('On a break — relax')).toBeTruthy();
    expect(screen.queryByText(/^Pomodoro over/)).toBeNull();
    expect(vibrate).toHaveBeenCalledTimes(1);
    expect(changes()).toEqual([STOP]);
    expect(log.seconds).toBe(25 * 60);
  });

  test('a phase that ends long before the return is over, without a break', async () => {
    await sleep(40);
    expect(screen.getByText('Paused')).toBeTruthy();
    expect(screen.getByText(/^Pomodoro over/)).toBeTruthy();
    expect(vibrate).toHaveBeenCalledTimes(1);
    expect(log.seconds).toBe(25 * 60);
  });

  test.each([
    [6, 'Recording…'],
    [29, 'Recording…'],
    [31, 'Paused'],
  ])('after a break of 5 minutes, %d minutes later, it shows "%s"', async (minutes, status) => {
    await sleep(7);
    // Nothing waits for the service's clock, which can't be read on a bad line.
    app.service.answers['GET /quiz/daily/status'] = () => wait(60_000).then(() => ({}));
    await sleep(minutes);
    expect(screen.getByText(status)).toBeTruthy();
    expect(changes()).toEqual(status === 'Recording…' ? [STOP, START] : [STOP]);
  });

  test('a phase counts its own time, though the service’s clock was being read when it fell asleep', async () => {
    press('Pause');
    await pass(3);
    const before = log.seconds;
    app.service.answers['GET /quiz/daily/status'] = async () => {
      const serverTime = Date.now();
      await wait(800);
      return { body: { success: true, data: { serverTime } } };
    };
    app.service.answers[START] = () => {
      log.activeSince = new Date().toISOString();
      return {};
    };
    press('Start focus');
    await pass(0.4);
    await sleep(45);
    expect(screen.getByText('Paused')).toBeTruthy();
    expect(log.seconds - before).toBe(25 * 60);
  });

  test('a timer that the service ends is no phase, and the app says what is recorded', async () => {
    const { answers } = app.service;
    const read = late();
    // A heartbeat is due soon after the return. After the gap, its answer has the logs read once more.
    await pass(24.3);
    answers['POST /focus/heartbeat'] = {};
    answers['GET /focus'] = () => {
      answers['GET /focus'] = () => wait(15_000).then(read);
      return read();
    };
    log = { ...log, seconds: 21 * 60 + 7, activeSince: null };
    await sleep(7);
    expect(screen.getByText('Paused')).toBeTruthy();
    expect(screen.getByText('Focus timer stopped: 21m recorded today')).toBeTruthy();
    expect(vibrate).not.toHaveBeenCalled();
    expect(changes()).toEqual([]);
  });

  test('a timer that is paused on the return ends without a word', async () => {
    act(() => setAppState('background'));
    act(() => setAppState('active'));
    press('Pause');
    await pass(4);
    expect(screen.getByText('Paused')).toBeTruthy();
    expect(screen.queryByText(/^Focus timer stopped/)).toBeNull();
  });

  test.each([
    ['the logs are read before the answer comes', 2000, late()],
    ['they can only be read later', 0, () => wait(800).then(() => 'unreachable' as const)],
  ])('a timer that is paused here ends without a word, though %s', async (_, ms, read) => {
    const { answers } = app.service;
    answers['GET /focus'] = read;
    answers[STOP] = async () => {
      log.activeSince = null;
      await wait(ms);
      return {};
    };
    const expectSilence = () => expect(screen.queryByText(/^Focus timer stopped/)).toBeNull();
    press('Pause');
    await sleep(0);
    expectSilence();
    answers['GET /focus'] = late();
    await sleep(0);
    expectSilence();
    expect(screen.getByText('Paused')).toBeTruthy();
  });

  test('a timer that is reset here ends without a word', async () => {
    app.service.answers['POST /focus/reset'] = late(() => {
      log = { ...log, seconds: 0, sessions: 0, activeSince: null };
    });
    press('Open settings');
    press('Reset today');
    act(() => void currentDialog()!.onConfirm!());
    dialog.close();
    await pass(4);
    expect(screen.getByText('Paused')).toBeTruthy();
    expect(screen.queryByText(/^Focus timer stopped/)).toBeNull();
  });

  test('a timer ends without a word while the answer to its pause is awaited', async () => {
    app.service.answers[STOP] = () => wait(12_000).then(() => ({}));
    press('Pause');
    await sleep(0);
    log = { ...log, activeSince: null };
    await sleep(0);
    expect(screen.queryByText(/^Focus timer stopped/)).toBeNull();
  });
});

test('a time that was set by hand discards the phase, even if the answer was lost: nothing corrects the time later', async () => {
  runningFor(10);
  await open();
  press('Pause');
  await pass(3);
  app.service.answers['POST /focus/set'] = 'unreachable';
  press('Open settings');
  fireEvent.changeText(screen.getByLabelText('Hours'), '3');
  press("Save today's time");
  await pass(2);
  expect(screen.getByText(/^You're offline/)).toBeTruthy();
  expect(kv.getString(phaseKey())).toBe('');
});

test('a typed time leaves at once, so that the phone can be locked: the service’s clock may take long to read', async () => {
  app.service.answers['GET /quiz/daily/status'] = () => wait(60_000).then(() => ({}));
  runningFor(10);
  await open();
  press('Open settings');
  fireEvent.changeText(screen.getByLabelText('Hours'), '3');
  press("Save today's time");
  await pass(1);
  expect(app.service.count('POST /focus/set')).toBe(1);
});

test.each<[string, second: number, lost: string[]]>([
  ['as its pomodoro begins', 0, []],
  ['in the first minute of a pomodoro', 20, []],
  ['in that minute, though no answer comes', 20, ['POST /focus/set']],
  ['later, though neither an answer comes nor the logs', 70, ['POST /focus/set', 'GET /focus']],
])('a day’s time that is corrected %s, stays, and the phase ends', async (_, second, lost) => {
  const { answers } = app.service;
  answers[STOP] = late(() => {
    log.seconds += Math.floor((Date.now() - Date.parse(log.activeSince!)) / 1000);
    log.activeSince = null;
  });
  answers['POST /focus/set'] = async (request) => {
    const { seconds } = (await request.json()) as FocusLog;
    // The service lets a running timer go on from the new time.
    return late(() => {
      log = { ...log, seconds, activeSince: log.activeSince && new Date().toISOString() };
    })();
  };
  kv.set('focus-pomo-focus-min', '2');
  app.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  await open(<PomodoroEnd />);
  press('Open settings');
  fireEvent.changeText(screen.getByLabelText('Hours'), '3');
  press('Start focus');
  await pass(second);

  const heard = { ...answers };
  for (const line of lost) {
    const answer = answers[line] as (request: Request) => Promise<object>;
    answers[line] = (request) => answer(request).then(() => 'unreachable');
  }
  press("Save today's time");
  await pass(40);
  Object.assign(answers, heard);
  await pass(90);
  expect(changes()).toEqual([START, STOP]);
  expect(screen.getByText('On a break — relax')).toBeTruthy();
  await pass(10);
  const studied = log.seconds - 3 * 3600;
  expect(studied).toBeGreaterThan(110);
  expect(studied).toBeLessThan(second + 130);
});

test('a phase that ends while the screen has opened as a stopwatch goes on as one', async () => {
  runningFor(24 + 58 / 60);
  kv.set('focus-mode', 'countdown');
  await open();
  await pass(5);
  expect(kv.getString(phaseKey())).toBe('');
  expect(changes()).toEqual([]);
});

test('a tap on "Pomodoro" begins a phase in a running timer, and one on "Stopwatch" drops it', async () => {
  runningFor(70);
  kv.setJSON(phaseKey(), '');
  kv.set('focus-mode', 'stopwatch');
  kv.set('focus-pomo-focus-min', '2');
  await open();
  press('Pomodoro');
  await pass(20);
  const face = () => screen.getByRole('timer');
  expect(face()).toHaveTextContent(/^01:[34]\d$/);
  press('Pomodoro');
  await pass(20);
  expect(face()).toHaveTextContent(/^01:[12]\d$/);

  press('Stopwatch');
  await pass(1);
  expect(face()).toHaveTextContent(/^1:10:4\d$/);
  expect(kv.getString(phaseKey())).toBe('');
  press('Pomodoro');
  await pass(2 * 60 + 3);
  expect(changes()).toEqual([STOP]);
  expect(screen.getByText('On a break — relax')).toBeTruthy();
});

test('"Pomodoro", tapped while the stopwatch is being started, begins a phase with it', async () => {
  kv.set('focus-mode', 'stopwatch');
  await open();
  press('Start');
  await pass(0.2);
  press('Pomodoro');
  await pass(3);
  expect(screen.getByRole('timer')).toHaveTextContent(/^24:5\d$/);
  expect(changes()).toEqual([START]);
});

test('a time that counts on is changed from what its field shows', async () => {
  runningFor(10);
  await open();
  press('Open settings');
  const minutes = screen.getByLabelText('Minutes');
  fireEvent(minutes, 'focus');
  await pass(180);
  expect(minutes).toHaveProp('value', '10');
  press('Minutes: more');
  expect(minutes).toHaveProp('value', '11');
});

test('a running stopwatch stays one while the pomodoro is shown', async () => {
  runningFor(70);
  kv.set(phaseKey(), '');
  await open();
  await pass(5);
  expect(changes()).toEqual([]);
  expect(screen.getByRole('timer')).toHaveTextContent(/^1:10:0\d$/);
  expect(screen.getByRole('button', { name: 'Pause' })).toBeTruthy();
});

test('a phase goes on over midnight, under the new day', async () => {
  jest.setSystemTime(new Date(2026, 2, 10, 23, 59));
  runningFor(10);
  // Without a connection, the phone has to work out the new day's time by itself.
  await open();
  app.service.answers['GET /focus'] = 'unreachable';
  await pass(120);
  expect(screen.getByText('Recording…')).toBeTruthy();
  expect(screen.getByRole('timer')).toHaveTextContent(/^12:5\d$/);
  expect(screen.getByText(/^(5\d|1m \d+)s \/ 8h$/)).toBeTruthy();
});

test.each([
  ['the field is left', () => fireEvent(screen.getByLabelText('Focus (min)'), 'blur')],
  ['its panel is closed', () => press('Close settings')],
])('a running phase takes a typed length once %s', async (_, leave) => {
  runningFor(10);
  await open();
  press('Open settings');
  for (const typed of ['5', '50']) {
    fireEvent.changeText(screen.getByLabelText('Focus (min)'), typed);
    await pass(1);
  }
  expect(changes()).toEqual([]);
  leave();
  await pass(1);
  expect(screen.getByRole('timer')).toHaveTextContent(/^39:5\d$/);
  expect(changes()).toEqual([]);
});

test('until the logs are there, nothing can change the timer', async () => {
  app.service.answers['GET /focus'] = { status: 500 };
  await open();
  await pass(5);
  expect(screen.queryByRole('button', { name: /start|settings|goal/i })).toBeNull();
  expect(screen.queryByText('Streak')).toBeNull();

  app.service.answers['GET /focus'] = late();
  press('Try again');
  await pass(2);
  expect(screen.getByRole('button', { name: 'Start focus' })).toBeTruthy();
});

test('the goal is announced when it is reached, and not when the time is corrected', async () => {
  app.service.answers['POST /focus/set'] = async (request) => {
    log.seconds = ((await request.json()) as typeof log).seconds;
    log.activeSince = new Date().toISOString();
    return { body: { success: true, log } };
  };
  // A tap vibrates only once.
  const calls = () => vibrate.mock.calls.filter(([pattern]) => listOf(pattern).length > 1).length;
  const announcedAfter = async (hours: string) => {
    vibrate.mockClear();
    fireEvent.changeText(screen.getByLabelText('Hours'), hours);
    press('Save');
    await pass(5);
    return calls();
  };
  vibrate.mockClear();
  log = { ...log, seconds: 9 * 3600, activeSince: new Date().toISOString() };
  kv.set('focus-mode', 'stopwatch');
  await open();
  expect(calls()).toBe(1);
  press('Open settings');
  expect(await announcedAfter('7')).toBe(0);
  expect(await announcedAfter('8')).toBe(1);
  expect(await announcedAfter('10')).toBe(0);
});

test('a minute before the goal, 99% of it are reached', async () => {
  log.seconds = 8 * 3600 - 60;
  await open();
  expect(screen.getByText('• 99% of goal')).toBeTruthy();
});
