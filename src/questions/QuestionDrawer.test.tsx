/*
 * Checks the drawer that lists a deck's questions: what a search and a filter leave, where a press
 * or a long press leads, and how much of a long deck is drawn. Each test renders the drawer
 * already open and reads the result from the row numbers, which are places in the whole deck and
 * so tell which questions remain.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { Question } from '../api/shapes/questions';
import { QuestionDrawer } from './QuestionDrawer';

/**
 * The texts hold the two kinds of line break that a search has to see past: a real one in the
 * first, and the characters backslash and n in the second.
 */
const deck = [
  'Which river\r\nflows through Nashik?',
  'योग्य जोड्या जुळवा:\\nयादी I',
  'Who wrote Gitarahasya?',
].map((question, at): Question => ({ _id: `q${at + 1}`, question }));

const isSaved = ({ _id }: Question) => _id === 'q3';
const onJump = jest.fn();
const onBookmark = jest.fn();
const onClose = jest.fn();

function Screen({ questions = deck, current = 0 }) {
  return (
    <QuestionDrawer
      visible
      onClose={onClose}
      questions={questions}
      currentIndex={current}
      filters={[
        { label: 'All', keeps: () => true },
        { label: 'Saved ones', keeps: isSaved },
      ]}
      isBookmarked={isSaved}
      mark={() => null}
      onJump={onJump}
      onBookmark={onBookmark}
    />
  );
}

const field = () => screen.getByPlaceholderText('Search questions…');
/**
 * Matches texts made of digits only, so the count in the heading, as in 'Questions (3)', isn't
 * taken for a row.
 */
const numbers = () => screen.queryAllByText(/^\d+$/).map(({ props }) => props.children as number);

test('a search finds words in any case and across line breaks, within the filter', () => {
  render(<Screen />);
  const found = (text: string) => {
    fireEvent.changeText(field(), text);
    return numbers();
  };
  // The spaces around the words are ignored, and the single space between them matches the line
  // break in the question.
  expect(found('  RIVER FLOWS ')).toEqual([1]);
  expect(found('जुळवा: यादी')).toEqual([2]);
  expect(found('wh')).toEqual([1, 3]);
  fireEvent.press(screen.getByRole('button', { name: 'Saved ones' }));
  // The search for 'wh' is still in force: it left 1 and 3, and the filter keeps only the third.
  expect(numbers()).toEqual([3]);
  // The heading counts the whole deck, not the rows left.
  expect(screen.getByText('Questions (3)')).toBeTruthy();
  // The first question has this word but isn't saved, so the two conditions have to hold together.
  expect(found('river')).toEqual([]);
  expect(screen.getByText('No matches.')).toBeTruthy();
});

test('a row leads to its place in the deck; holding it saves the question and stays', () => {
  render(<Screen />);
  fireEvent.changeText(field(), 'Gita');
  const row = screen.getByText('Who wrote Gitarahasya?');
  fireEvent.press(row);
  // The row is the only one left by the search, yet it reports index 2, its place in the deck.
  expect(onJump).toHaveBeenCalledWith(2);
  // Forgets the press above, so that the check below sees only what the long press did.
  onJump.mockClear();
  fireEvent(row, 'longPress');
  expect(onBookmark).toHaveBeenCalledWith(deck[2]);
  expect(onJump).not.toHaveBeenCalled();
  expect(onClose).not.toHaveBeenCalled();
});

// With the last of 4 questions current, the first is still drawn. In a deck of 500, the current
// row has to be there from the start, without scrolling through the 300 before it.
test.each([
  { size: 4, current: 3, shows: 1 },
  { size: 500, current: 300, shows: 301 },
])('question $current of $size: draws number $shows at once', ({ size, current, shows }) => {
  const questions = Array.from({ length: size }, (_, at) => ({
    _id: `q${at}`,
    question: `Text ${at + 1}.`,
  }));
  render(<Screen questions={questions} current={current} />);
  expect(screen.getByText(`Text ${shows}.`)).toBeTruthy();
  // Most rows of the long deck have to stay undrawn.
  expect(numbers().length).toBeLessThan(40);
});
