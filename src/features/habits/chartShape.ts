/*
 * Turns percentages of habit days into coordinates of a line chart: days are spread evenly from
 * left to right inside the margins of CHART, and a higher percentage gives a smaller y.
 */
import type { HabitDayCompletion } from './habitRecords';

export const CHART = { height: 150, left: 30, right: 10, top: 10, plotHeight: 118 };
export const LEVELS = [100, 75, 50, 25, 0];

/**
 * Below 40, the sum of both margins, the result is 0 instead of a negative width.
 */
export const plotWidthOf = (width: number): number => Math.max(0, width - CHART.left - CHART.right);
/**
 * The y axis points down: 100 percent lies at 10, 50 at 69 and 0 at 128.
 */
export const heightOf = (percent: number): number =>
  CHART.top + CHART.plotHeight * (1 - percent / 100);

type Share = Exclude<keyof HabitDayCompletion, 'dateStr'>;

/** The line through the days that have a share, as "x,y x,y"; empty without any. */
export function linePoints(series: HabitDayCompletion[], share: Share, width: number): string {
  // A width of 340 leaves 300 for the plot, so four days stand 100 apart, at x 30, 130, 230 and
  // 330. A single day has no gap to divide by and stays at the left edge.
  const step = series.length > 1 ? plotWidthOf(width) / (series.length - 1) : 0;
  return series
    .map((day, index) => {
      // Null means no share, not zero: the day is left out, its neighbours keep their x, and the
      // line runs straight across the gap.
      const percent = day[share];
      return percent === null ? '' : `${CHART.left + index * step},${heightOf(percent)}`;
    })
    .filter(Boolean)
    .join(' ');
}
