/*
 * Checks which tab opens for a stored choice, and which rows listRows gives for a view. Each view
 * is compared as lines of text, with dashes for the depth, so that order, nesting and fillers show
 * at a glance.
 */
import { GASES, INDUS, subjects } from '../../../../jest/sampleSyllabus';
import { rowIdsOf } from '../../../syllabus/outline';
import { listRows, type SyllabusRow, type SyllabusView } from './listRows';
import { openTab } from './trackerSettings';

// A stored tab is used only if it has entries; otherwise the other one opens. An unknown value or
// none at all falls back to subjects.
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
 * Includes a subtopic's position, to show that filtering doesn't number them anew: Vedas stays 2
 * when Indus is hidden.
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
 * The cases below give only what differs from this view.
 */
const closed: SyllabusView = { search: '', filter: 'all', openRows: new Set(), ticked: new Set() };
const everything = new Set(rowIdsOf(subjects));

// Heat is open in the second case but doesn't show, as Science around it is closed. In the "done"
// case its own key is ticked, yet it isn't listed: a chapter with subtopics is judged by theirs,
// and Gases is not ticked.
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
  // The ids become React keys, so two equal ones would mix up rows, fillers included.
  expect(new Set(rows.map(({ id }) => id)).size).toBe(rows.length);
});
