import { fireEvent, render, screen } from '@testing-library/react-native';
import { tints } from '../../../ui/theme';
import { ReviewChapterCard } from './ReviewChapterCard';

test('a chapter shows five questions a page and starts one session at a time', async () => {
  const rows = Array.from({ length: 7 }, (_, at) => ({
    id: `q${at + 1}`,
    badge: '×2',
    question: `Question ${at + 1}`,
    notes: [{ text: '', tint: tints.rose }, { text: `due ${at + 1}` }],
  }));
  const onStart = jest.fn();
  const card = { title: 'Polity · Duties', rows, tint: tints.rose, action: 'Review 7', onStart };
  await render(<ReviewChapterCard {...card} fontPx={16} disabled={false} />);
  screen.getByText('Question 5');
  expect(screen.queryByText('Question 6')).toBeNull();
  await fireEvent.press(screen.getByRole('button', { name: 'Next questions' }));
  screen.getByText('due 7');

  const press = (name: string) =>
    fireEvent.press(screen.getByRole('button', { name: `${name}: Polity · Duties` }));
  await press('Review 7');
  await screen.rerender(<ReviewChapterCard {...card} fontPx={16} disabled />);
  await press('Review 7');
  expect(onStart).toHaveBeenCalledTimes(1);
});
