import { useState } from 'react';
import { Text, View } from 'react-native';
import type { TodoItem } from '../../../api/shapes/organisers';
import { formatYMD, weekText } from '../../../core/dates';
import { pluralize } from '../../../core/pluralize';
import { useHeldRows } from '../../../core/useHeldInPlace';
import { useToday } from '../../../core/useToday';
import { Icon } from '../../../ui/icons';
import { PeriodStepper } from '../../../ui/PeriodStepper';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { tints, useThemeColors, useTintInk, withAlpha } from '../../../ui/theme';
import { TintChip } from '../../../ui/TintChip';
import { daysOf, followToday, thisWeek, stepWeeks } from './shownWeek';
import { isOpen, PRIORITY_STYLES, priorityOf } from './taskRules';
import { TaskRows, TasksOfDay } from './TasksOfDay';

const MAX_UNSCHEDULED = 10;

/**
 * Goes through `priorityOf`, so a missing or unknown priority reads "Medium" instead of failing at
 * the lookup.
 */
const priorityText = (todo: TodoItem) => PRIORITY_STYLES[priorityOf(todo)].label;

export interface TodoViewProps {
  todos: TodoItem[];
  /** By due day. Built by the caller: each tap in this component would group thousands of tasks again. */
  groups: ReadonlyMap<string, TodoItem[]>;
  onAddTask: (day: string) => void;
  onToggle: (todo: TodoItem) => void;
}

/** One week, day by day. */
export function TodoWeekPlanner({ todos, groups, onAddTask, onToggle }: TodoViewProps) {
  const today = useToday();
  // The initialiser runs at the first render only; later changes of date are handled by
  // `followToday` below.
  const [chosen, setChosen] = useState(() => thisWeek(today));
  // The handlers below build on `week`, not on `chosen`, which can be out of date after midnight.
  // With Sunday 2026-03-15 chosen in the current week, Monday gives the week of 2026-03-16 with
  // that Monday chosen.
  const week = followToday(chosen, today);
  const days = daysOf(week, today);
  // A day without tasks has no entry in the map.
  const dayTasks = groups.get(week.day) ?? [];
  const left = dayTasks.filter(isOpen).length;

  return (
    <>
      <PeriodStepper
        kind="week"
        title={weekText(days)}
        onStep={(by) => setChosen(stepWeeks(week, by, today))}
        isCurrent={week.monday === null}
        onToday={() => setChosen(thisWeek(today))}
      />
      <View className="-mx-1 flex-row">
        {days.map((day) => (
          <DayChip
            key={day}
            day={day}
            today={today}
            isChosen={day === week.day}
            tasks={groups.get(day) ?? []}
            onPress={() => setChosen({ ...week, day, chosenOn: today })}
          />
        ))}
      </View>
      <TasksOfDay
        weekday={formatYMD(week.day, 'longWeekday')}
        date={formatYMD(week.day, 'monthAndDay')}
        counts={[{ label: `${left} left`, tint: tints.blue }]}
        tasks={dayTasks}
        emptyText="No tasks for this day"
        addLabel="+ Add task"
        onAdd={() => onAddTask(week.day)}
        onToggle={onToggle}
        detailOf={priorityText}
      />
      <Unscheduled todos={todos} onToggle={onToggle} />
    </>
  );
}

interface DayChipProps {
  day: string;
  today: string;
  isChosen: boolean;
  tasks: TodoItem[];
  onPress: () => void;
}

/**
 * The chosen day has a stronger border and fill than today, and today keeps its blue disc when
 * another day is chosen, so the two can be told apart.
 */
function DayChip({ day, today, isChosen, tasks, onPress }: DayChipProps) {
  const inkOf = useTintInk();
  const { muted } = useThemeColors();
  const isToday = day === today;
  const done = tasks.length - tasks.filter(isOpen).length;
  // Days are year-month-day texts, so comparing them as strings follows the calendar. A past day
  // with 2 of 3 tasks done is missed; one without tasks isn't, because 0 < 0 is false.
  const isMissed = day < today && done < tasks.length;
  // Missed comes first, so a past day with open tasks stays rose even while it is chosen.
  const tint = isMissed ? tints.rose : isChosen ? tints.blue : tints.slate;
  const weekday = formatYMD(day, 'weekday');
  // The empty text also serves as a flag: it leaves the count out of the accessibility label and
  // shows a small ring in place of the figures.
  const count = tasks.length ? `${done}/${tasks.length}` : '';
  return (
    <Tappable
      label={`${weekday} ${Number(day.slice(-2))}${count && `, ${count} done`}`}
      selected={isChosen}
      className="m-0.5 min-h-22 flex-1 items-center gap-1 rounded-xl border border-border py-1.5 active:opacity-60"
      style={
        (isChosen || isToday) && {
          borderColor: withAlpha(tints.blue, isChosen ? 'cc' : '66'),
          backgroundColor: withAlpha(tints.blue, isChosen ? '24' : '0f'),
        }
      }
      onPress={onPress}
    >
      <Text
        maxFontSizeMultiplier={1.1}
        className="text-[10px]/4 font-bold text-secondary uppercase"
      >
        {weekday}
      </Text>
      <View
        className={`size-8 items-center justify-center rounded-full ${isToday ? 'bg-blue-600' : ''}`}
      >
        <Text
          maxFontSizeMultiplier={1.2}
          className={`text-sm font-bold ${isToday ? 'text-white' : 'text-text-strong'}`}
        >
          {Number(day.slice(-2))}
        </Text>
      </View>
      {count ? (
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={1.1}
          className="rounded-full px-1.5 text-[10px]/4 font-bold"
          style={{ color: inkOf(tint), backgroundColor: withAlpha(tint, '26') }}
        >
          {count}
        </Text>
      ) : (
        <View className="mt-1 size-1.5 rounded-full border" style={{ borderColor: muted }} />
      )}
    </Tappable>
  );
}

const isUnscheduled = (todo: TodoItem) => !todo.dueDate && isOpen(todo);

function Unscheduled({ todos, onToggle }: Pick<TodoViewProps, 'todos' | 'onToggle'>) {
  const { muted } = useThemeColors();
  // Held in place: when a ticked task leaves, the next one would move under the finger.
  const { settled, added, hold, asNow } = useHeldRows(todos);
  // The filter sees the held rows and `asNow` comes last, so a task that has just been ticked
  // keeps its place. Filtering after `asNow` would remove it at once.
  const shown = [...settled, ...added].filter(isUnscheduled).slice(0, MAX_UNSCHEDULED).map(asNow);
  if (!shown.length) return null;
  const count = todos.filter(isUnscheduled).length;
  // Subtracts only the shown tasks that are still open. With 12 open tasks and 10 shown, 2 are
  // left; after one shown task is ticked, 11 - 9 still gives 2.
  const left = count - shown.filter(isUnscheduled).length;
  return (
    <SurfaceCard level="sm" className="p-3.5">
      <View className="flex-row items-center gap-2">
        <Icon name="clock" size={16} color={muted} />
        <Text accessibilityRole="header" className="grow text-base/6 font-bold text-text-strong">
          Unscheduled
        </Text>
        <TintChip color={tints.slate} label={`${count}`} />
      </View>
      <TaskRows
        tasks={shown}
        detailOf={priorityText}
        onToggle={(todo) => {
          hold({ ...todo, isCompleted: !todo.isCompleted });
          onToggle(todo);
        }}
      >
        {left > 0 && (
          <Text className="border-t border-border px-3 pt-2 text-xs/5 text-secondary">
            {`+${pluralize(left, 'more task')} without a due date`}
          </Text>
        )}
      </TaskRows>
    </SurfaceCard>
  );
}
