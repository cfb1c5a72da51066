/*
 * Checks what the user sees while changes to sticky notes are under way, and what is left once the
 * service has answered. Each test opens a store on scripted answers, loads the lists, dispatches
 * changes without waiting for them and compares the cached lists with what the service took.
 * Timing is the point throughout: answers are held back or refused so that further ticks, copies
 * or invalidations fall in between.
 */
import { waitFor } from '@testing-library/react-native';
import { openStore } from '../../jest/openStore';
import { currentDialog, dialog } from '../core/dialog';
import { FORCE_REFETCH } from '../core/requests/baseApi';
import { sendWaitingChanges } from '../core/requests/changeQueue';
import { stickyNotesApi } from './stickyNotesApi';

const { getStickyNotes, updateStickyNote } = stickyNotesApi.endpoints;

test('a moved note moves at once on the board and in the dock, and is rolled back when refused', async () => {
  const notes = [{ _id: 'n1', x: 1 }];
  const { store, close } = openStore({
    'GET /sticky-notes': { body: { success: true, notes } },
    'PUT /sticky-notes/n1': { status: 500 },
  });
  // Two arguments make two cache entries, the whole board and the pinned notes. Both hold n1, so
  // the change has to reach both.
  const lists = [undefined, { pinned: 'true' as const }];
  await Promise.all(lists.map((asked) => store.dispatch(getStickyNotes.initiate(asked))));
  const positions = () =>
    lists.map((asked) => getStickyNotes.select(asked)(store.getState()).data?.notes?.[0]?.x);

  const moved = store.dispatch(updateStickyNote.initiate({ id: 'n1', x: 50 }));
  // Read before the answer is awaited: 50 can come only from the optimistic change, as the service
  // still says 1.
  expect(positions()).toEqual([50, 50]);
  await moved;
  expect(positions()).toEqual([1, 1]);
  await close();
});

/**
 * The letters name the items that are done: 'ab' gives a and b ticked and c open.
 */
const items = (done: string) =>
  ['a', 'b', 'c'].map((_id) => ({ _id, text: _id.toUpperCase(), done: done.includes(_id) }));

const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 20));

// All taps come before the first answer, each on the list as it is shown at that moment.
test.each<[string, string, number[], string, string | undefined, isAppLeft?: boolean]>([
  ['the first', 'ab', [0], 'b', 'A'],
  ['the second', 'ab', [1], 'a', 'B'],
  ['none', 'abc', [], 'abc', undefined],
  ['all', 'abc', [0, 1, 2], '', 'A B C'],
  ['a tick that was taken back', 'aa', [0], '', 'A'],
  ['the first of three on one item', 'aaa', [0], 'a', 'A'],
  // Left while the first is in flight, the app sends a copy of the others at once.
  ['the first, though not in the copy of the second,', 'ab', [0], 'b', 'A', true],
  ['the second, as its copy was,', 'ab', [1, 2], 'a', 'B', true],
])('of quick ticks, %s is refused', async (_, taps, refused, left, said, isAppLeft = false) => {
  let [stored, sent] = ['', 0];
  const { store, close } = openStore({
    'GET /sticky-notes': () => ({
      body: { success: true, notes: [{ _id: 'n1', title: 'List', checklist: items(stored) }] },
    }),
    'PUT /sticky-notes/n1': async (request) => {
      // Requests are numbered from 0 as they arrive, and the refused numbers count requests, not
      // taps: ticks that wait together share one.
      const number = sent++;
      if (isAppLeft && number === 0) {
        await nextTurn();
        sendWaitingChanges();
        await nextTurn();
      }
      // Returns before the body is read, so a refused list leaves the stored one untouched.
      if (refused.includes(number)) return { status: 400, body: { message: 'No.' } };
      const { checklist } = (await request.json()) as { checklist: ReturnType<typeof items> };
      stored = checklist.flatMap(({ _id, done }) => (done ? _id : [])).join('');
      return { body: { success: true } };
    },
  });
  dialog.close();
  await store.dispatch(getStickyNotes.initiate());
  const list = () => getStickyNotes.select()(store.getState()).data!.notes![0]!.checklist;
  const shown = () => list().flatMap(({ _id, done }) => (done ? _id : []));
  // Nothing is awaited between taps, so each has to see the one before it in the cache. With 'aa',
  // the first tick carries a list where a is open and the second one where a is done. The second
  // therefore asks for a to be open, which holds even if the first is refused.
  const ticks = [...taps].map((tapped) => {
    const tick = { checklist: list(), at: 'abc'.indexOf(tapped) };
    return store.dispatch(updateStickyNote.initiate({ id: 'n1', tick }));
  });
  await Promise.all(ticks);
  await nextTurn();
  expect([stored, shown().join('')]).toEqual([left, left]);
  const named = said?.split(' ').map((name) => `“${name}” stays as it was.`);
  // The dialog names the refused items and ends with the service's own words once. The split cuts
  // before each opening quote and before “No.”; without a refusal, both sides are undefined.
  expect(currentDialog()?.message?.split(/[\n ](?=“|No)/)).toEqual(named && [...named, 'No.']);
  await close();
});

test('ticks that wait for the first one go with one request, and all are shown', async () => {
  const sent: string[] = [];
  let answer = () => {};
  const { store, close } = openStore({
    'GET /sticky-notes': () => ({
      body: { success: true, notes: [{ _id: 'n1', checklist: items(sent.at(-1) ?? '') }] },
    }),
    'PUT /sticky-notes/n1': async (request) => {
      const { checklist } = (await request.json()) as { checklist: ReturnType<typeof items> };
      sent.push(checklist.flatMap(({ _id, done }) => (done ? _id : [])).join(''));
      // Holds the first request open, so that the later ticks have something to wait for.
      if (sent.length === 1) await new Promise<void>((resolve) => (answer = resolve));
      return {};
    },
  });
  await store.dispatch(getStickyNotes.initiate());
  const list = () => getStickyNotes.select()(store.getState()).data!.notes![0]!.checklist;
  // The first tick goes out alone as 'a'. The other three join one batch that starts from that
  // list: b and c are ticked and a is opened again, which gives 'bc'.
  const ticks = [0, 1, 2, 0].map((at) =>
    store.dispatch(updateStickyNote.initiate({ id: 'n1', tick: { checklist: list(), at } })),
  );
  // Once 'a' is recorded, the real resolver is in place too. Called earlier, the empty function
  // would run and the request would hang.
  await waitFor(() => expect(sent).toEqual(['a']));
  answer();
  for (const { error } of await Promise.all(ticks)) expect(error).toBeUndefined();
  expect(sent).toEqual(['a', 'bc']);
  expect(list()).toEqual(items('bc'));
  await close();
});

test('a change goes on although a list that nobody sees leaves the cache while it is read', async () => {
  const notes = [{ _id: 'n1', isPinned: true }];
  const answers: (() => void)[] = [];
  const held = () =>
    new Promise<object>((resolve) => answers.push(() => resolve({ body: { notes } })));
  const { store, service, close } = openStore({
    'GET /sticky-notes': { body: { notes } },
    'PUT /sticky-notes/n1': held,
    'PUT /sticky-notes/n2': {},
  });
  const asked = { pinned: 'true' } as const;
  const read = () => store.dispatch(getStickyNotes.initiate(asked, FORCE_REFETCH));
  await store.dispatch(getStickyNotes.initiate());
  await read();
  // Swapped after both lists are loaded, so the next read stays open while the cached list is
  // already there to be changed.
  service.answers['GET /sticky-notes'] = held;
  const reading = read();
  const unpinned = store.dispatch(updateStickyNote.initiate({ id: 'n1', isPinned: false }));
  // One held answer belongs to the read and one to the change of n1. Both must be open before n2
  // is changed, or the list wouldn't leave the cache in the middle of them.
  await waitFor(() => expect(answers).toHaveLength(2));
  // The answer to another change invalidates the lists: those without a screen leave the cache.
  await store.dispatch(updateStickyNote.initiate({ id: 'n2', isPinned: true }));
  answers.forEach((answer) => answer());
  expect((await reading).error).toBeUndefined();
  expect((await unpinned).error).toBeUndefined();
  await close();
});
