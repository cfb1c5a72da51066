import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Keyboard, Text, type KeyboardEvent } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';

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
  const layOut = (height: number) =>
    fireEvent(view, 'layout', { nativeEvent: { layout: { height } } });
  const move = (name: string, screenY: number) =>
    act(() =>
      listeners[name]!({ endCoordinates: { screenY, screenX: 0, width: 360, height: 300 } }),
    );

  layOut(740);
  move('keyboardDidShow', 440);
  expect(view).toHaveStyle({ paddingBottom: 300 });
  // A system that makes the window smaller itself.
  layOut(440);
  expect(view).toHaveStyle({ paddingBottom: 0 });
  layOut(740);
  // What Android reports here leaves out the bars of the system.
  move('keyboardDidHide', 668);
  expect(view).toHaveStyle({ paddingBottom: 0 });
});
