/*
 * Checks the rules behind the syllabus list: how a mark is keyed, what counts as a unit, how ticks
 * become a state and a tint, which tab opens and which rows are listed. One small tree is turned
 * into an outline once, and the progress and list cases all read that outline, so a change to the
 * tree moves expected keys, counts and rows together.
 */
import type { CategoryMain } from '../../api/shapes/auth';
import { percentOf } from '../../core/percent';
import { listRows, type SyllabusRow, type SyllabusView } from './listRows';
import { outlineOf, rowIdsOf, unitsOf } from './outline';
import { countTicked, progressTint, tickStateOf } from './progress';
import { studyProgressKey } from './studyProgressKey';
import { openTab } from './trackerSettings';

/**
 * Gives a chapter a list of subtopics. 'Sources' is written out by hand below because it has no
 * such field at all.
 */
const chapter = (topicTitle: string, ...titles: string[]) => ({
  topicTitle,
  subTopics: titles.map((subTopicTitle) => ({ subTopicTitle })),
});
const tree: CategoryMain[] = [
  {
    mainTopic: 'History',
    topics: [chapter('Ancient', 'Indus', 'Vedas', 'Maurya'), { topicTitle: 'Sources' }],
  },
  { mainTopic: 'Science', topics: [chapter('Numbers', 'Applied Maths'), chapter('Heat', 'Gases')] },
  { mainTopic: 'Essay' },
];
const subjects = outlineOf('subject', tree);
const [history] = subjects;
const [ancient] = history!.children;

const INDUS = 'subtopic|History|Ancient|Indus';
const GASES = 'subtopic|Science|Heat|Gases';

// A key has four parts joined by bars, and a part that doesn't apply stays empty. Titles go in
// untouched: ' A|b ' keeps its blanks and its own bar, so splitting a key at the bars doesn't
// reliably give the titles back.
test.each([
  [{ level: 'subject', mainTopic: 'History' }, 'subject|History||'],
  [
    { level: 'topic', mainTopic: 'History', topic: 'Ancient', subTopic: null },
    'topic|History|Ancient|',
  ],
  [{ level: 'subtopic', mainTopic: ' A|b ', topic: 'C', subTopic: 'd' }, 'subtopic| A|b |C|d'],
] as const)('%j is named %s', (mark, key) => {
  expect(studyProgressKey(mark)).toBe(key);
});

// Sources has no subtopics and so is a unit itself, but it has no row id, as nothing opens below
// it. Essay is the reverse: a row id and no unit.
test('progress counts subtopics, and chapters that have none', () => {
  expect(unitsOf(subjects)).toEqual([
    INDUS,
    'subtopic|History|Ancient|Vedas',
    'subtopic|History|Ancient|Maurya',
    'topic|History|Sources|',
    'subtopic|Science|Numbers|Applied Maths',
    GASES,
  ]);
  expect(rowIdsOf(subjects)).toEqual([
    'subject|s|History',
    'subject|t|History|Ancient',
    'subject|s|Science',
    'subject|t|Science|Numbers',
    'subject|t|Science|Heat',
    'subject|s|Essay',
  ]);
});

// The chapter's own key is not among its units, so ticking it alone counts 0 and still gives true.
// All 3 of 3 subtopics without that key give false, not 'mixed'.
test.each([
  ['nothing', [], 0, false],
  ['one subtopic', [INDUS], 1, 'mixed'],
  ['all subtopics', ancient!.units, 3, false],
  ['the chapter itself', ['topic|History|Ancient|'], 0, true],
] as const)('a chapter with %s ticked', (_case, keys, count, state) => {
  const ticked = new Set<string>(keys);
  expect(countTicked(ancient!.units, ticked)).toBe(count);
  expect(tickStateOf(ancient!, count, ticked)).toBe(state);
});

// The rows sit on the edges: 0 of 0 is 0 and not NaN, 39 is amber where 40 is indigo, and 159 of
// 200 is 79.5, which rounds up to 80 and turns emerald.
test.each([
  [0, 0, 0, 'amber'],
  [39, 100, 39, 'amber'],
  [40, 100, 40, 'indigo'],
  [159, 200, 80, 'emerald'],
  // As a fraction times a hundred it would be a little less than a half.
  [23, 40, 58, 'indigo'],
])('%d of %d is %d percent, in %s', (count, total, percent, tint) => {
  expect(percentOf(count, total)).toBe(percent);
  expect(progressTint(percent)).toBe(tint);
});

// A choice holds only while its tab has something to show; otherwise the other tab opens. Null and
// an unknown word lead to 'subject'.
test.each([
  [null, true, true, 'subject'],
  ['exam', true, true, 'exam'],
  ['exam', true, false, 'subject'],
  ['subject', false, true, 'exam'],
  ['other', true, true, 'subject'],
])('with %s chosen, subjects %s and exams %s, %s opens', (chosen, hasSubjects, hasExams, tab) => {
  expect(openTab(chosen, hasSubjects, hasExams)).toBe(tab);
});

/**
 * The dashes show the depth. The position is printed as well, to prove that a filter keeps the
 * numbering: Vedas stays 2 when Indus is hidden.
 */
function line(row: SyllabusRow): string {
  switch (row.kind) {
    case 'subject':
      return row.subject.title;
    case 'topic':
      return `- ${row.topic.title}`;
    case 'subTopic':
      return `-- ${row.subTopic.position} ${row.subTopic.title}`;
    case 'none':
      return row.isChapter ? '-- none' : '- none';
  }
}

/**
 * Each case spreads its own fields over this view. The sets are shared by the cases, so listRows
 * must leave them unchanged.
 */
const closed: SyllabusView = { search: '', filter: 'all', openRows: new Set(), ticked: new Set() };
const everything = new Set(rowIdsOf(subjects));

// A search shows its hits without any open row. Filters go by units: a tick on the chapter Heat
// doesn't make Gases done, so Science is missing from the done list. Essay has no unit and is
// missing from both filtered lists. Search and filter must both hold: Vedas is found but not done,
// which leaves nothing.
test.each<[string, Partial<SyllabusView>, string[]]>([
  ['closed', {}, ['History', 'Science', 'Essay']],
  [
    'with open rows',
    { openRows: new Set(['subject|s|History', 'subject|t|Science|Heat', 'subject|s|Essay']) },
    ['History', '- Ancient', '- Sources', 'Science', 'Essay', '- none'],
  ],
  [
    'searched for a subtopic, with blanks and in capitals',
    { search: ' MATHS ' },
    ['Science', '- Numbers', '-- 1 Applied Maths'],
  ],
  [
    'searched for a subject, whose title alone lists no subtopic',
    { search: 'history' },
    ['History', '- Ancient', '-- none', '- Sources'],
  ],
  ['searched for a chapter', { search: 'heat' }, ['Science', '- Heat', '-- 1 Gases']],
  [
    'with what is done',
    { filter: 'done', openRows: everything, ticked: new Set([INDUS, 'topic|Science|Heat|']) },
    ['History', '- Ancient', '-- 1 Indus'],
  ],
  [
    'with what is pending',
    {
      filter: 'pending',
      openRows: everything,
      ticked: new Set([INDUS, GASES, 'topic|History|Sources|']),
    },
    [
      'History',
      '- Ancient',
      '-- 2 Vedas',
      '-- 3 Maurya',
      'Science',
      '- Numbers',
      '-- 1 Applied Maths',
    ],
  ],
  ['searched for what is done', { search: 'vedas', filter: 'done', ticked: new Set([INDUS]) }, []],
])('the list %s', (_case, view, lines) => {
  const rows = listRows(subjects, { ...closed, ...view });
  expect(rows.map(line)).toEqual(lines);
  // Two rows with the same id would merge in the set and make it smaller than the list.
  expect(new Set(rows.map(({ id }) => id)).size).toBe(rows.length);
});
