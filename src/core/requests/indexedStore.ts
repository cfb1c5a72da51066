import { kv, storage, trySet, tryStore } from '../kv';
import { dropEntries, ETAG_ENTRIES, storeMakingRoom } from '../offline/storeMakingRoom';
import type { CacheKey } from '../storedKeys';

interface StoreOptions<Row> {
  /** How the keys of the entries begin. */
  entries: CacheKey;
  index: CacheKey;
  limit: number;
  /** The longest JSON text of an entry that is kept. */
  maxLength?: number;
  /** Beyond the limit, the row with the smallest rank goes first. */
  rank: (row: Row) => number;
}

/** Faster than turning an answer of megabytes into JSON only to find it too long. */
function hasMoreText(value: unknown, most: number): boolean {
  let left = most;
  const isFull = (part: unknown): boolean =>
    typeof part === 'string'
      ? (left -= part.length) < 0
      : typeof part === 'object' && part !== null && Object.values(part).some(isFull);
  return isFull(value);
}

/** Answers that can be fetched again, and an index of them. On a full phone some are lost, but nothing throws. */
export function createIndexedStore<Row>(options: StoreOptions<Row>) {
  const { entries, index, limit, maxLength = Infinity, rank } = options;

  /** In the order of eviction. */
  const rows = (): [id: string, row: Row][] =>
    Object.entries(tryStore(() => kv.getJSON<Record<string, Row>>(index)) ?? {}).sort(
      ([, a], [, b]) => rank(a) - rank(b),
    );
  const setRows = (next: [id: string, row: Row][]): boolean =>
    trySet(index, JSON.stringify(Object.fromEntries(next)));
  const deleteEntry = (id: string) => tryStore(() => kv.delete(`${entries}${id}`));
  /** ETag answers only save traffic: they make room for the other stores. */
  const expendable = entries === ETAG_ENTRIES ? [] : [ETAG_ENTRIES];

  return {
    rows,
    setRows,
    read: <Entry>(id: string): Entry | null => tryStore(() => kv.getJSON<Entry>(`${entries}${id}`)),

    put(id: string, entry: object, row: Row, most = maxLength): void {
      const text = tryStore(() => (hasMoreText(entry, most) ? null : JSON.stringify(entry)));
      if (text === null || text.length > most) return;
      // In a browser the store refuses keys that hold a backslash: evicting others wouldn't help.
      if (tryStore(() => storage.contains(`${entries}${id}`)) === null) return;

      const others = rows().filter(([other]) => other !== id);
      const evict = (count: number) => {
        for (const [old] of others.splice(0, Math.max(count, 0))) deleteEntry(old);
      };
      const write = () =>
        storeMakingRoom(`${entries}${id}`, text, expendable) && setRows([...others, [id, row]]);

      evict(others.length + 1 - limit);
      if (write()) return;
      evict(1);
      if (write()) return;
      // The earlier entry must not stay: it is stale, but would pass for the new one.
      deleteEntry(id);
      setRows(others);
    },

    remove(ids: string[]): void {
      if (!ids.length) return;
      ids.forEach(deleteEntry);
      setRows(rows().filter(([id]) => !ids.includes(id)));
    },

    clear(): void {
      dropEntries(entries);
      kv.delete(index);
    },
  };
}

/** For answers that belong to one user: cleared when the current user changes. */
export function createOwnership(store: { clear: () => void }, ownerKey: CacheKey) {
  const clear = () => {
    store.clear();
    kv.delete(ownerKey);
  };
  return {
    clear,
    /** The empty text is a guest. */
    setOwner(userId: string): void {
      if (userId === (kv.getString(ownerKey) ?? '')) return;
      clear();
      // If a full phone can't store the owner, the next call merely clears the store again.
      if (userId) trySet(ownerKey, userId);
    },
  };
}
