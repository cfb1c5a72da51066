/*
 * Plays a whole level on the real screen with fake timers, while the service's progress is held
 * back until the level is over. This is the order in which a late answer could wipe out new stars.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { fakeAppState } from '../../../../jest/appState';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { setCredentials } from '../../../core/session/authSlice';
import { BrainPlayScreen } from './BrainPlayScreen';

const PROGRESS = 'GET /quiz/brain/progress';

let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  jest.useFakeTimers();
  fakeAppState();
});
afterEach(async () => {
  jest.useRealTimers();
  await act(phone.close);
});

/**
 * The screen ignores touches for a moment after its view changes, so time must pass before the
 * next press. The async variant also lets promises settle between timers.
 */
const pass = (ms = 700) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

async function solveSums(count: number) {
  for (let solved = 0; solved < count; solved++) {
    const sum = screen.getByText(/ = \?$/).props.children as string;
    // Takes both numbers from the text, so that "7 + 5 = ?" is answered with 1, 2 and Submit. It
    // works for additions only.
    const [one, other] = sum.match(/\d+/g)!.map(Number);
    for (const digit of String(one! + other!)) press(digit);
    press('Submit');
    await pass();
  }
}

test('stars just won stay when the service answers without them', async () => {
  let answer = () => {};
  const progress = { 'calc:sprint': { stars: { 1: 1, 2: 2 }, highest: 2 } };
  phone = openStore({
    [PROGRESS]: () =>
      new Promise((resolve) => (answer = () => resolve({ body: { success: true, progress } }))),
    'POST /quiz/brain/result': { status: 500 },
  });
  phone.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  render(<BrainPlayScreen />, { wrapper: inScreen(phone).wrapper });
  await pass();
  // A new phone claims nothing about the player's progress.
  expect(screen.queryByText(/ \/ 1000 levels$/)).toBeNull();
  press('Play Level 1');
  await pass();
  await solveSums(5);
  expect(screen.getByText('Level cleared')).toBeTruthy();
  // The service knows 1 star for level 1 and 2 for level 2. The 3 stars just won replace the 1, so
  // 3 + 2 = 5 remain, and level 3 is next.
  answer();
  await pass();
  fireEvent.press(screen.getByText('Back to levels'));
  await pass();
  expect(screen.getByLabelText('5 stars')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Continue — Level 3' })).toBeTruthy();
});
