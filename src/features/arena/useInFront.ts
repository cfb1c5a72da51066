import { NavigationContext } from '@react-navigation/native';
import { use, useSyncExternalStore } from 'react';

/** False while another screen lies over this one: a notification may have opened it, or the player. */
export function useInFront(): boolean {
  const screen = use(NavigationContext);
  function subscribe(onChange: () => void) {
    const stops = [screen?.addListener('focus', onChange), screen?.addListener('blur', onChange)];
    return () => stops.forEach((stop) => stop?.());
  }
  return useSyncExternalStore(subscribe, () => screen?.isFocused() ?? true);
}
