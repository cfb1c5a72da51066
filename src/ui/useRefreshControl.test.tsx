/*
 * Pulls to refresh on a rendered page and follows the spinner while three refetches end in
 * different ways.
 */
import { act, render, screen } from '@testing-library/react-native';
import { RefreshControl, ScrollView } from 'react-native';
import { useRefreshControl } from './useRefreshControl';

/**
 * Reads the props afresh at each call, since a render replaces the element.
 */
const control = () =>
  screen.UNSAFE_getByType(ScrollView).props.refreshControl.props as RefreshControl['props'];

test('the spinner turns until all answers have come or failed', async () => {
  let answer = (): void => undefined;
  const late = new Promise<void>((resolve) => (answer = resolve));
  // One throws before it returns a promise, one rejects and one stays pending. Neither failure may
  // keep the others from being called or end the spinner early.
  const asks = [
    jest.fn(() => {
      throw new Error('This query is not running.');
    }),
    jest.fn(() => Promise.reject(new Error('No connection.'))),
    jest.fn(() => late),
  ];
  const Page = () => <ScrollView refreshControl={useRefreshControl(asks)} />;
  render(<Page />);
  expect(control().refreshing).toBe(false);
  // `onRefresh` returns no promise to wait for; the async `act` lets the two failures settle while
  // `late` is still open.
  await act(async () => control().onRefresh!());
  for (const ask of asks) expect(ask).toHaveBeenCalledTimes(1);
  expect(control().refreshing).toBe(true);
  await act(async () => answer());
  expect(control().refreshing).toBe(false);
});
