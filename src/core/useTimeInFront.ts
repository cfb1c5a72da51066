import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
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
    const follow = (appState: string) => {
      clearTimeout(timer);
      if (appState === 'active') timer = setTimeout(call, ms);
    };
    follow(AppState.currentState);
    const appState = AppState.addEventListener('change', follow);
    return () => {
      appState.remove();
      clearTimeout(timer);
    };
  }, [state, ms, isInFront]);
}
