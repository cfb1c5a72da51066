/*
 * Puts the timetable, habit and to-do cards in front of a fake service whose answers are swapped
 * while a card is open: refused, unreachable, or held back until released. Many of the tests ask
 * what a tick shows, and how often it is sent, when its answer or the list read after it is late
 * or lost. The service's mark for a block flips a state, so sending it twice would undo it, and
 * request counts matter as much as the screen. The to-do tests skip the list request and hand
 * their card its list directly, re-rendering it with a new one.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { item, planOf, tick as tickOf } from '../../../../jest/samplePlan';
import { scroll } from '../../../../jest/scroll';
import type { TodoAnswers, TodoItem } from '../../../api/shapes/organisers';
import { addDays, localDateKey } from '../../../core/dates';
import { currentDialog } from '../../../core/dialog';
import { baseApi } from '../../../core/requests/baseApi';
import { HabitsTodayCard } from './HabitsTodayCard';
import { TimetableTodayCard } from './TimetableTodayCard';
import { todayPlanOf } from './todayPlan';
import { TodosDueCard } from './TodosDueCard';

const LOGS = 'GET /timetable/logs';
const MARK = 'POST /timetable/logs/toggle';
const HABIT = 'PATCH /habits/h1/toggle';

/**
 * Opened anew before each test, so neither answers nor request counts carry over.
 */
let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  phone = openStore({});
});
afterEach(() => phone.close());

const open = (card: React.JSX.Element) => render(card, { wrapper: inScreen(phone).wrapper });
const button = (name: string) => screen.findByRole('button', { name });
const none = () => {};
/**
 * Taken once on loading, and used both for the service's data and for what the cards are expected
 * to treat as today.
 */
const today = localDateKey();

/** Too late for the second half of a double tap. */
function pressLater(element: Parameters<typeof fireEvent.press>[0]) {
  // Moves the clock on by 1000 ms for this one press and then restores it, which spares the test a
  // real wait.
  const clock = jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 1000);
  fireEvent.press(element);
  clock.mockRestore();
}

/** The first request breaks off, and the second hangs until it is released. */
function breakDown(line: string, answer: () => { body: unknown }) {
  let release = () => {};
  // Decides the answer: request 1 breaks off, and 2 and later ones hang. Each hanging request
  // replaces release, so calling it answers the latest one.
  let requestCount = 0;
  phone.service.answers[line] = () => {
    requestCount += 1;
    if (requestCount === 1) return 'unreachable';
    // Calls answer on release and not on arrival, so the body shows what the service knows by
    // then.
    return new Promise((resolve) => (release = () => resolve(answer())));
  };
  // Wrapped in a function because release is reassigned later; handing it out directly would pass
  // on the one that does nothing.
  return { hasHung: () => requestCount > 1, release: () => release() };
}

describe('the timetable', () => {
  // Every weekday, so the block is on today's list whenever the tests run.
  const days = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];
  const block = { title: 'Reading', startTime: '20:00', endTime: '21:00', days, isActive: true };
  let isDone = false;
  // Built at each request, so a list read after a mark contains that mark.
  const logs = () => ({ body: [{ blockId: 'b1', date: today, isCompleted: isDone }] });
  // Flips the state as the service would: a mark that is sent twice ends up not done.
  const toggle = () => {
    isDone = !isDone;
    return { body: {} };
  };

  beforeEach(() => {
    isDone = false;
    // The defaults, which a test overrides for the one request it wants to go wrong.
    const answers = { 'GET /timetable': { body: [{ _id: 'b1', ...block }] }, [LOGS]: logs };
    Object.assign(phone.service.answers, answers, { [MARK]: toggle });
  });

  test('ends a timer that was forgotten a week ago', async () => {
    const date = addDays(today, -7);
    // Half past eight lies within the block, which runs from 20:00 to 21:00. The string has no
    // zone, so it is read as local time before being turned into UTC.
    const lastStartTime = new Date(`${date}T20:30`).toISOString();
    const forgotten = { blockId: 'b1', date, status: 'in_progress', lastStartTime };
    const TIMER = 'POST /timetable/logs/timer';
    phone.service.answers[TIMER] = {};
    // Returns the old log only if the range asked for begins a week ago or earlier. Dates written
    // as year, month and day compare correctly as strings. A card that asked for today alone would
    // never learn of the timer.
    phone.service.answers[LOGS] = ({ url }) => ({
      body: new URL(url).searchParams.get('from')! <= date ? [forgotten] : [],
    });
    open(<TimetableTodayCard onOpenTimetable={none} />);
    await waitFor(() => expect(phone.service.count(TIMER)).toBe(1));
  });

  // Of the two requests the one for the blocks succeeds and the one for the marks fails.
  test('shows its blocks without the marks, but nothing can be marked until they are known', async () => {
    phone.service.answers[LOGS] = { status: 500 };
    open(<TimetableTodayCard onOpenTimetable={none} />);
    await screen.findByText('Reading');
    const again = await button('Try again');
    // No count either: "0/1 done" would claim that the block is not done, which is not known.
    expect(screen.queryByText(/done/)).toBeNull();
    expect(screen.queryByRole('button', { name: /^Mark/ })).toBeNull();
    phone.service.answers[LOGS] = logs;
    fireEvent.press(again);
    await button('Mark done');
  });

  // A failed read must not pass for an empty timetable, which would bring up the invitation to
  // plan the day.
  test('that could not be read is no reason to set one up', async () => {
    phone.service.answers['GET /timetable'] = { status: 500 };
    open(<TimetableTodayCard onOpenTimetable={none} />);
    await button('Try again');
    expect(screen.queryByText(/Plan your day/)).toBeNull();
  });

  test('a mark shows at once, and can be undone before it is saved', async () => {
    let save = none;
    // The service changes its state when save is called, not when the request arrives, so isDone
    // tells which marks have been saved.
    phone.service.answers[MARK] = () => new Promise((resolve) => (save = () => resolve(toggle())));
    // Lets the mark with this number through. The exact count also proves that the next mark has
    // not been sent yet, and the list is read once at the start and once after each mark, hence 1
    // + count.
    const saveNext = async (count: number) => {
      await waitFor(() => expect(phone.service.count(MARK)).toBe(count));
      save();
      await waitFor(() => expect(phone.service.count(LOGS)).toBe(1 + count));
    };
    open(<TimetableTodayCard onOpenTimetable={none} />);
    fireEvent.press(await button('Mark done'));
    const undo = await button('Mark not done');
    screen.getByText(/1\/1 done/);
    // Undone while the first mark is still unanswered; the screen goes back to 0/1 at once.
    pressLater(undo);
    await button('Mark done');
    screen.getByText(/0\/1 done/);

    // Both taps reach the service, one after the other: the first sets the mark, and the second
    // takes it back.
    await saveNext(1);
    expect(isDone).toBe(true);
    await saveNext(2);
    expect(isDone).toBe(false);
    await button('Mark done');
  });

  test('a refused mark is rolled back, and the reason given', async () => {
    phone.service.answers[MARK] = { status: 400, body: { message: 'Not now.' } };
    open(<TimetableTodayCard onOpenTimetable={none} />);
    fireEvent.press(await button('Mark done'));
    // The card's own words come first, followed by the reason the service gave.
    const message = '“Reading” stays as it was. Not now.';
    await waitFor(() => expect(currentDialog()?.message).toBe(message));
    await button('Mark done');
  });

  test('a mark that is saved stays, though the marks since have not come', async () => {
    open(<TimetableTodayCard onOpenTimetable={none} />);
    const tick = await button('Mark done');
    // From here on the mark itself is saved, but the list read after it fails.
    phone.service.answers[LOGS] = 'unreachable';
    fireEvent.press(tick);
    await waitFor(() => expect(phone.service.count(LOGS)).toBe(2));
    // Gives the failed read time to be handled. Without the wait, the next line could pass before
    // a wrong rollback had shown.
    await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
    await button('Mark not done');
    expect(phone.service.count(MARK)).toBe(1);
  });

  test('a mark whose answer was lost is looked for before it is sent again', async () => {
    open(<TimetableTodayCard onOpenTimetable={none} />);
    const shown = await button('Mark done');
    // The service takes the mark and then the connection drops, so the card cannot know whether it
    // was saved.
    phone.service.answers[MARK] = () => (toggle(), 'unreachable');
    phone.service.answers[LOGS] = 'unreachable';
    fireEvent.press(shown);
    await button('Mark not done');
    // With the list unreachable as well, the mark is rolled back in the end. That may take longer
    // than the usual wait, hence the longer timeout.
    const tick = await screen.findByRole('button', { name: 'Mark done' }, { timeout: 5000 });

    phone.service.answers[LOGS] = logs;
    // The list can be read again and already has the mark. The tap must find it there, as sending
    // it once more would flip it back.
    pressLater(tick);
    await button('Mark not done');
    expect(phone.service.count(MARK)).toBe(1);
  });

  test('can be marked again on a dead connection, though the marks have not come', async () => {
    open(<TimetableTodayCard onOpenTimetable={none} />);
    const tick = await button('Mark done');
    phone.service.answers[MARK] = () => (toggle(), 'unreachable');
    // After the lost answer the first read of the marks breaks off and the second hangs, as on a
    // connection that is dead without saying so.
    const { hasHung, release } = breakDown(LOGS, logs);
    fireEvent.press(tick);
    await waitFor(() => expect(hasHung()).toBe(true), { timeout: 5000 });
    // The button has to come back while that read is still hanging, or the user would be stuck.
    await button('Mark done');

    phone.service.answers[LOGS] = logs;
    pressLater(tick);
    // The hanging read is answered after the new tap has been made, and must not disturb it.
    release();
    await button('Mark not done');
    expect(phone.service.count(MARK)).toBe(1);
  });
});

describe('a habit whose answer was lost', () => {
  const habit = { _id: 'h1', title: 'Run', habitType: 'good', completedDates: [] as string[] };
  const habits = () => ({ body: { habits: [habit] } });

  // Presses twice without a pause, and the second press must not count. Returns the row so that
  // the tests can follow the same element.
  async function tickTwice() {
    open(<HabitsTodayCard onOpenHabits={none} />);
    const row = await screen.findByRole('checkbox');
    fireEvent.press(row);
    fireEvent.press(row);
    return row;
  }

  beforeEach(() => {
    habit.completedDates = [];
    phone.service.answers['GET /habits'] = habits;
    // Stores the tick but loses the answer, so the service and the screen disagree until the
    // habits are read again.
    phone.service.answers[HABIT] = () => {
      habit.completedDates = [today];
      return 'unreachable';
    };
  });

  test('is ticked once, and shown as ticked', async () => {
    const row = await tickTwice();
    await waitFor(() => expect(row).toBeEnabled());
    // The streak in the name is worked out from the list read afterwards, which already has today
    // in it.
    expect(screen.getByRole('checkbox', { name: 'Run, 1 day in a row' })).toBeChecked();
    expect(phone.service.count(HABIT)).toBe(1);
  });

  test('is read again before it can be ticked', async () => {
    const row = await tickTwice();
    phone.service.answers['GET /habits'] = 'unreachable';
    // One read on opening and two failed ones after the tick.
    await waitFor(() => expect(phone.service.count('GET /habits')).toBe(3));
    await waitFor(() => expect(row).toBeEnabled());
    // The service has the tick, but the card could not learn of it and goes back to what it last
    // knew.
    expect(row).not.toBeChecked();

    phone.service.answers['GET /habits'] = habits;
    // This tap reads the habits first and finds the tick there, so the count of changes stays at
    // 1.
    pressLater(row);
    await waitFor(() => expect(row).toBeChecked());
    expect(phone.service.count(HABIT)).toBe(1);
  });

  test('can be ticked again on a dead connection, though the habits have not come', async () => {
    const row = await tickTwice();
    // Installed after the two presses, so the breakdown hits the reads that follow the tick and
    // not the one that opened the card.
    const { hasHung, release } = breakDown('GET /habits', habits);
    await waitFor(() => expect(hasHung()).toBe(true), { timeout: 5000 });
    await waitFor(() => expect(row).toBeEnabled());

    phone.service.answers['GET /habits'] = habits;
    pressLater(row);
    await waitFor(() => expect(row).toBeChecked());
    release();
    expect(phone.service.count(HABIT)).toBe(1);
  });
});

// Each row gives the name, the list request, its cache tag, the role of the tick on screen and the
// request that changes it.
test.each([
  ['a block', 'GET /timetable/logs', 'TimetableLogs', 'button', MARK],
  ['a habit', 'GET /habits', 'Habits', 'checkbox', HABIT],
] as const)('one tap ticks %s that is as it was before a failed read', async (...row) => {
  const [what, list, tag, role, change] = row;
  const habit = { _id: 'h1', title: 'Run', habitType: 'good', completedDates: [] };
  const block = { title: 'Run', startTime: '00:00', endTime: '23:00', isActive: true };
  const days = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];
  const { answers, count } = phone.service;
  answers['GET /timetable'] = { body: [{ _id: 'b1', ...block, days }] };
  // For a block this is the list of marks, and an empty one means not done.
  const listed = { body: what === 'a habit' ? { habits: [habit] } : [] };
  answers[list] = listed;
  answers[change] = { body: { ...habit, completedDates: [today] } };
  const card =
    what === 'a habit' ? (
      <HabitsTodayCard onOpenHabits={none} />
    ) : (
      <TimetableTodayCard onOpenTimetable={none} />
    );
  open(card);
  const tick = await screen.findByRole(role, { name: /^(Run|Mark done)/ });
  answers[list] = { status: 400 };
  // Marks the list as outdated, which makes the open card read it again, this time with a failure.
  act(() => void phone.store.dispatch(baseApi.util.invalidateTags([tag])));
  await waitFor(() => expect(count(list)).toBe(2));
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  // The list is as it was before the failure, so a tap that reads it first finds no tick and must
  // go on to send the change. Otherwise the user would have to tap twice.
  answers[list] = listed;
  fireEvent.press(tick);
  await waitFor(() => expect(count(change)).toBe(1));
  screen.unmount();
});

test('a habit stays ticked though its list was being read before, and the answer lacks it', async () => {
  const { answers, count } = phone.service;
  let completedDates: string[] = [];
  const list = () => ({
    body: { habits: [{ _id: 'h1', title: 'Run', habitType: 'good', completedDates }] },
  });
  answers['GET /habits'] = list;
  // Flips the date, and answers with an empty body that says nothing about the new state.
  answers[HABIT] = () => {
    completedDates = completedDates.length ? [] : [today];
    return { body: {} };
  };
  open(<HabitsTodayCard onOpenHabits={none} />);
  const tick = await screen.findByRole('checkbox');
  let release = () => {};
  // Taken before the tick. The tick later assigns a new array instead of changing this one, so the
  // old list stays without it.
  const old = list();
  answers['GET /habits'] = () => new Promise((resolve) => (release = () => resolve(old)));
  act(() => void phone.store.dispatch(baseApi.util.invalidateTags(['Habits'])));
  await waitFor(() => expect(count('GET /habits')).toBe(2));
  // Reads from now on get the current list, while the one already under way still waits to deliver
  // the old one.
  answers['GET /habits'] = list;
  fireEvent.press(tick);
  await waitFor(() => expect(completedDates).toEqual([today]));
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  // The outdated list arrives after the tick was saved, and must not untick the habit.
  release();
  await waitFor(() => expect(tick).toBeEnabled());
  expect(tick).toBeChecked();
  expect(count(HABIT)).toBe(1);
});

// The number says how often the explanation appears: not for a good habit, once for a bad one,
// whose tick stands for having resisted.
test.each([
  ['good', 'Sugar', 0],
  ['bad', 'Sugar, resisted today', 1],
])('what the tick of a %s habit means is said', async (habitType, name, count) => {
  const habits = [{ _id: 'h1', title: 'Sugar', habitType, completedDates: [] }];
  phone.service.answers['GET /habits'] = { body: { habits } };
  open(<HabitsTodayCard onOpenHabits={none} />);
  await screen.findByRole('checkbox', { name });
  expect(screen.queryAllByText(/you resisted it/)).toHaveLength(count);
  screen.unmount();
});

/**
 * Stands in for the result of the query, so a test decides by re-rendering when the list changes.
 */
const answerOf = (todos: TodoItem[]) => ({
  currentData: { todos } as TodoAnswers['getTodos'],
  isFetching: false,
  refetch: none,
});

test('to-dos that are ticked one after the other stay, and can be unticked, until somebody scrolls', async () => {
  const todos = ['Writs', 'Rights', 'Duties', 'Overdue'].map((text) => ({
    ...({ _id: text, text, priority: 'medium', isCompleted: false } as TodoItem),
    dueDate: text === 'Overdue' ? '2020-01-01' : today,
  }));
  for (const { _id } of todos) phone.service.answers[`PUT /todos/${_id}`] = { body: {} };
  /** The service lists only open to-dos. */
  const card = (...open: string[]) => {
    const listed = todos.filter(({ text }) => open.includes(text));
    return <TodosDueCard todos={answerOf(listed)} plan={null} onOpenTodos={none} />;
  };
  // Pairs each to-do's text, read from the hint, with whether it is ticked. The label names what a
  // press would do, so "not complete" means that it is ticked now.
  const names = () =>
    screen
      .getAllByRole('button', { name: /^Mark to-do/ })
      .map(({ props }) => [
        props.accessibilityHint,
        props.accessibilityLabel === 'Mark to-do not complete',
      ]);
  const tick = (at: number) =>
    fireEvent.press(screen.getAllByRole('button', { name: /^Mark to-do/ })[at]!);
  const { rerender } = open(card('Writs', 'Rights', 'Duties'));
  tick(0);
  rerender(card('Rights', 'Duties'));
  // Index 1 is Rights only because the ticked Writs keeps its place, though the list no longer has
  // it.
  tick(1);
  rerender(card('Duties'));
  // The heading counts what is still open, so the two held ones are left out and Duties remains.
  expect(screen.getByText('To-dos due · 1')).toBeTruthy();
  expect(names()).toEqual([
    ['Writs', true],
    ['Rights', true],
    ['Duties', false],
  ]);

  // The tick shows at once, before the service's list has it.
  tick(0);
  expect(names()[0]).toEqual(['Writs', false]);
  await waitFor(() =>
    expect(phone.service.sent.map(({ line, body }) => `${line} ${body}`)).toContain(
      'PUT /todos/Writs {"isCompleted":false}',
    ),
  );
  // An overdue one leads the list, but not while it is held.
  rerender(card('Overdue', 'Writs', 'Duties'));
  // Writs is open again and Rights still ticked, but both keep their places. The newcomer goes to
  // the end.
  expect(names().map(([name]) => name)).toEqual(['Writs', 'Rights', 'Duties', 'Overdue']);
  rerender(card('Writs', 'Duties'));
  // Overdue was never ticked, so it goes with the list, while the ticked Rights is still held.
  expect(names()).toHaveLength(3);
  // Scrolling ends the holding: Rights goes, and what is left matches the list.
  scroll();
  expect(names()).toEqual([
    ['Writs', false],
    ['Duties', false],
  ]);
});

test('the to-do of a chapter that was studied since is no longer overdue', () => {
  const yesterday = addDays(today, -1);
  const items = [item('Rights', yesterday), item('Writs', yesterday)];
  // Both chapters were planned for yesterday, and only Rights has a tick, made today.
  const plan = todayPlanOf(planOf({ items }), [tickOf(items[0]!, today)], today);
  // One to-do per chapter, carrying the chapter's name in its text and due yesterday, so without
  // the plan both would count as overdue.
  const todos = items.map(({ subTopic }) => {
    const more = { priority: 'high', isCompleted: false, dueDate: yesterday } as TodoItem;
    return { ...more, _id: subTopic, text: `${subTopic} — Polity`, exam: '' };
  });
  open(<TodosDueCard todos={answerOf(todos)} plan={plan} onOpenTodos={none} />);
  const [rights, writs] = screen.getAllByText(/^(Overdue|Studied)/);
  expect(rights).toHaveTextContent('Studied — tick it off');
  expect(writs).toHaveTextContent('Overdue');

  // A plan can have thousands of chapters: they are searched once for all to-dos, not again at each render.
  const search = jest.fn(() => items);
  // A copy of the plan whose items are read through the counting function, so each access to them
  // is one call.
  const known = {
    ...plan,
    plan: Object.defineProperty({ ...plan.plan }, 'items', { get: search }),
  };
  const answer = answerOf(todos);
  // A new function each time forces a real render, while the to-dos and the plan stay the same
  // objects. A search repeated per render would be counted three times.
  for (const onOpenTodos of [() => {}, () => {}, () => {}]) {
    screen.rerender(<TodosDueCard todos={answer} plan={known} onOpenTodos={onOpenTodos} />);
  }
  expect(search).toHaveBeenCalledTimes(1);
});
