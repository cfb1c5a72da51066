/*
 * Checks which actions close the filter sheet, when it offers a reset, and how a disabled chip
 * behaves. Buttons are looked up by role and accessible name, so the tests also pin what a screen
 * reader is told.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { tapBeside } from '../../jest/tapBeside';
import { FilterChip, FilterSheet } from './FilterSheet';

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

// The actions are functions because Jest reads the table before anything is rendered. The last
// column is the expected number of `onClose` calls: a reset or a chip leaves the sheet open, hence
// 0.
test.each([
  ['the close icon', () => press('Close filters'), 1],
  ['the bottom button', () => press('Show 12'), 1],
  ['a tap beside the sheet', () => tapBeside(), 1],
  ['the second half of the double tap that opened it', () => tapBeside(200), 0],
  ['the system back', () => fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose'), 1],
  ['a reset', () => press('Reset all filters'), 0],
  ['a chip', () => press('Solved'), 0],
])('%s calls onClose as often as it should', (_, action, closed) => {
  const onClose = jest.fn();
  const onReset = jest.fn();
  render(
    <FilterSheet visible onClose={onClose} activeCount={1} onReset={onReset} ctaLabel="Show 12">
      <FilterChip label="Solved" />
    </FilterSheet>,
  );
  action();
  expect(onClose).toHaveBeenCalledTimes(closed);
});

test('offers a reset only when there is something to reset', () => {
  const sheet = (activeCount: number, onReset?: () => void) => (
    <FilterSheet visible onClose={() => {}} activeCount={activeCount} onReset={onReset} />
  );
  // Both conditions count: 0 active filters with a handler, or 3 without one, offer no reset. Only
  // 3 with a handler does.
  render(sheet(0, () => {}));
  expect(screen.queryByText('Reset')).toBeNull();
  screen.rerender(sheet(3));
  expect(screen.queryByText('Reset')).toBeNull();
  screen.rerender(sheet(3, () => {}));
  expect(screen.getByText('Reset')).toBeTruthy();
});

test('the last remaining choice is shown as selected and takes no press', () => {
  const onPress = jest.fn();
  // A count of 0 must still be drawn as a badge.
  render(<FilterChip label="Polity" count={0} active disabled onPress={onPress} />);
  fireEvent.press(screen.getByRole('button', { name: 'Polity', selected: true, disabled: true }));
  expect(onPress).not.toHaveBeenCalled();
  expect(screen.getByText('0')).toBeTruthy();
});
