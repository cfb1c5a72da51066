import { createMMKV } from 'react-native-mmkv';
import { isRecord, recordsOf } from './fields';
import { parseJSON } from './parseJSON';
import type { StoredKey } from './storedKeys';

/** The raw store, for listing and deleting keys. Write through `kv`: its types refuse undeclared keys. */
export const storage = createMMKV({ id: 'corvanta.app' });

/** Everything the app keeps on the phone. Reads and writes are done when the call returns. */
export const kv = {
  getString: (key: StoredKey): string | null => storage.getString(key) ?? null,
  set: (key: StoredKey, text: string): void => storage.set(key, text),
  delete: (key: StoredKey): void => {
    storage.remove(key);
  },
  /** Null if absent, empty or invalid JSON. The result isn't checked against `T`. */
  getJSON<T>(key: StoredKey): T | null {
    const text = storage.getString(key);
    return text ? parseJSON<T>(text) : null;
  },
  /** A stored list, without entries that aren't records; empty if nothing is stored. */
  getRecords: <Entry extends object>(key: StoredKey): Entry[] =>
    recordsOf(kv.getJSON<Entry[]>(key)),
  /** A stored map of records, without values that aren't records. */
  getRecordMap<Entry extends object>(key: StoredKey): Record<string, Entry> {
    const stored = kv.getJSON<Record<string, Entry>>(key);
    const entries = isRecord(stored) ? Object.entries(stored) : [];
    return Object.fromEntries(entries.filter(([, entry]) => isRecord(entry)));
  },
  /** If the value can't be written (a cycle, a full store), the earlier one stays. */
  setJSON(key: StoredKey, value: unknown): void {
    try {
      const text = JSON.stringify(value) as string | undefined;
      if (text !== undefined) storage.set(key, text);
    } catch {
      // Ignored. What must not get lost on a full phone is stored by `storeMakingRoom`.
    }
  },
};

/** Runs an action on the store. Returns null if it throws, for callers that a broken store must not stop. */
export function tryStore<T>(action: () => T): T | null {
  try {
    return action();
  } catch {
    return null;
  }
}

/** False when the store has no room, or refuses the key. */
export function trySet(key: StoredKey, text: string): boolean {
  try {
    storage.set(key, text);
    return true;
  } catch {
    return false;
  }
}
