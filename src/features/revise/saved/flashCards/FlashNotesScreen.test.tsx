/*
 * Runs the whole saved-cards screen against a simulated bookmark service and checks what the user
 * sees, what was sent and what the service holds. `openNotes` sets up the store, the service and a
 * signed-in user, and returns the service's own map of saved cards. Tests then replace single
 * entries of `phone.service.answers` to refuse, delay or lose a request. `leave` and `reopen`
 * cover results that arrive when the screen is no longer in front. The variables below are filled
 * anew by each `openNotes`, so it has to run first.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../../jest/inScreen';
import { openStore } from '../../../../../jest/openStore';
import { scroll } from '../../../../../jest/scroll';
import { resetContent } from '../../../../core/contentReset';
import { currentDialog, dialog } from '../../../../core/dialog';
import { openDraft } from '../../../../core/drafts';
import { navigationRef } from '../../../../core/navigation/navigationRef';
import { setUser } from '../../../../core/session/authSlice';
import { flashNoteFormKey } from './FlashNoteCard';
import { FlashNotesScreen } from './FlashNotesScreen';

// Speech is replaced by a stub that claims to be available, so no test needs the device's speech
// engine.
jest.mock('../../../../platform/speech', () => ({ speech: { isAvailable: () => true } }));

/**
 * Keys of the simulated service: method and path, without the query.
 */
const LIST = 'GET /bookmarks/questions';
const FLIP = 'POST /bookmarks/toggle';
const NOTE = 'PATCH /bookmarks/note';

let phone: ReturnType<typeof openStore>;
let leave: () => void;
let reopen: () => void;
/**
 * Receives the route and parameters of navigations that are recorded instead of carried out.
 */
const opened = jest.fn();

/** Opens the screen with three saved cards, at a service that flips bookmarks. */
async function openNotes(answers: Parameters<typeof openStore>[0] = {}) {
  // Maps each concept, which doubles as the card's id, to its note. A new card has an empty note.
  const saved = new Map(['Bills', 'Courts', 'States'].map((concept) => [concept, '']));
  phone = openStore({
    [LIST]: () => {
      // Built anew for each request, so a reload shows earlier removals and notes.
      const data = [...saved].map(([concept, note]) => ({
        _id: concept,
        question: { _id: concept, concept, detail: `Of ${concept}` },
        meta: { mainTopic: 'Polity', itemType: 'flashcard' },
        note,
      }));
      return { body: { success: true, data, total: data.length, totalPages: 1 } };
    },
    [FLIP]: async (request) => {
      const { questionId } = (await request.json()) as { questionId: string };
      // The request is a toggle: sending it twice for one card removes the bookmark and then adds
      // it again. Several tests therefore count the requests.
      if (!saved.delete(questionId)) saved.set(questionId, '');
      return { body: { success: true } };
    },
    [NOTE]: async (request) => {
      const { questionId, note } = (await request.json()) as { questionId: string; note: string };
      saved.set(questionId, note);
      return { body: { success: true } };
    },
    ...answers,
  });
  phone.store.dispatch(setUser({ _id: 'asha' }));
  // `reopen` renders with the same wrapper, so a second screen meets the same store and service as
  // the first.
  const shown = inScreen(phone);
  leave = shown.leave;
  reopen = () => render(<FlashNotesScreen />, { wrapper: shown.wrapper });
  reopen();
  await screen.findByText('3 flashcards');
  // Taken before the spy is installed, since the mock still needs the real function for the route
  // 'Other'. Other routes end in `opened`, without leaving the screen.
  const { navigate } = navigationRef;
  jest
    .spyOn(navigationRef, 'navigate')
    .mockImplementation(((name: string, params: object) =>
      name === 'Other' ? navigate(name as never) : opened(name, params)) as never);
  // This is the live map, not a copy: tests read it to see what the service did, and one deletes
  // from it.
  return saved;
}

beforeEach(() => opened.mockClear());
// The spy on `navigate` is undone first, then the store is closed inside `act`, as closing can
// still update components.
afterEach(async () => {
  jest.restoreAllMocks();
  await act(phone.close);
});

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const press = (name: string | RegExp) => fireEvent.press(button(name));
const search = (text: string) =>
  fireEvent.changeText(screen.getByLabelText('Search concept or answer…'), text);
/**
 * The concepts in screen order. The anchored pattern skips answers such as 'Of Bills'. It throws
 * if no card is left, so it can't be used to check for an empty list.
 */
const shown = () =>
  screen.getAllByText(/^(Bills|Courts|States)$/).map(({ props }) => props.children as string);
/**
 * The parsed bodies of the toggles sent so far, including refused ones.
 */
const flips = () =>
  phone.service.sent.filter(({ line }) => line === FLIP).map(({ body }) => JSON.parse(body));

test('if some of several removals fail, their cards stay selected, and none is sent twice', async () => {
  const saved = await openNotes();
  const flip = phone.service.answers[FLIP] as (request: Request) => Promise<object>;
  // Reads a clone, because a request's body can be read only once and `flip` reads it too.
  phone.service.answers[FLIP] = async (request) =>
    (await request.clone().text()).includes('Courts') ? { status: 500 } : flip(request);
  press('Select');
  press('Select all (3)');
  press('Show Filters');
  // Selected cards that the filters hide are not removed.
  search('ts');
  // Of the three concepts only 'Courts' contains 'ts', so the button counts one card although
  // three are selected.
  await screen.findByText('1 of 3 flashcards');
  expect(button('Remove (1)')).toBeEnabled();
  search('');
  // Clearing the search brings the hidden cards back into the count, still selected.
  const remove = await screen.findByRole('button', { name: 'Remove (3)' });
  // Both presses share one `act`, so no render that could disable the button comes between them.
  act(() => {
    fireEvent.press(remove);
    fireEvent.press(remove);
  });
  await screen.findByText('Some removals failed — please retry');
  // This tap was aimed at a button of the card.
  fireEvent.press(screen.getByRole('checkbox', { name: 'Courts' }));
  // Three cards give three requests, although the button was pressed twice.
  expect(flips()).toHaveLength(3);
  expect([...saved.keys()]).toEqual(['Courts']);
  expect(screen.queryByText('Bills')).toBeNull();

  // The retry covers just the card that failed, which is why the button now counts one.
  phone.service.answers[FLIP] = flip;
  await waitFor(() => expect(button('Remove (1)')).toBeEnabled());
  press('Remove (1)');
  await screen.findByText('Removed 1 bookmark');
  expect(await screen.findByText('No bookmarked flashcards found.')).toBeTruthy();
});

test('notes are deleted with their cards only after a question, also if they aren’t saved yet', async () => {
  const saved = await openNotes();
  // Looked up at each use, as the list changes after every removal.
  const bins = () => screen.getAllByRole('button', { name: 'Remove bookmark' });
  // Closing without `onConfirm` stands for declining the question.
  const answer = (isAgreed: boolean) =>
    act(async () => {
      if (isAgreed) currentDialog()!.onConfirm!();
      dialog.close();
    });
  // `findByLabelText` accepts a single match, so an earlier note has to be saved or closed before
  // the next is written.
  const write = async (at: number, note: string) => {
    fireEvent.press(screen.getAllByRole('button', { name: 'Personal note' })[at]!);
    fireEvent.changeText(await screen.findByLabelText('Personal Note'), note);
  };
  await write(0, 'Five judges');
  press('Save');
  await screen.findByText('Note saved');
  // Left unsaved on purpose. The question must count it together with the saved note of the first
  // card, which makes two.
  await write(1, 'Half a thought');

  press('Select');
  press('Select all (3)');
  press('Remove (3)');
  expect(currentDialog()).toMatchObject({
    title: 'Remove 3 flashcards?',
    message: 'This also deletes 2 notes that you wrote.',
  });
  await answer(false);
  expect(button('Remove (3)')).toBeEnabled();
  press('Cancel');
  // Neither declining the question nor leaving the selection may send a request.
  expect(flips()).toEqual([]);

  // After a restart, the phone still has what was written.
  screen.unmount();
  reopen();
  await screen.findByText('3 flashcards');
  // The first card is removed each time: Bills with its saved note leaves two cards, then Courts
  // with its unsaved draft leaves one. Both must ask first.
  for (const left of [2, 1]) {
    await waitFor(() => expect(bins()[0]).toBeEnabled());
    fireEvent.press(bins()[0]!);
    expect(currentDialog()?.message).toBe('This also deletes 1 note that you wrote.');
    await answer(true);
    await waitFor(() => expect(saved.size).toBe(left));
  }
  await waitFor(() => expect(bins()[0]).toBeEnabled());
  fireEvent.press(bins()[0]!);
  // States has neither a note nor a draft, so it goes without a question.
  expect(currentDialog()).toBeNull();
  await waitFor(() => expect(saved.size).toBe(0));
});

test('without a connection, "Play Audio" reads the cards on the screen', async () => {
  await openNotes();
  // Cut off only after the list has loaded, so the player has to use the cards that are already
  // there.
  phone.service.answers[LIST] = 'unreachable';
  press('Play Audio');
  await waitFor(() => expect(phone.store.getState().audio.meta.subTitle).toBe('3 flashcards'));
});

test('a removal that is refused after the screen was left is reported in a dialog', async () => {
  await openNotes({ [FLIP]: { status: 400, body: { message: 'Not now' } } });
  fireEvent.press(screen.getAllByRole('button', { name: 'Remove bookmark' })[0]!);
  // The screen's own toast can't be seen from elsewhere, hence the dialog.
  await act(async () => leave());
  await waitFor(() =>
    expect(currentDialog()).toMatchObject({
      title: 'Failed to remove bookmark',
      message: 'Not now',
    }),
  );
  dialog.close();
});

test('a card whose removal arrived without an answer is not flipped back', async () => {
  const saved = await openNotes();
  const list = phone.service.answers[LIST]!;
  // The service carries out the removal, but the phone never hears of it.
  phone.service.answers[FLIP] = () => {
    saved.delete('Bills');
    return 'unreachable';
  };
  // The list fails as well, so the screen can't find out what became of the card.
  phone.service.answers[LIST] = 'unreachable';
  const bins = () => screen.getAllByRole('button', { name: 'Remove bookmark' });
  fireEvent.press(bins()[0]!);
  expect(screen.queryByText('Bills')).toBeNull();
  // The removal is in doubt.
  await screen.findByText("You're offline. Connect to the internet and try again.");
  expect(screen.getByText('Bills')).toBeTruthy();
  // Bills has come back in the last place, so the first bin belongs to Courts. Only the card in
  // doubt stays locked: another toggle could bookmark it again.
  await waitFor(() => expect(bins()[0]).toBeEnabled());
  expect(bins()[2]).toBeDisabled();

  // With the list reachable again, returning to the screen settles the doubt: two cards are left
  // and Bills is not among them.
  phone.service.answers[LIST] = list;
  await act(async () => leave());
  await act(async () => navigationRef.goBack());
  await screen.findByText('2 flashcards');
  expect(screen.queryByText('Bills')).toBeNull();
});

test('changes in flight when the screen closes are not sent again, and the next screen shows their results', async () => {
  const saved = await openNotes();
  // Each held request adds a function here that lets it go on to the normal answer.
  const ends: (() => void)[] = [];
  for (const line of [FLIP, NOTE]) {
    const answer = phone.service.answers[line] as (request: Request) => Promise<object>;
    phone.service.answers[line] = async (request) => {
      await new Promise<void>((end) => ends.push(end));
      return answer(request);
    };
  }
  fireEvent.press(screen.getAllByRole('button', { name: 'Remove bookmark' })[0]!);
  // Bills has already left the list, so the first note button is that of Courts.
  fireEvent.press(screen.getAllByRole('button', { name: 'Personal note' })[0]!);
  fireEvent.changeText(await screen.findByLabelText('Personal Note'), 'Five judges');
  press('Save');
  // Both requests have to be on their way before the screen is unmounted, or the test would prove
  // nothing about changes in flight.
  await waitFor(() => expect(ends).toHaveLength(2));
  screen.unmount();

  reopen();
  // The service still holds all three cards at this point, so the count of two comes from the
  // pending removal.
  await screen.findByText('2 flashcards');
  expect(screen.queryByText('Bills')).toBeNull();
  await waitFor(() =>
    expect(screen.getAllByRole('button', { name: 'Remove bookmark' })[0]!).toBeEnabled(),
  );
  fireEvent.press(screen.getAllByRole('button', { name: 'Remove bookmark' })[0]!);
  // The note that is still being saved counts as written by the user.
  expect(currentDialog()?.message).toBe('This also deletes 1 note that you wrote.');
  dialog.close();
  await act(async () => ends.forEach((end) => end()));
  await screen.findByText('Five judges');
  expect(screen.getByText('2 flashcards')).toBeTruthy();
  // One toggle in total: the second screen didn't repeat the first one's removal.
  expect(flips()).toHaveLength(1);
  expect([...saved]).toEqual([
    ['Courts', 'Five judges'],
    ['States', ''],
  ]);
});

test('a refused removal brings back its own card, which moves no other until the user scrolls', async () => {
  const saved = await openNotes();
  const flip = phone.service.answers[FLIP] as (request: Request) => Promise<object>;
  // Holds one reply function for each card, so that the two removals can be answered in a chosen
  // order and with different results.
  const replies = new Map<string, (isRefused: boolean) => void>();
  phone.service.answers[FLIP] = async (request) => {
    const { questionId } = (await request.clone().json()) as { questionId: string };
    const isRefused = await new Promise<boolean>((reply) => replies.set(questionId, reply));
    return isRefused ? { status: 500 } : flip(request);
  };
  fireEvent.press(screen.getAllByRole('button', { name: 'Remove bookmark' })[0]!);
  press('Select');
  fireEvent.press(screen.getByRole('checkbox', { name: 'Courts' }));
  press('Remove (1)');
  // Both cards disappear at once, before the service has answered either request.
  expect(shown()).toEqual(['States']);
  await waitFor(() => expect(replies.size).toBe(2));

  await act(async () => replies.get('Bills')!(true));
  await screen.findByText('Failed to remove bookmark');
  // Bills was first but returns below States, so that nothing shifts under the user's finger.
  expect(shown()).toEqual(['States', 'Bills']);
  await act(async () => replies.get('Courts')!(false));
  await screen.findByText('Removed 1 bookmark');
  expect(shown()).toEqual(['States', 'Bills']);
  expect(screen.getByText('2 flashcards')).toBeTruthy();
  // Scrolling puts the returned card back in the service's order.
  scroll();
  expect(shown()).toEqual(['Bills', 'States']);
  expect([...saved.keys()]).toEqual(['Bills', 'States']);
});

test('an edited note outlasts filtering and a failed save, and is shown once it is saved', async () => {
  await openNotes();
  const field = () => screen.findByLabelText('Personal Note');
  fireEvent.press(screen.getAllByRole('button', { name: 'Personal note' })[0]!);
  // The outer spaces matter: the draft has to keep them, while the saved note loses them.
  fireEvent.changeText(await field(), ' Money bills: only the lower house ');
  press('Show Filters');
  search('courts');
  // Wait until the card is really gone, since its field must be rebuilt from the kept state.
  await waitFor(() => expect(screen.queryByText('Bills')).toBeNull());
  search('');
  const text = ' Money bills: only the lower house ';
  expect(await field()).toHaveProp('value', text);

  const save = phone.service.answers[NOTE]!;
  phone.service.answers[NOTE] = 'unreachable';
  press('Save');
  // The button becoming usable again marks the end of the failed attempt.
  await waitFor(() => expect(button('Save')).toBeEnabled());
  expect(await field()).toHaveProp('value', text);
  expect(screen.getByText(/^No answer/)).toBeTruthy();
  press('Cancel');
  expect(currentDialog()?.title).toBe('Leave without saving?');
  // Closing the question without confirming keeps the text, so it can be saved next.
  dialog.close();
  phone.service.answers[NOTE] = save;
  press('Save');
  await screen.findByText('Note saved');
  expect(screen.getByText(text.trim())).toBeTruthy();
  press('Edit note');
  // Editing starts from the saved note, not from the old draft with its spaces.
  expect(await field()).toHaveProp('value', text.trim());
});

const signInAs = (_id: string) => act(async () => void phone.store.dispatch(setUser({ _id })));
const changeExam = () => act(async () => resetContent(phone.store.dispatch));

// The columns are the title, what happens while the request is in flight, the status of the
// answer, the message shown, and the draft left for the first user. A refusal keeps 'Money bills'
// and a success leaves nothing. After a change of user no message may appear, as it would concern
// someone else's note.
test.each([
  ['refused after the exam has changed', changeExam, 500, /^Note not saved/, 'Money bills'],
  ['refused after another user has signed in', () => signInAs('ravi'), 500, null, 'Money bills'],
  ['saved after the exam has changed', changeExam, 200, 'Note saved', ''],
  ['saved after another user has signed in', () => signInAs('ravi'), 200, null, ''],
])('a note that is %s', async (_, happen, status, told, kept) => {
  // Does nothing until the request arrives and replaces it, which is why the test waits for the
  // request count first.
  let answer = () => {};
  await openNotes({
    [NOTE]: () => new Promise((resolve) => (answer = () => resolve({ status, body: {} }))),
  });
  fireEvent.press(screen.getAllByRole('button', { name: 'Personal note' })[0]!);
  fireEvent.changeText(await screen.findByLabelText('Personal Note'), 'Money bills');
  press('Save');
  await waitFor(() => expect(phone.service.count(NOTE)).toBe(1));
  await happen();
  // The change resets the screen, so the list has to load again before the old answer is let
  // through.
  await screen.findByText('3 flashcards');
  await act(async () => answer());
  // Reads the draft under 'asha' even when 'ravi' is signed in by then, because it belongs to its
  // writer.
  const waiting = () => openDraft('asha', flashNoteFormKey('Bills'), '');
  await waitFor(() => expect(waiting()).toBe(kept));
  if (told) expect(await screen.findByText(told)).toBeTruthy();
  else expect(screen.queryByText(/Money bills|^Note/)).toBeNull();
  expect(currentDialog()).toBeNull();
});

test.each([200, 500])(
  'a removal in flight changes nothing for the next user (%i)',
  async (status) => {
    // The held answer never touches the saved cards, so the next user's list has all three.
    let answer = () => {};
    await openNotes({
      [FLIP]: () => new Promise((resolve) => (answer = () => resolve({ status }))),
    });
    fireEvent.press(screen.getAllByRole('button', { name: 'Remove bookmark' })[0]!);
    await waitFor(() => expect(screen.queryByText('Bills')).toBeNull());
    await signInAs('ravi');
    expect(await screen.findByText('Bills')).toBeTruthy();
    await act(async () => answer());
    // Neither a success nor a refusal may hide, repeat or move a card here.
    expect(shown()).toEqual(['Bills', 'Courts', 'States']);
  },
);

test('Play Flash opens the cards that match the filters, unless the sheet was closed meanwhile', async () => {
  await openNotes();
  press('Show Filters');
  search('s');
  press('Play Flash');
  press('In sequence');
  press('Start');
  press('Close');
  // Gives the cancelled start real time to finish loading, so that a late navigation would be
  // caught.
  await act(() => new Promise((resolve) => setTimeout(resolve, 30)));
  expect(opened).not.toHaveBeenCalled();

  // The rest of the list can't be loaded.
  const list = phone.service.answers[LIST] as () => { body: object };
  // The first page claims 200 cards at 100 a page, and requests for further pages fail. Starting
  // then needs cards that can't be loaded.
  phone.service.answers[LIST] = ({ url }) =>
    url.includes('page=1&limit=100&')
      ? { body: { ...list().body, total: 200, limit: 100 } }
      : { status: 500 };
  await act(async () => leave());
  await act(async () => navigationRef.goBack());
  await screen.findByText('3 of 200 flashcards');
  press('Play Flash');
  press('Start');
  await screen.findByText('Failed to load flash notes');
  phone.service.answers[LIST] = list;
  // The failed start opened nothing, so the single call expected below comes from this second one,
  // with Courts alone.
  search('courts');
  press('Start');
  await waitFor(() => expect(opened).toHaveBeenCalledTimes(1));
  const [route, { title, preloadedCards }] = opened.mock.calls[0];
  expect([route, title]).toEqual(['FlashStudy', 'Bookmarked Flash Notes']);
  expect(preloadedCards).toEqual([
    expect.objectContaining({
      _id: 'Courts',
      _flashMeta: expect.objectContaining({ mainTopic: 'Polity', collectionName: 'Polity' }),
    }),
  ]);
});

test('in a self-test, the answer is hidden until it is revealed', async () => {
  await openNotes();
  const answer = () => screen.queryByText('Of Bills');
  fireEvent.press(screen.getAllByRole('button', { name: 'Test yourself' })[0]!);
  expect(answer()).toBeNull();
  press('Reveal Answer');
  expect(answer()).toBeTruthy();
  press('Try again');
  expect(answer()).toBeNull();
  press('Reveal Answer');
  press('Knew it');
  expect(screen.getByText('✓ Marked as known')).toBeTruthy();
  // Pressing the button again ends the self-test, and the answer is open as usual.
  fireEvent.press(screen.getAllByRole('button', { name: 'Test yourself' })[0]!);
  expect(answer()).toBeTruthy();
});
