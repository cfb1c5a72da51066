import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { confirmOnline, isOnline } from '../core/offline/connectivity';
import { getQueueLength } from '../core/offline/queueStore';
import { isRefusedForLong } from '../core/offline/refusedWrites';
import { replayAll } from '../core/offline/writeQueue';
import { baseApi } from '../core/requests/baseApi';
import { seriesSent } from '../core/requests/series';
import { sendDeckAnswers } from './useAttemptQueue';

/**
 * Before the user or the exam changes: sends all that is left. False when something has to wait on that the
 * service may soon take; what it goes on refusing waits under its own exam.
 */
export async function sendWaitingAnswers(
  dispatch: ThunkDispatch<unknown, unknown, UnknownAction>,
): Promise<boolean> {
  await Promise.all([sendDeckAnswers(), seriesSent()]);
  // One that is still on its way and fails after the change could no longer be queued.
  await Promise.all(dispatch(baseApi.util.getRunningMutationsThunk()));
  if (getQueueLength() > 0) {
    // The service may be back without the app's having noticed.
    if (!isOnline()) await confirmOnline();
    await replayAll();
  }
  return getQueueLength() === 0 || isRefusedForLong();
}
