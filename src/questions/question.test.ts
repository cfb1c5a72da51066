import type { Question, QuizMeta } from '../api/shapes/questions';
import { joined } from '../core/fields';
import {
  drillAnswerIndex,
  getAnswerIndex,
  getCorrectAnswerText,
  getOptions,
  metaFromPayload,
  resolveMeta,
  sharedPlace,
} from './question';

const options = ['Pune', 'Nashik', 'Nagpur', 'Thane'];
const asked = (fields: Partial<Question>) => ({ _id: 'q', ...fields }) as Question;

it.each<[string, Partial<Question>, index: number, text: string]>([
  ['a position', { options, answerIndex: 2 }, 2, 'Nagpur'],
  ['a position outside the options', { options, answerIndex: 9, answer: 'Pune' }, 9, 'Pune'],
  ['a position counted from one', { options, answer: 1 }, 0, 'Pune'],
  ['a number that counts no option', { options, answer: 6 }, 6, ''],
  ['a text', { options, correctAnswer: 'Nashik', answer: 'Pune' }, 1, 'Nashik'],
  ['an empty text beside a good one', { options, correctAnswer: '', answer: 'Thane' }, 3, 'Thane'],
  ['a text in other letters', { options, answer: 'pune' }, -1, 'pune'],
  ['no answer at all', { options }, -1, ''],
  ['a position among older options', { option1: 'A', option3: 'C', answerIndex: 1 }, 1, 'C'],
])('the right option is found by %s', (_, fields, index, text) => {
  expect(getAnswerIndex(asked(fields))).toBe(index);
  expect(getCorrectAnswerText(asked(fields))).toBe(text);
});

it.each<[Partial<Question>, number]>([
  [{ answerIndex: 0, answer: 'Nagpur' }, 0],
  [{ answerIndex: '2' }, 2],
  [{ answerIndex: null, answer: 'Nagpur' }, 2],
  [{ answerIndex: '', correctAnswer: 'Nashik' }, 1],
  [{ answerIndex: 'B', answer: 3 }, 2],
  [{ answerIndex: ' ' }, -1],
  [{}, -1],
])('the drill finds the right option of %j at %i', (fields, index) => {
  expect(drillAnswerIndex(asked({ options, ...fields }))).toBe(index);
});

it('reads options in both forms, and none of a missing question', () => {
  expect(getOptions(asked({ options: [], option1: 'A', option2: '', option3: 'C' }))).toEqual([
    'A',
    'C',
  ]);
  expect(getOptions(null)).toEqual([]);
  expect(getAnswerIndex(undefined)).toBe(-1);
});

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
