import type { SerializedError } from '@reduxjs/toolkit';
import { authApi } from '../../../api/authApi';
import { asChangeFailure } from '../../../core/requests/asChangeFailure';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import type { ApiError } from '../../../core/requests/types';
import type { AppDispatch } from '../../../core/requests/useThunkDispatch';
import type { AuthUser } from '../../../core/session/authSlice';
import { currentUser } from '../../../core/session/session';

type Failure = ApiError | SerializedError;

interface Outcome {
  /** In doubt: no answer came, and the service can't be asked either. */
  account: 'gone' | 'kept' | 'inDoubt';
  error?: Failure;
}

const statusOf = (error: Failure | undefined) => (error && 'status' in error ? error.status : 0);

/** Whether the service has no such user. A session that only ended by a sign-in elsewhere doesn't count. */
const isUnknown = (error: Failure | undefined) =>
  statusOf(error) === 401 && !(error as ApiError).data?.sessionInvalidated;

/** The user whose deletion is in doubt. Compared by reference: after a new sign-in, the user is another object. */
let inDoubt: AuthUser | null = null;

/**
 * Deletes the current user's account. If the answer gets lost, this asks for the user again: the service, which knew
 * the user just before, no longer does if the account is gone.
 */
export async function requestDeletion(dispatch: AppDispatch): Promise<Outcome> {
  const { getCurrentUser, deleteAccount } = authApi.endpoints;
  const askForUser = () => dispatch(getCurrentUser.initiate(undefined, FORCE_REFETCH));

  // Read first: if the service doesn't know the user, `askForUser` may sign them out.
  const user = currentUser();
  const before = await askForUser();
  if (!before.isSuccess) {
    const isGone = user !== null && user === inDoubt && isUnknown(before.error);
    if (isGone) return { account: 'gone' };
    return { account: 'kept', error: before.error && asChangeFailure(before.error) };
  }
  inDoubt = null;

  const { error } = await dispatch(deleteAccount.initiate());
  if (!error) return { account: 'gone' };
  const status = statusOf(error);
  const isRefused = typeof status === 'number' && status >= 400 && status < 500;
  if (isRefused) return { account: 'kept', error };

  const after = await askForUser();
  if (after.isSuccess) return { account: 'kept', error };
  if (isUnknown(after.error)) return { account: 'gone' };
  inDoubt = user;
  return { account: 'inDoubt' };
}
