/*
 * Mounts the whole home screen on a new store, with a fake service that answers by request line,
 * and checks what the user sees and which screens open. A test sets its answers and signs in
 * before it calls `openHome`, because the first requests go out as the screen mounts. `settled`
 * runs an action and moves the fake clock on so that answers can arrive. `opened` records the
 * navigation, and `leaving` collects the listeners with which a test acts out that the user has
 * gone elsewhere.
 */
import {
  NavigationContext,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { Provider } from 'react-redux';
import { fakeService } from '../../../jest/fakeService';
import { createStore, type AppStore } from '../../app/store';
import { currentDialog, dialog } from '../../core/dialog';
import type { ExamContext } from '../../core/examScope';
import { storage } from '../../core/kv';
import { navigationRef } from '../../core/navigation/navigationRef';
import * as reminders from '../../core/notifications/reminders';
import { baseApi } from '../../core/requests/baseApi';
import { logout, setCredentials } from '../../core/session/authSlice';
import { readQuizSession, saveQuizSession } from '../../questions/quizSessions';
import { HomeScreen } from './HomeScreen';

const COUNTS = 'GET /quiz/question-counts';
const DUE = 'GET /quiz/due-review';
const UNREAD = 'GET /notifications/unread-count';
const CARDS = 'POST /quiz/flash-cards-batch';
const QUESTIONS = 'POST /profile/random-questions/a';

/**
 * No navigator is mounted here, so `navigate` only records its calls and the ref is made to say
 * that it is ready.
 */
const opened = jest.spyOn(navigationRef, 'navigate').mockImplementation(() => {});
jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);

let service: ReturnType<typeof fakeService>;
let store: AppStore;
/** What is called when another screen opens. */
let leaving: (() => void)[];

const exam = (language: string): ExamContext => ({
  country: 'India',
  exam: 'State Civil Services',
  language,
  dataName: 'cvn_content',
});

/**
 * The async form of the timer call also lets promises run, so an answer of the fake service can be
 * drawn before this resolves. The 100 ms are far below the minute between two polls of the unread
 * count, so settling doesn't set off a poll.
 */
const settled = (action = () => {}) =>
  act(async () => {
    action();
    await jest.advanceTimersByTimeAsync(100);
  });

// The fake timers come first, so that whatever the service and the store schedule is already under
// the test's control. The storage, the dialog and the spy are shared by all tests and would carry
// over into the next one if they weren't cleared.
beforeEach(() => {
  jest.useFakeTimers();
  storage.clearAll();
  dialog.close();
  opened.mockClear();
  leaving = [];
  service = fakeService({
    [COUNTS]: { body: { success: true, data: { total: 1296, exam: 40, subject: 1256 } } },
    [UNREAD]: { body: { success: true, unreadCount: 0 } },
    'GET /health': {},
  });
  store = createStore();
});

// Empties the API cache within `act`, as components that are still mounted may react to it.
afterEach(() => settled(() => store.dispatch(baseApi.util.resetApiState())));

/**
 * Without arguments, it signs in user `a` with an exam in English. The token is built from the id,
 * so another user also has another token.
 */
const signIn = (_id = 'a', language = 'english') =>
  store.dispatch(
    setCredentials({ user: { _id, selectedExam: exam(language) }, token: `token-${_id}` }),
  );

async function openHome() {
  const navigation = {
    isFocused: () => true,
    // The listener is only stored, and unsubscribing does nothing: it stays in `leaving` even when
    // its component has let go of it.
    addListener: (_: 'blur', listener: () => void) => {
      leaving.push(listener);
      return () => {};
    },
  } as unknown as NavigationProp<ParamListBase>;
  const view = render(
    <Provider store={store}>
      <NavigationContext.Provider value={navigation}>
        <HomeScreen />
      </NavigationContext.Provider>
    </Provider>,
  );
  // The widgets are mounted one after the other; this is among the last.
  await screen.findByText(/^(Total Questions|एकूण प्रश्न)$/);
  await settled();
  return view;
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * The gesture itself can't be made here, so the handler is called directly. The screen may hold
 * other scroll views; the one wanted is the first with a `refreshControl`.
 */
const pullDown = () =>
  settled(() =>
    screen
      .UNSAFE_getAllByType(ScrollView)
      .find(({ props }) => props.refreshControl)!
      .props.refreshControl.props.onRefresh(),
  );
/**
 * Takes the first request with this line, and throws if there was none.
 */
const bodyOf = (line: string) => service.sent.find((request) => request.line === line)!.body;

describe('Flash Study', () => {
  const cards = [{ _id: 'c1', concept: 'Preamble', detail: 'We, the people' }];

  // A guest has no exam, so `dataName` is undefined: `JSON.stringify` then leaves the key out of
  // the expected body, whereas a signed-in user's body begins with it.
  test.each([
    ['a guest', () => {}, undefined],
    ['a signed-in user', signIn, 'cvn_content'],
  ])('%s gets one deck, however often the tile is tapped', async (_, arrive, dataName) => {
    service.answers[CARDS] = { body: { success: true, data: { cards } } };
    arrive();
    await openHome();
    // Both taps happen in the same step, so the second one comes before the first can have been
    // answered.
    await settled(() => {
      press('Flash Study');
      press('Flash Study');
    });
    expect(service.count(CARDS)).toBe(1);
    expect(bodyOf(CARDS)).toBe(
      JSON.stringify({
        dataName,
        scope: 'all',
        cardOffset: 0,
        limit: 50,
        orderMode: 'random',
        skipBookmarked: true,
      }),
    );
    expect(opened.mock.calls).toEqual([
      ['FlashStudy', { preloadedCards: cards, title: 'Flash Study', dataName }],
    ]);
  });

  // An empty list and an answer without any data are the same to the user, while a failed request
  // has a message of its own.
  test.each([
    ['no cards', { body: { success: true, data: { cards: [] } } }, /^No flashcards are available/],
    ['no list', { body: { success: true } }, /^No flashcards are available/],
    ['a failure', { status: 500 }, /^Failed to load flashcards/],
  ])('%s: the user is told, and nothing opens', async (_, answer, message) => {
    service.answers[CARDS] = answer;
    await openHome();
    await settled(() => press('Flash Study'));
    expect(currentDialog()).toMatchObject({
      title: 'Flash Study',
      message: expect.stringMatching(message),
    });
    expect(opened).not.toHaveBeenCalled();
  });
});

describe('Mixed Practice', () => {
  const question = { _id: 'q1', question: 'Which article?', options: ['14', '19'] };

  // The filter takes in each POST below `/profile`, not just the one for random questions, so a
  // guest's tap must not reach any of them.
  test('a guest is asked to sign in, and nothing is requested', async () => {
    await openHome();
    await settled(() => press('Mixed Practice'));
    expect(opened.mock.calls).toEqual([['Login', undefined]]);
    expect(service.lines().filter((line) => line.startsWith('POST /profile'))).toEqual([]);
  });

  test('the tile says that it loads; then the usable questions open', async () => {
    let answer = () => {};
    // The request stays open until the test calls `answer`, which gives it time to look at the
    // loading tile. `answer` does nothing until the request has been made, so it must not be
    // called earlier.
    service.answers[QUESTIONS] = () =>
      new Promise((resolve) => {
        // Only the first of the three is usable: the second has no options, and the third has
        // options but neither an id nor a text. The quiz must therefore open with one question.
        const questions = [question, { ...question, options: [] }, { options: ['1', '2'] }];
        answer = () => resolve({ body: { success: true, data: { questions } } });
      });
    // Progress left from an earlier run with the same question. It has to be gone once the new
    // deck opens, or the old answer to `q1` would carry over.
    const earlier = { index: 0, selected: { q1: 0 }, statusMap: { q1: 'correct' as const } };
    saveQuizSession('mixed|q1', earlier);
    signIn();
    await openHome();
    await settled(() => press('Mixed Practice'));
    // The tile goes by this name while it loads. It can still be pressed, but that must not send a
    // second request.
    await settled(() => press('Loading…'));
    expect(service.count(QUESTIONS)).toBe(1);
    expect(JSON.parse(bodyOf(QUESTIONS))).toEqual({ questionType: 'undone', limit: 30 });

    await settled(answer);
    expect(screen.getByRole('button', { name: 'Mixed Practice' })).toBeTruthy();
    const meta = {
      mainTopic: 'Mixed Practice',
      topic: 'All topics interleaved',
      subTopic: 'Mixed Practice',
      type: 'subject',
      subTopicId: '',
      collectionName: '',
    };
    expect(opened.mock.calls).toEqual([
      ['QuizRunner', { questions: [question], title: 'Mixed Practice', meta }],
    ]);
    expect(readQuizSession('mixed|q1')).toBeNull();
  });

  // In the first case the request succeeds, but its one question has no options. Nothing is left
  // after the filtering, and the user is told that there are no unseen questions, not that
  // something failed.
  test.each([
    [
      'only questions without options',
      { body: { success: true, data: { questions: [{ _id: 'q1', options: [] }] } } },
      "No unseen questions right now — try Today's Session instead.",
    ],
    ['a failure', { status: 500 }, "Couldn't start mixed practice. Please try again."],
  ])('%s: told, and nothing opens', async (_, answer, message) => {
    service.answers[QUESTIONS] = answer;
    signIn();
    await openHome();
    await settled(() => press('Mixed Practice'));
    expect(currentDialog()).toMatchObject({ title: 'Mixed Practice', message });
    expect(opened).not.toHaveBeenCalled();
  });

  // In the first case the screen stays mounted and only its listeners are called, as when another
  // screen covers it; in the second it is gone. The user moves on before the answer comes, and
  // after that neither a quiz nor a dialog may appear.
  test.each([
    ['opened another screen', () => act(() => leaving.forEach((leave) => leave()))],
    ['switched the exam, which draws Home anew', () => screen.unmount()],
  ])('a deck that comes after the user has %s opens nothing', async (_, goOn) => {
    let answer = () => {};
    service.answers[QUESTIONS] = () =>
      new Promise((resolve) => {
        answer = () => resolve({ body: { success: true, data: { questions: [question] } } });
      });
    signIn();
    await openHome();
    await settled(() => press('Mixed Practice'));
    goOn();
    await settled(answer);
    expect(opened).not.toHaveBeenCalled();
    expect(currentDialog()).toBeNull();
  });
});

describe('question counts', () => {
  test('without counts a dash is shown; after a later failure, the last counts stay', async () => {
    service.answers[COUNTS] = { status: 500 };
    await openHome();
    // One dash for each of the three figures.
    expect(await screen.findAllByText('–')).toHaveLength(3);

    // `exam` is absent here, so its figure becomes 0 and not a dash: the dash stands for no answer
    // at all.
    service.answers[COUNTS] = { body: { success: true, data: { total: 1296, subject: 1256 } } };
    await pullDown();
    const shown = ['1,296', '0', '1,256'];
    shown.forEach((count) => expect(screen.getByText(count)).toBeTruthy());

    // RTK Query keeps the data of the last success when a refetch fails, so the three figures are
    // still there.
    service.answers[COUNTS] = 'unreachable';
    await pullDown();
    shown.forEach((count) => expect(screen.getByText(count)).toBeTruthy());
  });

  // Marathi has labels of its own and is recognised with a capital letter; an exam in Hindi is
  // labelled in English.
  test.each([
    ['Marathi', 'एकूण प्रश्न'],
    ['hindi', 'Total Questions'],
    ['', 'Total Questions'],
  ])('an exam in "%s" labels them "%s"', async (language, label) => {
    signIn('a', language);
    await openHome();
    expect(await screen.findByText(label)).toBeTruthy();
  });
});

describe('the bell', () => {
  // The cases lie at the edges: 0 has neither a badge nor a number in its name, 9 is the last
  // count shown as it is and 10 the first shown as 9+. The name keeps the exact number.
  test.each([
    [0, 'Notifications', null],
    [9, 'Notifications, 9 unread', '9'],
    [10, 'Notifications, 10 unread', '9+'],
  ])('with %i unread is called "%s"', async (unreadCount, name, badge) => {
    service.answers[UNREAD] = { body: { success: true, unreadCount } };
    signIn();
    await openHome();
    const bell = within(screen.getByRole('button', { name }));
    // The pattern matches any text that isn't empty, so with nothing unread the bell may hold no
    // text whatever, not even a 0.
    if (badge) expect(bell.getByText(badge)).toBeTruthy();
    else expect(bell.queryByText(/./)).toBeNull();
  });

  // Goes through three states on one mounted screen: user `a` with 4 unread, a guest without a
  // bell, and user `b`.
  test('it follows who is signed in, and never shows the count of somebody else', async () => {
    service.answers[UNREAD] = { body: { success: true, unreadCount: 4 } };
    signIn();
    await openHome();
    expect(screen.getByRole('button', { name: 'Notifications, 4 unread' })).toBeTruthy();

    await settled(() => store.dispatch(logout()));
    expect(screen.queryByRole('button', { name: /^Notifications/ })).toBeNull();
    expect(screen.getByRole('button', { name: 'Start a free quiz' })).toBeTruthy();

    // The request of `b` fails on purpose: with no count of their own, a number on the bell could
    // only be the one of `a`.
    service.answers[UNREAD] = { status: 500 };
    await settled(() => signIn('b'));
    await waitFor(() => expect(screen.getByRole('button', { name: 'Notifications' })).toBeTruthy());
    expect(screen.queryByRole('button', { name: 'Start a free quiz' })).toBeNull();
  });
});

// The figures come with the due questions that the screen requests on opening. With them, the
// reminder is given 3 and 5; without them, it must not be called at all, as a call with zeros
// would say that nothing is due.
test.each([
  ['what is due', { dueNow: 3, upcoming: 5 }, [[3, 5]]],
  ['no figures, which leave it untouched', undefined, []],
])('the daily reminder learns of %s', async (_, stats, calls) => {
  // Set before the screen opens, since the request goes out on mounting. The spy still runs the
  // real function.
  const sync = jest.spyOn(reminders, 'syncReminder');
  service.answers[DUE] = { body: { success: true, data: [], stats } };
  signIn();
  await openHome();
  expect(service.count(DUE)).toBe(1);
  expect(sync.mock.calls).toEqual(calls);
  sync.mockRestore();
});

test('a cached answer that breaks its card breaks no other, and is replaced by a fresh one', async () => {
  // React reports an error caught in rendering through `console.error`, which would fill the
  // test's output.
  const log = jest.spyOn(console, 'error').mockImplementation();
  // Takes a date of any type, so that the answer can hold an object, on which the quote card
  // fails, as well as the plain text that it can draw.
  const quote = (displayDate: unknown) => ({
    body: { success: true, data: { text: 'Begin.', displayDate } },
  });
  service.answers['GET /quotes/today'] = quote({ en: 'Today' });
  service.answers['GET /updates'] = { body: { success: true, data: [] } };
  await openHome();
  const tryAgain = async () => {
    await settled(() => press('Try again'));
    await settled();
  };
  // The counts and the updates stand for the rest of the screen: both must remain whatever happens
  // to the quote.
  const expectOthers = () => {
    expect(screen.getByText('1,296')).toBeTruthy();
    expect(screen.getByText(/^No updates yet/)).toBeTruthy();
  };
  // The service still gives the broken date, so the new attempt must end in the same single
  // notice.
  await tryAgain();
  expect(screen.getAllByText("Couldn't load this")).toHaveLength(1);
  expectOthers();

  // From here on the service gives a usable date. The card can recover only if trying again really
  // asks for it, since drawing the cached answer would fail as before.
  service.answers['GET /quotes/today'] = quote('Today');
  await tryAgain();
  expect(screen.getByText('“Begin.”')).toBeTruthy();
  expect(screen.queryByText("Couldn't load this")).toBeNull();
  expectOthers();
  log.mockRestore();
});
