/*
 * Charts which share of the habits was done on each recent day, with averages, a count of perfect
 * days and a trend above the lines. One daily series is computed for the chosen window, and the
 * figures, the trend and the chart are all derived from it. Choosing another window sets the state
 * and so recomputes that series. When good and bad habits are both present, each kind gets a line
 * of its own and the overall line becomes dashed.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Polygon, Polyline } from 'react-native-svg';
import type { Habit } from '../../../api/shapes/organisers';
import { isBad } from '../../../organisers/habits';
import { ChartFrame } from '../../../ui/chart/ChartFrame';
import { PlotDrawing } from '../../../ui/chart/PlotDrawing';
import { Swatch } from '../../../ui/chart/Swatch';
import { FigureRow, type Figure } from '../../../ui/FigureRow';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { fromFirstShare, linePoints, PLOT_HEIGHT, withoutOpenDay } from './chartShape';
import {
  averageOf,
  dailyCompletionSeries,
  perfectDaysOf,
  type HabitDayCompletion,
} from './habitRecords';

/**
 * No window may be shorter than 7 days, because the weekly average is taken from the series of the
 * chosen window.
 */
const WINDOWS = [7, 30, 90];
const LEVELS = ['100%', '75%', '50%', '25%', '0%'];

/**
 * A missing average keeps its label but has no value and no tint. The limits belong to the better
 * colour: 80 is emerald, 79 and 50 are amber, and 49 is rose.
 */
function averageFigure(days: number, average: number | null): Figure {
  const label = `${days}d avg`;
  if (average === null) return { label, value: null };
  const tint = average >= 80 ? tints.emerald : average >= 50 ? tints.amber : tints.rose;
  return { label, value: `${average}%`, tint };
}

interface HabitProgressChartProps {
  habits: Habit[];
  today: string;
}

/** The share of the habits that was done on each of the last days. */
export function HabitProgressChart({ habits, today }: HabitProgressChartProps) {
  'use memo'; // It reads years of ticks.
  const [days, setDays] = useState(30);
  // One day more than the window is asked for. The averages and the perfect days get the full
  // series, while the chart leaves out its first entry: for 30 days, 31 are computed and at most
  // 30 are charted.
  const series = dailyCompletionSeries(habits, days + 1, today);
  // This can be shorter than the window, so the caption below counts these entries instead of
  // repeating the number of days.
  const shown = fromFirstShare(series.slice(1));
  const average = averageOf(series, days);
  const weekAverage = averageOf(series, 7);
  // True if there is at least one bad habit and one that isn't. An empty list gives false, because
  // some finds nothing in it.
  const isMixed = habits.some(isBad) && !habits.every(isBad);
  const perfect = perfectDaysOf(series, days);
  // The weekly average minus that of the window: 80 against 65 gives 15, shown as a rise. At 7
  // days both would be the same number, so there is no trend, nor is there one when either average
  // is null. A difference of 0 is not null and is shown.
  const trend =
    days !== 7 && average !== null && weekAverage !== null ? weekAverage - average : null;

  // The 7-day figure is left out when 7 days are chosen, or the same average would stand there
  // twice. The caption and the figures use the full series, and the open day is taken out just for
  // the lines.
  return (
    <SurfaceCard level="sm" className="gap-2.5 p-3.5">
      <View className="flex-row flex-wrap items-center gap-x-2">
        <Text accessibilityRole="header" className="text-xs/5 font-bold text-secondary uppercase">
          Progress Overview
        </Text>
        {trend !== null && <Trend trend={trend} days={days} />}
        <View role="group" aria-label="Days" className="-mr-2 ml-auto flex-row">
          {WINDOWS.map((window) => (
            <Tappable
              key={window}
              selected={window === days}
              className="min-h-11 min-w-11 items-center justify-center active:opacity-60"
              onPress={() => setDays(window)}
            >
              <Text
                className={`rounded-full border px-2 text-xs/6 font-bold ${window === days ? 'border-accent bg-accent text-white' : 'border-transparent text-secondary'}`}
              >
                {`${window}d`}
              </Text>
            </Tappable>
          ))}
        </View>
      </View>
      <FigureRow
        figures={[
          averageFigure(days, average),
          ...(days === 7 ? [] : [averageFigure(7, weekAverage)]),
          {
            label: `100% days (${days}d)`,
            value: perfect,
            tint: perfect ? tints.emerald : undefined,
          },
          { label: 'Habits tracked', value: habits.length },
        ]}
      />
      <ChartFrame height={PLOT_HEIGHT} marks={LEVELS}>
        <PlotDrawing height={PLOT_HEIGHT}>
          {(width) => <Lines series={withoutOpenDay(shown)} width={width} isMixed={isMixed} />}
        </PlotDrawing>
      </ChartFrame>
      {isMixed && (
        <View className="flex-row flex-wrap justify-center gap-x-4">
          <Swatch kind="solid" color={tints.emerald} word="Good" />
          <Swatch kind="solid" color={tints.rose} word="Bad (resisted)" />
          <Swatch kind="dashed" color={tints.indigo} word="Overall" />
        </View>
      )}
      <Text className="text-center text-xs/5 text-secondary">
        {`Daily completion rate${isMixed ? ' by type' : ''} — ${shown.length === 1 ? 'today' : `last ${shown.length} days`}`}
      </Text>
    </SurfaceCard>
  );
}

/**
 * The arrow carries the sign, so the number is made absolute: -5 reads "▼ 5% vs 30d". No change
 * counts as a rise, in both the colour and the arrow.
 */
function Trend({ trend, days }: { trend: number; days: number }) {
  const tint = trend >= 0 ? tints.emerald : tints.rose;
  const ink = useTintInk()(tint);
  return (
    <Text
      className="rounded-full px-2 text-[11px]/5 font-bold"
      style={{ color: ink, backgroundColor: withAlpha(tint, '1f') }}
    >
      {`${trend >= 0 ? '▲' : '▼'} ${Math.abs(trend)}% vs ${days}d`}
    </Text>
  );
}

/**
 * The width is known once PlotDrawing calls its child function, so the points are computed here
 * and not in the chart component.
 */
interface LinesProps {
  series: HabitDayCompletion[];
  width: number;
  isMixed: boolean;
}

/**
 * Later shapes are painted over earlier ones, so the order is the filled area, the lines by type,
 * and the overall line on top.
 */
function Lines({ series, width, isMixed }: LinesProps) {
  // Used twice: as the overall line, and as the upper edge of the area, which is closed through
  // the two bottom corners. An empty string means no points, and then the area is skipped.
  const overall = linePoints(series, 'pct', width);
  // Without as const, 'none' and 'round' would widen to string, which the type of strokeLinejoin
  // doesn't accept.
  const line = { fill: 'none', strokeWidth: 2, strokeLinejoin: 'round' } as const;
  return (
    <>
      {overall !== '' && (
        <Polygon
          points={`0,${PLOT_HEIGHT} ${overall} ${width},${PLOT_HEIGHT}`}
          fill="rgba(99,102,241,0.12)"
        />
      )}
      {isMixed && (
        <>
          <Polyline
            {...line}
            points={linePoints(series, 'goodPct', width)}
            stroke={tints.emerald}
          />
          <Polyline {...line} points={linePoints(series, 'badPct', width)} stroke={tints.rose} />
        </>
      )}
      <Polyline
        {...line}
        points={overall}
        stroke={tints.indigo}
        strokeWidth={2.5}
        strokeDasharray={isMixed ? [5, 3] : undefined}
      />
    </>
  );
}
