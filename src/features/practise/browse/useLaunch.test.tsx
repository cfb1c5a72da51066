/*
 * Drives the practice modal from a card's button to the runner that opens, against a fake service.
 * A test chooses a target, picks a filter, presses one of the two start buttons, and then looks at
 * whether the modal is open, which dialog is shown and what was passed to `navigate`. Subtopics
 * are fetched from one endpoint, topics and subjects from the other, which deals one kind of
 * question per request. Several cases hold an answer back, to show what may still happen when it
 * comes late.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Pressable } from 'react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { currentDialog, dialog } from '../../../core/dialog';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { logout, setUser } from '../../../core/session/authSlice';
import { deckKey, readQuizSession, saveQuizSession } from '../../../questions/quizSessions';
import type { BrowseLaunchTarget } from './launchTarget';
import { useLaunch } from './useLaunch';

const SUBTOPIC = 'POST /quiz/questions';
const RANDOM = 'GET /profile/random-questions/asha';

/**
 * The 10 attempted are 6 correct and 4 wrong, which leaves 17 - 10 = 7 unsolved.
 */
const counts = { totalQuestions: 17, attempted: 10, correct: 6, wrong: 4 };
const bills: BrowseLaunchTarget = {
  level: 'subtopic',
  type: 'subject',
  title: 'Bills',
  mainTopic: 'Polity',
  topic: 'Parliament',
  subTopic: 'Bills',
  subTopicId: 'bills',
  ...counts,
};
/**
 * It still carries the `subTopicId` of Bills, so the level, not a missing id, must send it to
 * `RANDOM`.
 */
const parliament: BrowseLaunchTarget = { ...bills, level: 'topic', title: 'Parliament' };
const polity: BrowseLaunchTarget = {
  ...counts,
  level: 'subject',
  type: 'exam',
  title: 'Polity',
  mainTopic: 'Polity',
};
const questions = [{ _id: 'q1' }, { _id: 'q2' }];
const sent = { body: { success: true, data: { subTopicData: questions } } };
const dealt = { body: { success: true, data: { questions, returned: 2 } } };

function Browser({ targets }: { targets: BrowseLaunchTarget[] }) {
  const { choose, modal } = useLaunch();
  return (
    <>
      {targets.map((target) => (
        <Pressable
          key={target.title}
          role="button"
          aria-label={`Practice ${target.title}`}
          onPress={() => choose(target)}
        />
      ))}
      {modal}
    </>
  );
}

let phone: ReturnType<typeof openStore>;
let leave: () => void;
const opened = jest.fn();

function openBrowser(answers: Parameters<typeof openStore>[0] = {}) {
  phone = openStore({ [SUBTOPIC]: sent, [RANDOM]: dealt, ...answers });
  phone.store.dispatch(setUser({ _id: 'asha' }));
  const shown = inScreen(phone);
  leave = shown.leave;
  render(<Browser targets={[bills, parliament, polity]} />, { wrapper: shown.wrapper });
  // Taken before the spy replaces it, so that the route `Other` still really navigates. The
  // runners' routes are just recorded in `opened`.
  const { navigate } = navigationRef;
  jest
    .spyOn(navigationRef, 'navigate')
    .mockImplementation(((name: string, params: object) =>
      name === 'Other' ? navigate(name as never) : opened(name, params)) as never);
}

// `opened` and the dialog belong to modules, not to the `phone` that a test opens, so they would
// carry over into the next test.
beforeEach(() => {
  opened.mockClear();
  dialog.close();
});
afterEach(async () => {
  jest.restoreAllMocks();
  await act(phone.close);
});

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const pick = (name: RegExp) => fireEvent.press(screen.getByRole('radio', { name }));
const isOpen = () => screen.queryByText('Select Questions') !== null;
/**
 * Gives a late answer 20 ms to have an effect, since a test for nothing happening has no event to
 * wait for.
 */
const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));

/** An answer that comes when the test says so. */
function held<Answer>(answer: Answer) {
  // The promise's function runs at once and fills in `send`. Every request gets the same promise:
  // one `send` answers all that wait, and later requests are answered without delay.
  let send = () => {};
  const promise = new Promise<Answer>((resolve) => (send = () => resolve(answer)));
  return { handler: () => promise, send: () => send() };
}

/** A service with the given number of questions of each kind. */
const withKinds =
  (kinds: Record<string, number>, asked: string[] = []) =>
  ({ url }: Request) => {
    const { questionType = '', limit } = Object.fromEntries(new URL(url).searchParams);
    asked.push(`${limit} ${questionType}`);
    // With 25 wrong ones and a limit of 20, it deals 20, named `wrong0` to `wrong19`. The ids thus
    // tell the kinds apart and don't clash between them.
    const returned = Math.min(kinds[questionType] ?? 0, Number(limit));
    const set = Array.from({ length: returned }, (_, at) => ({ _id: `${questionType}${at}` }));
    // The service may mark an empty selection as no success.
    return { body: { success: returned > 0, data: { questions: set, returned } } };
  };

// The limit is what the deck of 50 still lacks: after 7 unsolved ones it is 43, after 4 wrong ones
// 39. A kind without questions leaves the limit as it was and doesn't end the filling. With 30
// unsolved and 20 wrong ones the deck is full, so no correct ones are requested.
test.each([
  {
    has: { undone: 7, wrong: 4, correct: 6 },
    named: /^All Questions, 17 questions/,
    asked: ['50 undone', '43 wrong', '39 correct'],
    deals: 17,
  },
  {
    has: { undone: 7, wrong: 4, correct: 0 },
    named: /^All Questions, 11 questions/,
    asked: ['50 undone', '43 wrong', '39 correct'],
    deals: 11,
  },
  {
    has: { undone: 0, wrong: 0, correct: 17 },
    named: /^All Questions, 17 questions/,
    asked: ['50 undone', '50 wrong', '50 correct'],
    deals: 17,
  },
  {
    has: { undone: 30, wrong: 25, correct: 35 },
    named: /^All Questions, 50 of 90 questions/,
    asked: ['50 undone', '20 wrong'],
    deals: 50,
  },
])('of $has, all are $deals: unsolved ones first', async ({ has, named, asked, deals }) => {
  const received: string[] = [];
  phone = openStore({ [RANDOM]: withKinds(has, received) });
  phone.store.dispatch(setUser({ _id: 'asha' }));
  const { undone, wrong, correct } = has;
  const attempted = wrong + correct;
  const target = { ...parliament, totalQuestions: undone + attempted, attempted, wrong, correct };
  render(<Browser targets={[target]} />, { wrapper: inScreen(phone).wrapper });
  jest.spyOn(navigationRef, 'navigate').mockImplementation(opened as never);
  press('Practice Parliament');
  pick(named);
  press('Start Practice');
  await waitFor(() => expect(opened).toHaveBeenCalled());
  expect(received).toEqual(asked);
  const dealtIds = opened.mock.lastCall?.[1].questions.map((one: { _id: string }) => one._id);
  expect(dealtIds).toHaveLength(deals);
  const kinds = dealtIds.map((id: string) => id.replace(/\d+/, ''));
  expect([...new Set(kinds)]).toEqual(
    ['undone', 'wrong', 'correct'].filter((kind) => kinds.includes(kind)),
  );
});

test("a set whose second request failed isn't offered as complete", async () => {
  const deal = withKinds({ undone: 7 });
  openBrowser({
    // The 7 unsolved questions do arrive; only the request for wrong ones fails. The short deck
    // must be dropped in favour of a dialog.
    [RANDOM]: (request) => (request.url.includes('wrong') ? { status: 500 } : deal(request)),
  });
  press('Practice Parliament');
  press('Start Practice');
  await waitFor(() => expect(currentDialog()).not.toBeNull());
  expect(opened).not.toHaveBeenCalled();
});

// A subtopic passes on its own names and id, while the others get made-up ones: an id such as
// `random-topic`, the button's word as `topic`, and the first kind requested in `collectionName`,
// thus "Random undone" even for all questions.
test.each([
  {
    target: bills,
    choice: /^Wrong, 4 questions/,
    button: 'Start Practice',
    route: 'QuizRunner',
    asked: { collectionName: 'Polity', id: 'bills', filter: 'wrong', userId: 'asha' },
    meta: {
      collectionName: 'Polity',
      mainTopic: 'Polity',
      topic: 'Parliament',
      subTopic: 'Bills',
      subTopicId: 'bills',
      type: 'subject',
    },
  },
  {
    target: parliament,
    choice: /^All Questions, 17 questions/,
    button: 'Start Test',
    route: 'TestRunner',
    asked: {
      questionType: 'undone',
      limit: '50',
      filterMainTopic: 'Polity',
      filterTopic: 'Parliament',
    },
    meta: {
      collectionName: 'Random undone - Parliament',
      mainTopic: 'Polity',
      topic: 'Test',
      subTopic: 'Topic: Parliament',
      subTopicId: 'random-topic',
      type: 'subject',
    },
  },
  {
    target: polity,
    choice: /^Correct, 6 questions/,
    button: 'Start Practice',
    route: 'QuizRunner',
    asked: { questionType: 'correct', limit: '50', filterMainTopic: 'Polity' },
    meta: {
      collectionName: 'Random correct - Polity',
      mainTopic: 'Polity',
      topic: 'Practice',
      subTopic: 'Subject: Polity',
      subTopicId: 'random-subject',
      type: 'exam',
    },
  },
])('$button of a $target.level', async ({ target, choice, button, route, asked, meta }) => {
  let received: object = {};
  openBrowser({
    [SUBTOPIC]: async (request) => {
      received = (await request.json()) as object;
      return sent;
    },
    [RANDOM]: ({ url }) => {
      // Keeps the first request; later ones only fill up the deck.
      received = { ...Object.fromEntries(new URL(url).searchParams), ...received };
      return dealt;
    },
  });
  press(`Practice ${target.title}`);
  pick(choice);
  press(button);
  await waitFor(() => expect(opened).toHaveBeenCalledTimes(1));
  expect(received).toMatchObject(asked);
  // For all questions, `RANDOM` answers every request with the same q1 and q2, yet the deck must
  // hold them once.
  const deck = { title: target.title, meta, questions };
  expect(opened).toHaveBeenCalledWith(route, expect.objectContaining(deck));
  await waitFor(() => expect(isOpen()).toBe(false));
});

test('each start fetches the deck again, but a double tap only once', async () => {
  openBrowser();
  for (const times of [1, 2]) {
    press('Practice Bills');
    const start = screen.getByRole('button', { name: 'Start Practice' });
    // Both taps fall into one `act`, so no render in between can disable the button: the hook
    // itself has to ignore the second one.
    act(() => {
      fireEvent.press(start);
      fireEvent.press(start);
    });
    await waitFor(() => expect(opened).toHaveBeenCalledTimes(times));
  }
  expect(phone.service.count(SUBTOPIC)).toBe(2);
});

test('without a connection, a deck that the phone has kept opens, and no other', async () => {
  openBrowser();
  press('Practice Bills');
  press('Start Test');
  await waitFor(() => expect(opened).toHaveBeenCalledTimes(1));
  // The first start has left the whole deck on the phone. The wrong ones were never requested, so
  // choosing them must fail, with the modal still open.
  phone.service.answers[SUBTOPIC] = 'unreachable';
  press('Practice Bills');
  press('Start Test');
  await waitFor(() => expect(opened).toHaveBeenCalledTimes(2));
  press('Practice Bills');
  pick(/^Wrong/);
  press('Start Test');
  await waitFor(() => expect(currentDialog()?.message).toMatch(/offline|connection|internet/i));
  expect([isOpen(), opened.mock.calls.length]).toEqual([true, 2]);
});

test('a whole subtopic continues where it was left; a part of it starts afresh', async () => {
  openBrowser();
  const whole = deckKey(questions);
  const wrong = deckKey(questions, 'wrong');
  // Both decks hold the same questions, so just the filter in the key separates their saved
  // places. Afterwards the whole one is still at index 1 and the other is gone.
  for (const key of [whole, wrong]) {
    saveQuizSession(key, { index: 1, selected: { q1: 2 }, statusMap: { q1: 'wrong' } });
  }
  for (const choice of [/^All/, /^Wrong/]) {
    press('Practice Bills');
    pick(choice);
    press('Start Practice');
    await waitFor(() => expect(isOpen()).toBe(false));
  }
  expect(opened.mock.calls.map(([, deck]) => deck.filter)).toEqual(['all', 'wrong']);
  expect([readQuizSession(whole)?.index, readQuizSession(wrong)]).toEqual([1, null]);
});

/**
 * Holds the empty result in the shape of either endpoint, so one body serves both.
 */
const none = { body: { success: true, data: { subTopicData: [], questions: [], returned: 0 } } };
const refused = { status: 400, body: { message: 'Not now.' } };
// The last column tells whether the modal stays: it does after a refusal or a missing id, and
// closes when the answer has no questions. For the missing id, the service would have sent a deck,
// so the message can't stem from its answer.
test.each([
  [bills, /^All/, none, 'No questions found for this subtopic', false],
  [bills, /^Correct/, none, 'No correct questions in this subtopic', false],
  [polity, /^Wrong/, none, 'No wrong questions found for this subject', false],
  [parliament, /^Unsolved/, { body: { success: true } }, 'Failed to load questions', false],
  [bills, /^All/, refused, 'Not now.', true],
  [polity, /^All/, refused, 'Not now.', true],
  [{ ...bills, subTopicId: undefined }, /^All/, sent, 'SubTopic ID not available', true],
])('for %j, %s it says why nothing opens', async (target, choice, answer, message, staysOpen) => {
  phone = openStore({ [SUBTOPIC]: answer, [RANDOM]: answer });
  phone.store.dispatch(setUser({ _id: 'asha' }));
  render(<Browser targets={[target]} />, { wrapper: inScreen(phone).wrapper });
  press(`Practice ${target.title}`);
  pick(choice);
  press('Start Practice');
  await waitFor(() => expect(currentDialog()).toMatchObject({ title: '', message }));
  expect(isOpen()).toBe(staysOpen);
  if (staysOpen) expect(screen.getByRole('button', { name: 'Start Test' })).toBeEnabled();
});

describe('a deck that comes late', () => {
  test.each([
    { name: 'questions', answer: sent },
    { name: 'a failure', answer: refused },
  ])('$name: once the modal is closed, nothing comes of it', async ({ answer }) => {
    const late = held(answer);
    openBrowser({ [SUBTOPIC]: late.handler });
    press('Practice Bills');
    pick(/^Unsolved/);
    press('Start Practice');
    expect(screen.getByRole('button', { name: 'Start Test' })).toBeDisabled();
    press('Close');
    late.send();
    await settled();
    expect([isOpen(), currentDialog(), opened.mock.calls]).toEqual([false, null, []]);
  });

  test("doesn't block the next deck or close another modal once it is cancelled", async () => {
    const late = held(sent);
    openBrowser({ [SUBTOPIC]: late.handler });
    press('Practice Bills');
    pick(/^Unsolved/);
    press('Start Practice');
    press('Close');
    press('Practice Polity');
    // `getByRole` throws if nothing matches, so this line is a check: the filter is back to all,
    // although Unsolved was picked before.
    screen.getByRole('radio', { name: /^All/, checked: true });
    expect(screen.getByRole('button', { name: 'Start Practice' })).toBeEnabled();
    // The cancelled deck arrives while the modal shows Polity, which must stay open.
    late.send();
    await settled();
    expect([isOpen(), currentDialog(), opened.mock.calls]).toEqual([true, null, []]);
    press('Start Practice');
    await waitFor(() => expect(opened).toHaveBeenCalledTimes(1));
  });

  test('is cancelled when another filter is chosen', async () => {
    const late = held(sent);
    openBrowser({ [SUBTOPIC]: late.handler });
    press('Practice Bills');
    press('Start Practice');
    // Nothing has been answered yet, so the button can become enabled again only because the
    // choice cancelled the first request. The one `send` then answers both, and just the deck of
    // wrong ones may open.
    pick(/^Wrong/);
    await waitFor(() =>
      expect(screen.getByRole('button', { name: 'Start Practice' })).toBeEnabled(),
    );
    press('Start Practice');
    late.send();
    await waitFor(() => expect(opened).toHaveBeenCalledTimes(1));
    await settled();
    expect(opened.mock.calls.map(([, deck]) => deck.filter)).toEqual(['wrong']);
  });

  // `leave` and `phone` get their values in `openBrowser`, after this table is built, so they are
  // read inside functions. The answer held back is a refusal, which would show up as a dialog if
  // it still counted.
  test.each([
    { name: 'leaving the screen', change: () => leave() },
    { name: 'signing out', change: () => phone.store.dispatch(logout()) },
  ])('opens nothing after $name, which closes the modal', async ({ change }) => {
    const late = held(refused);
    openBrowser({ [RANDOM]: late.handler });
    press('Practice Polity');
    press('Start Test');
    act(change);
    late.send();
    await settled();
    expect([isOpen(), currentDialog(), opened.mock.calls]).toEqual([false, null, []]);
  });

  test("doesn't open over a dialog that has come up meanwhile", async () => {
    const late = held(sent);
    openBrowser({ [SUBTOPIC]: late.handler });
    press('Practice Bills');
    press('Start Test');
    act(() => dialog.alert('Pinned shelf is full', ''));
    late.send();
    // The button's return is the sign that the answer was dealt with; without waiting for it, the
    // checks below would pass too early.
    await waitFor(() => expect(screen.getByRole('button', { name: 'Start Test' })).toBeEnabled());
    expect(currentDialog()?.title).toBe('Pinned shelf is full');
    expect(opened).not.toHaveBeenCalled();
  });
});

// Unsolved is off when all 17 are attempted, as 17 - 17 = 0. With a total of 0 it stays on,
// although 0 - 0 is 0, too. Figures that are null are unknown and block nothing.
test.each([
  {
    name: 'all answered rightly',
    own: { attempted: 17, correct: 17, wrong: 0 },
    off: ['Unsolved', 'Wrong'],
  },
  {
    name: 'no number of questions',
    own: { totalQuestions: 0, attempted: 0, correct: 0, wrong: 0 },
    off: ['Wrong', 'Correct'],
  },
  { name: 'no figures', own: { attempted: null, correct: null, wrong: null }, off: [] },
])('with $name, $off can not be chosen', ({ own, off }) => {
  phone = openStore({});
  phone.store.dispatch(setUser({ _id: 'asha' }));
  render(<Browser targets={[{ ...bills, ...own }]} />, { wrapper: inScreen(phone).wrapper });
  press('Practice Bills');
  // `query` rather than `get`, because the last case expects none and `get` would throw. The
  // label's part before the comma is the filter's name.
  const disabled = screen.queryAllByRole('radio', { disabled: true });
  expect(disabled.map(({ props }) => props.accessibilityLabel.split(',')[0])).toEqual(off);
});
