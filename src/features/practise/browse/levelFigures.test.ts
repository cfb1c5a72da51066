/*
 * Checks which rows figuresOf keeps for an open level, which of them rowOf finds for an entry, and
 * what sumOf adds up. The attempted numbers serve as marks to tell the rows apart.
 */
import type { CategoryTree } from '../../../api/shapes/auth';
import { figuresOf, rowOf, sumOf } from './levelFigures';
import type { FiguresRow } from './mastery';
import { openLevel, type BrowsePath } from './openLevel';

/**
 * The same chapter stands under both subjects and the exam, so its title doesn't say where a row
 * belongs.
 */
const chapter = { topicTitle: 'Introduction', subTopics: [{ subTopicTitle: 'Basics' }] };
const history = { mainTopic: 'History', topics: [chapter] };
const categories = {
  subject: [history, { ...history, mainTopic: 'Economy' }],
  exam: [history],
} as CategoryTree['categories'];

const levelAt = (path: BrowsePath, scope: 'subject' | 'exam' = 'subject') =>
  openLevel(scope, categories, path);

// The last column lists the attempted numbers of the rows kept. A row without a type passes as a
// subject at the top level, and below it a missing type or subject excludes nothing.
test.each<[string, BrowsePath, FiguresRow[], number[]]>([
  [
    'subjects and exams can have one title',
    {},
    [
      { subject: 'History', attempted: 1 },
      { subject: 'History', type: 'exam', attempted: 2 },
    ],
    [1],
  ],
  [
    'chapters of one title stand in several subjects',
    { main: 'Economy', topic: 'Introduction' },
    [
      { subTopic: 'Basics', mainTopic: 'History', attempted: 1 },
      { subTopic: 'Basics', mainTopic: 'Economy', type: 'exam', attempted: 2 },
      { subTopic: ' basics ', mainTopic: 'economy ', type: 'subject', attempted: 3 },
    ],
    [3],
  ],
  [
    'a row that names no subject counts, and the later one wins',
    { main: 'History' },
    [
      { topicName: 'Introduction', attempted: 1 },
      { topic: 'Introduction', attempted: 2 },
      { topicName: 'Another chapter', topic: 'Introduction', attempted: 3 },
    ],
    [1, 2, 3],
  ],
])('%s', (_case, path, rows, counted) => {
  const open = levelAt(path);
  const figures = figuresOf(open, rows);
  expect(figures.rows.map(({ attempted }) => attempted)).toEqual(counted);
  // With two rows of one name the map holds the later, hence counted[1]. The third row of the last
  // case is filed under its topicName, which goes before topic, so it doesn't replace that one.
  expect(rowOf(figures, open.items[0]!)?.attempted).toBe(counted[1] ?? counted[0]);
});

test('the sums of a level', () => {
  const sum = (...rows: FiguresRow[]) => sumOf(figuresOf(levelAt({ main: 'History' }), rows));
  // Without an attempt there is no accuracy, so the sum is null even with 7 questions left.
  expect(sum({ attempted: 0, unattempted: 7 })).toBeNull();
  // 5 of 8 is 62.5%, rounded to 63. The first row leaves 10 - 8 = 2 and the second states 3,
  // together 5.
  expect(sum({ attempted: 8, correct: 5, totalQuestions: 10 }, { unattempted: 3 })).toEqual({
    accuracy: 63,
    left: 5,
  });
  // More answers than questions: some have been withdrawn since.
  expect(sum({ attempted: 12, correct: 6, totalQuestions: 10 }, { unattempted: 1 })?.left).toBe(1);
});
