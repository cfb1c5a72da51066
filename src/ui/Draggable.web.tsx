import { createContext, use, useState } from 'react';
import { View, type PointerEvent as PressEvent } from 'react-native';
import type { Draggable as DraggableType, DragHandle as DragHandleType } from './dragTypes';

/** A touch that stays within this is a tap. */
const TAP = 5;

/** A browser takes the end of a drag with the mouse for a click, which it tells of at once. */
function ignoreClick() {
  const ignoring = new AbortController();
  const options = { capture: true, signal: ignoring.signal };
  window.addEventListener('click', (click) => click.stopPropagation(), options);
  setTimeout(() => ignoring.abort());
}

const Grab = createContext<(event: PressEvent) => void>(() => {});

export const Draggable: DraggableType = ({ first, land, style, ...props }) => {
  const [place, setPlace] = useState(first);

  function grab({ nativeEvent: down }: PressEvent) {
    if (down.button !== 0) return;
    const listening = new AbortController();
    let isDragged = false;

    const follow = ({ type, pointerId, clientX, clientY }: PointerEvent) => {
      if (pointerId !== down.pointerId) return;
      const way = { x: clientX - down.clientX, y: clientY - down.clientY };
      isDragged ||= Math.max(Math.abs(way.x), Math.abs(way.y)) > TAP;
      const isOver = type !== 'pointermove';
      if (isOver) listening.abort();
      if (!isDragged) return;
      const reached = { x: place.x + way.x, y: place.y + way.y };
      setPlace(isOver ? land(reached) : reached);
      if (isOver) ignoreClick();
    };
    for (const type of ['pointermove', 'pointerup', 'pointercancel'] as const) {
      window.addEventListener(type, follow, { signal: listening.signal });
    }
  }

  return (
    <Grab value={grab}>
      <View
        {...props}
        style={[style, { transform: [{ translateX: place.x }, { translateY: place.y }] }]}
      />
    </Grab>
  );
};

export const DragHandle: DragHandleType = ({ className = '', ...props }) => (
  <View {...props} className={`touch-none select-none ${className}`} onPointerDown={use(Grab)} />
);
