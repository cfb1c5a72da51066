import { useState, type ReactElement, type ReactNode } from 'react';
import { ScrollView } from 'react-native';
import type { TodoItem } from '../../../api/shapes/organisers';
import { useGetTodosQuery } from '../../../api/todoApi';
import { recordsOf } from '../../../core/fields';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { UntilKnown, type AnswerOf } from '../../../ui/UntilKnown';
import { useRefreshControl } from '../../../ui/useRefreshControl';

/**
 * All tasks, whatever the list is filtered by. A day can have one that was written down long ago, so
 * none is known before all are there.
 */
function useAllTasks(): AnswerOf<{ todos?: TodoItem[] }> {
  const [page, setPage] = useState(1);
  const [wasWhole, setWhole] = useState(false);
  const answer = useGetTodosQuery({ page, limit: 200 });
  const { currentData } = answer;
  const { page: loaded = 0, pages = 0 } = currentData ?? {};
  if (pages > page) setPage(pages);
  if (currentData && loaded >= pages && !wasWhole) setWhole(true);
  return { ...answer, currentData: wasWhole ? currentData : undefined };
}

interface AllTasksProps {
  /** Stands above the tasks and scrolls with them. */
  head: ReactElement;
  children: (todos: TodoItem[]) => ReactNode;
}

/** The frame of what is drawn from every task. */
export function AllTasks({ head, children }: AllTasksProps) {
  const answer = useAllTasks();
  const refreshControl = useRefreshControl(answer.refetch);
  return (
    <ScrollView
      contentContainerClassName="gap-3 px-4 pt-3"
      contentContainerStyle={{ paddingBottom: useSpaceBelow() }}
      refreshControl={refreshControl}
    >
      {head}
      <UntilKnown answers={[answer]} message="Loading tasks…">
        {() => children(recordsOf(answer.currentData?.todos))}
      </UntilKnown>
    </ScrollView>
  );
}
