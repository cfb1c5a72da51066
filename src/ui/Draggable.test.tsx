import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Dimensions, StyleSheet } from 'react-native';
import * as Reanimated from 'react-native-reanimated';
import { Draggable } from './Draggable';

// The stand-in for the library makes a new value at each render.
const make = Reanimated.useSharedValue;
jest
  .spyOn(Reanimated, 'useSharedValue')
  .mockImplementation((first) => useState(() => make(first))[0]);

test('a view stays in reach when a tablet is turned or its layout moves, and returns to its place', () => {
  const usual = Dimensions.get('window');
  const button = (bottom = 50) => (
    <Draggable
      testID="button"
      first={{ x: 550, y: 1200 }}
      within={({ x, y }, { width, height }) => ({
        x: Math.min(x, width - 50),
        y: Math.min(y, height - bottom),
      })}
    />
  );
  const turn = (width: number, height: number) =>
    act(() => Dimensions.set({ window: { ...usual, width, height } }));
  const place = (bottom?: number) => {
    screen.rerender(button(bottom));
    // The stand-in also moves a view only when it is rendered again.
    screen.rerender(button(bottom));
    return StyleSheet.flatten(screen.getByTestId('button').props.style).transform;
  };
  const before = [{ translateX: 550 }, { translateY: 1200 }];
  turn(800, 1280);
  render(button());
  expect(place()).toEqual(before);
  turn(400, 800);
  expect(place()).toEqual([{ translateX: 350 }, { translateY: 750 }]);
  turn(800, 1280);
  expect(place()).toEqual(before);
  expect(place(100)).toEqual([{ translateX: 550 }, { translateY: 1180 }]);
  expect(place()).toEqual(before);
  act(() => Dimensions.set({ window: usual }));
});
