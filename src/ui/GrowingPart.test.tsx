import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { forgetHeights, heightOf } from '../core/partHeights';
import { GrowingPart } from './GrowingPart';

beforeEach(() => {
  jest.useFakeTimers();
  forgetHeights();
});
afterEach(() => void jest.useRealTimers());

const growingPart = (isKnown: boolean) => (
  <GrowingPart name="page.part" isKnown={isKnown}>
    <Text>Chips</Text>
  </GrowingPart>
);
const view = () => screen.getByText('Chips').parent!.parent!;
const layOut = (height: number) =>
  fireEvent(view(), 'layout', { nativeEvent: { layout: { height } } });

test('a part that grows with its answers reserves the final height of last time', () => {
  render(growingPart(false));
  layOut(90);
  expect(heightOf('page.part')).toBeUndefined();
  layOut(124);
  // The last answer doesn't change the height, so `onLayout` isn't called.
  screen.rerender(growingPart(true));
  expect(heightOf('page.part')).toBe(124);
  // Another screen hides this one, which reports a height of 0.
  layOut(0);
  expect(heightOf('page.part')).toBe(124);
  screen.unmount();

  render(growingPart(false));
  expect(view()).toHaveStyle({ minHeight: 124 });
  layOut(124);
  screen.rerender(growingPart(true));
  expect(view()).not.toHaveStyle({ minHeight: 124 });
  layOut(90);
  expect(heightOf('page.part')).toBe(90);
  // The user unfolds something in the part.
  jest.advanceTimersByTime(5_000);
  layOut(2_000);
  expect(heightOf('page.part')).toBe(90);
});
