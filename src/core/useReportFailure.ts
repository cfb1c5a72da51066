import type { SerializedError } from '@reduxjs/toolkit';
import { useIsInFront } from './navigation/useIsInFront';
import { reportFailure } from './failureDialogs';
import { needsSignIn, wasAborted } from './requests/failureMessage';
import type { ApiError } from './requests/types';

/** Reports that a button's change failed: through `tell` while its screen is in front, else in a dialog. */
export function useReportFailure() {
  const isInFront = useIsInFront();
  return (error: ApiError | SerializedError, refused: string, tell: () => void) => {
    if (wasAborted(error)) return;
    if (isInFront() && !needsSignIn(error)) tell();
    else reportFailure(error, refused, 'Please try again.');
  };
}
