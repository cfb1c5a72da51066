import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { localDateKey } from '../../../core/dates';
import { onForeground } from '../../../core/onForeground';
import { useToday } from '../../../core/useToday';
import { useSavedAnswers } from '../../../api/savedAnswers';

const PAUSE_MS = 60_000;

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
  const isFocused = useIsFocused();
  const saved = useSavedAnswers();
  const today = useToday();
  const [last, setLast] = useState(() => ({ count: 0, at: Date.now(), saved }));

  useEffect(() => {
    if (!isFocused) return;
    const refreshIfDue = () =>
      setLast((held) => {
        const now = Date.now();
        const isNews = held.saved !== saved || localDateKey(new Date(held.at)) !== today;
        const isDue = isNews || Math.abs(now - held.at) > PAUSE_MS;
        return isDue ? { count: held.count + 1, at: now, saved } : held;
      });
    refreshIfDue();
    return onForeground(refreshIfDue);
  }, [isFocused, saved, today]);

  const refresh = () => setLast(({ count }) => ({ count: count + 1, at: Date.now(), saved }));
  return { count: last.count, at: last.at, refresh };
}
