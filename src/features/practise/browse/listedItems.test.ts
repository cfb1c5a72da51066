/*
 * Checks the order and selection that listedItems gives for a level, and when isDone treats an
 * entry as done. One level of five subjects with fixed figures serves the filter and sort cases,
 * which compare the titles joined into one string. The cases for isDone build their own small
 * tree.
 */
import { isDone } from '../../../syllabus/progress';
import { DEFAULT_BROWSE_FILTERS, type BrowseFilterState } from './browseFilters';
import { figuresOf } from './levelFigures';
import { listedItems } from './listedItems';
import { openLevel } from './openLevel';
import type { OwnProgress } from './ownProgress';

/**
 * This is the order of the syllabus, which shows again wherever a sort finds two entries equal.
 * "New" gets no row below, while "Blank" gets one with 0 attempts; both must count as untouched.
 */
const titles = ['New', 'Weak', 'Tested', 'Strong', 'Blank'];
const categories = {
  subject: titles.map((mainTopic) => ({ mainTopic, topics: [] })),
  exam: [],
};
const level = openLevel('subject', categories, {});
const row = (subject: string, attempted: number, accuracy: number, totalQuestions: number) => ({
  subject,
  attempted,
  accuracy,
  totalQuestions,
});
const figures = figuresOf(level, [
  row('weak ', 10, 30, 10),
  { ...row('Tested', 10, 60, 50), tested: 1 },
  row('Strong', 40, 90, 50),
  row('Blank', 0, 0, 90),
]);
/**
 * A tick's key consists of the level, subject, chapter and subtopic, with unused places left
 * empty.
 */
const known: OwnProgress = { ticked: new Set(['subject|Weak||']), pinned: new Map(), figures };

const shown = (filters: Partial<BrowseFilterState>, own: OwnProgress | null) =>
  listedItems(level.items, { ...DEFAULT_BROWSE_FILTERS, ...filters }, own)
    .map(({ title }) => title)
    .join(' ');

// Weak and Tested both have 10 answers, so their 10 and 50 questions decide: Tested leads under
// "most" and "least" alike. By accuracy, New and Blank are equal and stay last in both directions.
test.each<[Partial<BrowseFilterState>, string]>([
  [{}, 'New Weak Tested Strong Blank'],
  [{ filter: 'ticked' }, 'Weak'],
  [{ filter: 'unticked' }, 'New Tested Strong Blank'],
  [{ modeFilter: 'tested' }, 'Tested'],
  [{ modeFilter: 'practice' }, 'Weak Strong'],
  [{ modeFilter: 'untouched' }, 'New Blank'],
  // Equal numbers of answers: the larger entry first, either way.
  [{ perfSort: 'most' }, 'Strong Tested Weak Blank New'],
  [{ perfSort: 'least' }, 'Blank New Tested Weak Strong'],
  // Without answers there is no accuracy to go by.
  [{ perfSort: 'high' }, 'Strong Tested Weak New Blank'],
  [{ perfSort: 'low' }, 'Weak Tested Strong New Blank'],
])('%p shows %s', (filters, expected) => expect(shown(filters, known)).toBe(expected));

// Ticks work upwards: a chapter is done when its subtopics are, and the subject once chapter B is
// ticked too. They don't work downwards, so ticking the subject leaves its first chapter open.
test.each([
  ['all subtopics of one chapter', ['A|A1', 'A|A2'], false, true],
  ['one of its subtopics', ['A|A1'], false, false],
  ['all of them, and a chapter without any', ['A|A1', 'A|A2', 'B|'], true, true],
  ['itself as a whole', ['|'], true, false],
  ['nothing', [], false, false],
])('done with %s ticked: the subject, its first chapter', (_, keys, subject, chapter) => {
  const subTopics = ['A1', 'A2'].map((subTopicTitle) => ({ subTopicTitle }));
  const topics = [{ topicTitle: 'A', subTopics }, { topicTitle: 'B' }];
  const tree = { subject: [{ mainTopic: 'Law', topics }], exam: [] } as never;
  const ticked = new Set(
    keys.map((key) => {
      const [topic, subTopic] = key.split('|');
      // The deepest title present sets the level: "A|A1" becomes "subtopic|Law|A|A1", and "B|"
      // becomes "topic|Law|B|".
      return `${subTopic ? 'subtopic' : topic ? 'topic' : 'subject'}|Law|${topic}|${subTopic}`;
    }),
  );
  const [law] = openLevel('subject', tree, {}).items;
  const [first] = openLevel('subject', tree, { main: 'Law' }).items;
  expect([isDone(law!, ticked), isDone(first!, ticked)]).toEqual([subject, chapter]);
});

test('pins lead every sort', () => {
  const pinned = new Map([
    ['subject|Blank||', 1],
    ['subject|New||', 2],
  ]);
  // The pin with the higher number leads, and the unpinned entries follow by rising accuracy.
  // Without pins, New and Blank would come last.
  expect(shown({ perfSort: 'low' }, { ...known, pinned })).toBe('New Blank Weak Tested Strong');
});

test('what is not known hides nothing and sorts nothing', () => {
  const all = titles.join(' ');
  const unknown = { ticked: null, pinned: null, figures: null };
  const filters = { filter: 'ticked', modeFilter: 'tested', perfSort: 'low' } as const;
  expect(shown(filters, unknown)).toBe(all);
  expect(shown(filters, null)).toBe(all);
  // Known ticks filter on their own, while the mode filter and the sort wait for the figures.
  expect(shown(filters, { ...unknown, ticked: known.ticked })).toBe('Weak');
});
