import { useEffect, useMemo, useState } from 'react';
import type { NoteNode } from '../../../api/shapes/notes';
import { afterPaint } from '../../../core/afterPaint';
import { flatAll, flatSearch, prepareSearch } from './noteTree';

type Forest = readonly NoteNode[] | null;

/**
 * The nodes that match; null until all can be searched, because later matches would move the first ones. The notes are
 * prepared some at a time from the start: a phone would freeze at the first letter.
 */
export function useNoteSearch(forest: Forest, query: string): NoteNode[] | null {
  const [prepared, setPrepared] = useState<Forest>(null);
  useEffect(() => {
    let left = flatAll(forest ?? []);
    let cancel = afterPaint(prepare);
    function prepare() {
      left = prepareSearch(left);
      if (left.length) cancel = afterPaint(prepare);
      else setPrepared(forest);
    }
    return () => cancel();
  }, [forest]);

  return useMemo(() => {
    if (!forest || !query) return [];
    // When a note has changed, only that one has to be prepared: then the matches are there at once.
    const isReady = prepared === forest || !prepareSearch(flatAll(forest)).length;
    return isReady ? flatSearch(forest, query) : null;
  }, [forest, query, prepared]);
}
