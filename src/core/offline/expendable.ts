import { storage, trySet } from '../kv';

/** How the keys of the stored answers begin. They can be fetched again; a user's writes can't. */
export const ETAG_ENTRIES = 'http.etag.v1.';
export const SAVED_ENTRIES = 'offline.cache.v1.';

const keysFrom = (start: string) => storage.getAllKeys().filter((key) => key.startsWith(start));

export function dropEntries(keyStart: string): void {
  for (const key of keysFrom(keyStart)) storage.remove(key);
}

/**
 * Stores what must not be lost. In a full store, answers kept to save traffic make room one by one,
 * the content saved for reading offline only after them. False when it could not be stored at all.
 */
export function storeMakingRoom(
  key: string,
  text: string,
  expendable = [ETAG_ENTRIES, SAVED_ENTRIES],
): boolean {
  if (trySet(key, text)) return true;
  return expendable.flatMap(keysFrom).some((entry) => {
    storage.remove(entry);
    return trySet(key, text);
  });
}
