import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Keyboard, Text, type KeyboardEvent, type View } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';

const native = jest.requireActual<{
  default: jest.MockedObject<Pick<View, 'measure' | 'measureInWindow'>>;
}>('@react-native/jest-preset/jest/MockNativeMethods').default;
const STATUS_BAR = 24;

test('the screen ends where the keyboard begins, and fills its old place when it has closed', () => {
  const listeners: Record<string, (event: Partial<KeyboardEvent>) => void> = {};
  jest.spyOn(Keyboard, 'addListener').mockImplementation((name, listener) => {
    listeners[name] = listener as (typeof listeners)[string];
    return { remove: () => {} } as ReturnType<typeof Keyboard.addListener>;
  });
  render(
    <AboveKeyboard>
      <Text>Form</Text>
    </AboveKeyboard>,
  );
  const view = screen.root;
  /** The app draws behind the status bar, and React Native's "window" begins below it. */
  const layOut = (top: number, height: number) => {
    native.measure.mockImplementation((tell) => tell(0, 0, 360, height, 0, top));
    native.measureInWindow.mockImplementation((tell) => tell(0, top - STATUS_BAR, 360, height));
    fireEvent(view, 'layout');
  };
  const move = (name: string, screenY: number) =>
    act(() =>
      listeners[name]!({ endCoordinates: { screenY, screenX: 0, width: 360, height: 300 } }),
    );

  layOut(0, 740);
  move('keyboardDidShow', 440);
  expect(view).toHaveStyle({ paddingBottom: 300 });
  // The system itself makes the window smaller.
  layOut(0, 440);
  expect(view).toHaveStyle({ paddingBottom: 0 });
  // Between two bars of the app.
  layOut(56, 620);
  expect(view).toHaveStyle({ paddingBottom: 236 });
  // The position in Android's hide event leaves out the system's bars.
  move('keyboardDidHide', 668);
  expect(view).toHaveStyle({ paddingBottom: 0 });
});
