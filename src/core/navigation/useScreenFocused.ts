import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useSyncExternalStore } from 'react';

/**
 * False while another screen or tab is shown; always true outside screens. Pass false while the answer isn't needed:
 * the hook then returns true, and changes of screen cause no render.
 */
export function useScreenFocused(isNeeded = true): boolean {
  const screen = use(NavigationContext);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const stops = [screen?.addListener('focus', onChange), screen?.addListener('blur', onChange)];
      return () => stops.forEach((stop) => stop?.());
    },
    [screen],
  );
  return useSyncExternalStore(subscribe, () => !isNeeded || (screen?.isFocused() ?? true));
}
