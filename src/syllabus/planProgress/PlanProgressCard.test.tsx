/*
 * Renders the card in a screen with a real store and prepared answers of the service, and checks
 * what the user reads there. `openCard` signs a user in, renders and waits for the plan's figures;
 * each test then changes one thing, such as the plan, the ticks, the goal or the connection. All
 * dates are counted from the current day, so the expected figures hold whenever the tests run.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import { item, planOf, tick } from '../../../jest/samplePlan';
import { addDays, localDateKey } from '../../core/dates';
import { navigationRef } from '../../core/navigation/navigationRef';
import { baseApi } from '../../core/requests/baseApi';
import { saveQuerySnapshot } from '../../core/requests/querySnapshots';
import { clearUser, setCredentials } from '../../core/session/authSlice';
import { saveWeeklyGoal } from '../../questions/questionGoals';
import { PlanProgressCard } from './PlanProgressCard';

const today = localDateKey();
/**
 * Ten days, of which today is the fifth, at index 4. Chapter a was due yesterday and b is due
 * tomorrow, so without ticks the plan is 1 behind.
 */
const plan = planOf({
  startDate: addDays(today, -4),
  endDate: addDays(today, 5),
  items: [item('a', addDays(today, -1)), item('b', addDays(today, 1))],
});

let opened: ReturnType<typeof openStore>;
// Closes the store of the test that just ran. `opened` is shared, so every test has to assign it,
// which `openCard` does.
afterEach(() => act(opened.close));

const answer = (data: unknown) => ({ body: { success: true, data } });

/**
 * `answers` replace the default ones path by path. `keep` runs after the sign-in and before the
 * first render, for data that must already be stored when the card looks for it. As this waits for
 * "1 behind", a plan passed in must also have exactly one missed chapter.
 */
async function openCard(answers: Parameters<typeof openStore>[0] = {}, keep = () => {}) {
  opened = openStore({
    'GET /syllabus-plan': answer(plan),
    'GET /study-progress': answer([]),
    'GET /profile/daily-progress/a': answer([]),
    'GET /auth/categories': { body: { success: true, categories: { subject: [], exam: [] } } },
    ...answers,
  });
  opened.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'a' }));
  keep();
  const { wrapper, leave } = inScreen(opened);
  render(<PlanProgressCard />, { wrapper });
  await screen.findByText('1 behind');
  return { leave };
}

test('a finger on the chart, or a screen reader, reads day after day', async () => {
  await openCard();
  const reading = () => screen.getByLabelText('Day');
  const day = () => reading().props['aria-valuenow'];
  expect(day()).toBe(4);
  const chart = screen.getByTestId('chart');
  // No layout happens in tests, so the chart is told its width by hand before the gesture, whose x
  // positions refer to it.
  await fireEvent(chart, 'layout', { nativeEvent: { layout: { width: 244 } } });
  await act(() =>
    fireGestureHandler(getByGestureTestId('scrub'), [
      { state: State.BEGAN, x: 34 },
      { state: State.ACTIVE, x: 100 },
      { x: 234 },
      { state: State.END, x: 234 },
    ]),
  );
  // The drag ends over the last of the ten days, at index 9.
  expect(day()).toBe(9);
  const ask = (actionName: string) =>
    fireEvent(reading(), 'accessibilityAction', { nativeEvent: { actionName } });
  // The last day is selected, so a step forward changes nothing, while the step back gives 8.
  await ask('increment');
  expect(day()).toBe(9);
  await ask('decrement');
  expect(day()).toBe(8);
});

// Two days ago one chapter was due and none is done: behind by 1. With both ticked, 2 are done
// against 1 planned: ahead by 1.
test('says by how much the plan is missed, and then outrun', async () => {
  const chapters = [item('a', addDays(today, -2)), item('b', addDays(today, 2))];
  await openCard({ 'GET /syllabus-plan': answer({ ...plan, items: chapters }) });
  // Searches only the block two levels above the label, as a "1" may also stand elsewhere in the
  // card.
  const figureOf = (label: string) => within(screen.getByText(label).parent!.parent!);
  expect(figureOf('Behind by').getByText('1')).toBeTruthy();

  // The new answer has to be in place before the tag is invalidated, since that triggers the
  // refetch which reads it.
  opened.service.answers['GET /study-progress'] = answer(chapters.map((of) => tick(of, today)));
  act(() => void opened.store.dispatch(baseApi.util.invalidateTags(['StudyProgress'])));
  await screen.findByText('Ahead by');
  expect(figureOf('Ahead by').getByText('1')).toBeTruthy();
});

// The plan starts yesterday, so one chapter is missed and the singular "topic" is expected. Today
// has no tick yet and isn't counted against the user, which leaves 0 of 1 day.
test("a plan's second day says that one chapter and one day were missed", async () => {
  await openCard({ 'GET /syllabus-plan': answer({ ...plan, startDate: addDays(today, -1) }) });
  expect(screen.getByText('topic vs plan')).toBeTruthy();
  await fireEvent.press(screen.getByRole('tab', { name: /^That day's own work/ }));
  expect(screen.getByText(/^Studied on 0 of 1 day so far/)).toBeTruthy();
});

// The weekly goal is saved while the card's screen is left, and coming back must show it: 14 a
// week are 2 a day. Before that, the card shows 20.
test('a goal set on another screen counts on return; a sign-out takes the plan away', async () => {
  const { leave } = await openCard();
  await fireEvent.press(screen.getByRole('tab', { name: 'Questions' }));
  await screen.findByText('20/study day');
  await act(leave);
  saveWeeklyGoal(14);
  await act(() => navigationRef.goBack());
  await screen.findByText('2/study day');

  await act(() => opened.store.dispatch(clearUser()));
  await screen.findByText('No plan to measure against yet');
});

test("without a connection, a long plan is measured by the last days' answers", async () => {
  // 9 correct of 12 answered are the 75% expected below.
  const row = { totalQuestions: 12, newQuestions: 12, totalCorrect: 9, totalWrong: 3 };
  // Three days ago lies within both the plan and the older snapshot.
  const data = [{ date: addDays(today, -3), ...row, totalUnattempted: 0 }];
  await openCard(
    {
      'GET /syllabus-plan': answer({ ...plan, startDate: addDays(today, -99) }),
      'GET /profile/daily-progress/a': 'unreachable',
    },
    // The snapshot of the day before yesterday, when the plan had two days less.
    () => saveQuerySnapshot('getDailyTestProgress', { userId: 'a', days: 98 }, { data }),
  );
  await fireEvent.press(screen.getByRole('tab', { name: 'Questions' }));
  await screen.findByText('75% of answered');
});
