/*
 * Tests swiping in two layers. A table feeds distances straight to `resolveSwipeDirection`, to pin
 * its limits. Then a small deck runs the hook with simulated pan and scroll events, to check their
 * order, the finger count and `enabled`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { ScrollView, Text } from 'react-native';
import { GestureDetector, State } from 'react-native-gesture-handler';
import { fireGestureHandler } from 'react-native-gesture-handler/jest-utils';
import { resolveSwipeDirection } from './questionSwipe';
import { useQuestionSwipeGesture } from './useQuestionSwipeGesture';

interface Travel extends Partial<Parameters<typeof resolveSwipeDirection>[0]> {
  x?: number;
  y?: number;
}

// Several rows sit on either side of a limit: -55 turns and -54 doesn't, a start at 376 of 400
// counts and 377 doesn't, and an upward swipe survives a scroll of 12 but not of 13. If a limit
// changes, its rows must change too.
it.each<[string, Travel, 'next' | 'prev' | null]>([
  ['left', { x: -60, y: 20 }, 'next'],
  ['right', { x: 60 }, 'prev'],
  ['just far enough to the left', { x: -55 }, 'next'],
  ['too short to the left', { x: -54, y: 10 }, null],
  ['aslant', { x: -60, y: 45 }, null],
  ['left from the left edge', { x: -60, startX: 10 }, null],
  ['left from the right edge', { x: -60, startX: 377 }, null],
  ['left just inside the right edge', { x: -60, startX: 376 }, 'next'],
  ['left, on a screen of unknown width', { x: -60, startX: 1000, screenWidth: undefined }, 'next'],
  ['up', { x: 30, y: -80, scrolled: 12 }, 'next'],
  ['up while the content scrolled', { x: 30, y: -80, scrolled: 13 }, null],
  ['just far enough down', { y: 50 }, 'prev'],
  ['diagonally', { x: 60, y: -60 }, 'next'],
])('a swipe %s', (_, { x = 0, y = 0, ...swipe }, direction) => {
  // The row is spread last, so it overrides these values, even with an explicit `screenWidth:
  // undefined`.
  const usual = { scrolled: 0, startX: 200, screenWidth: 400 };
  expect(resolveSwipeDirection({ translationX: x, translationY: y, ...usual, ...swipe })).toBe(
    direction,
  );
});

let gesture: ReturnType<typeof useQuestionSwipeGesture>['gesture'];

function Deck({ enabled }: { enabled?: boolean }) {
  const [index, setIndex] = useState(5);
  const swipe = useQuestionSwipeGesture({
    // Both callbacks close over the `index` of their render. If the hook kept the first ones, a
    // second swipe would again lead from 5 to 6, not to 7.
    onNext: () => setIndex(index + 1),
    onPrev: () => setIndex(index - 1),
    enabled,
  });
  // Hands the gesture out of the component, so that `draw` can fire events at it.
  useEffect(() => {
    gesture = swipe.gesture;
  });
  return (
    <GestureDetector gesture={swipe.gesture}>
      <ScrollView testID="content" onScroll={swipe.onScroll}>
        <Text>Question {index}</Text>
      </ScrollView>
    </GestureDetector>
  );
}

const scrollTo = (y: number) =>
  fireEvent.scroll(screen.getByTestId('content'), { nativeEvent: { contentOffset: { x: 0, y } } });

/** As on the phone, the pan's own translation begins where it became active. */
const draw = (x: number, y: number, scrolled = 0, fingers = 1) =>
  act(() => {
    const from = { absoluteX: 200, absoluteY: 300 };
    // `Math.sign` is 0 on an axis without travel: `draw(0, -60)` becomes active at (200, 281),
    // `draw(-60, 10)` at (179, 319).
    const active = { absoluteX: 200 + Math.sign(x) * 21, absoluteY: 300 + Math.sign(y) * 19 };
    const end = { absoluteX: 200 + x, absoluteY: 300 + y };
    // The pan is the first in the array because `createGesture` passes it before the native
    // gesture. The second ACTIVE event is an update, which is where the hook reads the number of
    // fingers.
    fireGestureHandler(gesture.toGestureArray()[0]!, [
      { state: State.BEGAN, ...from },
      { state: State.ACTIVE, ...active },
      { state: State.ACTIVE, ...active, numberOfPointers: fingers },
      { state: State.END, ...end },
    ]);
    // The last scroll event comes after the end of the touch that caused it.
    scrollTo(scrolled);
    // This outlasts the 50 ms that the hook waits before it decides on a vertical swipe.
    jest.advanceTimersByTime(100);
  });

it('turns from the question shown by one finger, by a flick only where nothing scrolls', () => {
  jest.useFakeTimers();
  render(<Deck />);
  draw(-60, 10);
  draw(-60, 10);
  expect(screen.getByText('Question 7')).toBeTruthy();
  // The offset goes from 0 to 30 during this touch, so it only scrolls. The next one starts and
  // ends at 30, and turns.
  draw(0, -60, 30);
  expect(screen.getByText('Question 7')).toBeTruthy();
  draw(0, -60, 30);
  expect(screen.getByText('Question 8')).toBeTruthy();
  draw(0, 60, 30);
  expect(screen.getByText('Question 7')).toBeTruthy();
  // The same travel turned the question above; here the second finger cancels it.
  draw(-60, 10, 30, 2);
  expect(screen.getByText('Question 7')).toBeTruthy();

  screen.rerender(<Deck enabled={false} />);
  draw(-60, 10, 30);
  expect(screen.getByText('Question 7')).toBeTruthy();
});
