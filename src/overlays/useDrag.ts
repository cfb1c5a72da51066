import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

export interface Place {
  x: number;
  y: number;
}

/** A touch that stays within this is a tap. */
const TAP: [number, number] = [-5, 5];

/** A browser takes the end of a drag with the mouse for a click, which it tells of at once. */
let isDropping = false;
const noteDrop = () => {
  isDropping = true;
  setTimeout(() => (isDropping = false));
};

/** The press of a button by which something can also be dragged. */
export const unlessDragged = (press: () => void) => () => {
  if (!isDropping) press();
};

/** Moves something with the finger. `land` says where it comes to rest when it is let go. */
export function useDrag(first: Place, land: (dropped: Place) => Place) {
  const position = useSharedValue(first);
  /** From the finger to the position: the way to the drag's start counts too. */
  const grip = useSharedValue({ x: 0, y: 0 });

  function drop(dropped: Place) {
    noteDrop();
    position.set(land(dropped));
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
  const place = useAnimatedStyle(() => {
    const { x, y } = position.get();
    return { transform: [{ translateX: x }, { translateY: y }] };
  });
  return { drag, place };
}
