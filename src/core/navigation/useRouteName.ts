import { useSyncExternalStore } from 'react';
import { navigationRef } from './navigationRef';

const subscribe = (onChange: () => void) => navigationRef.addListener('state', onChange);
const read = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined);

/**
 * The innermost route in front, for what floats above the screens. Who names the routes that make a
 * difference isn't drawn anew for others: those are undefined.
 */
export function useRouteName(among?: readonly string[]): string | undefined {
  const readNeeded = () => {
    const name = read();
    return !among || among.includes(name ?? '') ? name : undefined;
  };
  return useSyncExternalStore(subscribe, readNeeded, readNeeded);
}
