/*
 * Checks when the sideways line gives a touch up to the page around it. It takes the gesture from
 * the rendered detector and calls its touch handlers by hand: one finger goes down, then moves
 * once.
 */
import { render, screen } from '@testing-library/react-native';
import {
  GestureDetector,
  State,
  type GestureStateManager,
  type GestureTouchEvent,
  type NativeGesture,
} from 'react-native-gesture-handler';
import { SidewaysScroll } from './SidewaysScroll';

// The slop is 8: a move of 9 sideways and 25 up passes it and is steeper than wide, so the line
// lets go, while 2 sideways stays within it.
it.each<[string, { x: number; y: number; state?: number }, boolean]>([
  ['flicks up', { x: -9, y: -25 }, true],
  ['flicks down', { x: 9, y: 25 }, true],
  ['flicks sideways', { x: -25, y: -9 }, false],
  ['begins a little upwards', { x: -2, y: -7 }, false],
  ['leaves the line while it scrolls', { x: -20, y: -40, state: State.ACTIVE }, false],
])('a finger that %s', (_, { x, y, state = State.BEGAN }, leavesToPage) => {
  render(<SidewaysScroll>{null}</SidewaysScroll>);
  const { handlers } = screen.UNSAFE_getByType(GestureDetector).props.gesture as NativeGesture;
  const fail = jest.fn();
  const at = (absoluteX: number, absoluteY: number) =>
    ({ state, allTouches: [{ absoluteX, absoluteY }] }) as GestureTouchEvent;
  const touch = { fail } as unknown as GestureStateManager;
  handlers.onTouchesDown!(at(200, 300), touch);
  handlers.onTouchesMove!(at(200 + x, 300 + y), touch);
  expect(fail).toHaveBeenCalledTimes(leavesToPage ? 1 : 0);
});
