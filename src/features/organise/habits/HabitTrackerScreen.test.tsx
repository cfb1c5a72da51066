/*
 * Runs the whole habit screen against a small in-memory service and checks adding, editing,
 * ticking, deleting, refusals and the change of week. The handlers read and change one shared
 * habits array, so a test can compare what is on the screen with what the service holds. The clock
 * is fake: answers arrive, and loading ends, just when a test lets time pass. The setup before
 * each test restores the array, the clock and the store.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { doubleTap, tap } from '../../../../jest/tap';
import type { Habit } from '../../../api/shapes/organisers';
import { dialog } from '../../../core/dialog';
import { DialogHost } from '../../../ui/DialogHost';
import { HabitTrackerScreen } from './HabitTrackerScreen';

const LIST = 'GET /habits';
const CREATE = 'POST /habits';
/**
 * The h in these paths is the id of the one habit that each test starts with.
 */
const [CHANGE, REMOVE, TICK] = ['PUT /habits/h', 'DELETE /habits/h', 'PATCH /habits/h/toggle'];
/**
 * The same day as the fake clock below, where months count from 0 and so 2 is March.
 */
const TODAY = '2026-03-10';

let phone: ReturnType<typeof openStore>;
/** The habits that the service has; it answers after 50 ms. */
let habits: Habit[];

/**
 * Wraps a change into a handler. The change runs after the delay, not when the request arrives, so
 * within those 50 ms the service still holds its old state. A request without a body passes an
 * empty object.
 */
const after =
  (change: (sent: Partial<Habit> & { date: string }) => object) => async (request: Request) => {
    const sent = await request.text();
    await new Promise((resolve) => setTimeout(resolve, 50));
    return { body: change(sent ? JSON.parse(sent) : {}) };
  };
const flip = (habit: Habit, day: string) => {
  const days = new Set(habit.completedDates);
  // Set.delete returns false if the day wasn't there, and then it is added. So the same call both
  // ticks and unticks.
  if (!days.delete(day)) days.add(day);
  return Object.assign(habit, { completedDates: [...days] });
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2026, 2, 10, 10) });
  const smoke = { _id: 'h', title: 'Smoke', habitType: 'bad' } as const;
  // Created on the Sunday before the current week, so that Monday the 9th already counts as a day
  // of this habit.
  habits = [{ ...smoke, createdAt: '2026-03-08T06:00:00Z', completedDates: [] }];
  phone = openStore({
    [LIST]: after(() => ({ habits, total: habits.length })),
    [CREATE]: after((sent) => {
      // The first habit lends the fields that the form doesn't send, the sent ones replace its
      // title and type, and the id comes last so that it can't stay 'h'.
      habits.push({ ...habits[0]!, ...sent, _id: 'new' });
      return habits.at(-1)!;
    }),
    [CHANGE]: after((sent) => Object.assign(habits[0]!, sent)),
    [REMOVE]: after(() => {
      // The list handler reads the variable at each request, so the next load gets the empty
      // array.
      habits = [];
      return { success: true };
    }),
    [TICK]: after(({ date }) => flip(habits[0]!, date)),
  });
});
afterEach(async () => {
  // The remaining timers must run out while the clock is still fake, since pass can't advance a
  // real one. The store is closed last.
  dialog.close();
  await pass(3000);
  jest.useRealTimers();
  await act(phone.close);
});

/**
 * The usual 300 ms leave room for an answer of 50 ms and a reload of the list after it.
 */
const pass = (ms = 300) => act(() => jest.advanceTimersByTimeAsync(ms));
async function open() {
  const shown = (
    <>
      <HabitTrackerScreen />
      <DialogHost />
    </>
  );
  render(shown, { wrapper: inScreen(phone).wrapper });
  await pass();
}
/**
 * Looks through the whole screen unless a narrower place is given. That is needed while the editor
 * is open, because the form behind it has a type picker with the same buttons.
 */
const press = (name: string, within = screen as Pick<typeof screen, 'getByRole'>) => {
  fireEvent.press(within.getByRole('button', { name }));
  return pass();
};
const type = (field: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(field), text);
const today = () => screen.getByRole('checkbox', { name: 'Smoke, resisted today' });
/**
 * Takes the place of the handler, so a refused request never touches the habits array.
 */
const refuse = (line: string) => (phone.service.answers[line] = { status: 500 });

test('a bad habit is added and edited as one, and can become a good one', async () => {
  await open();
  expect(screen.getByText('A tick on a bad habit means you resisted it.')).toBeTruthy();
  type('New habit name', ' Sleep late ');
  await press('Bad habit');
  await press('Add');
  expect(screen.getByText('Habit added')).toBeTruthy();
  expect(screen.getByLabelText('New habit name')).toHaveProp('value', '');
  // The spaces around the typed name are gone by the time it reaches the service.
  expect(habits[1]).toMatchObject({ title: 'Sleep late', habitType: 'bad' });

  await press('Edit Smoke');
  type('Habit name', 'Smoking');
  await press('Save');
  expect(screen.getByText('Habit updated')).toBeTruthy();
  // The type wasn't touched in the editor, so this shows that saving a new title doesn't turn a
  // bad habit into a good one.
  expect(habits[0]).toMatchObject({ title: 'Smoking', habitType: 'bad' });

  await press('Edit Smoking');
  await press('Good habit', within(screen.getByLabelText('Edit habit')));
  await press('Save');
  expect(habits.map(({ habitType }) => habitType)).toEqual(['good', 'bad']);
});

test('a double tap ticks today once, and a later tap takes it back', async () => {
  await open();
  // The function is passed, not its result, unlike in the single taps below.
  doubleTap(today);
  await pass(100);
  expect(today()).toBeEnabled();
  // The checkbox is enabled again here, yet this tap must not undo the tick: the lines below
  // expect it to be kept after a full second.
  tap(today(), 100);
  await pass(1000);
  expect(today()).toBeChecked();
  expect(screen.getByText('Today — 1/1 habits done')).toBeTruthy();
  expect(habits[0]!.completedDates).toEqual([TODAY]);

  tap(today());
  await pass();
  expect(today()).not.toBeChecked();
  expect(habits[0]!.completedDates).toEqual([]);
});

test('after a return to the current week, the screen moves on with the next one', async () => {
  await open();
  // A Tuesday.
  expect(screen.getByLabelText('Smoke: 0 of 1 other day done')).toBeTruthy();
  // Monday is the one other day that has passed, and Wednesday to Sunday are the five to come.
  expect(screen.getByLabelText('Smoke: 5 days to come')).toBeTruthy();
  await press('Previous week');
  expect(screen.queryByRole('checkbox', { name: 'Smoke, resisted today' })).toBeNull();
  // Coming back this way must not pin the week of the 9th. If it did, the checkbox for today would
  // be missing after the clock moves to the 17th.
  await press('Next week');
  expect(today()).toBeTruthy();
  jest.setSystemTime(new Date(2026, 2, 17, 10));
  // The screen gets a minute to notice the new date.
  await pass(60_000);
  expect(today()).toBeTruthy();
});

test('a refused change is reported, and changes nothing', async () => {
  // The list itself still answers, so there is a habit to act on.
  [CREATE, CHANGE, REMOVE, TICK].forEach(refuse);
  await open();
  fireEvent.press(today());
  await pass();
  expect(screen.getByText(/^“Smoke” stays as it was/)).toBeTruthy();
  await press('OK');
  expect(today()).not.toBeChecked();

  type('New habit name', 'Run');
  await press('Add');
  expect(screen.getByText('Could not add habit')).toBeTruthy();
  // The typed name stays in the field after a refusal, so the user can try again.
  expect(screen.getByLabelText('New habit name')).toHaveProp('value', 'Run');

  await press('Delete Smoke');
  await press('Delete');
  expect(screen.getByText('Could not delete habit')).toBeTruthy();

  await press('Edit Smoke');
  type('Habit name', 'Smoking');
  await press('Save');
  expect(screen.getByText('Could not update habit')).toBeTruthy();
  expect(screen.getByLabelText('Habit name')).toHaveProp('value', 'Smoking');
  // The editor holds the new name while the list behind it keeps the old one.
  expect(screen.getByText('Smoke')).toBeTruthy();
});

test('a list that failed to load is not shown as empty; after the last habit was deleted, it is', async () => {
  // Taken out before refuse overwrites it, to be put back for the second try.
  const { [LIST]: answer } = phone.service.answers;
  refuse(LIST);
  await open();
  expect(screen.queryByText(/^No habits yet/)).toBeNull();
  phone.service.answers[LIST] = answer!;
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  // Less than the 50 ms of the answer, so the list is still on its way here.
  await pass(10);
  expect(screen.getByText('Loading habits…')).toBeTruthy();
  expect(screen.queryByText(/^No habits yet/)).toBeNull();
  await pass();

  await press('Delete Smoke');
  // The first press merely opens the confirmation; the service keeps the habit until the second.
  expect(habits).toHaveLength(1);
  await press('Delete');
  expect(screen.getByText('Habit removed')).toBeTruthy();
  expect(screen.getByText(/^No habits yet/)).toBeTruthy();
  expect(habits).toEqual([]);
});
