/*
 * Pins down how deriveMastery turns a row of figures into a state and an advised action, and what
 * buildTestLine and engagementOfRow make of tests and attempts. The cases combine a few builders
 * by spreading: one part supplies practice figures, another a single test or a summary over
 * chapters. Ages and reviews are measured from one fixed time, so the results don't depend on the
 * day of the run.
 */
import {
  buildTestLine,
  deriveMastery,
  engagementOfRow,
  type Engagement,
  type FiguresRow,
  type MasteryState,
} from './mastery';

const now = Date.parse('2026-06-15T12:00:00Z');
/**
 * Days count from the fixed time, negative ones into the past; a day has 86,400,000 ms.
 */
const at = (days: number) => new Date(now + days * 86_400_000).toISOString();

const practised = (
  totalQuestions: number,
  attempted: number,
  correct: number,
  clean = 0,
): FiguresRow => ({ totalQuestions, attempted, correct, clean });

/**
 * By default the test is from today with its 20 questions answered; 12 unanswered ones make it 8
 * of 20.
 */
const tested = (percentageScore: number, daysAgo = 0, unattemptedCount = 0): FiguresRow => ({
  lastTest: { totalQuestions: 20, unattemptedCount, percentageScore, createdAt: at(-daysAgo) },
});
/** Tests over three chapters, unless stated otherwise. */
const summed = (testSummary: FiguresRow['testSummary']): FiguresRow => ({
  testSummary: { chapters: 3, tested: 3, incomplete: 0, latestAt: at(0), ...testSummary },
});

/**
 * 16 of 20 right is 80%, with 12 of them clean: good enough for "solid", not for "mastered".
 */
const solid = practised(20, 20, 16, 12);
/**
 * One question is still open; 18 of 19 right is 94.7%, shown as 95%.
 */
const mastered = practised(20, 19, 18, 18);

// "Solid" begins at 12 of 20 attempted (60%) and 9 of 12 right (75%); 11 of 20 is still
// "learning". The advice for "learning" names the larger gap in these cases: 9 unseen against 2
// wrong asks for practice, 12 wrong against 5 unseen for fixing. A row's own unattempted number
// goes before the difference: with 1 instead of 10 - 5, the 2 wrong ones prevail.
describe('the first rule that holds decides', () => {
  test.each<[row: FiguresRow | undefined, state: MasteryState, action: string]>([
    [undefined, 'unseen', 'Start — read this first'],
    // A due review comes before everything else, and poor practice before any test.
    [{ ...mastered, due: 2 }, 'due', 'Review 2 due'],
    [{ ...practised(10, 10, 4), due: 1 }, 'due', 'Review 1 due'],
    [{ ...practised(10, 10, 4), ...tested(90) }, 'shaky', 'Re-read, then retry the 6 you missed'],
    [{ ...solid, ...tested(40) }, 'shaky', 'Practice says 80%, the test said 40% — retake it'],
    [{ ...mastered, ...tested(49.4) }, 'shaky', 'Practice says 95%, the test said 49% — retake it'],
    // Mastered, whatever a passable or an old test says.
    [{ ...mastered, ...tested(60) }, 'mastered', 'Known cold'],
    [{ ...mastered, ...tested(10, 31) }, 'mastered', 'Known cold'],
    [practised(20, 18, 18, 16), 'solid', 'Ready — take the timed test'],
    // The exact thresholds of "solid" count as solid.
    [practised(20, 12, 9), 'solid', 'Ready — take the timed test'],
    [practised(20, 11, 9), 'learning', 'Practice 9 unseen'],
    [practised(30, 15, 12), 'learning', 'Practice 15 unseen'],
    [practised(30, 25, 13), 'learning', 'Fix the 12 you got wrong'],
    [practised(10, 10, 6, 4), 'learning', 'Fix the 4 you got wrong'],
    [{ ...practised(10, 5, 3), unattempted: 1 }, 'learning', 'Fix the 2 you got wrong'],
    [{ ...solid, ...tested(75) }, 'solid', 'Tested 75% — keep it warm'],
    [{ ...solid, ...tested(74) }, 'solid', 'Tested 74% — retake the test'],
  ])('%j is %s: %s', (row, state, action) => {
    expect(deriveMastery(row, { now })).toMatchObject({ state, action });
  });

  // The sample is limited to 10 and to the questions there are; a total of 0 gives 10 as well.
  test.each([
    [4, 4],
    [0, 10],
    [25, 10],
  ])('read, of %i questions: %i prove it', (totalQuestions, sample) => {
    expect(deriveMastery({ totalQuestions }, { isStudied: true, now })).toMatchObject({
      state: 'read',
      label: 'Untested',
      action: `You've read it — ${sample} questions to prove it`,
    });
  });
});

// The state stays "solid" throughout, so just the advice shows whether the test counted. A test
// counts up to and including 30 days, and with at least half its questions answered: 10 of 20 is
// enough, 8 is not. An average over 2 of 3 chapters gives no advice, and 200 / 3 is rounded to 67.
test.each<[name: string, tests: FiguresRow, action: string]>([
  ['of exactly 30 days', tested(80, 30), 'Tested 80% — keep it warm'],
  ['older than that', tested(40, 31), 'Ready — take the timed test'],
  ['half answered', tested(80, 0, 10), 'Tested 80% — keep it warm'],
  ['left before', tested(20, 0, 12), 'Test left at 8/20 — finish it'],
  ['left long ago', tested(20, 31, 12), 'Ready — take the timed test'],
  ['of all chapters', summed({ avgScore: 200 / 3 }), 'Tested 67% — retake the test'],
  ['of some chapters', summed({ avgScore: 20, tested: 2 }), 'Ready — take the timed test'],
  ['one left', summed({ avgScore: 20, incomplete: 1 }), '1 test left unfinished'],
  ['two left', summed({ avgScore: null, incomplete: 2 }), '2 tests left unfinished'],
  [
    'of one chapter, no details',
    summed({ chapters: 1, avgScore: 20 }),
    'Ready — take the timed test',
  ],
])('solid practice with a test %s', (_, tests, action) => {
  // The builders set different keys, so the spread adds the test and leaves the practice figures
  // alone.
  expect(deriveMastery({ ...solid, ...tests }, { now })).toMatchObject({ state: 'solid', action });
});

// The calendar day decides, not the hours left: 0.25 days is 6 hours, half past eleven the same
// evening, while 0.3 days is past midnight. A review that is overdue by 3 days is shown as today.
test.each([
  [-3, 'Known · review today'],
  // It is half past five in the afternoon.
  [0.25, 'Known · review today'],
  [0.3, 'Known · review tomorrow'],
  [1, 'Known · review tomorrow'],
  [5, /^Known · review .*20/],
])('the next review in %d days', (days, action) => {
  const { action: shown } = deriveMastery({ ...mastered, nextReviewAt: at(days) }, { now });
  // Five days on is the 20th; the pattern checks the day and leaves the rest of the date format
  // open.
  expect(shown).toEqual(typeof action === 'string' ? action : expect.stringMatching(action));
});

test('figures that contradict each other, or are none, give no impossible ones', () => {
  // Each figure is held within the others: coverage stops at 1, known at the 6 correct, and
  // unattempted at 0. Wrong is 8 - 6 = 2, so the bar totals 6 + 0 + 2 + 0 = 8.
  const odd = { totalQuestions: 5, attempted: 8, correct: 6, clean: 7, unattempted: -3 };
  expect(deriveMastery(odd, { now })).toMatchObject({
    coverage: 1,
    known: 6,
    softRight: 0,
    wrong: 2,
    unattempted: 0,
    barTotal: 8,
  });
  // The type forbids such values, hence the cast. Null and text must count as missing, so that the
  // record equals that of no row at all.
  const none = { totalQuestions: null, attempted: 'many', lastTest: null } as unknown as FiguresRow;
  expect(deriveMastery(none, { now })).toEqual(deriveMastery(undefined, { now }));
});

test('the answers of a test come from its summary, else from the last test, else from nowhere', () => {
  // 17 right answers contradict the 15 that were given, so the count is cut to 15 and none are
  // left as wrong.
  const lastTest = { ...tested(40, 0, 5).lastTest, correctCount: 17 };
  const answersOf = (row: FiguresRow) => deriveMastery(row, { now }).testCounts;
  // Only the 15 answered questions can be right.
  expect(answersOf({ lastTest })).toEqual({ correct: 15, wrong: 0, unattempted: 5 });
  const summary = summed({ correct: 30, wrong: 9, unattempted: 1 });
  expect(answersOf({ lastTest, ...summary })).toEqual({ correct: 30, wrong: 9, unattempted: 1 });
  // A score alone doesn't tell right from wrong answers: the result is null, not zeros.
  expect(answersOf(tested(40))).toBeNull();
});

// A single score of 49.5 takes the tone of the 50 it is shown as, but an average of 74.6 reads 75%
// and keeps the tone below 75. Days turn into months at 30. The advice to retest appears at 40 and
// 65 days, not at 30, and gives way to the note on an unfinished test. With 3 tested and 1
// incomplete, 2 chapters are counted.
test.each<[row: FiguresRow, line: string | null, tone: string | undefined]>([
  [{}, null, undefined],
  [summed({ tested: 0 }), null, undefined],
  [tested(49.5), 'Last test 50% · today', 'warn'],
  [tested(75, 1), 'Last test 75% · yesterday', 'good'],
  [tested(49, 29), 'Last test 49% · 29d ago', 'bad'],
  [tested(80, 30), 'Last test 80% · 1mo ago', 'good'],
  [tested(80, 65), 'Last test 80% · 2mo ago · retest', 'good'],
  [tested(80, 65, 12), 'Last test 80% · 2mo ago · only 8/20 answered', 'good'],
  [
    summed({ chapters: 1, tested: 1, latestScore: 30 }),
    'Last test 30% · today · unfinished',
    'bad',
  ],
  [
    summed({ tested: 2, incomplete: 2, avgScore: null, latestScore: 51 }),
    'Tests 51% · 2 of 3 chapters · unfinished',
    'warn',
  ],
  [summed({ tested: 2, avgScore: 74.6 }), 'Tests 75% · 2 of 3 chapters', 'warn'],
  [summed({ avgScore: 80, incomplete: 1 }), 'Tests 80% · 2 of 3 chapters · 1 unfinished', 'good'],
  [summed({ avgScore: 80, latestAt: at(-40) }), 'Tests 80% · 3 of 3 chapters · retest', 'good'],
])('the tests of %j in one line', (row, expected, tone) => {
  const line = buildTestLine(deriveMastery(row, { now }));
  // A missing suffix or warning is dropped, so no stray separator is left; without tests the line
  // stays null.
  const shown =
    line && [`${line.label} ${line.score}%`, line.suffix, line.warn].filter(Boolean).join(' · ');
  expect(shown).toBe(expected);
  expect(line?.tone).toBe(tone);
});

// A test outweighs practice, and a last test counts even with a score of 0 and no tested number.
test.each<[row: FiguresRow | undefined, engagement: Engagement]>([
  [undefined, 'untouched'],
  [{ attempted: 0, tested: 0 }, 'untouched'],
  [{ attempted: 1, tested: 0 }, 'practice'],
  [{ attempted: 1, tested: 1 }, 'tested'],
  [tested(0), 'tested'],
])('%j counts as %s', (row, engagement) => {
  expect(engagementOfRow(row)).toBe(engagement);
});
