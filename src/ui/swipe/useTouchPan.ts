import { useEffect, useEffectEvent, type RefObject } from 'react';

interface TouchPan {
  /** So far to one side, or up or down, must a finger travel before its touch is a pan at all. */
  activeX: number;
  activeY?: number;
  /** Whoever travels so far up or down before that isn't panning. */
  failY?: number;
  /** What scrolls in the area, if that isn't the area itself. */
  scroller?: RefObject<unknown>;
  onEnd: (pan: {
    /** From where the finger went down to where it was lifted. */
    translationX: number;
    translationY: number;
    startX: number;
    startY: number;
    /** Since the touch became a pan, which was at `activeX`. */
    scrolled: number;
    activeX: number;
  }) => void;
}

/** Whether something in the area wants the finger's way for itself, by scrolling or being dragged. */
function isTaken(target: Element, area: Element) {
  for (let at: Element | null = target; at && at !== area; at = at.parentElement) {
    const { overflowX, touchAction } = getComputedStyle(at);
    if (touchAction === 'none' || touchAction === 'pan-y') return true;
    if (at.scrollWidth > at.clientWidth && /auto|scroll/.test(overflowX)) return true;
  }
  return false;
}

/**
 * Follows one finger on an element. Browsers end a pointer's events as soon as they scroll, but go on
 * telling of its touches: those are read.
 */
export function useTouchPan(
  area: RefObject<unknown>,
  { activeX, activeY = Infinity, failY = Infinity, scroller = area, onEnd }: TouchPan,
) {
  const tell = useEffectEvent(onEnd);

  useEffect(() => {
    const element = area.current as HTMLElement;
    const scrollTop = () => (scroller.current as HTMLElement).scrollTop;
    let start: { x: number; y: number } | undefined;
    let active: { x: number; scrollTop: number } | undefined;

    const begin = ({ touches }: TouchEvent) => {
      const [finger, second] = touches;
      start = finger && !second ? { x: finger.clientX, y: finger.clientY } : undefined;
      active = undefined;
    };
    const move = ({ touches }: TouchEvent) => {
      if (!start || active) return;
      const { clientX, clientY } = touches[0]!;
      const x = Math.abs(clientX - start.x);
      const y = Math.abs(clientY - start.y);
      if (x > activeX || y > activeY) active = { x: clientX, scrollTop: scrollTop() };
      else if (y > failY) start = undefined;
    };
    const end = ({ target, changedTouches }: TouchEvent) => {
      if (start && active && !isTaken(target as Element, element)) {
        const { clientX, clientY } = changedTouches[0]!;
        tell({
          translationX: clientX - start.x,
          translationY: clientY - start.y,
          startX: start.x,
          startY: start.y,
          scrolled: Math.abs(scrollTop() - active.scrollTop),
          activeX: active.x,
        });
      }
      start = undefined;
    };
    const cancel = () => {
      start = undefined;
    };

    const listening = new AbortController();
    const options = { passive: true, signal: listening.signal };
    element.addEventListener('touchstart', begin, options);
    element.addEventListener('touchmove', move, options);
    element.addEventListener('touchend', end, options);
    element.addEventListener('touchcancel', cancel, options);
    return () => listening.abort();
  }, [area, scroller, activeX, activeY, failY]);
}
