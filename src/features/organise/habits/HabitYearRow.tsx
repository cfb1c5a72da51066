import { Text, View } from 'react-native';
import type { Habit } from '../../../api/shapes/organisers';
import { monthAway } from '../../../core/calendar';
import { daysBetween, formatYMD } from '../../../core/dates';
import { textsOf } from '../../../core/fields';
import { percentOf } from '../../../core/percent';
import { Bar } from '../../../ui/Bar';
import { Tappable } from '../../../ui/Tappable';
import { tintOf } from './habitLooks';
import { useGridSizes } from './HabitNameCell';

const MONTH_WIDTH = 60;

/** Today's column, and the month before it. */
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
  /** Their first days. */
  months: string[];
  onOpenMonth: (month: string) => void;
}

export function HabitYearRow({ habit, months, onOpenMonth }: HabitYearRowProps) {
  'use memo';
  const { rowHeight } = useGridSizes();
  const done = new Map<string, number>();
  for (const day of textsOf(habit.completedDates)) {
    const month = day.slice(0, 8);
    done.set(month, (done.get(month) ?? 0) + 1);
  }
  return (
    <View className="flex-row border-t border-border" style={{ height: rowHeight }}>
      {months.map((month) => {
        const count = done.get(month.slice(0, 8)) ?? 0;
        const length = daysBetween(month, monthAway(month, 1));
        return (
          <Tappable
            key={month}
            label={`${habit.title}, ${formatYMD(month, 'month')}: ${count} of ${length} days`}
            className="justify-center gap-1 px-1.5 active:opacity-60"
            style={{ width: MONTH_WIDTH }}
            onPress={() => onOpenMonth(month)}
          >
            <Bar
              percent={Math.min(100, percentOf(count, length))}
              height={5}
              color={tintOf(habit)}
            />
            <Text className="text-center text-[11px]/4 font-semibold text-text">
              {`${count}/${length}`}
            </Text>
          </Tappable>
        );
      })}
    </View>
  );
}
