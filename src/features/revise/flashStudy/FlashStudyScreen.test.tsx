import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { FlashCard } from '../../../api/shapes/questions';
import { currentDialog, dialog } from '../../../core/dialog';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { getQueueLength } from '../../../core/offline/queueStore';
import { setUser } from '../../../core/session/authSlice';
import { setMarks } from '../../../questions/bookmarkMarks';
import { FlashStudyScreen } from './FlashStudyScreen';

const CARDS = 'POST /quiz/questions';
const LIST = 'GET /bookmarks/questions';
const FLIP = 'POST /quiz/save-attempts-batch';
const MARK = 'POST /study-progress/mark';

const cardsOf = (count: number) =>
  Array.from({ length: count }, (_, at) => ({
    _id: `card-${at + 1}`,
    concept: `Concept ${at + 1}`,
    detail: `Detail ${at + 1}`,
  })) as FlashCard[];

let mockParams: object | undefined;
const mockNavigate = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useRoute: () => ({ params: mockParams }),
  useNavigation: () => ({ navigate: mockNavigate }),
}));

const subtopic = {
  collectionName: 'Polity',
  topicTitle: 'Courts',
  title: 'Writs &amp; Orders',
  subTopicId: 'f'.repeat(24),
};

let phone: ReturnType<typeof openStore>;
let saved: Set<string>;
let leave: () => void;

/** A service that flips bookmarks, and returns saved cards in pages of a hundred. All were saved in mixed decks. */
function open(
  params: object,
  { count = 3, user = 'asha', answers = {} as Parameters<typeof openStore>[0] } = {},
) {
  phone = openStore({
    [CARDS]: { body: { success: true, data: { subTopicData: [], flashCards: cardsOf(count) } } },
    [LIST]: ({ url }) => {
      const { searchParams } = new URL(url);
      const page = Number(searchParams.get('page'));
      const ids = searchParams.has('subTopic') ? [] : [...saved];
      const data = ids.slice(100 * (page - 1), 100 * page).map((id) => ({
        _id: id,
        questionId: id,
        question: { _id: id },
        bookmarkedAt: '2026-01-01T00:00:00.000Z',
      }));
      const totalPages = Math.ceil(ids.length / 100);
      return { body: { success: true, data, total: ids.length, totalPages, limit: 100 } };
    },
    [FLIP]: async (request) => {
      const { bookmarkOps } = (await request.json()) as { bookmarkOps: { questionId: string }[] };
      for (const { questionId } of bookmarkOps) {
        if (!saved.delete(questionId)) saved.add(questionId);
      }
      return { body: { success: true } };
    },
    [MARK]: { body: { success: true } },
    ...answers,
  });
  if (user) phone.store.dispatch(setUser({ _id: user }));
  mockParams = params;
  const shown = inScreen(phone);
  leave = shown.leave;
  render(<FlashStudyScreen />, { wrapper: shown.wrapper });
}

async function leaveAndReturn() {
  await act(async () => leave());
  await act(async () => navigationRef.goBack());
}

beforeEach(() => {
  saved = new Set();
});
afterEach(() => act(phone.close));

const button = (name: string | RegExp) => screen.getByRole('button', { name });
const press = (name: string | RegExp) => fireEvent.press(button(name));

test('a saved card beyond the first page of the list is not flipped again, which would remove it', async () => {
  saved = new Set(
    cardsOf(150)
      .map(({ _id }) => _id)
      .reverse(),
  );
  open(subtopic, { count: 150 });
  await screen.findByRole('button', { name: 'Bookmarked (150)' });
  press('Saved');
  expect(button('Save')).toBeTruthy();
  expect(button('Bookmarked (149)')).toBeTruthy();
  await leaveAndReturn();
  await waitFor(() => expect(saved.has('card-1')).toBe(false));
});

test.each([
  ['a subtopic', subtopic, { note: 'Five judges' }],
  [
    'saved cards',
    {
      preloadedCards: cardsOf(2).map((card) => ({ ...card, _flashMeta: { note: 'Five judges' } })),
    },
    {},
  ],
])(
  'in a deck of %s, a card with a note is unsaved only after a question',
  async (_, params, row) => {
    saved.add('card-1');
    const data = [{ _id: 'card-1', questionId: 'card-1', question: { _id: 'card-1' }, ...row }];
    open(params, {
      answers: { [LIST]: { body: { success: true, data, total: 1, totalPages: 1 } } },
    });
    fireEvent.press(await screen.findByRole('button', { name: 'Saved' }));
    expect(button('Saved')).toBeTruthy();
    expect(currentDialog()?.message).toBe('This also deletes 1 note that you wrote.');
    await act(async () => {
      currentDialog()!.onConfirm!();
      dialog.close();
    });
    press('Save');
    expect(button('Saved')).toBeTruthy();
  },
);

test.each([
  ['dealt from Home', { preloadedCards: cardsOf(2) }, 'Save'],
  ['of a subtopic', subtopic, 'Saved'],
])(
  'in a deck %s, a saved card may have got a note once the deck was left',
  async (_, params, name) => {
    if (name === 'Saved') saved.add('card-1');
    open(params);
    fireEvent.press(await screen.findByRole('button', { name }));
    // Removed without a question, a card is saved again.
    if (name === 'Saved') press('Save');
    await leaveAndReturn();
    press('Saved');
    expect(currentDialog()?.message).toBe('If you wrote a note on it, this deletes the note, too.');
    dialog.close();
  },
);

test('a card that another phone has removed while the question was open is not saved again', async () => {
  let answer = () => {};
  const list = new Promise<void>((resolve) => (answer = resolve));
  open(subtopic, {
    answers: {
      [LIST]: async () => {
        await list;
        return { body: { success: true, data: [], total: 0, totalPages: 0 } };
      },
    },
  });
  act(() =>
    phone.store.dispatch(setMarks({ 'card-1': { isBookmarked: true, markedAt: Date.now() - 1 } })),
  );
  fireEvent.press(await screen.findByRole('button', { name: 'Saved' }));
  const { onConfirm } = currentDialog()!;
  await act(async () => answer());
  await screen.findByRole('button', { name: 'Save' });
  await act(async () => {
    onConfirm!();
    dialog.close();
  });
  expect(button('Save')).toBeTruthy();
  await leaveAndReturn();
  expect(phone.service.count(FLIP)).toBe(0);
});

test('while the saved cards are unknown, a card that is saved waits until the service has told them', async () => {
  saved.add('card-1');
  const answers = { [LIST]: { status: 500 } };
  open(subtopic, { answers });
  await waitFor(() => expect(button('Save')).not.toBeBusy());
  press('Bookmarked');
  await screen.findByText("Your bookmarked cards couldn't be loaded.");
  press('All (3)');
  press('Save');
  expect(button('Saved')).toBeTruthy();
  await waitFor(() => expect(getQueueLength()).toBe(1));
  expect(phone.service.count(FLIP)).toBe(0);
  press('Saved');
  expect(currentDialog()?.message).toBe('If you wrote a note on it, this deletes the note, too.');
  expect(button('Saved')).toBeTruthy();
  dialog.close();
});

test('a look at the saved or shuffled cards keeps the place in the whole deck', async () => {
  saved = new Set(['card-1', 'card-2']);
  open(subtopic, { count: 4 });
  await screen.findByRole('button', { name: 'Bookmarked (2)' });
  press('Next card');
  press('Next card');
  const looks = [
    ['All (4)'],
    ['Bookmarked (2)', 'Next card', 'All (4)'],
    ['Shuffle', 'Next card', 'Bookmarked (2)', 'Shuffle', 'All (4)'],
  ];
  for (const names of looks) {
    names.forEach(press);
    expect(screen.getByText('· 3 / 4', { exact: false })).toBeTruthy();
    expect(screen.getByText('Concept 3')).toBeTruthy();
  }
});

test('a card that another phone has removed is shown as unsaved, unless its own flip is in flight', async () => {
  open(subtopic, { answers: { [FLIP]: { status: 503 } } });
  await screen.findByRole('button', { name: 'Bookmarked (0)' });
  press('Save');
  await waitFor(() => expect(phone.service.count(FLIP)).toBe(1));
  screen.unmount();
  act(() =>
    phone.store.dispatch(setMarks({ 'card-2': { isBookmarked: true, markedAt: Date.now() } })),
  );
  await act(() => new Promise((resolve) => setTimeout(resolve, 5)));
  render(<FlashStudyScreen />, { wrapper: inScreen(phone).wrapper });
  await screen.findByRole('button', { name: 'Bookmarked (1)' });
  expect(button('Saved')).toBeTruthy();
});

test('a ready deck holds its bookmarks, which nobody else sees', async () => {
  const [first, second] = cardsOf(2);
  const preloadedCards = [{ ...first, _flashMeta: { mainTopic: 'Polity' } }, second];
  open({ preloadedCards, title: 'Bookmarked Flash Notes' });
  expect(button('Bookmarked (1)')).toBeTruthy();
  press('Saved');
  expect(button('Bookmarked (0)')).toBeTruthy();
  expect(phone.service.count(LIST)).toBe(0);
  act(() => void phone.store.dispatch(setUser({ _id: 'rohan' })));
  expect(screen.queryByText('Concept 1')).toBeNull();
});

test('a guest signs in to save a card, and finds it where it was', async () => {
  open({ preloadedCards: cardsOf(2) }, { user: '' });
  press('Next card');
  press('All cards');
  fireEvent(screen.getByRole('button', { name: /Concept 2/ }), 'longPress');
  expect(mockNavigate.mock.calls).toEqual([['Login']]);
  expect(screen.queryByText('All Cards (2)')).toBeNull();
  expect(button('Save')).toBeTruthy();
  press('Show Answer');
  fireEvent.press(await screen.findByRole('button', { name: 'Knew it' }));
  expect(phone.service.lines().filter((line) => line === FLIP || line === MARK)).toEqual([]);

  saved.add('card-2');
  act(() => void phone.store.dispatch(setUser({ _id: 'asha' })));
  expect(screen.getByText('Concept 2')).toBeTruthy();
  // Until the service has said so, it is unknown which cards are saved.
  expect(button('Save')).toBeTruthy();
  expect(await screen.findByRole('button', { name: 'Saved' })).toBeTruthy();
});

test.each([
  ['a subtopic', subtopic],
  ['Flash Notes', { preloadedCards: [{ ...cardsOf(1)[0], _flashMeta: { mainTopic: 'Polity' } }] }],
])('in a deck of %s, a removal is sent only when the screen is left', async (_, params) => {
  saved.add('card-1');
  open(params);
  fireEvent.press(await screen.findByRole('button', { name: 'Saved' }));
  press('Save');
  await leaveAndReturn();
  expect(phone.service.count(FLIP)).toBe(0);
  fireEvent.press(await screen.findByRole('button', { name: 'Saved' }));
  act(() => void currentDialog()!.onConfirm!());
  dialog.close();
  await leaveAndReturn();
  await waitFor(() => expect(saved.size).toBe(0));
  press('Save');
  await waitFor(() => expect(saved.size).toBe(1));
});

test('the title is shown as people write it, and goes back as the service does', async () => {
  open(subtopic);
  fireEvent.press(await screen.findByRole('button', { name: 'Both' }));
  expect(screen.getByText('Writs & Orders')).toBeTruthy();
  press('Knew it');
  await waitFor(() => expect(phone.service.count(MARK)).toBe(1));
  const marked = phone.service.sent.find(({ line }) => line === MARK)!;
  expect(JSON.parse(marked.body)).toMatchObject({ subTopic: subtopic.title });
});

test('a failed tick is sent again with the next rating, and only until it succeeds', async () => {
  open(subtopic, { answers: { [MARK]: { status: 500 } } });
  fireEvent.press(await screen.findByRole('button', { name: 'Both' }));
  press('Knew it');
  await waitFor(() => expect(phone.service.count(MARK)).toBe(1));
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  phone.service.answers[MARK] = { body: { success: true } };
  press("Didn't know");
  press('Knew it');
  await waitFor(() => expect(phone.service.count(MARK)).toBe(2));
  expect(screen.getByText('2 knew · 1 shaky · of 3 rated — practice to confirm')).toBeTruthy();
});
