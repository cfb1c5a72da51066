import {
  startTransition,
  use,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
  type ReactNode,
} from 'react';
import type { View } from 'react-native';
import { drawPart } from './drawPart';
import { LazyScroll } from './lazySections';
import { onMoved, topWithin } from './topWithin';

/** So many come and go together: the list isn't drawn anew at every step of scrolling. */
const STEP = 4;

/**
 * Of many rows of one height, `drawNear` draws those within a screen of what is seen, and the first and the
 * last. `place` is for the view around them, which must stand in the column of a page that tells how far it
 * is scrolled. `atFirst`: how many are drawn until it is known where they lie.
 */
export function useRowsNear<Row>(rows: Row[], rowHeight: number, atFirst = STEP) {
  const page = use(LazyScroll);
  const view = useRef<View>(null);
  const [{ first, last }, setNear] = useState({ first: 0, last: atFirst });

  function look() {
    const top = view.current && topWithin(view.current);
    if (!page || top === null) return;
    const { offset, height } = page.get();
    const steps = (y: number) => (y - top) / rowHeight / STEP;
    const next = {
      first: STEP * Math.max(0, Math.floor(steps(offset - height))),
      last: STEP * Math.max(1, Math.ceil(steps(offset + 2 * height))),
    };
    const isSame = (held: typeof next) => held.first === next.first && held.last === next.last;
    // Drawn bit by bit: a finger is scrolling.
    startTransition(() => setNear((held) => (isSame(held) ? held : next)));
  }
  const onChange = useEffectEvent(look);
  useEffect(() => {
    const stops = [
      page?.subscribe(() => onChange()),
      view.current && onMoved(view.current, () => onChange()),
    ];
    return () => stops.forEach((stop) => stop?.());
  }, [page]);

  return {
    place: { ref: view, onLayout: look },
    drawNear: (draw: (row: Row) => ReactNode) =>
      drawPart(
        rows,
        { from: first, until: last },
        (from, until) => rowHeight * (until - from),
        draw,
      ),
  };
}
