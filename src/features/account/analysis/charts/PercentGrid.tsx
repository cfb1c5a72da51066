/*
 * Supplies the SVG pieces of a line chart: texts, percentage lines, the accuracy line with its
 * dots, and the labels of the buckets. They share one system of coordinates, in which 100 percent
 * is at y = 0 and 0 percent at y = height, so the points must be worked out on that scale. The
 * dots are keyed by x, so no two points may share one. A single point gets a dot but no line.
 */
import type { ReactNode } from 'react';
import { Circle, Line, Polyline, Text } from 'react-native-svg';
import { useThemeColors } from '../../../../ui/theme';
import type { ReportBucket } from '../report/reportFigures';
import { chartColors, labelStep, type Point } from './chartShapes';

/** Where the plot of a line chart begins: the labels of its axis stand before it. */
export const LEFT = 26;

interface ChartTextProps {
  x: number;
  /**
   * The baseline of the text, not its top.
   */
  y: number;
  align?: 'start' | 'middle' | 'end';
  children: ReactNode;
}

export function ChartText({ x, y, align = 'start', children }: ChartTextProps) {
  const { text } = useThemeColors();
  return (
    <Text x={x} y={y} fontSize={8} fill={text} textAnchor={align}>
      {children}
    </Text>
  );
}

/** Hairlines at 100, 50 and 0 percent. */
export const PercentLines = ({ height, right }: { height: number; right: number }) =>
  [0, height / 2, height].map((y) => (
    <Line
      key={y}
      x1={LEFT}
      x2={right}
      y1={y}
      y2={y}
      stroke={chartColors.none}
      strokeWidth={0.5}
      opacity={0.35}
    />
  ));

/** A dot for each point, and a line through them. */
export const AccuracyLine = ({ points }: { points: Point[] }) => (
  <>
    {points.length > 1 && (
      <Polyline
        points={points.map(({ x, y }) => `${x},${y}`).join(' ')}
        fill="none"
        stroke={chartColors.accuracy}
        strokeWidth={2}
        strokeLinejoin="round"
        strokeLinecap="round"
      />
    )}
    {points.map(({ x, y }) => (
      <Circle key={x} cx={x} cy={y} r={3} fill={chartColors.accuracy} />
    ))}
  </>
);

interface BucketTextsProps {
  buckets: ReportBucket[];
  /**
   * Gets the position among all buckets, including those whose label is left out, so labels stay
   * under their own points.
   */
  xOf: (index: number) => number;
  y: number;
}

/** Under the plot. */
export const BucketTexts = ({ buckets, xOf, y }: BucketTextsProps) =>
  buckets.map(({ key, label }, index) =>
    index % labelStep(buckets.length) ? null : (
      <ChartText key={key} x={xOf(index)} y={y} align="middle">
        {label}
      </ChartText>
    ),
  );
