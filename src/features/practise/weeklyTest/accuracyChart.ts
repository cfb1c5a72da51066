import type { QuizAnswers } from '../../../api/shapes/quiz';
import type { WeeklyVariant } from '../../../api/shapes/weekly';

export type WeeklyProgress = NonNullable<QuizAnswers['getWeeklyTestProgress']['data']>;
export type ProgressWeek = NonNullable<WeeklyProgress['series']>[number];

export const CHART_HEIGHT = 196;
export const PLOT_LEFT = 30;
const PLOT_RIGHT = 10;
const PLOT_HEIGHT = 170;
/** Two dates nearer to each other would run together. */
const LABEL_WIDTH = 32;

export const plotWidth = (width: number): number => Math.max(80, width - PLOT_LEFT - PLOT_RIGHT);

const weekX = (week: number, count: number, width: number): number =>
  PLOT_LEFT + plotWidth(width) * (count > 1 ? week / (count - 1) : 0.5);

export const accuracyY = (accuracy: number): number =>
  PLOT_HEIGHT * (1 - Math.min(100, Math.max(0, accuracy)) / 100);

interface Point {
  x: number;
  y: number;
}

/** The lines of a paper: a week in which it wasn't taken ends one. A line may be a lone point. */
export function linesOf(
  series: readonly ProgressWeek[],
  variant: WeeklyVariant,
  width: number,
): Point[][] {
  const lines: Point[][] = [[]];
  series.forEach((week, index) => {
    const taken = week[variant];
    if (taken) {
      lines.at(-1)!.push({ x: weekX(index, series.length, width), y: accuracyY(taken.accuracy) });
    } else lines.push([]);
  });
  return lines.filter((line) => line.length > 0);
}

/** About four of the weeks, and always the last one, have their date below the chart. */
export function weekLabels(series: readonly ProgressWeek[], width: number) {
  const last = series.length - 1;
  const step = Math.ceil(series.length / 4);
  const labels = series.map(({ weekLabel }, index) => ({
    x: weekX(index, series.length, width),
    text: weekLabel.replace(/ \d{4}$/, ''),
  }));
  const end = labels.at(-1)?.x ?? 0;
  return labels.filter(
    ({ x }, index) => index === last || (index % step === 0 && end - x >= LABEL_WIDTH),
  );
}
