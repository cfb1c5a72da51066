import { useSyncExternalStore } from 'react';
import { createListeners } from '../listeners';

let isExpired = false;
const listeners = createListeners();

/** The service no longer accepts the current user's session: only a new sign-in helps. */
export const hasRunOut = (): boolean => isExpired;
export const useHasRunOut = (): boolean => useSyncExternalStore(listeners.add, hasRunOut);

export function noteRunOut(isExpiredNow: boolean): void {
  if (isExpired === isExpiredNow) return;
  isExpired = isExpiredNow;
  listeners.call();
}

/** Called once an ended session is replaced by a new sign-in, or its user signs out. */
export const onSessionRenewed = (listener: () => void): (() => void) =>
  listeners.add(() => isExpired || listener());
