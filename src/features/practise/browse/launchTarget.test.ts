/*
 * Checks where a launch target gets its question counts and how its subtopic id is looked up again
 * in the syllabus. Both tests open levels of one small tree and turn entries into targets with
 * targetOf; the second then feeds altered targets to subTopicIdOf.
 */
import type { CategoryTree } from '../../../api/shapes/auth';
import { subTopicIdOf, targetOf } from './launchTarget';
import { figuresOf } from './levelFigures';
import { openLevel } from './openLevel';

/**
 * Two subtopics of one chapter share a title, so a title alone can't tell them apart, and the exam
 * tree repeats the titles under another id.
 */
const categories: CategoryTree['categories'] = {
  subject: [
    {
      mainTopic: 'Polity',
      questionCount: 30,
      topics: [
        {
          topicTitle: 'Parliament',
          subTopics: [
            { subTopicTitle: 'Bills', subTopicId: 'bills', questionCount: 12 },
            { subTopicTitle: 'Bills', _id: 'bills-2' },
          ],
        },
      ],
    },
  ],
  exam: [
    {
      mainTopic: 'Polity',
      topics: [
        { topicTitle: 'Parliament', subTopics: [{ subTopicTitle: 'Bills', subTopicId: 'exam' }] },
      ],
    },
  ],
};
const subjects = openLevel('subject', categories, {});
const chapter = openLevel('subject', categories, { main: 'Polity', topic: 'Parliament' });

test.each([
  {
    name: 'those of its row',
    open: subjects,
    rows: [{ subject: 'polity ', totalQuestions: 31, attempted: 9, correct: 7 }],
    counts: [31, 9, 7, 2],
  },
  { name: 'never attempted without a row', open: subjects, rows: [], counts: [30, 0, 0, 0] },
  { name: 'the same for a subtopic', open: chapter, rows: [], counts: [12, 0, 0, 0] },
  { name: 'unknown without figures', open: subjects, rows: null, counts: [30, null, null, null] },
])('the counts of an entry are $name', ({ open, rows, counts }) => {
  // An empty list is truthy and still becomes figures, so a missing row means 0 attempts; null
  // stays null and leaves the counts unknown.
  const target = targetOf(open, open.items[0]!, rows && figuresOf(open, rows));
  const { totalQuestions, attempted, correct, wrong } = target;
  expect([totalQuestions, attempted, correct, wrong]).toEqual(counts);
});

test('a subtopic is found in the syllabus as it is now', () => {
  const [first, second] = chapter.items.map((item) => targetOf(chapter, item, null));
  expect(first).toMatchObject({ level: 'subtopic', topic: 'Parliament', subTopicId: 'bills' });
  const found = (changes: object) => subTopicIdOf({ ...first!, ...changes }, categories);
  expect(subTopicIdOf(second!, categories)).toBe('bills-2');
  // The id "old" is not among those found by title, so the first match, "bills", replaces it.
  expect(found({ subTopicId: 'old', subTopic: ' bills', topic: 'PARLIAMENT' })).toBe('bills');
  expect(found({ subTopicId: undefined, type: 'exam' })).toBe('exam');
  // No title matches, so the target's own id is the fallback.
  expect(found({ subTopic: 'Gone' })).toBe('bills');
  expect(found({ subTopic: 'Gone', subTopicId: undefined })).toBeUndefined();
});
