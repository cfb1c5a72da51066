import type { Dispatch } from '@reduxjs/toolkit';
import { cancelReminders } from './notifications/reminders';
import { clearOfflineData } from './offline/responseCache';
import { forgetHeights } from './partHeights';
import { baseApi } from './requests/baseApi';
import { clearEtagCache } from './requests/etagCache';
import { clearQuerySnapshots } from './requests/querySnapshots';
import { bumpExamEpoch } from './session/authSlice';

/** Deletes what the phone has cached for the current exam and user, and cancels their reminders. */
export function clearContentCaches() {
  clearOfflineData();
  clearQuerySnapshots();
  clearEtagCache();
  forgetHeights();
  void cancelReminders();
}

/**
 * Clears all content, on the phone and on the screens, after a change of exam. Never call this twice without a
 * render in between: a screen whose request is reset twice doesn't send it again.
 */
export function resetContent(dispatch: Dispatch) {
  dispatch(baseApi.util.resetApiState());
  clearContentCaches();
  dispatch(bumpExamEpoch());
}
