/*
 * Checks that the featured run keeps up with changes while it stays on the screen: a new record,
 * and the turn of the week. Each test renders once and then changes the records or the clock
 * inside `act`, so that the updates are rendered before the next expectation. The clock is fake
 * and starts shortly before midnight, which makes the change of day reachable with a short
 * advance.
 */
import { act, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { addWeekly, featuredRunFor, localRunBestKey, raiseBest } from '../records';
import { getRunMode, RUN_MODES } from '../rules/runModes';
import { FeaturedRun } from './FeaturedRun';

const store = openStore({});
// The last minute of a Sunday.
beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 11, 20, 23, 59) }));
afterEach(() => jest.useRealTimers());
afterAll(store.close);

const show = (modeId: string) =>
  render(<FeaturedRun mode={getRunMode(modeId)!} />, inScreen(store));
/**
 * `queryByRole` gives null where `getByRole` would throw, so the same helper can show that there
 * is no button.
 */
const playButton = () => screen.queryByRole('button', { name: /^Play / });

test('the record to beat is there as soon as there is one', () => {
  show('comeback');
  expect(screen.getByText(/^You haven't set a record yet/)).toBeTruthy();
  expect(playButton()).toBeNull();
  // `void` drops what `raiseBest` returns, so `act` gets a callback without a result.
  act(() => void raiseBest(localRunBestKey('millionaire'), 32_000));
  expect(screen.getByText('32k')).toBeTruthy();
  expect(playButton()).toHaveAccessibleName('Play Millionaire Challenge');
});

test("after midnight on Sunday the week begins anew, with another day's game", () => {
  show('weekly');
  act(() => addWeekly(430));
  expect(screen.getByText('points from 1 run this week')).toBeTruthy();
  // Depends on the fake clock, so it has to be asked before the clock moves on, and again
  // afterwards.
  const sunday = featuredRunFor(RUN_MODES)!;
  expect(playButton()).toHaveAccessibleName(`Play ${sunday.label}`);
  // 90 seconds from 23:59:00 lead to 00:00:30 on Monday.
  act(() => jest.advanceTimersByTime(90_000));
  expect(screen.getByText('points from 0 runs this week')).toBeTruthy();
  const monday = featuredRunFor(RUN_MODES)!;
  // Without this, the last expectation would also hold for a button that had never changed.
  expect(monday).not.toBe(sunday);
  expect(playButton()).toHaveAccessibleName(`Play ${monday.label}`);
});
