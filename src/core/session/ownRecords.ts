import type { StoredKey } from '../storedKeys';
import { currentUserId } from './session';

/** The storage key for data of one user. The data is deleted with the user's account. */
export const recordKey = (name: string, userId = currentUserId()): StoredKey => `${name}@${userId}`;
