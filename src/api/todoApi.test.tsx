import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { openStore } from '../../jest/openStore';
import { hydrateQuerySnapshots } from '../app/restoredAnswers';
import { baseApi } from '../core/requests/baseApi';
import { readQuerySnapshots } from '../core/requests/querySnapshots';
import { todoApi, useGetTodosQuery } from './todoApi';

const LIMIT = 2;

let app: ReturnType<typeof openStore>;
/** What the service holds, and the pages that it was asked for. */
let tasks: string[];
let askedPages: number[];
let failingPage: number;

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

async function answerPage({ url }: Request) {
  const page = Number(new URL(url).searchParams.get('page'));
  askedPages.push(page);
  const todos = tasks.slice((page - 1) * LIMIT, page * LIMIT).map((_id) => ({ _id }));
  // Later pages come first, as they may on a real connection.
  await pause(20 - 2 * page);
  if (page === failingPage) return { status: 500 };
  const pages = Math.ceil(tasks.length / LIMIT);
  return { body: { success: true, todos, page, pages, total: tasks.length } };
}

/** A screen with the list; `lengths` are those that it has drawn. */
function openList(firstPage = 1) {
  const lengths = new Set<number | undefined>();
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={app.store}>{children}</Provider>
  );
  const { result, rerender } = renderHook(
    ({ page }: { page: number }) => {
      const list = useGetTodosQuery({ page, limit: LIMIT, status: 'active' });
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
    async load(page: number) {
      rerender({ page });
      await waitFor(() => expect(result.current.data?.page).toBe(page));
      askedPages = [];
      lengths.clear();
    },
  };
}

const remove = (id: string) =>
  act(async () => void (await app.store.dispatch(todoApi.endpoints.deleteTodo.initiate(id))));

beforeEach(() => {
  tasks = [...'abcdefgh'];
  askedPages = [];
  failingPage = 0;
  app = openStore({ 'GET /todos': answerPage });
  for (const id of tasks) {
    app.service.answers[`DELETE /todos/${id}`] = () => {
      tasks = tasks.filter((one) => one !== id);
      return { body: { success: true } };
    };
  }
});

afterEach(() => act(() => app.close()));

test('the next page alone is fetched and appended; what moved onto it is not shown twice', async () => {
  const screen = openList();
  await screen.load(1);
  tasks.unshift('x');
  await screen.load(2);
  expect(screen.shown()).toBe('abc');
  screen.goTo(3);
  await waitFor(() => expect(screen.shown()).toBe('abcde'));
  expect(askedPages).toEqual([3]);
});

test('a change shows in a long list, which never shrinks meanwhile, and no task is skipped after', async () => {
  const screen = openList();
  for (const page of [1, 2, 3]) await screen.load(page);
  await remove('a');
  await waitFor(() => expect(screen.shown()).toBe('bcdefg'));
  expect(askedPages).toEqual([1, 2, 3]);
  expect([...screen.lengths]).toEqual([6]);
  screen.goTo(4);
  await waitFor(() => expect(screen.shown()).toBe('bcdefgh'));
});

test('a page asked for while the list is read again still comes', async () => {
  const screen = openList();
  for (const page of [1, 2]) await screen.load(page);
  await remove('a');
  expect(screen.list().isFetching).toBe(true);
  screen.goTo(3);
  await waitFor(() => expect(screen.shown()).toBe('bcdefg'));
  expect(askedPages).toEqual([1, 2, 3]);
});

test('a change while the next page is on its way shows on all pages', async () => {
  const screen = openList();
  for (const page of [1, 2]) await screen.load(page);
  screen.goTo(3);
  await remove('a');
  await waitFor(() => expect(screen.shown()).toBe('bcdefg'));
});

test('when the last page has gone the list ends at one that exists, and grows again', async () => {
  tasks = [...'abcde'];
  const screen = openList();
  for (const page of [1, 2, 3]) await screen.load(page);
  await remove('a');
  await waitFor(() => expect(screen.list().data).toMatchObject({ page: 2, pages: 2, total: 4 }));
  tasks.push('x', 'y', 'z');
  await remove('b');
  await waitFor(() => expect(screen.shown()).toBe('cdexyz'));
});

test('when one page fails the list stays, says so, and is whole after the next success', async () => {
  const screen = openList();
  for (const page of [1, 2, 3]) await screen.load(page);
  failingPage = 2;
  await remove('a');
  await waitFor(() => expect(screen.list().isError).toBe(true));
  expect(screen.shown()).toBe('abcdef');
  failingPage = 0;
  screen.goTo(4);
  await waitFor(() => expect(screen.shown()).toBe('bcdefgh'));
});

test('a long list is kept as one answer, shown at the next start, and lengthened, not doubled', async () => {
  const { getTodos } = todoApi.endpoints;
  for (const page of [1, 2]) {
    const asked = { limit: LIMIT, status: 'active' as const, page };
    await app.store.dispatch(getTodos.initiate(asked, { subscribe: false }));
  }
  expect(readQuerySnapshots()).toHaveLength(1);
  app.store.dispatch(baseApi.util.resetApiState());
  hydrateQuerySnapshots(app.store);

  const screen = openList();
  expect(screen.shown()).toBe('abcd');
  await screen.isDone();
  expect(screen.shown()).toBe('ab');
  await screen.load(2);
  expect(screen.shown()).toBe('abcd');
});

test('without an argument the first twenty tasks of all kinds are asked for', async () => {
  const urls: string[] = [];
  app.service.answers['GET /todos'] = ({ url }) => {
    urls.push(new URL(url).search);
    return { body: { success: true, todos: [] } };
  };
  const { getTodos } = todoApi.endpoints;
  await app.store.dispatch(getTodos.initiate());
  await app.store.dispatch(getTodos.initiate({ page: 1, search: '' }));
  await app.store.dispatch(getTodos.initiate({ search: 'a & b', pinned: 'true' }));
  expect(urls).toEqual([
    '?page=1&limit=20&search=&status=all&priority=all',
    '?page=1&limit=20&search=a+%26+b&status=all&priority=all&pinned=true',
  ]);
});
