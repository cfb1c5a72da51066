import { Fragment, type ReactElement } from 'react';
import { Text, View } from 'react-native';
import { weeksOfMonth } from '../core/calendar';
import { formatYMD, mondayOf, weekFrom } from '../core/dates';

interface MonthGridProps {
  /** Any day of the month. */
  month: string;
  /**
   * Draws the cell of a day; null stands for a day of another month. Each cell must be `flex-1` without horizontal
   * padding, which would shift the columns.
   */
  drawDay: (day: string | null) => ReactElement;
}

/** A month as a grid, with a row for each week from Monday on. */
export function MonthGrid({ month, drawDay }: MonthGridProps) {
  'use memo';
  return (
    <View>
      <View className="flex-row">
        {weekFrom(mondayOf(month)).map((day) => (
          <Text
            key={day}
            maxFontSizeMultiplier={1.2}
            className="flex-1 text-center text-xs/6 font-semibold text-secondary"
          >
            {formatYMD(day, 'weekday')}
          </Text>
        ))}
      </View>
      {/* The keys are positions: another month then updates the cells instead of remounting them, in half the time. */}
      {weeksOfMonth(month).map((week, row) => (
        <View key={row} className="flex-row">
          {week.map((day, column) => (
            <Fragment key={column}>{drawDay(day)}</Fragment>
          ))}
        </View>
      ))}
    </View>
  );
}
