import { original } from '@reduxjs/toolkit';
import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import type { TypedUseQuerySubscriptionOptions } from '@reduxjs/toolkit/query/react';
import { useEffect } from 'react';
import { baseApi, type CacheState } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { saveQuerySnapshot } from '../core/requests/querySnapshots';
import { wholeCharacters } from '../core/wholeCharacters';
import { findNew } from './findNew';
import { shareChanges, showAtOnce, withoutChanges } from './optimistic';
import { ON_RETURN, refetchOnMount, refetchStale } from './refetch';
import { sayIfRefused } from './sayIfRefused';
import type { NewTodo, TodoAnswers, TodoChange, TodoItem, TodosAsked } from './shapes/organisers';

type TodoList = TodoAnswers['getTodos'] & {
  /** By the phone's clock. */
  askedAt?: number;
};
type Call = Parameters<typeof showAtOnce>[0];

const WHOLE = { type: 'Todos', id: 'whole' } as const;
const COUNT = { type: 'Todos', id: 'count' } as const;
const PAGED = { type: 'Todos', id: 'paged' } as const;
const tagOf = (asked: TodosAsked | void) =>
  asked?.page === 'all' ? WHOLE : asked?.limit === 1 ? COUNT : PAGED;

/** A list that is asked for whole has as many pages as it had last. */
const pageOf = (asked: TodosAsked | void, shown?: TodoList) =>
  asked?.page === 'all' ? shown?.pages || 1 : asked?.page || 1;

const requestPage = (asked: TodosAsked, page: number) => ({
  url: '/todos',
  params: {
    page,
    limit: limitOf(asked),
    search: asked.search ?? '',
    status: asked.status || 'all',
    priority: asked.priority || 'all',
    pinned: asked.pinned || undefined,
  },
});

/** An address has no room for a whole page of text. */
const searchFor = ({ text }: NewTodo) => {
  const search = wholeCharacters(text.trim().split('\n')[0]!.slice(0, 60)).trim();
  return requestPage({ search, status: 'active' }, 1);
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
  const page = pageOf(asked, shown);
  const missing = page - shownPage;
  // Page 3 is added to 1 and 2, which only a failure may have left out of date. Where many pages are missing,
  // fewer requests bring all from the first one on: they can be larger.
  const isOnward =
    !entry?.error &&
    missing > 0 &&
    page <= (shown?.pages ?? 0) &&
    missing <= Math.ceil((page * limitOf(asked)) / MOST);
  if (isOnward) return { from: shownPage + 1, to: page, shown };
  // A change moves the tasks of every later page, so all that are shown are read again.
  return { from: 1, to: api.startReason === 'invalidation' ? Math.max(page, shownPage) : page };
}

/** The requests that bring pages: from the first one on, several pages at once. */
function requestsFor(asked: TodosAsked | void, from: number, to: number) {
  const limit = limitOf(asked);
  const atOnce = from === 1 ? Math.min(to, Math.max(1, Math.floor(MOST / limit))) : 1;
  const count = Math.ceil((to - from + 1) / atOnce);
  return Array.from({ length: count }, (_, index) =>
    requestPage({ ...asked, limit: limit * atOnce }, from + index),
  );
}

function joinPages(lists: TodoList[], lastPage: number, limit: number): TodoList {
  const todos = new Map(lists.flatMap((list) => list.todos ?? []).map((todo) => [todo._id, todo]));
  const newest = lists.at(-1);
  const pages = newest?.total === undefined ? newest?.pages : Math.ceil(newest.total / limit);
  // Meanwhile the service may have fewer pages.
  const page = Math.max(1, Math.min(lastPage, pages ?? lastPage));
  return { ...newest, todos: [...todos.values()].slice(0, lastPage * limit), page, pages };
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
    /** Asking for the next page makes the list longer. */
    getTodos: build.query<TodoList, TodosAsked | void>({
      async queryFn(asked, api, _extra, request) {
        let { from, to, shown } = planRead(asked, api);
        let isSecondTry = false;
        const askedAt = Date.now();
        for (;;) {
          const answers = await Promise.all(requestsFor(asked, from, to).map(request));
          const failed = answers.find(({ error }) => error);
          if (failed?.error) return { error: failed.error, meta: failed.meta };
          const lists = answers.map(({ data }) => data as TodoList);
          if (shown) lists.unshift(shown);
          const haveMoved = lists.some(({ total }) => total !== lists[0]?.total);
          shown = joinPages(lists, to, limitOf(asked));
          if (haveMoved && !isSecondTry) {
            // Another phone has changed the list since: a task may have gone to a page already read.
            [from, shown, isSecondTry] = [1, undefined, true];
            api.dispatch(baseApi.util.invalidateTags([COUNT]));
            continue;
          }
          const { pages = 0 } = shown;
          if (asked?.page !== 'all' || pages <= to) {
            return { data: { ...shown, askedAt }, meta: answers[0]?.meta };
          }
          [from, to] = [to + 1, pages];
        }
      },
      serializeQueryArgs: ({ queryArgs }) => listKey(queryArgs),
      forceRefetch: ({ currentArg, previousArg }) => pageOf(currentArg) !== pageOf(previousArg),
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
      // Whole lists, which are long, show by themselves what is done or pinned: see `changeAtOnce`.
      invalidatesTags: (_answer, error, { text, isCompleted }) =>
        error || text !== undefined || isCompleted === false ? ['Todos'] : [COUNT, PAGED],
      onQueryStarted({ id, ...change }, call) {
        const { text, isCompleted, isPinned } = change;
        // A form says it itself.
        if (text === undefined)
          void sayIfRefused(call, heldTodo(call.getState() as never, id)?.text);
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

/** Shows a count with a tick, unless it was asked for after that: then it knows of it. */
function countAtOnce(call: Call, status: Status, by: number): void {
  const sentAt = Date.now();
  void showAtOnce(call, todoApi.endpoints.getTodos, countAsked(status), (list) => {
    if (list.total !== undefined && (list.askedAt ?? 0) < sentAt) list.total += by;
  });
}

/** Changes the tasks in every list that the app holds. */
function changeAtOnce(call: Call, change: (todo: TodoItem) => TodoItem): void {
  const { getTodos } = todoApi.endpoints;
  for (const { data, originalArgs } of todoEntries(call.getState() as never)) {
    const asked = originalArgs as TodosAsked | undefined;
    const isWhole = asked?.page === 'all';
    if (data) {
      void showAtOnce(call, getTodos, asked, (list) => {
        // As drafts, thousands of tasks would take longer than a tap may.
        list.todos = (original(list) as TodoList).todos?.map(change);
      });
      // Not only once the list has been read again: the app may end before.
      const store = () => {
        const { data: changed } = getTodos.select(asked)(call.getState() as never);
        saveQuerySnapshot('getTodos', asked, changed, listKey(asked));
      };
      call.queryFulfilled.then(store, () => {});
    } else if (isWhole) {
      // It is on its way, and may have left before.
      const readAgain = () => call.dispatch(baseApi.util.invalidateTags([WHOLE]));
      call.queryFulfilled.then(readAgain, () => {});
    }
  }
}

const todoEntries = ({ baseApi: { queries } }: CacheState) =>
  Object.values(queries).flatMap((entry) => (entry?.endpointName === 'getTodos' ? [entry] : []));

const heldTodo = (state: CacheState, id: string) =>
  todoEntries(state)
    .flatMap(({ data }) => (data as TodoList | undefined)?.todos ?? [])
    .find(({ _id }) => _id === id);

const useFreshTodosQuery = refetchOnMount(todoApi.useGetTodosQuery);

/** Asked for page 3 while page 2 is on its way, the cache brings page 2 alone: then it is asked again. */
export function useGetTodosQuery(
  asked: TodosAsked | void,
  options?: TypedUseQuerySubscriptionOptions,
) {
  const list = useFreshTodosQuery(asked, options);
  const { currentData, isFetching, isError, refetch } = list;
  const { page = 0, pages = 0 } = currentData ?? {};
  const lacksPage = !isFetching && !isError && page < Math.min(pageOf(asked), pages);
  useEffect(() => {
    if (lacksPage) void refetch();
  }, [lacksPage, refetch]);
  return list;
}

/** How many tasks are open, or done, whatever a list shows: see its `total`. */
export const useTodoCountQuery = refetchStale(
  (status: Status, options?: TypedUseQuerySubscriptionOptions) =>
    useGetTodosQuery(countAsked(status), options),
  ON_RETURN,
);

export const { useCreateTodoMutation, useUpdateTodoMutation, useDeleteTodoMutation } = todoApi;
