import { createPhone, until, type App } from '../../../../jest/openApp';
import { startService, type Service } from '../../../../service/start';
import type { DealtCard } from './dealtCard';

// The real module brings another `fetch` along, which doesn't reach this test's service.
jest.mock('./cards/useCardSharing', () => ({
  useCardSharing: () => ({ canShare: () => false, sharingOf: () => undefined }),
}));

const SAVE = '/quiz/save-attempts-batch';
const markSeen = jest.fn();
const navigate = jest.fn();
const listeners = { focus: new Set<() => void>(), blur: new Set<() => void>() };
const navigation = {
  navigate,
  isFocused: () => true,
  addListener(event: 'focus' | 'blur', listener: () => void) {
    listeners[event].add(listener);
    return () => listeners[event].delete(listener);
  },
};
let service: Service;
let app: App;

beforeEach(async () => {
  jest.clearAllMocks();
  for (const set of Object.values(listeners)) set.clear();
  service = await startService({ data: 'decks' });
  app = await createPhone(service).open();
});
afterEach(async () => {
  app.end();
  await service.stop();
});

async function deal(type: 'mcq' | 'flashcard' = 'mcq'): Promise<DealtCard> {
  const { feedApi } = await import('../../../api/feedApi');
  const { currentUserId } = await import('../../../core/session/session');
  const { initiate } = feedApi.endpoints.getFeedPage;
  const { data } = await app.store.dispatch(initiate({ types: [type], limit: 100 })).unwrap();
  const card = data!.find((dealt) => type !== 'mcq' || dealt.subTopic === 'Four questions')!;
  return { ...card, uid: card.key, dealtTo: currentUserId() };
}

async function openCard(card: DealtCard) {
  const { useCardActions } = await import('./useCardActions');
  const { NavigationContext } = await import('@react-navigation/native');
  const deck = [card];
  const Buttons = () => useCardActions(deck, markSeen).actionsOf(card);
  const view = app.render(
    <NavigationContext.Provider value={navigation as never}>
      <Buttons />
    </NavigationContext.Provider>,
    { wrapper: app.wrapper },
  );
  return {
    isSaved: () => view.queryByRole('button', { name: 'Remove from Revision' }) !== null,
    press: () => app.fireEvent.press(view.getByRole('button', { name: /Revision$/ })),
    leave: () => listeners.blur.forEach((blur) => blur()),
    comeBack: () => listeners.focus.forEach((focus) => focus()),
  };
}

const bookmarks = () =>
  Object.values(service.state.users).flatMap(({ exams }) =>
    Object.values(exams).flatMap((records) => Object.values(records.bookmarks)),
  );

/** Flips the bookmark as another phone of the same user would. */
async function flipElsewhere({ payload }: DealtCard) {
  const { bookmarkApi } = await import('../../../api/bookmarkApi');
  const { questionId } = payload as { questionId: string };
  const { initiate } = bookmarkApi.endpoints.toggleBookmark;
  await app.store.dispatch(initiate({ questionId } as never)).unwrap();
}

test('a guest signs in first; what they had saved before stays saved', async () => {
  const card = await deal();
  const { press, isSaved, leave } = await openCard(card);
  press();
  expect(navigate.mock.calls).toEqual([['Login']]);
  expect(markSeen).not.toHaveBeenCalled();

  await app.signIn();
  await flipElsewhere(card);
  expect(isSaved()).toBe(false);
  press();
  expect(isSaved()).toBe(true);
  await until(() => service.requests.some(({ path }) => path === '/bookmarks/questions'));
  await jest.advanceTimersByTimeAsync(1_000);
  expect(bookmarks()).toHaveLength(1);
  press();
  await until(() => !isSaved());
  leave();
  await until(() => bookmarks().length === 0);
});

test('a refused bookmark is sent again, once', async () => {
  await app.signIn();
  const { press, isSaved } = await openCard(await deal());
  service.faults.add({ path: SAVE, status: 500, times: 1 });
  press();
  await until(isSaved);
  expect(markSeen.mock.lastCall[1]).toEqual({ action: 'saved' });
  await until(() => bookmarks().length > 0);
  await jest.advanceTimersByTimeAsync(60_000);
  expect(bookmarks()).toHaveLength(1);
  expect(service.requests.filter(({ path }) => path === SAVE)).toHaveLength(2);
});

test('a question removed elsewhere is not saved any more when it is dealt again', async () => {
  await app.signIn();
  const card = await deal();
  const { press, isSaved } = await openCard(card);
  press();
  await until(() => bookmarks().length > 0);
  await flipElsewhere(card);
  await jest.advanceTimersByTimeAsync(1);
  expect(isSaved()).toBe(true);
  await deal();
  await until(() => !isSaved());
  press();
  await until(() => bookmarks().length > 0);
});

test('a flash card that is removed and saved again keeps its note', async () => {
  await app.signIn();
  const { press, isSaved, leave } = await openCard(await deal('flashcard'));
  const note = () => bookmarks()[0]?.note;
  press();
  await until(() => note() === '');
  bookmarks()[0]!.note = 'Five judges';
  press();
  await until(() => !isSaved());
  press();
  leave();
  await jest.advanceTimersByTimeAsync(30_000);
  expect(note()).toBe('Five judges');
});

test.each(['the screen', 'the app'])(
  'a flash card that was just saved is removed at once, but after a question once %s was left, where it may have got a note',
  async (left) => {
    const { fakeAppState } = await import('../../../../jest/appState');
    const { currentDialog, dialog } = await import('../../../core/dialog');
    const setAppState = fakeAppState();
    await app.signIn();
    const { press, isSaved, leave, comeBack } = await openCard(await deal('flashcard'));
    press();
    await until(() => bookmarks().length > 0);
    press();
    await until(() => !isSaved());
    press();

    if (left === 'the app') {
      setAppState('background');
      setAppState('active');
    } else {
      leave();
      comeBack();
    }
    press();
    expect(currentDialog()?.message).toBe('If you wrote a note on it, this deletes the note, too.');
    await jest.advanceTimersByTimeAsync(1_000);
    expect(isSaved()).toBe(true);
    currentDialog()!.onConfirm!();
    dialog.close();
    await until(() => !isSaved());
    leave();
    await until(() => bookmarks().length === 0);
    // The list of saved cards is long, and data expensive.
    expect(service.requests.some(({ path }) => path === '/bookmarks/questions')).toBe(false);
  },
);
