/*
 * Runs the whole hook on fake time against a fake service, and checks the clock and what gets
 * saved. The clock test plays twenty quick answers with a break in the background. The saving
 * tests follow a result through two places: the queue of unsent writes, where it must be as soon
 * as it counts, and the service, which must receive it once when the player leaves. Time moves
 * only through `pass`, so a step that needs a load, a timer or a delivery has to be followed by
 * it.
 */
import { act, renderHook } from '@testing-library/react-native';
import { fakeAppState } from '../../../../../jest/appState';
import { inScreen } from '../../../../../jest/inScreen';
import { openStore } from '../../../../../jest/openStore';
import { setUser } from '../../../../core/session/authSlice';
import { unsentFor } from '../../../../core/offline/unsentWrites';
import { localRunBestKey, readBest, readWeekly } from '../records';
import { getRunMode, REVEAL_MS } from '../rules/runModes';
import { displayedSeconds } from './runPlay';
import { useRun } from './useRun';

const PROGRESS = 'POST /quiz/games/progress';
const RESULT = 'POST /quiz/games/challenge/7K3PQM/result';
const accepted = { body: { success: true } };
const questions = Array.from({ length: 60 }, (_, at) => ({
  _id: `q${at}`,
  question: `Question ${at}?`,
  options: ['One', 'Two'],
  answerIndex: 0,
}));

let app: ReturnType<typeof openStore>;
let turn: ReturnType<typeof fakeAppState>;
beforeEach(() => {
  jest.useFakeTimers();
  turn = fakeAppState();
  app = openStore({
    'POST /quiz/games/questions': { body: { success: true, questions } },
    'POST /quiz/save-attempts-batch': accepted,
    'POST /quiz/games/session': accepted,
    [PROGRESS]: accepted,
    'GET /quiz/games/challenge/7K3PQM': {
      body: { success: true, canPlay: true, challenge: { code: '7K3PQM', results: [] }, questions },
    },
    [RESULT]: accepted,
  });
  app.store.dispatch(setUser({ _id: 'me' }));
});
afterEach(async () => {
  jest.useRealTimers();
  await app.close();
});

/** Advances the clock in small steps: each timer is only set once the change by the last one has rendered. */
async function pass(ms: number) {
  // Other times are rounded up to a multiple of 50: 120 takes three steps and passes 150 ms. Zero
  // passes nothing.
  for (let left = ms; left > 0; left -= 50) await act(() => jest.advanceTimersByTimeAsync(50));
}

// Twenty questions, each answered after 0.9 s: 18 s, without the pauses after the answers.
test.each([
  { modeId: 'sprint', left: 60 - 18, why: 'its one clock loses no part of a second' },
  { modeId: 'beattheclock', left: 45 - 18 + 20 * 6, why: 'nor does one that answers set forward' },
  { modeId: 'speed', left: 20, why: 'each question has its whole time' },
])('$modeId: $why', async ({ modeId, left }) => {
  const { result, unmount } = renderHook(() => useRun(getRunMode(modeId)!, ''), inScreen(app));
  // This mode waits in its setup until a length is chosen; the other two load by themselves.
  if (modeId === 'sprint') act(() => result.current.start({ durationSeconds: 60 }));
  await pass(50);
  const play = () => result.current.play!;
  for (let answered = 0; answered < 20; answered++) {
    // Less than one tick of the clock. If the second began anew with each question, a sprint would
    // still show 60 after twenty answers and not 42.
    await pass(900);
    act(() => result.current.answer(0));
    if (answered === 9) {
      act(() => turn('background'));
      // These five seconds must not be taken off the time left.
      await pass(5000);
      act(() => turn('active'));
    }
    await pass(REVEAL_MS[modeId]!);
  }
  expect(displayedSeconds(play())).toBe(left);
  unmount();
});

const sent = (line: string) =>
  app.service.sent.filter((one) => one.line === line).map(({ body }) => JSON.parse(body) as object);

async function openRun(modeId: string, code = '') {
  const { result, unmount } = renderHook(() => useRun(getRunMode(modeId)!, code), inScreen(app));
  await pass(100);
  return {
    unmount,
    // Option 0 is right in all questions here, and 1 is wrong. Modes without a reveal time stay on
    // the answer until `goOn` or `bank`.
    async answer(picked: number) {
      act(() => result.current.answer(picked));
      await pass(REVEAL_MS[modeId] ?? 0);
    },
    bank: () => act(() => result.current.bank()),
    goOn: () => act(() => result.current.goOn()),
  };
}

test('what is banked counts once, however the run goes on', async () => {
  const run = await openRun('risk');
  await run.answer(0);
  run.goOn();
  await run.answer(0);
  run.bank();
  // Two right answers at 100 points each; going on after the first kept its points at stake.
  expect(readWeekly()).toMatchObject({ total: 200, runs: 1 });
  // The system may end the app from now on.
  expect(unsentFor('/quiz/games/progress')).toHaveLength(1);
  await run.answer(0);
  run.bank();
  await run.answer(0);
  run.unmount();
  await pass(100);
  // Two bankings make one request. It carries the final 300, as sending 200 and then 300 would
  // count the first two answers twice. The fourth answer was not banked and is lost.
  expect(sent(PROGRESS)).toMatchObject([
    { bests: { 'run:risk': 300 }, weekly: { addPoints: 300, addRuns: 1 } },
  ]);
  expect(readWeekly()).toMatchObject({ total: 300, runs: 1 });
  expect(readBest(localRunBestKey('risk'))).toBe(300);
  expect(unsentFor('/quiz/games/progress')).toEqual([]);
});

test('leaving a run loses the points that are not banked', async () => {
  const run = await openRun('survival');
  await run.answer(0);
  run.unmount();
  await pass(100);
  // Outside a challenge an unfinished run without banked points leaves no trace, not even in the
  // number of runs.
  expect(sent(PROGRESS)).toEqual([]);
  expect(readWeekly()).toMatchObject({ total: 0, runs: 0 });
});

test('the answers to a challenge count, even if the player leaves it or the app ends', async () => {
  // Opened and left without an answer. This must not send a result: the check at the end allows
  // only that of the second run.
  const looked = await openRun('survival', '7K3PQM');
  looked.unmount();
  const run = await openRun('survival', '7K3PQM');
  await run.answer(0);
  await run.answer(1);
  // One right and one wrong answer. The outcome is already "quit" while the run goes on, since
  // this is what would count if the app ended now.
  const result = { score: 100, correctCount: 1, answered: 2, outcome: 'quit' };
  const held = () => unsentFor('/quiz/games/challenge/7K3PQM/result');
  expect(held()).toMatchObject([result]);
  // A trip to the background must neither drop the held result nor add a second one.
  act(() => turn('background'));
  act(() => turn('active'));
  expect(held()).toMatchObject([result]);
  run.unmount();
  await pass(100);
  // Leaving sends the result, and its delivery takes it out of the queue.
  expect(held()).toEqual([]);
  expect(sent(RESULT)).toMatchObject([result]);
});
