/*
 * Draws the progress of a plan over a row of days and lets a finger pick one of them. The outer
 * component measures the width it is given; the inner one turns the points into shapes for that
 * width and draws them with their dates. A touch is turned back into an index and handed to the
 * parent, which owns the selection and returns it as `active`. The line and dots of the selected
 * day then lie over the drawing, placed by the same `yOf` that scaled the shapes.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { rangeDates } from '../../core/dates';
import { ScrubArea } from '../../ui/ScrubArea';
import { ChartDates } from './ChartDates';
import { ChartDrawing, HEADROOM } from './ChartDrawing';
import { chartShapes, indexAt, PLOT_HEIGHT, xOf } from './chartShapes';
import type { PlanProgressPoint } from './progressSeries';
import { colors, valuesOf, type Measure } from './progressValues';

interface PlanProgressChartProps {
  points: PlanProgressPoint[];
  today: string;
  measure: Measure;
  /** The index of the selected point. */
  active: number;
  onScrub: (index: number) => void;
}

export function PlanProgressChart(props: PlanProgressChartProps) {
  'use memo'; // Re-renders with every move of the finger.
  // Zero until the first layout, and no chart is drawn before that, since the shapes need a real
  // width. The minimum height of the container holds the place meanwhile.
  const [width, setWidth] = useState(0);
  return (
    <View
      testID="chart"
      style={{ minHeight: HEADROOM + PLOT_HEIGHT + 16 }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {width > 0 && <DrawnChart {...props} width={width} />}
    </View>
  );
}

interface DrawnChartProps extends PlanProgressChartProps {
  width: number;
}

function DrawnChart(props: DrawnChartProps) {
  'use memo';
  const { points, today, measure, active, width, onScrub } = props;
  // Depends on the points, the measure and the width but not on `active`, so a move of the finger
  // leaves the shapes as they are.
  const shapes = chartShapes(points, measure, width);
  return (
    <ScrubArea onTouch={(x) => onScrub(indexAt(x, points.length, width))}>
      <View accessible accessibilityRole="image" accessibilityLabel={chartLabel(props)}>
        <ChartDrawing points={points} measure={measure} width={width} shapes={shapes} />
        <ChartDates points={points} today={today} width={width} />
      </View>
      <ScrubLine
        point={points[active]!}
        measure={measure}
        x={xOf(active, points.length, width)}
        yOf={shapes.yOf}
      />
    </ScrubArea>
  );
}

/**
 * Stands in for the whole drawing in a screen reader. Needs at least one point, as it reads the
 * dates of the first and the last.
 */
function chartLabel({ points, today, measure: { metric, view } }: DrawnChartProps): string {
  const days = rangeDates(points[0]!.date, points.at(-1)!.date, today).join(' to ');
  const content =
    view === 'daily'
      ? `${metric} per day against the daily plan — a day with no study reads as zero`
      : metric === 'topics'
        ? 'Cumulative topics: plan versus actual'
        : 'Cumulative questions: plan versus answers solved versus different questions';
  return `${content}, ${days}. Drag across the chart to read a day.`;
}

/**
 * The diameter of a dot. The line is 1 wide, so `left` becomes (1 - 7) / 2 = -3, which centres the
 * dot on it.
 */
const DOT = 7;

interface ScrubLineProps {
  point: PlanProgressPoint;
  measure: Measure;
  x: number;
  yOf: (value: number) => number;
}

/** Separate views over the SVG: moving a line within it would redraw the whole chart. */
function ScrubLine({ point, measure, x, yOf }: ScrubLineProps) {
  // A null value gets no dot, while a zero gets one on the baseline.
  const { plan, done, different } = valuesOf(point, measure);
  const dots = [
    { value: plan, color: colors.plan },
    { value: done, color: colors.done },
    { value: measure.view === 'total' ? different : null, color: colors.different },
  ];
  return (
    <View
      aria-hidden
      className="pointer-events-none absolute left-0 w-px"
      style={{
        top: HEADROOM,
        height: PLOT_HEIGHT,
        backgroundColor: colors.muted,
        transform: [{ translateX: x - 0.5 }],
      }}
    >
      {dots.map(({ value, color }) =>
        value === null ? null : (
          <View
            key={color}
            className="absolute rounded-full border border-black/30"
            style={{
              width: DOT,
              height: DOT,
              left: (1 - DOT) / 2,
              top: yOf(value) - DOT / 2,
              backgroundColor: color,
            }}
          />
        ),
      )}
    </View>
  );
}
