/*
 * Checks when the service's bests and weekly points may replace the phone's own. One component
 * runs the reading hook and the writing hook together, against a store whose service answers from
 * a table that a test can change midway. `held` stands for the service's total: changing it has no
 * effect on the phone until a read is answered and accepted.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { openStore } from '../../../../jest/openStore';
import { registerReplayExecutor, replayQueue } from '../../../core/offline/writeQueue';
import { baseApi } from '../../../core/requests/baseApi';
import { setCredentials } from '../../../core/session/authSlice';
import { addWeekly, readBest, readWeekly, weekKey } from './records';
import { useArenaWrites } from './useArenaWrites';
import { useServerRecords } from './useServerRecords';

const READ = 'GET /quiz/games/progress';
const SAVE = 'POST /quiz/games/progress';
const saved = { body: { success: true } };

let app: ReturnType<typeof openStore>;
/** This week's points, as the service has them. */
let held: number;

/**
 * A function, so that each request gets `held` as it is at that moment.
 */
const progress = () => ({
  body: {
    progress: { bests: { 'run:sprint': 1200 }, weekly: { key: weekKey(), total: held, runs: 1 } },
  },
});
/**
 * Gives requests and renders time to settle. It is needed before checking that something has not
 * happened, where `waitFor` would succeed at once.
 */
const passed = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));

beforeEach(() => {
  held = 100;
  app = openStore({ [READ]: progress, [SAVE]: saved });
});
afterEach(() => app.close());

function openList() {
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={app.store}>{children}</Provider>
  );
  const { result, unmount } = renderHook(
    () => {
      useServerRecords();
      return useArenaWrites();
    },
    { wrapper },
  );
  return {
    close: unmount,
    /** A run has ended. */
    play(points: number) {
      // The phone counts the points first; the request then sends the same points as an addition,
      // not as a new total.
      addWeekly(points);
      const weekly = { key: weekKey(), addPoints: points, addRuns: 1 };
      result.current.saveProgress({ weekly });
    },
  };
}

async function openSignedIn() {
  app.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  const list = openList();
  // Later sums start from here: the service's 100 points must have been applied before a test
  // plays on.
  await waitFor(() => expect(readWeekly().total).toBe(held));
  return list;
}

test('no records are fetched for guests', async () => {
  const list = openList();
  await passed();
  expect(app.service.count(READ)).toBe(0);
  list.close();
});

test('an answer from before the last points arrived is ignored', async () => {
  const list = await openSignedIn();
  expect(readBest('pl-arena-run-best-sprint')).toBe(1200);

  // Each read replaces `answer`, so calling it releases the latest request.
  let answer = () => {};
  app.service.answers[READ] = () => {
    // Built when the request comes in, not when it is released: this answer keeps the total of
    // 100, although `held` is 170 by then.
    const early = progress();
    return new Promise((resolve) => (answer = () => resolve(early)));
  };
  act(() => void app.store.dispatch(baseApi.util.invalidateTags(['GameProgress'])));
  await passed();
  act(() => list.play(50));
  await passed();
  expect(app.service.count(SAVE)).toBe(1);
  // With these points, and some from another phone.
  held = 170;
  answer();
  // The third read follows the opening one and the invalidated one. It is held back too, so the
  // phone must still show 100 + 50 = 150: neither the outdated 100 nor the 170 to come.
  await waitFor(() => expect(app.service.count(READ)).toBe(3));
  await passed();
  expect(readWeekly().total).toBe(150);
  answer();
  await waitFor(() => expect(readWeekly().total).toBe(170));
  list.close();
});

test('unsent points stay in the total', async () => {
  const list = await openSignedIn();
  app.service.answers[SAVE] = 'unreachable';
  act(() => list.play(50));
  await passed();
  // The connection is back for a moment: the service answers, but hasn't got the points.
  act(() => void app.store.dispatch(baseApi.util.invalidateTags(['GameProgress'])));
  await passed();
  expect(readWeekly().total).toBe(150);

  // The points arrive, but the phone's cached answer still has the older total.
  app.service.answers[READ] = 'unreachable';
  // Replaying now succeeds without reaching the fake service, so nothing is unsent any more while
  // `held` stays at 100.
  registerReplayExecutor(async () => ({ data: {} }));
  await act(replayQueue);
  act(() => void app.store.dispatch(baseApi.util.invalidateTags(['GameProgress'])));
  await passed();
  expect(readWeekly().total).toBe(150);

  held = 150;
  app.service.answers[READ] = progress;
  act(() => void app.store.dispatch(baseApi.util.invalidateTags(['GameProgress'])));
  await passed();
  // Both sides have 150 points by now, so the total can't tell whose record is shown; the single
  // run is the service's count.
  expect(readWeekly()).toMatchObject({ total: 150, runs: 1 });
  list.close();
});

test('points stay if the service has none of this week, which may begin later for it', async () => {
  app.store.dispatch(setCredentials({ user: { _id: 'b' }, token: 'token' }));
  addWeekly(300);
  // A key of another week: these 900 points must not replace the phone's 300, though they are
  // more.
  const weekly = { key: '2026-W01', total: 900, runs: 4 };
  app.service.answers[READ] = { body: { progress: { bests: { 'run:sprint': 1300 }, weekly } } };
  const list = openList();
  // The new best proves that the answer has been processed; only then does an unchanged weekly
  // total mean anything.
  await waitFor(() => expect(readBest('pl-arena-run-best-sprint')).toBe(1300));
  expect(readWeekly()).toMatchObject({ total: 300, runs: 1 });
  list.close();
});
