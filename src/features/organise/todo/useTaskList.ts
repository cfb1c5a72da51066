import { useState } from 'react';
import { ON_RETURN, useRefetchStale } from '../../../api/refetch';
import type { TodoAnswers, TodosAsked } from '../../../api/shapes/organisers';
import { todoApi, useGetTodosQuery, useTodoCountQuery } from '../../../api/todoApi';
import { recordsOf } from '../../../core/fields';
import { PINNED_QUERY } from '../../../organisers/tasks';
import type { Paging } from '../../../overlays/PagedFlatList';
import { isNewestFirst, withPinned, type TaskFilters } from './taskRules';

const { getTodos } = todoApi.endpoints;
const hasAllPages = ({ page = 0, pages = 0 }: TodoAnswers['getTodos'] = {}) => page >= pages;

/** Counts of all the user's tasks, whatever is filtered or loaded. */
export interface TaskCounts {
  open: number;
  done: number;
}

function useTaskCounts() {
  'use memo'; // A new `renewCounts` at each render would have the list drawn in an endless loop.
  const [open, done] = [useTodoCountQuery('active'), useTodoCountQuery('completed')];
  const [openCount, doneCount] = [open.currentData?.total, done.currentData?.total];
  const counts: TaskCounts | null =
    openCount === undefined || doneCount === undefined
      ? null
      : { open: openCount, done: doneCount };
  return {
    /** Null while they aren't known. */
    counts,
    isCounting: !counts && !open.error && !done.error,
    renewCounts() {
      void open.refetch();
      void done.refetch();
    },
  };
}

/**
 * The tasks of one search, loaded page by page, and the counts of all tasks. If the screen filters the rows itself
 * (`isFilteredHere`), or sorts them in another order than the service, the next row can be on any page: then the whole
 * list is read.
 */
export function useTaskList(filters: TaskFilters, search: string, isFilteredHere: boolean) {
  'use memo'; // A new array of tasks at each render would have them all sorted again.
  const { status, priority } = filters;
  const listed = { search, status, priority } as Pick<TodosAsked, 'search' | 'status' | 'priority'>;
  const key = JSON.stringify(listed);
  const [reached, setReached] = useState({ key, page: 1 });
  const page = reached.key === key ? reached.page : 1;

  const { renewCounts, ...counted } = useTaskCounts();
  const inPages = { ...listed, page, limit: 20 };
  const paged = useGetTodosQuery(inPages);
  useRefetchStale(paged, ON_RETURN);
  // Read from the cache only: the dock requests them.
  const pinned = getTodos.useQueryState(PINNED_QUERY);

  // Only then can the tasks be shown page by page. The service may list the newest first, or in any other order.
  const isServiceOrder = isNewestFirst(filters.sort) && paged.data?.isNewestFirst !== false;
  const isAllPinned = (pinned.data?.total ?? 0) <= recordsOf(pinned.data?.todos).length;
  const { page: last = 0, pages = 0 } = paged.data ?? {};
  const needsWhole = last < pages && (isFilteredHere || !isServiceOrder || !isAllPinned);
  const inOne = { ...listed, page: 'all' } as const;
  const whole = useGetTodosQuery(inOne, { skip: !needsWhole });
  useRefetchStale(whole, ON_RETURN);

  const { isFetching, error, refetch } = needsWhole ? whole : paged;
  // One query state for both: until a search has its answer, `data` keeps the tasks shown last.
  const { data, currentData } = getTodos.useQueryState(needsWhole ? inOne : inPages);
  const firstPages = paged.currentData;
  function placeholder() {
    if (firstPages && (isServiceOrder || error)) return firstPages;
    if (error && !isFetching) return undefined;
    // In another order, later pages would insert rows between those of the first.
    return isServiceOrder || hasAllPages(data) ? data : undefined;
  }
  const shown = currentData ?? placeholder();
  const hasMore = !currentData || (!needsWhole && last < pages);
  const tasks = recordsOf(shown?.todos);
  const paging: Paging = {
    hasLoaded: shown !== undefined,
    hasMore,
    loading: isFetching ? 'more' : null,
    failure: isFetching ? undefined : error,
    list: {
      more: () => {
        if (hasMore && !needsWhole && !isFetching && !error) setReached({ key, page: last + 1 });
      },
      retry: () => {
        renewCounts();
        void refetch();
      },
      refresh: async () => {
        renewCounts();
        const answers = [paged.refetch(), needsWhole ? whole.refetch() : undefined];
        return (await Promise.all(answers)).find((answer) => answer?.error)?.error;
      },
    },
  };
  return {
    paging,
    tasks:
      needsWhole && currentData
        ? tasks
        : withPinned(tasks, recordsOf(pinned.data?.todos), filters, search),
    ...counted,
  };
}
