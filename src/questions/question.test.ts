import type { Question, QuizMeta } from '../api/shapes/questions';
import { joined } from '../core/fields';
import { metaFromPayload, resolveMeta, sharedPlace } from './question';

const asked = (fields: Partial<Question>) => ({ _id: 'q', ...fields }) as Question;

const deck: QuizMeta = {
  mainTopic: 'Mixed',
  topic: 'All',
  subTopic: 'Mixed',
  subTopicId: 'random-all',
  collectionName: 'Mixed',
  type: 'subject',
};

it('takes the place of a question from itself, and from the deck only without one', () => {
  const placed = asked({ _subTopicId: 'a1', _collectionName: 'Polity', _topic: 'Rights' });
  expect(resolveMeta(placed, deck)).toEqual({
    mainTopic: 'Polity',
    topic: 'Rights',
    subTopic: 'Rights',
    subTopicId: 'a1',
    collectionName: 'Polity',
    type: 'subject',
  });
  expect(resolveMeta(asked({ _subTopicId: '', _mainTopic: 'Polity' }), deck)).toBe(deck);
});

const placeAt = (path: string) => {
  const [mainTopic, topic, subTopic] = path.split('/');
  return { mainTopic, topic, subTopic };
};

it.each([
  ['Polity/Marathas/Forts', ''],
  ['History/Revolts/Forts', 'History'],
  ['History/Marathas/Wars', 'History/Marathas'],
  ['History/Marathas/Forts', 'History/Marathas/Forts'],
])('a question of %s shares "%s" with one of History/Marathas/Forts', (path, shared) => {
  const place = sharedPlace([placeAt('History/Marathas/Forts'), placeAt(path)]);
  expect(joined([place.mainTopic, place.topic, place.subTopic], '/')).toBe(shared);
});

it('makes the place of a loaded deck of what was asked when the answer says nothing', () => {
  const asking = { collectionName: 'Polity', title: 'Rights', subTopicId: undefined };
  expect(metaFromPayload({}, asking)).toEqual({
    mainTopic: 'Polity',
    topic: '',
    subTopic: 'Rights',
    subTopicId: '',
    collectionName: 'Polity',
    type: 'subject',
  });
});
