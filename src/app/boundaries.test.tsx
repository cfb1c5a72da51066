/*
 * Feeds the whole navigator answers that hold objects where text belongs, which React refuses to
 * draw, and checks how far the damage spreads. The notifications screen has to show a message and
 * a button back, while broken tasks may only cost the user what floats above the screens. Later
 * the same session gets proper answers, and both texts appear.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../jest/openStore';
import { navigateTo } from '../core/navigation/navigationRef';
import { setUser } from '../core/session/authSlice';
import { AppNavigator } from './AppNavigator';

const TASKS = 'GET /todos';
const INBOX = 'GET /notifications';
const task = (text: unknown) => ({ body: { todos: [{ _id: 't', text, isPinned: true }] } });
const notice = (title: unknown) => ({ body: { data: [{ _id: 'i', title, message: '' }] } });

/** Each `act` renders one more widget. */
async function settled(action = () => {}) {
  act(action);
  // Ten steps of 100 ms let one second pass, with a rendering after each.
  for (let i = 0; i < 10; i++) await act(() => jest.advanceTimersByTimeAsync(100));
}

test('a screen that can’t be drawn has a way back, and what floats above never takes one along', async () => {
  // React logs the errors it catches, which are expected here.
  const log = jest.spyOn(console, 'error').mockImplementation();
  jest.useFakeTimers();
  const app = openStore({ [TASKS]: task({ en: 'Writs' }), [INBOX]: notice({ en: 'News' }) });
  app.store.dispatch(setUser({ _id: 'a' }));
  render(
    <Provider store={app.store}>
      <AppNavigator />
    </Provider>,
  );
  await settled();
  // The tasks were asked for, so the dock isn't missing for want of a request.
  expect(app.service.count(TASKS)).toBe(1);
  expect(screen.queryByText('Study Dock')).toBeNull();

  await settled(() => navigateTo('Notifications'));
  expect(screen.getByText("Couldn't load this")).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Go back' }));
  await settled();
  expect(screen.getByRole('button', { name: 'Daily Quiz' })).toBeTruthy();

  app.service.answers[TASKS] = task('Writs');
  app.service.answers[INBOX] = notice('News');
  // After a minute the unused broken answers have left the cache.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  await settled(() => navigateTo('Notifications'));
  expect(screen.getByText('News')).toBeTruthy();
  expect(screen.getByText('Writs')).toBeTruthy();

  log.mockRestore();
  screen.unmount();
  jest.useRealTimers();
  await app.close();
});
