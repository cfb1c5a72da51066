import { accuracyLines, attemptBar, formatAxisMinutes, headroomOf, labelStep } from './chartShapes';

test.each([
  [7, 1, 14],
  [8, 1, 14],
  [12, 2, 4],
  [24, 3, 4],
  [31, 4, 4],
])('of %i bars every %i. has a label', (bars, step, headroom) => {
  expect([labelStep(bars), headroomOf(bars)]).toEqual([step, headroom]);
});

test.each([
  { attempted: 0, correct: 0, max: 1, bar: null },
  { attempted: 20, correct: 11, max: 20, bar: { height: 150, right: 83, wrong: 67 } },
  { attempted: 5, correct: 5, max: 20, bar: { height: 38, right: 38, wrong: 0 } },
  // Neither a bar nor the line of an empty one.
  { attempted: 1, correct: 1, max: 400, bar: { height: 0, right: 0, wrong: 0 } },
])('a bar of $correct right among $attempted, the most being $max', ({ bar, max, ...answers }) => {
  expect(attemptBar(answers, max, 150)).toEqual(bar);
});

test('the accuracy line breaks where nothing was answered', () => {
  const buckets = [
    { attempted: 4, correct: 4 },
    { attempted: 8, correct: 1 },
    { attempted: 0, correct: 0 },
    { attempted: 2, correct: 1 },
  ];
  expect(accuracyLines(buckets, (index) => index, 100)).toEqual([
    [
      { x: 0, y: 0 },
      // 12.5% is shown as 13%, and so drawn.
      { x: 1, y: 87 },
    ],
    [{ x: 3, y: 50 }],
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
