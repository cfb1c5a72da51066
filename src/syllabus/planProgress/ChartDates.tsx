import { Text, useWindowDimensions, View } from 'react-native';
import { rangeDates } from '../../core/dates';
import { useTintInk } from '../../ui/theme';
import { todayLabelX, xOf } from './chartShapes';
import type { PlanProgressPoint } from './progressSeries';
import { colors } from './progressValues';

/** Half the width of a box in which "Today" is centred. */
const REACH = 40;
const MAX_TEXT_SCALE = 1.3;

interface ChartDatesProps {
  points: PlanProgressPoint[];
  today: string;
  width: number;
}

/**
 * The dates under the chart. They aren't part of the SVG, where phones tear the letters of Indian
 * scripts apart.
 */
export function ChartDates({ points, today, width }: ChartDatesProps) {
  'use memo';
  const inkOf = useTintInk();
  const [first, last] = rangeDates(points[0]!.date, points.at(-1)!.date, today);
  const todayAt = points.findIndex(({ isToday }) => isToday);
  const textScale = Math.min(useWindowDimensions().fontScale, MAX_TEXT_SCALE);
  const todayX = todayLabelX(todayAt, points.length, width, textScale);
  // With a single day both dates meet at its point: keep them apart.
  const start = xOf(0, points.length, width);
  const end = xOf(points.length - 1, points.length, width);
  const gap = start === end ? 4 : 0;
  const label = {
    numberOfLines: 1,
    maxFontSizeMultiplier: MAX_TEXT_SCALE,
    className: 'text-[10px]/4',
    style: { color: inkOf(colors.muted) },
  };
  return (
    <View>
      <View style={{ marginLeft: start + gap }}>
        <Text {...label}>{first}</Text>
      </View>
      <View className="absolute top-0" style={{ right: width - end + gap }}>
        <Text {...label}>{last}</Text>
      </View>
      {todayX !== null && (
        <View
          className="absolute top-0 items-center"
          style={{ left: todayX - REACH, width: 2 * REACH }}
        >
          <Text {...label}>Today</Text>
        </View>
      )}
    </View>
  );
}
