/*
 * Runs the whole task screen against a fake service in memory, and checks both what is on show and
 * what the service then holds. The routes read and change the shared `tasks` array, so a test
 * prepares its data there and looks there for the result. Time is faked: answers, pauses in typing
 * and double taps move on only when `pass` advances the clock. The last group swaps the list route
 * for one that serves 451 tasks in pages, to test order, pinning and search when the first page
 * isn't everything.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { scroll } from '../../../../jest/scroll';
import { tap } from '../../../../jest/tap';
import type { TodoItem } from '../../../api/shapes/organisers';
import { todoApi } from '../../../api/todoApi';
import { dialog } from '../../../core/dialog';
import { setCredentials } from '../../../core/session/authSlice';
import { PINNED_QUERY } from '../../../organisers/tasks';
import { DialogHost } from '../../../ui/DialogHost';
import { TodoScreen } from './TodoScreen';

const LIST = 'GET /todos';
const CREATE = 'POST /todos';
/**
 * These routes fit only the task whose `_id` is "t". A test that ticks another task must add a
 * route for it.
 */
const [CHANGE, REMOVE] = ['PUT /todos/t', 'DELETE /todos/t'];

let phone: ReturnType<typeof openStore>;
/** The tasks that the service has; it answers after 50 ms. */
let tasks: TodoItem[];

/**
 * Makes a route from a change to the data. The change runs after the 50 ms, right before the
 * answer, so a test can still alter `tasks` while a request is under way. A request without a body
 * counts as an empty object. A change that returns nothing adds nothing to the answer, because
 * spreading undefined is allowed.
 */
const after = (change: (sent: Partial<TodoItem>) => object | void) => async (request: Request) => {
  const sent = await request.text();
  await new Promise((resolve) => setTimeout(resolve, 50));
  return { body: { success: true, ...change(sent ? JSON.parse(sent) : {}) } };
};

beforeEach(() => {
  // Months count from 0, so this is 10 March 2026, 10:00 local time, the day on which "Writs" is
  // due. The clock is faked before the store is opened, so that timers set by the store are faked
  // too.
  jest.useFakeTimers({ now: new Date(2026, 2, 10, 10) });
  const state = { isCompleted: false, isPinned: false, pinnedAt: null };
  const writs = { _id: 't', text: 'Writs', exam: '', priority: 'high' } as const;
  tasks = [{ ...writs, ...state, dueDate: '2026-03-10', createdAt: '2026-03-08T06:00:00Z' }];
  // The routes read the variable on each request, so a test may assign a new array to `tasks`. A
  // created task is a copy of the first one with the sent fields on top, which needs at least one
  // task to be there.
  phone = openStore({
    [LIST]: after(() => ({ todos: tasks, page: 1, pages: 1, total: tasks.length })),
    [CREATE]: after((sent) => void tasks.push({ ...tasks[0]!, ...sent, _id: 'new' })),
    [CHANGE]: after((sent) => void Object.assign(tasks[0]!, sent)),
    [REMOVE]: after(() => void tasks.shift()),
  });
  phone.store.dispatch(setCredentials({ user: { _id: 'me' }, token: 'token' }));
});
afterEach(async () => {
  dialog.close();
  // Lets pending requests and timers run out while the clock is still fake; once the real timers
  // are back, the fake ones would no longer fire.
  await pass(3000);
  jest.useRealTimers();
  await act(phone.close);
});

/**
 * The async variant lets promises settle between the timers, which the answers depend on. The
 * default of 300 ms covers the service's 50 ms, but not the pause of 500 ms before a search.
 */
const pass = (ms = 300) => act(() => jest.advanceTimersByTimeAsync(ms));
async function open() {
  const shown = (
    <>
      <TodoScreen />
      <DialogHost />
    </>
  );
  render(shown, { wrapper: inScreen(phone).wrapper });
  await pass();
}
/**
 * Fails unless exactly one button has the name. Where several cards are on show, the tests pick a
 * button by its index instead.
 */
const press = (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  return pass();
};
const words = () => screen.getByLabelText('What needs to be done?');
const task = (name = 'Writs') => screen.getByRole('checkbox', { name });
/**
 * Lasts until the test sets another answer; the next test starts with a new service.
 */
const refuse = (line: string) => (phone.service.answers[line] = { status: 500 });

test('a task is added, edited and deleted', async () => {
  await open();
  await press('New task');
  fireEvent.changeText(words(), 'Courts');
  await press('Add Task');
  expect(task('Courts')).not.toBeChecked();

  fireEvent.press(screen.getAllByRole('button', { name: 'Edit task' })[0]!);
  await pass();
  expect(words()).toHaveProp('value', 'Writs');
  fireEvent.changeText(words(), 'Five writs');
  await press('Save Changes');
  expect(task('Five writs')).toBeTruthy();
  expect(tasks).toMatchObject([{ text: 'Five writs', priority: 'high' }, { text: 'Courts' }]);

  fireEvent.press(screen.getAllByRole('button', { name: 'Delete task' })[0]!);
  await pass();
  // The first press only asks; nothing is removed until the dialog is confirmed.
  expect(tasks).toHaveLength(2);
  await press('Delete');
  expect(screen.getByText('Task deleted')).toBeTruthy();
  expect(screen.getAllByRole('checkbox')).toEqual([task('Courts')]);
  expect(tasks).toMatchObject([{ text: 'Courts' }]);
});

test.each(['List', 'Planner'])('in the %s, a double tap ticks a task once', async (view) => {
  // In the planner, the button's name changes with the tick, so the pattern has to match both
  // names.
  const tick = () =>
    view === 'List' ? task() : screen.getByRole('button', { name: /^(Complete|Reopen) task$/ });
  await open();
  await press(view);
  tap(tick());
  await pass(200);
  // By now the service has answered the first tap, and the task is ticked. The second tap, 200 ms
  // later, still mustn't untick it.
  tap(tick(), 200);
  await pass(1000);
  expect(tasks[0]!.isCompleted).toBe(true);

  // A later tap takes it back.
  tap(tick());
  await pass();
  expect(tasks[0]!.isCompleted).toBe(false);
});

test('a newer task that arrives after a tick is drawn below the ticked one until the list is scrolled', async () => {
  await open();
  // Put straight into the service's data, so the app learns of it only when it reads the list
  // again after the tick. It is a day newer than "Writs", and would come first in the default
  // order.
  tasks.push({ ...tasks[0]!, _id: 'new', text: 'Courts', createdAt: '2026-03-09T06:00:00Z' });
  fireEvent.press(task());
  await pass();
  expect(screen.getAllByRole('checkbox')).toEqual([task(), task('Courts')]);
  // Scrolling releases the rows that were held in place, and the sorted order takes over.
  scroll();
  expect(screen.getAllByRole('checkbox')).toEqual([task('Courts'), task()]);
});

test('a refused change is reported, and changes nothing', async () => {
  // The list route still works, so there is a task to change.
  [CREATE, CHANGE, REMOVE].forEach(refuse);
  await open();
  fireEvent.press(task());
  await pass();
  expect(screen.getByText(/^“Writs” stays as it was/)).toBeTruthy();
  await press('OK');
  expect(task()).not.toBeChecked();

  await press('Delete task');
  await press('Delete');
  expect(screen.getByText('Failed to delete task')).toBeTruthy();
  expect(task()).toBeTruthy();

  // A refused save must leave the form open with the typed text. As that text is unsaved, closing
  // the form asks first, hence "Discard".
  for (const [opener, save] of [
    ['Edit task', 'Save Changes'],
    ['New task', 'Add Task'],
  ] as const) {
    await press(opener);
    fireEvent.changeText(words(), 'Courts');
    await press(save);
    expect(screen.getByText(/^Server error occurred/)).toBeTruthy();
    expect(words()).toHaveProp('value', 'Courts');
    await press('Close');
    await press('Discard');
  }
});

test.each(['List', 'Planner'])(
  'in the %s, tasks that failed to load are not shown as an empty list',
  async (view) => {
    // Kept, so that the service can recover halfway through the test.
    const { [LIST]: answer } = phone.service.answers;
    const nothing = view === 'List' ? 'No tasks yet' : 'No tasks for this day';
    refuse(LIST);
    await open();
    await press(view);
    expect(screen.queryByText(nothing)).toBeNull();
    phone.service.answers[LIST] = answer!;
    fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
    // 10 ms is less than the answer takes, so this looks at the screen during the second attempt.
    await pass(10);
    expect(screen.getByText('Loading tasks…')).toBeTruthy();
    expect(screen.queryByText(nothing)).toBeNull();

    // Emptied while the request is under way. The route reads `tasks` only after its 50 ms, so
    // this answer has none, and the empty text is now right.
    tasks = [];
    await pass();
    expect(screen.getByText(nothing)).toBeTruthy();
  },
);

describe('of more tasks than a page has', () => {
  const oldest = { _id: 'oldest', text: 'Oldest', createdAt: '2025-03-10T06:00:00Z' };

  beforeEach(() => {
    // `Task 0` is the newest, and each next one is a minute older. All are due on 1 May, while the
    // oldest task, a copy of "Writs", keeps 10 March. That is why it leads by earliest due date as
    // well as by age.
    const many = Array.from({ length: 450 }, (_, ago) => ({
      ...tasks[0]!,
      _id: `t${ago}`,
      text: `Task ${ago}`,
      dueDate: '2026-05-01',
      createdAt: new Date(Date.now() - ago * 60_000).toISOString(),
    }));
    tasks = [...many, { ...tasks[0]!, ...oldest, isPinned: true }];
    // Answers without a delay and never sorts, so the service's order is that of the array. The
    // search text is ignored.
    phone.service.answers[LIST] = (request) => {
      const asked = new URL(request.url).searchParams;
      const [page, limit] = [Number(asked.get('page')), Number(asked.get('limit'))];
      const status = asked.get('status');
      // A request without a status matches the open tasks only, since null is neither "all" nor
      // "completed".
      const chosen = tasks.filter(
        ({ isPinned, isCompleted }) =>
          (!asked.has('pinned') || isPinned) &&
          (status === 'all' || isCompleted === (status === 'completed')),
      );
      // Pages count from 1. With a limit of 200, page 2 is the slice from 200 to 400, and page 3
      // has the last 51 of the 451 tasks.
      const todos = chosen.slice((page - 1) * limit, page * limit);
      const pages = Math.ceil(chosen.length / limit);
      return { body: { success: true, todos, page, pages, total: chosen.length } };
    };
  });
  const expectFirst = (name: string) =>
    expect(screen.getAllByRole('checkbox')[0]).toHaveAccessibleName(name);

  test('an old task that is pinned leads, and no further page is read for it', async () => {
    // On each screen, the dock requests the pinned tasks.
    const asked = todoApi.endpoints.getTodos.initiate(PINNED_QUERY);
    // The dock isn't rendered here, so its request is made by hand, and its subscription has to be
    // ended by hand too.
    const dock = phone.store.dispatch(asked);
    await open();
    expectFirst('Oldest');
    // The dock's own request is among these, and reading one more page would raise the number.
    expect(phone.service.count(LIST)).toBe(4);
    dock.unsubscribe();
  });

  test.each([
    ['Due date (earliest)', 'Oldest'],
    ['Oldest first', 'Oldest'],
    ['Due date (latest)', 'Task 0'],
  ])('sorted by "%s", it begins with %s', async (order, name) => {
    // A pinned task would lead in the default order, and the sorting couldn't be told from the
    // pinning.
    tasks.at(-1)!.isPinned = false;
    await open();
    expectFirst('Task 0');
    await press('Sort: Newest first');
    await press(order);
    expectFirst(name);
  });

  test('among the active ones, a ticked task keeps its place until the list is scrolled, and then leaves', async () => {
    // Leaves two tasks under "Today": this one and the oldest, which has the same due date from
    // "Writs".
    tasks[0]!.dueDate = '2026-03-10';
    phone.service.answers['PUT /todos/t0'] = after((sent) => void Object.assign(tasks[0]!, sent));
    await open();
    await press('Active, status');
    await press('Today');
    fireEvent.press(task('Task 0'));
    await pass();
    expect(screen.getAllByRole('checkbox')).toEqual([task('Oldest'), task('Task 0')]);
    expect(task('Task 0')).toBeChecked();
    scroll();
    expect(screen.getAllByRole('checkbox')).toEqual([task('Oldest')]);
  });

  test('among the completed ones, a task that is reopened and ticked again is still listed', async () => {
    tasks = tasks.map((one) => ({ ...one, isCompleted: true }));
    tasks[0]!.dueDate = '2026-03-10';
    phone.service.answers['PUT /todos/t0'] = after((sent) => void Object.assign(tasks[0]!, sent));
    await open();
    await press('Completed, status');
    await press('Today');
    // Once reopened, the task no longer matches the filter, but it must stay on show to be ticked
    // again.
    for (const isCompleted of [false, true]) {
      fireEvent.press(task('Task 0'));
      await pass();
      expect(tasks[0]!.isCompleted).toBe(isCompleted);
    }
    scroll();
    expect(task('Task 0')).toBeChecked();
  });

  test('the newest leads, though the service lists the oldest first', async () => {
    // Reversed, the array has `Task 0` at its very end, so showing the service's first page as it
    // comes would fail.
    tasks = tasks.map((one) => ({ ...one, isPinned: false })).reverse();
    await open();
    expectFirst('Task 0');
  });

  test('an old task that is unpinned stays in its place, though the service lists pinned ones first', async () => {
    // Moves the task from the front to the end, as a service that lists pinned tasks first would
    // do.
    phone.service.answers['PUT /todos/oldest'] = after(() => {
      tasks = [...tasks.slice(1), { ...tasks[0]!, isPinned: false }];
    });
    tasks = [tasks.at(-1)!, ...tasks.slice(0, -1)];
    await open();
    const answerTo = phone.service.answers[LIST] as (request: Request) => object;
    // Slows down only the reads after the first load, so that the time between the change and the
    // new list is long enough to look at.
    phone.service.answers[LIST] = async (request) => {
      await new Promise((resolve) => setTimeout(resolve, 500));
      return answerTo(request);
    };
    fireEvent.press(screen.getByRole('button', { name: /^Unpin/ }));
    // Looks 0, 10, 110, 1110 and 2110 ms after the tap: before the change is answered, while the
    // list is read again, and after that.
    for (const ms of [0, 10, 100, 1000, 1000]) {
      await pass(ms);
      expectFirst('Oldest');
    }
    scroll();
    expectFirst('Task 0');
  });

  test('without a connection, another order sorts what is there and says that it is not all', async () => {
    await open();
    refuse(LIST);
    await press('Sort: Newest first');
    await press('Oldest first');
    // Only `Task 0` to `Task 19` are there, so the last of them is the oldest known one.
    expectFirst('Task 19');
    expect(screen.getByRole('button', { name: 'Try again' })).toBeTruthy();
  });

  test('in another order, the last search stays on show until the next one has its whole list', async () => {
    const answerTo = phone.service.answers[LIST] as (request: Request) => object;
    const found: Record<string, TodoItem[]> = { '': tasks, few: tasks.slice(0, 3), many: tasks };
    phone.service.answers[LIST] = async (request: Request) => {
      const asked = new URL(request.url).searchParams;
      const search = asked.get('search')!;
      // Holds up just the first of the large pages for "many"; its other requests are answered at
      // once.
      const isLate = search === 'many' && asked.get('limit') === '200' && asked.get('page') === '1';
      if (isLate) await new Promise((resolve) => setTimeout(resolve, 5000));
      // Set after the wait and directly before the answer, so that overlapping requests can't get
      // each other's tasks.
      tasks = found[search]!;
      return answerTo(request);
    };
    await open();
    await press('Sort: Newest first');
    await press('Oldest first');
    // "few" finds `Task 0` to `Task 2`, of which the last is the oldest. It still leads one second
    // into the next search, whose large page takes five. The third round enters the same text
    // again, so it only lets time pass.
    for (const [search, ms, first] of [
      ['few', 1000, 'Task 2'],
      ['many', 1000, 'Task 2'],
      ['many', 5000, 'Oldest'],
    ] as const) {
      fireEvent.changeText(screen.getByPlaceholderText('Search tasks…'), search);
      await pass(ms);
      // The deferred rows are drawn in a second pass.
      await pass();
      expectFirst(first);
    }
  });
});
