/*
 * Tests the study plan screen as a whole, against a real store and a fake service whose answers
 * are set by route. Before each test the clock is fixed, a fresh store is opened with default
 * answers, and a user with a selected exam is signed in. A test may then replace single answers,
 * opens the screen, presses buttons by their accessible names, and checks the texts, the requests
 * and the decks handed to openDealt. Time is faked, so nothing delayed arrives until pass() moves
 * the clock.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { emptyQueue } from '../../../../jest/emptyQueue';
import { openStore } from '../../../../jest/openStore';
import { queuedAnswersSaved } from '../../../api/savedAnswers';
import { SAVE_ATTEMPTS } from '../../../api/questionsApi';
import { weeksOfMonth } from '../../../core/calendar';
import { addDays, serviceDay, localDateKey } from '../../../core/dates';
import { kv } from '../../../core/kv';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { enqueueMutation } from '../../../core/offline/writeQueue';
import { setCredentials } from '../../../core/session/authSlice';
import { clipboard } from '../../../platform/clipboard';
import { openDealt } from '../../../questions/useDeck';
import { StudyPlanScreen } from './StudyPlanScreen';

// The rest of the module stays real. Only the last step, opening the dealt questions, is replaced,
// so that tests can read the deck it would have received.
jest.mock('../../../questions/useDeck', () => ({
  ...jest.requireActual<object>('../../../questions/useDeck'),
  openDealt: jest.fn(),
}));

const REPORT = 'GET /report';
const DAILY = 'GET /profile/daily-progress/me';
const ANALYTICS = 'GET /profile/analytics/me';
const SET = 'GET /profile/random-questions/me';

/**
 * Both names contain the session size, here the default of 25. After a test picks another size,
 * the button has to be found under its new name.
 */
const FOCUS = 'Start 25-question focus';
const DRILL = 'Start 25-question topic drill';

let app: ReturnType<typeof openStore>;
/**
 * Filled by the default answer for SET, in the order of the requests, and emptied before each
 * test.
 */
let requested: Record<string, string>[];
/**
 * Values stay strings, so a limit is expected as '25' and not as 25.
 */
const paramsOf = ({ url }: Request) => Object.fromEntries(new URL(url).searchParams);

/** The requested number of days, with ten answers on each. */
const daily = (request: Request) => {
  const days = Number(paramsOf(request).days);
  // The days run up to and including the service's current day: for 7 days, index 0 lies 6 days
  // back and index 6 is today.
  const data = Array.from({ length: days }, (_, index) => ({
    date: addDays(serviceDay(), index + 1 - days),
    totalQuestions: 10,
    totalCorrect: 8,
    totalWrong: 2,
  }));
  return { body: { success: true, data } };
};

/** A month report with ten answers on each day before today. */
const report = (attempted: number) => (request: Request) => {
  // Read when the request comes in, so a test that moves the clock gets a report for the new day.
  const today = localDateKey();
  const buckets = weeksOfMonth(paramsOf(request).date!).flatMap((week) =>
    week.flatMap((key) => {
      // Only today's count can be set, which lets a test have a day without answers.
      const count = key === today ? attempted : 10;
      // Places in a week without a date are dropped. Eight in ten answers are correct, the same
      // share as in the daily figures.
      return key ? [{ key, attempted: count, correct: 0.8 * count }] : [];
    }),
  );
  return { body: { success: true, data: { buckets, streak: { current: 14 } } } };
};

/**
 * Each performer has tried 10 of 50 questions, so accuracy is what sets them apart.
 */
const performer = (mainTopic: string, accuracy: number, topic?: string) => ({
  mainTopic,
  topic,
  accuracy,
  totalAttempted: 10,
  totalQuestions: 50,
  unattempted: 40,
});
/**
 * Accuracy follows the order of the names: the first gets 0, the second 10, and so on, which makes
 * the first the weakest. Without names there are no topics either, as for a user who has answered
 * nothing.
 */
const analytics = (...names: string[]) => ({
  body: {
    success: true,
    analytics: {
      allPerformers: {
        mainTopics: names.map((name, index) => performer(name, 10 * index)),
        topics: names.length ? [performer('Geography', 30, 'Rivers')] : [],
      },
    },
  },
});
const dealt = (count: number, kind = '') => {
  // The kind goes into the ids, so that questions from several requests stay distinct, as in
  // "wrong0" and "undone0".
  const questions = Array.from({ length: count }, (_, at) => ({ _id: `${kind}${at}` }));
  // The service may mark an empty selection as no success.
  return { body: { success: count > 0, data: { questions, returned: count } } };
};

/**
 * Wrapped in act, so that state updates caused by timers and promises are rendered before the test
 * goes on.
 */
const pass = (ms = 100) => act(() => jest.advanceTimersByTimeAsync(ms));
const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => {
  fireEvent.press(button(name));
  return pass();
};
/**
 * Accepts a text that appears more than once, where a getBy query would throw.
 */
const says = (text: string | RegExp) => screen.queryAllByText(text).length > 0;
/**
 * Takes the second argument of each call, which is the deck.
 */
const opened = () => jest.mocked(openDealt).mock.calls.map(([, deck]) => deck);

async function open() {
  const { wrapper, leave } = inScreen(app);
  render(<StudyPlanScreen />, { wrapper });
  // The screen's parts are mounted one after another.
  for (let part = 0; part < 8; part++) await pass();
  return {
    leave: () => act(leave),
    async goBack() {
      act(() => navigationRef.goBack());
      await pass(1000);
    },
  };
}

beforeEach(() => {
  // Months count from 0, so this is 23 December 2026 at ten in the morning, local time.
  jest.useFakeTimers({ now: new Date(2026, 11, 23, 10) });
  jest.mocked(openDealt).mockClear();
  requested = [];
  app = openStore({
    [REPORT]: report(10),
    [DAILY]: daily,
    [ANALYTICS]: analytics('History', 'Polity', 'Economy', 'Art', 'Science'),
    // Deals as many questions as the limit asks for, so by default one request fills a session.
    [SET]: (request: Request) => {
      requested.push(paramsOf(request));
      return dealt(Number(paramsOf(request).limit));
    },
  });
  // The exam's name reappears in tasks and in the copied summary, and dataName in the deck.
  const selectedExam = { country: 'IN', exam: 'MPSC', language: 'marathi', dataName: 'mpsc_db' };
  app.store.dispatch(setCredentials({ user: { _id: 'me', selectedExam }, token: 'a' }));
});
afterEach(async () => {
  // Comes first, so that whatever closing the store waits for runs on real time.
  jest.useRealTimers();
  await act(app.close);
});

test('a session brings what the user chose, of the subject or the topic', async () => {
  await open();
  await press('Polity');
  await press(FOCUS);
  await press('10, questions');
  await press('New (unseen) first');
  await press('Start 10-question topic drill');
  // "Weak first" asks for wrong answers and "new first" for undone ones. The focus filters by
  // subject alone, while the drill adds the topic. The first request still has the default size,
  // since the chips were pressed after it.
  expect(requested).toEqual([
    { questionType: 'wrong', limit: '25', filterMainTopic: 'Polity' },
    {
      questionType: 'undone',
      limit: '10',
      filterMainTopic: 'Geography',
      filterTopic: 'Rivers',
    },
  ]);
  expect(opened()).toMatchObject([
    {
      title: 'Polity',
      dataName: 'mpsc_db',
      meta: { subTopicId: 'study-plan-focus', collectionName: 'Study plan — Polity' },
    },
    {
      title: 'Rivers',
      meta: {
        subTopicId: 'study-plan-topic-drill',
        collectionName: 'Study plan — Geography › Rivers',
      },
    },
  ]);
  // Both choices are also stored, as text, for later visits.
  expect(kv.getString('pl-study-plan-session-limit')).toBe('10');
  expect(kv.getString('pl-study-plan-fetch-priority')).toBe('new_first');
});

test('answers that wait for a connection count, also while the next figures are on their way', async () => {
  await open();
  // Seven days with ten answers each.
  expect(says('70')).toBe(true);
  const attempts = [true, true, false].map((isCorrect, index) => ({
    questionId: `${index}`,
    isCorrect,
  }));
  act(() => void enqueueMutation({ url: SAVE_ATTEMPTS, method: 'POST', body: { attempts } }));
  // The three waiting answers, two right and one wrong, are added to 70, 56 and 14, which gives
  // 73, 58 and 15.
  const areCounted = () => ['73', '58', '15'].every(says);
  expect(areCounted()).toBe(true);
  // No pass() follows, so the check comes before any time is given to newer figures. The saved
  // answers must neither vanish nor count twice in between.
  act(emptyQueue);
  expect(areCounted()).toBe(true);
});

test('what the first kind lacks comes from the others', async () => {
  app.service.answers[SET] = (request: Request) => {
    const { questionType, limit } = paramsOf(request);
    requested.push({ [questionType!]: limit! });
    // A kind that isn't listed, such as "correct", gives no questions.
    return dealt({ wrong: 3, undone: 12 }[questionType!] ?? 0, questionType);
  };
  await open();
  await press(FOCUS);
  // Each request asks for what is still lacking: 3 of 25 came, so 22 are asked for, then 12 came,
  // so 10 are. The last kind has none, and the session opens with 3 + 12 = 15 questions.
  expect(requested).toEqual([{ wrong: '25' }, { undone: '22' }, { correct: '10' }]);
  expect(opened()[0]?.questions).toHaveLength(15);
});

/**
 * Reports success but carries no data, which has to be told apart from an empty selection.
 */
const NO = { body: { success: true } };
// The last column counts the requests. An empty selection moves on to the next kind, so all three
// are tried, while a failure or an answer without data ends the attempt after one.
test.each<[string, string, object | 'unreachable', string, number]>([
  [FOCUS, 'is left', dealt(0), 'No questions matched this focus — try another subject.', 3],
  [FOCUS, 'is given', NO, 'Could not load questions', 1],
  [FOCUS, 'comes', { status: 500 }, 'Failed to start session', 1],
  [
    DRILL,
    'is left',
    dealt(0),
    'No questions for this topic filter — try subject focus instead.',
    3,
  ],
  [DRILL, 'can come', 'unreachable', 'Failed to start topic drill', 1],
])('"%s" says so when no question %s', async (name, _, answer, message, requests) => {
  app.service.answers[SET] = answer;
  await open();
  await press(name);
  expect(says(message)).toBe(true);
  // The button can be pressed again, so a failed start doesn't leave it busy.
  expect(button(name)).toBeEnabled();
  expect(app.service.count(SET)).toBe(requests);
  expect(openDealt).not.toHaveBeenCalled();
});

test('a pinned subject comes first, here and at the next visit', async () => {
  await open();
  // Science comes fifth and isn't offered: the picks are fewer than the ranked subjects.
  expect(screen.queryByRole('button', { name: 'Science' })).toBeNull();
  await press('Polity');
  await press('Pin');
  expect(says("Pinned — we'll list this subject first when possible.")).toBe(true);
  expect(button('Pinned')).toBeTruthy();

  // The same store and storage serve the second visit. Polity now ranks last of five, so it can be
  // listed only because of its pin.
  screen.unmount();
  app.service.answers[ANALYTICS] = analytics('History', 'Art', 'Economy', 'Science', 'Polity');
  await open();
  // Once on its chip and once as the heading, which shows that it is selected too.
  expect(screen.getAllByText('Polity').length).toBe(2);
  expect(says('Pinned — always listed first for you')).toBe(true);
  await press('Pinned');
  // Without the pin Polity drops out of the candidates, and the heading goes to another subject.
  expect(says('Polity')).toBe(false);
  expect(says('Unpinned subject')).toBe(true);
});

test('a range that fails shows neither another one nor nothing, and can be tried again', async () => {
  await open();
  expect(says('Last 7 days')).toBe(true);
  // Only the daily figures fail. The suggestions come from another route, so they have to stay on
  // the screen.
  app.service.answers[DAILY] = { status: 500 };
  await press('Year');
  expect(says("Couldn't load this")).toBe(true);
  expect(says('Learning health')).toBe(false);
  expect(says('Suggested focus')).toBe(true);

  app.service.answers[DAILY] = daily;
  await press('Try again');
  expect(says('Last 12 months')).toBe(true);
  expect(says('Your last 7 days — adjusts with streak, goal, or accuracy.')).toBe(true);

  // The card stays folded when the range changes.
  fireEvent.press(screen.getByRole('button', { name: /^Learning health/ }));
  expect(says('How this score is built')).toBe(false);
  await press('Month');
  expect(says('Last 30 days')).toBe(true);
  expect(says('How this score is built')).toBe(false);
});

test('the day is the phone’s, and yesterday’s figures are never today’s', async () => {
  // Stored before the screen opens, so that it starts with the range of a single day.
  kv.set('pl-study-plan-activity-range-v1', 'day');
  const moveTo = (moment: string) => {
    // The clock is set first, and then half a minute passes, so that timers on the screen can
    // notice the new day.
    jest.setSystemTime(new Date(moment));
    return pass(30_000);
  };
  await moveTo('2026-12-25T23:00+05:30');
  await open();
  expect(says('Active 1/1')).toBe(true);
  expect(says('14 day streak')).toBe(true);

  app.service.answers[REPORT] = { status: 500 };
  // In UTC both moments fall on 25 December, at 17:30 and 19:00, so only a day taken from local
  // time changes between them.
  await moveTo('2026-12-26T00:30+05:30');
  expect(says('Active 1/1')).toBe(false);
  expect(says("Couldn't load this")).toBe(true);
  // The new day has no answers yet, but the streak still stands at 14.
  app.service.answers[REPORT] = report(0);
  await press('Try again');
  expect(says('14 day streak')).toBe(true);
  // The new day isn't over: it isn't counted as a missed one.
  expect(says(/^Active/)).toBe(false);
});

test('suggestions that failed are not taken for a user who has answered nothing', async () => {
  app.service.answers[ANALYTICS] = { status: 500 };
  await open();
  expect(says("Couldn't load your suggestions")).toBe(true);
  // Now the request succeeds with an empty ranking, which must lead to the invitation to practise
  // and not to the failure message.
  app.service.answers[ANALYTICS] = analytics();
  await press('Try again');
  expect(says(/^Answer a few questions in Practice or Test/)).toBe(true);
});

test('the figures are asked for again after a session', async () => {
  const { leave, goBack } = await open();
  await leave();
  // Sent while another screen is in front, as happens when a session's answers are saved.
  act(() => void app.store.dispatch(queuedAnswersSaved()));
  app.service.answers[ANALYTICS] = analytics('Economy');
  await goBack();
  expect(says('History')).toBe(false);
  // Once when the screen opened and once for the return.
  expect(app.service.count(DAILY)).toBe(2);
});

test('a task is added for the subject, and the summary can be copied', async () => {
  const tasks: unknown[] = [];
  // Keeps the body of each request, so that the stored task can be compared in full.
  app.service.answers['POST /todos'] = async (request: Request) => {
    tasks.push(await request.json());
    return { body: { _id: 'a' } };
  };
  // The first copy succeeds and the second fails, which covers both messages in one test.
  const write = jest.spyOn(clipboard, 'write').mockResolvedValueOnce().mockRejectedValueOnce('no');
  await open();
  await press('Add to-do');
  // Nothing was chosen, so the task is for the first candidate, History.
  expect(tasks).toEqual([
    { text: 'Practice (Study plan): History', exam: 'MPSC', priority: 'high' },
  ]);
  expect(says('Added to your to-do list')).toBe(true);

  await press('Copy the progress summary');
  expect(write).toHaveBeenCalledWith(expect.stringContaining('Exam: MPSC'));
  expect(says('Progress summary copied')).toBe(true);
  await press('Copy the progress summary');
  expect(says('Could not copy')).toBe(true);
});

test('a stored range that nobody knows is kept: thirty days are asked for, the last seven shown', async () => {
  const days: string[] = [];
  app.service.answers[DAILY] = (request: Request) => {
    days.push(paramsOf(request).days!);
    return daily(request);
  };
  kv.set('pl-study-plan-activity-range-v1', 'decade');
  await open();
  // A single request, for 30 days, although the stored word matches no range.
  expect(days).toEqual(['30']);
  expect(says('Activity')).toBe(true);
  // Opening the screen must not overwrite the stored value with a default.
  expect(kv.getString('pl-study-plan-activity-range-v1')).toBe('decade');
});
