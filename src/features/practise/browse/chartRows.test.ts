/*
 * Checks how chart rows are ranked, which figures they carry and what a press on them opens. The
 * first two tests share one level of five subjects and its figures, matched by name; the last
 * builds its own rows for the ranking across the syllabus.
 */
import type { PerfSort } from './browseFilters';
import { levelRows, performerRows } from './chartRows';
import { figuresOf } from './levelFigures';
import { openLevel } from './openLevel';

/**
 * This order matters: entries that tie in a sort must keep it.
 */
const open = openLevel(
  'subject',
  {
    subject: ['Untouched', 'Half', 'Good', 'Best', 'New'].map((mainTopic) => ({ mainTopic })),
    exam: [],
  },
  {},
);
/**
 * 79.6 and 80.4 both round to 80, so Good and Best tie on accuracy as well as on their 4 answers.
 * Untouched has a row without answers, and New has no row at all.
 */
const figures = figuresOf(open, [
  { subject: 'Half', accuracy: 50, attempted: 8, correct: 4, totalQuestions: 10 },
  { subject: 'Good', accuracy: 79.6, attempted: 4, correct: 3, totalQuestions: 10 },
  { subject: 'Best', accuracy: 80.4, attempted: 4, correct: 3, wrong: 0, unattempted: 2 },
  { subject: 'Untouched', accuracy: 0, attempted: 0, totalQuestions: 10 },
]);

// Entries without answers come last under both accuracy sorts, but first under "least", where 0 is
// the lowest count.
test.each<[PerfSort, string]>([
  ['default', 'Good Best Half Untouched New'],
  ['high', 'Good Best Half Untouched New'],
  ['low', 'Half Good Best Untouched New'],
  ['most', 'Half Good Best Untouched New'],
  ['least', 'Untouched New Good Best Half'],
])('the level under the sort "%s"', (sort, names) => {
  const rows = levelRows(open.items, figures, sort);
  expect(rows.map(({ name }) => name).join(' ')).toBe(names);
});

test('the service’s own counts of an entry hold over those worked out', () => {
  // Good has no counts of its own: 4 - 3 gives 1 wrong and 10 - 4 gives 6 undone. Best brings 0
  // and 2, which replace the derived values.
  const [good, best] = levelRows(open.items, figures, 'high');
  expect(good!.stats).toMatchObject({ acc: 80, wrong: 1, undone: 6 });
  expect(best!.stats).toMatchObject({ acc: 80, wrong: 0, undone: 2 });
});

test('a ranked topic or subtopic names its place and opens its questions', () => {
  const topic = { mainTopic: 'Polity', topic: 'Rights', totalQuestions: 9, totalAttempted: 5 };
  const counts = { totalQuestions: 9, attempted: 5, correct: 2, wrong: 3 };
  const place = { mainTopic: 'Polity', topic: 'Rights', ...counts };

  // The row has no wrong count and no type: 5 - 2 gives the 3 expected, and the type falls back to
  // "subject".
  const row = { ...topic, totalCorrect: 2 };
  expect(performerRows([row], 'topics')[0]).toMatchObject({
    name: 'Rights',
    subtitle: 'Polity',
    opens: { target: { ...place, level: 'topic', type: 'subject', title: 'Rights' } },
  });
  const source = { type: 'exam' as const, subTopicId: 'a1', collectionName: 'Paper I' };
  expect(performerRows([{ ...row, ...source, subTopic: 'Writs' }], 'subtopics')[0]).toMatchObject({
    name: 'Writs',
    subtitle: 'Rights • Polity',
    opens: { target: { ...place, ...source, level: 'subtopic', title: 'Writs' } },
  });
});
