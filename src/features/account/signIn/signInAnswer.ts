import type { Dispatch } from '@reduxjs/toolkit';
import { failureMessage } from '../../../core/requests/failureMessage';
import type { ApiError } from '../../../core/requests/types';
import { setCredentials, setUser, type AuthUser } from '../../../core/session/authSlice';

interface Credentials {
  user?: AuthUser | null;
  accessToken?: string;
}

/** The service's answer to a sign-in. User and token are at the top level or under `data`. */
type SignInAnswer = Credentials & { data?: Credentials | null };

export const NO_USER = 'Server response missing user data';

/** Signs in the user from the answer; false if it has none. */
export function signInFromAnswer(answer: SignInAnswer | null, dispatch: Dispatch): boolean {
  const user = answer?.user ?? answer?.data?.user;
  if (!user) return false;
  const token = answer?.accessToken || answer?.data?.accessToken;
  dispatch(token ? setCredentials({ user, token }) : setUser(user));
  return true;
}

/** The service's message for the user, or else the error's own message, or else the fallback. */
export const reasonOf = (error: unknown, fallback: string): string =>
  failureMessage(error as ApiError, (error as Partial<Error>).message || fallback);
