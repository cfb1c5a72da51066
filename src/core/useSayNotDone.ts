import type { SerializedError } from '@reduxjs/toolkit';
import { useIsInFront } from './navigation/useIsInFront';
import { sayNotDone } from './notSaved';
import { needsSignIn, wasAborted } from './requests/failureMessage';
import type { ApiError } from './requests/types';

/** For what a button does: `tell` says on its screen why not, a dialog to whoever has left that. */
export function useSayNotDone() {
  const isInFront = useIsInFront();
  return (error: ApiError | SerializedError, refused: string, tell: () => void) => {
    if (wasAborted(error)) return;
    if (isInFront() && !needsSignIn(error)) tell();
    else sayNotDone(error, refused, 'Please try again.');
  };
}
