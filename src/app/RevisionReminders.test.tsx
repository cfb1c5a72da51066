import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { phone } from '../../jest/fakeNotifications';
import { openStore } from '../../jest/openStore';
import { disableReminder, enableReminder } from '../core/notifications/reminders';
import { logout, setCredentials } from '../core/session/authSlice';
import { RevisionReminders } from './RevisionReminders';

jest.mock('../platform/notifications', () => jest.requireActual('../../jest/fakeNotifications'));

test('the revisions to remind of are read once a day, whichever screens are open', async () => {
  jest.useFakeTimers({ now: new Date(2025, 2, 10, 8), advanceTimers: true });
  const revision = { subTopicId: 'a', nextRevisionAt: new Date(2025, 2, 12, 10).toISOString() };
  const { store, service, close } = openStore({
    'GET /revision-schedule/due': { body: { data: { upcoming: [revision] } } },
  });
  const count = () => service.count('GET /revision-schedule/due');
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  const open = async () => {
    const { unmount } = render(
      <Provider store={store}>
        <RevisionReminders />
      </Provider>,
    );
    await pass(60_000);
    return unmount;
  };
  // A guest, and a user who has switched the reminders off.
  await enableReminder(0, false);
  (await open())();
  await disableReminder();
  store.dispatch(setCredentials({ user: { _id: 'a' }, token: 't' }));
  (await open())();
  expect(count()).toBe(0);

  await enableReminder(0, false);
  await open();
  expect([count(), ...phone.scheduled.keys()]).toEqual([1, 'revision-a']);
  jest.setSystemTime(new Date(2025, 2, 11, 8));
  await pass(60_000);
  expect(count()).toBe(2);

  store.dispatch(logout());
  jest.setSystemTime(new Date(2025, 2, 12, 8));
  await pass(60_000);
  expect(count()).toBe(2);
  jest.useRealTimers();
  await close();
});
