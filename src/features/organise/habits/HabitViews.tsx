import { useDeferredValue, useMemo } from 'react';
import type { Habit } from '../../../api/shapes/organisers';
import { recordsOf } from '../../../core/fields';
import { BadHabitNote } from '../../../organisers/BadHabitNote';
import { EmptyState } from '../../../ui/EmptyState';
import { featherIcon } from '../../../ui/icons';
import { HabitAllTimeList } from './HabitAllTimeCard';
import { DayHeads, fromToday, HabitDayRow, HabitGrid } from './HabitDayGrid';
import type { HabitActions } from './HabitNameCell';
import { HabitProgressChart } from './HabitProgressChart';
import { sortHabits } from './habitRecords';
import { HabitsDoneCard } from './HabitsDoneCard';
import { fromThisMonth, HabitYearRow, MonthHeads } from './HabitYearRow';
import { daysOfPeriod, monthsOfYear, type HabitView } from './periods';

const Repeat = featherIcon('repeat');

interface HabitViewsProps extends HabitActions {
  listed: Habit[] | undefined;
  today: string;
  view: HabitView;
  /** The first day of the visible period. */
  start: string;
  /** The habits whose tick is in flight. */
  ticking: readonly string[];
  onTick: (id: string) => void;
  onOtherDay: (isPast: boolean) => void;
  onOpenMonth: (month: string) => void;
}

/** The user's habits in the view that was chosen. */
export function HabitViews(props: HabitViewsProps) {
  'use memo'; // A new sorted array at each render would recompute the figures of every habit.
  const { listed, today, ticking, onTick, onOtherDay, onOpenMonth } = props;
  const { onEdit, onDelete } = props;
  // Deferred: the period's name answers the tap at once, and its columns follow.
  const view = useDeferredValue(props.view);
  const start = useDeferredValue(props.start);
  // The compiler doesn't memoize this array by itself. A new one would redraw every row at each tick.
  const days = useMemo(
    () => (view === 'week' || view === 'month' ? daysOfPeriod(view, start) : []),
    [view, start],
  );
  const months = view === 'year' ? monthsOfYear(start) : [];
  const sorted = sortHabits(recordsOf(listed));
  // Deferred, so that a tick is painted first. Further taps on a habit already do nothing before it is drawn as busy.
  const charted = useDeferredValue(sorted);
  const deferredTicking = useDeferredValue(ticking);
  if (!sorted.length) {
    return <EmptyState icon={Repeat} title="No habits yet. Add one above to start your streak." />;
  }
  const grid = { columnsKey: view + start, habits: sorted, today, onEdit, onDelete };
  return (
    <>
      {days.includes(today) && <HabitsDoneCard habits={charted} today={today} />}
      <HabitProgressChart habits={charted} today={today} />
      <BadHabitNote habits={sorted} />
      {days.length > 0 && (
        <HabitGrid
          {...grid}
          head={<DayHeads days={days} today={today} />}
          from={fromToday(days, today)}
          drawRow={(habit) => (
            <HabitDayRow
              key={habit._id}
              habit={habit}
              days={days}
              today={today}
              isTicking={deferredTicking.includes(habit._id)}
              onTick={onTick}
              onOtherDay={onOtherDay}
            />
          )}
        />
      )}
      {view === 'year' && (
        <HabitGrid
          {...grid}
          head={<MonthHeads months={months} />}
          from={fromThisMonth(months, today)}
          drawRow={(habit) => (
            <HabitYearRow
              key={habit._id}
              habit={habit}
              months={months}
              today={today}
              onOpenMonth={onOpenMonth}
            />
          )}
        />
      )}
      {view === 'all' && (
        <HabitAllTimeList habits={sorted} today={today} onEdit={onEdit} onDelete={onDelete} />
      )}
    </>
  );
}
