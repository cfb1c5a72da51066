import { startTransition, useState, type ReactNode } from 'react';
import { drawPart } from './drawPart';
import { useOnPage } from './lazySections';

/** So many come and go together: the list isn't drawn anew at every step of scrolling. */
const STEP = 4;

/**
 * Of many rows of one height, `drawNear` draws those within a screen of what is seen, and the first and the
 * last. `place` is for the view around it all, which must stand in the column of a `LazyScrollView`.
 * `atFirst`: how many are drawn until it is known where they lie.
 */
export function useRowsNear<Row>(rows: Row[], rowHeight: number, atFirst = STEP) {
  const [{ first, last }, setNear] = useState({ first: 0, last: atFirst });
  const place = useOnPage(true, (top, { offset, height }) => {
    const steps = (y: number) => (y - top) / rowHeight / STEP;
    const next = {
      first: STEP * Math.max(0, Math.floor(steps(offset - height))),
      last: STEP * Math.max(1, Math.ceil(steps(offset + 2 * height))),
    };
    const isSame = (held: typeof next) => held.first === next.first && held.last === next.last;
    // Drawn bit by bit: a finger is scrolling.
    startTransition(() => setNear((held) => (isSame(held) ? held : next)));
  });

  return {
    place,
    drawNear: (draw: (row: Row) => ReactNode) =>
      drawPart(
        rows,
        { from: first, until: last },
        (from, until) => rowHeight * (until - from),
        draw,
      ),
  };
}
