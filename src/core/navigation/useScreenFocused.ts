import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useSyncExternalStore } from 'react';

/**
 * False while another screen or tab is shown. What belongs to no screen is always in front. It is true,
 * and draws nothing anew, where it doesn't matter.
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
