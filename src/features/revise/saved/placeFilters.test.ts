import { ANYWHERE, choosePlace, placeOptions, typeLabel, type Place } from './placeFilters';

const place = (type: string, mainTopic: string, topic: string, subTopic: string): Place => ({
  type,
  mainTopic,
  topic,
  subTopic,
});

test('a choice takes back the narrower ones', () => {
  const chosen = { ...place('subject', 'History', 'Marathas', 'Shivaji'), order: 'asc' };
  expect(choosePlace(chosen, 'mainTopic', 'Polity')).toEqual({
    ...place('subject', 'Polity', '', ''),
    order: 'asc',
  });
  expect(choosePlace(chosen, 'type', '')).toEqual({ ...ANYWHERE, order: 'asc' });
});

test('each level offers what the wider ones leave', () => {
  const places = [
    place('subject', 'Polity', 'Rights', 'Writs'),
    place('subject', 'History', 'Marathas', 'Shivaji'),
    place('subject', 'History', 'Marathas', ''),
    place('exam', 'History', 'Marathas', 'Peshwas'),
  ];
  expect(placeOptions(places, ANYWHERE)).toEqual({
    type: ['exam', 'subject'],
    mainTopic: ['History', 'Polity'],
    topic: [],
    subTopic: [],
  });
  expect(placeOptions(places, place('subject', 'History', 'Marathas', ''))).toMatchObject({
    topic: ['Marathas'],
    subTopic: ['Shivaji'],
  });
  // Without a main topic, the topics of all would be a heap.
  expect(placeOptions(places, place('', '', 'Marathas', '')).subTopic).toEqual([]);
});

test('types of the service that are new here show as they are', () => {
  expect(['subject', 'exam', 'pyq', 'constructor'].map(typeLabel)).toEqual([
    'Subject',
    'Exam',
    'pyq',
    'constructor',
  ]);
});
