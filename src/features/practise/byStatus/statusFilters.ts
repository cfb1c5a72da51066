import type { QuestionFilters } from '../../../api/shapes/profile';
import type { Difficulty, QuestionFormat } from '../../../api/shapes/questions';
import { textsOf } from '../../../core/fields';
import { kv, trySet, tryStore } from '../../../core/kv';
import { nonEmpty } from '../../../core/requests/query';
import type { StoredKey } from '../../../core/storedKeys';
import { STALENESS_WINDOWS } from '../../../questions/reviewWindows';
import { sanitizeDifficulties, sanitizeFormats } from '../../../syllabus/questionTables';

/** How long the last timed answer took at least, in seconds. */
export const TIME_WINDOWS = [
  { value: 5, label: '5s' },
  { value: 10, label: '10s' },
  { value: 20, label: '20s' },
  { value: 30, label: '30s' },
  { value: 40, label: '40s' },
  { value: 60, label: '1m' },
  { value: 90, label: '1m 30s' },
  { value: 120, label: '2m' },
] as const;

/** How often a question was answered. A `max` of 0 is no bound. */
export const ATTEMPT_BUCKETS = [
  { value: 1, label: '1', min: 1, max: 1 },
  { value: 2, label: '2', min: 2, max: 2 },
  { value: 3, label: '3', min: 3, max: 3 },
  { value: 4, label: '4', min: 4, max: 4 },
  { value: 5, label: '5+', min: 5, max: 0 },
] as const;

export const SOURCE_FILTERS = [
  { value: 'pyq', label: '📜 Past paper' },
  { value: 'practice', label: 'Practice' },
] as const;

/** 0, an empty text and an empty list let every question through. */
export interface StatusFilters {
  /** The least number of days since the last answer. */
  days: number;
  seconds: number;
  /** The value of a bucket. */
  attempts: number;
  difficulties: Difficulty[];
  formats: QuestionFormat[];
  source: '' | (typeof SOURCE_FILTERS)[number]['value'];
  subjects: string[];
}

export type FilterName = keyof StatusFilters;

export const NO_FILTERS: StatusFilters = {
  days: 0,
  seconds: 0,
  attempts: 0,
  difficulties: [],
  formats: [],
  source: '',
  subjects: [],
};

export const timeWindowLabel = (seconds: number): string =>
  TIME_WINDOWS.find(({ value }) => value === seconds)?.label ?? `${seconds}s`;

const attemptsBucket = (attempts: number) =>
  ATTEMPT_BUCKETS.find(({ value }) => value === attempts);

export function attemptsLabel(attempts: number): string {
  const bucket = attemptsBucket(attempts);
  if (!bucket) return '';
  if (!bucket.max) return `${bucket.min}+ times`;
  return bucket.min === 1 ? '1 time' : `${bucket.min} times`;
}

export interface Choice {
  name: FilterName;
  /** Null lets every question through again. */
  value: string | number | null;
}

/** The filters after a tap: in a list, a second tap takes its value out again. */
export function choose(filters: StatusFilters, { name, value }: Choice): StatusFilters {
  const held = filters[name] as string | number | (string | number)[];
  if (value === null) return { ...filters, [name]: NO_FILTERS[name] };
  if (!Array.isArray(held)) return { ...filters, [name]: value };
  const others = held.filter((other) => other !== value);
  return { ...filters, [name]: others.length < held.length ? others : [...held, value] };
}

/** The filters as a request has them: only those that are set. */
export function paramsOf(filters: StatusFilters): QuestionFilters {
  const bucket = attemptsBucket(filters.attempts);
  return {
    ...nonEmpty({
      notPracticedDays: filters.days,
      minTimeSpentSec: filters.seconds,
      minAttempts: bucket?.min,
      maxAttempts: bucket?.max,
      difficulties: filters.difficulties.join(','),
      questionFormats: filters.formats.join(','),
      pyq: filters.source || undefined,
      filterMainTopics: filters.subjects.join(','),
    }),
  };
}

type Stored = {
  [Name in FilterName]: readonly [key: StoredKey, read: (key: StoredKey) => StatusFilters[Name]];
};

const oneOf =
  <Value extends string | number, None extends Value | '' | 0>(
    rows: readonly { value: Value }[],
    none: None,
  ) =>
  (key: StoredKey): Value | None =>
    rows.find(({ value }) => String(value) === kv.getString(key))?.value ?? none;

const STORED: Stored = {
  days: ['pl-practice-status-days', oneOf(STALENESS_WINDOWS, 0)],
  seconds: ['pl-practice-status-mintime', oneOf(TIME_WINDOWS, 0)],
  attempts: ['pl-practice-status-attempts', oneOf(ATTEMPT_BUCKETS, 0)],
  difficulties: [
    'pl-practice-status-difficulty',
    (key) => sanitizeDifficulties(kv.getJSON<unknown>(key)),
  ],
  formats: ['pl-practice-status-formats', (key) => sanitizeFormats(kv.getJSON<unknown>(key))],
  source: ['pl-practice-status-pyq', oneOf(SOURCE_FILTERS, '')],
  subjects: ['pl-practice-status-subjects', (key) => textsOf(kv.getJSON<unknown>(key))],
};
const NAMES = Object.keys(STORED) as FilterName[];

/** The stored filters. A value that is no longer an option counts as not set. */
export function readFilters(): StatusFilters {
  const stored = NAMES.map((name) => {
    const [key, read] = STORED[name];
    return [name, tryStore(() => read(key)) ?? NO_FILTERS[name]];
  });
  return Object.fromEntries(stored) as StatusFilters;
}

export function storeFilters(filters: StatusFilters): void {
  for (const name of NAMES) {
    const value = filters[name];
    trySet(STORED[name][0], Array.isArray(value) ? JSON.stringify(value) : String(value));
  }
}
