import { useSyncExternalStore } from 'react';
import { localDateKey } from './dates';
import { repeatEvery } from './repeatEvery';

const subscribe = (onChange: () => void) => repeatEvery(30_000, onChange);

/** Today's day key, which follows the clock: a screen in a tab may stay open for days. */
export function useToday(keyOfNow: () => string = localDateKey): string {
  return useSyncExternalStore(subscribe, keyOfNow, keyOfNow);
}
