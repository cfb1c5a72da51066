import { tenths } from '../../../../core/percent';
import type { BarPart } from '../../../../ui/chart/ChartBars';
import { tints } from '../../../../ui/theme';

/** Each colour has the same meaning in all charts. */
export const chartColors = {
  correct: '#16a34a',
  wrong: '#ef4444',
  accuracy: tints.indigo,
  focus: '#8b5cf6',
  none: tints.slate,
} as const;

/** The bar of an empty column, which can still be selected. */
export const emptyBar = [{ color: chartColors.none, height: 2 }];

/** The marks of a scale from 0 to `max`. The middle one is left out for a small odd `max`, whose half isn't whole. */
export const countMarks = (max: number): string[] => [
  String(max),
  max < 10 && max % 2 ? '' : String(Math.round(max / 2)),
  '0',
];

export const largest = (values: readonly number[], least: number): number =>
  values.reduce((most, value) => Math.max(most, value), least);

interface Answers {
  attempted: number;
  correct: number;
}

/** The parts of a bar from top to bottom: wrong answers above right ones. */
export function answerBar({ attempted, correct }: Answers, max: number, height: number): BarPart[] {
  const whole = Math.round((attempted * height) / max);
  const right = attempted > 0 ? Math.round((correct * whole) / attempted) : 0;
  return [
    { color: chartColors.wrong, height: Math.max(0, whole - right) },
    { color: chartColors.correct, height: right },
  ];
}

/** 0m, 45m, 1.5h, 2h */
export function formatAxisMinutes(seconds: number): string {
  const minutes = Math.round(seconds / 60);
  return minutes < 60 ? `${minutes}m` : `${tenths(minutes, 60)}h`;
}
