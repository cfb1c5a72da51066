import { createContext, use, useEffect, useState } from 'react';
import { View } from 'react-native';
import { Gesture, GestureDetector, type PanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useScreenSize } from '../platform/useScreenSize';
import type { Draggable as DraggableType, DragHandle as DragHandleType, Point } from './dragTypes';

/** A touch that stays within this is a tap. */
const TAP: [number, number] = [-5, 5];

const Drag = createContext<PanGesture | undefined>(undefined);

export const Draggable: DraggableType = ({ first, within, onDrop, style, ...props }) => {
  const screen = useScreenSize();
  const [dropped, setDropped] = useState(first);
  const { x: restX, y: restY } = within(dropped, screen);
  const position = useSharedValue({ x: restX, y: restY });
  /**
   * The offset from the finger to the view. Taken at the touch: the distance moved before the drag starts
   * counts too.
   */
  const grip = useSharedValue({ x: 0, y: 0 });

  // The screen, or the layout around the view, may have changed so that its old place is out of reach.
  useEffect(() => position.set({ x: restX, y: restY }), [position, restX, restY]);

  function drop(released: Point) {
    const rest = within(released, screen);
    setDropped(rest);
    position.set(rest);
    onDrop?.(rest);
  }
  const drag = Gesture.Pan()
    .activeOffsetX(TAP)
    .activeOffsetY(TAP)
    .onBegin(({ absoluteX, absoluteY }) => {
      const { x, y } = position.get();
      grip.set({ x: x - absoluteX, y: y - absoluteY });
    })
    .onUpdate(({ absoluteX, absoluteY }) => {
      const { x, y } = grip.get();
      position.set({ x: x + absoluteX, y: y + absoluteY });
    })
    .onEnd(() => {
      scheduleOnRN(drop, position.get());
    });
  const moved = useAnimatedStyle(() => {
    const { x, y } = position.get();
    return { transform: [{ translateX: x }, { translateY: y }] };
  });
  return (
    <Drag value={drag}>
      <Animated.View {...props} style={[style, moved]} />
    </Drag>
  );
};

export const DragHandle: DragHandleType = (props) => (
  <GestureDetector gesture={use(Drag)!}>
    <View {...props} />
  </GestureDetector>
);
