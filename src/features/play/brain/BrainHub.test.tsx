/*
 * Renders the hub inside a navigator and checks which progress its tiles show: the phone's own for
 * a guest, and both sides merged for a signed-in user. Tiles read the phone's records while
 * rendering, so the tests leave the screen, change a record and come back.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { kv, storage } from '../../../core/kv';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { setCredentials } from '../../../core/session/authSlice';
import { BrainHub } from './BrainHub';

const PROGRESS = 'GET /quiz/brain/progress';
/** A guest's key. */
const CODING = 'pl-brain-analytic-coding@';

let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  // Levels 1 to 12 with 3 stars each: the 36 stars and 12/1000 expected below.
  const stars = Object.fromEntries(Array.from({ length: 12 }, (_, at) => [at + 1, 3]));
  const progress = { 'analytic:coding': { stars, highest: 12 } };
  phone = openStore({ [PROGRESS]: { body: { success: true, progress } } });
});
afterEach(() => act(phone.close));

const open = () => {
  const { wrapper, leave } = inScreen(phone);
  render(<BrainHub />, { wrapper });
  return leave;
};
const tile = (name: RegExp) => screen.findByRole('button', { name });

test('a guest sees the phone’s progress, updated on return to the screen, without a request', async () => {
  // JSON that breaks off: an unreadable record must count as no progress, not stop the hub from
  // rendering.
  kv.set(CODING, '{"stars": {"1"');
  const leave = open();
  await tile(/^Coding-Decoding.*Not started$/);
  expect(screen.getAllByText('Not started')).toHaveLength(4);

  act(leave);
  kv.set(CODING, JSON.stringify({ stars: { 1: 2 }, highest: 1 }));
  act(() => navigationRef.goBack());
  await tile(/^Coding-Decoding.*2 stars, 1 of 1000 levels$/);
  expect(phone.service.count(PROGRESS)).toBe(0);
});

test('a new phone shows the service’s stars, merged with its own, and stores none of them here', async () => {
  phone.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  const leave = open();
  // Until the service has answered, a tile must not claim that its game is unplayed.
  expect(screen.queryByText('Not started')).toBeNull();
  await screen.findByText('12/1000');
  expect(screen.getByText('36')).toBeTruthy();
  // Merging is for display only, so the service's stars leave no key in the phone's storage.
  expect(storage.getAllKeys().filter((key) => key.startsWith('pl-brain'))).toEqual([]);

  fireEvent.press(screen.getByRole('button', { name: /^Analytical Reasoning, 4/ }));
  expect(screen.queryByText('12/1000')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: /^Association, 3/ }));
  expect(screen.getAllByText('Not started')).toHaveLength(3);

  // The tab stays mounted for days. Another phone plays on meanwhile, without the level just played here.
  kv.set('pl-brain-pairs-match@a', JSON.stringify({ stars: { 2: 3 }, highest: 2 }));
  // Level 1 with 2 stars there and level 2 with 3 stars here must add up to 5 stars in 2 levels.
  const further = { 'pairs:match': { stars: { 1: 2 }, highest: 1 } };
  phone.service.answers[PROGRESS] = { body: { success: true, progress: further } };
  act(leave);
  // Moves the clock 301 seconds on, so that the earlier answer is too old on return and is
  // requested again.
  const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 301_000);
  act(() => navigationRef.goBack());
  await tile(/^Memory Match.*5 stars, 2 of 1000 levels$/);
  now.mockRestore();
});
