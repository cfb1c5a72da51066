/*
 * Drives the whole section against a simulated service and a fake clock, so that the end of a
 * window, a late answer or a slow phone can be played through in milliseconds. The tests share the
 * app, its answers and the count of ended windows, which are set up anew before each one. A test
 * opens the section, changes what the service will answer, lets time pass, and then checks both
 * the screen and the number of status requests. The exact countdown texts depend on the start
 * time, the offset of one hour and the 50 ms that opening takes.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import { kv } from '../../core/kv';
import { navigationRef } from '../../core/navigation/navigationRef';
import { setUser } from '../../core/session/authSlice';
import { sessionPrefix } from '../../questions/deckOrigin';
import { deckKey, saveQuizSession } from '../../questions/quizSessions';
import type { DealtDeck } from '../../questions/useDeck';
import { DailyQuizSection } from './DailyQuizSection';

const STATUS = 'GET /quiz/daily/status';
const SET = 'POST /quiz/daily/questions';
const DAY = 86_400_000;
/**
 * Midnight in India, which is UTC+5:30, and the start of window 0. Window n starts n days later.
 */
const START = Date.parse('2026-12-24T18:30:00Z');
const NEWS = /^New time window/;

/** The service's clock is an hour ahead of the phone's. */
const statusOf = (periodIndex: number, more?: object) => ({
  body: {
    data: {
      enabled: true,
      configured: true,
      periodIndex,
      periodStart: START + periodIndex * DAY,
      nextPeriodStart: START + (periodIndex + 1) * DAY,
      serverTime: Date.now() + 3_600_000,
      availableSubjects: [{ collectionName: 'polity', label: 'Indian Polity' }],
      ...more,
    },
  },
});

/**
 * Created for each test, so no cached answer or stored choice is carried over through it.
 */
let app: ReturnType<typeof openStore>;
/** Windows that are over. */
let ended = 0;
/**
 * Moves the fake clock inside act, so React applies the updates that timers and answers cause. The
 * async variant also lets promises settle between timers; the default is enough for an immediate
 * answer to reach the screen.
 */
const pass = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * Counts status requests only, which is how the tests notice polling that is too eager or missing.
 */
const asked = () => app.service.count(STATUS);

/**
 * Signs in, renders the section and waits for its first answers. The returned function puts
 * another screen in front; navigationRef.goBack() uncovers the section again.
 */
async function open(user = 'me') {
  app.store.dispatch(
    setUser({
      _id: user,
      selectedExam: { country: 'IN', exam: 'PSC', language: 'en', dataName: 'psc' },
    }),
  );
  const { wrapper, leave } = inScreen(app);
  render(<DailyQuizSection isInFront={() => true} arrivals={0} />, { wrapper });
  await pass();
  return leave;
}

beforeEach(() => {
  ended = 0;
  // Ten seconds and a half before the first window ends.
  jest.useFakeTimers({ now: START + DAY - 3_600_000 - 10_500 });
  // Both answers are functions, so every request reads the clock and the count of ended windows at
  // that moment, and a test can change them midway.
  app = openStore({
    [STATUS]: () => statusOf(0),
    'GET /quiz/daily/periods': () => ({
      body: {
        data: { items: ended ? [{ periodIndex: 0 }] : [], hasMore: false, totalQuiz: ended },
      },
    }),
  });
});
afterEach(async () => {
  // Closing is awaited, and under fake timers anything in it that waits for a timer would stand
  // still.
  jest.useRealTimers();
  await app.close();
});

test('the next window begins by itself; a service that is late is asked with pauses', async () => {
  await open();
  // Opening took 50 ms of the 10.5 seconds, and the remaining 10.45 are shown without their
  // fraction.
  expect(screen.getByText('00:00:10')).toBeTruthy();
  expect(asked()).toBe(1);

  // The window has ended, but the service still names window 0: the clock stays at zero and one
  // more request has gone out.
  await pass(20_000);
  expect(screen.getByText('00:00:00')).toBeTruthy();
  expect(asked()).toBe(2);
  await pass(60_000);
  // A minute of waiting may cost two more requests at most, so a late service isn't flooded.
  expect(asked()).toBeLessThanOrEqual(4);
  expect(screen.queryByText(NEWS)).toBeNull();

  // The number is one more than the past windows: none so far gives #1, and one gives #2 below.
  expect(screen.getByText(/^Period #1 /)).toBeTruthy();
  app.service.answers[STATUS] = () => statusOf(1);
  ended = 1;
  await pass(31_000);
  expect(screen.getByText(/^Period #2 /)).toBeTruthy();
  expect(screen.getByText('Daily Quiz #1')).toBeTruthy();
  expect(screen.getByText(NEWS)).toBeTruthy();
  // The notice goes away by itself, without a tap.
  await pass(12_000);
  expect(screen.queryByText(NEWS)).toBeNull();
});

test('a phone whose clock is ahead by now asks again once the window is really over', async () => {
  await open();
  // Milliseconds by which the service's clock now lags behind the offset that the first answer
  // gave.
  let behind = 3000;
  app.service.answers[STATUS] = () =>
    statusOf(behind ? 0 : 1, { serverTime: Date.now() + 3_600_000 - behind });
  await pass(11_000);
  // The countdown ran out after 10.5 seconds and the section asked again. That answer put the end
  // 3 seconds later, and at 11.05 seconds 2.45 of them are left.
  expect(screen.getByText('00:00:02')).toBeTruthy();
  behind = 0;
  ended = 1;
  await pass(4000);
  expect(screen.getByText(/^Period #2 /)).toBeTruthy();
  // One request on opening, one at the supposed end, one at the real end.
  expect(asked()).toBe(3);
});

test('a window that is over when the section opens is no reason to fail', async () => {
  await open();
  screen.unmount();
  await pass(20_000);
  app.service.answers[STATUS] = () => statusOf(1);
  await open();
  // About 20.1 seconds have passed since the first render, so window 1 is 9.6 seconds old and
  // 23:59:50.4 remain.
  expect(screen.getByText('23:59:50')).toBeTruthy();
});

test('behind another screen the countdown stands still; on return it is right at once', async () => {
  const leave = await open();
  // Behind another screen the text counts as hidden, and the query would miss it without the
  // option.
  const shown = () => screen.getByText(/^\d\d:/, { includeHiddenElements: true }).children[0];
  act(leave);
  await pass(5000);
  expect(shown()).toBe('00:00:10');
  act(() => navigationRef.goBack());
  // Five seconds fewer right after the return, before any timer has run: the time left is computed
  // from the clock, not counted down in ticks.
  expect(shown()).toBe('00:00:05');

  act(leave);
  await pass(20_000);
  // The window ended while the section was covered, yet the request waits for the return.
  expect(asked()).toBe(1);
  act(() => navigationRef.goBack());
  await pass();
  expect(asked()).toBe(2);
});

test('a set that comes after another subject was chosen is let go', async () => {
  // Does nothing until the request arrives, then holds the function that releases its answer.
  let answer = () => {};
  app.service.answers[SET] = () =>
    new Promise((resolve) => {
      answer = () => resolve({ status: 400, body: { message: 'Too many people.' } });
    });
  await open();
  fireEvent.press(screen.getByText('START'));
  await pass();
  // While the set loads, a spinner stands where START was. Choosing a subject gives up that
  // request, so START is back at once.
  expect(screen.queryByText('START')).toBeNull();
  fireEvent.press(screen.getByRole('button', { name: 'Indian Polity' }));
  expect(screen.getByText('START')).toBeTruthy();
  answer();
  await pass();
  // The late failure belongs to the choice that was dropped, so its message must not appear.
  expect(screen.queryByText('Too many people.')).toBeNull();
});

test("yesterday's set, which the phone has kept, isn't opened as today's", async () => {
  app.service.answers[STATUS] = () => statusOf(1);
  // The set names window 0 while the status is already at window 1.
  app.service.answers[SET] = { body: { data: { periodIndex: 0, subTopicData: [{ _id: 'old' }] } } };
  await open();
  fireEvent.press(screen.getByText('START'));
  await pass();
  expect(screen.getByText('Daily quiz could not be loaded.')).toBeTruthy();
});

// Each row supplies an event after which the finished set must no longer count.
test.each<[string, () => Promise<void>]>([
  [
    'the next window begins, though the service is out of reach',
    async () => {
      // Only the phone's clock can tell that the window is over here, as each further status
      // request fails.
      app.service.answers[STATUS] = { status: 500 };
      await pass(45_000);
    },
  ],
  [
    'somebody else signs in',
    async () => {
      act(() => void app.store.dispatch(setUser({ _id: 'you' })));
      await pass();
    },
  ],
])('a finished set is done until %s', async (_, end) => {
  const questions = [{ _id: 'a' }];
  // The service may return a set without the name of its subject.
  const set = { periodIndex: 0, filterCollectionName: '', subTopicData: questions };
  app.service.answers[SET] = { body: { data: set } };
  const leave = await open();
  fireEvent.press(screen.getByRole('button', { name: 'Indian Polity' }));
  // Keeps the section in front and records the deck that would have been opened.
  const opened = jest.spyOn(navigationRef, 'navigate').mockImplementation(() => {});
  fireEvent.press(screen.getByText('START'));
  await pass();
  // The session's key is built from the deck as the section passed it on, so the test also covers
  // how the missing subject name is dealt with.
  const [, deck] = opened.mock.calls[0] as unknown as [string, DealtDeck];
  opened.mockRestore();

  // Plays a practice on another screen: cover the section, save the session, return. The card
  // looks the session up again only on that return.
  const practise = (isFinished: boolean) => {
    act(leave);
    const session = deckKey(questions, sessionPrefix(deck));
    saveQuizSession(session, { index: 0, selected: {}, statusMap: {}, isFinished });
    act(() => navigationRef.goBack());
  };
  // A session that was begun but not finished leaves the card at START.
  practise(false);
  expect(screen.getByText('START')).toBeTruthy();
  practise(true);
  expect(screen.getByText('DONE')).toBeTruthy();

  // The set of all subjects is a different one, so DONE has to vanish and come back with the
  // subject.
  fireEvent.press(screen.getByRole('button', { name: 'All' }));
  expect(screen.getByText('START')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Indian Polity' }));
  expect(screen.getByText('DONE')).toBeTruthy();

  await end();
  expect(screen.getByText('START')).toBeTruthy();
});

test('a chosen subject is kept for its user, and asked for', async () => {
  app.service.answers[SET] = { status: 400, body: { message: 'Too many people.' } };
  await open();
  fireEvent.press(screen.getByRole('button', { name: 'Indian Polity' }));
  fireEvent.press(screen.getByText('START'));
  await pass();
  const { body } = app.service.sent.find(({ line }) => line === SET)!;
  expect(JSON.parse(body)).toMatchObject({ filterCollectionName: 'polity', dataName: 'psc' });
  expect(screen.getByText('Too many people.')).toBeTruthy();
  // Choosing a mode clears the failure of the previous attempt.
  for (const mode of [/^Wrong:/, /^General:/]) {
    fireEvent.press(screen.getByRole('button', { name: mode }));
    expect(screen.queryByText('Too many people.')).toBeNull();
  }
  // The key contains both user and exam, so each combination keeps its own choice.
  expect(kv.getJSON('dailyQuizSubjectFilter:v1:me:psc')).toEqual({
    filterCollectionName: 'polity',
  });

  act(() => void app.store.dispatch(setUser({ _id: 'you' })));
  await pass();
  expect(screen.queryByText(/^Questions will be drawn only from/)).toBeNull();
  screen.unmount();
  // Signs the first user in again, whose stored subject must come back without a tap.
  await open();
  expect(screen.getByText(/^Questions will be drawn only from/)).toBeTruthy();
});
