import type { HabitDayCompletion } from './habitRecords';

export const CHART = { height: 150, left: 30, right: 10, top: 10, plotHeight: 118 };
export const LEVELS = [100, 75, 50, 25, 0];

export const plotWidthOf = (width: number): number => Math.max(0, width - CHART.left - CHART.right);
export const heightOf = (percent: number): number =>
  CHART.top + CHART.plotHeight * (1 - percent / 100);

type Share = Exclude<keyof HabitDayCompletion, 'dateStr'>;

/** From the first day that has a share on; all of them when none has. */
export function fromFirstShare(series: HabitDayCompletion[]): HabitDayCompletion[] {
  const first = series.findIndex(({ pct }) => pct !== null);
  return first > 0 ? series.slice(first) : series;
}

/** The line through the days that have a share, as "x,y x,y"; empty without any. */
export function linePoints(series: HabitDayCompletion[], share: Share, width: number): string {
  // A single day is a level line: a point would not be seen.
  const days = series.length === 1 ? [...series, ...series] : series;
  const step = plotWidthOf(width) / (days.length - 1);
  return days
    .map((day, index) => {
      const percent = day[share];
      return percent === null ? '' : `${CHART.left + index * step},${heightOf(percent)}`;
    })
    .filter(Boolean)
    .join(' ');
}
