import { useSelector } from 'react-redux';
import type { AuthState, AuthUser } from '../core/session/authSlice';

/** Who is signed in, whether or not an access token is held; null for a guest. */
export const useHeldUser = (): AuthUser | null =>
  useSelector((state: { auth: AuthState }) => state.auth.user);
