import { useEffect, useRef, type RefObject } from 'react';
import type { RowScroller } from './RowScroll';

const WAIT_MS = 350;
const RETRY_MS = 250;

/** A card that another screen has led to; each time it does so, another object. */
export interface Highlight {
  title: string;
}

interface HighlightPlace {
  /** Where it stands; -1 where the list doesn't have it. */
  row: number;
  /** False while something is on its way that can still move it. */
  isSettled: boolean;
}

/**
 * Brings a highlighted card into sight. What it gives is to be called when the user takes the list in
 * hand: then it is left alone.
 */
export function useHighlightScroll(
  list: RefObject<RowScroller | null>,
  highlight: Highlight | null,
  { row, isSettled }: HighlightPlace,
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
