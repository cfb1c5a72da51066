import { itemStats } from './itemStats';

test.each([
  [
    { accuracy: 75, totalQuestions: 50, totalAttempted: 20, totalCorrect: 15 },
    { acc: 75, wrong: 5, undone: 30, completionPct: 40, isCompleted: false },
  ],
  // Questions can be taken out of the syllabus after they were answered.
  [
    { accuracy: 50, totalQuestions: 8, totalAttempted: 10, totalCorrect: 5 },
    { undone: 0, completionPct: 100, isCompleted: true },
  ],
  [{ totalAttempted: 5 }, { acc: 0, wrong: 5, undone: 0, completionPct: 0, isCompleted: false }],
])('a ranked row %j', (row, stats) => {
  expect(itemStats(row)).toMatchObject(stats);
});
