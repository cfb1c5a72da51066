/*
 * Checks that a search result fills the context only down to its own level, and that notes get
 * just the rows that topics leave free.
 */
import type { GlobalSearchResult } from '../../api/shapes/notes';
import { contextOf, topicRows, type TopicHit } from './topicRows';

/**
 * Each hit has all three levels filled, so an empty one in the result was left out on purpose.
 */
const hit = (type: string) =>
  ({ type, label: type, mainTopic: 'Polity', topic: 'Courts', subTopic: 'Writs' }) as TopicHit;

test.each([
  ['subtopic', 'Polity', 'Courts', 'Writs'],
  ['topic', 'Polity', 'Courts', ''],
  ['mainTopic', 'Polity', '', ''],
])('a %s fills the context down to itself', (type, subject, topic, subtopic) => {
  expect(contextOf(hit(type))).toEqual({ subject, topic, subtopic });
});

test('topics come before notes, eight in all', () => {
  const topics = Array.from({ length: 5 }, () => hit('topic'));
  const notes = Array.from({ length: 6 }, (_, index) => ({ name: `Note ${index}` }));
  // Of 11 results, 8 stay: 5 topics and the first 3 notes.
  const labels = topicRows({ data: { topics, notes } } as GlobalSearchResult).map((r) => r.label);
  expect(labels).toEqual([...Array<string>(5).fill('topic'), 'Note 0', 'Note 1', 'Note 2']);
});
