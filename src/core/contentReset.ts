import type { Dispatch } from '@reduxjs/toolkit';
import { clearOfflineData } from './offline/responseCache';
import { forgetHeights } from './partHeights';
import { baseApi } from './requests/baseApi';
import { clearEtagCache } from './requests/etagCache';
import { clearQuerySnapshots } from './requests/querySnapshots';
import { bumpExamEpoch } from './session/authSlice';

/** Everything that the phone keeps of one exam's content and of the user's part in it. */
export function clearContentCaches() {
  clearOfflineData();
  clearQuerySnapshots();
  clearEtagCache();
  forgetHeights();
}

/**
 * Another exam is another set of content: nothing of the last one stays on the phone or the screen.
 * Never twice without a render in between: screens that lose a request twice don't ask again.
 */
export function resetContent(dispatch: Dispatch) {
  dispatch(baseApi.util.resetApiState());
  clearContentCaches();
  dispatch(bumpExamEpoch());
}
