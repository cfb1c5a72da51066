/*
 * Runs the hook that puts together the day's session against a real store whose service is faked,
 * and looks at the requests sent, the deck opened and the dialogs shown. Before each test a new
 * store gets default answers, which a test may replace line by line before it starts a session.
 * Navigation is mocked, so the deck is read from the parameters of the last call.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { questionsApi } from '../../../api/questionsApi';
import type { Attempt } from '../../../api/shapes/quiz';
import { currentDialog, dialog } from '../../../core/dialog';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { setCredentials } from '../../../core/session/authSlice';
import { readQuizSession, saveQuizSession } from '../../../questions/quizSessions';
import { saveDailyGoal } from '../../../questions/questionGoals';
import { sessionShares } from './todaysSession';
import { useTodaysSession } from './useTodaysSession';

const DUE = 'GET /quiz/due-review';
const WEAK = 'GET /quiz/weak-topics';
const DEAL = 'POST /profile/random-questions/me';
const SAVE = 'POST /quiz/save-attempts-batch';

// The goal is held between 10 and 30, then 40% and 30% of it are rounded: 12 gives 4.8 and 3.6, so
// 5 and 4. The shares stop at 8 and 6, so a size of 30 gets these instead of 12 and 9.
test.each([
  [1, 10, 4, 3],
  [2.5, 10, 4, 3],
  [12, 12, 5, 4],
  // Halves are rounded up.
  [15, 15, 6, 5],
  [20, 20, 8, 6],
  [500, 30, 8, 6],
])('a goal of %d makes a session of %i: %i due, %i of the weakest topic', (goal, ...shares) => {
  const { size, due, weakest } = sessionShares(goal);
  expect([size, due, weakest]).toEqual(shares);
});

interface Dealing {
  limit: number;
  filterTopic?: string;
  excludeIds?: string[];
}

/**
 * The mock is shared by all tests here, so its calls are cleared before each one. Otherwise a deck
 * opened earlier would pass for the current one.
 */
const opened = jest.spyOn(navigationRef, 'navigate').mockImplementation(() => {});
let phone: ReturnType<typeof openStore>;
/** Bodies of the requests for unsolved questions. */
let dealings: Dealing[];

/**
 * The ids are the name and an index, such as due0, so that a deck's ids tell which request each
 * question came from.
 */
const named = (name: string, count: number) =>
  Array.from({ length: count }, (_, index) => ({ _id: `${name}${index}` }));
const answered = (data: unknown) => ({ body: { success: true, data } });
const meta = { mainTopic: 'Polity', topic: 'Courts', subTopic: 'Appeals', subTopicId: 'appeals' };

beforeEach(() => {
  opened.mockClear();
  dialog.close();
  dealings = [];
  phone = openStore({
    [DUE]: ({ url }) =>
      answered(
        named('due', Number(new URL(url).searchParams.get('limit'))).map((question) => ({
          question,
          meta,
        })),
      ),
    [WEAK]: answered([{ mainTopic: 'Polity', topic: 'Rights' }]),
    [DEAL]: async (request) => {
      const asked = (await request.json()) as Dealing;
      // Kept so that a test can check the limit, topic and exclusions of each request, which the
      // list of request lines doesn't show.
      dealings.push(asked);
      // Returns a question that the request excluded.
      const questions = asked.filterTopic
        ? named('weak', asked.limit)
        : [{ _id: 'due0' }, ...named('other', asked.limit - 1)];
      return answered({ questions, returned: questions.length });
    },
  });
  phone.store.dispatch(setCredentials({ user: { _id: 'me' }, token: 'token' }));
});
afterEach(() => phone.close());

async function start() {
  const { result } = renderHook(useTodaysSession, { wrapper: inScreen(phone).wrapper });
  // Started twice in a row, like a double tap. The first test lists the exact requests, so a
  // second run would show up there.
  act(() => {
    result.current.start();
    result.current.start();
  });
  expect(result.current.starting).toBe(true);
  // The hook reports the end of a start whether a deck was opened or a dialog shown, so this works
  // for both outcomes.
  await waitFor(() => expect(result.current.starting).toBe(false));
}
/**
 * Reads the last deck opened. It throws if nothing was opened, which fails the test.
 */
const deck = () => {
  const [route, params] = opened.mock.calls.at(-1) as unknown as [
    string,
    { questions: Record<string, unknown>[]; meta: object },
  ];
  expect(route).toBe('QuizRunner');
  return { ...params, ids: params.questions.map(({ _id }) => _id) };
};

test('due questions, the weakest topic, then others: each once, and none is answered yet', async () => {
  // A goal of 10 makes shares of 4 due and 3 of the weakest topic, which leaves 3 for the others.
  saveDailyGoal('10');
  // An earlier, half-finished session with the first question. It has to be gone after the start,
  // or the question would appear as answered already.
  saveQuizSession('mixed|due0', { index: 3, selected: { due0: 1 }, statusMap: { due0: 'wrong' } });
  await start();
  // Health checks are left out, as they aren't part of the session's own requests.
  expect(phone.service.lines().filter((line) => line !== 'GET /health')).toEqual([
    DUE,
    WEAK,
    DEAL,
    DEAL,
  ]);
  expect(dealings).toEqual([
    { questionType: 'undone', limit: 3, filterMainTopic: 'Polity', filterTopic: 'Rights' },
    {
      questionType: 'undone',
      limit: 3,
      excludeIds: ['due0', 'due1', 'due2', 'due3', 'weak0', 'weak1', 'weak2'],
    },
  ]);
  const { ids, questions, meta } = deck();
  // The last request returns due0 again along with other0 and other1. The repeated question is
  // dropped and not replaced, so the deck has 9 questions instead of 10.
  expect(ids).toEqual([...dealings[1]!.excludeIds!, 'other0', 'other1']);
  // The place that comes beside a due question in the answer must have been copied onto the
  // question itself.
  expect(questions[0]).toMatchObject({ _subTopicId: 'appeals', _collectionName: 'Polity' });
  expect(meta).toMatchObject({ topic: 'Focus: Rights', subTopicId: '' });
  expect(readQuizSession('mixed|due0')).toBeNull();
});

test('the weakest topic is no focus if all of its questions are answered', async () => {
  // No question comes back for the topic, so the title must not name it, although the service did
  // report a weakest topic.
  phone.service.answers[DEAL] = async (request) => {
    const { filterTopic, limit } = (await request.json()) as Dealing;
    return answered({ questions: filterTopic ? [] : named('other', limit) });
  };
  await start();
  expect(deck().meta).toMatchObject({ topic: 'Smart mix' });
});

test('without a connection the due questions of the last time do, but for those just answered', async () => {
  await start();
  // The first start has filled the cache with due0 to due7. From here on all these requests fail,
  // including the one that saves the attempts.
  for (const line of [DUE, WEAK, DEAL, SAVE]) phone.service.answers[line] = 'unreachable';
  const attempts = ['due0', 'due2'].map((questionId) => ({ questionId }) as Attempt);
  // Although saving can't reach the service, the two answered questions must leave the cached due
  // ones: 8 less 2 makes the 6 expected below.
  await phone.store.dispatch(questionsApi.endpoints.saveAttemptsBatch.initiate({ attempts }));
  await start();
  expect(deck().ids).toEqual(['due1', 'due3', 'due4', 'due5', 'due6', 'due7']);
});

test('on a connection that hangs, the session begins with what there is', async () => {
  phone.service.answers[DEAL] = () => {
    // Moves the clock 40 seconds on during the first request for unsolved questions, as if it had
    // hung that long. The session must then give up on the second request and open with the 8 due
    // questions.
    jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 40_000);
    return 'unreachable';
  };
  await start();
  // Restored before the checks, so that a failing one doesn't leave the clock stopped for later
  // tests.
  jest.mocked(Date.now).mockRestore();
  expect(phone.service.count(DEAL)).toBe(1);
  expect(deck().ids).toHaveLength(8);
});

test('an empty session says whether there is nothing, or no telling', async () => {
  // With nothing due and no weakest topic, the result rests on the request for unsolved questions
  // alone: an empty answer is good news, a failed one an error.
  for (const line of [DUE, WEAK]) phone.service.answers[line] = answered([]);
  phone.service.answers[DEAL] = answered({ questions: [], returned: 0 });
  await start();
  expect(currentDialog()).toMatchObject({ title: 'Nothing to practice now', variant: 'info' });

  phone.service.answers[DEAL] = 'unreachable';
  await start();
  expect(currentDialog()).toMatchObject({
    title: "Today's Session",
    message: "You're offline. Connect to the internet and try again.",
    variant: 'danger',
  });
  // Covers both starts: an empty session must never open the quiz.
  expect(opened).not.toHaveBeenCalled();
});
