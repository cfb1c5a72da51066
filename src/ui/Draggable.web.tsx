import { createContext, use, useState } from 'react';
import { useWindowDimensions, View, type PointerEvent as PressEvent } from 'react-native';
import type { Draggable as DraggableType, DragHandle as DragHandleType, Point } from './dragTypes';
import { ignoreClick } from './ignoreClick';

/** A touch that stays within this is a tap. */
const TAP = 5;

const Grab = createContext<(event: PressEvent) => void>(() => {});

export const Draggable: DraggableType = ({ first, within, onDrop, style, ...props }) => {
  const [dropped, setDropped] = useState(first);
  /** Its offset while it is dragged. */
  const [held, setHeld] = useState<Point | null>(null);
  // Draws the view again once the window has another size, which may leave it outside.
  useWindowDimensions();
  // Not the size that the hook returns: that one shrinks while a phone shows its keyboard.
  const { clientWidth: width, clientHeight: height } = document.body;
  const offset = held ?? within(dropped, { width, height });

  function grab({ nativeEvent: down }: PressEvent) {
    if (down.button !== 0) return;
    const listening = new AbortController();
    const { signal } = listening;
    let reached: Point | undefined;

    const move = ({ pointerId, clientX, clientY }: PointerEvent) => {
      const x = clientX - down.clientX;
      const y = clientY - down.clientY;
      if (pointerId !== down.pointerId) return;
      if (!reached && Math.abs(x) <= TAP && Math.abs(y) <= TAP) return;
      reached = { x: offset.x + x, y: offset.y + y };
      setHeld(reached);
    };
    const drop = ({ pointerId }: PointerEvent) => {
      if (pointerId !== down.pointerId) return;
      listening.abort();
      if (!reached) return;
      ignoreClick();
      const rest = within(reached, { width, height });
      setDropped(rest);
      setHeld(null);
      onDrop?.(rest);
    };
    window.addEventListener('pointermove', move, { signal });
    window.addEventListener('pointerup', drop, { signal });
    window.addEventListener('pointercancel', drop, { signal });
  }

  return (
    <Grab value={grab}>
      <View
        {...props}
        style={[style, { transform: [{ translateX: offset.x }, { translateY: offset.y }] }]}
      />
    </Grab>
  );
};

export const DragHandle: DragHandleType = ({ className = '', ...props }) => (
  <View {...props} className={`touch-none select-none ${className}`} onPointerDown={use(Grab)} />
);
