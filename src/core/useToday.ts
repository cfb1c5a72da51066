import { useSyncExternalStore } from 'react';
import { localDateKey } from './dates';
import { onTick } from './onTick';

const subscribe = (onChange: () => void) => onTick(30_000, onChange);

/** Today's day key. Screens in tabs live for days: what shows "today" reads it here. */
export function useToday(keyOfNow: () => string = localDateKey): string {
  return useSyncExternalStore(subscribe, keyOfNow, keyOfNow);
}
