import type { ReactElement, ReactNode } from 'react';
import { ScrollView } from 'react-native';
import type { TodoItem } from '../../../api/shapes/organisers';
import { useGetTodosQuery } from '../../../api/todoApi';
import { recordsOf } from '../../../core/fields';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { WhenLoaded } from '../../../ui/WhenLoaded';
import { useRefreshControl } from '../../../ui/useRefreshControl';

interface AllTasksProps {
  /** Above the tasks; scrolls with them. */
  head: ReactElement;
  children: (todos: TodoItem[]) => ReactNode;
}

/** Loads every task, without the list's filters, for the week and month views. */
export function AllTasks({ head, children }: AllTasksProps) {
  // All pages, because a task may have been created long before its due day.
  const answer = useGetTodosQuery({ page: 'all' });
  const refreshControl = useRefreshControl(answer.refetch);
  return (
    <ScrollView
      contentContainerClassName="gap-3 px-4 pt-3"
      contentContainerStyle={{ paddingBottom: useSpaceBelow() }}
      refreshControl={refreshControl}
    >
      {head}
      <WhenLoaded answers={[answer]} message="Loading tasks…">
        {() => children(recordsOf(answer.currentData?.todos))}
      </WhenLoaded>
    </ScrollView>
  );
}
