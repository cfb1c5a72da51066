import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';
import { examDataName } from '../examScope';
import { userId, type AuthState, type AuthUser } from './authSlice';

/** Who is signed in, whether or not an access token is held; null for a guest. */
export const useCurrentUser = (): AuthUser | null =>
  useSelector((state: { auth: AuthState }) => state.auth.user);

/** The content set that the screens show; it follows a sign-in, a sign-out and an exam switch. */
export const useDataName = (): string => examDataName(useCurrentUser());

/** For a sheet over a screen that guests see too: it means nothing to them, or to the next user. */
export function useClosedWithUser(isOpen: boolean, close: () => void): void {
  const id = userId(useCurrentUser());
  const last = useRef(id);
  const onGone = useEffectEvent(() => {
    if (isOpen) close();
  });
  useEffect(() => {
    if (last.current && last.current !== id) onGone();
    last.current = id;
  }, [id]);
}
