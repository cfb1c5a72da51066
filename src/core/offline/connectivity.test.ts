/*
 * Drives the connectivity monitor with a faked clock, device and `fetch`, and checks which state
 * it reports and how often it pings. A test scripts `answers` and the device's state, reports a
 * request or an event, and lets time pass; `pingTimes` records when the pings were sent. The
 * monitor keeps its state in module variables, so each test imports a fresh copy. It polls only in
 * the tests that call `initConnectivity`.
 */
import type { AppStateStatus } from 'react-native';
import type { NetworkState } from '../../platform/types';

const mockDevice = {
  state: null as NetworkState | null,
  report: (_state: NetworkState) => {},
};
let mockReturnToApp = (_state: AppStateStatus) => {};

jest.mock('../../platform/networkState', () => ({
  networkState: {
    getState: async () => mockDevice.state,
    onChange: (listener: typeof mockDevice.report) => {
      mockDevice.report = listener;
    },
  },
}));
const mockArriving = new Map<string, number>();
jest.mock('../../platform/answerParts', () => ({ answerParts: { arriving: mockArriving } }));
jest.mock('react-native', () => ({
  Platform: { OS: 'android' },
  AppState: {
    addEventListener: (_type: string, listener: typeof mockReturnToApp) => {
      mockReturnToApp = listener;
    },
  },
}));

const CONNECTED: NetworkState = { isConnected: true, isInternetReachable: null };
const NO_NETWORK: NetworkState = { isConnected: false, isInternetReachable: false };
const NO_INTERNET: NetworkState = { isConnected: true, isInternetReachable: false };

/**
 * A number is the status of an answer, 'refused' fails at once, and 'silent' stays open until the
 * ping's signal aborts it.
 */
type Answer = number | 'refused' | 'silent';
/** The answers to one ping after another; the last one repeats. */
let answers: Answer[];
let pingTimes: number[];
let monitor: typeof import('./connectivity');

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

/**
 * Needs a monitor that is online, since a failure noted while offline starts no check. The second
 * ping follows the first after 1,200 ms, so the state changes just as this wait ends. Earlier
 * pings are then forgotten.
 */
async function goOffline() {
  answers = ['refused'];
  monitor.noteRequestFailure();
  await pass(1_200);
  expect(monitor.isOnline()).toBe(false);
  pingTimes = [];
}

beforeEach(async () => {
  // A fresh monitor has its last success at time 0; with the clock this far on, it doesn't start
  // within the 60 seconds of grace.
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  mockDevice.state = CONNECTED;
  answers = [200];
  pingTimes = [];
  globalThis.fetch = (_url, init) => {
    pingTimes.push(Date.now());
    const answer = answers.length > 1 ? answers.shift() : answers[0];
    if (typeof answer === 'number') return Promise.resolve({ status: answer } as Response);
    return new Promise((_resolve, reject) => {
      if (answer === 'refused') reject(new TypeError('Network request failed'));
      else init?.signal?.addEventListener('abort', () => reject(new Error('Aborted')));
    });
  };
  jest.resetModules();
  monitor = await import('./connectivity');
});
afterEach(() => jest.useRealTimers());

test.each<[string, Answer[], NetworkState | null, number, string]>([
  ['the service answers', [200], CONNECTED, 1, 'online'],
  ['it answers, if only that it has no such path', [404], CONNECTED, 1, 'online'],
  ['only one answer was lost', ['refused', 200], CONNECTED, 2, 'online'],
  ['the service is down', [503], CONNECTED, 2, 'server-unreachable'],
  ['it never answers', ['silent'], CONNECTED, 2, 'server-unreachable'],
  ['there is no network', ['refused'], NO_NETWORK, 2, 'device-offline'],
  ['the network leads nowhere', ['refused'], NO_INTERNET, 2, 'device-offline'],
  ['the device does not tell', ['refused'], null, 2, 'device-offline'],
])('after a failed request, when %s', async (_, health, device, pings, state) => {
  answers = health;
  mockDevice.state = device;
  monitor.noteRequestFailure();
  monitor.noteRequestFailure();
  // The longest case: two pings that time out after 8 seconds each, with the pause between them.
  // Both failures noted above share one check, so they don't double the pings.
  await pass(8_000 + 1_200 + 8_000);
  expect(pingTimes).toHaveLength(pings);
  expect(monitor.getConnectionState()).toBe(state);
});

// At 600 ms the second ping hasn't been sent, and the success prevents it. At 13,200 ms it has
// been under way for 4 seconds; it fails at 17,200 ms, but the changed success count keeps the
// check from setting a state.
test.each([
  ['the pause before the second ping', 600, 1],
  ['the second ping', 8_000 + 1_200 + 4_000, 2],
])('a request that succeeds during %s outweighs the pings', async (_, after, pings) => {
  const heard = jest.fn();
  monitor.subscribeOnline(heard);
  answers = pings === 1 ? ['refused'] : ['silent'];
  monitor.noteRequestFailure();
  await pass(after);
  monitor.noteRequestSuccess();
  await pass(20_000);
  expect(pingTimes).toHaveLength(pings);
  expect(heard).not.toHaveBeenCalled();
});

test('while a long answer arrives, a ping that waits behind it proves nothing', async () => {
  answers = ['silent'];
  monitor.noteRequestFailure();
  // Without progress, two silent pings would end in an offline state after 17.2 seconds; the
  // changing entry has to prevent that for 60.
  for (let second = 0; second < 60; second++) {
    mockArriving.set('a long answer', second);
    await pass(1_000);
  }
  expect(monitor.isOnline()).toBe(true);
  await pass(8_000 + 1_200 + 8_000);
  expect(monitor.isOnline()).toBe(false);
});

test('an unreachable service is pinged after ever longer pauses, and at once on return to the app', async () => {
  monitor.initConnectivity();
  await goOffline();
  const offlineSince = Date.now();
  await pass(210_000);
  const seconds = pingTimes.map((time) => (time - offlineSince) / 1000);
  // The pause starts at 6 seconds and doubles after each failed check: 6, 12, 24, 48, then 60,
  // where 96 is capped.
  expect(seconds).toEqual([6, 18, 42, 90, 150, 210]);

  mockReturnToApp('background');
  await pass(0);
  expect(pingTimes).toHaveLength(6);
  answers = [200];
  mockReturnToApp('active');
  await pass(0);
  expect(monitor.isOnline()).toBe(true);

  await goOffline();
  await pass(6_000);
  expect(pingTimes).toHaveLength(1);
});

test('listeners to the state are called before those to going online or offline', async () => {
  const heard: string[] = [];
  monitor.onOnlineChange((online) => heard.push(`flip ${online}`));
  // Registered before the listener below, which must be called in spite of this error.
  monitor.subscribeOnline(() => {
    throw new Error('A broken listener');
  });
  const unsubscribe = monitor.subscribeOnline(() => heard.push(monitor.getConnectionState()));
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
  monitor.initConnectivity();

  await goOffline();
  mockDevice.state = NO_NETWORK;
  await pass(6_000);
  monitor.noteRequestSuccess();
  expect(heard).toEqual([
    'server-unreachable',
    'flip false',
    'device-offline',
    'online',
    'flip true',
  ]);
  expect(logged).toHaveBeenCalledTimes(3);

  unsubscribe();
  await goOffline();
  expect(heard).toHaveLength(6);
  logged.mockRestore();
});

test('while online the service is pinged only when the device says that it is offline', async () => {
  monitor.initConnectivity();
  await pass(600_000);
  expect(pingTimes).toEqual([]);

  monitor.noteRequestSuccess();
  mockDevice.state = NO_NETWORK;
  mockDevice.report(NO_NETWORK);
  // The polls at 15, 30 and 45 seconds after the success fall within the grace, as did the
  // device's report.
  await pass(45_000);
  expect(pingTimes).toEqual([]);

  answers = ['refused'];
  // The poll at 60 seconds is the first outside the grace; its two refused pings change the state
  // at 61.2 seconds.
  await pass(30_000);
  expect(monitor.getConnectionState()).toBe('device-offline');

  answers = [200];
  pingTimes = [];
  mockDevice.report(CONNECTED);
  await pass(0);
  expect(monitor.isOnline()).toBe(true);
  mockDevice.report(CONNECTED);
  await pass(0);
  expect(pingTimes).toHaveLength(1);
});
