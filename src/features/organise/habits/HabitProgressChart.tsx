import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import Svg, { Line, Polygon, Polyline } from 'react-native-svg';
import type { Habit } from '../../../api/shapes/organisers';
import { selected } from '../../../platform/selected';
import { FigureRow, type Figure } from '../../../ui/FigureRow';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { CHART, fromFirstShare, heightOf, LEVELS, linePoints, plotWidthOf } from './chartShape';
import { averageOf, dailyCompletionSeries, isBad, type HabitDayCompletion } from './habitRecords';

const WINDOWS = [7, 30, 90];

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

/** How much of the habits was done on each of the last days. */
export function HabitProgressChart({ habits, today }: HabitProgressChartProps) {
  'use memo'; // It reads years of ticks.
  const [days, setDays] = useState(30);
  const [width, setWidth] = useState(0);
  const series = dailyCompletionSeries(habits, days, today);
  const shown = fromFirstShare(series);
  const average = averageOf(series);
  const weekAverage = averageOf(series.slice(-7));
  const isMixed = habits.some(isBad) && !habits.every(isBad);
  const perfect = series.filter(({ pct }) => pct === 100).length;
  const trend =
    days !== 7 && average !== null && weekAverage !== null ? weekAverage - average : null;

  return (
    <SurfaceCard level="sm" className="gap-2.5 p-3.5">
      <View className="flex-row flex-wrap items-center gap-x-2">
        <Text accessibilityRole="header" className="text-xs/5 font-bold text-secondary uppercase">
          Progress Overview
        </Text>
        {trend !== null && <Trend trend={trend} days={days} />}
        <View role="group" aria-label="Days" className="-mr-2 ml-auto flex-row">
          {WINDOWS.map((window) => (
            <Pressable
              key={window}
              accessibilityRole="button"
              {...selected(window === days)}
              className="min-h-11 min-w-11 items-center justify-center active:opacity-60"
              onPress={() => setDays(window)}
            >
              <Text
                className={`rounded-full border px-2 text-xs/6 font-bold ${window === days ? 'border-accent bg-accent text-white' : 'border-transparent text-secondary'}`}
              >
                {`${window}d`}
              </Text>
            </Pressable>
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
      <View
        style={{ height: CHART.height }}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      >
        {width > 0 && <Plot series={shown} width={width} isMixed={isMixed} />}
      </View>
      {isMixed && (
        <View className="flex-row flex-wrap justify-center gap-x-4">
          <HabitLegendSwatch color={tints.emerald} label="Good" />
          <HabitLegendSwatch color={tints.rose} label="Bad (resisted)" />
          <HabitLegendSwatch color={tints.indigo} label="Overall" dashed />
        </View>
      )}
      <Text className="text-center text-xs/5 text-secondary">
        {`Daily completion rate${isMixed ? ' by type' : ''} — ${shown.length === 1 ? 'today' : `last ${shown.length} days`}`}
      </Text>
    </SurfaceCard>
  );
}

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

interface PlotProps {
  series: HabitDayCompletion[];
  width: number;
  isMixed: boolean;
}

function Plot({ series, width, isMixed }: PlotProps) {
  const right = CHART.left + plotWidthOf(width);
  const floor = heightOf(0);
  const overall = linePoints(series, 'pct', width);
  const line = { fill: 'none', strokeWidth: 2, strokeLinejoin: 'round' } as const;
  return (
    <>
      <Svg aria-hidden width={width} height={CHART.height}>
        {LEVELS.map((level) => (
          <Line
            key={level}
            x1={CHART.left}
            x2={right}
            y1={heightOf(level)}
            y2={heightOf(level)}
            stroke={level === 100 ? 'rgba(16,185,129,0.25)' : 'rgba(150,150,150,0.15)'}
            strokeDasharray={level === 100 ? [4, 3] : [3, 3]}
          />
        ))}
        {overall !== '' && (
          <Polygon
            points={`${CHART.left},${floor} ${overall} ${right},${floor}`}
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
      </Svg>
      {LEVELS.map((level) => (
        <Text
          key={level}
          aria-hidden
          allowFontScaling={false}
          className="absolute left-0 text-[9px]/3 text-secondary"
          style={{ top: heightOf(level) - 6 }}
        >
          {level}%
        </Text>
      ))}
    </>
  );
}

interface HabitLegendSwatchProps {
  color: string;
  label: string;
  dashed?: boolean;
}

const HabitLegendSwatch = ({ color, label, dashed = false }: HabitLegendSwatchProps) => (
  <View className="flex-row items-center gap-1.5">
    <Svg aria-hidden width={14} height={2}>
      <Line
        x1={0}
        x2={14}
        y1={1}
        y2={1}
        stroke={color}
        strokeWidth={2}
        strokeDasharray={dashed ? [4, 2] : undefined}
      />
    </Svg>
    <Text className="text-xs/5 text-secondary">{label}</Text>
  </View>
);
