import { useEffect, useEffectEvent } from 'react';
import { watchAppInUse } from './watchAppInUse';
import { useInFront } from './useInFront';

/**
 * Calls `onTime` once `state` has been the same object for `ms`, with the app and the screen in front all that
 * time. Null stops the timer.
 */
export function useTimeoutInFront(state: object | null, ms: number, onTime: () => void): void {
  const call = useEffectEvent(onTime);
  const isInFront = useInFront();
  useEffect(() => {
    if (!state || !isInFront) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    return watchAppInUse((isActive) => {
      clearTimeout(timer);
      if (isActive) timer = setTimeout(call, ms);
    });
  }, [state, ms, isInFront]);
}
