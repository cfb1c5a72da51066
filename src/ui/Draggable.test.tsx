import { act, render, screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet } from 'react-native';
import { Draggable } from './Draggable';

test('a view stays on the screen when a tablet is turned, and returns to its place', () => {
  const usual = Dimensions.get('window');
  const button = (
    <Draggable
      testID="button"
      first={{ x: 550, y: 1200 }}
      within={({ x, y }, { width, height }) => ({
        x: Math.min(x, width - 50),
        y: Math.min(y, height - 50),
      })}
    />
  );
  const turn = (width: number, height: number) =>
    act(() => Dimensions.set({ window: { ...usual, width, height } }));
  const place = () => {
    // The stand-in for Reanimated moves a view only when it is rendered.
    screen.rerender(button);
    return StyleSheet.flatten(screen.getByTestId('button').props.style).transform;
  };
  turn(800, 1280);
  render(button);
  const before = [{ translateX: 550 }, { translateY: 1200 }];
  expect(place()).toEqual(before);
  turn(400, 800);
  expect(place()).toEqual([{ translateX: 350 }, { translateY: 750 }]);
  turn(800, 1280);
  expect(place()).toEqual(before);
  act(() => Dimensions.set({ window: usual }));
});
