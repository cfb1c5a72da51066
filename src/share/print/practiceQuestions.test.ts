import type { Question } from '../../api/shapes/questions';
import { practiceQuestionsToPrintHtml } from './practiceQuestions';

const options = ['yes', 'no'];
const asked = (question: string, more?: Partial<Question>): Question => ({
  _id: question,
  question,
  options,
  ...more,
});
const past = { _pyq: { exam: 'Jammu &amp; Kashmir', year: 2019 } };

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
  expect(mixed).toContain('>Jammu &amp; Kashmir 2019<');

  const old = practiceQuestionsToPrintHtml([asked('Old?', past), asked('Older?', past)]);
  expect(old).toContain('Previous Year Questions (2)');
  expect(old).not.toContain('Includes');
});
