import { useDeferredValue, useState, type ReactElement } from 'react';
import { Text, View } from 'react-native';
import type { TodoItem } from '../../../api/shapes/organisers';
import { useDebouncedValue } from '../../../core/useDebouncedValue';
import { useHeldRows } from '../../../core/useHeldInPlace';
import { useNow } from '../../../core/useNow';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { useStoredFilters } from '../../../core/useStoredFilters';
import { useToday } from '../../../core/useToday';
import { PagedFlatList } from '../../../overlays/PagedFlatList';
import { EmptyState } from '../../../ui/EmptyState';
import { featherIcon, Icon } from '../../../ui/icons';
import { LatePart } from '../../../ui/LatePart';
import { Loading } from '../../../ui/Loading';
import { SectionTitle } from '../../../ui/SectionTitle';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';
import { TaskCard, type TaskActions } from './TaskCard';
import { filterByDueDate, sortTodos, type TaskFilters } from './taskRules';
import { TodoFilters } from './TodoFilters';
import { TodoStatsStrip } from './TodoStatsStrip';
import { useTaskList } from './useTaskList';

const ListIcon = featherIcon('check-square');
const NO_FILTERS: TaskFilters = { status: 'all', priority: 'all', dueDate: 'all', sort: 'newest' };
const SEARCH_PAUSE_MS = 500;

interface Heading {
  part: 'Active' | 'Completed';
}

/** A task, or the heading above the open or the completed ones. */
type Row = TodoItem | Heading;

interface Shown {
  tasks: TodoItem[];
  /** New tasks, which come last while the others are held in place. */
  added: TodoItem[];
  filters: TaskFilters;
  today: string;
  isCompletedOpen: boolean;
}

/** A hook of its own: within the component, the compiler would sort again whenever the rows are passed on. */
function useRows({ tasks, added, filters, today, isCompletedOpen }: Shown): Row[] {
  'use memo';
  const shown = [tasks, added].flatMap((some) =>
    filterByDueDate(sortTodos(some, filters.sort), filters.dueDate, today),
  );
  const { status } = filters;
  // A list that is there as a whole isn't read again after a tick: it still has the tasks that no longer match.
  const active = status === 'completed' ? [] : shown.filter(({ isCompleted }) => !isCompleted);
  const completed = status === 'active' ? [] : shown.filter(({ isCompleted }) => isCompleted);
  const isHeaded = status === 'all' && active.length > 0 && completed.length > 0;
  return [
    ...(isHeaded ? [{ part: 'Active' } as const] : []),
    ...active,
    ...(completed.length ? [{ part: 'Completed' } as const] : []),
    ...(isCompletedOpen ? completed : []),
  ];
}

/** The counts in the headings: a ticked task counts as completed before it moves there. */
function usePartCounts({ tasks, filters, today }: Omit<Shown, 'added' | 'isCompletedOpen'>) {
  'use memo';
  const shown = filterByDueDate(tasks, filters.dueDate, today);
  const done = shown.filter(({ isCompleted }) => isCompleted).length;
  return { Active: shown.length - done, Completed: done };
}

interface TodoListProps extends TaskActions {
  /** Above the list; scrolls with it. */
  head: ReactElement;
  onAdd: () => void;
}

export function TodoList({ head, onAdd, ...actions }: TodoListProps) {
  'use memo';
  const [filters, setFilters] = useStoredFilters('revision-filters-todo', NO_FILTERS);
  const [typed, setTyped] = useState('');
  const search = useDebouncedValue(typed, SEARCH_PAUSE_MS);
  const [isCompletedOpen, setCompletedOpen] = useState(true);
  const today = useToday();
  const now = useNow();
  const isFilteredHere = filters.dueDate !== 'all' || !isCompletedOpen;
  const { paging, tasks, counts, isCounting } = useTaskList(filters, search, isFilteredHere);
  // Held in place: a ticked or pinned task would move away under the finger.
  const { settled, added, hold, asNow } = useHeldRows(tasks, JSON.stringify([filters, search]));
  const heldRows = useRows({ tasks: settled, added, filters, today, isCompletedOpen });
  const counted = usePartCounts({ tasks, filters, today });
  const latest = { paging, heldRows };
  // The open tasks of a new page push the completed ones down, so all visible rows are drawn again. Deferred,
  // this doesn't interrupt the scrolling.
  const drawn = useDeferredValue(latest);
  const { paging: paged, heldRows: drawnRows } = drawn.heldRows.length > 0 ? drawn : latest;
  const rows = drawnRows.map((row) =>
    'part' in row ? { ...row, count: paged.hasMore ? undefined : counted[row.part] } : asNow(row),
  );

  const rowActions = useStableCallbacks({
    ...actions,
    onToggle(todo: TodoItem) {
      hold({ ...todo, isCompleted: !todo.isCompleted });
      actions.onToggle(todo);
    },
    onPinToggle(todo: TodoItem) {
      hold({ ...todo, isPinned: !todo.isPinned });
      actions.onPinToggle(todo);
    },
  });
  const { status, priority, dueDate } = filters;
  const isFiltering = search !== '' || [status, priority, dueDate].some((value) => value !== 'all');

  return (
    <PagedFlatList
      paged={paged}
      rows={rows}
      keyOf={(row) => ('part' in row ? row.part : row._id)}
      contentContainerClassName="px-4 pt-3"
      header={
        <View className="gap-2.5">
          {head}
          <LatePart name="tasks.counts" firstHeight={55} isKnown={!isCounting} hasFailed={!counts}>
            {(!counts || counts.open + counts.done > 0) && <TodoStatsStrip counts={counts} />}
          </LatePart>
          <TodoFilters
            search={typed}
            onSearch={setTyped}
            filters={filters}
            onChange={(change) => setFilters({ ...filters, ...change })}
          />
        </View>
      }
      renderItem={({ item }) =>
        'part' in item ? (
          <PartHeading
            {...item}
            isOpen={item.part === 'Completed' ? isCompletedOpen : undefined}
            onPress={() => setCompletedOpen(!isCompletedOpen)}
          />
        ) : (
          <TaskCard {...rowActions} todo={item} today={today} now={now} />
        )
      }
      loading={<Loading message="Loading tasks…" />}
      empty={
        isFiltering ? (
          <EmptyState
            icon={ListIcon}
            title="No matching tasks"
            message="Try clearing your filters or search term."
          />
        ) : (
          <EmptyState
            icon={ListIcon}
            title="No tasks yet"
            message="Add your first task to start tracking your goals."
            actionLabel="Add a task"
            onAction={onAdd}
          />
        )
      }
    />
  );
}

interface PartHeadingProps extends Heading {
  /** Undefined until every task is loaded. */
  count: number | undefined;
  /** Undefined if the part can't be collapsed. */
  isOpen?: boolean;
  onPress: () => void;
}

function PartHeading({ part, count, isOpen, onPress }: PartHeadingProps) {
  const { muted } = useThemeColors();
  const words = count === undefined ? part : `${part} · ${count}`;
  if (isOpen === undefined) return <SectionTitle>{words}</SectionTitle>;
  return (
    <Tappable
      aria-expanded={isOpen}
      className="min-h-11 flex-row items-center gap-2 active:opacity-60"
      onPress={onPress}
    >
      <Text className="text-xs/5 font-bold tracking-wider text-secondary uppercase">{words}</Text>
      <View className="ml-1 h-px flex-1 bg-border" />
      <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={muted} />
    </Tappable>
  );
}
