import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import type { TypedUseQuerySubscriptionOptions } from '@reduxjs/toolkit/query/react';
import { useEffect } from 'react';
import { baseApi, type CacheState } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { refetchOnMount } from './refetch';
import type { NewTodo, TodoAnswers, TodoChange, TodosAsked } from './shapes/organisers';

type TodoList = TodoAnswers['getTodos'];

const pageOf = (asked: TodosAsked | void) => asked?.page || 1;

const requestPage = (asked: TodosAsked | void, page: number) => ({
  url: '/todos',
  params: {
    page,
    limit: asked?.limit || 20,
    search: asked?.search ?? '',
    status: asked?.status || 'all',
    priority: asked?.priority || 'all',
    pinned: asked?.pinned || undefined,
  },
});

/** The pages to read for a call, and the list to which they are appended, if any. */
function planRead(asked: TodosAsked | void, api: BaseQueryApi) {
  const { baseApi: cache } = api.getState() as CacheState;
  const entry = cache.queries[api.queryCacheKey ?? ''];
  const shown = entry?.data as TodoList | undefined;
  const shownPage = shown?.page ?? 0;
  const page = pageOf(asked);
  // After a failure the shown pages may be out of date.
  const isNext = !entry?.error && page === shownPage + 1 && page <= (shown?.pages ?? 0);
  if (isNext) return { from: page, to: page, shown };
  // A change moves the tasks of every later page, so all that are shown are read again.
  return { from: 1, to: api.startReason === 'invalidation' ? Math.max(page, shownPage) : page };
}

function joinPages(lists: TodoList[], lastPage: number): TodoList {
  const todos = new Map(lists.flatMap((list) => list.todos ?? []).map((todo) => [todo._id, todo]));
  const newest = lists.at(-1);
  // Meanwhile the service may have fewer pages.
  const page = Math.max(1, Math.min(lastPage, newest?.pages ?? lastPage));
  return { ...newest, todos: [...todos.values()], page };
}

export const todoApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    /** All pages of one list are one cached answer: asking for the next one makes it longer. */
    getTodos: build.query<TodoList, TodosAsked | void>({
      async queryFn(asked, api, _extra, request) {
        const { from, to, shown } = planRead(asked, api);
        const pages = Array.from({ length: to - from + 1 }, (_, index) => from + index);
        const answers = await Promise.all(pages.map((page) => request(requestPage(asked, page))));
        const failed = answers.find(({ error }) => error);
        if (failed?.error) return { error: failed.error, meta: failed.meta };
        const lists = answers.map(({ data }) => data as TodoList);
        return { data: joinPages(shown ? [shown, ...lists] : lists, to), meta: answers[0]?.meta };
      },
      serializeQueryArgs: ({ endpointName, queryArgs: asked }) =>
        [
          endpointName,
          asked?.search || '',
          asked?.status || 'all',
          asked?.priority || 'all',
          asked?.limit || 20,
          asked?.pinned || '',
        ].join('-'),
      forceRefetch: ({ currentArg, previousArg }) => pageOf(currentArg) !== pageOf(previousArg),
      providesTags: ['Todos'],
    }),
    createTodo: build.mutation<TodoAnswers['createTodo'], NewTodo>({
      query: (body) => ({ url: '/todos', method: 'POST', body }),
      invalidatesTags: ['Todos'],
    }),
    updateTodo: build.mutation<TodoAnswers['updateTodo'], TodoChange & { id: string }>({
      query: ({ id, ...body }) => ({ url: path`/todos/${id}`, method: 'PUT', body }),
      invalidatesTags: ['Todos'],
    }),
    deleteTodo: build.mutation<TodoAnswers['deleteTodo'], string>({
      query: (id) => ({ url: path`/todos/${id}`, method: 'DELETE' }),
      invalidatesTags: ['Todos'],
    }),
  }),
});

const useFreshTodosQuery = refetchOnMount(todoApi.useGetTodosQuery);

/** Asks again for a page that was asked for during a read: it only got what that read brought. */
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

export const {
  useLazyGetTodosQuery,
  useCreateTodoMutation,
  useUpdateTodoMutation,
  useDeleteTodoMutation,
} = todoApi;
