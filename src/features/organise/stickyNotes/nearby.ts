import { startTransition, useDeferredValue, useState } from 'react';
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

/** The stretch of a page whose cards are drawn: at first what is in sight, then half a screen more on each side. */
export function useNearby(scrolled: number, pageHeight: number): Stretch {
  const { height } = useWindowDimensions();
  const reach = useDeferredValue(height / 2, 0);
  // A page that has just become shorter tells only later where it is.
  const top = within(scrolled, 0, Math.max(0, pageHeight - height));
  return { top: top - reach, bottom: top + height + reach };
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

/** How high the cards were when they were last drawn. */
export function useHeights() {
  'use memo';
  const { width } = useWindowDimensions();
  const [heights, setHeights] = useState<ReadonlyMap<string, number>>(new Map());
  return {
    heightOf: (note: StickyNote) => heights.get(note._id) ?? likelyHeight(note, width),
    keepHeight({ _id: id }: StickyNote, height: number) {
      // In a browser it has none while another screen hides it.
      if (!height) return;
      startTransition(() =>
        setHeights((held) => (held.get(id) === height ? held : new Map(held).set(id, height))),
      );
    },
  };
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
