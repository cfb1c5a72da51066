import { useState } from 'react';
import { useRefetchStale } from '../../../api/refetch';

const STALE_MS = 60_000;

export interface Refresh {
  /** The number of refreshes so far. */
  count: number;
  /** The time of the last refresh, which counts as "now" for ages and dates. */
  at: number;
  refresh: () => void;
}

/**
 * Decides when the user's figures are fetched again: at a return to the screen after a minute, on a new
 * day, or as soon as answers were saved meanwhile. Never while another screen is in front.
 */
export function useRefreshes(): Refresh {
  'use memo'; // Callers keep `refresh` while they wait for something: it must stay the same function.
  const [last, setLast] = useState(() => ({ count: 0, at: Date.now() }));
  const refresh = () => setLast(({ count }) => ({ count: count + 1, at: Date.now() }));
  useRefetchStale(
    { startedTimeStamp: last.at, refetch: refresh },
    { staleMs: STALE_MS, countsAnswers: true },
  );
  return { ...last, refresh };
}
