import { useSyncExternalStore } from 'react';
import { createListeners } from '../listeners';

let isExpired = false;
const listeners = createListeners();

/** The service no longer accepts the current user's session: only a new sign-in helps. */
export const isSessionExpired = (): boolean => isExpired;
export const useSessionExpired = (): boolean =>
  useSyncExternalStore(listeners.add, isSessionExpired);

export function setSessionExpired(isExpiredNow: boolean): void {
  if (isExpired === isExpiredNow) return;
  isExpired = isExpiredNow;
  listeners.call();
}

/** Called once an ended session is replaced by a new sign-in, or its user signs out. */
export const onSessionRenewed = (listener: () => void): (() => void) =>
  listeners.add(() => isExpired || listener());
