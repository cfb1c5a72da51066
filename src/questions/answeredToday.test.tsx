/*
 * Runs the hooks that count today's and yesterday's answers in a real store, against a service
 * whose replies each test scripts. The tests let a day's report, saved or queued answers and
 * stored snapshots arrive in awkward orders, then check the figure a screen would show. The store
 * is opened anew before each test and closed after it, so cached reports don't carry over. `open`
 * renders the hooks and records each change of the figure, which lets a test catch a value that
 * was visible for one render only.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { emptyQueue } from '../../jest/emptyQueue';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { questionsApi } from '../api/questionsApi';
import { reportApi } from '../api/reportApi';
import type { Attempt } from '../api/shapes/quiz';
import { monthAway } from '../core/calendar';
import { addDays, localDateKey } from '../core/dates';
import { saveQuerySnapshot } from '../core/requests/querySnapshots';
import { setCredentials } from '../core/session/authSlice';
import { useAnsweredToday, useTodaysReport } from './answeredToday';
import { useAnsweredDays } from './useAnsweredDays';

/**
 * These strings are the keys under which the service looks up its scripted reply and counts
 * requests.
 */
const REPORT = 'GET /report';
const SAVE = 'POST /quiz/save-attempts-batch';

let opened: ReturnType<typeof openStore>;

beforeEach(() => {
  // Saving succeeds unless a test sets another reply for `SAVE`.
  opened = openStore({ [SAVE]: { body: {} } });
  opened.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'a' }));
});
// Closing may still update mounted hooks, so it runs inside `act`.
afterEach(() => act(opened.close));

/**
 * Every attempted question is also correct, so `right` has to move in step with `answers`.
 */
const report = (attempted: number, streak = 0) => ({
  success: true,
  data: { summary: { attempted, correct: attempted }, streak: { current: streak } },
});

function open() {
  const { wrapper } = inScreen(opened);
  const shown: (number | null)[] = [];
  const { result } = renderHook(
    () => {
      const report = useTodaysReport();
      const today = useAnsweredToday(report);
      const answers = today && today.answers;
      // This runs during the render, so even a value replaced at once is kept. Equal neighbours
      // are merged: a list such as null, 12, 15 means that nothing else was shown in between.
      if (answers !== shown.at(-1)) shown.push(answers);
      return { today, isFetching: report.isFetching };
    },
    { wrapper },
  );
  return {
    shown,
    // A getter, because `result.current` is replaced at each render and a copied value would stay
    // at the first one.
    today: () => result.current.today,
    isAsking: () => result.current.isFetching,
  };
}

/**
 * Saves that many right answers through the same mutation as the app, so the phone's own count of
 * answers missing from the report changes too.
 */
const answer = (count: number) => {
  const attempts = Array.from({ length: count }, () => ({ isCorrect: true })) as Attempt[];
  const { saveAttemptsBatch } = questionsApi.endpoints;
  return act(async () => {
    await opened.store.dispatch(saveAttemptsBatch.initiate({ attempts }));
    // The store notifies its subscribers in the next frame.
    await new Promise((resolve) => setTimeout(resolve, 20));
  });
};

test('the figure never drops when a report comes that lacks the last answers', async () => {
  const late: (() => void)[] = [];
  let known = 12;
  opened.service.answers[REPORT] = () => {
    // The body is fixed when the request comes in, not when it is released. A report asked for
    // while `known` is 12 still says 12 if it is let go after more answers were saved.
    const body = report(known, 3);
    return new Promise((resolve) => late.push(() => resolve({ body })));
  };
  const { shown, today, isAsking } = open();
  await waitFor(() => expect(late).toHaveLength(1));
  await act(async () => late.shift()!());
  await waitFor(() => expect(shown).toEqual([null, 12]));

  // The first answer triggers a refetch, which the next answers overtake.
  await answer(1);
  await waitFor(() => expect([late.length, isAsking()]).toEqual([1, true]));
  // The second request already holds its 12, so only a third one can report 15.
  known = 15;
  await answer(2);
  await act(async () => late.shift()!());
  // The overtaken report doesn't settle the matter: once it has landed, another request must
  // follow without any further answer.
  await waitFor(() => expect(late).toHaveLength(1));
  await act(async () => late.shift()!());
  await waitFor(() => expect(isAsking()).toBe(false));
  expect(opened.service.count(REPORT)).toBe(3);
  // The late 12 is missing from the list because `useNeverFewer` held 15 over it.
  expect(shown).toEqual([null, 12, 13, 15]);
  expect(today()).toMatchObject({ right: 15, streak: 3 });
});

test('a report that the service made before the last answers is replaced a minute later', async () => {
  // The fake clock also moves along with real time; otherwise `waitFor` and the short pause in
  // `answer` would hang.
  jest.useFakeTimers({ advanceTimers: true });
  opened.service.answers[REPORT] = { body: report(12) };
  const { shown, isAsking } = open();
  await waitFor(() => expect(shown).toEqual([null, 12]));
  await answer(3);
  // The refetch after the save says 12 again, fewer than the 15 on screen. That difference starts
  // the timer of `MAX_REPORT_AGE_MS`.
  await waitFor(() => expect([opened.service.count(REPORT), isAsking()]).toEqual([2, false]));
  // One of them was a repeat, which this service doesn't count.
  opened.service.answers[REPORT] = { body: report(14) };
  // After 50 seconds the timer hasn't run out, so 15 stays although the service would now say 14.
  await act(() => jest.advanceTimersByTimeAsync(50_000));
  expect(shown).toEqual([null, 12, 15]);
  // At 62 seconds the third report has been requested. It came more than a minute after the last
  // save, so it can't lack those answers, and its lower figure is accepted.
  await act(() => jest.advanceTimersByTimeAsync(12_000));
  await waitFor(() => expect(shown).toEqual([null, 12, 15, 14]));
  // Once the shown figure equals the report's, no timer is set again: the count stays at three
  // requests.
  await act(() => jest.advanceTimersByTimeAsync(200_000));
  expect(opened.service.count(REPORT)).toBe(3);
  jest.useRealTimers();
});

test('queued answers count once, before and after they are sent', async () => {
  opened.service.answers[REPORT] = { body: report(0, 3) };
  const { shown, today } = open();
  await waitFor(() => expect(today()).toMatchObject({ answers: 0, streak: 3 }));
  opened.service.answers[SAVE] = 'unreachable';
  await answer(2);
  // The report has no answers of today, so the first one adds a day to the streak: 3 + 1 = 4.
  expect(today()).toMatchObject({ answers: 2, streak: 4 });
  act(emptyQueue);
  // Counting the answers twice would append a 4, and losing them on the way a 0.
  expect(shown).toEqual([null, 0, 2]);
});

// Each row gives the report's failure, the age in days of the only snapshot (null for none) and
// the expected figures. The snapshot has 7 answers and a streak of 4. From yesterday, it gives 0 +
// 2 answers and a streak of 4 + 1 = 5; from two days ago, the streak restarts at 0 + 1. Today's
// own gives 7 + 2 = 9 and leaves the streak at 4, as today was already in it. After a refusal no
// snapshot is used, since the error isn't marked as offline.
test.each([
  ['a refusal', { status: 500 }, 1, null],
  ['no connection', 'unreachable' as const, 1, { answers: 2, streak: 5 }],
  ['no connection for two days', 'unreachable' as const, 2, { answers: 2, streak: 1 }],
  ['no connection on a new phone', 'unreachable' as const, null, null],
  // The request cache has dropped the report, but the phone still has its snapshot.
  ['no connection since this morning', 'unreachable' as const, 0, { answers: 9, streak: 4 }],
])('a day with %s', async (_what, failure, daysAgo, known) => {
  if (daysAgo !== null) {
    // These must equal what `argsFor` builds for that day, offset included, as the snapshot is
    // read back with those arguments.
    const args = { period: 'day', date: addDays(localDateKey(), -daysAgo), tzOffset: -330 };
    const kept = { ...report(7, 4), answeredAt: Date.now() - 86_400_000 * daysAgo };
    saveQuerySnapshot('getStudyReport', args, kept);
  }
  opened.service.answers[REPORT] = failure;
  opened.service.answers[SAVE] = 'unreachable';
  const { today, isAsking } = open();
  // Without this, the later wait for the end of the request could pass before it had begun.
  await waitFor(() => expect(isAsking()).toBe(true));
  await answer(2);
  await waitFor(() => expect(isAsking()).toBe(false));
  // The figure is null during loading as well, so the check for null means something only after
  // the request has failed.
  if (known) await waitFor(() => expect(today()).toMatchObject(known));
  else expect(today()).toBeNull();
});

test('answers from another phone appear in all figures of today at once', async () => {
  let attempted = 0;
  const buckets = () => [{ key: localDateKey(), attempted, correct: attempted }];
  // One reply serves both kinds of report: the day's figure is read from `summary`, the longer
  // one's from `buckets`. Being a function, it uses the value of `attempted` at each request.
  opened.service.answers[REPORT] = () => ({
    body: { data: { summary: { attempted }, buckets: buckets(), streak: { current: 1 } } },
  });
  const { wrapper } = inScreen(opened);
  // This list is empty, so the 6 answers expected below can only come from a report.
  const asked = { data: [], answeredAt: Date.now() } as never;
  let skip = true;
  const { result, rerender } = renderHook(
    () => ({
      today: useAnsweredToday(useTodaysReport()),
      days: useAnsweredDays(asked, { skip }).days,
    }),
    { wrapper },
  );
  await waitFor(() => expect(result.current.today?.answers).toBe(0));
  // The count changes before the second hook may ask, so its report has 6 while today's cached one
  // still says 0. Nothing was saved on this phone: only a refetch can bring today's figure to 6.
  attempted = 6;
  skip = false;
  rerender({});
  await waitFor(() => expect(result.current.today?.answers).toBe(6));
  expect(result.current.days).toMatchObject([{ totalQuestions: 6 }]);
});

// Each row has the month's count for yesterday and the expected result. The day's own snapshot
// says 12, so the larger of the two is expected: 12 over 3, but 14 over 12.
test.each([
  // The month's report came yesterday morning; then, in the evening.
  [3, 12],
  [14, 14],
])('without a connection, yesterday has its latest known count', async (ofMonth, answers) => {
  const [today, yesterday] = [localDateKey(), addDays(localDateKey(), -1)];
  // Both reports carry this same moment, so their age can't tell which one is the later.
  const answeredAt = Date.now() - 86_400_000;
  const summary = { attempted: 12, correct: 9 };
  const ofDay = { period: 'day', date: yesterday, tzOffset: -330 };
  saveQuerySnapshot('getStudyReport', ofDay, { data: { summary }, answeredAt });
  const buckets = [{ key: yesterday, attempted: ofMonth, correct: ofMonth }];
  const ofItsMonth = { date: monthAway(yesterday, 0), tzOffset: -330 };
  const kept = { data: { buckets }, answeredAt } as never;
  const { upsertQueryData } = reportApi.util;
  // Puts the month's report into the request cache as if it had been fetched, whereas the day's
  // report exists only as a snapshot.
  await act(() => opened.store.dispatch(upsertQueryData('getMonthReport', ofItsMonth, kept)));
  opened.service.answers[REPORT] = 'unreachable';
  const { wrapper } = inScreen(opened);
  const asked = { data: [], answeredAt } as never;
  const { result } = renderHook(() => useAnsweredDays(asked, { skip: false }), { wrapper });
  // Makes the cached reports outdated while the service can't be reached, so the figures have to
  // survive a failed refetch.
  act(() => void opened.store.dispatch(reportApi.util.invalidateTags(['DailyProgress'])));
  await waitFor(() => expect(result.current.days).toHaveLength(2));
  // Today gets a row with 0 even though no report of it ever came.
  expect(result.current.days).toMatchObject([
    { date: yesterday, totalQuestions: answers },
    { date: today, totalQuestions: 0 },
  ]);
});
