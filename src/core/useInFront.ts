import { NavigationContext } from '@react-navigation/native';
import { use, useSyncExternalStore } from 'react';
import { hasOpenLayer, subscribeLayers } from './navigation/openLayers';

/**
 * False while another screen or a sheet lies over this one: a notification may have opened it, or the
 * capture button.
 */
export function useInFront(): boolean {
  const screen = use(NavigationContext);
  function subscribe(onChange: () => void) {
    const stops = [
      screen?.addListener('focus', onChange),
      screen?.addListener('blur', onChange),
      subscribeLayers(onChange),
    ];
    return () => stops.forEach((stop) => stop?.());
  }
  return useSyncExternalStore(subscribe, () => (screen?.isFocused() ?? true) && !hasOpenLayer());
}
