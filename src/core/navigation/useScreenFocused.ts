import { NavigationContext } from '@react-navigation/native';
import { use, useCallback, useSyncExternalStore } from 'react';

/**
 * False while another screen or tab is shown; always true outside screens. If it doesn't matter now, it stays true,
 * so that a change of screen renders nothing.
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
