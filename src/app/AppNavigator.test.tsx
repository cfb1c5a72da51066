/*
 * Starts the navigator with a stored user, signs out, and checks that the query for the current
 * user still has its subscription.
 */
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { fakeService } from '../../jest/fakeService';
import { kv, storage } from '../core/kv';
import { baseApi } from '../core/requests/baseApi';
import { logout } from '../core/session/authSlice';
import { AppNavigator } from './AppNavigator';
import { createStore } from './store';

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test('after a sign-out that also changes the exam, the service is still asked who signs in next', async () => {
  jest.useFakeTimers();
  storage.clearAll();
  // This exam goes away with the user, so the sign-out resets the cache and the exam change
  // follows at once.
  kv.setJSON('cv_auth_user', { _id: 'a', selectedExam: { dataName: 'another' } });
  const service = fakeService({ 'GET /auth/me': { status: 500 } });
  const store = createStore();
  const app = render(
    <Provider store={store}>
      <AppNavigator />
    </Provider>,
  );
  await pass(100);
  await act(() => store.dispatch(logout()));
  await pass(100);
  const before = service.count('GET /auth/me');
  // Invalidating a tag refetches only queries that something subscribes to. With the subscription
  // lost, the count would stay at `before`.
  await act(() => store.dispatch(baseApi.util.invalidateTags(['User'])));
  await pass(100);
  expect(service.count('GET /auth/me')).toBe(before + 1);
  app.unmount();
});
