import type { SerializedError } from '@reduxjs/toolkit';
import { useFocusCheck } from './navigation/useFocusCheck';
import { reportFailure } from './failureDialogs';
import { needsSignIn, wasAborted } from './requests/failureMessage';
import type { ApiError } from './requests/types';

/**
 * Returns a function that reports a failed change. It calls `showOnScreen`, or opens a dialog if the user has left the
 * screen or must sign in.
 */
export function useReportFailure() {
  const isInFront = useFocusCheck();
  return (error: ApiError | SerializedError, refusedText: string, showOnScreen: () => void) => {
    if (wasAborted(error)) return;
    if (isInFront() && !needsSignIn(error)) showOnScreen();
    else reportFailure(error, refusedText, 'Please try again.');
  };
}
