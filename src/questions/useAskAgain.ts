import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { afterFrame } from '../core/afterFrame';
import { localDateKey } from '../core/dates';
import { onForeground } from '../core/onForeground';
import { useToday } from '../core/useToday';
import { useLastSaved } from './savedAnswers';

export interface Asked {
  isFetching: boolean;
  /** When it was last asked for. */
  startedTimeStamp?: number;
  isUninitialized: boolean;
  refetch: () => unknown;
}

/**
 * For figures that change without the app's doing, in a tab that lives for days: asks again whenever
 * the tab or the app comes back to the front, unless the last time was so short ago, on a new day, and
 * once answers were saved.
 */
export function useAskAgain(query: Asked, restMs = 0): void {
  const { isFetching, startedTimeStamp = 0, isUninitialized, refetch } = query;
  const isFocused = useIsFocused();
  const saved = useLastSaved();
  const today = useToday();
  const last = useRef({ isFocused, startedTimeStamp: 0, saved, today });
  const isOld = useRef(false);
  const canAsk = isFocused && !isFetching && !isUninitialized;
  const isRested = () =>
    Date.now() - startedTimeStamp >= restMs ||
    localDateKey(new Date(startedTimeStamp)) !== localDateKey();

  useEffect(() => {
    const before = last.current;
    last.current = { isFocused, startedTimeStamp, saved, today };
    // The request cache asks for some of them itself as answers are saved: that will do, also when the
    // answer is there already. What another screen had asked for may be older than they are.
    if (startedTimeStamp !== before.startedTimeStamp) {
      isOld.current = before.startedTimeStamp === 0 && startedTimeStamp < saved;
    }
    // What was under way before may have left before the answers were saved: it is awaited.
    else if (saved !== before.saved || today !== before.today) isOld.current = true;
    else if (isFocused && !before.isFocused && !isFetching && isRested()) isOld.current = true;
    if (!canAsk || !isOld.current) return;
    // The tap that brings the tab back is answered first.
    return afterFrame(() => {
      isOld.current = false;
      void refetch();
    });
  });

  const askIfRested = useEffectEvent(() => {
    if (isRested()) void refetch();
  });
  useEffect(() => (canAsk ? onForeground(() => askIfRested()) : undefined), [canAsk]);
}

const FRESH_MS = 5 * 60_000;

/** For the figures of a tab: asks again when they are old or answers were saved. */
export function useKeptFresh(query: Asked): void {
  useAskAgain(query, FRESH_MS);
}
