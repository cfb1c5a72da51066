/*
 * Checks the two sides of the stem: which taps count as a bookmark, judged by a faked clock, and
 * how a matching question is split into a heading and two lists.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { QuestionStem } from './QuestionStem';

const show = (question: string) => {
  const onBookmark = jest.fn();
  const asked = { _id: 'q', question, options: ['A-ii, B-i', 'A-i, B-ii'] };
  render(<QuestionStem question={asked} fontPx={16} larger={2} onBookmark={onBookmark} />);
  return onBookmark;
};

it('takes two quick taps, or one long press, for a bookmark', () => {
  jest.useFakeTimers();
  // The question holds a backslash and an "n", not a line break; the stem must show a real one.
  const onBookmark = show('First line\\nsecond line');
  const stem = screen.getByText('First line\nsecond line');
  const tapAfter = (ms: number) => {
    act(() => jest.advanceTimersByTime(ms));
    fireEvent.press(stem);
    return onBookmark.mock.calls.length;
  };
  // The taps fall at 0, 350, 600, 850 and 1200 ms. Only the third comes within 300 ms of a
  // remembered tap; it also clears that memory, so the fourth starts a new pair instead of adding
  // a bookmark.
  expect([0, 350, 250, 250, 350].map(tapAfter)).toEqual([0, 0, 1, 1, 1]);
  fireEvent(stem, 'longPress');
  expect(onBookmark).toHaveBeenCalledTimes(2);
  // The long press cleared the last tap too; otherwise this one, 100 ms later, would count as a
  // double tap.
  expect(tapAfter(100)).toBe(2);
});

it('draws lists of unequal length side by side', () => {
  // Two lettered entries face three numbered ones, so "iii" has no partner and must still be
  // drawn.
  show('Match:\\nList I – River\\nA. Bhima\\nB. Tapi\\ni. Ujani\\nii. Hatnur\\niii. Isapur');
  expect(screen.getByText('Match:')).toBeTruthy();
  expect(screen.getByText('River')).toBeTruthy();
  expect(screen.getByText('(B) Tapi')).toBeTruthy();
  expect(screen.getByText('(iii) Isapur')).toBeTruthy();
});
