import { useState } from 'react';
import type { TodoItem } from '../../api/shapes/organisers';
import { useGetTodosQuery } from '../../api/todoApi';
import { useRetry } from '../../core/requests/useRetry';
import type { AnswerOf } from '../../ui/UntilKnown';

/**
 * All tasks, whatever the list is filtered by. A day can have one that was written down long ago, so
 * none is known before all are there.
 */
export function useAllTasks(): AnswerOf<{ todos?: TodoItem[] }> {
  const [page, setPage] = useState(1);
  const [wasWhole, setWhole] = useState(false);
  const answer = useGetTodosQuery({ page, limit: 200 });
  useRetry(answer);
  const { currentData } = answer;
  const { page: loaded = 0, pages = 0 } = currentData ?? {};
  if (pages > page) setPage(pages);
  if (currentData && loaded >= pages && !wasWhole) setWhole(true);
  return { ...answer, currentData: wasWhole ? currentData : undefined };
}
