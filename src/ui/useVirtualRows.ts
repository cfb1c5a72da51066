import { startTransition, useState, type ReactNode } from 'react';
import { drawVisibleRows } from './drawVisibleRows';
import { useOnPage } from './lazySections';

/** Rows are added and removed in groups of this size, so that not every scroll event redraws the list. */
const STEP = 4;

/**
 * Virtualizes rows of equal height: `drawNear` draws only those within a screenful of the viewport, and
 * always the first and the last. Spread `containerProps` on the view around the rows, a direct child of the column of
 * a `LazyScrollView`. `atFirst` is how many rows are drawn before their position is known.
 */
export function useVirtualRows<Row>(rows: Row[], rowHeight: number, atFirst = STEP) {
  const [{ first, last }, setNear] = useState({ first: 0, last: atFirst });
  const containerProps = useOnPage(true, (top, { offset, height }) => {
    const steps = (y: number) => (y - top) / rowHeight / STEP;
    const next = {
      first: STEP * Math.max(0, Math.floor(steps(offset - height))),
      last: STEP * Math.max(1, Math.ceil(steps(offset + 2 * height))),
    };
    const isSame = (current: typeof next) =>
      current.first === next.first && current.last === next.last;
    // As a transition, which doesn't hold up the scrolling.
    startTransition(() => setNear((current) => (isSame(current) ? current : next)));
  });

  return {
    containerProps,
    drawNear: (draw: (row: Row) => ReactNode) =>
      drawVisibleRows(
        rows,
        { from: first, until: last },
        (from, until) => rowHeight * (until - from),
        draw,
      ),
  };
}
