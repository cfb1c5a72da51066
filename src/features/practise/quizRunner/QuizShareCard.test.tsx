import { render, screen } from '@testing-library/react-native';
import type { Question } from '../../../api/shapes/questions';
import { parseMatchingQuestion } from '../../../questions/matching';
import { QuizShareCard } from './QuizShareCard';
import { computeQuizShareTypography, pairsShareSizes } from './quizShareTypography';

const text = (length: number) => 'x'.repeat(length);

test.each([
  // characters of the question and of the explanation beside four options of twenty
  [144, 0, 1, 44, 38],
  [145, 0, 0.88, 39, 33],
  [100, 300, 0.76, 33, 29],
  [100, 1600, 0.55, 24, 21],
])('%i and %i characters are set at %d', (asked, explained, scale, question, option) => {
  const options = Array(4).fill(text(20));
  const sizes = computeQuizShareTypography({
    question: text(asked),
    options,
    explanation: text(explained),
  });
  expect(sizes).toMatchObject({ scale, question, option });
});

test.each([
  [3, 32],
  [4, 29.44],
  [5, 26.24],
  [6, 23.04],
])('beside a table of %i rows, options are set at %d', (rows, size) => {
  expect(pairsShareSizes(computeQuizShareTypography(), rows).option).toBeCloseTo(size);
});

const question: Question = {
  _id: 'q',
  question: 'Where does the\\nGodavari rise?',
  explanation: 'Near Nashik.',
};

const card = (fields: Partial<Question> = {}, withAnswer = false) => (
  <QuizShareCard
    index={2}
    question={{ ...question, ...fields }}
    options={['Trimbakeshwar', 'Mahabaleshwar']}
    correctIdx={0}
    matching={parseMatchingQuestion({ ...question, ...fields })}
    withAnswer={withAnswer}
    subject=""
    lang="default"
  />
);

it('gives the answer away only when asked to', () => {
  render(card());
  screen.getByText('Q.3');
  screen.getByText('Where does the\nGodavari rise?');
  expect(screen.queryByText('✓')).toBeNull();
  expect(screen.queryByText('Near Nashik.')).toBeNull();

  screen.rerender(card({}, true));
  screen.getByText('✓');
  screen.getByText('Near Nashik.');
});

it('names the past paper, the format and the difficulty', () => {
  const _pyq = { exam: '', year: undefined } as unknown as Question['_pyq'];
  render(card({ _pyq, type: 'DIRECT_FACT', difficulty: 'Easy' }));
  screen.getByText('📜 Previous year');
  screen.getByText('DIRECT FACT');
  screen.getByText('EASY');
});

it.each([
  ['Match:', 'List I'],
  ['जोड्या जुळवा:', 'यादी-I'],
])('heads the lists of "%s" with "%s"', (stem, name) => {
  render(card({ question: `${stem}\\nA. Bhima\\nB. Tapi\\ni. Ujani`, options: ['A-i, B-i'] }));
  screen.getByText(name);
});
