import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { doubleTap } from '../../jest/tap';
import { vibrate } from '../platform/vibration';
import { Tappable } from './Tappable';

jest.mock('../platform/vibration', () => ({ vibrate: jest.fn() }));

test.each([
  ['ready', {}, { presses: 1, disabled: false, busy: false }],
  ['off', { disabled: true }, { presses: 0, disabled: true, busy: false }],
  ['busy', { busy: true }, { presses: 0, disabled: true, busy: true }],
  [
    'busy, but not off',
    { busy: true, disabled: false },
    { presses: 0, disabled: true, busy: true },
  ],
])('one that is %s says so, and only a press that counts is felt', (_, state, expected) => {
  jest.mocked(vibrate).mockClear();
  const press = jest.fn();
  render(
    <Tappable label="Save" vibrates {...state} onPress={press}>
      <Text>💾</Text>
    </Tappable>,
  );
  const button = screen.getByRole('button', { name: 'Save' });
  fireEvent.press(button);
  // Called without the event: a handler with an optional parameter would take it for its argument.
  expect(press.mock.calls).toEqual(Array(expected.presses).fill([]));
  expect(vibrate).toHaveBeenCalledTimes(expected.presses);
  const { disabled = false, busy = false } = button.props.accessibilityState;
  expect({ disabled, busy }).toEqual({ disabled: expected.disabled, busy: expected.busy });
});

// Android goes on saying what a later render merely leaves out.
test('what it no longer is, is replaced, not left out', () => {
  const { rerender } = render(<Tappable label="Loading" busy disabled />);
  rerender(<Tappable />);
  expect(screen.getByRole('button').props).toMatchObject({
    accessibilityLabel: '',
    accessibilityState: { busy: false, disabled: false },
  });
});

test.each([
  ['once', 1, false],
  ['twice, if people rightly tap it fast', 2, true],
])('a double tap presses it %s', (_, presses, repeats) => {
  jest.mocked(vibrate).mockClear();
  const press = jest.fn();
  render(<Tappable label="More" vibrates repeats={repeats} onPress={press} />);
  doubleTap(() => screen.getByRole('button', { name: 'More' }));
  expect(press).toHaveBeenCalledTimes(presses);
  expect(vibrate).toHaveBeenCalledTimes(presses);
});
