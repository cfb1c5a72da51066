import { kv, storage, tryStore } from '../kv';
import { storeMakingRoom } from '../offline/storeMakingRoom';
import { currentUserId } from './session';

/** Keys of an earlier version, without a user's id at the end. */
const WITHOUT_USER = /^(pl-arena-|pl-brain-|flash_pos_|focus-laps)[^@]*$/;

let hasHandedOver = false;

/** Gives the records of an earlier version to a user, or to guests if the id is empty. Only the first call does. */
export function handOverRecords(userId: string): void {
  if (hasHandedOver) return;
  hasHandedOver = true;
  for (const key of storage.getAllKeys().filter((name) => WITHOUT_USER.test(name))) {
    const text = kv.getString(key) ?? '';
    // Deleted first: a full phone may not have room for both.
    kv.delete(key);
    storeMakingRoom(`${key}@${userId}`, text);
  }
}

/** The key for a record of the current user, which is deleted with the account. */
export function recordKey(name: string): string {
  const userId = currentUserId();
  tryStore(() => handOverRecords(userId));
  return `${name}@${userId}`;
}
