import { act, renderHook } from '@testing-library/react-native';
import { fakeAppState } from '../../../../../jest/appState';
import { inScreen } from '../../../../../jest/inScreen';
import { openStore } from '../../../../../jest/openStore';
import { setUser } from '../../../../core/session/authSlice';
import { getRunMode, REVEAL_MS } from '../rules/runModes';
import { secondsOn } from './runPlay';
import { useRun } from './useRun';

const taken = { body: { success: true } };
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
    'POST /quiz/save-attempts-batch': taken,
    'POST /quiz/games/session': taken,
    'POST /quiz/games/progress': taken,
  });
  app.store.dispatch(setUser({ _id: 'me' }));
});
afterEach(async () => {
  jest.useRealTimers();
  await app.close();
});

/** In steps: a timer is set only once the last one's change is drawn. */
async function pass(ms: number) {
  for (let left = ms; left > 0; left -= 50) await act(() => jest.advanceTimersByTimeAsync(50));
}

// Twenty questions, each answered after 0.9 s: 18 s, without the pauses after the answers.
test.each([
  { modeId: 'sprint', left: 60 - 18, why: 'its one clock loses no part of a second' },
  { modeId: 'beattheclock', left: 45 - 18 + 20 * 6, why: 'nor does one that answers set forward' },
  { modeId: 'speed', left: 20, why: 'each question has its whole time' },
])('$modeId: $why', async ({ modeId, left }) => {
  const { result, unmount } = renderHook(() => useRun(getRunMode(modeId)!, ''), inScreen(app));
  if (modeId === 'sprint') act(() => result.current.start({ durationSeconds: 60 }));
  await pass(50);
  const play = () => result.current.play!;
  for (let answered = 0; answered < 20; answered++) {
    await pass(900);
    act(() => result.current.answer(0));
    if (answered === 9) {
      act(() => turn('background'));
      await pass(5000);
      act(() => turn('active'));
    }
    await pass(REVEAL_MS[modeId]!);
  }
  expect(secondsOn(play())).toBe(left);
  unmount();
});
