import { useState } from 'react';
import { ON_RETURN, useRefetchStale } from '../../../api/refetch';
import type { TodosAsked } from '../../../api/shapes/organisers';
import { useGetTodosQuery, useTodoCountQuery } from '../../../api/todoApi';
import { recordsOf } from '../../../core/fields';
import type { Paging } from '../../../overlays/PagedFlatList';

export interface TaskFilters {
  status: string;
  priority: string;
  dueDate: string;
  sort: string;
}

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
 * row on any page, so all are asked for.
 */
export function useTaskList({ status, priority }: TaskFilters, search: string, isSifted: boolean) {
  'use memo'; // Another list of tasks would have all of them sorted again.
  const listed = { search, status, priority } as Pick<TodosAsked, 'search' | 'status' | 'priority'>;
  const key = JSON.stringify(listed);
  const [held, setHeld] = useState({ key, page: 1 });
  const page = held.key === key ? held.page : 1;
  const goTo = (next: number) => setHeld({ key, page: next });

  const { renewCounts, ...counted } = useTaskCounts();
  const answer = useGetTodosQuery({ ...listed, page, limit: 20 });
  useRefetchStale(answer, ON_RETURN);
  const { data, currentData, isFetching, error, refetch } = answer;
  const { page: loaded = 0, pages = 0 } = currentData ?? {};
  if (isSifted && pages > page) goTo(pages);

  // Of another search, tasks stay until its own have come or failed.
  const shown = error && !isFetching ? currentData : data;
  const paging: Paging = {
    hasLoaded: shown !== undefined,
    hasMore: !currentData || loaded < pages,
    loading: isFetching ? 'more' : null,
    failure: isFetching ? undefined : error,
    list: {
      more: () => {
        if (!isFetching && !error && loaded < pages) goTo(loaded + 1);
      },
      retry: () => {
        renewCounts();
        void refetch();
      },
      refresh: async () => {
        renewCounts();
        return (await refetch()).error;
      },
    },
  };
  return { paging, tasks: recordsOf(shown?.todos), ...counted };
}
