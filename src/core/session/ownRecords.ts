import { kv, storage, tryStore } from '../kv';
import { storeMakingRoom } from '../offline/expendable';
import { currentUserId } from './session';

/** Without a user's name at the end: so they lay before each user had records of their own. */
const NOBODYS = /^(pl-arena-|pl-brain-|flash_pos_|focus-laps)[^@]*$/;

let isHandedOver = false;

/** Gives the records without a name to a user, the empty text being a guest. Only the first call does. */
export function handOverRecords(userId: string): void {
  if (isHandedOver) return;
  isHandedOver = true;
  for (const key of storage.getAllKeys().filter((name) => NOBODYS.test(name))) {
    const text = kv.getString(key) ?? '';
    // First, since a full store may have room for one of the two only.
    kv.delete(key);
    storeMakingRoom(`${key}@${userId}`, text);
  }
}

/** Where the phone keeps a record of whoever is signed in; it goes with the account. */
export function recordKey(name: string): string {
  const userId = currentUserId();
  tryStore(() => handOverRecords(userId));
  return `${name}@${userId}`;
}
