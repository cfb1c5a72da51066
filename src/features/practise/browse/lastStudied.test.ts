/*
 * Checks how opening a card changes the remembered path, and how stored text is read back. The
 * cards come from levels built by openLevel, where both subjects hold the same topics and
 * subtopics, so that equal names in different places are covered.
 */
import { kv } from '../../../core/kv';
import { afterOpening, readLastStudied } from './lastStudied';
import { openLevel, type BrowsePath } from './openLevel';

const subTopics = [{ subTopicTitle: 'C' }, { subTopicTitle: 'Z' }];
const topics = ['B', 'E'].map((topicTitle) => ({ topicTitle, subTopics }));
const subject = ['A ', 'D'].map((mainTopic) => ({ mainTopic, topics }));

const itemAt = (path: BrowsePath, title: string) =>
  openLevel('subject', { subject, exam: [] } as never, path).items.find(
    (item) => item.title === title,
  )!;
/**
 * Written "a" where the subject is "A ": the two must count as the same name, while the new path
 * takes the card's own spelling.
 */
const last = { main: 'a', topic: 'B', subTopic: 'C' };

test.each([
  ['the same subject', {}, 'A', ['A ', 'B', 'C']],
  ['another subject', {}, 'D', ['D', '', '']],
  ['the same chapter', { main: 'A ' }, 'B', ['A ', 'B', 'C']],
  ['another chapter', { main: 'A ' }, 'E', ['A ', 'E', '']],
  ['a chapter of that name elsewhere', { main: 'D' }, 'B', ['D', 'B', '']],
  ['a subtopic', { main: 'D', topic: 'E' }, 'Z', ['D', 'E', 'Z']],
])('opening %s', (_case, path, title, [main, topic, subTopic]) => {
  expect(afterOpening(last, itemAt(path, title))).toEqual({ main, topic, subTopic });
});

test('unusable stored values count as none', () => {
  const KEY = 'lastStudiedExamContext';
  kv.set(KEY, '{"exam":"Mains","paper":null,"subtopic":"Essay"}');
  expect(readLastStudied('exam')).toEqual({ main: 'Mains', topic: '', subTopic: 'Essay' });
  // Broken JSON, a stored null and a bare number must each give an empty path, not an exception.
  for (const text of ['{broken', 'null', '7']) {
    kv.set(KEY, text);
    expect(readLastStudied('exam')).toEqual({ main: '', topic: '', subTopic: '' });
  }
});
