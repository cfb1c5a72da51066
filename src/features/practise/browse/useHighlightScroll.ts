import { useEffect, useRef, type RefObject } from 'react';
import type { RowScroller } from './RowScroll';

const WAIT_MS = 350;
const RETRY_MS = 250;

/** The card to which another screen's link leads; each link makes a new object. */
export interface Highlight {
  title: string;
}

interface HighlightedRow {
  /** The card's row; -1 if the list doesn't have it. */
  row: number;
  /** False while something is loading that can still move the card. */
  isSettled: boolean;
}

/**
 * Scrolls to a highlighted card. The returned function stops that: call it when the user touches the list.
 */
export function useHighlightScroll(
  list: RefObject<RowScroller | null>,
  highlight: Highlight | null,
  { row, isSettled }: HighlightedRow,
): () => void {
  /** The highlight that needs no more scrolling. */
  const done = useRef<Highlight>(null);

  useEffect(() => {
    if (!highlight || row < 0) return;
    let timer = setTimeout(scroll, WAIT_MS);

    function scroll() {
      if (done.current === highlight) return;
      const isThere = list.current?.scrollToRow(row);
      if (!isThere) timer = setTimeout(scroll, RETRY_MS);
      else if (isSettled) done.current = highlight;
    }
    return () => clearTimeout(timer);
  }, [list, highlight, row, isSettled]);

  return () => {
    done.current = highlight;
  };
}
