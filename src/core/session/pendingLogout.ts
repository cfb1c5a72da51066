import { kv, tryStore } from '../kv';

const KEY = 'pl-logout-pending-v1';

/**
 * Set from the moment a sign-out is sent until the service has confirmed it: while the cookie
 * session may still live, the service would name the user who has just signed out.
 */
export const pendingLogout = {
  isSet: (): boolean => Boolean(tryStore(() => kv.getString(KEY))),
  set: (): void => void tryStore(() => kv.set(KEY, '1')),
  clear: (): void => void tryStore(() => kv.delete(KEY)),
};
