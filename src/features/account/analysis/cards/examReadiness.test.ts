/*
 * Checks the readiness score with whole examples, then at the edges of two bands and at the least
 * number of answers.
 */
import { computeExamReadiness, useReadinessReady } from './examReadiness';

// In the first row coverage is 100 * 100 * 900 / (40 * 5000) = 45 and retention is 10 of 40, or
// 25. The score is (5 * 72 + 3 * 45 + 2 * 25) / 10 = 54.5, rounded to 55, and the likely accuracy
// is 72.4 * 780 / 1000, rounded to 56.
test.each([
  // accuracy, questions answered, questions in the pool, mistakes being learned, mistakes mastered
  [[72.4, 900, 5000, 30, 10], [72, 45, 25], 55, 'On track', [50, 56, 61]],
  [[81, 3000, 6000, 1, 9], [81, 100, 90], 89, 'Exam-ready', [75, 81, 86]],
  // Without mistakes none is mastered, and the score assumes a usual share.
  [[64, 1200, 10000, 0, 0], [64, 30, null], 55, 'On track', [40, 46, 51]],
  [[55.5, 20, 0, 3, 0], [56, 0, 0], 28, 'Getting started', [27, 33, 38]],
  [[120, 40, 100, 0, 5], [100, 100, 100], 100, 'Exam-ready', [94, 100, 100]],
  [[-5, 20, 1000, 5, 0], [0, 5, 0], 2, 'Getting started', [0, 0, 5]],
])('of %j', (facts, values, score, bandLabel, [low, likely, high]) => {
  const [overallAccuracy, attempted, available, learning, mastered] = facts;
  const memory = { learning, mastered };
  const computed = computeExamReadiness({ overallAccuracy, attempted, available, memory });
  expect(computed).toMatchObject({ score, bandLabel, prediction: { low, likely, high } });
  expect(computed.pillars.map(({ value }) => value)).toEqual(values);
});

test.each([
  [74, 'On track'],
  [75, 'Exam-ready'],
  [34, 'Getting started'],
  [35, 'Building up'],
])('a score of %d is "%s"', (score, bandLabel) => {
  // Makes all three parts equal the wanted score: with 74, 296 answers out of 1000 are 74% of the
  // 400 that count as full coverage.
  const memory = { learning: 100 - score, mastered: score };
  const facts = { overallAccuracy: score, attempted: 4 * score, available: 1000, memory };
  expect(computeExamReadiness(facts)).toMatchObject({ score, bandLabel });
});

// 20 is the first number that counts as enough, and the hook and `hasData` have to agree on it.
test.each([undefined, 19, 20])('after %p answers', (attempted) => {
  expect(useReadinessReady({ attempted })).toBe(attempted === 20);
  expect(computeExamReadiness({ attempted }).hasData).toBe(attempted === 20);
});
