/*
 * Checks the wording around the pools: how many questions a pool deals, what its count refers to,
 * why it is empty and what each filter hint says. The pools and rows are the real ones, so a
 * changed text or a changed order of the pools shows up here.
 */
import { filterRows } from './filterRows';
import { NO_FILTERS, type StatusFilters } from './statusFilters';
import { countText, emptyText, STATUS_POOLS } from './statusPools';

/**
 * Takes the pools by position. The tuple type promises the first one only, so `wrong` can be used
 * as it is, while the others need a `!`.
 */
const [wrong, correct, weak, undone] = STATUS_POOLS as [
  (typeof STATUS_POOLS)[number],
  ...typeof STATUS_POOLS,
];
/**
 * The filters that rest on an earlier answer. The unsolved pool must ignore all three.
 */
const past: Partial<StatusFilters> = { days: 90, seconds: 90, attempts: 5 };

// Covers one, several and an unknown number; the unknown one is worded as "up to 50".
test.each([
  [wrong, 1, 'Practice 1 random question you got wrong'],
  [wrong, undefined, 'Practice up to 50 random questions you got wrong'],
  [correct, 7, 'Review 7 random questions you got right'],
  [weak, 1, 'Your single weakest question right now'],
  [
    weak,
    50,
    'A fresh mix of your 50 weakest questions — most-missed, slowest & most-forgotten first',
  ],
  [undone, 2, 'Practice 2 random unsolved questions from any subject'],
])('%# a pool says how many questions it deals', (pool, count, text) => {
  expect(pool!.describe(count)).toBe(text);
});

// The last case sets the same past filters as the second, yet its text must show no trace of them.
test.each<[(typeof STATUS_POOLS)[number] | undefined, Partial<StatusFilters>, string]>([
  [wrong, {}, 'questions available'],
  [
    wrong,
    { ...past, difficulties: ['EASY', 'HARD'], subjects: ['Polity'] },
    'questions not practiced for 3 months+ · 1m 30s+ spent · attempted 5+ times · Easy or Hard in Polity',
  ],
  [correct, { attempts: 1, seconds: 5 }, 'questions available · 5s+ spent · attempted 1 time'],
  [
    undone,
    { ...past, formats: ['MATCH', 'NUMERICAL', 'STATEMENT'], subjects: ['Polity', 'History'] },
    'questions available · 3 question types in 2 subjects',
  ],
])('%# the count says what was counted', (pool, filters, text) => {
  expect(countText(pool!, { ...NO_FILTERS, ...filters })).toBe(text);
  // For a count of 1 only the noun changes. `replace` with a string changes just the first match,
  // which is the word at the start.
  expect(countText(pool!, { ...NO_FILTERS, ...filters }, 1)).toBe(
    text.replace('questions', 'question'),
  );
});

test('an empty pool only blames filters that apply to it', () => {
  // The same three filters narrow the wrong pool but not the unsolved one, which therefore gets
  // its plain text. A subject applies to both.
  expect(emptyText(wrong, { ...NO_FILTERS, ...past })).toBe(wrong.emptyFiltered);
  expect(emptyText(undone!, { ...NO_FILTERS, ...past })).toBe(undone!.empty);
  expect(emptyText(undone!, { ...NO_FILTERS, subjects: ['Polity'] })).toBe(undone!.emptyFiltered);
  expect(emptyText(wrong, NO_FILTERS)).toBe(wrong.empty);
});

test('each filter says what it does', () => {
  const filters: StatusFilters = {
    ...NO_FILTERS,
    attempts: 2,
    difficulties: ['EASY', 'MEDIUM'],
    source: 'pyq',
  };
  // The fixed rows don't depend on the syllabus, so undefined is enough to reach their hints.
  const hintOf = (name: string) =>
    filterRows(undefined)
      .find((row) => row.name === name)
      ?.hint(filters);
  expect(hintOf('attempts')).toMatch(/^Showing questions you've attempted 2 times\. /);
  expect(hintOf('difficulties')).toMatch(/^Showing only easy or medium questions\. /);
  expect(hintOf('source')).toBe('Showing only questions asked in a real past paper.');
});

test('a name that is both subject and paper is offered once, at its first position', () => {
  const named = (...names: string[]) => names.map((mainTopic) => ({ mainTopic }));
  const syllabus = { categories: { subject: named('Polity', ''), exam: named('CSAT', 'Polity') } };
  // The subjects row is appended last, hence `at(-1)`. The empty name among the subjects must not
  // become an option.
  expect(
    filterRows(syllabus)
      .at(-1)
      ?.options.map(({ label }) => label),
  ).toEqual(['Polity', 'CSAT']);
});
