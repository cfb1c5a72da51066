/*
 * Renders both chapter lists and checks their numbering, their counts and what their buttons
 * report. Geography has an empty topic, so its main topic must serve as the title. `getByText` and
 * `getByRole` throw when nothing matches, so the bare calls are checks too.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { chapterKey, StrongChapterList, WeakChapterList } from './ChapterLists';

const duties = { mainTopic: 'Polity', topic: 'Duties' };
const geography = { mainTopic: 'Geography', topic: '' };
const button = (name: string) => screen.getByRole('button', { name });

test('chapters with mistakes go on counting and wait while one starts', async () => {
  const rows = [
    { ...duties, mistakes: 1, mastered: 1, dueNow: 0 },
    { ...geography, mistakes: 0, mastered: 0, dueNow: 2 },
  ];
  const onReview = jest.fn();
  // Five rows came before this page, so its two rows are numbered 6 and 7.
  const list = { rows, onReview, startIndex: 5 };
  await render(<WeakChapterList {...list} />);
  screen.getByText('6');
  // The row puts two spaces on each side of the dot; the query collapses them into one before it
  // compares.
  screen.getByText('Duties · Polity');
  screen.getByText('1 mistake · 1 mastered');
  screen.getByText('7');
  screen.getByText('Geography');
  screen.getByText('0 mistakes · 0 mastered · 2 due');

  await fireEvent.press(button('Review Geography'));
  expect(onReview).toHaveBeenCalledWith(rows[1]);

  await screen.rerender(<WeakChapterList {...list} busyKey={chapterKey(geography)} />);
  // The name a button is found by changes with its label, so the busy one is looked up as
  // "Starting…".
  expect(button('Starting… Geography')).toBeDisabled();
  expect(button('Review Duties')).toBeEnabled();
});

test('known chapters tell what is fading', async () => {
  const rows = [
    { ...duties, known: 8, mastered: 3, fading: 5, fresh: 3 },
    { ...geography, known: 1, mastered: 0, fading: 0, fresh: 1 },
  ];
  const onCheck = jest.fn();
  await render(<StrongChapterList rows={rows} onCheck={onCheck} />);
  screen.getByText('8 known · 3 mastered · 5 fading');
  // With nothing fading, that part is left out instead of reading "0 fading".
  screen.getByText('1 known · 0 mastered');
  await fireEvent.press(button('Check Duties'));
  expect(onCheck).toHaveBeenCalledWith(rows[0]);
});
