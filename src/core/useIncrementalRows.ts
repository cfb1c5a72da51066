import { startTransition, useEffect, useState } from 'react';
import { afterPaint } from './afterPaint';

/** About a screenful, and few enough to be drawn between two taps. */
const STEP = 20;
/** Many more rows would make every tap noticeably slower. */
const PAGE = 200;

/**
 * Draws a long list in small steps, and stops at each full page until `drawMore` is called. Another `listKey` is
 * another list, which starts from its top.
 */
export function useIncrementalRows<Row>(listKey: string, rows: Row[], page = PAGE) {
  'use memo';
  const [progress, setProgress] = useState({ listKey, count: STEP });
  const count = progress.listKey === listKey ? progress.count : STEP;
  const isPageFull = count % page === 0;
  // The count shrinks with the list: else a tap that brings hundreds of rows back would draw them all at once.
  const needed = Math.max(1, Math.ceil(rows.length / STEP)) * STEP;
  const next = Math.min(isPageFull ? count : count + STEP, needed);

  useEffect(() => {
    if (next === count) return;
    return afterPaint(() => startTransition(() => setProgress({ listKey, count: next })));
  }, [listKey, count, next]);

  return {
    drawn: rows.slice(0, count),
    leftOut: isPageFull ? Math.max(0, rows.length - count) : 0,
    drawMore: () => startTransition(() => setProgress({ listKey, count: count + STEP })),
  };
}
