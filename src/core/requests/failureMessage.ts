import type { SerializedError } from '@reduxjs/toolkit';
import type { ApiError } from './types';

/** The sentence that a failed request brings for the user, or the caller's own. */
export function failureMessage(
  error: ApiError | SerializedError | undefined,
  fallback = 'Something went wrong. Please try again.',
): string {
  return (error && 'data' in error && error.data?.message) || fallback;
}
