import type { SerializedError } from '@reduxjs/toolkit';
import type { ApiError } from './types';

/** The error's own sentence for the user, or else `fallback`. */
export function failureMessage(
  error: ApiError | SerializedError | undefined,
  fallback = 'Something went wrong. Please try again.',
): string {
  return (error && 'data' in error && error.data?.message) || fallback;
}

/** The change got no answer, and may have arrived all the same. */
export const isInDoubt = (error: ApiError | SerializedError): boolean =>
  'data' in error && Boolean(error.data?.inDoubt);

/** The service couldn't be reached: the next request will hardly get an answer either. */
export const isOfflineError = (error: ApiError | SerializedError): boolean =>
  'data' in error && Boolean(error.data?.offline);

/** The session has ended: only a new sign-in helps. */
export const needsSignIn = (error: ApiError | SerializedError): boolean =>
  'status' in error && error.status === 401;

/** For a form or a button whose change has failed. `refusedText` is shown only if the service has refused it. */
export const notDoneMessage = (error: ApiError | SerializedError, refusedText: string): string =>
  isOfflineError(error) || isInDoubt(error) || needsSignIn(error)
    ? failureMessage(error, refusedText)
    : refusedText;

/** The title of a dialog that shows `notDoneMessage`. */
export const notDoneTitle = (error: ApiError | SerializedError, refusedText: string): string =>
  isInDoubt(error) ? 'No answer' : refusedText;

/** Asks for the sign-in once the session has ended: trying again, as the fallback suggests, wouldn't help. */
export const signedOutMessage = (error: ApiError | SerializedError, fallback: string): string =>
  needsSignIn(error) ? 'Your session may have expired — please sign in again.' : fallback;

/**
 * True if no error is to be shown: the change is superseded, or a reset of the request cache, at a change of user
 * or exam, has aborted the caller. Its change may still arrive, or wait in the queue.
 */
export const wasAborted = (error: unknown): boolean =>
  (error as { name?: string } | undefined)?.name === 'AbortError';
