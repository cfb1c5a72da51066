import { useDeferredValue, useEffect, useMemo, useState, type RefObject } from 'react';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { searchMatches } from '../../../components/study/searchMatches';

export type PageSearch = ReturnType<typeof usePageSearch>;

/** Looks for what the user types: in the text, then in the boxes below, which the page searches. */
export function usePageSearch(text: string, reader: RefObject<ReaderHandle | null>) {
  const [isOpen, setOpen] = useState(false);
  /** Steps lead from match to match, around the ends, and can be negative. */
  const [asked, setAsked] = useState({ typed: '', steps: 0 });

  // The letter is on the screen before thousands of matches are looked for.
  const { typed, steps } = useDeferredValue(asked);
  const query = typed.trim().normalize('NFC');
  const matches = useMemo(() => searchMatches(text, query), [text, query]);
  const [inBoxes, setInBoxes] = useState({ query: '', count: 0 });
  const isCounted = inBoxes.query === query;
  const count = matches.length + (isCounted ? inBoxes.count : 0);
  const at = count && ((steps % count) + count) % count;
  const offset = matches[at]?.start ?? -1;
  const box = count ? at - matches.length : -1;

  // Also when the next match is the same one: the page may have been scrolled away from it.
  useEffect(() => {
    reader.current?.setSearch(query, offset);
    if (box >= 0) reader.current?.showBoxMatch(box);
  }, [reader, query, offset, box, steps]);

  const type = (next: string) => setAsked({ typed: next, steps: 0 });

  return {
    isOpen,
    typed: asked.typed,
    type,
    count,
    /** The page has answered, too. */
    isCounted: isCounted && typed === asked.typed,
    /** From 0. */
    at,
    step: (by: 1 | -1) => setAsked((now) => ({ ...now, steps: now.steps + by })),
    open: () => setOpen(true),
    close() {
      setOpen(false);
      type('');
    },
    onBoxMatches: (counted: string, found: number) => setInBoxes({ query: counted, count: found }),
    /** The new page marks the matches, and stays where it is. */
    onReady() {
      if (query) reader.current?.setSearch(query, -1);
    },
  };
}
