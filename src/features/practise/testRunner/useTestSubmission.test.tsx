/*
 * Runs the submission hook against a scripted service and a real store, and checks what is sent,
 * in which order, and what waits on the phone. `open` signs a user in and renders the hook,
 * `submit` and `retake` hand it a scored summary, and the assertions read the requests through
 * `app.service` or the stored writes through `queuedFor`. The cases turn on three things: whether
 * the service answers, whether the test is a weekly paper, and who is signed in.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { testEntry } from '../../../api/shapes/profile';
import type { Question } from '../../../api/shapes/questions';
import { attempt } from '../../../api/shapes/quiz';
import { weeklySubmission, type WeeklyTestRef } from '../../../api/shapes/weekly';
import { currentDialog, dialog } from '../../../core/dialog';
import { queuedFor } from '../../../core/offline/queueStore';
import { setCredentials } from '../../../core/session/authSlice';
import { useAttemptQueue } from '../../../questions/useAttemptQueue';
import { scoreTest } from './scoreTest';
import { useTestSubmission } from './useTestSubmission';

/**
 * Method and path together are the key both for scripting an answer and for finding the requests
 * that were sent.
 */
const BATCH = 'POST /quiz/save-attempts-batch';
const ENTRY = 'POST /profile/test-history';
const PAPER = 'POST /quiz/weekly/submit';
const DONE = { body: { success: true } };

/**
 * What a question lacks is taken from here: `b` has no topic of its own and is saved under
 * `custom-test` and `All subjects`.
 */
const meta = {
  mainTopic: '',
  topic: 'Mixed',
  subTopic: '',
  subTopicId: 'custom-test',
  collectionName: 'All subjects',
  type: 'subject',
} as const;
const own = { _subTopicId: 'f'.repeat(24), _mainTopic: 'History', _topic: 'Revolts', _exam: 'PSC' };
/**
 * Each question covers one case: `a` carries all its details, `b` has no known answer, so any
 * choice is wrong and the correct one is sent as -1, and `c` is never answered.
 */
const questions: Question[] = [
  { _id: 'a', options: ['x', 'y'], answerIndex: 1, difficulty: 'HARD', type: 'MATCH', ...own },
  { _id: 'b', options: ['x', 'y'] },
  { _id: 'c', options: ['x', 'y'], answerIndex: 0 },
];
/**
 * The times have fractions to show the rounding: 1200.4 is sent as 1200. The total is measured
 * apart from the start and end, which lie 90 seconds from each other.
 */
const summary = (answers: Record<string, number>) =>
  scoreTest({
    questions,
    meta,
    answers,
    flags: new Set<string>(),
    time: { total: 60_000.4, byQuestion: { a: 1200.4 } },
    startedAt: 1_000,
    endedAt: 91_000,
  });

const onStored = jest.fn();
let app: ReturnType<typeof openStore>;
afterEach(() => app.close());

/**
 * Given answers replace the successful ones. An empty `user` leaves the store signed out. Signing
 * in comes before rendering, as the hook notes the owner of the test on its first render.
 */
function open(answers: Parameters<typeof openStore>[0], paper?: WeeklyTestRef, user = 'me') {
  dialog.close();
  app = openStore({ [BATCH]: DONE, [ENTRY]: DONE, ...answers });
  if (user) app.store.dispatch(setCredentials({ user: { _id: user }, token: 'token' }));
  const { wrapper, leave } = inScreen(app);
  const { result, unmount } = renderHook(
    () => {
      const queue = useAttemptQueue();
      const [weeklyTest, setWeeklyTest] = useState(paper);
      // Stands in for the screen that holds the paper: once it is marked as taken, the hook
      // renders again and a retake sees it.
      const onPaperTaken = () => setWeeklyTest({ ...paper!, isTaken: true });
      const test = { title: 'Test', weeklyTest, queue, onStored, onPaperTaken };
      return { queue, ...useTestSubmission(test) };
    },
    { wrapper },
  );
  const submit = (answered: Record<string, number>) =>
    act(() => result.current.submit(summary(answered)));
  return {
    result,
    submit,
    unmount,
    leave,
    // The new owner is set in an `act` of its own, so that `submit` then reads the hook's next
    // render. Within one `act` it would still use the previous owner.
    retake(answered: Record<string, number>) {
      act(() => result.current.beginAgain());
      return submit(answered);
    },
  };
}

/**
 * Reads `app` when it is called, so it sees the requests of the current test in the order they
 * were sent.
 */
const bodies = (line: string) =>
  app.service.sent.filter((request) => request.line === line).map(({ body }) => JSON.parse(body));

test('the answers go first, each with its own place, then the mixed test with that of its deck', async () => {
  const { result, submit } = open({});
  await submit({ a: 1, b: 0 });
  // The order matters: the queue of answers is emptied before the record of the whole test goes
  // out.
  expect(app.service.lines().filter((line) => !line.startsWith('GET'))).toEqual([BATCH, ENTRY]);

  const [{ attempts }] = bodies(BATCH);
  // Parsing has to give back the same value, so a field that the shape drops or changes fails the
  // test.
  expect(attempts.map((one: unknown) => attempt.parse(one))).toEqual(attempts);
  expect(attempts).toMatchObject([
    {
      userId: 'me',
      questionId: 'a',
      subTopicId: own._subTopicId,
      mainTopic: 'History',
      isCorrect: true,
      selectedAnswer: 1,
      correctAnswer: 1,
      timeSpentMs: 1200,
      source: 'test',
      difficulty: 'HARD',
      questionFormat: 'MATCH',
      exam: 'PSC',
    },
    {
      questionId: 'b',
      subTopicId: 'custom-test',
      mainTopic: 'All subjects',
      isCorrect: false,
      selectedAnswer: 0,
      correctAnswer: -1,
      timeSpentMs: 0,
    },
  ]);

  const [entry] = bodies(ENTRY);
  expect(testEntry.parse(entry)).toEqual(entry);
  // One right, one wrong and one left of three: accuracy is 1/3 or 33.33, the score 1 − 0.25 =
  // 0.75, and 0.75 of 3 is 25 percent. `exam` comes from question `a`, as the deck names none.
  expect(entry).toMatchObject({
    subTopicId: 'custom-test',
    mainTopic: 'All subjects',
    subTopic: 'Mixed',
    exam: 'PSC',
    totalQuestions: 3,
    correctCount: 1,
    wrongCount: 1,
    unattemptedCount: 1,
    accuracy: 33.33,
    score: 0.75,
    maxScore: 3,
    percentageScore: 25,
    totalTimeMs: 60_000,
    testStartTime: 1_000,
    testEndTime: 91_000,
    questionResults: [
      { questionId: 'a', isCorrect: true, timeSpent: 1200 },
      { questionId: 'b', selectedAnswer: 0, correctAnswer: -1, isCorrect: false },
      { questionId: 'c', selectedAnswer: null, isUnattempted: true },
    ],
  });
  expect(result.current).toMatchObject({ isSubmitting: false });
});

test('a refused test waits on the phone with its answers', async () => {
  const refused = { status: 400, body: { message: 'This exam is closed.' } };
  const { result, submit } = open({ [BATCH]: refused, [ENTRY]: refused });
  await submit({ a: 1 });
  expect(result.current.isSubmitting).toBe(false);
  // Nothing is unsaved in memory because the refused answers have moved to the phone's storage,
  // where the next lines find the very bodies that were sent.
  expect(result.current.queue.hasUnsaved()).toBe(false);
  expect(queuedFor('/quiz/save-attempts-batch')).toEqual(bodies(BATCH));
  expect(queuedFor('/profile/test-history')).toEqual(bodies(ENTRY));
  expect(onStored).toHaveBeenCalled();
});

test('a weekly paper is submitted as such, and left empty it stays open', async () => {
  const { submit } = open(
    { [PAPER]: { body: { success: true, data: { notAttempted: true } } } },
    { variant: 'hard', weekIndex: 7 },
  );
  // Without answers there is no batch, so the paper is the one request left once the health check
  // is set aside.
  await submit({});
  expect(app.service.lines().filter((line) => line !== 'GET /health')).toEqual([PAPER]);
  const [paper] = bodies(PAPER);
  expect(weeklySubmission.parse(paper)).toEqual(paper);
  expect(paper).toMatchObject({ variant: 'hard', weekIndex: 7, testEndTime: 91_000 });
  expect(currentDialog()?.title).toBe('Paper still open');
});

test('the news of an empty paper covers nothing that was opened meanwhile', async () => {
  const empty = { body: { success: true, data: { notAttempted: true } } };
  const { submit, leave } = open({ [PAPER]: empty }, { variant: 'hard', weekIndex: 7 });
  // The screen is left before the submission. The paper is still sent once; just the dialog is
  // held back.
  act(leave);
  await submit({});
  expect([app.service.count(PAPER), currentDialog()]).toEqual([1, null]);
});

describe('a weekly paper that is taken again', () => {
  const paper = { variant: 'hard', weekIndex: 7 } as const;
  const empty = { body: { success: true, data: { notAttempted: true } } };
  const refused = { status: 500 };

  // The last column counts the requests for the paper over one submission and two retakes. A paper
  // with answers is taken once it is stored, even if the service refuses it, hence 1. One marked
  // as taken from the start gives 0, and one left empty never becomes taken, so it is sent all 3
  // times.
  test.each([
    ['once it is accepted', DONE, paper, { a: 1 }, 1],
    ['after a new start of the app', DONE, { ...paper, isTaken: true }, { a: 1 }, 0],
    ['unless nothing was answered', empty, paper, {}, 3],
    ['while the service refuses it', refused, paper, { a: 1 }, 1],
  ] as const)('sends only its answers %s', async (_, answer, opened, answered, count) => {
    const test = open({ [PAPER]: answer }, opened);
    await test.submit(answered);
    await test.retake(answered);
    await test.retake(answered);
    expect(app.service.count(PAPER)).toBe(count);
    // The answers of a retake are saved each time, so three rounds make three batches, or none if
    // nothing was answered.
    expect(bodies(BATCH)).toHaveLength('a' in answered ? 3 : 0);
    // A weekly paper has its own record and never becomes an entry of the test history.
    expect(app.service.count(ENTRY)).toBe(0);
  });

  test('waits for a connection once, and its answers each time', async () => {
    const test = open({ [BATCH]: 'unreachable', [PAPER]: 'unreachable' }, paper);
    await test.submit({ a: 1 });
    await test.retake({ a: 0 });
    // Storing the paper on the phone already counts as taking it, so the retake adds a second
    // batch of answers but no second paper.
    expect(queuedFor('/quiz/weekly/submit')).toHaveLength(1);
    expect(queuedFor('/quiz/save-attempts-batch')).toHaveLength(2);
  });

  test('is never submitted for the next user', async () => {
    const test = open({ [PAPER]: empty }, paper);
    // Submitted empty, the paper stays open, so what stops the retake from sending it is the
    // change of user and not `isTaken`.
    await test.submit({});
    act(() => void app.store.dispatch(setCredentials({ user: { _id: 'next' }, token: 'other' })));
    await test.retake({ a: 1 });
    expect(app.service.count(PAPER)).toBe(1);
    // The one batch is the retake's, under the new user's id, because the empty submission had no
    // answers to send.
    expect(bodies(BATCH)).toMatchObject([{ attempts: [{ userId: 'next' }] }]);
  });
});

test.each([
  ['a test', '/profile/test-history', undefined],
  ['a weekly paper', '/quiz/weekly/submit', { variant: 'hard', weekIndex: 7 } as const],
])('without a connection %s waits with its answers', async (_, path, weeklyTest) => {
  const away = { [BATCH]: 'unreachable', [ENTRY]: 'unreachable', [PAPER]: 'unreachable' } as const;
  const { result, submit } = open(away, weeklyTest);
  await submit({ a: 1 });
  expect(result.current).toMatchObject({ isSubmitting: false });
  expect(queuedFor('/quiz/save-attempts-batch')).toMatchObject([
    { attempts: [{ questionId: 'a' }] },
  ]);
  // Both kinds of record carry the end of the test, so one check fits the history entry and the
  // weekly paper.
  expect(queuedFor(path)).toMatchObject([{ testEndTime: 91_000 }]);
});

test('the test of a guest stays on the phone', async () => {
  const { result, submit } = open({}, undefined, '');
  await submit({ a: 1 });
  expect(result.current).toMatchObject({ isSubmitting: false });
  // For a guest `submit` reports the test as stored and returns before anything is queued or sent.
  expect(app.service.sent).toEqual([]);
});
