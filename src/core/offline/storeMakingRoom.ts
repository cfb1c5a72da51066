import { storage, trySet } from '../kv';
import type { StoredKey } from '../storedKeys';

/** Key prefixes of stored answers, which can be fetched again, unlike a user's writes. */
export const ETAG_ENTRIES = 'http.etag.v1.';
export const SAVED_ENTRIES = 'offline.cache.v1.';

const keysFrom = (start: string) => storage.getAllKeys().filter((key) => key.startsWith(start));

export function dropEntries(keyStart: string): void {
  for (const key of keysFrom(keyStart)) storage.remove(key);
}

/**
 * Stores what must not be lost. On a full phone, stored answers are deleted one by one to make room: first those that
 * only save traffic, then those for offline use. False if even that isn't enough.
 */
export function storeMakingRoom(
  key: StoredKey,
  text: string,
  expendable = [ETAG_ENTRIES, SAVED_ENTRIES],
): boolean {
  if (trySet(key, text)) return true;
  return expendable.flatMap(keysFrom).some((entry) => {
    storage.remove(entry);
    return trySet(key, text);
  });
}
