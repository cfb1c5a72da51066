import { act, renderHook } from '@testing-library/react-native';
import { fakeAppState } from '../../../../jest/appState';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { refetchPage, useRefetchStalePage, useRefetchWithPage } from './pageRefetch';

const MINUTE = 60_000;

test('the page asks anew on return after a while and on a new day, counted from the last time', async () => {
  jest.useFakeTimers({ advanceTimers: true, now: new Date(2026, 11, 24, 12) });
  const setAppState = fakeAppState();
  const opened = openStore({});
  const { wrapper, leave } = inScreen(opened);
  const refetch = jest.fn();
  const answer = { isUninitialized: false, isError: false, refetch };
  renderHook(() => (useRefetchWithPage(answer), useRefetchStalePage()), { wrapper });
  const pass = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * MINUTE));
  const returnToApp = () => act(async () => setAppState('active'));
  const refetchCount = () => refetch.mock.calls.length;

  await pass(4);
  await returnToApp();
  expect(refetchCount()).toBe(0);
  await pass(2);
  await returnToApp();
  expect(refetchCount()).toBe(1);

  await pass(4);
  await act(refetchPage); // pull to refresh
  expect(refetchCount()).toBe(2);
  await pass(2);
  await returnToApp();
  expect(refetchCount()).toBe(2);

  await act(async () => leave());
  await pass(6);
  await returnToApp();
  expect(refetchCount()).toBe(2);
  await act(async () => navigationRef.goBack());
  await pass(0.001);
  expect(refetchCount()).toBe(3);

  // The app is in the foreground at midnight, and opened again the next morning.
  await pass(12 * 60);
  expect(refetchCount()).toBe(4);
  jest.setSystemTime(new Date(2026, 11, 26, 7));
  await returnToApp();
  expect(refetchCount()).toBe(5);

  jest.useRealTimers();
  await act(opened.close);
});
