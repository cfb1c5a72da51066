/*
 * Renders the card of a mode that only leads to others against a faked service, and checks what
 * makes it change: a raised record, midnight, and a late answer from the service. Records are
 * written through the real `records` functions, and the expected game comes from `featuredRunFor`,
 * so no test names the day's game itself. Time stands still until a test advances it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../../jest/inScreen';
import { openStore } from '../../../../../jest/openStore';
import { storage } from '../../../../core/kv';
import { setCredentials } from '../../../../core/session/authSlice';
import { addWeekly, featuredRunFor, localRunBestKey, raiseBest } from '../records';
import { getRunMode, RUN_MODES } from '../rules/runModes';
import { FeaturedRun } from './FeaturedRun';

const READ = 'GET /quiz/games/progress';
/**
 * The arrow reads `answer` at each request, so a test can change the reply between two requests.
 */
const store = openStore({ [READ]: () => answer });
/** What the service says of the player's records. */
let answer: object;
// The last minute of a Sunday.
beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 11, 20, 23, 59) }));
afterEach(() => jest.useRealTimers());
afterAll(store.close);

const show = (modeId: string) =>
  render(<FeaturedRun mode={getRunMode(modeId)!} />, inScreen(store));
const playButton = () => screen.queryByRole('button', { name: /^Play / });

test('the record to beat is shown as soon as it is set', () => {
  show('comeback');
  expect(screen.getByText(/^You haven't set a record yet/)).toBeTruthy();
  expect(playButton()).toBeNull();
  // `void` keeps the result of `raiseBest` from `act`, which would treat a promise as asynchronous
  // work to be awaited.
  act(() => void raiseBest(localRunBestKey('millionaire'), 32_000));
  expect(screen.getByText('32k')).toBeTruthy();
  expect(playButton()).toHaveAccessibleName('Play Millionaire Challenge');
});

test("after midnight on Sunday the week begins anew, with another day's game", () => {
  show('weekly');
  act(() => addWeekly(430));
  expect(screen.getByText('points from 1 run this week')).toBeTruthy();
  const sunday = featuredRunFor(RUN_MODES)!;
  expect(playButton()).toHaveAccessibleName(`Play ${sunday.label}`);
  // 90 seconds after 23:59:00 it is 00:00:30 on Monday, so both the day and the week have changed.
  act(() => jest.advanceTimersByTime(90_000));
  expect(screen.getByText('points from 0 runs this week')).toBeTruthy();
  const monday = featuredRunFor(RUN_MODES)!;
  expect(monday).not.toBe(sunday);
  expect(playButton()).toHaveAccessibleName(`Play ${monday.label}`);
});

test('a new phone doesn’t say "no record" before the service has answered', async () => {
  jest.useRealTimers();
  // A best left over from an earlier test would count as a local record, and the card would not
  // wait for the service.
  storage.clearAll();
  answer = { status: 500, body: {} };
  store.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  show('comeback');
  await screen.findByRole('button', { name: 'Try again' });
  expect(screen.queryByText(/^You haven't set/)).toBeNull();
  // The retry gets this reply, whose only best makes Quiz Sprint the record to beat.
  answer = { body: { progress: { bests: { 'run:sprint': 1200 } } } };
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(await screen.findByText('your best, set in Quiz Sprint')).toBeTruthy();
});
