/*
 * Checks which swipes reach `onSwipe`, and with which step and start height. The pan's handlers
 * are called by hand in the order begin, update, end, since the start that the first one stores is
 * what the last one measures from.
 */
import { render, screen } from '@testing-library/react-native';
import { GestureDetector, type PanGesture } from 'react-native-gesture-handler';
import { SwipeArea } from './SwipeArea';

jest.mock('react-native-reanimated', () => jest.requireActual('react-native-reanimated/mock'));

interface Swipe {
  by: number;
  /** As on the phone, the pan's own translation begins where it became active. */
  sinceActive?: number;
  isComplete?: boolean;
  fingers?: number;
}

// With the least distance of 60, -60 counts and -59 doesn't. In the last case, 130 to the right
// contradicts the pan's own -40, so nothing is reported.
it.each<[string, Swipe, unknown[]]>([
  ['to the left, just far enough', { by: -60 }, [[1, 300]]],
  ['to the right', { by: 60 }, [[-1, 300]]],
  ['that is too short', { by: -59 }, []],
  ['that something else has cancelled', { by: -130, isComplete: false }, []],
  ['of two fingers', { by: -130, fingers: 2 }, []],
  ['that a second finger ends, the other way', { by: 130, sinceActive: -40 }, []],
])('a swipe %s', (_, { by, sinceActive = by / 2, isComplete = true, fingers = 1 }, steps) => {
  jest.useFakeTimers();
  const onSwipe = jest.fn();
  render(<SwipeArea onSwipe={onSwipe} />);
  const { handlers } = screen.UNSAFE_getByType(GestureDetector).props.gesture as PanGesture;
  const at = (travel: number) =>
    ({
      ...{ absoluteX: 200 + travel, absoluteY: 300, numberOfPointers: fingers },
      ...{ translationX: sinceActive, translationY: 0 },
    }) as never;
  handlers.onBegin!(at(0));
  // With two fingers, this update clears the stored start, so the end reports nothing.
  handlers.onUpdate!(at(by / 2));
  handlers.onEnd!(at(by), isComplete);
  jest.runAllTimers();
  expect(onSwipe.mock.calls).toEqual(steps);
});
