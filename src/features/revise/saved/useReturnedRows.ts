import { useHeldInPlace } from '../../../core/useHeldInPlace';

const NONE: ReadonlySet<string> = new Set();

/**
 * Shows rows whose removal has failed at the end until the user scrolls: back in their old places, they would move
 * others under the next tap. `list`: what the user has chosen to see.
 */
export function useReturnedRows<Row>(rows: Row[], idOf: (row: Row) => string, list?: string) {
  'use memo'; // New `rows` would draw the whole list again.
  const { settled: returned, hold } = useHeldInPlace(NONE, list);
  const isReturned = (row: Row) => returned.has(idOf(row));
  return {
    rows: returned.size
      ? [...rows.filter((row) => !isReturned(row)), ...rows.filter(isReturned)]
      : rows,
    /** Call this before the rows are shown again. */
    putLast: (ids: readonly string[]) => hold((last) => new Set([...last, ...ids])),
  };
}
