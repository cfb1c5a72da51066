import {
  startTransition,
  useDeferredValue,
  useLayoutEffect,
  useRef,
  useState,
  type RefObject,
} from 'react';
import type { StickyNote } from '../../../api/shapes/notes';
import { listOf, trimmedText } from '../../../core/fields';
import { clampBetween } from '../../../core/clampBetween';
import { useScreenSize } from '../../../platform/useScreenSize';

// Which cards are near the viewport, and so are drawn. `ui/useVirtualRows` doesn't fit: the cards differ in height,
// and after a change of filters or view, those at the page's scroll position must be there at once.

export interface Stretch {
  top: number;
  bottom: number;
}

/** How far the page is scrolled, and how to scroll it. */
export interface PageScroll {
  offset: RefObject<number>;
  scrollTo: (y: number) => void;
}

/** The least height that the header and the filters take from the window. */
const ABOVE = 150;

/** The stretch whose cards are drawn: first the viewport, then half a screen more on each side. */
export function useNearby(scrolled: number, pageHeight: number): Stretch {
  const { height } = useScreenSize();
  const isRestDue = useDeferredValue(true, false);
  // A page that has just become shorter reports its new scroll position only later.
  const top = clampBetween(scrolled, 0, Math.max(0, pageHeight - height));
  if (!isRestDue) return { top, bottom: top + height - ABOVE };
  return { top: top - height / 2, bottom: top + 1.5 * height };
}

/** For a card that hasn't been drawn yet. */
function estimatedHeight({ body, checklist }: StickyNote, screenWidth: number): number {
  // Roughly how many letters fit on a line in half the window.
  const letters = (screenWidth / 2 - 54) / 6;
  const linesHigh = (text: unknown) => 8 + 20 * Math.ceil(trimmedText(text).length / letters);
  return listOf(checklist).reduce(
    (height, { text }) => height + Math.max(44, linesHigh(text)),
    90 + Math.min(168, linesHigh(body)),
  );
}

/** The cards' measured heights, which only hold for the width of the screen. */
export function useHeights() {
  'use memo';
  const { width } = useScreenSize();
  const [heights, setHeights] = useState<ReadonlyMap<string, number>>(new Map());
  const keyOf = ({ _id: id }: StickyNote) => `${width} ${id}`;
  return {
    heightOf: (note: StickyNote) => heights.get(keyOf(note)) ?? estimatedHeight(note, width),
    keepHeight(note: StickyNote, height: number) {
      // In a browser, a card has no height while another screen hides it.
      if (!height) return;
      const key = keyOf(note);
      startTransition(() =>
        setHeights((held) => (held.get(key) === height ? held : new Map(held).set(key, height))),
      );
    },
  };
}

/** Scroll anchor: when the phone is turned, all cards change their heights, and the first visible one stays in view. */
export function useResizeAnchor(ends: readonly number[], { offset, scrollTo }: PageScroll) {
  const { width } = useScreenSize();
  const last = useRef({ width, ends });
  useLayoutEffect(() => {
    const before = last.current;
    last.current = { width, ends };
    if (width !== before.width) scrollTo(movedOffset(offset.current, before.ends, ends));
  });
}

/** Where the content that was at `y` is, after the cards' ends have changed from `before` to `now`. */
export function movedOffset(y: number, before: readonly number[], now: readonly number[]): number {
  const at = before.findIndex((end) => end > y);
  if (at < 0) return y;
  const [start = 0, end = 0] = [before[at - 1], before[at]];
  const [startNow = 0, endNow = 0] = [now[at - 1], now[at]];
  return startNow + ((y - start) / (end - start)) * (endNow - startNow);
}

/** Where each card of a column ends, with the gap below it. */
export function endsOf(heights: readonly number[], gap: number): number[] {
  let end = 0;
  return heights.map((height) => (end += height + gap));
}

/** The indexes of the cards that lie in a stretch; `until` is the first one after it. */
export const cardsIn = (ends: readonly number[], { top, bottom }: Stretch) => ({
  from: ends.filter((end) => end <= top).length,
  until: Math.min(ends.length, ends.filter((end) => end < bottom).length + 1),
});
