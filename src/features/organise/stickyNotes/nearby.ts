import { useDeferredValue } from 'react';
import { useWindowDimensions } from 'react-native';
import type { StickyNote } from '../../../api/shapes/notes';
import { listOf } from '../../../core/fields';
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
export const likelyHeight = ({ checklist }: StickyNote): number =>
  180 + 44 * listOf(checklist).length;

/** Where each card of a column ends, with the gap below it. */
export function endsOf(heights: readonly number[], gap: number): number[] {
  let end = 0;
  return heights.map((height) => (end += height + gap));
}

/**
 * The cards of a column that lie in a stretch: those `from` one index `until` before another. `above` and
 * `below` is the room that the others take.
 */
export function cardsIn(ends: readonly number[], { top, bottom }: Stretch) {
  const from = ends.filter((end) => end <= top).length;
  const until = Math.min(ends.length, ends.filter((end) => end < bottom).length + 1);
  const startOf = (index: number) => ends[index - 1] ?? 0;
  return { from, until, above: startOf(from), below: startOf(ends.length) - startOf(until) };
}
