import { useState } from 'react';
import { ON_RETURN, useRefetchStale } from '../../../api/refetch';
import type { TodosAsked } from '../../../api/shapes/organisers';
import { todoApi, useGetTodosQuery, useTodoCountQuery } from '../../../api/todoApi';
import { recordsOf } from '../../../core/fields';
import { PINNED_ASKED } from '../../../organisers/tasks';
import type { Paging } from '../../../overlays/PagedFlatList';
import { isNewestFirst, withPinned, type TaskFilters } from './taskRules';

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

/** An answer without those of another search, once that of this one has failed. */
const shownOf = ({ data, currentData, isFetching, error }: ReturnType<typeof useGetTodosQuery>) =>
  error && !isFetching ? currentData : data;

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
  const paged = useGetTodosQuery({ ...listed, page, limit: 20 });
  useRefetchStale(paged, ON_RETURN);
  // The dock has asked for them.
  const pinned = todoApi.endpoints.getTodos.useQueryState(PINNED_ASKED);

  const isInPages = isNewestFirst(filters.sort);
  const isAllPinned = (pinned.data?.total ?? 0) <= recordsOf(pinned.data?.todos).length;
  const { page: last = 0, pages = 0 } = paged.data ?? {};
  const needsWhole = last < pages && (isSifted || !isInPages || !isAllPinned);
  const whole = useGetTodosQuery({ ...listed, page: 'all' }, { skip: !needsWhole });
  useRefetchStale(whole, ON_RETURN);

  const latest = needsWhole ? whole : paged;
  const { isFetching, error } = latest;
  // Until the whole list is there, its first pages are, unless they would stand in another order.
  const isWhole = needsWhole && Boolean(shownOf(whole) ?? (!isInPages && !error));
  const shown = shownOf(isWhole ? whole : paged);
  const hasMore = !isWhole && (!paged.currentData || last < pages);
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
        void latest.refetch();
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
    tasks: isWhole ? tasks : withPinned(tasks, recordsOf(pinned.data?.todos), filters, search),
    ...counted,
  };
}
