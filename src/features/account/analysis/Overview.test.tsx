/*
 * Checks that the dash stands for "nothing answered" alone: an average of 0, or one left out,
 * still reads 0% once there is an answer.
 */
import { render, screen } from '@testing-library/react-native';
import { Overview } from './Overview';

test.each([
  ['no answer', { totalQuestionsAttempted: 0, averageScore: 0 }, '—', 'No questions answered yet'],
  [
    'one wrong answer',
    { totalQuestionsAttempted: 1, averageScore: 0 },
    '0%',
    'Of all answers to 1 question',
  ],
  [
    'two wrong answers, where the service leaves out a 0',
    { totalQuestionsAttempted: 2 },
    '0%',
    'Of all answers to 2 questions',
  ],
])('the accuracy of %s', (_, stats, accuracy, basis) => {
  render(<Overview stats={stats} subjects={[]} />);
  // As overall accuracy, and as average score.
  expect(screen.getAllByText(accuracy)).toHaveLength(2);
  expect(screen.getByText(basis)).toBeTruthy();
  // `getByText` matches the whole text, so this finds the note of the tile and not the sentence
  // checked before.
  const noun = stats.totalQuestionsAttempted === 1 ? 'question' : 'questions';
  expect(screen.getByText(noun)).toBeTruthy();
});
