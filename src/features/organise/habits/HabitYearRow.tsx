/*
 * Draws the scrolling part of the year view: a head with month names and, for each habit, a row of
 * month cells with a bar and a count. Heads and cells use the same month list and the same width,
 * and their heights come from the sizes shared with the name column, so everything lines up.
 * Pressing a cell hands its month to the owner.
 */
import { Text, View } from 'react-native';
import type { Habit } from '../../../api/shapes/organisers';
import { monthAway } from '../../../core/calendar';
import { formatYMD } from '../../../core/dates';
import { percentOf } from '../../../core/percent';
import { pluralize } from '../../../core/pluralize';
import { Bar } from '../../../ui/Bar';
import { Tappable } from '../../../ui/Tappable';
import { tintOf } from './habitLooks';
import { useGridSizes } from './HabitNameCell';
import { completionByMonth } from './habitRecords';

/**
 * Also the step of the scroll offset below, so a change here keeps heads, cells and offset in
 * line. With months from January, March has index 2 and gives (2 - 1) * 60 = 60, which puts
 * February first. January, or a year without the current month, would go below zero and is held at
 * 0.
 */
const MONTH_WIDTH = 60;

/** The scroll offset that shows last month and this month first. */
export const fromThisMonth = (months: string[], today: string): number =>
  Math.max(0, months.indexOf(monthAway(today, 0)) - 1) * MONTH_WIDTH;

export function MonthHeads({ months }: { months: string[] }) {
  'use memo';
  const { headHeight } = useGridSizes();
  return (
    <View className="flex-row items-center" style={{ height: headHeight }}>
      {months.map((month) => (
        <Text
          key={month}
          className="text-center text-xs/5 font-bold text-secondary uppercase"
          style={{ width: MONTH_WIDTH }}
        >
          {formatYMD(month, 'shortMonth')}
        </Text>
      ))}
    </View>
  );
}

interface HabitYearRowProps {
  habit: Habit;
  /** The first day of each month. */
  months: string[];
  today: string;
  /**
   * Gets the same first day that stands in months, which the screen uses as the start of the month
   * to open.
   */
  onOpenMonth: (month: string) => void;
}

export function HabitYearRow({ habit, months, today, onOpenMonth }: HabitYearRowProps) {
  'use memo';
  // Must be the height that HabitNameCell uses, or the months would drift away from their habit's
  // name further down.
  const { rowHeight } = useGridSizes();
  return (
    <View className="flex-row border-t border-border" style={{ height: rowHeight }}>
      {completionByMonth(habit, months, today).map(({ month, done, total }) => {
        // For the spoken label, as the bar and the short count say little aloud: 3 of 31 reads "3
        // of 31 days". A month with a total of 0 is read as "no days" and shows a dash, so it
        // isn't taken for a month in which everything was missed.
        const doneText = total ? `${done} of ${pluralize(total, 'day')}` : 'no days';
        return (
          <Tappable
            key={month}
            label={`${habit.title}, ${formatYMD(month, 'month')}: ${doneText}`}
            className="justify-center gap-1 px-1.5 active:opacity-60"
            style={{ width: MONTH_WIDTH }}
            onPress={() => onOpenMonth(month)}
          >
            <Bar percent={percentOf(done, total)} height={5} color={tintOf(habit)} />
            <Text className="text-center text-[11px]/4 font-semibold text-text">
              {total ? `${done}/${total}` : '–'}
            </Text>
          </Tappable>
        );
      })}
    </View>
  );
}
