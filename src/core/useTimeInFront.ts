import { useEffect, useEffectEvent } from 'react';
import { followApp } from './followApp';
import { useInFront } from './useInFront';

/**
 * Calls once `state` has been the same one for so long, with the app and the screen in front; not
 * while it is null.
 */
export function useTimeInFront(state: object | null, ms: number, onTime: () => void): void {
  const call = useEffectEvent(onTime);
  const isInFront = useInFront();
  useEffect(() => {
    if (!state || !isInFront) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    return followApp((isActive) => {
      clearTimeout(timer);
      if (isActive) timer = setTimeout(call, ms);
    });
  }, [state, ms, isInFront]);
}
