import {
  startTransition,
  useDeferredValue,
  useLayoutEffect,
  useRef,
  useState,
  type RefObject,
} from 'react';
import { useWindowDimensions } from 'react-native';
import type { StickyNote } from '../../../api/shapes/notes';
import { listOf, trimmedText } from '../../../core/fields';
import { within } from '../../../core/within';

// Not by `ui/useRowsNear`: the cards differ in height, and other ones or the other view must be there at
// once where the page is scrolled.

export interface Stretch {
  top: number;
  bottom: number;
}

/** How far the page is scrolled, and how to scroll it. */
export interface PagePlace {
  place: RefObject<number>;
  scrollTo: (y: number) => void;
}

/** At least so much of a window the header and the filters take. */
const ABOVE = 150;

/** The stretch of a page whose cards are drawn: at first what is in sight, then half a screen more on each side. */
export function useNearby(scrolled: number, pageHeight: number): Stretch {
  const { height } = useWindowDimensions();
  const isRestDue = useDeferredValue(true, false);
  // A page that has just become shorter tells only later where it is.
  const top = within(scrolled, 0, Math.max(0, pageHeight - height));
  if (!isRestDue) return { top, bottom: top + height - ABOVE };
  return { top: top - height / 2, bottom: top + 1.5 * height };
}

/** Of a card that hasn't been drawn yet. */
function likelyHeight({ body, checklist }: StickyNote, windowWidth: number): number {
  // About so many letters fill a line in half the window.
  const letters = (windowWidth / 2 - 54) / 6;
  const linesHigh = (text: unknown) => 8 + 20 * Math.ceil(trimmedText(text).length / letters);
  return listOf(checklist).reduce(
    (height, { text }) => height + Math.max(44, linesHigh(text)),
    90 + Math.min(168, linesHigh(body)),
  );
}

/** How high the cards were when they were last drawn in a window as wide as this one. */
export function useHeights() {
  'use memo';
  const { width } = useWindowDimensions();
  const [heights, setHeights] = useState<ReadonlyMap<string, number>>(new Map());
  const keyOf = ({ _id: id }: StickyNote) => `${width} ${id}`;
  return {
    heightOf: (note: StickyNote) => heights.get(keyOf(note)) ?? likelyHeight(note, width),
    keepHeight(note: StickyNote, height: number) {
      // In a browser it has none while another screen hides it.
      if (!height) return;
      const key = keyOf(note);
      startTransition(() =>
        setHeights((held) => (held.get(key) === height ? held : new Map(held).set(key, height))),
      );
    },
  };
}

/** In a window of another width, all cards have other heights: the page goes where the first one in sight is now. */
export function useTurnedPage(ends: readonly number[], { place, scrollTo }: PagePlace) {
  const { width } = useWindowDimensions();
  const last = useRef({ width, ends });
  useLayoutEffect(() => {
    const before = last.current;
    last.current = { width, ends };
    if (width !== before.width) scrollTo(samePlace(place.current, before.ends, ends));
  });
}

/** Where what lay at `y` is, now that the cards end elsewhere. */
export function samePlace(y: number, before: readonly number[], now: readonly number[]): number {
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

/** Which cards of a column lie in a stretch: `from` one `until` before another. */
export const cardsIn = (ends: readonly number[], { top, bottom }: Stretch) => ({
  from: ends.filter((end) => end <= top).length,
  until: Math.min(ends.length, ends.filter((end) => end < bottom).length + 1),
});
