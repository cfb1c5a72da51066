/*
 * Draws the chart as one SVG from paths that were computed beforehand in `shapes`; the component
 * itself only places the grid, the labels and the line of today. `shapes`, `points` and `measure`
 * must describe the same data and width, since labels and lines are positioned with `shapes.yOf`
 * and `xOf` over the same plot. Later elements cover earlier ones, so the grid lies at the bottom
 * and the lines of plan and progress above the bars.
 */
import { useId } from 'react';
import Svg, { Circle, Defs, Line, LinearGradient, Path, Stop, Text } from 'react-native-svg';
import { useTintInk } from '../../ui/theme';
import {
  axisValue,
  gridLabel,
  LEFT,
  PLOT_HEIGHT,
  RIGHT,
  xOf,
  type chartShapes,
} from './chartShapes';
import type { PlanProgressPoint } from './progressSeries';
import { colors, valuesOf, type Measure } from './progressValues';
import { strokes } from '../../ui/chart/Swatch';

/** Room over the plot, for the plan's last value and half a dot. */
export const HEADROOM = 14;

/** The grid lines, from the top. `drop`: how far a label is moved down from its line; the top one is all below it. */
const GRID = [
  { fraction: 1, drop: 8 },
  { fraction: 0.5, drop: 3 },
  { fraction: 0, drop: 0 },
];
/**
 * With `textAnchor: 'end'`, the `x` of a label is its right edge: the grid's labels end 4 units
 * left of the plot, and the plan's value ends at the right edge of the drawing.
 */
const LABEL = { fontSize: 10, fontFamily: 'sans-serif', textAnchor: 'end' } as const;

interface ChartDrawingProps {
  points: PlanProgressPoint[];
  measure: Measure;
  width: number;
  shapes: ReturnType<typeof chartShapes>;
}

/** The static part of the chart, which doesn't re-render while a finger moves over it. */
export function ChartDrawing({ points, measure, width, shapes }: ChartDrawingProps) {
  'use memo';
  const inkOf = useTintInk();
  // An id of its own for each chart, so that the area's `url(#…)` finds this chart's gradient when
  // several are mounted.
  const gradient = useId();
  const { top, yOf, lastDone } = shapes;
  // -1 if today is outside the shown range. `todayX` is then meaningless, which is why the line is
  // drawn only for `today >= 0`.
  const today = points.findIndex(({ isToday }) => isToday);
  const todayX = xOf(today, points.length, width);
  // The plan's value on the last shown day, written over the end of its line in the total view.
  // `points` must have at least one entry. The 0 only stands in for a missing plan value.
  const planned = valuesOf(points.at(-1)!, measure).plan ?? 0;

  // The view box starts at `-HEADROOM`, so y = 0 is the top of the plot and `PLOT_HEIGHT` its
  // bottom, while the room above has negative y. With a `top` of 20 the grid lines are at the
  // values 20, 10 and 0.
  return (
    <Svg
      width={width}
      height={HEADROOM + PLOT_HEIGHT}
      viewBox={`0 ${-HEADROOM} ${width} ${HEADROOM + PLOT_HEIGHT}`}
    >
      <Defs>
        <LinearGradient id={gradient} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor={colors.done} stopOpacity={0.3} />
          <Stop offset={1} stopColor={colors.done} stopOpacity={0.02} />
        </LinearGradient>
      </Defs>
      {GRID.map(({ fraction }) => (
        <Line
          key={fraction}
          x1={LEFT}
          x2={width - RIGHT}
          y1={yOf(top * fraction)}
          y2={yOf(top * fraction)}
          stroke={colors.grid}
          strokeWidth={0.5}
          strokeOpacity={0.4}
        />
      ))}
      {GRID.map(({ fraction, drop }) => (
        <Text
          key={fraction}
          {...LABEL}
          x={LEFT - 4}
          y={yOf(top * fraction) + drop}
          fill={inkOf(colors.muted)}
        >
          {gridLabel(top * fraction)}
        </Text>
      ))}
      {today >= 0 && (
        <Line
          x1={todayX}
          x2={todayX}
          y1={0}
          y2={PLOT_HEIGHT}
          stroke={colors.muted}
          strokeDasharray={[2, 3]}
        />
      )}
      {shapes.area && <Path d={shapes.area} fill={`url(#${gradient})`} />}
      <Path d={shapes.busyDays} fill={colors.done} fillOpacity={0.85} />
      <Path d={shapes.idleDays} fill={colors.done} fillOpacity={0.28} />
      {shapes.plan && <Path d={shapes.plan} fill="none" stroke={colors.plan} {...strokes.dashed} />}
      {shapes.done && <Path d={shapes.done} fill="none" stroke={colors.done} {...strokes.solid} />}
      {lastDone && <Circle cx={lastDone.x} cy={lastDone.y} r={3.5} fill={colors.done} />}
      {shapes.different && (
        <Path d={shapes.different} fill="none" stroke={colors.different} {...strokes.dotted} />
      )}
      {shapes.plan && measure.view === 'total' && (
        <Text {...LABEL} x={width} y={yOf(planned) - 5} fontWeight="bold" fill={inkOf(colors.plan)}>
          {axisValue(planned)}
        </Text>
      )}
    </Svg>
  );
}
