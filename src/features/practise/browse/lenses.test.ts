/*
 * Runs rows of figures through deriveMastery and checks what the practice and test lenses make of
 * the result: band, text, height of the fill, segments, colour and counts per band. The small row
 * builders supply just the figures a case needs. The mastery lens appears where it must give
 * nothing, since it has no bands of its own.
 */
import {
  lensBandDef,
  lensFillPct,
  lensReadout,
  lensSegments,
  summarizeLens,
  type CardLens,
} from './lenses';
import { deriveMastery, type FiguresRow } from './mastery';

const now = Date.parse('2026-06-15T12:00:00Z');
/**
 * The fixed clock keeps the age of a test the same whenever the suite runs.
 */
const masteryOf = (row: FiguresRow) => deriveMastery(row, { now });

const practised = (attempted: number, totalQuestions = 40) => ({ totalQuestions, attempted });
const tested = (percentageScore: number, unattemptedCount = 0, createdAt = '2026-06-15') => ({
  lastTest: { totalQuestions: 20, unattemptedCount, percentageScore, createdAt },
});
/**
 * Two of five chapters are tested; a null average makes the latest score the one to show.
 */
const summed = (avgScore: number | null, latestScore = 40) => ({
  testSummary: { chapters: 5, tested: 2, avgScore, latestScore },
});

// The bands use the exact share, the text a whole number: 35 of 40 is 0.875, below the 0.9 for
// "practised", yet reads 88%. 399 of 400 reads 99%, not 100%, as one question is left. A test with
// 8 of 20 answered is "unfinished", but its 74% still sets the fill.
test.each<[lens: CardLens, row: FiguresRow, band: string, value: string, fillPct: number]>([
  ['practice', practised(36), 'practised', '90% done', 90],
  ['practice', practised(35), 'most done', '88% done', 87.5],
  ['practice', practised(24), 'most done', '60% done', 60],
  ['practice', practised(1), 'started', '3% done', 2.5],
  ['practice', practised(0), 'not started', '0% done', 0],
  // Exactly 14.5%, which binary can't hold; then more answers than questions.
  ['practice', practised(29, 200), 'started', '15% done', 14.5],
  ['practice', practised(50), 'practised', '100% done', 100],
  ['practice', practised(399, 400), 'practised', '99% done', 99.75],
  ['test', practised(40), 'not tested', 'no test yet', 0],
  ['test', tested(75), 'strong', '75%', 75],
  ['test', tested(74), 'passable', '74%', 74],
  ['test', tested(49), 'weak', '49%', 49],
  ['test', tested(-5), 'weak', '-5%', 0],
  ['test', tested(74, 12), 'unfinished', '8/20 answered', 74],
  // For this lens, an old test counts, and so does the average of only some chapters.
  ['test', tested(90, 0, '2025-01-01'), 'strong', '90%', 90],
  ['test', summed(82), 'strong', '82%', 82],
  ['test', summed(null), 'unfinished', '40%', 40],
])('through the lens "%s", %j is %s, %s', (lens, row, label, value, fillPct) => {
  const mastery = masteryOf(row);
  expect(lensReadout(lens, mastery)).toEqual({ label, value });
  expect(lensFillPct(lens, mastery)).toBeCloseTo(fillPct);
});

test('a card is filled in parts where the answers are known', () => {
  const practice = { totalQuestions: 10, attempted: 6, correct: 2 };
  // Of 20 questions 15 were answered and 5 were right, which leaves 10 wrong: 25, 50 and 25
  // percent.
  const test = { ...tested(40, 5).lastTest, correctCount: 5 };
  const partsOf = (lens: CardLens, row: FiguresRow) =>
    lensSegments(lens, masteryOf(row), true)?.map(({ label, pct }) => `${label} ${pct}`);
  const row = { ...practice, lastTest: test };
  expect(partsOf('practice', row)).toEqual(['right 20', 'wrong 40', 'not answered 40']);
  expect(partsOf('test', row)).toEqual(['right 25', 'wrong 50', 'not answered 25']);
  // Without a correctCount the answers of the test can't be split, so there are no segments.
  expect(partsOf('test', { ...practice, ...tested(40) })).toBeUndefined();
  expect(partsOf('test', practice)).toBeUndefined();
  // An empty row has a total of 0, which would otherwise be the divisor of the percentages.
  expect(partsOf('practice', {})).toBeUndefined();
  expect(partsOf('mastery', row)).toBeUndefined();
});

test('colours let more of a light card through', () => {
  const mastery = masteryOf(tested(80));
  expect(lensBandDef('test', mastery, true)?.fill).toBe('rgba(16,185,129,0.6)');
  expect(lensBandDef('test', mastery, false)?.fill).toBe('rgba(16,185,129,0.3)');
  expect(lensBandDef('mastery', mastery, true)).toBeNull();
});

test('counts the entries of each band, also where there are none', () => {
  // The shares are 1, 0.975 and 0.075: two reach 0.9 and one falls below 0.6.
  const masteries = [practised(40), practised(39), practised(3)].map(masteryOf);
  expect(summarizeLens('practice', masteries)).toEqual({ done: 2, most: 0, some: 1, none: 0 });
  expect(summarizeLens('practice', [])).toEqual({ done: 0, most: 0, some: 0, none: 0 });
});
