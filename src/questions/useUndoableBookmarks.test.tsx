/*
 * Runs the hook in the app against a local service and checks when a removed card reaches it. The
 * first table lists the events that must send a waiting removal, exactly once. The second removes
 * a card and saves it again under several network conditions, and expects its note to survive.
 * Both read the service's own state, not what the screen shows.
 */
import { createPhone, until, type App } from '../../jest/openApp';
import { startService, type Service } from '../../service/start';
import type { BookmarkOp } from '../api/shapes/quiz';

const SAVE = '/quiz/save-attempts-batch';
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
  const [user] = Object.values(service.state.users);
  // Picks the first exam that has any bookmarks. The result is the service's live object, so
  // `openScreen` can write notes into it.
  const [records] = Object.values(user!.exams).filter(
    ({ bookmarks }) => Object.keys(bookmarks).length,
  );
  return records!.bookmarks;
}

/** Opens a screen with two saved cards, both with a note. */
async function openScreen() {
  const ids = Object.keys(savedItems()).filter((id) => savedItems()[id]!.itemType === 'flashcard');
  const [card, other] = ids as [string, string];
  for (const id of [card, other]) savedItems()[id]!.note = NOTE;
  const { inScreen } = await import('../../jest/inScreen');
  const { useUndoableBookmarks } = await import('./useUndoableBookmarks');
  const { wrapper, leave } = inScreen(app);
  const { result, unmount } = app.renderHook(useUndoableBookmarks, { wrapper });
  const { _id: userId } = app.store.getState().auth.user!;
  const { currentDialog, dialog } = await import('../core/dialog');
  // Removing a saved card asks for confirmation, which is given here. Saving it again while its
  // removal is pending opens no dialog, hence the `?.`. The loaded state stays true, as the screen
  // doesn't load again.
  function tap(questionId: string) {
    result.current.flip({ userId, questionId, itemType: 'flashcard' } as BookmarkOp, true, NOTE);
    currentDialog()?.onConfirm?.();
    dialog.close();
  }
  return { card, other, tap, leave, close: unmount };
}
type Screen = Awaited<ReturnType<typeof openScreen>>;

const wait = (seconds: number) => jest.advanceTimersByTimeAsync(1000 * seconds);
const flips = () => service.requests.filter(({ path }) => path === SAVE).length;

test.each<[string, happen: (screen: Screen) => unknown]>([
  ['another screen opens', ({ leave }) => leave()],
  ['its screen closes', ({ close }) => close()],
  [
    'the user or the exam is about to change',
    async () => {
      const { sendUnsentWrites } = await import('./sendUnsentWrites');
      void sendUnsentWrites(app.store.dispatch);
    },
  ],
  [
    'the app starts again, after the phone has ended it',
    async () => {
      // The same `phone` opens the app again, so the removal has to come from what was stored on
      // it.
      app.end();
      app = await phone.open();
      await app.whoAmI();
    },
  ],
])('a removed card leaves the service once %s', async (_, happen) => {
  const screen = await openScreen();
  screen.tap(screen.card);
  // A whole minute without a request shows that no timer sends removals while the screen is open.
  await wait(60);
  expect(flips()).toBe(0);
  await happen(screen);
  await until(() => !savedItems()[screen.card]);
  // Leaves time for a second request, which would flip the card back to saved.
  await wait(30);
  expect(flips()).toBe(1);
  expect(savedItems()[screen.other]?.note).toBe(NOTE);
});

// Each `hinder` sets up a network condition and returns the function that ends it.
test.each<[string, happen: () => () => void]>([
  ['online', () => () => {}],
  ['offline', () => service.faults.add({ path: '*', refuse: true })],
  ['on a slow line', () => service.faults.add({ path: '*', delayMs: 3_000 })],
])('%s, a card that is saved again on its screen keeps its note', async (_, hinder) => {
  const { card, other, tap, close } = await openScreen();
  const repair = hinder();
  // This card stays removed. Its disappearance below proves that the removals were sent; without
  // it, the note could still be there just because nothing had arrived yet.
  tap(other);
  await wait(20);
  tap(card);
  await wait(20);
  // The second flip of `card` must cancel the first before `close` sends what is left.
  tap(card);
  close();
  await wait(20);
  repair();
  await until(() => !savedItems()[other]);
  await wait(30);
  expect(savedItems()[card]?.note).toBe(NOTE);
});
