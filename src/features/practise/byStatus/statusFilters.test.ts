/*
 * Checks the life of the filters: how they are stored and read back, which request parameters they
 * give and what a tap changes. Storage is emptied before each test, so a test finds only the texts
 * it has put there itself.
 */
import { kv, storage } from '../../../core/kv';
import {
  paramsOf,
  choose,
  NO_FILTERS,
  readFilters,
  storeFilters,
  type StatusFilters,
} from './statusFilters';

/**
 * The order matters: `stored` and `leave` match texts to keys by position, so ALL_TEXTS and the
 * rows of bad texts must follow it.
 */
const KEYS = ['days', 'mintime', 'attempts', 'difficulty', 'formats', 'pyq', 'subjects'] as const;
const stored = () => KEYS.map((key) => kv.getString(`pl-practice-status-${key}`));
const leave = (texts: string[]) =>
  texts.forEach((text, at) => kv.set(`pl-practice-status-${KEYS[at]!}`, text));

const ALL: StatusFilters = {
  days: 90,
  seconds: 30,
  attempts: 1,
  difficulties: ['HARD', 'EASY'],
  formats: ['MATCH'],
  source: 'pyq',
  subjects: ['इतिहास', 'Polity'],
};
const ALL_TEXTS = ['90', '30', '1', '["HARD","EASY"]', '["MATCH"]', 'pyq', '["इतिहास","Polity"]'];

beforeEach(() => storage.clearAll());

test('a new phone has no filters, and then says so', () => {
  expect(readFilters()).toEqual(NO_FILTERS);
  storeFilters(readFilters());
  expect(stored()).toEqual(['0', '0', '0', '[]', '[]', '', '[]']);
});

test('the filters are there again at the next visit', () => {
  storeFilters(ALL);
  expect(stored()).toEqual(ALL_TEXTS);
  expect(readFilters()).toEqual(ALL);
});

// The first row has readable values that are no option, such as 7 seconds or 6 attempts; the
// second has texts that are empty, broken or of the wrong type. Neither may throw.
test.each([
  ['values that no table has', ['5', '7', '6', '["NONE"]', '{}', 'exam', '"Polity"']],
  ['texts that say nothing', ['', 'NaN', '-1', '[', 'null', ' ', '[1,null]']],
])('%s count as no filter', (_, texts) => {
  leave(texts);
  expect(readFilters()).toEqual(NO_FILTERS);
});

// Bucket 5 has a `max` of 0, which is left out as not set, so only `minAttempts` is sent. Bucket 1
// sends both bounds.
test.each<[Partial<StatusFilters>, object]>([
  [{}, {}],
  [{ attempts: 5 }, { minAttempts: 5 }],
  [
    ALL,
    {
      notPracticedDays: 90,
      minTimeSpentSec: 30,
      minAttempts: 1,
      maxAttempts: 1,
      difficulties: 'HARD,EASY',
      questionFormats: 'MATCH',
      pyq: 'pyq',
      filterMainTopics: 'इतिहास,Polity',
    },
  ],
])('%j is asked for as %j', (filters, asked) => {
  expect(paramsOf({ ...NO_FILTERS, ...filters })).toEqual(asked);
});

test('a tap replaces a single choice, and puts a value into a list or takes it out', () => {
  // `days` goes from 3 to 7; `subjects` from Polity to Polity and History, then to History alone;
  // null empties the difficulties again.
  const taps = [
    { name: 'days', value: 3 },
    { name: 'days', value: 7 },
    { name: 'subjects', value: 'Polity' },
    { name: 'subjects', value: 'History' },
    { name: 'subjects', value: 'Polity' },
    { name: 'difficulties', value: 'EASY' },
    { name: 'difficulties', value: null },
  ] as const;
  expect(taps.reduce(choose, NO_FILTERS)).toEqual({
    ...NO_FILTERS,
    days: 7,
    subjects: ['History'],
  });
});
