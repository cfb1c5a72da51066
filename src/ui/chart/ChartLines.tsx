import { Fragment } from 'react';
import { Circle, Polyline } from 'react-native-svg';
import { useThemeColors } from '../theme';
import { linesOf } from './chartLines';
import { PlotDrawing } from './PlotDrawing';

/** The `marks` of a `ChartFrame` around percentages. */
export const PERCENT_MARKS = ['100%', '50%', '0%'];

interface ChartLinesProps {
  /** The height of the plot. */
  height: number;
  /** Each line has one percentage per column; null if the column has none. */
  lines: readonly { color: string; percents: readonly (number | null)[] }[];
  /** Connects a line across columns without a value. */
  isBridged?: boolean;
}

/** A chart's lines, with a dot for each value. */
export function ChartLines({ height, lines, isBridged }: ChartLinesProps) {
  const { surface1 } = useThemeColors();
  return (
    <PlotDrawing height={height}>
      {(width) =>
        lines.map(({ color, percents }) =>
          linesOf(percents, width, height, isBridged).map((points) => (
            <Fragment key={`${color} ${points[0]!.x}`}>
              {points.length > 1 && (
                <Polyline
                  points={points.map(({ x, y }) => `${x},${y}`).join(' ')}
                  fill="none"
                  stroke={color}
                  strokeWidth={2}
                  strokeLinejoin="round"
                  strokeLinecap="round"
                />
              )}
              {points.map(({ x, y }) => (
                <Circle key={x} cx={x} cy={y} r={3.5} fill={color} stroke={surface1} />
              ))}
            </Fragment>
          )),
        )
      }
    </PlotDrawing>
  );
}
