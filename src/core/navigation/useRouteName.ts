import { useSyncExternalStore } from 'react';
import { navigationRef } from './navigationRef';

const subscribe = (onChange: () => void) => navigationRef.addListener('state', onChange);
const read = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined);

/**
 * The innermost focused route, for what floats above the screens. With `relevant`, all other routes are undefined: a
 * change between them renders nothing.
 */
export function useRouteName(relevant?: readonly string[]): string | undefined {
  const readRelevant = () => {
    const name = read();
    return !relevant || relevant.includes(name ?? '') ? name : undefined;
  };
  return useSyncExternalStore(subscribe, readRelevant, readRelevant);
}
