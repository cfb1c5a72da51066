import { useEffect, useEffectEvent, type RefObject } from 'react';

interface TouchPan {
  /** A touch becomes a pan once it has moved this far sideways, or `activeY` up or down. */
  activeX: number;
  activeY?: number;
  /** A touch that first moves this far up or down is never a pan. */
  failY?: number;
  /** The element that scrolls, if it isn't the area itself. */
  scroller?: RefObject<unknown>;
  onEnd: (pan: {
    /** The distance from where the finger went down to where it was lifted. */
    translationX: number;
    translationY: number;
    startX: number;
    startY: number;
    /** How far the area has scrolled since the touch became a pan, at `activeX`. */
    scrolled: number;
    activeX: number;
  }) => void;
}

/** Whether an element between the target and the area handles the touch itself, by scrolling or being dragged. */
function isTaken(target: Element, area: Element) {
  for (let at: Element | null = target; at && at !== area; at = at.parentElement) {
    const { overflowX, touchAction } = getComputedStyle(at);
    if (touchAction === 'none' || touchAction === 'pan-y') return true;
    if (at.scrollWidth > at.clientWidth && /auto|scroll/.test(overflowX)) return true;
  }
  return false;
}

/** Whether a finger brings the rest of an enlarged page into view. An area with "pan-y" keeps the browser from it. */
const movesPage = (area: Element) =>
  visualViewport!.scale > 1.05 && getComputedStyle(area).touchAction !== 'pan-y';

/**
 * Follows one finger on an element. It uses touch events, which go on while the browser scrolls; pointer events
 * end then.
 */
export function useTouchPan(
  area: RefObject<unknown>,
  { activeX, activeY = Infinity, failY = Infinity, scroller = area, onEnd }: TouchPan,
) {
  const reportPan = useEffectEvent(onEnd);

  useEffect(() => {
    const element = area.current as HTMLElement;
    const scrollTop = () => (scroller.current as HTMLElement).scrollTop;
    let start: { x: number; y: number } | undefined;
    let active: { x: number; scrollTop: number } | undefined;

    const begin = ({ touches }: TouchEvent) => {
      const [finger, second] = touches;
      const canSwipe = finger && !second && !movesPage(element);
      start = canSwipe ? { x: finger.clientX, y: finger.clientY } : undefined;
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
        reportPan({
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
