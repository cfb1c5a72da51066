import { percentOf, tenths } from '../../../../core/percent';
import { tints } from '../../../../ui/theme';

/** Each has one meaning in all charts. */
export const chartColors = {
  correct: '#16a34a',
  wrong: '#ef4444',
  accuracy: tints.indigo,
  focus: '#8b5cf6',
  none: tints.slate,
} as const;

/** Every so many bars have a label: there is room for eight. */
export const labelStep = (bars: number): number => Math.max(1, Math.ceil(bars / 8));

/** With more bars, their values would stand on each other. */
export const hasValues = (bars: number): boolean => bars <= 8;
export const headroomOf = (bars: number): number => (hasValues(bars) ? 14 : 4);

export const largest = (values: readonly number[], least: number): number =>
  values.reduce((most, value) => Math.max(most, value), least);

interface Answers {
  attempted: number;
  correct: number;
}

/** The parts of a bar; null for an empty one. */
export function attemptBar({ attempted, correct }: Answers, max: number, height: number) {
  if (attempted <= 0) return null;
  const whole = Math.round((attempted * height) / max);
  const right = Math.round((correct * whole) / attempted);
  return { height: whole, right, wrong: Math.max(0, whole - right) };
}

export interface Point {
  x: number;
  y: number;
}

/** The points of neighbouring buckets, in lines: one without answers ends a line. */
export function accuracyLines(buckets: Answers[], xOf: (index: number) => number, height: number) {
  const lines: Point[][] = [];
  let line: Point[] | null = null;
  buckets.forEach((bucket, index) => {
    if (bucket.attempted <= 0) {
      line = null;
      return;
    }
    if (!line) lines.push((line = []));
    line.push({
      x: xOf(index),
      y: height - (percentOf(bucket.correct, bucket.attempted) / 100) * height,
    });
  });
  return lines;
}

/** 0m, 45m, 1.5h, 2h */
export function formatAxisMinutes(seconds: number): string {
  const minutes = Math.round(seconds / 60);
  return minutes < 60 ? `${minutes}m` : `${tenths(minutes, 60)}h`;
}
