/*
 * Checks the total of reviews that a day shows: mistakes, fading answers and revisions, done and
 * due. Attempts go through the queue hook or the offline replay to a scripted service, and
 * `baselineShown` reads the total that the phone has noted. The due count has to be requested
 * before the save, yet the save mustn't wait for it. Several tests hold back an answer or replace
 * it midway, so the order of their steps matters.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { openStore } from '../../jest/openStore';
import { sendQueuedWrite } from '../app/sendQueuedWrite';
import { addDays, localDateKey } from '../core/dates';
import { kv } from '../core/kv';
import { currentOwner } from '../core/offline/queueStore';
import { queueWrite } from '../core/offline/unsentWrites';
import { registerReplayExecutor, replayWithPostponed } from '../core/offline/writeQueue';
import { FORCE_REFETCH } from '../core/requests/baseApi';
import { setCredentials } from '../core/session/authSlice';
import { useAttemptQueue } from '../questions/useAttemptQueue';
import { SAVE_ATTEMPTS, unsavedBatches } from './questionsApi';
import { reviewApi } from './reviewApi';
import { reviewBaseline } from './reviewsOfDay';
import { revisionScheduleApi } from './revisionScheduleApi';
import type { Attempt } from './shapes/quiz';

const SAVE = 'POST /quiz/save-attempts-batch';
const DUE = 'GET /quiz/due-review';
const FADING = 'GET /quiz/power-check';
const REVISIONS = 'GET /revision-schedule/due';

/**
 * Real time, so that a request can reach the service and its handler can run before a test goes
 * on.
 */
const passed = (ms = 20) => act(() => new Promise((resolve) => setTimeout(resolve, ms)));

/** A service with ten mistakes, four fading answers and two revisions; each answer takes a mistake away. */
function openApp() {
  // Falls with each save, and is read when a count is requested. Asked after six saved answers,
  // the service would say 4 instead of 10, which is how a wrong order shows.
  let mistakes = 10;
  const app = openStore({
    [SAVE]: async (request) => {
      const { attempts } = (await request.json()) as { attempts: Attempt[] };
      mistakes -= attempts.length;
      return {};
    },
    [DUE]: () => ({ body: { success: true, data: [], stats: { dueNow: mistakes } } }),
    [FADING]: { body: { success: true, data: [], stats: { fading: 4 } } },
    [REVISIONS]: { body: { success: true, data: { due: [{}, {}], upcoming: [] } } },
  });
  const { store } = app;
  registerReplayExecutor((entry) => sendQueuedWrite(store, entry));
  const signIn = (id: string) =>
    act(() => void store.dispatch(setCredentials({ user: { _id: id }, token: id })));
  signIn('a');
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>{children}</Provider>
  );
  const { result, unmount } = renderHook(useAttemptQueue, { wrapper });
  return {
    ...app,
    signIn,
    async answer(count: number) {
      // Ids start at q0 in each call, so a second call answers the first questions again.
      const attempts = Array.from({ length: count }, (_, at) => ({ questionId: `q${at}` }));
      result.current.addAttempt(...(attempts as Attempt[]));
      await act(() => result.current.drain());
    },
    async close() {
      unmount();
      await act(app.close);
    },
  };
}

/** The number that Today shows. Today requests the due revisions itself. */
async function baselineShown({ store }: Pick<ReturnType<typeof openStore>, 'store'>) {
  const { getDueRevisions } = revisionScheduleApi.endpoints;
  await store.dispatch(getDueRevisions.initiate(undefined, FORCE_REFETCH));
  return reviewBaseline(localDateKey());
}

test('the due reviews of a day are counted once, before the first answer is sent', async () => {
  const app = openApp();
  await app.answer(6);
  // Revisions haven't been counted yet.
  expect(reviewBaseline(localDateKey())).toBeNull();
  // 10 mistakes, 4 fading answers and 2 revisions.
  expect(await baselineShown(app)).toBe(16);
  await app.answer(1);
  // The day already has its numbers for both kinds that answers can complete, so the second batch
  // asks for nothing.
  expect(app.service.count(DUE)).toBe(1);
  expect(app.service.lines().indexOf(DUE)).toBeLessThan(app.service.lines().indexOf(SAVE));
  // Neither a later list, which holds only what is left, nor the list of one chapter changes the number.
  const { getDueReviewQuestions } = reviewApi.endpoints;
  // Three mistakes are left now, which makes seven done of ten and leaves the total alone.
  await app.store.dispatch(getDueReviewQuestions.initiate({ limit: 1 }, FORCE_REFETCH));
  expect(await baselineShown(app)).toBe(16);
  app.service.answers[DUE] = { body: { stats: { dueNow: 40 } } };
  await app.store.dispatch(getDueReviewQuestions.initiate({ topic: 'Rights' }, FORCE_REFETCH));
  expect(await baselineShown(app)).toBe(16);
  // More mistakes fall due during the day: the total rises. Seven reviews were done before, on this phone or another.
  await app.store.dispatch(getDueReviewQuestions.initiate({ limit: 1 }, FORCE_REFETCH));
  expect(await baselineShown(app)).toBe(7 + 40 + 6);
  await app.close();
});

test('what falls due while somebody reviews doesn’t take from what is done', async () => {
  const app = openApp();
  const { getDueReviewQuestions, getPowerCheckQuestions } = reviewApi.endpoints;
  // `from` drops the first ids, as if they had been answered, while `dueNow` may be larger than
  // the list.
  const due = (dueNow: number, from = 0) => {
    const ids = Array.from({ length: 12 - from }, (_, at) => `q${at + from}`);
    const data = ids.map((_id) => ({ question: { _id } }));
    return { body: { success: true, data, stats: { dueNow } } };
  };
  const read = (limit: number) =>
    app.store.dispatch(getDueReviewQuestions.initiate({ limit }, FORCE_REFETCH));
  app.service.answers[DUE] = due(12);
  await read(1);
  await app.store.dispatch(getPowerCheckQuestions.initiate({ limit: 1 }, FORCE_REFETCH));
  expect(await baselineShown(app)).toBe(12 + 6);

  // A stale list: requested before the answers were saved, it arrives after them.
  let arrive = () => {};
  app.service.answers[DUE] = () => new Promise((resolve) => (arrive = () => resolve(due(12))));
  const late = read(1);
  // The handler has to run first, or `arrive` would still be the empty function. The pause also
  // puts the start of this request clearly before the save, which marks its list as stale.
  await passed();
  await app.answer(8);
  arrive();
  await late;
  // If the eight answers were added to the 12 of this list, the total would be 26.
  expect(await baselineShown(app)).toBe(12 + 6);

  // At the same hour of the day before, 15 answers were wrong.
  app.service.answers[DUE] = due(19, 8);
  // A deck lists them first: next to the number that Today still shows, they would look done.
  await read(20);
  // A limit above 2 isn't taken for the number that Today shows.
  expect(await baselineShown(app)).toBe(12 + 6);
  await read(1);
  // Eight done and 19 due make 27 mistakes, against the 12 noted before.
  expect(await baselineShown(app)).toBe(8 + 19 + 6);

  // Nothing is reviewed twice, and what had to wait on the phone counts, too.
  const attempts = ['q7', 'q8', 'q9'].map((questionId) => ({ questionId }));
  // q7 was counted with the first eight and hasn't been listed since, so just q8 and q9 are added:
  // ten done.
  queueWrite({ ...currentOwner(), url: SAVE_ATTEMPTS, body: { attempts } });
  await act(replayWithPostponed);
  app.service.answers[DUE] = due(20, 10);
  await read(1);
  expect(await baselineShown(app)).toBe(10 + 20 + 6);
  await app.close();
});

// A short time limit: answers that wait until the count times out must fail this test.
test('answers are sent without waiting for the count', async () => {
  const app = openApp();
  let count = () => {};
  app.service.answers[DUE] = () =>
    new Promise((resolve) => (count = () => resolve({ body: { stats: { dueNow: 10 } } })));
  await app.answer(6);
  expect(app.service.count(SAVE)).toBe(1);
  expect(unsavedBatches()).toEqual([]);
  queueWrite({ ...currentOwner(), url: SAVE_ATTEMPTS, body: { attempts: [{ questionId: 'b' }] } });
  await act(replayWithPostponed);
  expect(app.service.count(SAVE)).toBe(2);
  // The first count is still running, and RTK Query doesn't start a second request for an entry
  // that is pending.
  expect(app.service.count(DUE)).toBe(1);
  count();
  await passed();
  // Requested before the saves, the late count still serves as the day's number of mistakes.
  expect(await baselineShown(app)).toBe(16);
  await app.close();
}, 4_000);

test.each([
  ['answers given offline', () => {}],
  [
    'the first answers after midnight',
    () => {
      const date = addDays(localDateKey(), -1);
      kv.setJSON('pl-today-review-baseline', { date, mistakes: 90, fading: 0, revisions: 0 });
    },
  ],
  [
    'what an earlier version has noted',
    () => kv.setJSON('pl-today-review-baseline', { date: localDateKey(), baseline: 90 }),
  ],
])('counted before they are sent: %s', async (_, prepare) => {
  const app = openApp();
  // Neither stored note may supply a number: one bears yesterday's date, the other today's but no
  // figure by kind. A 90 in the total would show that it was used.
  prepare();
  const attempts = [{ questionId: 'a' }, { questionId: 'b' }];
  queueWrite({ ...currentOwner(), url: SAVE_ATTEMPTS, body: { attempts } });
  await act(replayWithPostponed);
  expect(app.service.count(SAVE)).toBe(1);
  expect(app.service.lines().indexOf(DUE)).toBeLessThan(app.service.lines().indexOf(SAVE));
  // Counted after the two answers were saved, it would be 14.
  expect(await baselineShown(app)).toBe(16);
  await app.close();
});

test('the count of one user isn’t used for the next one', async () => {
  const app = openApp();
  await app.answer(1);
  let count = () => {};
  app.service.answers[DUE] = () =>
    new Promise((resolve) => (count = () => resolve({ body: { stats: { dueNow: 90 } } })));
  const { getDueReviewQuestions } = reviewApi.endpoints;
  const late = app.store.dispatch(getDueReviewQuestions.initiate({ limit: 1 }, FORCE_REFETCH));
  // The request has to be on its way for the first user before the second one signs in.
  await passed();
  app.signIn('b');
  expect(kv.getJSON('pl-today-review-baseline')).toBeNull();
  count();
  await late;
  // Neither the store's entry nor the current user matches the late answer any more, so its 90 is
  // dropped.
  expect(kv.getJSON('pl-today-review-baseline')).toBeNull();
  await app.close();
});
