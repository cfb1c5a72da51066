import { isAnyOf, type Middleware } from '@reduxjs/toolkit';
import { sendNoteTexts } from '../api/noteTexts';
import { readForReminders } from '../api/revisionScheduleApi';
import { afterPaint } from '../core/afterPaint';
import { clearContentCaches } from '../core/contentReset';
import { AUTH_USER_KEY, purgeTenantScopedStorage } from '../core/examScope';
import { adoptGuestDrafts } from '../core/drafts';
import { kv, tryStore } from '../core/kv';
import { storeMakingRoom } from '../core/offline/storeMakingRoom';
import { followSession } from '../core/offline/writeQueue';
import { baseApi } from '../core/requests/baseApi';
import { setEtagOwner } from '../core/requests/etagCache';
import { setSnapshotOwner } from '../core/requests/querySnapshots';
import type { AppDispatch } from '../core/requests/useThunkDispatch';
import {
  bumpExamEpoch,
  clearUser,
  logout,
  setCredentials,
  setSelectedExam,
  setUser,
  userId,
  type AuthState,
  type AuthUser,
} from '../core/session/authSlice';
import { isSessionExpired, setSessionExpired } from '../core/session/sessionExpired';
import { isRecordFromOtherTab } from './followOtherTabs';

// `bumpExamEpoch` is included because a change of exam clears the caches and their owner, which is set again below.
const concernsUser = isAnyOf(
  setCredentials,
  setUser,
  setSelectedExam,
  bumpExamEpoch,
  logout,
  clearUser,
);
const signsOut = isAnyOf(logout, clearUser);

/** The user in the service's answer to a sign-in, or to the question who is signed in. */
function userFromService(action: unknown): AuthUser | null {
  if (setCredentials.match(action)) return action.payload.user;
  return setUser.match(action) ? action.payload : null;
}

function persistUser(user: AuthUser | null) {
  // On a full phone, the last user's record must not stay in place of the next one's.
  if (!user || !storeMakingRoom(AUTH_USER_KEY, JSON.stringify(user))) {
    tryStore(() => kv.delete(AUTH_USER_KEY));
  }
}

/** What a change of the signed-in user does to the phone's storage and caches, in the same step. */
export const sessionEffects: Middleware<object, { auth: AuthState }, AppDispatch> =
  ({ getState, dispatch }) =>
  (next) =>
  (action) => {
    if (!concernsUser(action)) return next(action);
    const previous = getState().auth.user;
    const before = userId(previous);
    const result = next(action);
    const { user } = getState().auth;
    const hasUserLeft = before !== '' && before !== userId(user);
    // Stored again after a sign-out in another tab, the user would be back there, and each tab would reload the other.
    const isSignIn = user !== null && before !== userId(user);
    if (user !== previous && (isSignIn || !isRecordFromOtherTab(previous))) persistUser(user);
    if (!before && user) adoptGuestDrafts(userId(user));

    // Cached answers and saved sessions don't name their user: the next one must get none of them.
    if (hasUserLeft || signsOut(action)) {
      clearContentCaches();
      purgeTenantScopedStorage();
    }
    if (user) {
      setSnapshotOwner(userId(user));
      setEtagOwner(userId(user));
    }
    if (hasUserLeft) dispatch(baseApi.util.resetApiState());
    // A token refresh passes on the same user object: it doesn't prove that the service accepts the session.
    const userInAnswer = userFromService(action);
    const isSessionRenewed =
      isSessionExpired() && userInAnswer !== null && userInAnswer !== previous;
    // After the reset above: retries must not repeat the last user's queries under the next one.
    if (isSessionRenewed || signsOut(action)) setSessionExpired(false);
    const isNewSession = isSessionRenewed || before !== userId(user);
    if (isNewSession || bumpExamEpoch.match(action)) {
      followSession();
      // The reminders of the last session or exam were cancelled.
      if (user) readForReminders(dispatch);
    }
    // Notes may have waited for this sign-in to be sent.
    if (user && isNewSession) afterPaint(sendNoteTexts);
    return result;
  };
