/*
 * Renders the stepper with the real hook and reads both the screen and the store, so that parsing,
 * clamping and writing back are tested as one.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { kv } from '../core/kv';
import { CONTENT_FONT_KEY, useContentFont } from './contentFont';
import { FontSizeStepper } from './FontSizeStepper';

function Header() {
  return <FontSizeStepper {...useContentFont()} />;
}
const size = () => kv.getString(CONTENT_FONT_KEY);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

it.each([
  [null, '16'],
  ['', '16'],
  ['large', '16'],
  ['18px', '18'],
  ['13', '14'],
  ['0', '14'],
  ['40', '26'],
])('opens a stored %j as %s, and stores that at once', (stored, shown) => {
  if (stored === null) kv.delete(CONTENT_FONT_KEY);
  else kv.set(CONTENT_FONT_KEY, stored);
  render(<Header />);
  expect(screen.getByText(shown)).toBeTruthy();
  expect(size()).toBe(shown);
});

it('goes up and down in steps of two, as far as the bounds', () => {
  // An odd start shows that a bound shortens a step and doesn't refuse it: 23 + 2 = 25, then 27
  // becomes 26. Going down from 26 gives 24.
  kv.set(CONTENT_FONT_KEY, '23');
  render(<Header />);
  for (const reached of ['25', '26', '26']) {
    press('Increase text size');
    expect(size()).toBe(reached);
  }
  expect(screen.getByRole('button', { name: 'Increase text size' })).toBeDisabled();
  press('Decrease text size');
  expect(size()).toBe('24');
});
