import { hasOpenLayer } from './openLayers';
import { useFocusCheck } from './useFocusCheck';

/** Like `useFocusCheck`, for what would also cover a sheet or a dialog that the user has opened meanwhile. */
export function useUncoveredCheck(): () => boolean {
  const isInFront = useFocusCheck();
  return () => isInFront() && !hasOpenLayer();
}
