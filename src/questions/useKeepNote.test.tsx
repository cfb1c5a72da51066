/*
 * Unsaves and saves a flash card that has a note, through the real hooks and a local service, and
 * checks what the service holds or was asked in the end. Faults added to the service delay, refuse
 * or lose its answers. Time passes on two clocks: the tests move jest's by hand, and short real
 * pauses let requests and answers through.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { createPhone, until, type App } from '../../jest/openApp';
import type { Fault } from '../../service/faults';
import { startService, type Service } from '../../service/start';
import type { BookmarkOp } from '../api/shapes/quiz';

const NOTE = 'Five judges';

let service: Service;
let phone: ReturnType<typeof createPhone>;
let app: App;

beforeEach(async () => {
  service = await startService({ data: 'revision' });
  phone = createPhone(service);
  app = await phone.open();
  await app.signIn();
});
afterEach(async () => {
  app.end();
  await service.stop();
});

/** The saved items on the service. */
function savedItems() {
  // Takes the first exam that has bookmarks. The card a test removes must not be the last one
  // there, or that exam is no longer found.
  const [user] = Object.values(service.state.users);
  const [records] = Object.values(user!.exams).filter(
    ({ bookmarks }) => Object.keys(bookmarks).length,
  );
  return records!.bookmarks;
}

async function openCard(cardId: string) {
  const { useAttemptQueue } = await import('./useAttemptQueue');
  const { useItemBookmarks } = await import('./useItemBookmarks');
  const { useKeepNote } = await import('./useKeepNote');
  const { result } = app.renderHook(
    () => {
      const queue = useAttemptQueue();
      return { sendFlip: useKeepNote(queue), ...useItemBookmarks(queue) };
    },
    { wrapper: app.wrapper },
  );
  // The flip goes first: sending reads the mark that it has just changed. The card counts as saved
  // when loaded, so the first tap unsaves it and the second saves it again.
  return (known?: string) => {
    const { sendFlip, flip } = result.current;
    const { _id: userId } = app.store.getState().auth.user!;
    const op = { userId, questionId: cardId, itemType: 'flashcard' } as BookmarkOp;
    flip(op, true);
    return sendFlip(op, known);
  };
}

function notedCard(): string {
  const [cardId, bookmark] = Object.entries(savedItems()).find(
    ([, { itemType }]) => itemType === 'flashcard',
  )!;
  // Written straight into the service's state, so the app knows of the note only if it reads it or
  // a tap passes it.
  bookmark.note = NOTE;
  return cardId;
}

test.each<[string, happen: (reconnect: () => void) => unknown]>([
  ['', (reconnect) => reconnect()],
  [' without a connection', (reconnect) => setTimeout(reconnect, 30_000)],
  [
    ', also if the app ends first',
    async (reconnect) => {
      // Neither the second flip nor the note has arrived yet. Only what was kept on the phone can
      // bring them once the app opens again.
      app.end();
      reconnect();
      app = await phone.open();
      await app.whoAmI();
    },
  ],
])('a card that is unsaved and saved again keeps its note%s', async (_, happen) => {
  const cardId = notedCard();
  const toggle = await openCard(cardId);
  void toggle(NOTE);
  await until(() => !savedItems()[cardId]);
  // Refuses all requests from before the second tap, so that nothing of it arrives until the case
  // reconnects.
  const reconnect = service.faults.add({ path: '*', refuse: true });
  void toggle();
  await jest.advanceTimersByTimeAsync(10);
  await happen(reconnect);
  await until(() => savedItems()[cardId]?.note === NOTE);
});

const SAVE = '/quiz/save-attempts-batch';
test.each<[string, Fault, known: string | undefined]>([
  ['the deck doesn’t know the note', { path: '/none' }, undefined],
  ['the first tap is still on its way', { path: SAVE, delayMs: 3_000, times: 1 }, undefined],
  [
    'the first tap is still on its way, and the deck knows the note',
    { path: SAVE, delayMs: 3_000, times: 1 },
    NOTE,
  ],
  ['the answer to the first tap is lost', { path: SAVE, loseAnswer: true, times: 1 }, NOTE],
  ['the note is still being read', { path: '/bookmarks/questions', delayMs: 3_000 }, undefined],
  ['there is no connection', { path: '*', refuse: true }, undefined],
  ['there is no connection, and the deck knows the note', { path: '*', refuse: true }, NOTE],
])('two taps on a saved card keep its note though %s', async (_, fault, known) => {
  const cardId = notedCard();
  const toggle = await openCard(cardId);
  const repair = service.faults.add(fault);
  void toggle(known);
  await jest.advanceTimersByTimeAsync(2_000);
  // Comes 2 seconds after the first tap, within the 3 seconds by which some of the cases delay an
  // answer.
  void toggle(known);
  await jest.advanceTimersByTimeAsync(2_000);
  repair();
  // Runs for a fixed time instead of waiting for the note: it is there from the start, so such a
  // wait could end before the flips arrive.
  for (let i = 0; i < 100; i++) {
    await jest.advanceTimersByTimeAsync(1_000);
    await pause(2);
  }
  expect(savedItems()[cardId]?.note).toBe(NOTE);
});

test('a card that is unsaved in the end has no note to send, also after a while offline', async () => {
  const { currentDialog } = await import('../core/dialog');
  const cardId = notedCard();
  const toggle = await openCard(cardId);
  const reconnect = service.faults.add({ path: '*', refuse: true });
  // Three taps without a wait end with the card unsaved. The second one, which saves it, must find
  // this out before it sends the note.
  for (let taps = 0; taps < 3; taps++) void toggle(NOTE);
  await jest.advanceTimersByTimeAsync(2_000);
  reconnect();
  await until(() => !savedItems()[cardId]);
  // Leaves a minute for a note that was wrongly queued to show up among the requests.
  await jest.advanceTimersByTimeAsync(60_000);
  await pause(50);
  expect(service.requests.map(({ path }) => path)).not.toContain('/bookmarks/note');
  expect(currentDialog()).toBeNull();
});

test('a card that is unsaved while its note is on its way causes no message', async () => {
  const { currentDialog } = await import('../core/dialog');
  const cardId = notedCard();
  const toggle = await openCard(cardId);
  service.faults.add({ path: '/bookmarks/note', delayMs: 500, times: 1 });
  const sent = (path: string) => service.requests.filter((request) => request.path === path).length;
  for (const flips of [1, 2, 3]) {
    void toggle(NOTE);
    // Expects 1 save and no note, then 2 and 1, then 3 and 1. The third tap thus follows as soon
    // as the note's request is seen, while its answer is held for 500 ms.
    await until(() => sent(SAVE) === flips && sent('/bookmarks/note') === Number(flips > 1));
  }
  // Longer than the 500 ms for which the note is delayed.
  await pause(600);
  for (let i = 0; i < 60; i++) {
    await jest.advanceTimersByTimeAsync(1_000);
    await pause(2);
  }
  expect(savedItems()[cardId]).toBeUndefined();
  // A second request would mean that the note was queued again after the card had been unsaved.
  expect(sent('/bookmarks/note')).toBe(1);
  expect(currentDialog()).toBeNull();
});

test('the next user of the phone never gets the note', async () => {
  const cardId = notedCard();
  const toggle = await openCard(cardId);
  void toggle(NOTE);
  await until(() => !savedItems()[cardId]);
  const { setUser } = await import('../core/session/authSlice');
  app.store.dispatch(setUser({ _id: 'ravi' }));
  await jest.advanceTimersByTimeAsync(100);
  const saves = () => service.requests.filter(({ path }) => path === SAVE).length;
  for (const flips of [2, 3]) {
    // The empty text says that the deck knows of no note, so only one kept from the user before
    // could be sent. One of the two taps saves the card, which is when a note would go out.
    void toggle('');
    await until(() => saves() === flips);
  }
  await jest.advanceTimersByTimeAsync(10_000);
  await pause(50);
  expect(service.requests.map(({ path }) => path)).not.toContain('/bookmarks/note');
});
