import { authApi } from '../../../api/authApi';
import { focusApi } from '../../../api/focusApi';
import { dropNoteTexts, noteTextsOf } from '../../../api/noteTexts';
import { notificationApi } from '../../../api/notificationApi';
import { localDateKey } from '../../../core/dates';
import { dialog } from '../../../core/dialog';
import { delay } from '../../../core/timeout';
import { storage } from '../../../core/kv';
import { getLastSentToken, setLastSentToken } from '../../../core/notifications/push';
import { dropUnsentOf } from '../../../core/offline/unsentWrites';
import { dropWritesOf } from '../../../core/offline/queueStore';
import { sendWaitingChanges } from '../../../core/requests/changeQueue';
import { failureMessage } from '../../../core/requests/failureMessage';
import type { AppDispatch } from '../../../core/requests/useThunkDispatch';
import { logout } from '../../../core/session/authSlice';
import { noteDeletedUser } from '../../../core/session/deletedUsers';
import { currentUserId } from '../../../core/session/session';
import { dropUsageOf } from '../../../core/telemetry/appUsage';
import { todayLogFrom } from '../../../organisers/focusTimer';
import { sendUnsentWrites } from '../../../questions/sendUnsentWrites';
import { sendDeckAnswers } from '../../../questions/useAttemptQueue';
import { dropPapersOf } from '../../../questions/openedPapers';
import { signOutFromGoogle } from './google';
import { requestDeletion } from './requestDeletion';

/** The most that a step may take. The dialog can't be closed meanwhile, and a dead connection would block it. */
const MAX_STEP_MS = 5_000;
/** Enough for the logout request to be sent with the user's token. `core/requests/signOut` waits for the answer. */
const MAX_LOGOUT_MS = 1_000;
const atMost = (step: Promise<unknown>, ms = MAX_STEP_MS) => Promise.race([step, delay(ms)]);

/** Ends the user's push notifications on this phone. */
async function unregisterPush(dispatch: AppDispatch): Promise<void> {
  const token = getLastSentToken();
  if (!token) return;
  const { unregisterPushToken } = notificationApi.endpoints;
  const { error } = await dispatch(unregisterPushToken.initiate({ token }));
  if (!error) setLastSentToken(null);
}

/** The service would count the time until the user returns. */
async function stopFocusTimer(dispatch: AppDispatch): Promise<void> {
  const { getFocusLogs, stopFocus } = focusApi.endpoints;
  const { data } = dispatch((_, getState) => getFocusLogs.select()(getState() as never));
  const date = localDateKey();
  if (todayLogFrom(data, date)?.activeSince) await dispatch(stopFocus.initiate({ date }));
}

async function endSession(dispatch: AppDispatch): Promise<void> {
  // Comes first: writes that the service refuses from now on stay on the phone for this user's next session.
  dispatch(logout());
  await atMost(signOutFromGoogle());
}

/** Signs out in any case. Answers that can't be sent now wait on the phone until the user returns. */
export async function signOut(dispatch: AppDispatch): Promise<void> {
  sendWaitingChanges(true);
  await atMost(
    Promise.all([sendUnsentWrites(dispatch), unregisterPush(dispatch), stopFocusTimer(dispatch)]),
  );
  await atMost(dispatch(authApi.endpoints.logoutUser.initiate()), MAX_LOGOUT_MS);
  await endSession(dispatch);
  await atMost(sendDeckAnswers());
}

/** Deletes what the phone keeps under a user's ID and therefore survives a sign-out. */
function forgetUser(userId: string): void {
  noteDeletedUser(userId);
  dropWritesOf(userId);
  dropUnsentOf(userId);
  dropUsageOf(userId);
  dropNoteTexts(userId, Object.keys(noteTextsOf(userId)));
  dropPapersOf(userId);
  // Unfinished tests, the records of games, and the choices made for each exam.
  const isOwn = (key: string) => key.endsWith(`@${userId}`) || key.includes(`:${userId}:`);
  for (const key of storage.getAllKeys()) if (isOwn(key)) storage.remove(key);
}

const IN_DOUBT =
  'The connection was lost, and your account may already be deleted. To find out, tap “Delete My Account” again once you are online.';

export async function deleteAccount(dispatch: AppDispatch): Promise<void> {
  const userId = currentUserId();
  await atMost(unregisterPush(dispatch));
  const { account, error } = await requestDeletion(dispatch);
  if (account === 'inDoubt') return dialog.alert('No answer', IN_DOUBT, { variant: 'warning' });
  if (account === 'kept') {
    const usual = 'Could not delete your account. Please try again or contact support.';
    return dialog.error('Deletion failed', failureMessage(error, usual));
  }
  forgetUser(userId);
  await endSession(dispatch);
  dialog.success(
    'Account deleted',
    'Your account and all personal data have been permanently deleted.',
  );
}
