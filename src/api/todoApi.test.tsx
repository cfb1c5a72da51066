/*
 * Tests the paged to-do list, the whole list and the counts against a small simulated service.
 * `tasks` is what the service holds, `answerPage` cuts pages from it and notes in `asked` what was
 * requested, and `openList` draws the list in a hook and records its lengths. The tests change
 * `tasks`, as another phone would, or dispatch mutations, and then compare what is shown, what was
 * requested and which lengths were drawn. `beforeEach` sets this shared state anew.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { openStore } from '../../jest/openStore';
import { hydrateQuerySnapshots } from '../app/restoredAnswers';
import { baseApi } from '../core/requests/baseApi';
import { readQuerySnapshots } from '../core/requests/querySnapshots';
import { todoApi, useGetTodosQuery, useTodoCountQuery } from './todoApi';

/**
 * Small, so that the eight tasks make four pages.
 */
const LIMIT = 2;

let app: ReturnType<typeof openStore>;
/** What the service holds, and what it was asked for: "page × limit". */
let tasks: string[];
let asked: string[];
let isFailing: boolean;
/** How many tasks the service puts on a page. */
let pageSizeFor: (limit: number) => number;

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * Page 2 with a limit of 2 is `slice(2, 4)`, which gives c and d.
 */
async function answerPage({ url }: Request) {
  const [page, limit] = ['page', 'limit'].map((name) =>
    Number(new URL(url).searchParams.get(name)),
  ) as [number, number];
  // Noted before the pause, so `asked` has the order of the requests, not of the answers.
  asked.push(`${page} × ${limit}`);
  const size = pageSizeFor(limit);
  // Cut before the pause, whereas the totals are counted after it, so a change in between shows in
  // the totals only.
  const todos = tasks.slice((page - 1) * size, page * size).map((_id) => ({ _id }));
  // Later pages come first, as they may on a real connection.
  await pause(20 - 2 * page);
  // Looked up after the pause: a read that is already waiting fails as well.
  if (isFailing) return { status: 500 };
  const pages = Math.ceil(tasks.length / size);
  return { body: { success: true, todos, page, pages, total: tasks.length } };
}

/** A screen with the list; `lengths` are those that it has drawn. */
function openList(firstPage: number | 'all' = 1, limit = LIMIT) {
  // A set keeps each length once, in the order in which it first appeared; undefined means drawn
  // without data.
  const lengths = new Set<number | undefined>();
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={app.store}>{children}</Provider>
  );
  const { result, rerender } = renderHook(
    ({ page }: { page: number | 'all' }) => {
      const list = useGetTodosQuery({ page, limit, status: 'active' });
      // Recorded while rendering, so that a length shown only briefly is caught, too.
      lengths.add(list.data?.todos?.length);
      return list;
    },
    { wrapper, initialProps: { page: firstPage } },
  );
  const shown = () => result.current.data?.todos?.map(({ _id }) => _id).join('') ?? '';
  return {
    lengths,
    shown,
    list: () => result.current,
    goTo: (page: number) => rerender({ page }),
    isDone: () => waitFor(() => expect(result.current.isFetching).toBe(false)),
    // Clears both records once the page is there, so that a test sees only what happens
    // afterwards.
    async load(page: number) {
      rerender({ page });
      await waitFor(() => expect(result.current.data?.page).toBe(page));
      asked = [];
      lengths.clear();
    },
  };
}

/**
 * Ends when the deletion is answered; the refetch it causes may still be running.
 */
const remove = (id: string) =>
  act(async () => void (await app.store.dispatch(todoApi.endpoints.deleteTodo.initiate(id))));

beforeEach(() => {
  tasks = [...'abcdefgh'];
  asked = [];
  isFailing = false;
  pageSizeFor = (limit) => limit;
  app = openStore({ 'GET /todos': answerPage });
  // The task leaves the service's list only when the request arrives there.
  for (const id of tasks) {
    app.service.answers[`DELETE /todos/${id}`] = () => {
      tasks = tasks.filter((one) => one !== id);
      return { body: { success: true } };
    };
  }
});

// Closing the store can still update mounted screens, hence `act`.
afterEach(() => act(() => app.close()));

test('only the next page is read, or all if another phone has moved tasks: none twice, none missing', async () => {
  const screen = openList();
  for (const page of [1, 2]) await screen.load(page);
  screen.goTo(3);
  await waitFor(() => expect(screen.shown()).toBe('abcdef'));
  // `load` emptied the record, so this shows that pages 1 and 2 weren't read again.
  expect(asked).toEqual(['3 × 2']);
  // With y in front, the service holds yxbcdefghi. Its page 4 is f and g, and f is in the list
  // already: appending would show it twice and leave out x and y.
  tasks = [...'xbcdefghi'];
  tasks.unshift('y');
  screen.goTo(4);
  await waitFor(() => expect(screen.shown()).toBe('yxbcdefg'));
  // Page 5 would start at the ninth task, but only six are left, so the list ends with the last of
  // them.
  tasks = [...'defghi'];
  screen.goTo(5);
  await waitFor(() => expect(screen.shown()).toBe('defghi'));
});

test('a change shows in a long list, which never shrinks meanwhile, and no task is skipped after', async () => {
  const screen = openList();
  for (const page of [1, 2, 3]) await screen.load(page);
  await remove('a');
  await waitFor(() => expect(screen.shown()).toBe('bcdefg'));
  // The three pages held are read again as one of six tasks.
  expect(asked).toEqual(['1 × 6']);
  // The length stayed at six from the deletion to the new answer.
  expect([...screen.lengths]).toEqual([6]);
  // Seven tasks are left, so page 4 holds just h.
  screen.goTo(4);
  await waitFor(() => expect(screen.shown()).toBe('bcdefgh'));
});

test('a page requested during a refetch still comes', async () => {
  const screen = openList();
  for (const page of [1, 2]) await screen.load(page);
  await remove('a');
  // The deletion has been answered and the refetch of the first four tasks is under way.
  expect(screen.list().isFetching).toBe(true);
  screen.goTo(3);
  await waitFor(() => expect(screen.shown()).toBe('bcdefg'));
  // The refetch brings bcde, and page 3 of the shortened list adds fg.
  expect(asked).toEqual(['1 × 4', '3 × 2']);
});

test('a change while the next page is on its way shows on all pages', async () => {
  const screen = openList();
  for (const page of [1, 2]) await screen.load(page);
  // A page 3 cut while a is in the list holds ef, one cut after the deletion fg. Mixing old and
  // new pages would repeat or skip a task.
  screen.goTo(3);
  await remove('a');
  await waitFor(() => expect(screen.shown()).toBe('bcdefg'));
});

test('a tick that is saved while the next page is on its way stays', async () => {
  const screen = openList();
  for (const page of [1, 2]) await screen.load(page);
  // The service's pages never say that a task is completed, so the tick seen at the end comes from
  // the change in the cache.
  app.service.answers['PUT /todos/a'] = {};
  const { updateTodo } = todoApi.endpoints;
  act(() => void app.store.dispatch(updateTodo.initiate({ id: 'a', isCompleted: true })));
  screen.goTo(3);
  // Page 3 is requested a second time because of the tick; pages 1 and 2 are not.
  await waitFor(() => expect(asked).toEqual(['3 × 2', '3 × 2']));
  await screen.isDone();
  expect(screen.list().data?.todos?.[0]).toMatchObject({ _id: 'a', isCompleted: true });
});

test('when the last page has gone the list ends at one that exists, and grows again', async () => {
  tasks = [...'abcde'];
  const screen = openList();
  for (const page of [1, 2, 3]) await screen.load(page);
  await remove('a');
  // Five tasks made three pages, four make two: the page shown is 2 although the screen asks for
  // 3.
  await waitFor(() => expect(screen.list().data).toMatchObject({ page: 2, pages: 2, total: 4 }));
  tasks.push('x', 'y', 'z');
  await remove('b');
  // Without b and with the three new ones there are six tasks. The screen still asks for page 3,
  // which exists again.
  await waitFor(() => expect(screen.shown()).toBe('cdexyz'));
});

test('after a failed read the list stays, with the error, and is whole after the next success', async () => {
  const screen = openList();
  for (const page of [1, 2, 3]) await screen.load(page);
  isFailing = true;
  // The deletion itself succeeds, as `isFailing` concerns only the reading of pages.
  await remove('a');
  await waitFor(() => expect(screen.list().isError).toBe(true));
  // The deleted a is still shown, since no newer list has arrived.
  expect(screen.shown()).toBe('abcdef');
  isFailing = false;
  // Asking for page 4 must also renew the first three pages, which still contain a.
  screen.goTo(4);
  await waitFor(() => expect(screen.shown()).toBe('bcdefgh'));
});

test('a long list is kept as one answer, shown at the next start, and lengthened, not doubled', async () => {
  const { getTodos } = todoApi.endpoints;
  for (const page of [1, 2]) {
    const asked = { limit: LIMIT, status: 'active' as const, page };
    // No subscription is kept, so no screen holds the list while it grows.
    await app.store.dispatch(getTodos.initiate(asked, { subscribe: false }));
  }
  // Both pages went into a single answer: the page number doesn't make a separate one.
  expect(readQuerySnapshots()).toHaveLength(1);
  // Emptying the cache and restoring the snapshots imitates a new start of the app.
  app.store.dispatch(baseApi.util.resetApiState());
  hydrateQuerySnapshots(app.store);

  const screen = openList();
  // Checked before the read is answered, so it comes from the snapshot.
  expect(screen.shown()).toBe('abcd');
  await screen.isDone();
  // The screen asks for page 1, and its fresh answer replaces the restored two pages.
  expect(screen.shown()).toBe('ab');
  await screen.load(2);
  expect(screen.shown()).toBe('abcd');
});

test('many pages are read in few requests, also after each change', async () => {
  // At 20 on a page, 250 tasks make 13 pages, the last with ten tasks.
  tasks = Array.from({ length: 250 }, (_, index) => `t${index}`);
  const screen = openList(1, 20);
  await screen.load(1);
  screen.goTo(13);
  await waitFor(() => expect(screen.list().data).toMatchObject({ page: 13, pages: 13 }));
  expect(screen.list().data?.todos).toHaveLength(250);
  // The jump from page 1 to 13 takes two reads of 200, not twelve of 20, while `page` and `pages`
  // still count in twenties.
  expect(asked).toEqual(['1 × 200', '2 × 200']);

  const planner = openList(1, 200);
  await planner.load(1);
  planner.goTo(2);
  await waitFor(() => expect(planner.list().data?.todos).toHaveLength(250));
  // The first 200 are there already and fit the larger reads, so only the second page is
  // requested.
  expect(asked).toEqual(['2 × 200']);
});

// The first service gives two tasks for a limit of 2 but three for a limit of 200; the second
// gives three even for a limit of 2.
test.each([
  ['at most three', (limit: number) => Math.min(limit, 3)],
  ['three, whatever is asked for', () => 3],
])('with %s tasks on a page, none is missing or out of place', async (_name, size) => {
  pageSizeFor = size;
  const screen = openList();
  for (const page of [1, 2, 3]) {
    screen.goTo(page);
    // The screen still gets two tasks per page, however many the service sends.
    await waitFor(() => expect(screen.shown()).toBe('abcdef'.slice(0, 2 * page)));
  }
  await remove('a');
  await waitFor(() => expect(screen.shown()).toBe('bcdefg'));
  const whole = openList('all');
  await waitFor(() => expect(whole.shown()).toBe('bcdefgh'));
});

test('a whole list is drawn only when every task is there, and stays whole as it grows', async () => {
  tasks = Array.from({ length: 399 }, (_, index) => `t${index}`);
  const screen = openList('all');
  const has = (count: number) =>
    waitFor(() => expect(screen.list().data?.todos).toHaveLength(count));
  await has(399);
  expect(asked).toEqual(['1 × 200', '2 × 200']);
  // 402 tasks need a third read of 200. The service's list is changed by hand here, as the answer
  // to POST doesn't do it.
  tasks.push('x', 'y', 'z');
  app.service.answers['POST /todos'] = { body: { success: true } };
  const { createTodo } = todoApi.endpoints;
  await act(async () => void (await app.store.dispatch(createTodo.initiate({ text: 'z' }))));
  await has(402);
  expect(asked.slice(2)).toEqual(['1 × 200', '2 × 200', '3 × 200']);
  // Neither 200 nor 400 appears: no partly read list was drawn.
  expect([...screen.lengths]).toEqual([undefined, 399, 402]);
});

test('a whole list misses no task that another phone moves while it is read', async () => {
  tasks = Array.from({ length: 399 }, (_, index) => `t${index}`);
  app.service.answers['GET /todos'] = (request) => {
    // One request has been noted when the second arrives, so the first task goes between them. The
    // second page then starts at t201, and t200, now the last of the first page, is on neither.
    if (asked.length === 1) tasks.shift();
    return answerPage(request);
  };
  const screen = openList('all');
  await waitFor(() => expect(screen.list().data?.todos).toHaveLength(398));
  expect([...screen.lengths]).toEqual([undefined, 398]);
});

test('a whole list isn’t refetched after a tick, unless it was in flight', async () => {
  const tick = async (id: string) => {
    app.service.answers[`PUT /todos/${id}`] = () => {
      // The list is one of active tasks, so a ticked one no longer belongs to the service's
      // answer.
      tasks = tasks.filter((one) => one !== id);
      return { body: { success: true } };
    };
    const { updateTodo } = todoApi.endpoints;
    await act(() => app.store.dispatch(updateTodo.initiate({ id, isCompleted: true })));
  };
  let letGo = () => {};
  const held = new Promise<void>((resolve) => (letGo = resolve));
  // The page is cut and noted at once and only its delivery is held back, so it still contains a
  // as open.
  app.service.answers['GET /todos'] = async (request) => {
    const answer = answerPage(request);
    await held;
    return answer;
  };
  const screen = openList('all');
  // A ticked task may stay in the cached list, so only the open ones are counted.
  const open = () => screen.list().data?.todos?.filter(({ isCompleted }) => !isCompleted);
  await waitFor(() => expect(asked).toHaveLength(1));
  await tick('a');
  letGo();
  await waitFor(() => expect(open()).toHaveLength(7));
  // The read that was in flight during the tick is repeated once, as its answer was out of date.
  expect(asked).toHaveLength(2);

  await tick('b');
  await screen.isDone();
  expect(open()).toHaveLength(6);
  // No third request: with no read in flight, the tick in the cache is enough.
  expect(asked).toHaveLength(2);
  // The next start shows the ticks, too.
  expect(readQuerySnapshots()[0]?.data).toEqual(screen.list().data);
});

test('a reopened task is back in a whole list of open ones', async () => {
  const screen = openList('all');
  await waitFor(() => expect(screen.shown()).toBe('abcdefgh'));
  app.service.answers['PUT /todos/x'] = () => {
    tasks.push('x');
    return { body: { success: true } };
  };
  const { updateTodo } = todoApi.endpoints;
  // x isn't in the cached list, so there is nothing to change in place, and only a new read can
  // bring it.
  await act(() => app.store.dispatch(updateTodo.initiate({ id: 'x', isCompleted: false })));
  await waitFor(() => expect(screen.shown()).toBe('abcdefghx'));
});

test('ticked one after the other, tasks leave the open ones at once, and are rolled back if refused', async () => {
  const done = new Set<string>();
  app.service.answers['GET /todos'] = async ({ url }) => {
    const isAboutDone = new URL(url).searchParams.get('status') === 'completed';
    // Counted before the pause of 30 ms, whereas a tick is saved after 10, so a count can arrive
    // that is older than the last tick.
    const total = isAboutDone ? done.size : tasks.length - done.size;
    await pause(30);
    return { body: { success: true, todos: [], page: 1, pages: total, total } };
  };
  // a and b are saved, c is refused.
  for (const [id, isRefused] of [['a'], ['b'], ['c', true]] as const) {
    app.service.answers[`PUT /todos/${id}`] = async () => {
      await pause(10);
      // The refusal waits until the count with c ticked has been drawn; otherwise the rollback
      // could come first and "5 3" would never appear.
      while (isRefused && !drawn.includes('5 3')) await pause(5);
      if (!isRefused) done.add(id);
      return isRefused ? { status: 500 } : { body: { success: true } };
    };
  }
  const drawn: string[] = [];
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={app.store}>{children}</Provider>
  );
  const use = () => {
    const [open, ended] = [useTodoCountQuery('active'), useTodoCountQuery('completed')];
    const figures = `${open.data?.total} ${ended.data?.total}`;
    // Only changes are noted, so an outdated count that flashes up would be an extra entry.
    if (drawn.at(-1) !== figures) drawn.push(figures);
    return open.isFetching || ended.isFetching;
  };
  const { result } = renderHook(use, { wrapper });
  const isAtRest = () => waitFor(() => expect(result.current).toBe(false));
  await isAtRest();
  // Drops the figures of the first load; the counts now stand at 8 open and 0 completed.
  drawn.length = 0;
  const { updateTodo } = todoApi.endpoints;
  const tick = (id: string) =>
    act(() => void app.store.dispatch(updateTodo.initiate({ id, isCompleted: true })));
  // Waiting for two more reads, one for each status, makes the next tick fall into the refetch
  // after the last one.
  for (const id of 'ab') {
    const reads = app.service.count('GET /todos');
    tick(id);
    // Both counts are being read when the next one is ticked.
    await waitFor(() => expect(app.service.count('GET /todos')).toBe(reads + 2));
  }
  tick('c');
  // Each tick moves one task from open to completed, and the refusal of c moves it back. An older
  // count in between would break the sequence.
  await waitFor(() => expect(drawn).toEqual(['7 1', '6 2', '5 3', '6 2']));
  await isAtRest();

  // Another phone has added a task: the number of open ones is the same after the tick.
  tasks.push('x');
  app.service.answers['PUT /todos/d'] = () => {
    done.add('d');
    return { body: { success: true } };
  };
  act(() => void app.store.dispatch(updateTodo.initiate({ id: 'd', isCompleted: true })));
  // Nine tasks less the three done leave 6 open. Reckoning from the old "6 2" alone would give "5
  // 3", so the service's count has to win.
  await waitFor(() => expect(drawn.at(-1)).toBe('6 3'));
  await isAtRest();
  // Once the reads have ended, the tick must not be subtracted from the service's count again.
  expect(drawn.at(-1)).toBe('6 3');
});

test('a tick shows at once in every list, whatever arrives meanwhile, and is rolled back if refused', async () => {
  const screen = openList();
  await screen.load(1);
  const isDone = () => screen.list().data?.todos?.[0]?.isCompleted ?? false;
  // Gets its real function when the PUT reaches the service; until then the change hangs.
  let refuse = () => {};
  app.service.answers['PUT /todos/a'] = async () => {
    await new Promise<void>((resolve) => (refuse = resolve));
    return { status: 500 };
  };
  const { updateTodo } = todoApi.endpoints;
  const ticked = app.store.dispatch(updateTodo.initiate({ id: 'a', isCompleted: true }));
  await waitFor(() => expect(isDone()).toBe(true));
  // This page arrives while the tick is still unanswered, and the service's tasks don't carry it.
  screen.goTo(2);
  await waitFor(() => expect(screen.shown()).toBe('abcd'));
  expect(isDone()).toBe(true);
  refuse();
  await act(() => ticked);
  await waitFor(() => expect(isDone()).toBe(false));
});

test('quick changes of one task reach the service in their order, though one of them fails', async () => {
  const sent: unknown[] = [];
  app.service.answers['PUT /todos/a'] = async (request) => {
    const { isCompleted } = (await request.json()) as { isCompleted: boolean };
    // The tick takes 30 ms and the reopening none. Sent side by side, the second would finish
    // first and `sent` would be false, true.
    await pause(isCompleted ? 30 : 0);
    sent.push(isCompleted);
    return isCompleted ? { status: 500 } : { body: { success: true } };
  };
  const { updateTodo } = todoApi.endpoints;
  const change = (isCompleted: boolean) =>
    app.store.dispatch(updateTodo.initiate({ id: 'a', isCompleted }));
  // Both are dispatched without waiting; the second has to wait for the first and still go out
  // after its failure.
  const [ticked, reopened] = await Promise.all([change(true), change(false)]);
  expect(sent).toEqual([true, false]);
  expect([ticked.error, reopened.error]).toEqual([expect.anything(), undefined]);
});

test('without an argument the first twenty tasks of all kinds are asked for', async () => {
  const urls: string[] = [];
  app.service.answers['GET /todos'] = ({ url }) => {
    urls.push(new URL(url).search);
    return { body: { success: true, todos: [] } };
  };
  const { getTodos } = todoApi.endpoints;
  await app.store.dispatch(getTodos.initiate());
  // Filled up with the defaults this equals the call before, so it sends no request: three calls,
  // two addresses.
  await app.store.dispatch(getTodos.initiate({ page: 1, search: '' }));
  await app.store.dispatch(getTodos.initiate({ search: 'a & b', pinned: 'true' }));
  // In the query string the space becomes a plus and the ampersand %26, so the search text doesn't
  // break up the parameters.
  expect(urls).toEqual([
    '?page=1&limit=20&search=&status=all&priority=all',
    '?page=1&limit=20&search=a+%26+b&status=all&priority=all&pinned=true',
  ]);
});
