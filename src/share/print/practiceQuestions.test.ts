import type { Question } from '../../api/shapes/questions';
import { practiceQuestionsToPrintHtml, resolveAnswerIndex } from './practiceQuestions';

test.each<[string, number, Omit<Question, '_id'>]>([
  ['an index', 0, { options: ['a', 'b'], answerIndex: 0, answer: 'b' }],
  ['an index held as text', 2, { options: ['a', 'b', 'c'], answerIndex: ' 2 ' }],
  ['a blank index', 1, { options: ['a', 'b'], answerIndex: ' ', answer: 'b' }],
  ['an index outside the options', 2, { options: ['a', 'b', 'c'], answerIndex: 7, answer: 3 }],
  ['a position from 1', 3, { options: ['2', '4', '6', '8'], answer: 4 }],
  ['a position held as text', 1, { options: ['a', 'b'], answerIndex: null, answer: '2' }],
  ['an option that is a number', 1, { options: ['2', '4', '6', '8'], answer: '4' }],
  ['an option between spaces', 1, { options: ['a', 'b '], answer: ' b' }],
  ['a position outside the options', -1, { options: ['a', 'b'], answer: 0 }],
  ['no known option', -1, { options: ['a', 'b'], answer: 'c' }],
  ['no options', -1, { answerIndex: 0 }],
])('the answer is found by %s', (_, index, question) => {
  expect(resolveAnswerIndex(question)).toBe(index);
});

const options = ['yes', 'no'];
const asked = (question: string, more?: Partial<Question>): Question => ({
  _id: question,
  question,
  options,
  ...more,
});
const past = { _pyq: { exam: 'State Civil Services', year: 2019 } };

test('only questions with a text and options are printed and numbered', () => {
  const html = practiceQuestionsToPrintHtml([
    asked('First?', { answerIndex: 1 }),
    asked('Without options?', { options: [] }),
    asked(''),
    asked('Second?\\nSay.'),
  ]);
  const text = html.replace(/<br>/g, '/').replace(/<[^>]*>/g, '');
  expect(text).toContain('Practice Questions (2)');
  expect(text).toMatch(/1\. First\?[^]*Answer: B — no[^]*2\. Second\?\/Say\./);
  expect(text).not.toContain('Without options');
  expect(practiceQuestionsToPrintHtml([asked('Nothing to choose?', { options: [] })])).toBe('');
});

test('the section says which questions come from past papers', () => {
  const mixed = practiceQuestionsToPrintHtml([asked('New?'), asked('Old?', past)]);
  expect(mixed).toContain('Practice Questions (2)');
  expect(mixed).toContain('Includes 1 previous-year question, tagged');
  expect(mixed).toContain('>State Civil Services 2019<');

  const old = practiceQuestionsToPrintHtml([asked('Old?', past), asked('Older?', past)]);
  expect(old).toContain('Previous Year Questions (2)');
  expect(old).not.toContain('Includes');
});
