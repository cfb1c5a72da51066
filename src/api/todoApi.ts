import { original } from '@reduxjs/toolkit';
import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import type { TypedUseQuerySubscriptionOptions } from '@reduxjs/toolkit/query/react';
import { useEffect } from 'react';
import { baseApi, type CacheState } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { saveQuerySnapshot } from '../core/requests/querySnapshots';
import type { ApiMeta, ApiRequest, ApiResult } from '../core/requests/types';
import { withoutLoneSurrogates } from '../core/withoutLoneSurrogates';
import { findNew } from './findNew';
import { shareChanges, showAtOnce, withoutChanges, type Call } from './optimistic';
import { ON_RETURN, refetchOnMount, refetchStale } from './refetch';
import { sayIfRefused } from './sayIfRefused';
import type { NewTodo, TodoAnswers, TodoChange, TodoItem, TodosAsked } from './shapes/organisers';

type TodoList = TodoAnswers['getTodos'] & {
  /** When the list was requested, by the phone's clock. */
  askedAt?: number;
  /** Whether the service lists the newest tasks first, apart from pinned ones. Unpinning one here doesn't change that. */
  isNewestFirst?: boolean;
};

const WHOLE = { type: 'Todos', id: 'whole' } as const;
const COUNT = { type: 'Todos', id: 'count' } as const;
const PAGED = { type: 'Todos', id: 'paged' } as const;
function tagOf(asked: TodosAsked | void) {
  // The list of the completed ones lacks a task that has just been ticked, so it is read again like a page.
  if (asked?.page === 'all' && asked.status !== 'completed') return WHOLE;
  return asked?.limit === 1 ? COUNT : PAGED;
}

/** The last page to read. Of a whole list, it is a guess: as many pages as last time. */
const lastPageOf = (asked: TodosAsked | void, shown?: TodoList) =>
  asked?.page === 'all' ? shown?.pages || 1 : asked?.page || 1;

const requestPage = (asked: TodosAsked, page: number) => ({
  url: '/todos',
  params: {
    page,
    limit: limitOf(asked),
    search: asked.search ?? '',
    status: asked.status || 'all',
    priority: asked.priority || 'all',
    pinned: asked.pinned,
  },
});

/**
 * Searches for a new task by its first words: a long text doesn't fit into an address, and the service may have written
 * several spaces as one.
 */
const searchFor = ({ text }: NewTodo) => {
  const words = text.trim().split(/\s\s|[^\S ]/)[0]!;
  const search = withoutLoneSurrogates(words.slice(0, 60)).trim();
  return requestPage({ search, status: 'active', limit: MOST }, 1);
};

/** The most tasks that one request may bring. */
const MOST = 200;

const limitOf = (asked: TodosAsked | void) => (asked?.page === 'all' ? MOST : asked?.limit || 20);

/** The pages to read for a call, and the list to which they are appended, if any. */
function planRead(asked: TodosAsked | void, api: BaseQueryApi) {
  const { baseApi: cache } = api.getState() as CacheState;
  const entry = cache.queries[api.queryCacheKey ?? ''];
  const shown = withoutChanges('getTodos', asked, entry?.data as TodoList | undefined);
  const shownPage = shown?.page ?? 0;
  const page = lastPageOf(asked, shown);
  const missing = page - shownPage;
  // The next pages are appended, unless a failure may have left the earlier ones stale. If many pages are missing,
  // reading all from page 1 takes fewer requests, because those can be larger.
  const canAppend =
    !entry?.error &&
    missing > 0 &&
    page <= (shown?.pages ?? 0) &&
    missing <= Math.ceil((page * limitOf(asked)) / MOST);
  if (canAppend) return { from: shownPage + 1, to: page, shown };
  // A change shifts tasks between pages, so all pages shown are read again.
  return { from: 1, to: api.startReason === 'invalidation' ? Math.max(page, shownPage) : page };
}

interface PagesToRead {
  from: number;
  to: number;
  /** The list to which they are appended. */
  shown?: TodoList;
}

/**
 * Reads a range of the pages that the app shows, and goes on while tasks are missing: the service may bring fewer at
 * once than asked for. From the start of the list, each request brings several pages: 12 pages of 20 tasks come with two
 * requests for 200.
 */
async function readPages(
  asked: TodosAsked | void,
  { from, to, shown }: PagesToRead,
  ask: (request: ApiRequest) => ApiResult | PromiseLike<ApiResult>,
): Promise<{ lists: TodoList[]; meta?: ApiMeta } | Extract<ApiResult, { data?: undefined }>> {
  const limit = limitOf(asked);
  const wanted = asked?.page === 'all' ? Infinity : to * limit;
  const batch = from === 1 ? limit * Math.min(to, Math.max(1, Math.floor(MOST / limit))) : limit;
  const lists = shown ? [shown] : [];
  let meta: ApiMeta | undefined;
  let [next, last] = [from, from === 1 ? Math.ceil((to * limit) / batch) : to];
  while (next <= last) {
    const pageNumbers = Array.from({ length: last - next + 1 }, (_, index) => next + index);
    const answers = await Promise.all(
      pageNumbers.map((page) => ask(requestPage({ ...asked, limit: batch }, page))),
    );
    for (const answer of answers) {
      if (answer.error) return answer;
      lists.push(answer.data as TodoList);
      meta = answer.meta;
    }
    const { todos = [], pages = 0 } = lists.at(-1)!;
    const missing = todos.length ? wanted - tasksIn(lists).length : 0;
    next = last + 1;
    last = Math.min(pages, last + Math.ceil(missing / batch));
  }
  return { lists, meta };
}

/** The tasks of several pages, each once. */
const tasksIn = (lists: TodoList[]): TodoItem[] => [
  ...new Map(lists.flatMap(({ todos }) => todos ?? []).map((todo) => [todo._id, todo])).values(),
];

/** Where a page begins in the whole list: only the last one may be shorter than the others. */
const startOf = ({ todos = [], page = 1, pages = 1, total = 0 }: TodoList): number =>
  page < pages ? (page - 1) * todos.length : total - todos.length;

function areNewestFirst(todos: TodoItem[]): boolean {
  const times = todos
    .filter(({ isPinned }) => !isPinned)
    .map(({ createdAt }) => Date.parse(createdAt) || 0);
  return times.every((time, at) => !at || time <= times[at - 1]!);
}

function joinPages(lists: TodoList[], asked: TodosAsked | void, { to }: PagesToRead): TodoList {
  const newest = lists.at(-1)!;
  const todos = tasksIn(lists);
  // A whole list is stored with the service's own number of pages, which are read at once the next time.
  if (asked?.page === 'all') return { ...newest, todos, page: newest.pages };
  const limit = limitOf(asked);
  const pages = newest.total === undefined ? newest.pages : Math.ceil(newest.total / limit);
  // The list may have become shorter.
  const page = Math.max(1, Math.min(to, pages ?? to));
  const isNewestFirst = areNewestFirst(todos);
  return { ...newest, todos: todos.slice(0, to * limit), page, pages, isNewestFirst };
}

/** All pages of one list are one cached answer. */
const listKey = (asked: TodosAsked | void) =>
  [
    'getTodos',
    asked?.search || '',
    asked?.status || 'all',
    asked?.priority || 'all',
    asked?.page === 'all' ? 'whole' : limitOf(asked),
    asked?.pinned || '',
  ].join('-');

export const todoApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    /** Requesting the next page appends it to the cached list. */
    getTodos: build.query<TodoList, TodosAsked | void>({
      async queryFn(asked, api, _extra, request) {
        let plan: PagesToRead = planRead(asked, api);
        const askedAt = Date.now();
        for (let isSecondTry = false; ; isSecondTry = true) {
          const read = await readPages(asked, plan, request);
          if ('error' in read) return read;
          const { lists, meta } = read;
          // Another phone has changed the list between two reads: a task may have moved to a page already read.
          const haveMoved = lists.some(({ total }) => total !== lists[0]!.total);
          // If the service has pages of its own size, the next one doesn't begin where those shown end.
          const fits = !plan.shown || startOf(lists[1]!) === plan.shown.todos?.length;
          if (isSecondTry || (fits && !haveMoved))
            return { data: { ...joinPages(lists, asked, plan), askedAt }, meta };
          plan = { from: 1, to: plan.to };
          if (haveMoved) api.dispatch(baseApi.util.invalidateTags([COUNT]));
        }
      },
      serializeQueryArgs: ({ queryArgs }) => listKey(queryArgs),
      forceRefetch: ({ currentArg, previousArg }) =>
        lastPageOf(currentArg) !== lastPageOf(previousArg),
      providesTags: (_list, _error, asked) => [tagOf(asked)],
    }),
    createTodo: build.mutation<TodoAnswers['createTodo'], NewTodo>({
      query: (body) => ({
        url: '/todos',
        method: 'POST',
        body,
        findNew: findNew(searchFor(body), 'getTodos', ({ todos }: TodoList) => todos, body),
      }),
      invalidatesTags: ['Todos'],
    }),
    updateTodo: build.mutation<TodoAnswers['updateTodo'], TodoChange & { id: string }>({
      query: ({ id, ...body }) => ({ url: path`/todos/${id}`, method: 'PUT', body }),
      // Whole lists are long, and `changeAtOnce` has already ticked or pinned the task there: no refetch.
      invalidatesTags: (_answer, error, { text, isCompleted }) =>
        error || text !== undefined || isCompleted === false ? ['Todos'] : [COUNT, PAGED],
      onQueryStarted({ id, ...change }, call) {
        const { text, isCompleted, isPinned } = change;
        // A new text comes from a form, which shows its own error.
        if (text === undefined)
          void sayIfRefused(call, cachedTodo(call.getState() as never, id)?.text);
        const pinnedAt = isPinned ? new Date().toISOString() : null;
        const pin = isPinned !== undefined && { pinnedAt };
        changeAtOnce(call, (todo) => (todo._id === id ? { ...todo, ...change, ...pin } : todo));
        if (isCompleted === undefined) return;
        countAtOnce(call, 'active', isCompleted ? -1 : 1);
        countAtOnce(call, 'completed', isCompleted ? 1 : -1);
      },
    }),
    deleteTodo: build.mutation<TodoAnswers['deleteTodo'], string>({
      query: (id) => ({ url: path`/todos/${id}`, method: 'DELETE' }),
      invalidatesTags: ['Todos'],
    }),
  }),
});

shareChanges(todoApi.endpoints.getTodos, listKey);

type Status = 'active' | 'completed';
const countAsked = (status: Status) => ({ limit: 1, status }) as const;

/** Adjusts a count at once, unless it was requested after the tick and so includes it. */
function countAtOnce(call: Call, status: Status, by: number): void {
  const sentAt = Date.now();
  void showAtOnce(call, todoApi.endpoints.getTodos, countAsked(status), (list) => {
    if (list.total !== undefined && (list.askedAt ?? 0) < sentAt) list.total += by;
  });
}

/** Changes the tasks at once in every cached list. */
function changeAtOnce(call: Call, change: (todo: TodoItem) => TodoItem): void {
  const { getTodos } = todoApi.endpoints;
  for (const { data, originalArgs } of todoEntries(call.getState() as never)) {
    const asked = originalArgs as TodosAsked | undefined;
    const isWhole = asked?.page === 'all';
    if (data) {
      void showAtOnce(call, getTodos, asked, (list) => {
        // On the plain list: Immer drafts of thousands of tasks are too slow for a tap.
        list.todos = (original(list) as TodoList).todos?.map(change);
      });
      // Stored without waiting for the refetch: the app may end before.
      const store = () => {
        const { data: changed } = getTodos.select(asked)(call.getState() as never);
        saveQuerySnapshot('getTodos', asked, changed, listKey(asked));
      };
      call.queryFulfilled.then(store, () => {});
    } else if (isWhole) {
      // The list is in flight, perhaps without the change.
      const readAgain = () => call.dispatch(baseApi.util.invalidateTags([WHOLE]));
      call.queryFulfilled.then(readAgain, () => {});
    }
  }
}

const todoEntries = ({ baseApi: { queries } }: CacheState) =>
  Object.values(queries).flatMap((entry) => (entry?.endpointName === 'getTodos' ? [entry] : []));

const cachedTodo = (state: CacheState, id: string) =>
  todoEntries(state)
    .flatMap(({ data }) => (data as TodoList | undefined)?.todos ?? [])
    .find(({ _id }) => _id === id);

const useFreshTodosQuery = refetchOnMount(todoApi.useGetTodosQuery);

/** If page 3 is requested while page 2 is in flight, the cache brings only page 2: then the hook refetches. */
export function useGetTodosQuery(
  asked: TodosAsked | void,
  options?: TypedUseQuerySubscriptionOptions,
) {
  const list = useFreshTodosQuery(asked, options);
  const { currentData, isFetching, isError, refetch } = list;
  const { page = 0, pages = 0 } = currentData ?? {};
  const lacksPage = !isFetching && !isError && page < Math.min(lastPageOf(asked), pages);
  useEffect(() => {
    if (lacksPage) void refetch();
  }, [lacksPage, refetch]);
  return list;
}

/** How many tasks are open or done: read `total` of the answer. */
export const useTodoCountQuery = refetchStale(
  (status: Status, options?: TypedUseQuerySubscriptionOptions) =>
    useGetTodosQuery(countAsked(status), options),
  ON_RETURN,
);

export const { useCreateTodoMutation, useUpdateTodoMutation, useDeleteTodoMutation } = todoApi;
