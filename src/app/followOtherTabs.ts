import { Platform } from 'react-native';
import { adoptGuestDrafts } from '../core/drafts';
import { AUTH_USER_KEY, examDataName } from '../core/examScope';
import { storedUser, userId } from '../core/session/authSlice';
import { currentUser } from '../core/session/session';

/**
 * Browser tabs share the storage and the session's cookie. Once another tab has changed the user or their exam, this
 * tab would send its requests for the wrong one. It starts anew: drafts and unsent changes are stored with their owner.
 */
export function followOtherTabs(): void {
  if (Platform.OS !== 'web') return;
  window.addEventListener('storage', ({ key }) => {
    if (!key?.endsWith(AUTH_USER_KEY)) return;
    const [held, stored] = [currentUser(), storedUser()];
    const isSameUser = userId(held) === userId(stored);
    if (isSameUser && examDataName(held) === examDataName(stored)) return;
    // A guest's drafts are only in memory: the reload would lose them.
    if (!held) adoptGuestDrafts(userId(stored));
    location.reload();
  });
}
