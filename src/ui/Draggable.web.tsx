import { createContext, use, useState } from 'react';
import { View, type PointerEvent as PressEvent } from 'react-native';
import type { Draggable as DraggableType, DragHandle as DragHandleType, Point } from './dragTypes';
import { ignoreClick } from './ignoreClick';

/** A touch that stays within this is a tap. */
const TAP = 5;

const Grab = createContext<(event: PressEvent) => void>(() => {});

export const Draggable: DraggableType = ({ first, land, style, ...props }) => {
  const [offset, setOffset] = useState(first);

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
      setOffset(reached);
    };
    const drop = ({ pointerId }: PointerEvent) => {
      if (pointerId !== down.pointerId) return;
      listening.abort();
      if (!reached) return;
      ignoreClick();
      setOffset(land(reached));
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
