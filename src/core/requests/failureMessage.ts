import type { SerializedError } from '@reduxjs/toolkit';
import type { ApiError } from './types';

/** The sentence that a failed request brings for the user, or the caller's own. */
export function failureMessage(
  error: ApiError | SerializedError | undefined,
  fallback = 'Something went wrong. Please try again.',
): string {
  return (error && 'data' in error && error.data?.message) || fallback;
}

/**
 * A reset of the request cache, at a change of user or exam, drops its callers, not their writes:
 * those arrive, or wait in the phone's queue.
 */
export const wasLetGo = (error: unknown): boolean =>
  (error as { name?: string } | undefined)?.name === 'AbortError';
