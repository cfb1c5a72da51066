import type { Question } from '../../api/shapes/questions';
import { DAY_MS } from '../../core/dates';
import { trimmedText, textOf } from '../../core/fields';

/** Whole days of 24 hours; null for what is no date. */
export function daysSince(date: string, now: number): number | null {
  const time = Date.parse(date);
  return Number.isNaN(time) ? null : Math.floor((now - time) / DAY_MS);
}

/** Two lines have no room for the breaks that some content spells out. */
export const rowQuestion = ({ question }: Question): string =>
  trimmedText(textOf(question).replaceAll('\\n', ' ')) || 'Untitled question';
