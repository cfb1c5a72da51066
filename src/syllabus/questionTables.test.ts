import {
  difficultyLabel,
  formatLabel,
  metaSummary,
  sanitizeDifficulties,
  sanitizeFormats,
  yearSpan,
} from './questionTables';

test('a stored selection keeps what the tables have, once and in its order', () => {
  expect(sanitizeFormats(['MATCH', 'match', 'MATCH', 'NUMERICAL'])).toEqual(['MATCH', 'NUMERICAL']);
  expect(sanitizeDifficulties(['HARD', null, 'EASY'])).toEqual(['HARD', 'EASY']);
  expect(sanitizeFormats('MATCH')).toEqual([]);
});

test.each([
  [undefined, ''],
  [['EASY'], 'Easy'],
  [['EASY', 'HARD'], 'Easy or Hard'],
  [['EASY', 'MEDIUM', 'HARD'], '3 difficulty levels'],
])('the selection %j reads "%s"', (list, text) => {
  expect(metaSummary(list, difficultyLabel, 'difficulty levels')).toBe(text);
});

test('a value that the table lacks is its own label', () => {
  expect(formatLabel('MATCH')).toBe('Match the pairs');
  expect(formatLabel('ESSAY')).toBe('ESSAY');
});

test.each([
  [[2019, 2023, 2021], '2019–2023'],
  [[2022, '2022'], '2022'],
  [[0, -5, 'soon', null], ''],
  ['2022', ''],
  [undefined, ''],
])('the years %j span "%s"', (years, span) => {
  expect(yearSpan(years)).toBe(span);
});
