import type { Question } from '../../../api/shapes/questions';
import { daysUntil } from '../../../core/dates';
import { trimmedText, textOf } from '../../../core/fields';

/** Null for what is no date. */
export function daysSince(date: string, now: number): number | null {
  const days = -daysUntil(Date.parse(date), now);
  return Number.isNaN(days) ? null : days;
}

/** Two lines have no room for the breaks that some content spells out. */
export const rowQuestion = ({ question }: Question): string =>
  trimmedText(textOf(question).replaceAll('\\n', ' ')) || 'Untitled question';
