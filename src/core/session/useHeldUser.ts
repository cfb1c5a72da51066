import { useSelector } from 'react-redux';
import { examDataName } from '../examScope';
import type { AuthState, AuthUser } from './authSlice';

/** Who is signed in, whether or not an access token is held; null for a guest. */
export const useHeldUser = (): AuthUser | null =>
  useSelector((state: { auth: AuthState }) => state.auth.user);

/** The content set that the screens show; it follows a sign-in, a sign-out and an exam switch. */
export const useDataName = (): string => examDataName(useHeldUser());
