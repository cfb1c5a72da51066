/*
 * Checks how result rows are sorted, grouped and shortened. `row` makes a row from a status, with
 * only the fields that these functions read, and `numbers` reduces sorted rows to their positions,
 * so that an order can be compared as a plain list.
 */
import type { Question } from '../../../../api/shapes/questions';
import {
  breakdown,
  firstLine,
  slowestRows,
  sortRows,
  type NumberedRow,
  type Status,
} from './resultRows';

const row = (number: number, status: Status, question: Partial<Question> = {}, timeSpent = 0) =>
  ({
    number,
    isCorrect: status === 'correct',
    isUnattempted: status === 'skipped',
    timeSpent,
    question,
  }) as NumberedRow;

const numbers = (rows: NumberedRow[]) => rows.map(({ number }) => number);

test('rows are ordered by status or time; equal ones stay in the order of the deck', () => {
  const rows = [
    row(1, 'correct', {}, 10),
    row(2, 'wrong', {}, 30),
    row(3, 'skipped'),
    row(4, 'wrong', {}, 20),
  ];
  const ordered = (key: Parameters<typeof sortRows>[1]['key'], isAscending = false) =>
    numbers(sortRows(rows, { key, isAscending }));
  expect(ordered('default')).toEqual([1, 2, 3, 4]);
  // Rows 2 and 4 count as 1 and the others as 0, so descending order puts them first.
  expect(ordered('wrong')).toEqual([2, 4, 1, 3]);
  expect(ordered('wrong', true)).toEqual([1, 3, 2, 4]);
  expect(ordered('time', true)).toEqual([3, 1, 4, 2]);
  // Row 3 took no time, so it is dropped instead of coming last.
  expect(numbers(slowestRows(rows))).toEqual([2, 4, 1]);
});

test('the weakest difficulty comes first; one without an answer is not among them', () => {
  // Case and spaces don't split a level, and 'Moderate' joins 'MEDIUM'. Row 7 has no level and is
  // in no group.
  const rows = [
    row(1, 'correct', { difficulty: 'EASY' }),
    row(2, 'skipped', { difficulty: 'EASY' }),
    row(3, 'correct', { difficulty: ' HARD ' }),
    row(4, 'wrong', { difficulty: 'HARD' }),
    row(5, 'skipped', { difficulty: 'MEDIUM' }),
    row(6, 'skipped', { difficulty: 'Moderate' }),
    row(7, 'wrong', {}),
  ];
  // Easy has one right answer and one skipped question: both count in the total, but the accuracy
  // is 1 of 1, not 1 of 2.
  expect(breakdown(rows)).toEqual({
    title: 'Difficulty Breakdown',
    groups: [
      { label: 'Hard', correct: 1, wrong: 1, total: 2, accuracy: 50 },
      { label: 'Easy', correct: 1, wrong: 0, total: 2, accuracy: 100 },
    ],
    untouched: ['Medium'],
  });
});

test('a deck of several topics is broken down by them', () => {
  // A single `_topic` is enough to group by topic. The others then fall back on `_mainTopic` or
  // 'Other', even where a difficulty is known.
  const questions = [{ _topic: 'Revolts' }, { _mainTopic: 'Polity' }, { difficulty: 'EASY' }];
  const { title, groups } = breakdown(questions.map((one, at) => row(at, 'correct', one)));
  expect(title).toBe('Topic Breakdown');
  expect(groups.map(({ label }) => label)).toEqual(['Revolts', 'Polity', 'Other']);
});

test.each([
  ['Short\\nand more', 'Short'],
  ['x'.repeat(150), `${'x'.repeat(100)}…`],
])('%s begins with %s', (question, line) => {
  expect(firstLine(row(1, 'correct', { question }))).toBe(line);
});
