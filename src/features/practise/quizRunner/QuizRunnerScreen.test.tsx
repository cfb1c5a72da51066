/*
 * Tests the practice screen as a user meets it, inside a real navigator and store, with a fake
 * service and fake timers. Each test opens a deck with `open`, acts through `press`, and reads the
 * header, the dialogs or the attempts that were sent. Time is part of many expectations: each
 * press lets 50 ms go by, and opening takes 550 ms unless a test says otherwise. Stored sessions
 * are either written beforehand or left behind by an earlier visit within the same test.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { AppState, Button } from 'react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../../../jest/openStore';
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import type { AttemptsBatch } from '../../../api/shapes/quiz';
import type { QuizRunnerParams } from '../../../app/routes';
import { currentDialog, dialog } from '../../../core/dialog';
import { kv } from '../../../core/kv';
import { takeBackStep } from '../../../core/navigation/useBackStep';
import { setUser } from '../../../core/session/authSlice';
import { MISTAKES_VERDICTS_KEY } from '../../../questions/mistakeVerdicts';
import { continuePractice } from '../../../questions/useDeck';
import { PRACTICE_TOUR_KEY } from './practiceTour';
import { QuizRunnerScreen } from './QuizRunnerScreen';
import { deckKey, hasFinishedSession, saveQuizSession } from '../../../questions/quizSessions';

/**
 * The method and path name a request both in the answers set for the service and in its list of
 * what was sent.
 */
const SAVE = 'POST /quiz/save-attempts-batch';
const LOAD = 'POST /quiz/questions';
const Stack = createNativeStackNavigator();

/**
 * Makes one question per letter, with that letter as its id. 'Yes', option 1, is right in all of
 * them, so pressing Yes answers right and pressing No answers wrong.
 */
const questionsOf = (ids: string) =>
  [...ids].map((_id): Question => ({
    _id,
    question: `Question ${_id}`,
    options: ['No', 'Yes'],
    answerIndex: 1,
    explanation: 'It is so.',
  }));
const questions = questionsOf('abcd');
/**
 * Tests that need another kind of deck spread this and replace `type` or `subTopicId`.
 */
const meta: QuizMeta = {
  mainTopic: 'Polity',
  topic: '',
  subTopic: 'Preamble',
  subTopicId: 'f'.repeat(24),
  collectionName: 'Polity',
  type: 'subject',
};

let app: ReturnType<typeof openStore>;

/**
 * Moves the fake clock inside `act`. The async form also lets promises settle between timers, so
 * answers of the service arrive too.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * The 50 ms after the press count as time spent, which the tests of answer times have to reckon
 * with.
 */
const press = (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }));
  return pass(50);
};
/** Presses as a keyboard or a screen reader does, which ignore `pointerEvents`. */
const pressByKey = (name: string | RegExp) => {
  fireEvent(screen.getByRole('button', { name }), 'click', { nativeEvent: {} });
  return pass(50);
};
/** Its buttons take no taps for half a second. */
const openSummary = async () => {
  await press('Summary');
  await pass(500);
};
/**
 * The header line is a single string, so its `children` can be compared as a whole.
 */
const position = () => screen.getByText(/^\d+ \/ \d+ · Score \d+$/).props.children as string;

beforeEach(() => {
  jest.useFakeTimers();
  AppState.currentState = 'active';
  // The dialog isn't part of the store that is made anew below, so one left open by the test
  // before would still be there.
  dialog.close();
  app = openStore({ [SAVE]: { body: { success: true } } });
  kv.set(PRACTICE_TOUR_KEY, '1');
});
afterEach(async () => {
  // What is still pending runs under the fake clock, before the real one is back and the store
  // closes.
  await pass(50);
  jest.useRealTimers();
  await app.close();
});

/**
 * The default wait outlasts the moment after opening in which options take no answers. A `user` of
 * null makes a guest.
 */
async function open(params: QuizRunnerParams, user: string | null = 'me', ms = 550) {
  app.store.dispatch(setUser(user ? { _id: user } : null));
  render(
    <Provider store={app.store}>
      <NavigationContainer initialState={{ routes: [{ name: 'Tabs' }, { name: 'Deck', params }] }}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="Tabs">{() => null}</Stack.Screen>
          <Stack.Screen name="Deck" component={QuizRunnerScreen} />
          <Stack.Screen name="TestRunner">
            {({ navigation }) => <Button title="LEAVE TEST" onPress={navigation.goBack} />}
          </Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await pass(ms);
}

/**
 * Presses Submit itself, then gathers the attempts of all save requests so far. A second call
 * within one test therefore includes what the first one sent.
 */
async function sentAttempts() {
  await press('Submit');
  return app.service.sent
    .filter(({ line }) => line === SAVE)
    .flatMap(({ body }) => (JSON.parse(body) as AttemptsBatch).attempts ?? []);
}

test('after a right answer the next question comes once, unless the user was faster or is busy', async () => {
  // A fifth question, so that there is still one to go to after the moves below.
  await open({ questions: [...questions, { ...questions[0]!, _id: 'e' }], meta });
  // Turned on while an explanation is open, it takes effect only with the next answer.
  await press(/Yes/);
  await press('Auto');
  await pass(2000);
  // Still at the first question after two seconds, because Auto was off when the answer was given.
  expect(position()).toBe('1 / 5 · Score 1');

  await press('Next question');
  await press(/Yes/);
  await press('Next question');
  await pass(2000);
  // Had the automatic move also come after the user's own, this would say 4.
  expect(position()).toBe('3 / 5 · Score 2');

  await press(/Yes/);
  // Long enough for the automatic move, but still within the pause that follows it.
  await pass(1200);
  // Right after the automatic move, taps and keys are ignored: they were meant for the question before.
  for (const pressIt of [press, pressByKey]) {
    await pressIt(/Yes/);
    await pressIt('Next question');
  }
  // The score stays 3 and the position 4, so neither the answers nor the steps of the loop got
  // through.
  expect(position()).toBe('4 / 5 · Score 3');
  // Waits until the pause is over, so that the next answer counts.
  await pass(500);

  // An open report keeps its question on the screen.
  await press(/Yes/);
  await press('Report');
  await pass(2000);
  expect(position()).toBe('4 / 5 · Score 4');
  await press('Close');

  await press('Next question');
  await press(/Yes/);
  await pass(2000);
  // The last question has nowhere to move on to, so it stays, with its explanation still open.
  expect(position()).toBe('5 / 5 · Score 5');
  expect(screen.getByText('It is so.')).toBeTruthy();
});

test('after a sign-out by another phone, the user is told that, not that all is saved', async () => {
  await open({ questions, meta });
  const message = 'Your session has been invalidated by a new login';
  // The service refuses the save with a 401, so the dialog must give that news and not report
  // success.
  app.service.answers[SAVE] = { status: 401, body: { message } };
  await press(/Yes/);
  await press('Submit');
  expect(currentDialog()?.title).toBe('Signed out');
});

test('the news that all is saved covers no test that was opened meanwhile', async () => {
  let answer = () => {};
  // The save hangs until `answer` is called. The real resolver is put in place only when the
  // request is made, so `answer()` has to come after Submit.
  app.service.answers[SAVE] = () => new Promise((resolve) => (answer = () => resolve({})));
  await open({ questions, meta });
  await press(/Yes/);
  await press('Submit');
  await press('Test');
  answer();
  await pass(50);
  expect(currentDialog()).toBeNull();
  await press('LEAVE TEST');
  await press('Submit');
  // The first save did succeed, only without a dialog, so a second Submit finds nothing left to
  // send.
  expect(currentDialog()?.message).toBe('No new progress to save.');
});

test('the second half of a double tap on what opened the deck is no answer', async () => {
  // Opens with a wait of only 100 ms, so the tap on No still falls in the time when options are
  // disabled.
  await open({ questions, meta }, 'me', 100);
  await press(/No/);
  await pass(500);
  expect(await sentAttempts()).toEqual([]);
  await press(/Yes/);
  expect(await sentAttempts()).toHaveLength(1);
});

test('a wrong option that is tapped again counts once', async () => {
  await open({ questions, meta });
  await press(/No/);
  await press(/No/);
  await press(/Yes/);
  // Three taps give two attempts, because the second tap on No repeats the pick that is already
  // there.
  expect((await sentAttempts()).map(({ isCorrect }) => isCorrect)).toEqual([false, true]);
});

test('a mistake counts as known only when the first answer was right and sure', async () => {
  await open({ questions, meta, mistakeSession: true });
  await press(/No/);
  await press(/Yes/);
  await press('Next question');
  // The guess switch is the only checkbox on the screen, and it has to be pressed before the
  // answer.
  fireEvent.press(screen.getByRole('checkbox'));
  await press(/Yes/);
  await press('Next question');
  await press(/Yes/);
  // Question a was wrong at first, b was right but a guess, and c was right and sure. Question d
  // wasn't reached, so it has no verdict.
  expect(kv.getJSON(MISTAKES_VERDICTS_KEY)).toEqual({ a: false, b: false, c: true });
  const attempts = await sentAttempts();
  // Two attempts for a, then one each for b and c. The last row shows that the guess mark isn't
  // carried over to the next question.
  expect(attempts.map(({ isCorrect, isGuess }) => [isCorrect, isGuess])).toEqual([
    [false, false],
    [true, false],
    [true, true],
    [true, false],
  ]);
});

test('an answer to the daily quiz names its window, and the time that it took', async () => {
  const daily = { ...meta, type: 'daily' } as const;
  // Padded on purpose: the attempt is expected to carry the trimmed name.
  const filter = ' Polity ';
  await open({ questions, meta: daily, dailyPeriodIndex: 0, dailyFilterCollectionName: filter });
  expect(screen.queryByRole('button', { name: 'Test' })).toBeNull();
  // With the 550 ms of opening this makes 5000 ms, the time expected for the first answer.
  await pass(4450);
  await press(/Yes/);
  // Time after the answer, which must not be added to the 5000 ms.
  await pass(4950);
  await openSummary();
  await press('Restart');
  // Only the 50 ms of the Restart press lie before this answer, and that is the time expected for
  // it.
  await press(/Yes/);
  expect(await sentAttempts()).toMatchObject([
    {
      source: 'daily',
      dailyQuizPeriodIndex: 0,
      dailyQuizFilterCollectionName: 'Polity',
      timeSpentMs: 5000,
      selectedAnswer: 1,
    },
    { timeSpentMs: 50 },
  ]);
  expect(currentDialog()?.title).toBe('Saved');
  await press('Submit');
  expect(currentDialog()?.message).toBe('No new progress to save.');
});

test('a test taken in between, or a look at the summary, is no time spent on the question under it', async () => {
  await open({ questions, meta });
  await press(/Yes/);
  await press('Next question');
  await pass(4000);
  await press('Test');
  // Ten minutes away from the question. Counted in, they would break the upper limit of 6000 ms.
  await pass(600_000);
  await press('LEAVE TEST');
  await openSummary();
  await pass(600_000);
  // Leaves the summary by a step back, so the session goes on instead of starting again.
  act(() => void takeBackStep());
  await pass(1000);
  expect(position()).toBe('2 / 4 · Score 1');
  await press(/Yes/);
  const [, attempt] = await sentAttempts();
  // About four seconds before the test and one after the summary, plus the short waits of the
  // presses.
  expect(attempt!.timeSpentMs).toBeGreaterThan(5000);
  expect(attempt!.timeSpentMs).toBeLessThan(6000);
});

test('a deck opens where it was left, and the weak questions are visited in turn', async () => {
  // The stored index lies far beyond the four questions, so the deck has to open at the last one.
  saveQuizSession(deckKey(questions), {
    index: 40,
    selected: { a: 0, c: 0 },
    statusMap: { a: 'wrong', c: 'wrong' },
  });
  await open({ questions, meta });
  const seen = [position()];
  for (let visit = 0; visit < 3; visit++) {
    await press('Weak 2');
    seen.push(position());
  }
  // From 4 the search wraps round to a at 1, goes on to c at 3, and wraps round to 1 again.
  expect(seen.map((text) => text[0])).toEqual(['4', '1', '3', '1']);

  await openSummary();
  await press('Restart');
  expect(position()).toBe('1 / 4 · Score 0');
  // The restart also clears the wrong results, so no weak questions are left to offer.
  expect(screen.queryByRole('button', { name: /Weak/ })).toBeNull();
});

// The first visit's deck, its questions that are answered and the last one that is shown; then the next visit's.
test.each([
  ['goes on at its question when others are gone', 'abcdefgh', 'abcd', 'e', 'aefgh', 'e'],
  ['goes on at its question when a new one comes first', 'abcd', 'ab', 'c', 'nabcd', 'c'],
  ['goes on at the first open question when its own is gone', 'abcdef', 'bcd', 'd', 'aef', 'a'],
  ['goes on at what is new after it was finished', 'ab', 'ab', 'b', 'abn', 'n'],
])('a deck of saved questions %s', async (_, before, answered, last, after, shown) => {
  const deckOf = (ids: string) => ({
    questions: questionsOf(ids),
    meta: { ...meta, subTopicId: 'review-queue' },
  });
  await open(deckOf(before));
  // Walks from the first question to `last` and answers only those named in `answered`. There is
  // no step after `last`, so the session is left there.
  for (const id of before.slice(0, before.indexOf(last) + 1)) {
    if (answered.includes(id)) await press(/Yes/);
    if (id !== last) await press('Next question');
  }
  screen.unmount();
  continuePractice(deckOf(after));
  await open(deckOf(after));
  // In the third row d is gone and b, c and d were answered, so a is the first open question. In
  // the fourth row a and b are both answered, which leaves the new n.
  expect(screen.getByText(`Question ${shown}`)).toBeTruthy();
});

test('a session says that its deck is finished: once all is answered, until a restart', async () => {
  // Question d alone is unanswered. The second argument of `deckKey` matches the period index 3
  // that the deck is opened with below.
  saveQuizSession(deckKey(questions, 'daily-3'), {
    index: 3,
    selected: { a: 1, b: 0, c: 1 },
    statusMap: { a: 'correct', b: 'wrong', c: 'correct' },
  });
  const deck = { questions, meta, dailyPeriodIndex: 3 };
  await open(deck);
  expect(position()).toBe('4 / 4 · Score 2');
  expect(hasFinishedSession('daily-3')).toBe(false);
  // A wrong answer finishes the deck as well: what counts is that each question has been answered.
  await press(/No/);
  expect(hasFinishedSession('daily-3')).toBe(true);
  screen.unmount();

  await open(deck);
  await press('Restart');
  expect(hasFinishedSession('daily-3')).toBe(false);
  await press(/Yes/);
  // After the restart one answer of four isn't enough, so the results from before must really be
  // gone.
  expect(hasFinishedSession('daily-3')).toBe(false);
});

test('a pick that counted as wrong counts as right when tapped again, if that is now the answer', async () => {
  // The stored pick is option 1, which is the right answer in this deck, yet it was counted as
  // wrong. Tapping it must not be dropped as a repeat.
  saveQuizSession(deckKey(questions), { index: 0, selected: { a: 1 }, statusMap: { a: 'wrong' } });
  await open({ questions, meta });
  await press(/Yes/);
  expect(position()).toBe('1 / 4 · Score 1');
  expect(await sentAttempts()).toMatchObject([{ selectedAnswer: 1, isCorrect: true }]);
});

test('a review leads through what was wrong at first', async () => {
  // Question b was wrong at first, and d is still open. The taps below make d wrong at first too,
  // so a review has b and d to visit.
  saveQuizSession(deckKey(questions), {
    index: 3,
    selected: { a: 1, b: 0, c: 1 },
    statusMap: { a: 'correct', b: 'wrong', c: 'correct' },
    firstTries: { b: 'wrong' },
  });
  await open({ questions, meta });
  expect(position()).toBe('4 / 4 · Score 2');
  await press('Auto');
  await press(/No/);
  await press(/Yes/);
  await pass(2000);
  await openSummary();
  expect(screen.queryByText(/at the first try/)).toBeNull();

  await press('Review wrong answers');
  // The review begins at b. The score is 3 because d was put right on the second try.
  expect(position()).toBe('2 / 4 · Score 3');
  await press(/Yes/);
  await pass(1200);
  // The automatic move follows the review too: from b it goes to d and passes over c, which was
  // right at once.
  expect(position()).toBe('4 / 4 · Score 4');
  await pass(500);
  await openSummary();
  await press('Review wrong answers');
  await press('Question navigator');
  await press(/Question a/);
  await press('Next question');
  expect(position()).toBe('2 / 4 · Score 4');
  await press('Next question');
  // A jump through the navigator ends the review. Next then goes in deck order, from 2 to 3, where
  // a review would have gone on to 4.
  expect(position()).toBe('3 / 4 · Score 4');
});

test('a guest can read a ready deck; only answering takes an account', async () => {
  await open({ questions, meta }, null);
  await press(/Yes/);
  expect(currentDialog()?.title).toBe('Login required');
  // The refused answer leaves no mark on the score.
  expect(position()).toBe('1 / 4 · Score 0');
});

test('a subtopic opened again shows what was answered since', async () => {
  // Sets what the service loads next: the same questions, of which the first `count` are solved
  // and right.
  const answered = (count: number) => {
    const _userStatus = { isSolved: true, isCorrect: true };
    const subTopicData = questions.map((question, index) =>
      index < count ? { ...question, _userStatus } : question,
    );
    app.service.answers[LOAD] = { body: { data: { subTopicData } } };
  };
  answered(0);
  await open({ subTopicId: 'x' });
  expect(screen.queryByLabelText('Answered right')).toBeNull();
  // The screen is taken down but the store stays, so the second visit could still show what the
  // first one loaded.
  screen.unmount();

  answered(3);
  await open({ subTopicId: 'x' });
  expect(screen.getByLabelText('Answered right')).toBeTruthy();
});

test('the summary is about this session alone, and a new one begins at nothing', async () => {
  // The service reports right answers from earlier for all four questions. None of them may show
  // up in the figures of this session.
  const _userStatus = { isSolved: true, isCorrect: true } as Question['_userStatus'];
  await open({ questions: questions.map((question) => ({ ...question, _userStatus })), meta });
  // Reads each figure by its place: two levels above the label is the box, and the last text in
  // that box is the value.
  const figures = () =>
    ['Correct', 'Wrong', 'Unattempted', 'Accuracy'].map(
      (label) =>
        within(screen.getByText(label).parent!.parent!).getAllByText(/./).at(-1)!.props.children,
    );
  expect(position()).toBe('1 / 4 · Score 0');
  await openSummary();
  expect(screen.getByText('Nothing answered yet')).toBeTruthy();
  // With nothing answered there is no accuracy to work out, so a dash stands in place of a
  // percentage.
  expect(figures()).toEqual([0, 0, 4, '—']);
  await press('Restart');

  await press(/Yes/);
  await press('Next question');
  await press(/No/);
  await press('Summary');
  expect(screen.getByText('So far')).toBeTruthy();
  // One right of two answered gives 50%. The two unattempted questions don't lower it.
  expect(figures()).toEqual([1, 1, 2, '50%']);
  await pass(500);
  expect(screen.getByText('1 correct, 1 wrong, 2 unattempted. Accuracy 50%')).toBeTruthy();
  await press('Restart');
  expect(position()).toBe('1 / 4 · Score 0');
  await openSummary();
  expect(screen.getByText('Nothing answered yet')).toBeTruthy();
  await press('Restart');
  // A restart loses no answers.
  expect(await sentAttempts()).toHaveLength(2);
});

test('a refetch while a deck opens updates its questions, but not their order', async () => {
  app.service.answers[LOAD] = { body: { data: { subTopicData: questions } } };
  await open({ subTopicId: 'x' });
  await press('Next question');
  screen.unmount();

  // The service now returns only question b, and marks it as solved but not as correct. The deck
  // must keep its four questions in order, and b must show as answered wrong.
  const changed = [{ ...questions[1]!, _userStatus: { isSolved: true } }];
  app.service.answers[LOAD] = { body: { data: { subTopicData: changed } } };
  await open({ subTopicId: 'x' });
  expect(position()).toBe('2 / 4 · Score 0');
  expect(screen.getByText('Question b')).toBeTruthy();
  expect(screen.getByLabelText('Answered wrong')).toBeTruthy();
});

test('a subtopic is found where it was left, whatever began with the same question since', async () => {
  await open({ questions, meta });
  await press('Next question');
  // These decks start with the same question as the first one but differ in subtopic, question
  // source or filter.
  const others: QuizRunnerParams[] = [
    { questions, meta: { ...meta, subTopicId: 'custom-practice' } },
    { questions, meta, pyqOnly: true },
    { questions, meta, filter: 'wrong' },
  ];
  for (const other of others) {
    screen.unmount();
    await open(other);
    // Each starts at the beginning, so none of them took over the place saved for the subtopic.
    expect(position()).toBe('1 / 4 · Score 0');
    await press(/Yes/);
  }
  screen.unmount();
  await open({ questions, meta });
  // Back at the second question with a score of 0: the right answers given in the other decks
  // stayed out of this session.
  expect(position()).toBe('2 / 4 · Score 0');
});

test.each<[string, QuizRunnerParams, string | null, string, number]>([
  ['a guest', {}, null, 'Sign in to start this quiz', 0],
  ['an empty deck', { questions: [] }, 'me', 'No questions here yet.', 0],
  ['a failed load', { subTopicId: 'x' }, 'me', "Couldn't load questions.", 1],
])('%s finds out why there is nothing to practise', async (_, params, user, text, loads) => {
  // Set for each row, but only the last one sends a request. A guest and a ready empty deck must
  // not load anything.
  app.service.answers[LOAD] = { status: 500 };
  await open(params, user);
  expect(screen.getByText(text)).toBeTruthy();
  expect(app.service.count(LOAD)).toBe(loads);
  // Retry appears just where a load was tried, so one number serves both checks.
  expect(screen.queryAllByRole('button', { name: 'Retry' })).toHaveLength(loads);
});
