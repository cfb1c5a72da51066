/*
 * Runs the whole screen against a store with scripted service answers and a fake clock. The tests
 * press chips and buttons by their labels, then check the texts shown, the parameters sent and the
 * decks opened. `beforeEach` sets up a signed-in user and default answers; a test replaces single
 * answers in `app.service.answers`, before `open()` if the first load is to see them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { questionsApi } from '../../../api/questionsApi';
import type { Attempt } from '../../../api/shapes/quiz';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { setCredentials } from '../../../core/session/authSlice';
import { openDealt } from '../../../questions/useDeck';
import { PracticeByStatusScreen } from './PracticeByStatusScreen';

// Only `openDealt` is replaced, so that a started set is recorded and the screen stays in front
// for further presses.
jest.mock('../../../questions/useDeck', () => ({
  ...jest.requireActual<object>('../../../questions/useDeck'),
  openDealt: jest.fn(),
}));

const COUNTS = 'GET /profile/random-question-counts/me';
const SET = 'GET /profile/random-questions/me';
const SAVE = 'POST /quiz/save-attempts-batch';

const SYLLABUS = { body: { categories: { subject: [{ mainTopic: 'Polity' }] } } };

let app: ReturnType<typeof openStore>;
/**
 * The query of each request for a set, in order, as long as a test keeps the default answer for
 * `SET`.
 */
let asked: URLSearchParams[];

const counts = (wrong: number, undone = 1234) => ({
  body: { success: true, data: { wrong, correct: 7, weak: 1, undone, weakGraduatedWeek: 2 } },
});
const dealt = (...ids: string[]) => ({
  body: { success: true, data: { questions: ids.map((_id) => ({ _id })), returned: ids.length } },
});

/**
 * The delay starts when the returned function is called, not when the test assigns it.
 */
const later =
  <Answer,>(answer: Answer, ms: number) =>
  () =>
    new Promise<Answer>((resolve) => setTimeout(() => resolve(answer), ms));

/**
 * Moves the fake clock inside `act`, so that timers, promises and the renders they cause are done
 * before the next check.
 */
const pass = (ms = 100) => act(() => jest.advanceTimersByTimeAsync(ms));
const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => {
  fireEvent.press(button(name));
  return pass();
};
const says = (text: string | RegExp) => screen.queryAllByText(text).length > 0;
/**
 * Mode and pool of each opened deck; the pool is read from the deck's `subTopicId`, such as
 * `random-wrong`.
 */
const opened = () =>
  jest.mocked(openDealt).mock.calls.map(([mode, { meta }]) => [mode, meta?.subTopicId]);

async function open() {
  const { wrapper, leave } = inScreen(app);
  render(<PracticeByStatusScreen />, { wrapper });
  // The screen's parts are mounted one after the other.
  for (let part = 0; part < 12; part++) await pass();
  return {
    leave: () => act(leave),
    async goBack() {
      act(() => navigationRef.goBack());
      await pass(1000);
    },
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  // The mock is shared by the tests in this file, so calls from an earlier one must be forgotten.
  jest.mocked(openDealt).mockClear();
  asked = [];
  app = openStore({
    [COUNTS]: counts(3),
    [SET]: (request: Request) => {
      asked.push(new URL(request.url).searchParams);
      return dealt('a');
    },
    [SAVE]: { body: { success: true } },
    'GET /auth/categories': SYLLABUS,
  });
  app.store.dispatch(setCredentials({ user: { _id: 'me' }, token: 'a' }));
});
afterEach(async () => {
  // Real timers come back first: nobody advances the fake clock while the store closes.
  jest.useRealTimers();
  await act(app.close);
});

test('a set is asked for by the filters that its pool knows', async () => {
  await open();
  for (const chip of ['3 days+', '10s+', '5+', 'Polity']) await press(chip);
  await press('Practice: Unsolved Questions');
  await press('Test: Wrong Questions');
  // All four chips are on for both requests, but only the subject goes with the unsolved pool.
  // Days, seconds and attempts are sent just for questions already answered.
  expect(asked.map((params) => Object.fromEntries(params))).toEqual([
    { questionType: 'undone', limit: '50', filterMainTopics: 'Polity' },
    {
      questionType: 'wrong',
      limit: '50',
      filterMainTopics: 'Polity',
      notPracticedDays: '3',
      minTimeSpentSec: '10',
      minAttempts: '5',
    },
  ]);
  expect(opened()).toEqual([
    ['practice', 'random-undone'],
    ['test', 'random-wrong'],
  ]);
});

test('a set opens although the subjects came while it was being fetched', async () => {
  // Opening and pressing take about 1.3 s, so the subjects are still missing at the press. They
  // arrive during the next 3 s, while the set is pending, and the set arrives in the 3 s after
  // that. If the new filter row remounted the pools, the set would be lost.
  app.service.answers['GET /auth/categories'] = later(SYLLABUS, 3000);
  app.service.answers[SET] = later(dealt('a'), 5000);
  await open();
  await press('Practice: Wrong Questions');
  expect(screen.queryByText('Polity')).toBeNull();
  await pass(3000);
  expect(screen.getByText('Polity')).toBeTruthy();
  await pass(3000);
  expect(opened()).toEqual([['practice', 'random-wrong']]);
});

test.each<[string, object | 'unreachable', string]>([
  ['none is left', dealt(), 'No wrong questions found. Keep practicing!'],
  ['the service says no', { body: { success: false } }, 'Failed to load questions'],
  ['there is no connection', 'unreachable', 'Failed to load questions'],
])('nothing opens when %s', async (_, answer, message) => {
  app.service.answers[SET] = answer;
  await open();
  await press('Practice: Wrong Questions');
  expect(says(message)).toBe(true);
  // The default count is 3, so the button could only be disabled here by a loading state that
  // never ended.
  expect(button('Practice: Wrong Questions')).toBeEnabled();
  expect(openDealt).not.toHaveBeenCalled();
});

test('counts are refetched on return after a while; only a current 0 disables a pool', async () => {
  app.service.answers[COUNTS] = counts(0);
  const { leave, goBack } = await open();
  expect(says('No wrong questions found. Keep practicing!')).toBe(true);
  expect(button('Test: Wrong Questions')).toBeDisabled();

  // After a failed refetch, the old 0 no longer disables the pool: there may be new mistakes.
  await leave();
  // Long enough for the counts to be stale when the screen comes back into focus.
  await pass(5 * 60_000);
  app.service.answers[COUNTS] = { status: 500 };
  await goBack();
  expect(button('Test: Wrong Questions')).toBeEnabled();

  await leave();
  await pass(5 * 60_000);
  // The answer takes 5 s and `goBack` waits only 1 s, so the next two checks see the refetch still
  // in flight.
  app.service.answers[COUNTS] = later(counts(3), 5000);
  await goBack();
  expect(button('Test: Wrong Questions')).toBeEnabled();
  expect(says('No wrong questions found. Keep practicing!')).toBe(false);
  await pass(5000);
  expect(says('Practice 3 random questions you got wrong')).toBe(true);
});

test('a count that the service leaves out is 0', async () => {
  app.service.answers[COUNTS] = { body: { success: true, data: { undone: 5 } } };
  await open();
  expect(says('No wrong questions found. Keep practicing!')).toBe(true);
  expect(button('Test: Correct Questions')).toBeDisabled();
  // An ellipsis marks an unknown count; a missing one must not be shown that way.
  expect(says(/…/)).toBe(false);
});

test('the old numbers never stand beside filters whose counts failed', async () => {
  await open();
  expect(says('1,234 questions available')).toBe(true);
  app.service.answers[COUNTS] = { status: 500 };
  await press('Easy');
  // The 1,234 belonged to no filter, so with "Easy" on the number is unknown, and an unknown count
  // leaves the pool open.
  expect(says('… questions available · Easy')).toBe(true);
  expect(button('Practice: Unsolved Questions')).toBeEnabled();
});

test('counts from before the last answers are not shown again, whichever filters they were for', async () => {
  await open();
  await press('Easy');
  app.service.answers[COUNTS] = later(counts(4), 50);
  const attempts = [{ questionId: 'a', isCorrect: false }] as Attempt[];
  await act(() =>
    app.store.dispatch(questionsApi.endpoints.saveAttemptsBatch.initiate({ attempts })),
  );
  await pass();
  expect(says('Practice 4 random questions you got wrong')).toBe(true);
  await press('Easy');
  expect(says('Practice 4 random questions you got wrong')).toBe(true);
  // One request without a filter, one with "Easy", one again after the save, and one after the
  // second press of "Easy" takes the filter off. A count of 3 would mean that the old unfiltered
  // numbers were reused.
  expect(app.service.count(COUNTS)).toBe(4);
});

test('a subject with a comma in its name, which the counts misread, is asked for alone', async () => {
  app.service.answers['GET /auth/categories'] = {
    body: { categories: { subject: [{ mainTopic: 'Art, Culture' }, { mainTopic: 'Polity' }] } },
  };
  app.service.answers[COUNTS] = counts(0, 0);
  await open();
  await press('Art, Culture');
  // The service answers 0, but under this subject that 0 proves nothing, so the pool must not be
  // called finished.
  expect(says(/Great progress/)).toBe(false);
  await press('Practice: Unsolved Questions');
  await press('Polity');
  await press('Practice: Wrong Questions');
  const limit = '50';
  // The second press asks twice: once for the subjects without a comma, in the list parameter, and
  // once for the other by itself. Both answers end in one deck, hence two openings for three
  // requests.
  expect(asked.map((params) => Object.fromEntries(params))).toEqual([
    { questionType: 'undone', limit, filterMainTopic: 'Art, Culture' },
    { questionType: 'wrong', limit, filterMainTopics: 'Polity' },
    { questionType: 'wrong', limit, filterMainTopic: 'Art, Culture' },
  ]);
  expect(openDealt).toHaveBeenCalledTimes(2);
  // An empty set, unlike the misread count, does show that nothing is left.
  app.service.answers[SET] = dealt();
  await press('Practice: Unsolved Questions');
  expect(says(/Great progress/)).toBe(true);
});

test('a pool that may have been filled by answers still on the phone stays open', async () => {
  app.service.answers[COUNTS] = counts(0, 0);
  app.service.answers[SAVE] = 'unreachable';
  app.service.answers[SET] = dealt();
  const { leave, goBack } = await open();
  await leave();
  const attempts = [{ questionId: 'a', isCorrect: false }] as Attempt[];
  await act(() =>
    app.store.dispatch(questionsApi.endpoints.saveAttemptsBatch.initiate({ attempts })),
  );
  await goBack();
  // The unsent answer may have added a wrong question, so that pool's 0 becomes unknown. Answering
  // can't add an unsolved question, so there the 0 still holds and disables the buttons.
  expect(says('… questions available')).toBe(true);
  expect(button('Practice: Wrong Questions')).toBeEnabled();
  expect(button('Practice: Unsolved Questions')).toBeDisabled();
  await press('Practice: Wrong Questions');
  // The service hasn't got the waiting answer yet, so its empty set is reported as a failure, not
  // as "none found".
  expect(says('Failed to load questions')).toBe(true);
});
