/*
 * Drives the mistakes and power-check screens through a store and a navigator, with the service's
 * answers, the notifications and the clock under control. Each test starts on the mistakes screen
 * with three due questions and one weak chapter. A stub quiz screen records the deck it was opened
 * with. Answering is imitated by storing verdicts and going back, after which the tests read the
 * dialog. The service's answers are swapped by method and path, so a swap must come before the
 * step that sends the request.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Button } from 'react-native';
import { Provider } from 'react-redux';
import { emptyQueue } from '../../../../jest/emptyQueue';
import { phone as reminders } from '../../../../jest/fakeNotifications';
import { openStore } from '../../../../jest/openStore';
import { questionsApi } from '../../../api/questionsApi';
import type { Attempt } from '../../../api/shapes/quiz';
import type { QuizRunnerParams } from '../../../app/routes';
import { currentDialog, dialog } from '../../../core/dialog';
import { kv } from '../../../core/kv';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { baseApi } from '../../../core/requests/baseApi';
import { setUser } from '../../../core/session/authSlice';
import { MISTAKES_VERDICTS_KEY, type MistakesVerdicts } from '../../../questions/mistakeVerdicts';
import { readQuizSession, saveQuizSession } from '../../../questions/quizSessions';
import { MistakesScreen } from './MistakesScreen';
import { PowerCheckScreen } from './PowerCheckScreen';

// Jest hoists this call above the imports, so the factory has to load the fake itself instead of
// using the imported name.
jest.mock('../../../platform/notifications', () =>
  jest.requireActual('../../../../jest/fakeNotifications'),
);

const DUE = 'GET /quiz/due-review';
const WEAK = 'GET /quiz/weak-topics';
const weak = {
  body: { success: true, data: [{ mainTopic: 'Polity', topic: 'Rights', mistakes: 2 }] },
};
const SAVE = 'POST /quiz/save-attempts-batch';
const { saveAttemptsBatch } = questionsApi.endpoints;
const Stack = createNativeStackNavigator();

const dueItem = (_id: string) => ({
  question: { _id, question: `Question ${_id}`, options: ['No', 'Yes'], answerIndex: 1 },
  meta: { mainTopic: 'Polity', topic: 'Courts', subTopicId: `place-of-${_id}` },
  srs: { nextReviewAt: '2026-01-01T00:00:00Z', wrongCount: 1, srsConsecutiveCorrect: 0 },
});
/**
 * The count follows the ids, so due() without ids is a successful answer with nothing due, not a
 * failure.
 */
const due = (...ids: string[]) => ({
  body: { success: true, data: ids.map(dueItem), stats: { dueNow: ids.length } },
});

let app: ReturnType<typeof openStore>;
let deck: QuizRunnerParams | undefined;

/**
 * The async variant lets promises settle between timers, and act flushes the renders that follow
 * from them.
 */
const pass = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }));
  return pass();
};
/**
 * For a deck of a, b and c this gives 'abc'. The deck outlives a test, so it stays undefined only
 * until a quiz was opened.
 */
const asked = () => deck?.questions?.map(({ _id }) => _id).join('');
const told = () => currentDialog()?.message;

/**
 * Verdicts are keyed by question id, with true for a correct answer. They have to be stored before
 * going back, because the screen works out the results on its return.
 */
async function answerAndReturn(verdicts: MistakesVerdicts) {
  kv.setJSON(MISTAKES_VERDICTS_KEY, verdicts);
  act(() => navigationRef.goBack());
  await pass();
}

beforeEach(async () => {
  jest.useFakeTimers();
  // The dialog is module state outside the new store, so one left open by the previous test would
  // still be read by told().
  dialog.close();
  app = openStore({
    [DUE]: due('a', 'b', 'c'),
    [WEAK]: weak,
  });
  app.store.dispatch(setUser({ _id: 'me' }));
  render(
    <Provider store={app.store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="Mistakes" component={MistakesScreen} />
          <Stack.Screen name="PowerCheck" component={PowerCheckScreen} />
          <Stack.Screen name="QuizRunner">
            {({ route }) => {
              deck = route.params as QuizRunnerParams;
              return <Button title="ANSWER" />;
            }}
          </Stack.Screen>
          <Stack.Screen name="Tabs">{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await pass();
});
afterEach(async () => {
  // Timers due in the next six seconds still run on the fake clock, before the store is closed.
  await pass(6000);
  jest.useRealTimers();
  await app.close();
});

test('an answered question is left out of a list from before the answer', async () => {
  // The new deck begins with a as well, so it would share this key and could resume at index 2.
  saveQuizSession('mistakes|a', { index: 2, selected: { a: 0 }, statusMap: {} });
  kv.setJSON(MISTAKES_VERDICTS_KEY, { c: true });
  await press('Review 3 mistakes now');
  // Neither the position nor the results of an older deck with the same first question are kept.
  expect(readQuizSession('mistakes|a')).toBeNull();
  expect(kv.getString(MISTAKES_VERDICTS_KEY)).toBeNull();

  // The service still sends a, b and c with a count of 3. Two of them have verdicts, so 3 - 2
  // leaves 1, and the next deck holds only c. Had the old verdict for c been kept, nothing would
  // be left.
  await answerAndReturn({ a: true, b: false });
  expect(told()).toBe(
    '📅 1 moved to a later review\n🔁 1 reset to tomorrow\n\n1 more mistake still due for review.',
  );
  expect(screen.getByRole('button', { name: 'Review 1 mistake now' })).toBeOnTheScreen();
  await act(() => currentDialog()?.onConfirm?.() as undefined);
  await pass();
  expect(asked()).toBe('c');
});

// The first answer arrives as an error, while the second never settles at all.
test.each<[string, () => ReturnType<typeof due> | Promise<never>]>([
  ['fails', () => ({ ...due(), status: 500 })],
  ['takes too long', () => new Promise(() => {})],
])('the results show alone when the new list %s', async (_case, answer) => {
  await press('Review 3 mistakes now');
  app.service.answers[DUE] = answer;
  await answerAndReturn({ a: true });
  // In the second case the promise stays pending, so the dialog can only come from a time limit,
  // which these five seconds outlast.
  await pass(5000);
  expect(told()).toBe('📅 1 moved to a later review');
  // The earlier list stays in use without its answered question: 3 - 1 = 2.
  expect(screen.getByRole('button', { name: 'Review 2 mistakes now' })).toBeOnTheScreen();
});

test('a failure is shown only if there is nothing else, and no other days stand in for it', async () => {
  const failures = () => screen.queryAllByText(/^Couldn't load/).length;
  app.service.answers[DUE] = app.service.answers[WEAK] = { status: 500 };
  act(() => void app.store.dispatch(baseApi.util.invalidateTags(['DueReview'])));
  await pass();
  // The questions and chapters loaded before are still on the screen, so a failed refetch goes
  // unmentioned.
  expect(failures()).toBe(0);
  expect(screen.getByText('Weak chapters')).toBeOnTheScreen();

  // There is no earlier answer for this window. The rows for "Any" must not fill in, since they
  // would pass for questions overdue by a year.
  await press('1 year+');
  expect(screen.getByText("Couldn't load your mistakes")).toBeOnTheScreen();
  await press('Any');
  expect(failures()).toBe(0);

  await press('Review 3 mistakes now');
  // All three questions of the earlier list are now answered. That empties it, so nothing hides
  // the failure any longer.
  await answerAndReturn({ a: true, b: true, c: true });
  expect(screen.getByText("Couldn't load your mistakes")).toBeOnTheScreen();
});

test('once the bell is on, the phone reminds of revisions, too, though no screen has read them', async () => {
  // Two days ahead, at 86,400,000 ms a day, so that the revision is still to come.
  const nextRevisionAt = new Date(Date.now() + 2 * 86_400_000).toISOString();
  const upcoming = [{ subTopicId: 'a', nextRevisionAt }];
  app.service.answers['GET /revision-schedule/due'] = { body: { data: { upcoming } } };
  fireEvent.press(screen.getByRole('switch', { name: 'Daily reminder' }));
  await pass();
  // A Map keeps the order of insertion: the bell waits until the daily reminder is enabled and
  // only then has the revisions read.
  expect([...reminders.scheduled.keys()]).toEqual(['mistake-daily', 'revision-a']);
});

test('without permission, the bell says what to allow; a browser has no bell', async () => {
  const bell = () => screen.queryByRole('switch', { name: 'Daily reminder' });
  reminders.permission = 'denied';
  fireEvent.press(bell()!);
  await pass();
  // The phone's settings list the app under another name than its own.
  expect(told()).toMatch(/^Allow notifications for this app in /);

  // The bell asks whether notifications are available each time it renders, so pressing a chip,
  // which renders the screen again, is enough to remove it.
  reminders.isAvailable = false;
  await press('1 year+');
  expect(bell()).toBeNull();
  // beforeEach doesn't reset this shared fake, so the denied permission would carry over to later
  // tests.
  reminders.reset();
});

test('no dialog opens over what the user is doing by then', async () => {
  await press('Review 3 mistakes now');
  // Each call of slowly replaces this with the resolver of its own promise, so the test decides
  // when the latest request is answered.
  let answer = (_answer: ReturnType<typeof due>) => {};
  const slowly = () => new Promise<ReturnType<typeof due>>((resolve) => (answer = resolve));
  app.service.answers[DUE] = slowly;
  await answerAndReturn({ a: true });
  act(() => navigationRef.navigate('Tabs'));
  // The new list arrives while another screen is on top, where the results must not pop up.
  answer(due('b', 'c'));
  await pass();
  expect(told()).toBeUndefined();

  act(() => navigationRef.goBack());
  await pass();
  // The first session of this test left its deck here. Without clearing it, the last check
  // couldn't tell whether the chapter opened a quiz.
  deck = undefined;
  await press(/^Review Rights/);
  act(() => navigationRef.navigate('Tabs'));
  answer(due('d'));
  await pass();
  expect(deck).toBeUndefined();
});

test('a chapter of the list is loaded by the name that the list has', async () => {
  // The service would now send four questions, but the deck has to match the three that the button
  // promises.
  app.service.answers[DUE] = due('a', 'b', 'c', 'd');
  await press('Review 3: Polity · Courts');
  expect(asked()).toBe('abc');
});

test('a chapter is loaded again each time, and a dialog says so if nothing in it is due', async () => {
  app.service.answers[DUE] = due('d');
  await press(/^Review Rights/);
  expect(asked()).toBe('d');
  await answerAndReturn({});
  dialog.close();

  // The answer with d came only moments ago. The message can appear only if the second press sends
  // a new request instead of reusing it.
  app.service.answers[DUE] = due();
  await press(/^Review Rights/);
  expect(told()).toBe(
    'No Rights mistakes are scheduled for review yet — check back when they come due.',
  );
  // A failed request must not look like an empty chapter, so it has a dialog of its own.
  app.service.answers[DUE] = { status: 500 };
  await press(/^Review Rights/);
  expect(currentDialog()?.title).toBe('Could not load chapter');
});

test('a chapter that loads slowly opens even if its last answer leaves the cache meanwhile', async () => {
  app.service.answers[DUE] = due('d');
  await press(/^Review Rights/);
  await answerAndReturn({});
  dialog.close();
  // RTK Query by default drops unused data after 60 seconds. Waiting 59 and then loading for 3
  // makes the old answer expire while the new request is still running.
  await pass(59_000);
  const slowly = () => new Promise<ReturnType<typeof due>>((r) => setTimeout(r, 3000, due('e')));
  app.service.answers[DUE] = slowly;
  await press(/^Review Rights/);
  await pass(3000);
  expect([asked(), told()]).toEqual(['e', undefined]);
});

test('if nothing is overdue for the chosen time, the screen says so and promises no next batch', async () => {
  // A missing or zero overdueDays becomes 0 and counts as any time. The count stays 3 even when
  // the list is empty, so the screen can't rely on the count alone to offer a batch.
  app.service.answers[DUE] = ({ url }) => {
    const isAny = !Number(new URL(url).searchParams.get('overdueDays'));
    const { body } = due(...(isAny ? ['a', 'b', 'c'] : []));
    return { body: { ...body, stats: { dueNow: 3 } } };
  };
  await press('1 year+');
  expect(screen.getByText('Nothing is overdue by 1 year or more')).toBeOnTheScreen();
  expect(screen.queryByText(/next batch|^Review 0/)).toBeNull();
  await press('Any');
  expect(screen.getByRole('button', { name: 'Review 3 mistakes now' })).toBeOnTheScreen();
});

test('if the chapters fail to load, the screen says so and still shows the questions', async () => {
  app.service.answers[WEAK] = { status: 500 };
  // Without this reset, the chapters already loaded would stay on the screen and hide the failure.
  act(() => void app.store.dispatch(baseApi.util.resetApiState()));
  await pass();
  expect(screen.getByText("Couldn't load your chapters")).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Review 3 mistakes now' })).toBeOnTheScreen();
  app.service.answers[WEAK] = weak;
  await press('Try again');
  expect(screen.getByText('Weak chapters')).toBeOnTheScreen();
});

test.each([
  // With "Any", the service goes on counting what was answered correctly today.
  ['Any', 5],
  ['6 months', 4],
])('a power check of "%s" subtracts each answer once, sent or not', async (window, fadingAfter) => {
  const FADING = 'GET /quiz/power-check';
  const fading = (total: number, ...ids: string[]) => ({
    body: {
      ...{ success: true, stats: { strong: 9, fading: total, fresh: 9 - total } },
      data: ids.map((id) => ({ ...dueItem(id), power: { correctCount: 1 } })),
    },
  });
  const { answers } = app.service;
  answers[FADING] = fading(5, 'a', 'b');
  answers['GET /quiz/strong-topics'] = { body: { success: true, data: [] } };
  act(() => navigationRef.navigate('PowerCheck'));
  await pass();
  await press(window);
  await press('Power-check 2 questions now');

  // With both requests failing, the attempt stays unsent and no new list arrives. The result must
  // come from the earlier count: 5 - 1 = 4.
  answers[FADING] = answers[SAVE] = 'unreachable';
  const attempts = [{ questionId: 'a', isCorrect: true }] as Attempt[];
  // The stub quiz saves nothing, so the test hands in the attempt itself.
  await act(async () => void app.store.dispatch(saveAttemptsBatch.initiate({ attempts })));
  await answerAndReturn({ a: true });
  const result = '💪 1 still strong\n\n4 more questions still fading.';
  expect(told()).toBe(result);
  dialog.close();

  // Of the two loaded questions a is answered, which leaves b.
  await press('Power-check 1 question now');
  // Now the answer is sent. With "Any" the service still says 5, and a has to be subtracted: 5 - 1
  // = 4. With "6 months" it already says 4, and subtracting again would give 3.
  answers[FADING] = fading(fadingAfter, 'b', 'c');
  answers[SAVE] = { body: { success: true } };
  act(emptyQueue);
  await answerAndReturn({});
  expect(told()).toBe('4 more questions still fading.');
});
