import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useSyncExternalStore } from 'react';

/**
 * False while another screen or tab is shown. What belongs to no screen is always in front. Where it
 * doesn't matter, it stays true, so that a change of screen draws nothing anew.
 */
export function useScreenFocused(matters = true): boolean {
  const screen = use(NavigationContext);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const stops = [screen?.addListener('focus', onChange), screen?.addListener('blur', onChange)];
      return () => stops.forEach((stop) => stop?.());
    },
    [screen],
  );
  return useSyncExternalStore(subscribe, () => !matters || (screen?.isFocused() ?? true));
}
