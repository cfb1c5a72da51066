import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { afterFrame } from '../../../core/afterFrame';
import { localDateKey } from '../../../core/dates';
import { onForeground } from '../../../core/onForeground';
import { useToday } from '../../../core/useToday';

// The page stays mounted for days: all that it shows is asked for again from time to time.

const FRESH_MS = 5 * 60_000;

interface Asked {
  isUninitialized: boolean;
  refetch: () => unknown;
}

const asking = new Set<() => unknown>();

/** Has an answer of the page renewed with all others. */
export function useRenewed(query: Asked): void {
  const { isUninitialized, refetch } = query;
  useEffect(() => {
    if (isUninitialized) return;
    const ask = () => refetch();
    asking.add(ask);
    return () => void asking.delete(ask);
  }, [isUninitialized, refetch]);
}

let last = { at: 0, day: '' };
const noteAsked = () => {
  last = { at: Date.now(), day: localDateKey() };
};

/** Done once every answer has come or failed. */
export function renewAll(): Promise<unknown> {
  noteAsked();
  return Promise.allSettled([...asking].map((refetch) => refetch()));
}

/** Renews everything on a new day, and on return to the page or the app after a while. */
export function useRenewal(): void {
  const isFocused = useIsFocused();
  const today = useToday();
  // A page that opens has just asked for everything.
  useEffect(noteAsked, []);
  useEffect(() => {
    if (!isFocused) return;
    const renewWhatIsOld = () => {
      if (last.day !== today || Date.now() - last.at >= FRESH_MS) void renewAll();
    };
    // The tap that brings the tab back is answered first.
    const cancel = afterFrame(renewWhatIsOld);
    const ignore = onForeground(renewWhatIsOld);
    return () => {
      cancel();
      ignore();
    };
  }, [isFocused, today]);
}
