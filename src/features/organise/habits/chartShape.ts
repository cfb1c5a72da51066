import type { HabitDayCompletion } from './habitRecords';

export const PLOT_HEIGHT = 118;

type Share = Exclude<keyof HabitDayCompletion, 'dateStr'>;

/** Drops the days before the first one with a share. Without any, only today is left. */
export function fromFirstShare(series: HabitDayCompletion[]): HabitDayCompletion[] {
  return series.slice(series.findIndex(({ pct }) => pct !== null));
}

const SHARES: readonly Share[] = ['pct', 'goodPct', 'badPct'];

/** Drops today while it would make any line fall: the day isn't over. */
export function withoutOpenDay(series: HabitDayCompletion[]): HabitDayCompletion[] {
  const [before, today] = [series.at(-2), series.at(-1)];
  const isBehind = (share: Share) => (today?.[share] ?? 100) < (before?.[share] ?? 0);
  return today?.pct == null || SHARES.some(isBehind) ? series.slice(0, -1) : series;
}

/** The SVG points of the line through the days that have a share; empty without any. */
export function linePoints(series: HabitDayCompletion[], share: Share, width: number): string {
  // A single day becomes a level line, because a point would be invisible.
  const days = series.length === 1 ? [...series, ...series] : series;
  const step = width / (days.length - 1);
  return days
    .map((day, index) => {
      const percent = day[share];
      return percent === null ? '' : `${index * step},${PLOT_HEIGHT * (1 - percent / 100)}`;
    })
    .filter(Boolean)
    .join(' ');
}
