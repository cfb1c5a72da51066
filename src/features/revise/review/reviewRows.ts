import type { Question } from '../../../api/shapes/questions';
import { daysUntil } from '../../../core/dates';
import { displayText } from '../../../core/displayText';

/** Null for an invalid date. */
export function daysSince(date: string, now: number): number | null {
  const days = -daysUntil(Date.parse(date), now);
  return Number.isNaN(days) ? null : days;
}

/** Rows have two lines: the line breaks of some questions would waste them. */
export const rowQuestion = ({ question }: Question): string =>
  displayText(question).replaceAll('\n', ' ') || 'Untitled question';
