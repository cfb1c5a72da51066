import { act, cleanup, fireEvent, render, screen } from '@testing-library/react-native/pure';
import { Provider } from 'react-redux';
import { fakeService } from '../../jest/fakeService';
import { navigateTo, navigationRef } from '../core/navigation/navigationRef';
import { baseApi } from '../core/requests/baseApi';
import { setUser } from '../core/session/authSlice';
import { AppNavigator } from './AppNavigator';
import type { MainTabParams } from './routes';
import { routeTable } from './routeTable';
import { screens, type LaterScreen } from './screens';
import { createStore } from './store';

const store = createStore();

/** Waits until the tabs have settled, a moment after a change. */
const settled = (action = () => {}) =>
  act(async () => {
    action();
    await jest.advanceTimersByTimeAsync(100);
  });

const show = (...names: string[]) =>
  settled(() => navigationRef.resetRoot({ routes: names.map((name) => ({ name })) }));

// One app for all routes, as starting it takes longer than opening them all.
beforeAll(async () => {
  jest.useFakeTimers();
  fakeService({ 'GET /auth/me': { status: 401 } });
  render(
    <Provider store={store}>
      <AppNavigator />
    </Provider>,
  );
  await settled();
});

afterAll(() => {
  cleanup();
  store.dispatch(baseApi.util.resetApiState());
});

test('a guest leaves a screen that asks to sign in', async () => {
  await show('Tabs', 'Search');
  await settled(() => fireEvent.press(screen.getByRole('button', { name: 'Go back' })));
  expect(navigationRef.getCurrentRoute()?.name).toBe('Home');
});

describe.each([
  { who: 'a guest', user: null, study: 'Subject' },
  { who: 'a signed-in user', user: { _id: 'a' }, study: 'Today' },
])('to $who', ({ user, study }) => {
  beforeAll(() => settled(() => store.dispatch(setUser(user))));

  test.each(Object.entries(routeTable))('%s opens', async (name, { gate }) => {
    await show(name);
    if (gate && !user) expect(screen.getByRole('header', { name: gate })).toBeTruthy();
    else expect(screen.UNSAFE_getByType(screens[name as LaterScreen]())).toBeTruthy();
  });

  test.each<[keyof MainTabParams, string]>([
    ['Home', 'Home'],
    ['Feed', 'Feed'],
    ['Study', study],
    ['Quiz', 'Quiz'],
    ['Revision', 'Revision'],
    ['Profile', 'Profile'],
  ])('the tab %s opens from a screen above the tabs, which closes', async (tab, shown) => {
    await show('Tabs', 'Guide');
    await settled(() => navigateTo('Tabs', { screen: tab } as { screen: 'Home' }));
    expect(navigationRef.getCurrentRoute()?.name).toBe(shown);
    expect(navigationRef.getRootState()?.routes).toHaveLength(1);
  });
});
