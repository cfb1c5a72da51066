/*
 * The browser's version of the draggable card, built on pointer events. A press starts a timer; if
 * the finger rests until it fires, the card follows the pointer until release. While `held` is set
 * it overrides `position`, and clearing it lets the CSS transition carry the card to its place.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import type { Point } from './dragTypes';
import { ignoreClick } from './ignoreClick';
import { LIFT_AFTER_MS, LIFTED_SCALE, type Liftable as LiftableType } from './liftTypes';

/** A finger that moves farther before the card is lifted is scrolling. */
const REST = 8;

export const Liftable: LiftableType = ({ position, width, onLift, land, children }) => {
  const card = useRef<View>(null);
  /** The card's position while a finger drags it. */
  const [held, setHeld] = useState<Point | null>(null);

  const grab = useEffectEvent((down: PointerEvent) => {
    if (down.button !== 0) return;
    const listening = new AbortController();
    const options = { signal: listening.signal };
    // Stays `null` until the lift. Handlers read it at once, whereas `held` changes only with the
    // next render.
    let at: Point | null = null;
    const timer = setTimeout(() => {
      at = position;
      setHeld(position);
      onLift(true);
    }, LIFT_AFTER_MS);

    function move({ pointerId, clientX, clientY }: PointerEvent) {
      if (pointerId !== down.pointerId) return;
      const [x, y] = [clientX - down.clientX, clientY - down.clientY];
      // Offsets count from the press: a card at (40, 100) moved by (15, 30) is held at (55, 130).
      // Before the lift, moving by (6, 6) is about 8.5 and gives up.
      if (at) setHeld((at = { x: position.x + x, y: position.y + y }));
      else if (Math.hypot(x, y) > REST) end();
    }
    function end() {
      clearTimeout(timer);
      listening.abort();
      // A tap or a scroll ends here, without `ignoreClick` or any call to the parent.
      if (!at) return;
      ignoreClick();
      land(at);
      setHeld(null);
      onLift(false);
    }
    window.addEventListener('pointermove', move, options);
    window.addEventListener('pointerup', end, options);
    window.addEventListener('pointercancel', end, options);
  });
  const preventWhileHeld = useEffectEvent((event: Event) => held && event.preventDefault());
  // Listeners are attached once; the effect events give them the current props and state.
  useEffect(() => {
    const element = card.current as unknown as HTMLElement;
    const listen = (event: PointerEvent) => grab(event);
    const prevent = (event: Event) => preventWhileHeld(event);
    const listening = new AbortController();
    const { signal } = listening;
    element.addEventListener('pointerdown', listen, { signal });
    // Stops the browser from scrolling or opening its menu. It ignores listeners that are added during the touch.
    element.addEventListener('touchmove', prevent, { signal, passive: false });
    element.addEventListener('contextmenu', prevent, { signal });
    return () => listening.abort();
  }, []);

  const { x, y } = held ?? position;
  return (
    <View
      ref={card}
      className={`absolute top-0 left-0 rounded-2xl select-none ${held ? 'z-30 shadow-2xl' : 'z-1 shadow transition-transform'}`}
      style={{
        width,
        transform: [{ translateX: x }, { translateY: y }, { scale: held ? LIFTED_SCALE : 1 }],
      }}
    >
      {children}
    </View>
  );
};
