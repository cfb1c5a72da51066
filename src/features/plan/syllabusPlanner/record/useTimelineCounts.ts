import { startTransition, useEffect, useState } from 'react';
import { afterFrame } from '../../../../core/afterFrame';
import { DAYS_STEP, FIRST_COUNTS, isExpanded, type TimelineCounts } from '../timelineWindow';

/** How many days are drawn between two taps. */
const PART = 4;

const towards = (drawn: TimelineCounts, counts: TimelineCounts): TimelineCounts => ({
  past: Math.min(drawn.past + PART, counts.past),
  future: Math.min(drawn.future + PART, counts.future),
});

/** What the user wants to see of the timeline, and what of it is drawn already. */
export function useTimelineCounts() {
  'use memo';
  const [counts, setCounts] = useState(FIRST_COUNTS);
  const [drawn, setDrawn] = useState(FIRST_COUNTS);
  const isDue = drawn.past < counts.past || drawn.future < counts.future;

  useEffect(() => {
    if (!isDue) return;
    return afterFrame(() => startTransition(() => setDrawn(towards(drawn, counts))));
  }, [isDue, drawn, counts]);

  const showEarlier = () => setCounts({ ...counts, past: counts.past + DAYS_STEP });
  const showLater = () => setCounts({ ...counts, future: counts.future + DAYS_STEP });
  function toggle() {
    if (!isExpanded(counts)) return showLater();
    setCounts(FIRST_COUNTS);
    setDrawn(FIRST_COUNTS);
  }
  return { counts, drawn, showEarlier, showLater, toggle };
}
