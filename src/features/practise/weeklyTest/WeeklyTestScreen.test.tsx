import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { emptyQueue } from '../../../../jest/emptyQueue';
import { openStore } from '../../../../jest/openStore';
import type { TestRunnerParams } from '../../../app/routes';
import type { WeeklyVariant } from '../../../api/shapes/weekly';
import { kv } from '../../../core/kv';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { baseApi } from '../../../core/requests/baseApi';
import { enqueueMutation } from '../../../core/offline/writeQueue';
import { setUser } from '../../../core/session/authSlice';
import { WeeklyTestScreen } from './WeeklyTestScreen';

const STATUS = 'GET /quiz/weekly/status';
const PROGRESS = 'GET /quiz/weekly/progress';
const PAPER = 'POST /quiz/weekly/questions';
/**
 * The place of the easy paper's saved answers. It ends in the id of the user whom openScreen signs
 * in, and has no week or exam in it, which is why the tests below check what happens to it when
 * either changes.
 */
const RECORD = 'pl-test-resume-weekly-easy@me';
const Stack = createNativeStackNavigator();

/**
 * Carries a label but no week number. The number comes with the paper, from paperOf.
 */
const statusOf = (weekIndex: number, paper?: object) => ({
  body: { data: { weekLabel: `Week ${weekIndex}`, tests: [{ key: 'easy', paper }] } },
});
const paperOf = (weekIndex: number, more?: object) => ({
  body: {
    data: {
      completed: false,
      questions: [{ _id: 'q', question: 'Who?', options: ['I', 'You'] }],
      test: { weekIndex, weekLabel: `Week ${weekIndex}` },
      ...more,
    },
  },
});

let app: ReturnType<typeof openStore>;
/**
 * The params of the paper opened last. Still undefined when no paper has led to the test runner.
 */
let opened: TestRunnerParams | undefined;

/**
 * Timers and the promises between them both have to move on, hence the async variant inside act.
 */
const pass = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms));
const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => {
  fireEvent.press(button(name));
  return pass();
};

/** The poll finds that a new week has begun. */
async function beginWeek(weekIndex: number, paper?: object) {
  // Both answers change together, so that the status and the paper agree about the week.
  Object.assign(app.service.answers, {
    [STATUS]: statusOf(weekIndex, paper),
    [PAPER]: paperOf(weekIndex),
  });
  // Long enough for a poll to fetch the new status. With the current week's number, this simply
  // brings a fresh status for the same week.
  await pass(120_000);
}

async function openAndLeave() {
  // Cleared first, so that params from an earlier opening can't pass for this one's.
  opened = undefined;
  await press('Start Retention Test');
  // Back to the weekly screen, where the next press has to find its button.
  act(() => navigationRef.goBack());
  await pass();
}

/** Queues a submitted paper, as the test runner does without a connection. */
const submit = (variant: WeeklyVariant, weekIndex: number, isUnattempted = false) =>
  act(() => {
    const body = { variant, weekIndex, questionResults: [{ questionId: 'q', isUnattempted }] };
    enqueueMutation({ method: 'POST', url: '/quiz/weekly/submit', body });
  });

async function openScreen(answers: Parameters<typeof openStore>[0] = {}) {
  // A test's own answers come last and replace the defaults for week 7.
  app = openStore({ [STATUS]: statusOf(7), [PAPER]: paperOf(7), ...answers });
  app.store.dispatch(setUser({ _id: 'me' }));
  render(
    <Provider store={app.store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen name="WeeklyTest" component={WeeklyTestScreen} />
          <Stack.Screen name="TestRunner">
            {({ route }) => {
              // The test runner itself isn't rendered, only its params are kept.
              opened = route.params as TestRunnerParams;
              return null;
            }}
          </Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await pass();
}

beforeEach(() => {
  jest.useFakeTimers();
  opened = undefined;
});
afterEach(async () => {
  // The remaining timers run out while the clock is still fake. Real timers have to be back before
  // the store is closed.
  await pass(3000);
  jest.useRealTimers();
  await app.close();
});

test("an unfinished paper's answers stay for its week, and go before the next week's opens", async () => {
  await openScreen();
  await openAndLeave();
  expect(opened).toMatchObject({
    title: 'Retention Test',
    meta: { subTopicId: 'weekly-easy', subTopic: 'Week 7' },
    weeklyTest: { variant: 'easy', weekIndex: 7 },
  });
  kv.set(RECORD, 'answers');
  await openAndLeave();
  expect(kv.getString(RECORD)).toBe('answers');

  await beginWeek(8);
  // The new week alone removes nothing. The old answers go when its paper is opened.
  expect(kv.getString(RECORD)).toBe('answers');
  await openAndLeave();
  expect(opened?.weeklyTest?.weekIndex).toBe(8);
  expect(kv.getString(RECORD)).toBeNull();
});

test.each([
  [0, 'New questions', /^You have no correct answers yet/, ', new questions'],
  [3, 'Questions you got right, and new ones', /^3 of 100 questions/, ', with new questions'],
  [100, 'Questions you got right', /^100 correct answers available/, ''],
])('of %i right answers, a paper says before the start what it will be', async (own, ...says) => {
  // In order: the card's subtitle, the sentence below it, and what is added to the title in the
  // test runner.
  const [subtitle, note, part] = says;
  // The easy paper has own questions of its kind. The 500 new ones are plenty to fill it up: with
  // 3 of its own it is mixed, with 0 it is all new, with 100 it needs none.
  const tests = [
    { key: 'easy', poolAvailable: own },
    { key: 'fresh', poolAvailable: 500 },
  ];
  await openScreen({ [STATUS]: { body: { data: { weekLabel: 'Week 7', tests } } } });
  expect(screen.getByText(subtitle)).toBeOnTheScreen();
  expect(screen.getByText(note)).toBeOnTheScreen();
  await openAndLeave();
  expect(opened).toMatchObject({
    title: `Retention Test${part}`,
    meta: { topic: 'Retention Test', subTopic: `Week 7${part}` },
  });
});

test("another exam's paper leaves the answers of an unfinished one as they are", async () => {
  const useExam = (dataName: string) => {
    const selectedExam = { country: '', exam: '', language: '', dataName };
    act(() => void app.store.dispatch(setUser({ _id: 'me', selectedExam })));
    // The exam is written to the saved user as well as to the store, so that the two agree when a
    // paper is opened.
    kv.setJSON('cv_auth_user', { _id: 'me', selectedExam });
  };
  await openScreen();
  useExam('one');
  await openAndLeave();
  kv.set(RECORD, 'answers');
  useExam('other');
  await openAndLeave();
  // The key is the same for both exams. It has to be empty here, or the answers to one exam's
  // paper would turn up in the other's.
  expect(kv.getString(RECORD)).toBeNull();
  kv.set(RECORD, 'other answers');

  useExam('one');
  await openAndLeave();
  // The answers of the first exam were set aside, not deleted, and replace the other's when its
  // paper is opened again.
  expect(kv.getString(RECORD)).toBe('answers');
  useExam('other');
  await beginWeek(8);
  await openAndLeave();
  // Coming back to an exam in a later week doesn't bring its old answers back.
  expect(kv.getString(RECORD)).toBeNull();
});

test('a queued paper counts as submitted, but only in its own week', async () => {
  await openScreen();
  await openAndLeave();
  // A queued paper in which no question was attempted doesn't count as submitted. The next one,
  // with an answer in it, does.
  submit('easy', 7, true);
  expect(button('Start Retention Test')).toBeEnabled();
  submit('easy', 7);
  // Submitted but not yet marked, so there is nothing to practise with yet.
  expect(button('Practice Retention Test again')).toBeDisabled();

  await beginWeek(8);
  expect(button('Start Retention Test')).toBeEnabled();
  // The service doesn't know of the queued paper.
  submit('easy', 8);
  // The button still reads Start with week 8's paper in the queue, and the refusal comes after the
  // press.
  await press('Start Retention Test');
  expect(screen.getByText('You have already submitted this paper for this week')).toBeOnTheScreen();
  // Still the params from the opening in week 7, so the press has opened nothing.
  expect(opened?.weeklyTest?.weekIndex).toBe(7);
});

test('a paper that has just been sent stays submitted until the service has said how it went', async () => {
  await openScreen();
  await openAndLeave();
  submit('easy', 7);
  // The paper has left the queue, but that alone must not make it open again.
  act(emptyQueue);
  expect(button('Practice Retention Test again')).toBeDisabled();
  // A status that was requested before the paper arrived still calls it open.
  await beginWeek(7);
  expect(button('Practice Retention Test again')).toBeDisabled();

  // With the result the paper is marked, and that is what enables the button.
  const result = { accuracy: 60, correctCount: 6, totalQuestions: 10 };
  await beginWeek(7, { status: 'completed', result });
  expect(button('Practice Retention Test again')).toBeEnabled();
  expect(screen.getByText('6/10 correct')).toBeOnTheScreen();
});

// In order: already completed, a paper without questions, a refusal with its own text, and one
// without, which gets a general sentence.
test.each([
  [paperOf(7, { completed: true }), 'You have already submitted this paper for this week'],
  [paperOf(7, { questions: [] }), 'Could not open this paper. Please try again.'],
  [{ status: 409, body: { error: 'Papers are being drawn.' } }, 'Papers are being drawn.'],
  [{ status: 409 }, 'Could not open the weekly test.'],
])('a paper that can not be opened says why: %#', async (answer, message) => {
  await openScreen({ [PAPER]: answer });
  await press('Start Retention Test');
  expect(screen.getByText(message)).toBeOnTheScreen();
  // A refused paper doesn't reach the test runner, and its button can be pressed again.
  expect(opened).toBeUndefined();
  expect(button('Start Retention Test')).toBeEnabled();
});

test('figures that the service lacks, or that can’t be drawn, take no paper along', async () => {
  // A label of null makes the chart throw, because it calls replace on it. The null accuracies are
  // harmless gaps.
  const progress = (weekLabel: string | null) => ({
    body: {
      data: {
        series: [{ weekIndex: 6, weekLabel, attempted: 1, easy: { accuracy: null } }],
        subjects: [{ mainTopic: 'Polity', accuracy: null }],
        perVariant: { easy: { attempts: 1, lastAccuracy: null } },
      },
    },
  });
  const result = { accuracy: null, correctCount: 0, totalQuestions: 10, score: 0, maxScore: 10 };
  await openScreen({
    [STATUS]: statusOf(7, { status: 'completed', result }),
    [PROGRESS]: progress('Week 6'),
  });
  // The page's parts are mounted one after the other.
  for (let part = 0; part < 4; part++) await pass();
  expect(button('Practice Retention Test again')).toBeEnabled();
  // The subject bars read a missing accuracy as 0%, whereas the weeks and averages show a dash.
  expect(screen.getByLabelText('Polity: 0%')).toBeOnTheScreen();
  expect(screen.getByLabelText(/^Week 6: Retention Test —,/)).toBeOnTheScreen();
  expect(screen.getByText('avg — · best — · 1 taken')).toBeOnTheScreen();
  expect(screen.queryByText(/undefined|NaN/)).toBeNull();

  // Where the boundary reports what it has caught.
  jest.spyOn(console, 'error').mockImplementation();
  app.service.answers[PROGRESS] = progress(null);
  // Makes the mounted query fetch again, and this time it gets the label that can't be drawn.
  act(() => void app.store.dispatch(baseApi.util.invalidateTags(['WeeklyTestProgress'])));
  await pass();
  expect(screen.getByText(/^Something went wrong here/)).toBeOnTheScreen();
  // The error stays within the progress part, and the paper's card above still works.
  expect(button('Practice Retention Test again')).toBeEnabled();
  jest.restoreAllMocks();
});

test('without a status there is a way to try again; a failed poll leaves the last one', async () => {
  const failure = { status: 500 };
  await openScreen({ [STATUS]: failure });
  expect(screen.queryByText('Next papers in')).toBeNull();
  app.service.answers[STATUS] = statusOf(7);
  await press('Try again');
  expect(screen.getByText('Week 7')).toBeOnTheScreen();

  app.service.answers[STATUS] = failure;
  // The count shows that another request was really made. Without it, the old week on the screen
  // would prove nothing about a failed poll.
  const asked = app.service.count(STATUS);
  await pass(120_000);
  expect(app.service.count(STATUS)).toBeGreaterThan(asked);
  expect(screen.getByText('Week 7')).toBeOnTheScreen();
});
