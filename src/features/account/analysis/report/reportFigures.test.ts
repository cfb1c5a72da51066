/*
 * Checks how a report becomes figures, trends, bars and subject rows, for both bases. Many cases
 * leave fields out on purpose, since the service may do so, and expect 0, null or undefined
 * depending on the function. The trends are also computed for two days, one after the period and
 * one within it.
 */
import {
  bucketsOf,
  effectiveBasis,
  figuresOf,
  hasActivity,
  subjectOutcomes,
  trendsOf,
  type Report,
} from './reportFigures';

/**
 * The cast lets a test pass just the fields it is about.
 */
const reportOf = (report: object) => report as Report;
const marks = (attempted: number, accuracy: number) => ({ attempted, accuracy });

// From 8 to 20 questions is 12 / 8, or 150%. From 8 to 7 is -12.5%, which rounds up to -12, and
// 54.5 after 60 is -5.5 points, which becomes -5. With 4 answers on either side there is no trend
// in accuracy.
test.each([
  // questions and accuracy now, both before; the trends of both after the period, and during it
  [marks(20, 55), marks(8, 60), [150, -5], [150, undefined]],
  // Halves are rounded up, also below zero.
  [marks(7, 54.5), marks(8, 60), [-12, -5], [undefined, undefined]],
  [marks(7, 65), marks(8, 60), [-12, 5], [undefined, 5]],
  [marks(4, 100), marks(8, 60), [-50, undefined], [undefined, undefined]],
  [marks(20, 55), marks(4, 0), [400, undefined], [400, undefined]],
  [marks(20, 55), marks(0, 0), [undefined, undefined], [undefined, undefined]],
  [marks(0, 0), marks(8, 60), [-100, undefined], [undefined, undefined]],
  [marks(20, 55), undefined, [undefined, undefined], [undefined, undefined]],
])('%j after %j', (summary, previous, over, running) => {
  // The key is December 2026, so Jan 1 lies after the period and Dec 31 still within it. A running
  // period hides its falls, because it isn't complete yet, but shows its gains.
  const trendsOn = (today: string) => {
    const { questions, accuracy } = trendsOf(
      reportOf({ summary, previous }),
      'attempts',
      '2026-12',
      today,
    );
    return [questions, accuracy];
  };
  expect(trendsOn('2027-01-01')).toEqual(over);
  expect(trendsOn('2026-12-31')).toEqual(running);
});

test('single questions are compared with single questions; tests and focus stay as they are', () => {
  const summary = {
    ...marks(20, 55),
    unique: marks(10, 70),
    tests: { count: 3 },
    focus: { seconds: 90 },
  };
  const previous = { ...marks(40, 80), tests: 2, focusSeconds: 60 };
  const trendsAfter = (before: object) =>
    trendsOf(reportOf({ summary, previous: before }), 'unique', '2026-12', '2027-01-01');
  const same = { tests: 50, focus: 50 };
  // By question, 5 grew to 10, which is 100%, and 60 to 70 is 10 points. Tests went from 2 to 3
  // and focus from 60 to 90 seconds, both 50%.
  expect(trendsAfter({ ...previous, unique: marks(5, 60) })).toEqual({
    ...same,
    questions: 100,
    accuracy: 10,
  });
  // Without counts by question in the previous period, the two trends are undefined, and `toEqual`
  // treats such a field as missing.
  expect(trendsAfter(previous)).toEqual(same);
});

test('an answer without single questions counts all of them', () => {
  const summary = { ...marks(20, 55), correct: 11, wrong: 9 };
  expect(effectiveBasis(reportOf({ summary }), 'unique')).toBe('attempts');
  expect(figuresOf(reportOf({ summary }), 'attempts')).toEqual(summary);
  expect(figuresOf(reportOf({}), 'attempts')).toBeNull();
  const empty = { ...marks(0, 0), correct: 0, wrong: 0 };
  // An empty `unique` still counts as present, so its figures are zeros and don't fall back to all
  // attempts.
  expect(figuresOf(reportOf({ summary: { ...summary, unique: {} } }), 'unique')).toEqual(empty);
});

test('a bar counts by the basis, and remembers all answers', () => {
  const bucket = { key: 0, attempted: 20, correct: 11, wrong: 9, tests: 1 };
  const unique = { uniqueAttempted: 10, uniqueCorrect: 7, uniqueWrong: 3 };
  // The service may leave out zeros: a chart of them must still have a height.
  const buckets = [{ ...bucket, ...unique }, bucket, { key: 1 }];
  // The second bar has no counts by question: it drops to 0 but keeps its 20 raw answers. The
  // third has nothing but a key and gets all its zeros from the defaults.
  const counted = bucketsOf(reportOf({ buckets }), 'day', 'unique');
  expect(counted).toMatchObject([
    { key: 0, label: '12A', attempted: 10, correct: 7, wrong: 3, rawAttempted: 20, tests: 1 },
    { attempted: 0, correct: 0, wrong: 0, rawAttempted: 20 },
    { rawAttempted: 0, focusSeconds: 0, tests: 0, testCorrect: 0, testWrong: 0 },
  ]);
});

test('the subjects with the most wrong answers are listed, eight of them', () => {
  const subject = (name: string, attempted: number, correct: number) => ({
    type: 'subject',
    name,
    attempted,
    correct,
    accuracy: 0,
    uniqueAttempted: 2,
    uniqueCorrect: name === 'Polity' ? 0 : 3,
  });
  // History and Economy both have 3 wrong, so Economy goes first with its 50 answers against 40.
  // "None" has no answers and is dropped, and of the seven others just five fit into the eight
  // places.
  const subjects = [
    ...[9, 9, 9, 9, 9, 9, 9].map((attempted, index) => subject(`S${index}`, attempted, 9)),
    subject('History', 40, 37),
    subject('Polity', 10, 5),
    subject('Economy', 50, 47),
    subject('None', 0, 0),
  ];
  const namesIn = (basis: 'attempts' | 'unique') =>
    subjectOutcomes(reportOf({ subjects }), basis).map(({ name, wrong }) => `${name} ${wrong}`);
  const rest = ['S0 0', 'S1 0', 'S2 0', 'S3 0', 'S4 0'];
  expect(namesIn('attempts')).toEqual(['Polity 5', 'Economy 3', 'History 3', ...rest]);
  // By question, each subject has 2 answers. Polity has none right, so 2 are wrong. The others
  // have 3 right of 2, which is held at 0 wrong instead of -1, and these ties keep their given
  // order.
  expect(namesIn('unique').slice(0, 2)).toEqual(['Polity 2', 'S0 0']);
});

// One count above 0 is enough, even with no questions answered. `activeBuckets` isn't among the
// counts looked at, so on its own it doesn't make a period active.
test.each([
  [{ revisionsDone: 1 }, true],
  [{ attempted: 0, dailyQuiz: { sessions: 1 } }, true],
  [{ focus: { seconds: 1 } }, true],
  [{ attempted: 0, activeBuckets: 3 }, false],
  [undefined, false],
])('%j is activity: %s', (summary, isActive) => {
  expect(hasActivity(reportOf({ summary }))).toBe(isActive);
});
