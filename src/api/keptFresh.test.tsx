/*
 * Checks when a hook wrapped by `countingAnswers` asks again, using a fake query that counts its
 * refetches. One long test goes through returns to the app and to the screen, saved answers,
 * remounts and changes of day. The steps share one fake clock and build on each other, so their
 * order matters.
 */
import { act, renderHook, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { fakeAppState } from '../../jest/appState';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { navigationRef } from '../core/navigation/navigationRef';
import { waitingAnswersSaved } from './savedAnswers';
import { countingAnswers } from './keptFresh';

const MINUTE = 60_000;

test('figures are asked for again when they may have changed, once for each reason', async () => {
  jest.useFakeTimers({ advanceTimers: true, now: new Date(2026, 11, 24, 12) });
  const setAppState = fakeAppState();
  const opened = openStore({});
  const { wrapper, leave } = inScreen(opened);
  let asked = 0;
  /** Each answer takes a second. */
  function useFigures(firstAsked: number) {
    const [query, setQuery] = useState({ isFetching: false, startedTimeStamp: firstAsked });
    function refetch() {
      asked++;
      setQuery({ isFetching: true, startedTimeStamp: Date.now() });
      setTimeout(() => setQuery((asking) => ({ ...asking, isFetching: false })), 1000);
    }
    return { ...query, isUninitialized: false, refetch };
  }
  const useKeptFigures = countingAnswers(useFigures);
  const open = (firstAsked: number) =>
    renderHook(useKeptFigures, { wrapper, initialProps: firstAsked });
  const first = open(Date.now());

  const pass = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * MINUTE));
  const returnToApp = () => act(async () => setAppState('active'));
  const returnToTab = () => act(async () => navigationRef.goBack());
  const save = () => act(async () => void opened.store.dispatch(waitingAnswersSaved()));
  const newlyAsked = async () => {
    // What an answer leads to is asked for right after the next frame.
    await pass(0.1);
    // Each pass is 6 s: the first outlasts an answer of one second, the second leaves time for a
    // request that follows from it.
    await pass(0.1);
    const count = asked;
    asked = 0;
    return count;
  };

  await pass(4);
  await returnToApp();
  expect(await newlyAsked()).toBe(0);
  // With the 12 s that `newlyAsked` takes, the figures are now about 5.2 minutes old; at 4
  // minutes, a return asked for nothing.
  await pass(1);
  await returnToApp();
  expect(await newlyAsked()).toBe(1);

  await act(async () => leave());
  // Two saves while the screen is left ask for nothing yet, and lead to a single request on
  // return.
  await save();
  await save();
  expect(await newlyAsked()).toBe(0);
  await returnToTab();
  expect(await newlyAsked()).toBe(1);
  await act(async () => leave());
  await returnToTab();
  expect(await newlyAsked()).toBe(0);

  // The second one may have come too late for the answer that the first one asked for.
  await save();
  // 60 ms, well within the second that the first request takes.
  await pass(0.001);
  await save();
  expect(await newlyAsked()).toBe(2);

  // Another screen asked for them, half a minute ago.
  first.unmount();
  await pass(0.5);
  // The last save was about 42 s ago, so figures asked for 30 s ago are newer than it.
  open(Date.now() - 30_000);
  expect(await newlyAsked()).toBe(0);
  screen.unmount();
  await save();
  // Here the save comes after the request of 30 s ago, so the figures are out of date on opening.
  open(Date.now() - 30_000);
  expect(await newlyAsked()).toBe(1);

  // In front at midnight, then taken up again early the next day.
  await pass(12 * 60);
  expect(await newlyAsked()).toBe(1);
  jest.setSystemTime(new Date(2026, 11, 25, 23, 58));
  await returnToApp();
  expect(await newlyAsked()).toBe(1);
  // Only three minutes after the last request, less than the 4 that asked for nothing above: the
  // new day is the reason.
  jest.setSystemTime(new Date(2026, 11, 26, 0, 1));
  await returnToApp();
  expect(await newlyAsked()).toBe(1);

  jest.useRealTimers();
  await act(opened.close);
});
