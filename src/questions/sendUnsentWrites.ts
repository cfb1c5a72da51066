import { confirmOnline, isOnline } from '../core/offline/connectivity';
import { getQueueLength } from '../core/offline/queueStore';
import { hasStuckWrites } from '../core/offline/refusedWrites';
import { replayWithPostponed } from '../core/offline/writeQueue';
import { baseApi } from '../core/requests/baseApi';
import { seriesSent } from '../core/requests/series';
import type { AppDispatch } from '../core/requests/useThunkDispatch';
import { sendDeckAnswers } from './useAttemptQueue';

/**
 * To be called before the user or the exam changes: sends everything that isn't on the service yet. False
 * if something is left that the service may still take soon. What it has refused for long may wait: it
 * stays under its own user and exam.
 */
export async function sendUnsentWrites(dispatch: AppDispatch): Promise<boolean> {
  await Promise.all([sendDeckAnswers(), seriesSent()]);
  // A change in flight that fails after the switch could no longer be queued.
  await Promise.all(dispatch(baseApi.util.getRunningMutationsThunk()));
  if (getQueueLength() > 0) {
    // The connection may be back without the app having noticed.
    if (!isOnline()) await confirmOnline();
    await replayWithPostponed();
  }
  return getQueueLength() === 0 || hasStuckWrites();
}
