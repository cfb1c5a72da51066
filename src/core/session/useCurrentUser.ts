import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';
import { examDataName } from '../examScope';
import { userId, type AuthState, type AuthUser } from './authSlice';

/** Who is signed in, whether or not an access token is held; null for a guest. */
export const useCurrentUser = (): AuthUser | null =>
  useSelector((state: { auth: AuthState }) => state.auth.user);

/** The empty text for a guest, as `currentUserId` gives it outside of components. */
export const useCurrentUserId = (): string => userId(useCurrentUser());

/** The content set that the screens show; it follows a sign-in, a sign-out and an exam switch. */
export const useDataName = (): string => examDataName(useCurrentUser());

/** The key of a screen that keeps no state for another user or exam: a new key remounts it. */
export const useOwnerKey = (): string => `${useCurrentUserId()} ${useDataName()}`;

/** Closes a sheet when its user signs out. Its screen may stay open, since guests see it, too. */
export function useCloseOnSignOut(isOpen: boolean, close: () => void): void {
  const id = useCurrentUserId();
  const lastId = useRef(id);
  const onGone = useEffectEvent(() => {
    if (isOpen) close();
  });
  useEffect(() => {
    if (lastId.current && lastId.current !== id) onGone();
    lastId.current = id;
  }, [id]);
}
