import { useSyncExternalStore } from 'react';
import { createListeners } from '../listeners';

let isOut = false;
const listeners = createListeners();

/** The service no longer takes the session of the user who is held: only a new sign-in helps. */
export const hasRunOut = (): boolean => isOut;
export const useHasRunOut = (): boolean => useSyncExternalStore(listeners.add, hasRunOut);

export function noteRunOut(isOutNow: boolean): void {
  if (isOut === isOutNow) return;
  isOut = isOutNow;
  listeners.call();
}

/** Called once somebody has signed in again, or the user is held no longer. */
export const onRunOutOver = (listener: () => void): (() => void) =>
  listeners.add(() => isOut || listener());
