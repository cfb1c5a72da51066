/*
 * Checks taps, device tokens and a build without the native module against a mocked library whose
 * state the tests set by hand. A subscription takes effect only after the dynamic import, so the
 * tests wait for `settled` before they fire events.
 */
import type { NotificationResponse } from 'expo-notifications';
import { notifications } from './notifications';

const mockLibrary = {
  launchTap: null as unknown,
  token: 'token 1',
  tapped: (_: unknown) => {},
  tokenEvent: (_: unknown) => {},
};
/**
 * Jest lets a mock factory use outer variables only if their names begin with `mock`.
 */
let mockNativeModule: object | null;

jest.mock('expo', () => ({ requireOptionalNativeModule: () => mockNativeModule }));
jest.mock('expo-notifications', () => ({
  addNotificationResponseReceivedListener: (listener: () => void) => {
    mockLibrary.tapped = listener;
    return { remove: () => (mockLibrary.tapped = () => {}) };
  },
  getLastNotificationResponse: () => mockLibrary.launchTap,
  clearLastNotificationResponse: () => (mockLibrary.launchTap = null),
  addPushTokenListener: (listener: () => void) => {
    mockLibrary.tokenEvent = listener;
    return { remove: () => {} };
  },
  getDevicePushTokenAsync: async () => {
    // Fires the event before the promise resolves, the order in which a fetched token could be
    // mistaken for a new one.
    mockLibrary.tokenEvent({ data: mockLibrary.token });
    return { data: mockLibrary.token };
  },
}));

const settled = () => new Promise((resolve) => setTimeout(resolve));

const tap = (id: string, date: number, data?: object) =>
  ({
    notification: { date, request: { identifier: id, content: { data } } },
  }) as unknown as NotificationResponse;

beforeEach(() => {
  mockNativeModule = {};
  mockLibrary.launchTap = null;
});

test('each tap is reported once, the one that launched the app included', async () => {
  const launch = tap('push', 1, { type: 'daily_quiz' });
  mockLibrary.launchTap = launch;
  const taps: unknown[] = [];
  const remove = notifications.onTap((data) => taps.push(data));
  await settled();
  // The launch tap again, with the same identifier and date, so it is dropped. The next two share
  // an identifier but differ in date, so both count.
  mockLibrary.tapped(launch);
  mockLibrary.tapped(tap('mistake-daily', 2));
  mockLibrary.tapped(tap('mistake-daily', 3));
  expect(taps).toEqual([{ type: 'daily_quiz' }, {}, {}]);

  remove();
  // The first subscription cleared the stored launch response, so a new one finds nothing to
  // repeat and the count stays at 3.
  notifications.onTap((data) => taps.push(data));
  await settled();
  expect(taps).toHaveLength(3);
});

test('only a replaced device token is reported, not one that was fetched', async () => {
  const tokens: string[] = [];
  notifications.onTokenChange((token) => tokens.push(token));
  await settled();
  expect(await notifications.getDeviceToken()).toBe('token 1');
  await settled();
  expect(tokens).toEqual([]);

  mockLibrary.tokenEvent({ data: 'token 2' });
  await settled();
  expect(tokens).toEqual(['token 2']);
});

test('a listener removed before the library has loaded hears nothing', async () => {
  const listener = jest.fn();
  // Removed in the same turn, before the import can resolve.
  notifications.onTap(listener)();
  await settled();
  mockLibrary.tapped(tap('push', 4));
  expect(listener).not.toHaveBeenCalled();
});

test('a build without notifications denies permission and does nothing', async () => {
  mockNativeModule = null;
  expect(notifications.isAvailable()).toBe(false);
  expect(await notifications.requestPermission()).toBe('denied');
  expect(await notifications.getDeviceToken()).toBeNull();
  await notifications.cancelAll();
  notifications.onTap(() => {})();
});
