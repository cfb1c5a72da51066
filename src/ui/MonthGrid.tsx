import { Fragment, type ReactElement } from 'react';
import { Text, View } from 'react-native';
import { weeksOfMonth } from '../core/calendar';
import { formatYMD, mondayOf, weekFrom } from '../core/dates';

interface MonthGridProps {
  /** Any day of the month. */
  month: string;
  /**
   * Draws a day; null is the place of one of another month. Each as `flex-1` and without padding at its
   * sides, which would shift the columns.
   */
  drawDay: (day: string | null) => ReactElement;
}

/** The weeks of a month below each other, from Monday on. */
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
      {/* Keyed by their places: another month then changes the days, which takes half as long. */}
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
