import type { Difficulty, QuestionFormat } from '../api/shapes/questions';
import { listOf } from '../core/fields';

interface Choice<Value extends string> {
  value: Value;
  label: string;
}

export const DIFFICULTIES: Choice<Difficulty>[] = [
  { value: 'EASY', label: 'Easy' },
  { value: 'MEDIUM', label: 'Medium' },
  { value: 'HARD', label: 'Hard' },
];

export const QUESTION_FORMATS: Choice<QuestionFormat>[] = [
  { value: 'FILL_BLANK', label: 'Fill in the blank' },
  { value: 'DIRECT_FACT', label: 'Direct fact' },
  { value: 'STATEMENT', label: 'Statement' },
  { value: 'MATCH', label: 'Match the pairs' },
  { value: 'CHRONOLOGY', label: 'Chronology' },
  { value: 'ODD_ONE_OUT', label: 'Odd one out' },
  { value: 'ASSERTION_REASON', label: 'Assertion & reason' },
  { value: 'NUMERICAL', label: 'Numerical' },
];

const DIFFICULTY_VALUES = DIFFICULTIES.map(({ value }) => value);
const QUESTION_FORMAT_VALUES = QUESTION_FORMATS.map(({ value }) => value);

const labelIn = (choices: Choice<string>[]) => (value: string) =>
  choices.find((choice) => choice.value === value)?.label ?? value;

export const difficultyLabel = labelIn(DIFFICULTIES);
export const formatLabel = labelIn(QUESTION_FORMATS);

/** Cleans a stored selection: removes duplicates, and values that no longer exist. */
const sanitizerOf =
  <Value extends string>(values: Value[]) =>
  (list: unknown): Value[] =>
    [...new Set(listOf(list) as Value[])].filter((value) => values.includes(value));

export const sanitizeDifficulties = sanitizerOf(DIFFICULTY_VALUES);
export const sanitizeFormats = sanitizerOf(QUESTION_FORMAT_VALUES);

/** A selection in one line: "Easy or Hard"; from three values on, their number with the noun. */
export function metaSummary(
  list: readonly string[] | null | undefined,
  labelOf: (value: string) => string,
  noun: string,
): string {
  if (!list || list.length < 3) return (list ?? []).map(labelOf).join(' or ');
  return `${list.length} ${noun}`;
}

/** The first and the last of the years in which questions were asked. */
export function yearSpan(years: unknown): string {
  const known = listOf(years)
    .map(Number)
    .filter((year) => Number.isFinite(year) && year > 0);
  if (!known.length) return '';
  const [first, last] = [Math.min(...known), Math.max(...known)];
  return first === last ? `${first}` : `${first}–${last}`;
}
