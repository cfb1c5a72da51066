import { createPhone, until, type App } from '../../jest/openApp';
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

/** The saved cards on the service. */
function savedCards() {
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
      return { queue, keepNote: useKeepNote(queue), ...useItemBookmarks(queue) };
    },
    { wrapper: app.wrapper },
  );
  return (known?: string) => {
    const { queue, keepNote, flip } = result.current;
    const { _id: userId } = app.store.getState().auth.user!;
    flip({ userId, questionId: cardId, itemType: 'flashcard' } as BookmarkOp, true);
    queue.drainQuietly();
    return keepNote(cardId, known);
  };
}

test.each<[string, happen: (reconnect: () => void) => unknown]>([
  ['', (reconnect) => reconnect()],
  [' without a connection', (reconnect) => setTimeout(reconnect, 30_000)],
  [
    ', also if the app ends first',
    async (reconnect) => {
      app.end();
      reconnect();
      app = await phone.open();
      await app.whoAmI();
    },
  ],
])('a card that is unsaved and saved again keeps its note%s', async (_, happen) => {
  const [cardId, bookmark] = Object.entries(savedCards()).find(
    ([, { itemType }]) => itemType === 'flashcard',
  )!;
  bookmark.note = NOTE;
  const toggle = await openCard(cardId);
  void toggle(NOTE);
  await until(() => !savedCards()[cardId]);
  const reconnect = service.faults.add({ path: '*', refuse: true });
  void toggle();
  await jest.advanceTimersByTimeAsync(10);
  await happen(reconnect);
  await until(() => savedCards()[cardId]?.note === NOTE);
});
