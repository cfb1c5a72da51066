import { useEffect } from 'react';
import { EXAM_KEYS } from '../../../core/examKeys';
import { isRecord } from '../../../core/fields';
import { kv } from '../../../core/kv';

const KEY = EXAM_KEYS.reviewBaseline;

/** The most reviews that were pending on a day: what has gone since was reviewed. */
interface Baseline {
  date: string;
  baseline: number;
}

function readBaseline(today: string): number | null {
  const stored = kv.getJSON<Partial<Record<keyof Baseline, unknown>>>(KEY);
  const isOfToday = isRecord(stored) && stored.date === today;
  return isOfToday && typeof stored.baseline === 'number' ? stored.baseline : null;
}

/**
 * Gives the day's baseline. `pending` is null until all reviews have been counted on that day: a count
 * of yesterday evening would pass for this morning's work.
 */
export function useReviewBaseline(pending: number | null, today: string): number | null {
  const stored = readBaseline(today);
  const baseline = pending === null ? stored : Math.max(stored ?? 0, pending);
  useEffect(() => {
    if (baseline === null || baseline === stored) return;
    kv.setJSON(KEY, { date: today, baseline } satisfies Baseline);
  }, [baseline, stored, today]);
  return baseline;
}
