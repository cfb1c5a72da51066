/*
 * Fixes how the right option of a question is found and which options can be chosen. The first
 * table gives each question to both `getAnswerIndex` and `getCorrectAnswerText`, from plain
 * indexes through counted numbers to texts with other signs, markup or full stops. The second
 * covers empty options, and the last test a missing question.
 */
import { getAnswerIndex, getCorrectAnswerText, getOptions } from './questionReaders';
import type { Question } from './shapes/questions';

/**
 * None of these is a number, so a number as answer can only count them.
 */
const cities = ['Pune', 'Nashik', 'Nagpur', 'Thane'];
/**
 * The type allows only texts, but options may arrive as numbers, hence the cast.
 */
const numbers = [2, 4, 6, 8] as unknown as string[];
/**
 * The empty `option2` is left out here, so "C" has the index 1. In an `options` array, an empty
 * text keeps its place.
 */
const older = { option1: 'A', option2: '', option3: 'C' };

// A usable `answerIndex` wins over the answer. An answer that equals an option comes before
// counting: '4' among 2, 4, 6, 8 is the second option, not the fourth, while 3 equals none and so
// counts to the third, 6. An exact text also beats a similar one: 'A-B' finds the second of 'A–B'
// and 'A-B'. If only similar ones are left and there are two, as for 'A—B', the result is -1
// rather than a guess.
test.each<[string, Partial<Question>, index: number, text: string]>([
  // An index counts from 0.
  ['an index', { options: cities, answerIndex: 2, answer: 'Pune' }, 2, 'Nagpur'],
  ['an index held as text', { options: cities, answerIndex: ' 1 ' }, 1, 'Nashik'],
  ['an index among older options', { options: [], ...older, answerIndex: 1 }, 1, 'C'],
  ['an index of no option', { options: cities, answerIndex: 4, answer: 3 }, 2, 'Nagpur'],
  ['only an index of no option', { options: cities, answerIndex: 4 }, -1, ''],
  ['a blank index', { options: cities, answerIndex: ' ', answer: 'Thane' }, 3, 'Thane'],
  ['a letter as index', { options: cities, answerIndex: 'B' }, -1, ''],
  // A number in the answer counts from 1.
  ['a number', { options: cities, answer: 1 }, 0, 'Pune'],
  ['a number as text', { options: cities, answerIndex: null, answer: '2' }, 1, 'Nashik'],
  ['a number among numbers', { options: numbers, answer: 3 }, 2, '6'],
  ['the fifth of five', { options: [...cities, 'Satara'], answer: 5 }, 4, 'Satara'],
  // Answers count from 1, but an answer of 0 means the first option.
  ['a zero', { options: cities, answer: 0 }, 0, 'Pune'],
  ['a zero as text', { options: cities, answer: '0' }, 0, 'Pune'],
  ['a zero among numbers', { options: [5, 0, 1] as unknown as string[], answer: '0' }, 1, '0'],
  ['a number that counts no option', { options: cities, answer: -1 }, -1, ''],
  ['an empty answer', { options: [...cities, ''], answer: '', correctAnswer: '<p></p>' }, -1, ''],
  // Texts.
  ['a text among numbers', { options: numbers, answer: '4' }, 1, '4'],
  ['two texts', { options: cities, correctAnswer: 'Nashik', answer: 'Pune' }, 1, 'Nashik'],
  ['an empty text beside one', { options: cities, correctAnswer: '', answer: 'Thane' }, 3, 'Thane'],
  ['other blanks', { options: ['Goa', 'New  Delhi '], answer: ' New Delhi' }, 1, 'New  Delhi'],
  ['an unseen blank', { options: ['Goa', 'Patna'], answer: 'Patna\u200b' }, 1, 'Patna'],
  ['other characters', { options: ['चण्डीगढ़', 'पटना'], answer: 'चण्डीग\u095d' }, 0, 'चण्डीगढ़'],
  ['another dash', { options: ['A–i, B–ii', 'A–ii, B–i'], answer: 'A-ii, B-i' }, 1, 'A–ii, B–i'],
  ['another quote', { options: ['Gokhale’s', 'Tilak’s'], answer: "Tilak's" }, 1, 'Tilak’s'],
  ['another vowel sign', { options: ['सुख', 'दुःख'], answer: 'दु:ख' }, 1, 'दुःख'],
  // Options that differ only in such signs stay two options.
  ['another minus', { options: ['5', '−5'], answer: '-5' }, 1, '−5'],
  ['an apostrophe', { options: ['its', 'it’s'], answer: "it's" }, 1, 'it’s'],
  ['the same dash', { options: ['A–B', 'A-B'], answer: 'A-B' }, 1, 'A-B'],
  ['a dash beside an unseen blank', { options: ['A-B', 'A–B'], answer: 'A–B\u200b' }, 1, 'A–B'],
  ['neither dash', { options: ['A–B', 'A-B'], answer: 'A—B' }, -1, 'A—B'],
  // Editors may end the answer as a sentence, but not the option, or the other way round.
  ['a full stop more', { options: ['1 only', '2 only'], correctAnswer: '2 only.' }, 1, '2 only'],
  ['a full stop less', { options: ['1 only.', '2 only.'], answer: '2 only' }, 1, '2 only.'],
  ['a danda', { options: ['केवल 1', 'केवल 2 ।'], answer: 'केवल 2' }, 1, 'केवल 2 ।'],
  ['several stops', { options: ['फक्त १', 'फक्त २.'], answer: 'फक्त २ ।. ' }, 1, 'फक्त २.'],
  ['a dash beside a full stop', { options: ['A–B.', 'A–C.'], answer: 'A-C' }, 1, 'A–C.'],
  // Full stops may tell two options apart, or be the options.
  ['its own full stop', { options: ['1', '1.'], answer: '1.' }, 1, '1.'],
  ['its own lack of a full stop', { options: ['A.B.', 'A.B'], answer: 'A.B' }, 1, 'A.B'],
  ['neither end', { options: ['A.B.', 'A.B'], answer: 'A.B ।' }, -1, 'A.B ।'],
  ['no decimal point', { options: ['2.5', '25'], answer: '25.' }, 1, '25'],
  ['a number beside full stops', { options: ['.', '।', '?'], answer: '3' }, 2, '?'],
  ['one of two full stops', { options: ['.', '।'], answer: '।' }, 1, '।'],
  ['other markup', { options: ['R&amp;D', 'CO<sub>2</sub>'], answer: 'CO₂' }, 1, 'CO₂'],
  ['no power', { options: ['१०<sup>२</sup>', '१०२'], answer: '१०२' }, 1, '१०२'],
  ['other letters', { options: cities, answer: 'pune' }, -1, 'pune'],
  ['one of two equal texts', { options: ['Goa', 'Pune', 'Pune '], answer: 'Pune' }, 1, 'Pune'],
  ['a tag as text', { options: ['<b>', '<br>', '<i>'], answer: '<br>' }, 1, '<br>'],
  [
    'one of two pictures',
    { options: ['<img src="a">', '<img src="b">'], answer: '<img src="b">' },
    1,
    '[picture]',
  ],
  [
    'one of two pictures in other markup',
    { option1: '<img src="a">', option2: '<p><img src="b"></p>', answer: '<img src="b">' },
    1,
    '[picture]',
  ],
  ['nothing', { options: cities }, -1, ''],
  ['nothing but an index', { answerIndex: 0 }, -1, ''],
])('the right option is known by %s', (_, question, index, text) => {
  // The index and the text can differ in what they tell: for 'pune' no option fits, so the index
  // is -1, but the text is still the answer as it came. With no text to show, as for an index of 4
  // among four options, it is empty.
  expect(getAnswerIndex(question)).toBe(index);
  expect(getCorrectAnswerText(question)).toBe(text);
});

// Empty options at the end are dropped, though not those up to the right one: with the answer 3,
// the empty third option stays and the fourth goes. One in the middle stays as well, or "C" would
// move from index 2 to 1 and the answer would point past it.
test.each<[Partial<Question>, string[]]>([
  [{ options: ['A', 'B', '', '<p><br></p>'], answerIndex: 1 }, ['A', 'B']],
  // Answers count the empty options, too.
  [{ options: ['A', '', 'C', '&nbsp;'], answerIndex: 2 }, ['A', '', 'C']],
  [{ options: ['A', 'B', '', ''], answer: 3 }, ['A', 'B', '']],
  [{ options: ['', ''] }, []],
])('of %j, these options can be chosen: %j', (question, options) => {
  expect(getOptions(question)).toEqual(options);
});

// Both null and undefined must give a result instead of an error.
test('a missing question has neither options nor an answer', () => {
  expect(getOptions(null)).toEqual([]);
  expect(getAnswerIndex(undefined)).toBe(-1);
});
