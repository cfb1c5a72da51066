import { isAnyOf, type Middleware } from '@reduxjs/toolkit';
import { sendNoteTexts } from '../api/noteTexts';
import { afterPaint } from '../core/afterPaint';
import { clearContentCaches } from '../core/contentReset';
import { AUTH_USER_KEY, purgeTenantScopedStorage } from '../core/examScope';
import { adoptGuestDrafts } from '../core/drafts';
import { kv, tryStore } from '../core/kv';
import { storeMakingRoom } from '../core/offline/expendable';
import { followSession } from '../core/offline/writeQueue';
import { baseApi } from '../core/requests/baseApi';
import { setEtagOwner } from '../core/requests/etagCache';
import { setSnapshotOwner } from '../core/requests/querySnapshots';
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
import { handOverRecords } from '../core/session/ownRecords';
import { hasRunOut, noteRunOut } from '../core/session/runOut';

// An exam switch clears the caches and, with them, whose they are.
const concernsUser = isAnyOf(
  setCredentials,
  setUser,
  setSelectedExam,
  bumpExamEpoch,
  logout,
  clearUser,
);
const signsOut = isAnyOf(logout, clearUser);

/** The user whom a sign-in names, or the service when it is asked who this is. */
function namedBy(action: unknown): AuthUser | null {
  if (setCredentials.match(action)) return action.payload.user;
  return setUser.match(action) ? action.payload : null;
}

function persistUser(user: AuthUser | null) {
  // The last user must not stay there because the store has no room for the next.
  if (!user || !storeMakingRoom(AUTH_USER_KEY, JSON.stringify(user))) {
    tryStore(() => kv.delete(AUTH_USER_KEY));
  }
}

/** What a change of the signed-in user does to the phone's storage and caches, in the same step. */
export const sessionEffects: Middleware<object, { auth: AuthState }> =
  ({ getState, dispatch }) =>
  (next) =>
  (action) => {
    if (!concernsUser(action)) return next(action);
    const held = getState().auth.user;
    const before = userId(held);
    const result = next(action);
    const { user } = getState().auth;
    const hasGone = before !== '' && before !== userId(user);
    persistUser(user);
    // Before anybody else can take them for their own.
    if (before !== userId(user)) tryStore(() => handOverRecords(before));
    if (!before && user) adoptGuestDrafts(userId(user));

    // Cached answers and saved sessions don't name their user: the next one must get none of them.
    if (hasGone || signsOut(action)) {
      clearContentCaches();
      purgeTenantScopedStorage();
    }
    if (user) {
      setSnapshotOwner(userId(user));
      setEtagOwner(userId(user));
    }
    if (hasGone) dispatch(baseApi.util.resetApiState());
    // A renewed token comes with the user as held, and alone doesn't tell that the service takes it.
    const named = namedBy(action);
    const isBack = hasRunOut() && named !== null && named !== held;
    // The last user's requests have gone by now, and aren't repeated under another.
    if (isBack || signsOut(action)) noteRunOut(false);
    const isNewSession = isBack || before !== userId(user);
    if (isNewSession || bumpExamEpoch.match(action)) followSession();
    // What the user wrote in notes may have waited for this sign-in.
    if (user && isNewSession) afterPaint(sendNoteTexts);
    return result;
  };
