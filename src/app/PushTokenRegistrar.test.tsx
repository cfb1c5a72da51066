import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { phone } from '../../jest/fakeNotifications';
import { fakeService } from '../../jest/fakeService';
import { storage } from '../core/kv';
import { getLastSentToken } from '../core/notifications/push';
import { logout, setCredentials } from '../core/session/authSlice';
import { PushTokenRegistrar } from './PushTokenRegistrar';
import { createStore, type AppStore } from './store';

jest.mock('../platform/notifications', () => jest.requireActual('../../jest/fakeNotifications'));
jest.mock('../platform/deviceName', () => ({ deviceName: async () => 'Pocket 5' }));

const AS_USER = 'POST /notifications/push-token';
const AS_GUEST = 'POST /notifications/push-token/guest';

let store: AppStore;
let service: ReturnType<typeof fakeService>;

beforeEach(() => {
  jest.useFakeTimers();
  storage.clearAll();
  phone.reset();
  service = fakeService({ [AS_USER]: { body: {} }, [AS_GUEST]: { body: {} } });
  store = createStore();
});

const mount = () =>
  render(
    <Provider store={store}>
      <PushTokenRegistrar />
    </Provider>,
  );
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const signIn = (id: string, token = `token of ${id}`) =>
  act(() => store.dispatch(setCredentials({ user: { _id: id }, token })));
const signOut = () => act(() => store.dispatch(logout()));
const registrations = () => service.lines().filter((line) => line.includes('push-token'));

test('a guest is asked after eight seconds, once, and registered', async () => {
  mount();
  await pass(7_900);
  expect(phone.timesAsked).toBe(0);
  await pass(200);
  expect(registrations()).toEqual([AS_GUEST]);
  expect(JSON.parse(service.sent.at(-1)?.body ?? '')).toEqual({
    token: 'device-1',
    platform: 'android',
    deviceName: 'Pocket 5',
  });
  expect(getLastSentToken()).toBe('device-1');
  await signIn('a');
  await signOut();
  await pass(60_000);
  expect(registrations()).toEqual([AS_GUEST, AS_USER]);
});

test('a user is registered at once, again after signing in anew, and so is whoever replaces them', async () => {
  mount();
  await signIn('a');
  await pass(100);
  await signIn('a', 'refreshed');
  await pass(100);
  expect(registrations()).toEqual([AS_USER]);
  await signIn('b');
  await pass(100);
  await signOut();
  await signIn('b');
  await pass(100);
  expect(registrations()).toEqual([AS_USER, AS_USER, AS_USER]);
});

test('a failed registration is tried again with the next access token', async () => {
  service.answers[AS_USER] = { status: 500 };
  mount();
  await signIn('a');
  await pass(100);
  expect(getLastSentToken()).toBeNull();
  service.answers[AS_USER] = { body: {} };
  await signIn('a', 'refreshed');
  await pass(100);
  expect(getLastSentToken()).toBe('device-1');
});

test('a refused permission sends nothing, and a guest is not asked again', async () => {
  phone.permission = 'denied';
  mount();
  await pass(60_000);
  expect([phone.timesAsked, registrations()]).toEqual([1, []]);
});

test('a new device token is sent for whoever holds the phone, until the app closes', async () => {
  const app = mount();
  await act(async () => phone.replaceToken('device-2'));
  await pass(100);
  await signIn('a');
  await pass(100);
  await act(async () => phone.replaceToken('device-3'));
  await pass(100);
  expect(registrations()).toEqual([AS_GUEST, AS_USER, AS_USER]);
  expect(getLastSentToken()).toBe('device-3');
  app.unmount();
  phone.replaceToken('device-4');
  await pass(60_000);
  expect(registrations()).toHaveLength(3);
});
