/*
 * Draws a year as columns of days that scroll sideways, with the names of the months above and a
 * legend below. yearColumns prepares the days, and the newest columns are drawn first, with older
 * ones added in portions while the view stays at the newest end. A tap on a day passes it to
 * onSelectDay.
 */
import { startTransition, useEffect, useRef, useState, type ComponentRef } from 'react';
import { Text, View, type ScrollView } from 'react-native';
import type { StudyReportData } from '../../../../api/shapes/study';
import { formatYMD } from '../../../../core/dates';
import { formatCount } from '../../../../core/formatNumber';
import { useToday } from '../../../../core/useToday';
import { SidewaysScroll } from '../../../../ui/swipe/SidewaysScroll';
import { Tappable } from '../../../../ui/Tappable';
import { answeredColor, SHADE_SAMPLES, yearColumns, type HeatDay } from './dayShades';

/** The width of a cell with its gap. */
const STEP = 14;
/**
 * Together with the gap between the columns, this has to add up to STEP: month names and the space
 * for undrawn columns are placed by STEP, and would drift away from the cells otherwise.
 */
const CELL = 12;
/** The number of columns drawn at a time: a whole year at once would make the scrolling stutter. */
const PORTION = 12;
const MONTH_WIDTH = 22;

interface YearHeatmapProps {
  year: string;
  days: StudyReportData['days'];
  isUnique: boolean;
  onSelectDay: (day: string) => void;
}

/** Every day of a year, in a shade for the number of answers. */
export function YearHeatmap({ year, days, isUnique, onSelectDay }: YearHeatmapProps) {
  'use memo'; // Hundreds of days, which change only with new data.
  const { columns, months } = yearColumns(year, days, isUnique, useToday());
  const line = useRef<ComponentRef<typeof ScrollView>>(null);
  // Called twice on purpose: after new columns, and again from onLayout, as the content may not
  // have its size yet when the effect runs. It isn't animated, so the year simply appears at its
  // newest end.
  const showNewest = () => line.current?.scrollToEnd({ animated: false });
  // Depends on columns staying the same array while only drawn changes. A new array for each
  // portion would pull the user back to the end in the middle of scrolling.
  useEffect(showNewest, [columns]);

  // The newest columns are drawn first: they are visible.
  const [drawn, setDrawn] = useState(PORTION);
  // The number of older columns still missing. Their space is kept as padding, so the width is
  // final from the start and nothing moves when they arrive.
  const left = Math.max(0, columns.length - drawn);
  // Each portion triggers the next until none is left: for 53 columns, left goes 41, 29, 17, 5, 0.
  // As transitions, these renders give way to touches and scrolling.
  useEffect(() => {
    if (left > 0) startTransition(() => setDrawn(drawn + PORTION));
  }, [left, drawn]);
  // Early in January there may be a single column, 14 wide. The minimum of 22 leaves room for the
  // month's name, and keeps its left edge from going below 0.
  const width = Math.max(columns.length * STEP, MONTH_WIDTH);
  const shades = isUnique ? ' · shaded by different questions touched' : '';
  return (
    <View className="gap-2">
      <View>
        <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
          Daily activity
        </Text>
        <Text className="text-xs/5 text-secondary">
          {`Every day of ${year} — tap a day to open its report${shades}`}
        </Text>
      </View>
      <SidewaysScroll ref={line} isPlain>
        <View style={{ width }} onLayout={showNewest}>
          <View className="h-[13px]">
            {months.map(({ label, column }) => (
              <Text
                key={label}
                numberOfLines={1}
                maxFontSizeMultiplier={1}
                className="absolute text-[9px]/[12px] text-secondary"
                // If a month has just begun, its column is too close to the edge for its name.
                style={{ left: Math.min(column * STEP, width - MONTH_WIDTH), width: MONTH_WIDTH }}
              >
                {label}
              </Text>
            ))}
          </View>
          <View className="flex-row gap-0.5" style={{ paddingLeft: left * STEP }}>
            {columns.slice(left).map((column) => (
              <Week key={column[0]!.day} days={column} onSelectDay={onSelectDay} />
            ))}
          </View>
        </View>
      </SidewaysScroll>
      <View className="flex-row items-center justify-end gap-1">
        <Text className="text-[10px]/4 text-secondary">Less</Text>
        {SHADE_SAMPLES.map((count) => (
          <View
            key={count}
            className="size-3 rounded-[2px]"
            style={{ backgroundColor: answeredColor(count) }}
          />
        ))}
        <Text className="text-[10px]/4 text-secondary">More</Text>
      </View>
    </View>
  );
}

/**
 * One column. Memoised, so that the weeks already drawn needn't be built again with each portion.
 * Hidden days keep an empty cell of the same height, so that the other days stay in their rows.
 */
function Week({ days, onSelectDay }: { days: HeatDay[]; onSelectDay: (day: string) => void }) {
  'use memo';
  return (
    <View className="gap-0.5" style={{ width: CELL }}>
      {days.map(({ day, count, isHidden }) =>
        isHidden ? (
          <View key={day} style={{ height: CELL }} />
        ) : (
          <Tappable
            key={day}
            label={`${formatYMD(day, 'weekdayAndDate')}: ${formatCount(count, 'question')}`}
            style={{ height: CELL, borderRadius: 2, backgroundColor: answeredColor(count) }}
            onPress={() => onSelectDay(day)}
          />
        ),
      )}
    </View>
  );
}
