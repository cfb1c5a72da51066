import { act, fireEvent, render, screen } from '@testing-library/react-native';
import * as navigation from '../core/navigation/navigationRef';
import { setSessionExpired } from '../core/session/sessionExpired';
import { FailedLine } from './FailedLine';
import { LoadFailed } from './LoadFailed';

const EXPIRED = 'Your session has expired. Please log in again.';
const GONE = 'This book is missing on the server.';
const MAYBE = 'Your session may have expired — please sign in again.';
const retry = jest.fn();

afterEach(() => act(() => setSessionExpired(false)));

test.each([
  ['a screen', <LoadFailed key="a" message="Check your connection." onRetry={retry} />, EXPIRED],
  ['a screen that says so itself', <LoadFailed key="b" message={MAYBE} onRetry={retry} />, MAYBE],
  ['a part', <FailedLine key="c" message="It couldn't be loaded." onRetry={retry} />, EXPIRED],
])('once the session has expired, %s offers a sign-in, and retries after it', (_, failed, why) => {
  const navigate = jest.spyOn(navigation, 'navigateTo').mockReturnValue();
  retry.mockClear();
  render(failed);
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(retry).toHaveBeenCalledTimes(1);

  act(() => setSessionExpired(true));
  expect(screen.getByText(why)).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Sign in' }));
  expect(navigate).toHaveBeenCalledWith('Login');
  expect(retry).toHaveBeenCalledTimes(1);

  act(() => setSessionExpired(false));
  expect(retry).toHaveBeenCalledTimes(2);
});

test('a failure without a retry keeps its message, even if the session has expired', () => {
  setSessionExpired(true);
  render(<LoadFailed message={GONE} />);
  expect(screen.getByText(GONE)).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
});
