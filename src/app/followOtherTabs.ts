import { Platform } from 'react-native';
import { adoptGuestDrafts } from '../core/drafts';
import { AUTH_USER_KEY, examDataName } from '../core/examScope';
import { refetchEntry } from '../core/requests/baseApi';
import { clearUser, storedUser, userId, type AuthUser } from '../core/session/authSlice';
import { currentUser } from '../core/session/session';
import type { AppStore } from './store';

function isUpToDate(): boolean {
  const [held, stored] = [currentUser(), storedUser()];
  return userId(held) === userId(stored) && examDataName(held) === examDataName(stored);
}

/** Whether another tab has signed this user out, or the next one in: their record is no longer this tab's to change. */
export const isRecordFromOtherTab = (user: AuthUser | null): boolean =>
  Platform.OS === 'web' && userId(user) !== userId(storedUser());

/**
 * Browser tabs share the storage and the session's cookie. Once another tab has changed the user or their exam, this
 * tab would send its requests for the wrong one. It starts anew: drafts and unsent changes are stored with their owner.
 */
export function followOtherTabs({ dispatch }: AppStore): void {
  if (Platform.OS !== 'web') return;
  window.addEventListener('storage', async ({ key }) => {
    // In a browser, each stored key begins with the name of its store.
    if (!key?.endsWith(AUTH_USER_KEY) || isUpToDate()) return;
    // If a sign-in elsewhere has ended the session, the answer signs out this tab, too, and tells the user why.
    if (!storedUser()) {
      const { isSuccess } = await dispatch(refetchEntry({ endpointName: 'getCurrentUser' }));
      // A plain sign-out needs no reload, which would bring the browser's error page while the service is down.
      if (!isSuccess && !storedUser()) dispatch(clearUser());
    }
    if (isUpToDate()) return;
    // A guest's drafts are only in memory: the reload would lose them.
    if (!currentUser()) adoptGuestDrafts(userId(storedUser()));
    location.reload();
  });
}
