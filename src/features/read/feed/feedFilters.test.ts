import type { FeedSubject } from '../../../api/shapes/feed';
import { kv, storage } from '../../../core/kv';
import {
  activeFilters,
  ALL_GROUP_IDS,
  NO_FILTERS,
  readStoredGroups,
  readStoredPyq,
  readStoredSubjects,
  typesForGroups,
  writeStoredSubjects,
} from './feedFilters';

beforeEach(() => storage.clearAll());

test('the groups ask for their types in the order of the groups', () => {
  expect(typesForGroups(['flashcard', 'study'])).toEqual(['block', 'topic', 'aid', 'flashcard']);
});

test.each<[name: string, groups: unknown, expected: string[]]>([
  ['nothing', undefined, ALL_GROUP_IDS],
  ['a group that is gone', ['videos', 'mcq'], ['mcq']],
  ['only such groups', ['videos'], ALL_GROUP_IDS],
  ['no list', { mcq: true }, ALL_GROUP_IDS],
])('with %s stored, the groups are sound', (_, stored, expected) => {
  kv.setJSON('feed-content-groups', stored);
  expect(readStoredGroups()).toEqual(expected);
});

test('an unknown source is none', () => {
  kv.set('feed-question-source', 'oral');
  expect(readStoredPyq()).toBe('');
});

test('subjects belong to the exam for which they were chosen', () => {
  writeStoredSubjects('state', ['Polity', '']);
  expect(readStoredSubjects('state')).toEqual(['Polity']);
  expect(readStoredSubjects('central')).toEqual([]);
  writeStoredSubjects('', ['History']);
  expect(readStoredSubjects('central')).toEqual(['History']);
});

test('names what is left out', () => {
  const choices = [{ collectionName: 'p', name: 'Polity' }] as FeedSubject[];
  const labels = (filters: object) =>
    activeFilters({ ...NO_FILTERS, ...filters }, choices).map(({ label }) => label);
  expect(labels({})).toEqual([]);
  expect(labels({ groups: ['flashcard', 'study'], subjects: ['p'], pyq: 'pyq' })).toEqual([
    'Study + Flash',
    'Polity',
    '📜 Past paper',
  ]);
  expect(labels({ subjects: ['gone', 'lost'], pyq: 'practice' })).toEqual([
    '2 subjects',
    'Practice',
  ]);
});
