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
import { noteRunOut } from '../core/session/runOut';

const { getCurrentUser } = authApi.endpoints;

/**
 * Signs in or out what the service says of the current user. Each answer is taken once, as it
 * arrives, and only while the user it was asked under is still the one held.
 */
export const followCurrentUser: Middleware<object, CacheState & { auth: AuthState }> =
  ({ getState, dispatch }) =>
  (next) =>
  (action) => {
    const result = next(action);
    const isAnswer = getCurrentUser.matchFulfilled(action);
    if (!isAnswer && !getCurrentUser.matchRejected(action)) return result;
    const held = getState().auth.user;
    const { sentUnder } = (action.meta as { baseQueryMeta?: ApiMeta }).baseQueryMeta ?? {};
    if (sentUnder !== userId(held)) return result;

    if (isAnswer) {
      const { user, accessToken } = action.payload;
      if (user && accessToken) dispatch(setCredentials({ user, token: accessToken }));
      else if (user) dispatch(setUser(user));
    } else {
      // After an earlier success, whose answer is kept, a failed repeat signs nobody out.
      const hadAnswer = getCurrentUser.select()(getState()).data !== undefined;
      const status = action.payload?.status;
      if (held && hadAnswer && status === 401) noteRunOut(true);
      if (held && !hadAnswer && (status === 401 || status === 403)) dispatch(clearUser());
    }
    return result;
  };
