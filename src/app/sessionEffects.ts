import { isAnyOf, type Middleware } from '@reduxjs/toolkit';
import { AUTH_USER_KEY, purgeTenantScopedStorage } from '../core/examScope';
import { kv, tryStore } from '../core/kv';
import { clearOfflineData } from '../core/offline/responseCache';
import { baseApi } from '../core/requests/baseApi';
import { clearEtagCache, setEtagOwner } from '../core/requests/etagCache';
import { clearQuerySnapshots, setSnapshotOwner } from '../core/requests/querySnapshots';
import {
  clearUser,
  logout,
  setCredentials,
  setSelectedExam,
  setUser,
  userId,
  type AuthState,
  type AuthUser,
} from '../core/session/authSlice';

const changesUser = isAnyOf(setCredentials, setUser, setSelectedExam, logout, clearUser);
const signsOut = isAnyOf(logout, clearUser);

function persistUser(user: AuthUser | null) {
  tryStore(() => (user ? kv.set(AUTH_USER_KEY, JSON.stringify(user)) : kv.delete(AUTH_USER_KEY)));
}

/** Everything that the phone keeps of one exam's content and of the user's part in it. */
export function clearContentCaches() {
  clearOfflineData();
  clearQuerySnapshots();
  clearEtagCache();
}

/** What a change of the signed-in user does to the phone's storage and caches, in the same step. */
export const sessionEffects: Middleware<object, { auth: AuthState }> =
  ({ getState, dispatch }) =>
  (next) =>
  (action) => {
    if (!changesUser(action)) return next(action);
    const before = userId(getState().auth.user);
    const result = next(action);
    const { user } = getState().auth;
    persistUser(user);

    if (signsOut(action)) {
      clearContentCaches();
      purgeTenantScopedStorage();
    } else if (user || setCredentials.match(action)) {
      setSnapshotOwner(userId(user));
      setEtagOwner(userId(user));
    }

    // Cached answers and waiting writes don't name their user: the next one must get neither.
    if (before && before !== userId(user)) {
      clearOfflineData();
      dispatch(baseApi.util.resetApiState());
    }
    return result;
  };
