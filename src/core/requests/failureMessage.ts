import type { SerializedError } from '@reduxjs/toolkit';
import type { ApiError } from './types';

/** The sentence that a failed request brings for the user, or the caller's own. */
export function failureMessage(
  error: ApiError | SerializedError | undefined,
  fallback = 'Something went wrong. Please try again.',
): string {
  return (error && 'data' in error && error.data?.message) || fallback;
}

/** Nobody knows whether the change has arrived. */
export const isInDoubt = (error: ApiError | SerializedError): boolean =>
  'data' in error && Boolean(error.data?.inDoubt);

/** No answer came, and what is asked next won't get one soon. */
export const isUnanswered = (error: ApiError | SerializedError): boolean =>
  'data' in error && Boolean(error.data?.offline);

/** The session has ended: trying again is no help. */
export const needsSignIn = (error: ApiError | SerializedError): boolean =>
  'status' in error && error.status === 401;

/** For a change that a form or a button waits for: only what was refused is called so. */
export const notDoneMessage = (error: ApiError | SerializedError, refused: string): string =>
  isUnanswered(error) || isInDoubt(error) || needsSignIn(error)
    ? failureMessage(error, refused)
    : refused;

/** The title of a dialog that tells it. */
export const notDoneTitle = (error: ApiError | SerializedError, refused: string): string =>
  isInDoubt(error) ? 'No answer' : refused;

/** Another phone may have ended the session: then trying again, which the fallback asks for, is no help. */
export const signedOutMessage = (error: ApiError | SerializedError, fallback: string): string =>
  needsSignIn(error) ? 'Your session may have expired — please sign in again.' : fallback;

/**
 * A reset of the request cache, at a change of user or exam, drops its callers, not their writes:
 * those arrive, or wait in the phone's queue.
 */
export const wasAborted = (error: unknown): boolean =>
  (error as { name?: string } | undefined)?.name === 'AbortError';
