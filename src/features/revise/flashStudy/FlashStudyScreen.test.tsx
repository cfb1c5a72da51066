import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { FlashCard } from '../../../api/shapes/questions';
import { setUser } from '../../../core/session/authSlice';
import { markBookmark } from '../../../questions/bookmarkMarks';
import { FlashStudyScreen } from './FlashStudyScreen';

const CARDS = 'POST /quiz/questions';
const LIST = 'GET /bookmarks/questions';
const FLIP = 'POST /quiz/save-attempts-batch';
const MARK = 'POST /study-progress/mark';
const NOTE = 'PATCH /bookmarks/note';

const cardsOf = (count: number) =>
  Array.from({ length: count }, (_, at) => ({
    _id: `card-${at + 1}`,
    concept: `Concept ${at + 1}`,
    detail: `Detail ${at + 1}`,
  })) as FlashCard[];

let mockParams: object | undefined;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useRoute: () => ({ params: mockParams }),
}));

const subtopic = {
  collectionName: 'Polity',
  topicTitle: 'Courts',
  title: 'Writs',
  subTopicId: 'f'.repeat(24),
};

let phone: ReturnType<typeof openStore>;
let saved: Set<string>;

/** A service that flips bookmarks, and returns saved cards in pages of a hundred. */
function open(
  params: object,
  { count = 3, user = 'asha', answers = {} as Parameters<typeof openStore>[0] } = {},
) {
  phone = openStore({
    [CARDS]: { body: { success: true, data: { subTopicData: [], flashCards: cardsOf(count) } } },
    [LIST]: ({ url }) => {
      const page = Number(new URL(url).searchParams.get('page'));
      const ids = [...saved];
      const data = ids.slice(100 * (page - 1), 100 * page).map((id) => ({
        _id: id,
        questionId: id,
        question: { _id: id },
        note: 'Five judges',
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
    [NOTE]: { body: { success: true } },
    ...answers,
  });
  if (user) phone.store.dispatch(setUser({ _id: user }));
  mockParams = params;
  render(<FlashStudyScreen />, { wrapper: inScreen(phone).wrapper });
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
  await waitFor(() => expect(saved.has('card-1')).toBe(false));
  expect(button('Save')).toBeTruthy();
  expect(button('Bookmarked (149)')).toBeTruthy();
});

test('while the saved cards are unknown, a press only loads the list again', async () => {
  saved.add('card-1');
  const answers = { [LIST]: { status: 500 } };
  open(subtopic, { answers });
  await waitFor(() => expect(button('Save')).not.toBeBusy());
  const list = phone.service.count(LIST);
  press('Bookmarked');
  await screen.findByText("Your bookmarked cards couldn't be loaded.");
  press('All (3)');
  press('Save');
  await screen.findByText("Your bookmarked cards couldn't be loaded.");
  await waitFor(() => expect(phone.service.count(LIST)).toBe(list + 1));
  expect(phone.service.count(FLIP)).toBe(0);
});

test('a card that another phone has removed is shown as unsaved, unless its own flip is in flight', async () => {
  open(subtopic, { answers: { [FLIP]: { status: 503 } } });
  await screen.findByRole('button', { name: 'Bookmarked (0)' });
  press('Save');
  await waitFor(() => expect(phone.service.count(FLIP)).toBe(1));
  screen.unmount();
  act(() => phone.store.dispatch(markBookmark('card-2', true)));
  await act(() => new Promise((resolve) => setTimeout(resolve, 5)));
  render(<FlashStudyScreen />, { wrapper: inScreen(phone).wrapper });
  await screen.findByRole('button', { name: 'Bookmarked (1)' });
  expect(button('Saved')).toBeTruthy();
});

test('a ready deck holds its bookmarks; those of a guest last only as long as the screen', async () => {
  const [first, second] = cardsOf(2);
  const preloadedCards = [{ ...first, _flashMeta: { mainTopic: 'Polity' }, _note: '' }, second];
  open({ preloadedCards, title: 'Bookmarked Flash Notes' });
  expect(button('Bookmarked (1)')).toBeTruthy();
  press('Saved');
  await waitFor(() => expect(phone.service.count(FLIP)).toBe(1));
  expect(button('Bookmarked (0)')).toBeTruthy();
  expect(phone.service.count(LIST)).toBe(0);
  // The next user sees none of these bookmarks.
  act(() => void phone.store.dispatch(setUser({ _id: 'rohan' })));
  expect(screen.queryByText('Concept 1')).toBeNull();
  screen.unmount();
  await act(phone.close);

  open({ preloadedCards: [second] }, { user: '' });
  press('Save');
  expect(button('Saved')).toBeTruthy();
  press('Show Answer');
  fireEvent.press(await screen.findByRole('button', { name: 'Knew it' }));
  expect(phone.service.lines().filter((line) => line === FLIP || line === MARK)).toEqual([]);
  // After a sign-in, it is unknown which cards are saved.
  saved.add('card-2');
  act(() => void phone.store.dispatch(setUser({ _id: 'asha' })));
  expect(button('Save')).toBeTruthy();
  expect(await screen.findByRole('button', { name: 'Saved' })).toBeTruthy();
});

const [noted] = cardsOf(1).map((card) => ({
  ...card,
  _flashMeta: { mainTopic: 'Polity' },
  _note: 'Five judges',
}));
test.each([
  ['a subtopic', subtopic],
  ['Flash Notes', { preloadedCards: [noted] }],
])('in a deck of %s, a card that is saved again gets its note back', async (_, params) => {
  saved.add('card-1');
  open(params);
  fireEvent.press(await screen.findByRole('button', { name: 'Saved' }));
  await waitFor(() => expect(saved.size).toBe(0));
  press('Save');
  await waitFor(() => expect(phone.service.count(NOTE)).toBe(1));
  expect(saved.size).toBe(1);
  const { body } = phone.service.sent.find(({ line }) => line === NOTE)!;
  expect(JSON.parse(body)).toMatchObject({ questionId: 'card-1', note: 'Five judges' });
});

test.each([
  ['a subtopic', subtopic],
  ['random cards', { preloadedCards: cardsOf(2) }],
])('in a deck of %s, a card that was saved by mistake is unsaved at once', async (_, params) => {
  open(params);
  await screen.findByRole('button', { name: 'Bookmarked (0)' });
  // No note has to be read first.
  phone.service.answers[LIST] = () => new Promise(() => {});
  for (const [flips, label] of [
    [1, 'Save'],
    [2, 'Saved'],
  ] as const) {
    press(label);
    await waitFor(() => expect(phone.service.count(FLIP)).toBe(flips));
  }
  expect(saved.size).toBe(0);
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
