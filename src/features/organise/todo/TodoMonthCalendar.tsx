/*
 * Shows a month as a grid with the open tasks of each day, and below it the full list of one
 * chosen day. The tasks arrive grouped in a map, whose keys are the same date strings that the
 * grid gives to its cells, so each day is a single lookup. The visible month and the chosen day
 * are separate states: stepping through the months leaves the chosen day and its list as they are.
 * Adding a task passes the chosen day to the parent, and ticking passes the task.
 */
import { useDeferredValue, useState } from 'react';
import { Text, View } from 'react-native';
import type { TodoItem } from '../../../api/shapes/organisers';
import { monthAway } from '../../../core/calendar';
import { formatYMD } from '../../../core/dates';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { useToday } from '../../../core/useToday';
import { MonthGrid } from '../../../ui/MonthGrid';
import { PeriodStepper } from '../../../ui/PeriodStepper';
import { Tappable } from '../../../ui/Tappable';
import { inkOn, tints, useTintInk, withAlpha } from '../../../ui/theme';
import { isOpen, PRIORITY_STYLES, priorityOf } from './taskRules';
import { TasksOfDay } from './TasksOfDay';
import type { TodoViewProps } from './TodoWeekPlanner';

/**
 * Further open tasks are summed up: five give two bars and "+3 more".
 */
const MAX_BARS = 2;

/** One month, with the open tasks of each day. */
export function TodoMonthCalendar({ groups, onAddTask, onToggle }: TodoViewProps) {
  'use memo';
  const today = useToday();
  /** The first day of the visible month; null for the current month. */
  const [opened, setOpened] = useState<string | null>(null);
  /** Null for today, also after midnight. */
  const [chosen, setChosen] = useState<string | null>(null);
  const current = monthAway(today, 0);
  // While `opened` is null, the month follows `today`, and so moves on by itself when a new month
  // begins.
  const month = opened ?? current;
  // The month's name changes at once; its many cells are drawn deferred.
  const drawnMonth = useDeferredValue(month);
  const day = chosen ?? today;
  // A day without tasks may have no entry in the map; the empty list spares the counts and the
  // card a special case.
  const dayTasks = groups.get(day) ?? [];
  // The done count is the remainder, so the two chips add up to the day's tasks: of five with two
  // open, three are done.
  const left = dayTasks.filter(isOpen).length;

  // The title and the stepper use `month`, the grid `drawnMonth`, so for a moment they can differ.
  // Steps must start from `month`: with the deferred value, quick taps would count from a month
  // that is no longer in the title.
  return (
    <>
      <PeriodStepper
        kind="month"
        title={formatYMD(month, 'month')}
        onStep={(by) => {
          const next = monthAway(month, by);
          // A return to the current month is stored as null, not as its date; otherwise the view
          // would stay on that month when the next one begins.
          setOpened(next === current ? null : next);
        }}
        isCurrent={month === current}
        onToday={() => {
          // Both are cleared, since a day chosen earlier would otherwise stay in the card below.
          setOpened(null);
          setChosen(null);
        }}
      />
      <View className="-mx-2 overflow-hidden rounded-xl border border-border">
        <MonthGrid
          month={drawnMonth}
          drawDay={(date) =>
            date ? (
              <DayCell
                day={date}
                isToday={date === today}
                isChosen={date === day}
                tasks={groups.get(date)}
                onChoose={setChosen}
              />
            ) : (
              <View className="flex-1 border-t border-border bg-surface2/50" />
            )
          }
        />
      </View>
      <TasksOfDay
        weekday={formatYMD(day, 'longWeekday')}
        date={formatYMD(day, 'monthAndDay')}
        counts={[
          { label: `${left} pending`, tint: tints.blue },
          { label: `${dayTasks.length - left} done`, tint: tints.emerald },
        ]}
        tasks={dayTasks}
        emptyText="No tasks scheduled"
        addLabel="+ Add a task"
        onAdd={() => onAddTask(day)}
        onToggle={onToggle}
        detailOf={(todo) =>
          joined([PRIORITY_STYLES[priorityOf(todo)].label, displayText(todo.exam)], ' · ')
        }
      />
    </>
  );
}

interface DayCellProps {
  day: string;
  isToday: boolean;
  isChosen: boolean;
  /**
   * Undefined if the map has no entry for the day.
   */
  tasks: TodoItem[] | undefined;
  onChoose: (day: string) => void;
}

/**
 * The cell gets booleans instead of the chosen date and today. When another day is chosen, they
 * change for just the old and the new cell, so the others can be reused.
 */
function DayCell({ day, isToday, isChosen, tasks = [], onChoose }: DayCellProps) {
  'use memo';
  const emerald = useTintInk()(tints.emerald);
  const open = tasks.filter(isOpen);
  const done = tasks.length - open.length;
  // Zero or negative if the bars hold all open tasks: one open task gives -1, and the "more" line
  // is left out.
  const more = open.length - MAX_BARS;
  // The last two characters are the day of the month; as a number, "05" becomes 5.
  const number = Number(day.slice(-2));
  // Counts of zero are filtered out of the label, so a day is read as "5", "5, 2 pending" or "5, 2
  // pending, 1 done". If today is also the chosen day, it gets the stronger background of a chosen
  // one.
  return (
    <Tappable
      label={joined(
        [number, open.length && `${open.length} pending`, done && `${done} done`].filter(Boolean),
        ', ',
      )}
      selected={isChosen}
      className="min-h-16 flex-1 items-center gap-0.5 border-t border-border pb-1 active:opacity-60"
      style={
        (isChosen || isToday) && {
          backgroundColor: withAlpha(tints.blue, isChosen ? '2e' : '12'),
        }
      }
      onPress={() => onChoose(day)}
    >
      <View
        className={`mt-0.5 size-6 items-center justify-center rounded-full ${isToday ? 'bg-blue-600' : ''}`}
      >
        <Text
          maxFontSizeMultiplier={1.1}
          className={`text-xs font-bold ${isToday ? 'text-white' : 'text-text'}`}
        >
          {number}
        </Text>
      </View>
      {open.slice(0, MAX_BARS).map((todo, at) => {
        const { border } = PRIORITY_STYLES[priorityOf(todo)];
        // The index can serve as the key because the bars hold no state.
        return (
          <Text
            key={at}
            numberOfLines={1}
            maxFontSizeMultiplier={1}
            className="mx-px self-stretch rounded px-0.5 text-[9px]/3.5 font-semibold"
            style={{ color: inkOn(border), backgroundColor: border }}
          >
            {todo.text}
          </Text>
        );
      })}
      {more > 0 && (
        <Text maxFontSizeMultiplier={1} className="text-[9px]/3 font-semibold text-secondary">
          {`+${more} more`}
        </Text>
      )}
      {!open.length && done > 0 && (
        <Text
          maxFontSizeMultiplier={1}
          className="rounded-full px-1 text-[9px]/4 font-bold"
          style={{ color: emerald, backgroundColor: withAlpha(tints.emerald, '26') }}
        >
          {`${done} done`}
        </Text>
      )}
    </Tappable>
  );
}
