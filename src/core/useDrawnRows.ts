import { startTransition, useEffect, useState } from 'react';
import { afterPaint } from './afterPaint';

/** About a screen, and few enough to be drawn between two taps. */
const STEP = 20;
/** With many more, every tap would take noticeably longer. */
const PAGE = 200;

/**
 * Draws a long list bit by bit, and no more than a page of it until asked for the next. `listKey`
 * names the list: another one starts from its top again.
 */
export function useDrawnRows<Row>(listKey: string, rows: Row[], page = PAGE) {
  'use memo';
  const [held, setHeld] = useState({ listKey, count: STEP });
  const count = held.listKey === listKey ? held.count : STEP;
  const isPageFull = count % page === 0;
  // It also shrinks with the list: hundreds of rows may open again at one tap.
  const most = Math.max(1, Math.ceil(rows.length / STEP)) * STEP;
  const next = Math.min(isPageFull ? count : count + STEP, most);

  useEffect(() => {
    if (next === count) return;
    return afterPaint(() => startTransition(() => setHeld({ listKey, count: next })));
  }, [listKey, count, next]);

  return {
    drawn: rows.slice(0, count),
    leftOut: isPageFull ? Math.max(0, rows.length - count) : 0,
    drawMore: () => startTransition(() => setHeld({ listKey, count: count + STEP })),
  };
}
