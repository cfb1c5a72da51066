import type { AuthState } from './authSlice';
import { userId } from './authSlice';

let readAuth: () => Pick<AuthState, 'user' | 'token'> = () => ({ user: null, token: null });

/** Called by the store, so that core code needn't import it. */
export function attachSession(read: typeof readAuth): void {
  readAuth = read;
}

export const currentUser = () => readAuth().user;
export const currentToken = () => readAuth().token;
/** The empty text when nobody is signed in. */
export const currentUserId = () => userId(readAuth().user);
