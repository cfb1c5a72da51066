import { useState } from 'react';
import { useRefetchStale } from '../../../api/refetch';

const STALE_MS = 60_000;

export interface Refresh {
  /** How many there were. */
  count: number;
  /** When the last one was: what is judged by today's date is judged by this. */
  at: number;
  refresh: () => void;
}

/**
 * When the user's figures are asked for again: at a return to the screen after a minute, on a new
 * day, or as soon as answers were saved meanwhile. Never while another screen is in front.
 */
export function useRefreshes(): Refresh {
  'use memo'; // Others wait with `refresh` in hand: it must stay the same.
  const [last, setLast] = useState(() => ({ count: 0, at: Date.now() }));
  const refresh = () => setLast(({ count }) => ({ count: count + 1, at: Date.now() }));
  useRefetchStale(
    { startedTimeStamp: last.at, refetch: refresh },
    { staleMs: STALE_MS, countsAnswers: true },
  );
  return { ...last, refresh };
}
