/*
 * Checks how lists become spoken chunks, and how the button loads and plays a list. The first
 * tests call `listNarration` directly. The later ones render the button and read the chunks from
 * the store's audio state, so no voice has to speak. Each test gets its own store, opened before
 * it and closed after it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import { speech } from '../../platform/speech';
import { listNarration, type ListItem } from './listNarration';
import { PlayAllButton } from './PlayAllButton';

jest.mock('../../platform/speech', () => ({ speech: { isAvailable: jest.fn(() => true) } }));

/**
 * The question holds a backslash followed by an "n", not a line break. The expected chunk has a
 * real line break, so the conversion is tested as well.
 */
const question = (answerIndex?: number) => ({
  question: { _id: 'q', question: 'Which\\nriver?', options: ['Bhima', 'Tapi'], answerIndex },
});
const card = (fields: object) => ({ question: { _id: 'c', concept: '', detail: '', ...fields } });

// The subtitle counts the items passed in, not those that can be read: "..." gives no chunk, yet
// the label says "3 notes". `question(2)` points past its two options, which leads to "Answer not
// available".
test.each([
  [
    'study-notes' as const,
    [{ text: 'Godavari ', note: 'longest' }, { text: '...' }, { note: 'only' }] as ListItem[],
    ['Godavari longest', 'only'],
    '3 notes',
  ],
  [
    'question-history' as const,
    [question(0), question(1), question(2), {}],
    ['Bhima', 'Tapi', 'Answer not available'].flatMap((answer) => [
      'Question. Which\nriver?',
      `Answer. ${answer}`,
    ]),
    '4 questions',
  ],
  [
    'flash-notes' as const,
    [card({ concept: 'Capital', answer: 'Paris' }), card({ detail: 'x' }), {}],
    ['Concept. Capital', 'Answer. Paris', 'Answer. x'],
    '3 flashcards',
  ],
  ['flash-notes' as const, [card({ detail: 'x' })], ['Answer. x'], '1 flashcard'],
])('reads %s', (mode, items, chunks, subTitle) => {
  const narration = listNarration(mode, items, 'hindi');
  expect(narration?.chunks).toEqual(chunks);
  expect(narration?.meta).toMatchObject({ subTitle, language: 'hindi' });
  // A list without readable text gives null rather than a narration with no chunks.
  expect(listNarration(mode, [{}], 'hindi')).toBeNull();
});

test('each entry of a list is read in its own language', () => {
  const items = [
    question(0),
    { question: { _id: 'm', question: 'कोणती नदी?', options: ['भीमा'], answerIndex: 0 } },
  ];
  // Each question gives two chunks, its text and its answer, so the language tags come in pairs.
  const narration = listNarration('question-history', items, 'hindi');
  expect(narration?.languages).toEqual(['en', 'en', 'hi', 'hi']);
});

let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  phone = openStore({});
});
afterEach(() => phone.close());

function show(props: Partial<ComponentProps<typeof PlayAllButton>>) {
  const { wrapper, leave } = inScreen(phone);
  render(<PlayAllButton mode="study-notes" {...props} />, { wrapper });
  // `played` is a function so that the state is read after the press, not at the time of
  // rendering.
  return { played: () => phone.store.getState().audio.chunks, leave };
}
/**
 * The async `act` also lets settled promises run their callbacks, so a loaded list has reached the
 * store before the checks.
 */
const press = () => act(async () => void fireEvent.press(screen.getByRole('button')));

// An empty list from the loader counts as an answer: `??` falls back to the loaded items only for
// null or undefined.
test.each([
  ['the whole list', async () => [{ text: 'all' }], ['all']],
  ['the loaded items, if the loader returns nothing', async () => undefined, ['loaded']],
  ['nothing of an empty list', async () => [], []],
  ['the loaded items, if loading fails', () => Promise.reject(new Error('offline')), ['loaded']],
])('plays %s', async (_, onFetchAll: () => Promise<ListItem[] | undefined>, chunks) => {
  const { played } = show({ items: [{ text: 'loaded' }], onFetchAll });
  await press();
  expect(played()).toEqual(chunks);
  expect(screen.getByText('Play All')).toBeTruthy();
});

test('a list that comes after the user has left is not read aloud', async () => {
  // The promise below puts its `resolve` in this variable, so the test decides when the list
  // arrives, here after `leave`.
  let answer = (_list: ListItem[]) => {};
  const { played, leave } = show({
    onFetchAll: () => new Promise((resolve) => (answer = resolve)),
  });
  await press();
  act(leave);
  await act(async () => answer([{ text: 'all' }]));
  expect(played()).toEqual([]);
});

test('is disabled while it loads and for an empty list, and not shown without a voice', async () => {
  // A promise that never settles keeps the button in its loading state.
  show({ onFetchAll: () => new Promise(() => {}) });
  await press();
  expect(screen.getByText('Loading…')).toBeTruthy();
  expect(screen.getByRole('button')).toBeDisabled();
  screen.unmount();
  show({ buttonLabel: 'Play Audio' });
  expect(screen.getByRole('button', { name: 'Play Audio' })).toBeDisabled();
  screen.unmount();
  // Unless mocks are reset, this value stays for the rest of the file, so tests that need the
  // button must come earlier.
  jest.mocked(speech.isAvailable).mockReturnValue(false);
  show({ items: [{ text: 'x' }] });
  expect(screen.queryByRole('button')).toBeNull();
});
