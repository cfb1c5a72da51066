import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { afterFrame } from '../../../core/afterFrame';
import { localDateKey } from '../../../core/dates';
import { onForeground } from '../../../core/onForeground';
import { useToday } from '../../../core/useToday';

// The page stays mounted for days: all that it shows is asked for again from time to time.

const FRESH_MS = 5 * 60_000;

interface Asked {
  isUninitialized?: boolean;
  refetch: () => unknown;
}

const asking = new Set<() => unknown>();

/** Has answers of the page renewed with all others. */
export function useRenewed(...answers: Asked[]): void {
  const ask = useEffectEvent(() =>
    Promise.allSettled(
      answers.map(({ isUninitialized, refetch }) => (isUninitialized ? undefined : refetch())),
    ),
  );
  useEffect(() => {
    const renew = () => ask();
    asking.add(renew);
    return () => void asking.delete(renew);
  }, []);
}

let last = { at: 0, day: '' };
const noteAsked = () => {
  last = { at: Date.now(), day: localDateKey() };
};

/** Done once every answer has come or failed. */
export function renewAll(): Promise<unknown> {
  noteAsked();
  return Promise.allSettled([...asking].map((renew) => renew()));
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
