/*
 * Checks coverage of a question pool and the forecast of when the rest will be done: pace, finish
 * date, the pace of beginners and the wording of long spans. `coverageOf` fixes the clock at 0, so
 * that finish dates count from the start of 1970.
 */
import { computeSyllabusCoverage, formatDaysToFinish, paceSinceStart } from './syllabusCoverage';

const coverageOf = (attempted: number, available: number, coveredLast30: number, windowDays = 30) =>
  computeSyllabusCoverage({ attempted, available, coveredLast30, windowDays, now: 0 });

// 240 new questions in 30 days are 8 a day, so the remaining 3800 take 475 days. At 0.7 a day,
// 19,700 take over 28,000 days, too far off for a date. 12 answers in a pool of 10 are capped at
// 10.
test.each([
  [[1200, 5000, 240], { pct: 24, tone: 'violet', perDay: 8, projection: 'eta', daysToFinish: 475 }],
  [[990, 1000, 15], { pct: 99, tone: 'emerald', perDay: 0.5, projection: 'eta', next30: 10 }],
  [
    [300, 20000, 20],
    { pct: 1.5, perDay: 0.7, projection: 'horizon', finishDate: null, next30: 21 },
  ],
  [
    [700, 1000, 2],
    { pct: 70, tone: 'indigo', perDay: 0.1, projection: 'none', daysToFinish: null },
  ],
  [[5000, 5000, 0], { pct: 100, projection: 'complete', remaining: 0 }],
  [[12, 10, 0], { covered: 10, pct: 100, projection: 'complete' }],
  [[1, 100000, 0], { covered: 1, pct: 0 }],
  // 0.47 a day is rounded to 0.5, the least pace; 0.43 is too slow.
  [[0, 100, 14], { perDay: 0.5, projection: 'eta' }],
  [[0, 100, 13], { perDay: 0.4, projection: 'none' }],
  [[0, 730, 30], { projection: 'eta', finishDate: '1972-01-01' }],
  [[0, 731, 30], { projection: 'horizon' }],
  // With binary fractions, the result would be 31 days.
  [[0, 21, 21], { perDay: 0.7, daysToFinish: 30 }],
  [[5, 0, 5], { hasData: false, pct: 0, complete: false }],
])('%j', ([attempted, available, covered], expected) => {
  expect(coverageOf(attempted!, available!, covered!)).toMatchObject(expected);
});

test('a window that is missing has 30 days', () => {
  expect(coverageOf(0, 100, 60, 0).perDay).toBe(2);
  expect(coverageOf(0, 100, 60, 10).perDay).toBe(6);
});

test.each([
  // 60 a month are two a day. The day, what is left, what was new today; the end
  ['the morning', 26, 10, 0, '2026-12-30'],
  ['half of the day', 26, 9, 1, '2026-12-30'],
  ['the evening', 26, 8, 2, '2026-12-30'],
  ['the next morning', 27, 8, 0, '2026-12-30'],
  ['after a day off', 27, 10, 0, '2026-12-31'],
  ['an evening with more than usual', 26, 2, 8, '2026-12-27'],
  ['an evening whose rows have not come', 26, 8, undefined, '2026-12-30'],
])('the rest ends on one date, whenever it is read: %s', (_, day, left, newToday, end) => {
  // Noon without a time zone is read as local time, which keeps the local date on the given day.
  const now = Date.parse(`2026-12-${day}T12:00`);
  const facts = { attempted: 100 - left, available: 100, coveredLast30: 60 };
  // At half of the day, the 9 left and the 1 done today make 10, or five days from the 26th on,
  // today included. A busy day counts for no more than the pace of 2, so 2 left after 8 new ones
  // end on the 27th.
  expect(computeSyllabusCoverage({ ...facts, newToday, now }).finishDate).toBe(end);
});

// Leading zeros are cut. For 25 and then 0, counting today would halve the pace, so only the first
// day is measured; 25 and then 35 raises it, so both days count.
test.each([
  ['a first day', [0, 0, 25], 25, 1],
  ['the morning after it', [0, 25, 0], 25, 1],
  ['a better second day', [0, 25, 35], 60, 2],
  ['a day off', [10, 0, 0], 10, 2],
  ['a whole window', [10, 20, 30], 60, 3],
  ['nothing yet', [0, 0, 0], 0, 0],
])('the pace of a beginner: %s', (_, counts, coveredLast30, windowDays) => {
  const days = counts.map((newQuestions) => ({ newQuestions }));
  expect(paceSinceStart(days)).toEqual({ coveredLast30, windowDays });
});

// 46 days are 1.5 months and round to 2. 716 days round to 24 months, where years take over.
test.each([
  [null, ''],
  [1, '~1 day'],
  [45, '~45 days'],
  [46, '~2 months'],
  [475, '~16 months'],
  [715, '~23 months'],
  [716, '~2 years'],
  [1000, '~2.7 years'],
])('%p days are "%s"', (days, text) => expect(formatDaysToFinish(days)).toBe(text));
