import { useSyncExternalStore } from 'react';
import { hasOpenLayer, subscribeLayers } from './navigation/openLayers';
import { useScreenFocused } from './navigation/useScreenFocused';

/** False while another screen or a sheet lies over this one, such as quick capture. */
export function useInFront(): boolean {
  const isCovered = useSyncExternalStore(subscribeLayers, hasOpenLayer);
  return useScreenFocused() && !isCovered;
}
