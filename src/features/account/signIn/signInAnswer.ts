import type { Dispatch } from '@reduxjs/toolkit';
import { failureMessage } from '../../../core/requests/failureMessage';
import type { ApiError } from '../../../core/requests/types';
import { setCredentials, setUser, type AuthUser } from '../../../core/session/authSlice';

interface Signed {
  user?: AuthUser | null;
  accessToken?: string;
}

/** What the service answers to a sign-in; the parts stand at the top, or else under `data`. */
type SignInAnswer = Signed & { data?: Signed | null };

export const NO_USER = 'Server response missing user data';

/** Signs in the user whom the answer names; false when it names nobody. */
export function takeOver(answer: SignInAnswer | null, dispatch: Dispatch): boolean {
  const user = answer?.user ?? answer?.data?.user;
  if (!user) return false;
  const token = answer?.accessToken || answer?.data?.accessToken;
  dispatch(token ? setCredentials({ user, token }) : setUser(user));
  return true;
}

/** The service's sentence for the user, else the error's own message, else the caller's. */
export const reasonOf = (error: unknown, fallback: string): string =>
  failureMessage(error as ApiError, (error as Partial<Error>).message || fallback);
