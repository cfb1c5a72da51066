/*
 * Plays through the level picker as a user would, with a small parent that holds the selection,
 * because the picker itself keeps none. Each test opens it with a number of cleared levels,
 * presses rows and chips by their accessible names, and checks which levels appear and which one
 * is started.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { LevelPicker, type PickerSelection } from './LevelPicker';
import { findBrainMode } from './rules/catalogue';

let phone: ReturnType<typeof openStore>;
beforeEach(() => (phone = openStore({})));
afterEach(() => phone.close());

/**
 * Shared by the tests and not reset between them, so they check its last call instead of the
 * number of calls.
 */
const onStart = jest.fn();

function Picker({ cleared }: { cleared: number }) {
  const [selection, setSelection] = useState<PickerSelection>({ tier: 0, stage: 0 });
  // One star for each cleared level, keyed from 1: with 2 cleared this is { 1: 1, 2: 1 }.
  const stars = Object.fromEntries(Array.from({ length: cleared }, (_, at) => [at + 1, 1]));
  return (
    <LevelPicker
      mode={findBrainMode('calc', 'times')!}
      progress={{ stars, highest: cleared }}
      missing={null}
      selection={selection}
      onSelect={setSelection}
      onStart={onStart}
    />
  );
}
const open = (cleared: number) =>
  render(<Picker cleared={cleared} />, { wrapper: inScreen(phone).wrapper });
const button = (name: string | RegExp) => screen.getByRole('button', { name });
const levels = () => screen.queryAllByRole('button', { name: /^Level \d/ });

// With levels 1 to 10 cleared, the second stage (11 to 20) is open but only level 11 in it can be
// played. The third stage and the next tier stay locked.
test('a stage opens with the last level before it, and every row can be closed', () => {
  open(10);
  expect(button(/^3\. Steady/)).toBeDisabled();
  expect(button(/^Ascent/)).toBeDisabled();
  fireEvent.press(button(/^2\. Foundation/));
  expect(levels()).toHaveLength(10);
  expect(button('Level 12, locked')).toBeDisabled();
  fireEvent.press(button('Level 11, 0 of 3 stars'));
  expect(onStart).toHaveBeenLastCalledWith(11);
  fireEvent.press(button(/^2\. Foundation/));
  expect(levels()).toHaveLength(0);
});

test('a tier opens at the next level or else at its start, up to level 1000', () => {
  open(1000);
  fireEvent.press(button(/^Ascent/));
  // Every level is cleared and the next one lies in another tier, so Ascent opens at its first
  // stage.
  expect(button(/^Level 101,/)).toBeEnabled();
  fireEvent.press(button(/^Infinity/));
  expect(button(/^Level 1000,/)).toBeEnabled();
  fireEvent.press(button('Continue — Level 1000'));
  expect(onStart).toHaveBeenLastCalledWith(1000);
  expect(screen.getByText(/ · 1 life$/)).toBeTruthy();
});
