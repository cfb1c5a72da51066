/*
 * Tests the indexed store with room for three entries, mostly by comparing the entry keys really
 * stored with the ids in the index. The two must agree after an eviction, a failed write or a
 * change of owner, since `put` finds what to evict through the index alone. A full phone is
 * imitated by a `storage.set` that throws for chosen keys or texts.
 */
import { kv, storage } from '../kv';
import { createIndexedStore, createOwnership } from './indexedStore';

const INDEX = 'pubcache.test.index';
const store = createIndexedStore<number>({
  entries: 'pubcache.test.entry.',
  index: INDEX,
  limit: 3,
  maxLength: 200,
  rank: (at) => at,
});

/**
 * Reads the raw keys, not the store's own rows, so that an entry without an index row shows up.
 */
const stored = () =>
  storage
    .getAllKeys()
    .filter((key) => key.startsWith('pubcache.test.entry.'))
    .map((key) => key.slice('pubcache.test.entry.'.length))
    .sort();
const indexed = () => Object.keys(kv.getJSON<object>(INDEX) ?? {}).sort();
const put = (id: string, at: number, length = 10) => store.put(id, { t: 'x'.repeat(length) }, at);

function failWritesWhen(isRefused: (key: string, text: string) => boolean) {
  // Taken before the spy is in place, or the mock would call itself.
  const set = storage.set.bind(storage);
  jest.spyOn(storage, 'set').mockImplementation((key, value) => {
    if (isRefused(key, String(value))) throw new Error('QuotaExceededError');
    set(key, value);
  });
}

beforeEach(() => storage.clearAll());
afterEach(() => jest.restoreAllMocks());

// The new entry is never a candidate for eviction: in the last row it has the lowest rank, 1, yet
// the entry with 10 goes.
test.each([
  ['the oldest goes, wherever it stands', [30, 10, 20, 40], ['0', '2', '3']],
  ['among equals the one just stored stays', [5, 5, 5, 5], ['1', '2', '3']],
  ['also when the clock was set back', [30, 10, 20, 1], ['0', '2', '3']],
])('beyond the limit: %s', (_, times, left) => {
  times.forEach((at, i) => put(String(i), at));
  expect(stored()).toEqual(left);
  expect(indexed()).toEqual(left);
});

test('in a full store the oldest entry makes room', () => {
  put('old', 1);
  put('new', 2);
  // Refuses an entry while two are stored: the first write fails, 'old' is evicted, and the second
  // write finds only 'new' and succeeds.
  failWritesWhen((key) => key !== INDEX && stored().length > 1);
  put('newest', 3);
  expect(stored()).toEqual(['new', 'newest']);
  expect(indexed()).toEqual(['new', 'newest']);
});

test('in a full store, answers kept to save traffic make room before any entry does', () => {
  put('old', 1);
  for (const id of 'ab') kv.set(`http.etag.v1.${id}`, 'can be fetched again');
  // Four keys are stored by now: 'old', the index and two ETag answers. Dropping one answer brings
  // them to three, so the write succeeds and the other answer stays.
  failWritesWhen((key) => key !== INDEX && storage.getAllKeys().length > 3);
  put('new', 2);
  expect(stored()).toEqual(['new', 'old']);
  expect(storage.getAllKeys().filter((key) => key.startsWith('http.'))).toHaveLength(1);
});

test.each<[string, (key: string, text: string) => boolean]>([
  ['the entry', (key) => key === 'pubcache.test.entry.a'],
  ['its index row', (key, text) => key === INDEX && text.includes('"a"')],
])('when %s finds no room, neither it nor what it replaces is left', (_, isRefused) => {
  put('a', 1);
  put('b', 2);
  put('c', 3);
  failWritesWhen(isRefused);
  // The first write fails, 'b' is evicted as the oldest of the others, and the second fails too.
  // Then 'a' itself is dropped, which leaves 'c'.
  put('a', 4);
  expect(stored()).toEqual(['c']);
  expect(indexed()).toEqual(['c']);
});

test('an answer that is too long or has no JSON text leaves the earlier one', () => {
  put('a', 1);
  const cycle: Record<string, unknown> = {};
  // A cycle can't be written as JSON: `put` gives up before it touches anything stored.
  cycle.self = cycle;
  store.put('a', cycle, 2);
  // 200 letters just pass the quick count, but the JSON text around them has 208 characters, over
  // the limit of 200.
  put('a', 2, 200);
  expect(store.read('a')).toEqual({ t: 'x'.repeat(10) });
  expect(store.rows()).toEqual([['a', 1]]);
});

test('a key that the store refuses costs no other entry and crashes nothing', () => {
  put('a', 1);
  for (const method of ['set', 'remove', 'contains', 'getString'] as const) {
    const original = storage[method].bind(storage) as (...args: unknown[]) => never;
    jest.spyOn(storage, method).mockImplementation((...args: unknown[]) => {
      if (String(args[0]).includes('\\')) throw new Error('key cannot contain the backslash');
      return original(...args);
    });
  }
  // `put` asks `contains` first and stops there, before it evicts anything.
  put('say \\"hi\\"', 2);
  expect(store.read('say \\"hi\\"')).toBeNull();
  store.remove(['say \\"hi\\"']);
  expect(stored()).toEqual(['a']);
  expect(indexed()).toEqual(['a']);
});

test.each([
  ['the same user', 'asha', 'asha', ['a', 'b']],
  ['another user', 'asha', 'ravi', []],
  ['nobody', 'asha', '', []],
  ['a user after nobody', '', 'asha', []],
])('taken over by %s', (_, before, after, left) => {
  const ownership = createOwnership(store, 'pubcache.test.owner');
  ownership.setOwner(before);
  put('a', 1);
  put('b', 2);
  if (!left.length) kv.setJSON(INDEX, { a: 1 }); // A lost row must not save an entry from the wipe.
  ownership.setOwner(after);
  expect(stored()).toEqual(left);
  expect(indexed()).toEqual(left);
  // A guest is recorded by having no owner key, not by an empty text under it.
  expect(kv.getString('pubcache.test.owner')).toBe(after || null);
});
