import { answerBar, chartColors, countMarks, formatAxisMinutes } from './chartShapes';

test.each([
  [1, '1  0'],
  [9, '9  0'],
  [10, '10 5 0'],
  [41, '41 21 0'],
])('the axis for %i answers', (most, marks) => {
  expect(countMarks(most).join(' ')).toBe(marks);
});

test.each([
  { attempted: 0, correct: 0, max: 1, wrong: 0, right: 0 },
  { attempted: 20, correct: 11, max: 20, wrong: 67, right: 83 },
  { attempted: 5, correct: 5, max: 20, wrong: 0, right: 38 },
  // Too few answers for a visible bar, and no thin line either, which marks an empty column.
  { attempted: 1, correct: 1, max: 400, wrong: 0, right: 0 },
])('$correct right among $attempted, the most being $max', ({ wrong, right, max, ...answers }) => {
  expect(answerBar(answers, max, 150)).toEqual([
    { color: chartColors.wrong, height: wrong },
    { color: chartColors.correct, height: right },
  ]);
});

test.each([
  [0, '0m'],
  [3569, '59m'],
  [3570, '1h'],
  [5400, '1.5h'],
  [7200, '2h'],
])('%i seconds on the axis: %s', (seconds, text) => {
  expect(formatAxisMinutes(seconds)).toBe(text);
});
