import { useState } from 'react';
import { ON_RETURN, useRefetchStale } from '../../../api/refetch';
import type { TodoAnswers, TodosAsked } from '../../../api/shapes/organisers';
import { todoApi, useGetTodosQuery, useTodoCountQuery } from '../../../api/todoApi';
import { recordsOf } from '../../../core/fields';
import { PINNED_ASKED } from '../../../organisers/tasks';
import type { Paging } from '../../../overlays/PagedFlatList';
import { isNewestFirst, withPinned, type TaskFilters } from './taskRules';

const { getTodos } = todoApi.endpoints;
const isWhole = ({ page = 0, pages = 0 }: TodoAnswers['getTodos'] = {}) => page >= pages;

/** How many there are of all tasks, whatever is shown and has been loaded. */
export interface TaskCounts {
  open: number;
  done: number;
}

function useTaskCounts() {
  'use memo'; // As below: a function that is always another one would have the list drawn for ever.
  const [open, done] = [useTodoCountQuery('active'), useTodoCountQuery('completed')];
  const [opened, ended] = [open.currentData?.total, done.currentData?.total];
  const counts: TaskCounts | null =
    opened === undefined || ended === undefined ? null : { open: opened, done: ended };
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
 * The tasks of one search, page by page, and how many there are of all. What `isSifted` can have its next
 * row on any page, and in another order any page can have the first: then the whole list is read.
 */
export function useTaskList(filters: TaskFilters, search: string, isSifted: boolean) {
  'use memo'; // Another list of tasks would have all of them sorted again.
  const { status, priority } = filters;
  const listed = { search, status, priority } as Pick<TodosAsked, 'search' | 'status' | 'priority'>;
  const key = JSON.stringify(listed);
  const [held, setHeld] = useState({ key, page: 1 });
  const page = held.key === key ? held.page : 1;

  const { renewCounts, ...counted } = useTaskCounts();
  const inPages = { ...listed, page, limit: 20 };
  const paged = useGetTodosQuery(inPages);
  useRefetchStale(paged, ON_RETURN);
  // The dock has asked for them.
  const pinned = getTodos.useQueryState(PINNED_ASKED);

  const isInPages = isNewestFirst(filters.sort);
  const isAllPinned = (pinned.data?.total ?? 0) <= recordsOf(pinned.data?.todos).length;
  const { page: last = 0, pages = 0 } = paged.data ?? {};
  const needsWhole = last < pages && (isSifted || !isInPages || !isAllPinned);
  const inOne = { ...listed, page: 'all' } as const;
  const whole = useGetTodosQuery(inOne, { skip: !needsWhole });
  useRefetchStale(whole, ON_RETURN);

  const { isFetching, error, refetch } = needsWhole ? whole : paged;
  // One state for both: until a search has its own tasks, its `data` is what was shown last.
  const { data, currentData } = getTodos.useQueryState(needsWhole ? inOne : inPages);
  const firstPages = paged.currentData;
  function shownMeanwhile() {
    if (firstPages && (isInPages || error)) return firstPages;
    if (error && !isFetching) return undefined;
    // In another order, the rest would come between the first pages.
    return isInPages || isWhole(data) ? data : undefined;
  }
  const shown = currentData ?? shownMeanwhile();
  const hasMore = !currentData || (!needsWhole && last < pages);
  const tasks = recordsOf(shown?.todos);
  const paging: Paging = {
    hasLoaded: shown !== undefined,
    hasMore,
    loading: isFetching ? 'more' : null,
    failure: isFetching ? undefined : error,
    list: {
      more: () => {
        if (hasMore && !needsWhole && !isFetching && !error) setHeld({ key, page: last + 1 });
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
