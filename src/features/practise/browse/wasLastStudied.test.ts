/*
 * Opens each level of a small syllabus and checks which card counts as last studied. Both subjects
 * hold the same topics, so a case can tell whether the subject takes part in the comparison.
 */
import { openLevel } from './openLevel';
import { wasLastStudied } from './wasLastStudied';

const polity = {
  mainTopic: 'Polity',
  topics: [{ topicTitle: 'Rights', subTopics: [{ subTopicTitle: 'Writs' }] }],
};
const categories = { subject: [polity, { ...polity, mainTopic: 'History' }], exam: [] };
/**
 * Case and outer space differ from the syllabus on purpose: a match needs normalised names.
 */
const last = { main: ' polity', topic: 'RIGHTS', subTopic: 'Writs' };

test.each([
  ['Polity', {}, last, true],
  ['History', {}, last, false],
  // In whichever subject the topic is opened.
  ['Rights', { main: 'History' }, last, true],
  ['Writs', { main: 'Polity', topic: 'Rights' }, last, true],
  ['Writs', { main: 'History', topic: 'Rights' }, last, false],
  ['Polity', {}, { main: '', topic: '', subTopic: '' }, false],
])('%s under %j', (title, path, context, expected) => {
  const level = openLevel('subject', categories, path);
  const item = level.items.find((one) => one.title === title)!;
  expect(wasLastStudied(level, item, context)).toBe(expected);
});
