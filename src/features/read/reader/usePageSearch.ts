import { useDeferredValue, useEffect, useMemo, useState, type RefObject } from 'react';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { searchMatches } from '../../../components/study/searchMatches';

export type PageSearch = ReturnType<typeof usePageSearch>;

/** Searches the text, and then the boxes below it, which the page itself searches. */
export function usePageSearch(text: string, reader: RefObject<ReaderHandle | null>) {
  const [isOpen, setOpen] = useState(false);
  /** `steps` counts how often the user went to the next match. It may be negative, and wraps around. */
  const [asked, setAsked] = useState({ typed: '', steps: 0 });

  // Deferred, so that a typed letter doesn't wait for the search of thousands of matches.
  const { typed, steps } = useDeferredValue(asked);
  const query = typed.trim();
  const matches = useMemo(() => searchMatches(text, query), [text, query]);
  const [inBoxes, setInBoxes] = useState({ query: '', count: 0 });
  const isCounted = inBoxes.query === query;
  const count = matches.length + (isCounted ? inBoxes.count : 0);
  const at = count && ((steps % count) + count) % count;
  const offset = matches[at]?.start ?? -1;
  const box = count ? at - matches.length : -1;

  // Depends on `steps` too: even if the only match stays the same, the page may have been scrolled
  // away.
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
    /** The page has counted the matches in its boxes for what is typed now. */
    isCounted: isCounted && typed === asked.typed,
    /** Index of the current match, from 0. */
    at,
    step: (by: 1 | -1) => setAsked((now) => ({ ...now, steps: now.steps + by })),
    open: () => setOpen(true),
    close() {
      setOpen(false);
      type('');
    },
    onBoxMatches: (counted: string, found: number) => setInBoxes({ query: counted, count: found }),
    /** Marks the matches in a new page without scrolling it. */
    onReady() {
      if (query) reader.current?.setSearch(query, -1);
    },
  };
}
