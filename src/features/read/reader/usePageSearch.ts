import { useDeferredValue, useEffect, useMemo, useState, type RefObject } from 'react';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { searchMatches } from '../../../components/study/searchMatches';

export type PageSearch = ReturnType<typeof usePageSearch>;

/** Looks for what the user types, in the text and on the page. */
export function usePageSearch(text: string, reader: RefObject<ReaderHandle | null>) {
  const [isOpen, setOpen] = useState(false);
  /** Steps lead from match to match, around the ends, and can be negative. */
  const [asked, setAsked] = useState({ typed: '', steps: 0 });

  // The letter is on the screen before thousands of matches are looked for.
  const { typed, steps } = useDeferredValue(asked);
  const query = typed.trim().normalize('NFC');
  const matches = useMemo(() => searchMatches(text, query), [text, query]);
  const count = matches.length;
  const at = count && ((steps % count) + count) % count;
  const offset = matches[at]?.start ?? -1;

  // Also when the next match is the same one: the page may have been scrolled away from it.
  useEffect(() => {
    reader.current?.setSearch(query, offset);
  }, [reader, query, offset, steps]);

  const type = (next: string) => setAsked({ typed: next, steps: 0 });

  return {
    isOpen,
    typed: asked.typed,
    type,
    count,
    /** From 0. */
    at,
    step: (by: 1 | -1) => setAsked((now) => ({ ...now, steps: now.steps + by })),
    open: () => setOpen(true),
    close() {
      setOpen(false);
      type('');
    },
    /** The new page marks the matches, and stays where it is. */
    onReady() {
      if (query) reader.current?.setSearch(query, -1);
    },
  };
}
