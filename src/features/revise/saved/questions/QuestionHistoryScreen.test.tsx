/*
 * Renders the question history screen against a store whose service answers from a table keyed by
 * request line, and checks both what the user sees and what was sent. The default answers read
 * `saved` and record their parameters in `asked`; both are reset before each test. A test replaces
 * an entry of `app.service.answers` to make a request fail, wait or change the list. Some tests
 * hold responses back with a promise and release it later, so that they can act on the half-loaded
 * screen in between.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../../jest/inScreen';
import { openStore } from '../../../../../jest/openStore';
import { doubleTap, tap } from '../../../../../jest/tap';
import type { Question } from '../../../../api/shapes/questions';
import type { BookmarkOp } from '../../../../api/shapes/quiz';
import { kv } from '../../../../core/kv';
import { navigationRef } from '../../../../core/navigation/navigationRef';
import { keepUnsent } from '../../../../core/offline/unsentWrites';
import { currentOwner } from '../../../../core/offline/queueStore';
import { setCredentials } from '../../../../core/session/authSlice';
import { QuestionHistoryScreen } from './QuestionHistoryScreen';

jest.mock('../../../../platform/speech', () => ({ speech: { isAvailable: () => true } }));

const PAGES = 'GET /bookmarks/questions';
const RANDOM = 'GET /bookmarks/random';
const OPTIONS = 'GET /bookmarks/list';
const SAVE = 'POST /quiz/save-attempts-batch';

let app: ReturnType<typeof openStore>;
let saved: string[];
/** What the pages and decks were asked for. */
let asked: Record<string, string>[];

const entryOf = (name: string) => ({
  _id: `saved-${name}`,
  questionId: name,
  question: { _id: name, question: `Who was ${name}?`, options: ['A', 'B'], answerIndex: 1 },
  meta: { mainTopic: 'History', topic: 'Maratha rule', subTopic: name, subTopicId: name },
  bookmarkedAt: new Date().toISOString(),
});

/**
 * Answers page and random requests alike, and records their parameters without the user's id. Only
 * the status `wrong` narrows the result, to nothing; with other filters the whole of `saved` comes
 * back.
 */
function answerSaved({ url }: Request) {
  const { userId: _, ...params } = Object.fromEntries(new URL(url).searchParams);
  asked.push(params);
  const found = params.status === 'wrong' ? [] : saved;
  // For a bookmark whose question was deleted, the service can send the remaining fields.
  const data = [{ ...entryOf('nobody'), question: null }, ...found.map(entryOf)];
  // `total` leaves out the entry without a question. For `wrong` it is 0 while one entry is still
  // sent, which the screen has to drop to show its empty state.
  return { body: { success: true, data, total: found.length, totalPages: 1 } };
}

beforeEach(() => {
  jest.useFakeTimers();
  saved = ['Shivaji', 'Tarabai'];
  asked = [];
  app = openStore({
    [PAGES]: answerSaved,
    [RANDOM]: answerSaved,
    [SAVE]: { body: { success: true } },
  });
  app.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
});
afterEach(() => {
  jest.useRealTimers();
  return app.close();
});

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

async function open() {
  const { wrapper, leave } = inScreen(app);
  render(<QuestionHistoryScreen />, { wrapper });
  await screen.findByText('2 total');
  return leave;
}

test('two taps on a bin flip the bookmark once; a refused removal keeps the question', async () => {
  await open();
  // The handler changes `saved` before it answers, so a reload after the removal returns only
  // Tarabai and a total of 1.
  app.service.answers[SAVE] = () => {
    saved = ['Tarabai'];
    return { body: { success: true } };
  };
  const bin = screen.getByRole('button', { name: 'Remove bookmark 1' });
  act(() => doubleTap(() => bin));
  await screen.findByText('Bookmark removed');
  expect(screen.queryByText('Who was Shivaji?')).toBeNull();
  expect(screen.getByText('1 total')).toBeTruthy();
  const { bookmarkOps } = JSON.parse(app.service.sent.find(({ line }) => line === SAVE)!.body) as {
    bookmarkOps: BookmarkOp[];
  };
  // toMatchObject compares the length of arrays too, so this also shows that the batch held a
  // single operation.
  expect(bookmarkOps).toMatchObject([{ questionId: 'Shivaji', subTopicId: 'Shivaji' }]);
  expect(app.service.count(SAVE)).toBe(1);

  // The finger is still shaking, and hits another question.
  tap(screen.getByRole('button', { name: 'Remove bookmark 1' }), 100);
  expect(app.service.count(SAVE)).toBe(1);
  app.service.answers[SAVE] = { status: 500 };
  press('Remove bookmark 1');
  await screen.findByText('Could not remove bookmark');
  // The removal may have arrived: the button is disabled until the list was reloaded.
  await screen.findByRole('button', { name: 'Remove bookmark 1', disabled: false });
  expect(screen.getByText('Who was Tarabai?')).toBeTruthy();
});

test('answers that the service does not have yet are shown, with and without a connection', async () => {
  const url = '/quiz/save-attempts-batch';
  // Puts an answer among the unsent writes. `entryOf` sets no `_userStatus`, so a right or wrong
  // answer in the figures can only come from here.
  const answer = (questionId: string, isCorrect: boolean) => {
    const attempts = [{ questionId, isSolved: true, isCorrect }];
    keepUnsent(answer, { ...currentOwner(), url, body: { attempts } });
  };
  answer('Shivaji', true);
  const leave = await open();
  expect(screen.getByText('1 correct')).toBeTruthy();
  // Shivaji is the only answered question: 1 right of 1 gives 100%, and the unsolved Tarabai
  // doesn't lower it.
  expect(screen.getByText('100% accuracy')).toBeTruthy();

  // Pages are refused from now on, so the answer for Tarabai, added while the user is elsewhere,
  // can only show up on rows that were loaded before.
  app.service.answers[PAGES] = { status: 500 };
  act(leave);
  answer('Tarabai', false);
  act(() => navigationRef.goBack());
  await screen.findByText('1 wrong');
  expect(screen.getByText('1 correct')).toBeTruthy();
  keepUnsent(answer, null);
});

test('the figures count all saved questions, and are unknown until all are loaded', async () => {
  const all = Array.from({ length: 130 }, (_, at) => {
    const entry = entryOf(`q${at}`);
    // Questions 0 to 99 are right and 100 to 129 wrong: 100 of 130 is 76.9%, shown as 77%.
    const _userStatus = { isSolved: true, isCorrect: at < 100 };
    return { ...entry, question: { ...entry.question, _userStatus }, bookmarkedAt: '2026-01-01' };
  });
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  let answers = 0;
  app.service.answers[PAGES] = async ({ url }) => {
    const { page, limit } = Object.fromEntries(new URL(url).searchParams);
    const from = (Number(page) - 1) * Number(limit);
    // `answers++` gives 0 for the first request, which is answered at once; the later ones wait
    // for `release`.
    if (answers++) await released;
    const data = all.slice(from, from + Number(limit));
    return { body: { success: true, data, total: all.length, limit: Number(limit) } };
  };
  render(<QuestionHistoryScreen />, { wrapper: inScreen(app).wrapper });
  await screen.findByText('130 total');
  // The total arrives with the first page, but an accuracy of the loaded part alone would pass for
  // that of the whole list, so a dash takes its place.
  expect(screen.getByText('–% accuracy')).toBeTruthy();
  // The banner's space is reserved, so that it doesn't push the questions down.
  expect(screen.getByText('– bookmarks saved 3 or more days ago')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Review Now' })).toBeDisabled();

  release();
  await screen.findByText('77% accuracy');
  expect(screen.getByText('30 wrong')).toBeTruthy();
  expect(screen.getByText('130 bookmarks saved 3 or more days ago')).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Review Now' })).toBeEnabled();
});

test('a second tap on a status clears the filter', async () => {
  await open();
  press('Wrong');
  await screen.findByText('No bookmarked questions found');
  expect(asked.at(-1)!.status).toBe('wrong');
  press('Wrong');
  await screen.findByText('Who was Shivaji?');
  expect(screen.getByText('2 total')).toBeTruthy();
});

// The stored filter is `correct` and the sheet starts from it, so choosing nothing keeps it. "All"
// is an empty status, which is left out of the request and therefore recorded as undefined.
test.each([
  { choose: [], status: 'correct' },
  { choose: ['Unsolved'], status: 'unsolved' },
  { choose: ['All'], status: undefined },
  { choose: ['Unsolved', 'In order'], status: 'unsolved' },
])('practice after choosing $choose deals $status', async ({ choose, status }) => {
  const opened = jest.spyOn(navigationRef, 'navigate').mockImplementation(() => {});
  kv.setJSON('revision-filters-question-history', { status: 'correct' });
  await open();
  press('Practice Quiz');
  // The list and the sheet can have buttons of the same name. The sheet is rendered after the
  // list, so the last match is the sheet's.
  for (const name of choose) fireEvent.press(screen.getAllByRole('button', { name }).at(-1)!);
  press('Start Practice');
  await waitFor(() => expect(opened).toHaveBeenCalledWith('QuizRunner', expect.anything()));
  opened.mockRestore();
  expect(asked.at(-1)?.status).toBe(status);
});

/** Opens a list of 250 questions at a service that refuses more than 120 at once. Its later pages wait for `go`. */
async function openLongList() {
  saved = Array.from({ length: 250 }, (_, at) => `q${at}`);
  let go = () => {};
  const released = new Promise<void>((resolve) => (go = resolve));
  const service = { isUp: true };
  app.service.answers[PAGES] = async ({ url }) => {
    const [page, limit] = ['page', 'limit'].map((name) =>
      Number(new URL(url).searchParams.get(name)),
    );
    if (app.service.count(PAGES) > 1) await released;
    // Checked after the wait, so a held request is judged by the value `isUp` has when it is
    // released.
    if (limit! > 120 || !service.isUp) return { status: 400 };
    // Page 3 with a limit of 100 slices from 200 to 300 and gets the last 50 questions.
    const data = saved.slice((page! - 1) * limit!, page! * limit!).map(entryOf);
    return { body: { success: true, data, total: saved.length } };
  };
  const { wrapper, leave } = inScreen(app);
  render(<QuestionHistoryScreen />, { wrapper });
  await screen.findByText('250 total');
  return { leave, go, service };
}

test('"All Questions" deals the whole list at random, and requests no question twice for it', async () => {
  const opened = jest.spyOn(navigationRef, 'navigate').mockImplementation(() => {});
  const { go } = await openLongList();
  // Pressed while the later pages are held back. If the deck loaded the list once more for itself,
  // the page count below would exceed 4.
  press('All Questions');
  go();
  await waitFor(() => expect(opened).toHaveBeenCalledWith('QuizRunner', expect.anything()));
  const [, { questions }] = opened.mock.lastCall as unknown as [string, { questions: Question[] }];
  opened.mockRestore();
  const ids = questions.map(({ _id }) => _id);
  // Has to come before the next check, because sort() reorders `ids` in place. The sorted
  // comparison then shows that no question is missing or doubled.
  expect(ids).not.toEqual(saved);
  expect(ids.sort()).toEqual([...saved].sort());
  // Three pages and a refused one.
  expect([app.service.count(PAGES), app.service.count(RANDOM)]).toEqual([4, 0]);
});

test('if the rest of the list can’t be loaded, what is there is read aloud, but not dealt as all', async () => {
  const { go, service } = await openLongList();
  // Set before `go`, so that the held pages are refused and only the first 100 questions are
  // there.
  service.isUp = false;
  go();
  await screen.findByRole('button', { name: 'Try again' });
  press('Play All');
  await waitFor(() => expect(app.store.getState().audio.meta.subTitle).toBe('first 100 questions'));
  press('All Questions');
  await screen.findByText('Failed to start practice');
});

// Both changes make a pending deck unwanted: the first takes the user off the screen, the second
// replaces the list that the deck was meant for.
test.each([
  ['over another screen', (leave: () => void) => leave()],
  ['once another filter is chosen', () => press('Wrong')],
])('a deck that is loaded late does not open %s', async (_, change) => {
  const { leave, go } = await openLongList();
  const opened = jest.spyOn(navigationRef, 'navigate');
  press('All Questions');
  act(() => change(leave));
  await act(async () => go());
  // Gives a late deck a second of timer time to open; without it, the check below could pass too
  // early.
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(opened).not.toHaveBeenCalledWith('QuizRunner', expect.anything());
  opened.mockRestore();
  // The deck is dropped without a message, which would make no sense to a user who has moved on.
  expect(screen.queryByText(/^No bookmarked questions available|^Failed to start/)).toBeNull();
});

test('options that failed to load are not shown as empty', async () => {
  // The type is the one active filter in the button's label. No main topic is chosen with it,
  // hence the hint expected at the end.
  kv.setJSON('revision-filters-question-history', { type: 'subject' });
  await open();
  app.service.answers[OPTIONS] = { status: 500 };
  press('Filters, 1 active');
  await screen.findAllByText('Server error occurred. Please try again later.');
  expect(screen.queryByText('Nothing to narrow here.')).toBeNull();
  expect(screen.getByText('Pick a main topic first.')).toBeTruthy();
});
