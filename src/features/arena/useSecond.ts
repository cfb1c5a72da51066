import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';
import { useInFront } from './useInFront';

/**
 * Calls after each whole second in which `state` was the same one and the screen in front; not while
 * it is null.
 */
export function useSecond(state: object | null, onSecond: () => void): void {
  const call = useEffectEvent(onSecond);
  const isInFront = useInFront();
  useEffect(() => {
    if (!state || !isInFront) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const follow = (appState: string) => {
      clearTimeout(timer);
      if (appState === 'active') timer = setTimeout(call, 1000);
    };
    follow(AppState.currentState);
    const appState = AppState.addEventListener('change', follow);
    return () => {
      appState.remove();
      clearTimeout(timer);
    };
  }, [state, isInFront]);
}
