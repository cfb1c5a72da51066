import { ANYWHERE, choosePlace, placeOptions, typeLabel, type Place } from './placeFilters';

const place = (type: string, mainTopic: string, topic: string, subTopic: string): Place => ({
  type,
  mainTopic,
  topic,
  subTopic,
});

test('a choice clears the narrower levels', () => {
  const chosen = { ...place('subject', 'History', 'Marathas', 'Shivaji'), order: 'asc' };
  expect(choosePlace(chosen, 'mainTopic', 'Polity')).toEqual({
    ...place('subject', 'Polity', '', ''),
    order: 'asc',
  });
  expect(choosePlace(chosen, 'type', '')).toEqual({ ...ANYWHERE, order: 'asc' });
});

test('each level has the options within the wider levels', () => {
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
  // Without a main topic, there would be too many topics.
  expect(placeOptions(places, place('', '', 'Marathas', '')).subTopic).toEqual([]);
});

test('unknown types are shown as they are', () => {
  expect(['subject', 'exam', 'pyq', 'constructor'].map(typeLabel)).toEqual([
    'Subject',
    'Exam',
    'pyq',
    'constructor',
  ]);
});
