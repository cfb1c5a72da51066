import { startTransition, useEffect, useState } from 'react';
import { afterFrame } from '../../../../core/afterFrame';
import { DAYS_STEP, INITIAL_COUNTS, isExpanded, type TimelineCounts } from '../timelineWindow';

/** Few enough days that a tap can be handled between two renders. */
const DAYS_PER_RENDER = 4;

const towards = (drawn: TimelineCounts, counts: TimelineCounts): TimelineCounts => ({
  past: Math.min(drawn.past + DAYS_PER_RENDER, counts.past),
  future: Math.min(drawn.future + DAYS_PER_RENDER, counts.future),
});

/**
 * How many days of the timeline the user wants to see (`counts`), and how many are rendered so far
 * (`drawn`).
 */
export function useTimelineCounts() {
  'use memo';
  const [counts, setCounts] = useState(INITIAL_COUNTS);
  const [drawn, setDrawn] = useState(INITIAL_COUNTS);
  const isDue = drawn.past < counts.past || drawn.future < counts.future;

  useEffect(() => {
    if (!isDue) return;
    return afterFrame(() => startTransition(() => setDrawn(towards(drawn, counts))));
  }, [isDue, drawn, counts]);

  const showEarlier = () => setCounts({ ...counts, past: counts.past + DAYS_STEP });
  const showLater = () => setCounts({ ...counts, future: counts.future + DAYS_STEP });
  function toggle() {
    if (!isExpanded(counts)) return showLater();
    setCounts(INITIAL_COUNTS);
    setDrawn(INITIAL_COUNTS);
  }
  return { counts, drawn, showEarlier, showLater, toggle };
}
