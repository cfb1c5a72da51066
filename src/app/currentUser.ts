import type { Middleware } from '@reduxjs/toolkit';
import { authApi } from '../api/authApi';
import type { CacheState } from '../core/requests/baseApi';
import type { ApiMeta } from '../core/requests/types';
import {
  clearUser,
  setCredentials,
  setUser,
  userId,
  type AuthState,
} from '../core/session/authSlice';
import { setSessionExpired } from '../core/session/sessionExpired';

const { getCurrentUser } = authApi.endpoints;

/**
 * Updates the session from each answer about the current user. Ignores answers that were requested under another
 * user.
 */
export const followCurrentUser: Middleware<object, CacheState & { auth: AuthState }> =
  ({ getState, dispatch }) =>
  (next) =>
  (action) => {
    const result = next(action);
    const isAnswer = getCurrentUser.matchFulfilled(action);
    if (!isAnswer && !getCurrentUser.matchRejected(action)) return result;
    const currentUser = getState().auth.user;
    const { sentUnder } = (action.meta as { baseQueryMeta?: ApiMeta }).baseQueryMeta ?? {};
    if (sentUnder !== userId(currentUser)) return result;

    if (isAnswer) {
      const { user, accessToken } = action.payload;
      if (user && accessToken) dispatch(setCredentials({ user, token: accessToken }));
      else if (user) dispatch(setUser(user));
    } else {
      // After an earlier success, a refused refetch doesn't sign the user out: the session has only run out.
      const hadAnswer = getCurrentUser.select()(getState()).data !== undefined;
      const status = action.payload?.status;
      if (currentUser && hadAnswer && status === 401) setSessionExpired(true);
      if (currentUser && !hadAnswer && (status === 401 || status === 403)) dispatch(clearUser());
    }
    return result;
  };
