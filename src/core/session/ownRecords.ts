import type { StoredKey } from '../storedKeys';
import { currentUserId } from './session';

/** The key for a record of one user, which is deleted with the account. */
export const recordKey = (name: string, userId = currentUserId()): StoredKey => `${name}@${userId}`;
