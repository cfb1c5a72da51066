import type { Question } from '../../../api/shapes/questions';
import { daysUntil } from '../../../core/dates';
import { trimmedText, textOf } from '../../../core/fields';

/** Null for an invalid date. */
export function daysSince(date: string, now: number): number | null {
  const days = -daysUntil(Date.parse(date), now);
  return Number.isNaN(days) ? null : days;
}

/** Rows have two lines: the line breaks of some questions would waste them. */
export const rowQuestion = ({ question }: Question): string =>
  trimmedText(textOf(question).replaceAll('\\n', ' ')) || 'Untitled question';
