import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { onForeground } from '../core/onForeground';
import { useSavedAnswers } from './savedAnswers';

export interface Asked {
  isFetching: boolean;
  /** When it was last asked for. */
  startedTimeStamp?: number;
  isUninitialized: boolean;
  refetch: () => unknown;
}

/**
 * For figures that change without the app's doing, in a tab that lives for days: asks again whenever
 * the tab or the app comes back to the front, and once answers were saved.
 */
export function useAskAgain(query: Asked): void {
  const { isFetching, startedTimeStamp, isUninitialized, refetch } = query;
  const isFocused = useIsFocused();
  const saved = useSavedAnswers();
  const last = useRef({ isFocused, startedTimeStamp, saved });
  const isOld = useRef(false);
  const canAsk = isFocused && !isFetching && !isUninitialized;

  useEffect(() => {
    const before = last.current;
    last.current = { isFocused, startedTimeStamp, saved };
    // The request cache asks for some of them itself as answers are saved: that will do, also when the
    // answer is there already.
    if (startedTimeStamp !== before.startedTimeStamp) isOld.current = false;
    // What was under way before may have left before the answers were saved: it is awaited.
    else if (saved !== before.saved) isOld.current = true;
    else if (isFocused && !before.isFocused && !isFetching) isOld.current = true;
    if (!canAsk || !isOld.current) return;
    isOld.current = false;
    void refetch();
  });

  useEffect(() => (canAsk ? onForeground(() => void refetch()) : undefined), [canAsk, refetch]);
}
