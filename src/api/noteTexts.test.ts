import type { AuthUser } from '../core/session/authSlice';

jest.mock('../platform/networkState', () => ({
  networkState: { getState: async () => null, onChange: () => () => {} },
}));

type Answer = { error?: { status: number | 'FETCH_ERROR' } };

let storage: typeof import('../core/kv').storage;
let texts: typeof import('./noteTexts');
let session: typeof import('../core/session/session');
/** Requests on their way, in the order in which they were sent. */
let underWay: { id: string; body: string; name: string; answer: (answer: Answer) => void }[];

const TAKEN = {};
const FAILED = { error: { status: 500 } };
const GONE = { error: { status: 404 } };
const words = (body: string, name = 'Writs') => ({ name, body });
const settle = () => jest.advanceTimersByTimeAsync(0);

function signIn(id: string) {
  const user: AuthUser | null = id ? { _id: id } : null;
  session.attachSession(() => ({ user, token: null }));
}

async function openApp(userId = 'asha', stored: (readonly [key: string, text: string])[] = []) {
  jest.resetModules();
  ({ storage } = await import('../core/kv'));
  for (const [key, text] of stored) storage.set(key, text);
  session = await import('../core/session/session');
  texts = await import('./noteTexts');
  signIn(userId);
  underWay = [];
  texts.registerNoteSender(
    (id, { name, body }) =>
      new Promise((resolve) => underWay.push({ id, name, body, answer: resolve })),
  );
}

const openAgain = (userId?: string) =>
  openApp(
    userId,
    storage.getAllKeys().map((key) => [key, storage.getString(key)!]),
  );

async function answer(given: Answer) {
  underWay.shift()!.answer(given);
  await settle();
}
const sent = () => underWay.map(({ id, body }) => `${id}: ${body}`);
const shown = (userId = 'asha') =>
  Object.fromEntries(Object.entries(texts.noteTextsOf(userId)).map(([id, { body }]) => [id, body]));

beforeEach(async () => {
  jest.useFakeTimers();
  await openApp();
});
afterEach(() => jest.useRealTimers());

test('one request a note at a time, then the newest text alone', async () => {
  texts.saveNoteText('asha', 'a', words('1'));
  texts.saveNoteText('asha', 'a', words('1 2'));
  texts.saveNoteText('asha', 'a', words('1 2 3'));
  texts.saveNoteText('asha', 'b', words('other'));
  expect(sent()).toEqual(['a: 1', 'b: other']);
  await answer(TAKEN);
  expect(sent()).toEqual(['b: other', 'a: 1 2 3']);
  await answer(TAKEN);
  await answer(TAKEN);
  expect(sent()).toEqual([]);
  // Nothing is left on the phone, but the notes that were read before don't have it yet.
  expect(storage.getAllKeys()).toEqual([]);
  expect(shown()).toEqual({ a: '1 2 3', b: 'other' });
});

test.each<[string, Answer]>([
  ['refused', FAILED],
  ['lost', { error: { status: 'FETCH_ERROR' } }],
  ['refused for good', { error: { status: 400 } }],
  ['refused with the session', { error: { status: 401 } }],
])('a text that was %s is shown, kept over a restart and sent again', async (_, failure) => {
  texts.saveNoteText('asha', 'a', words('mine'));
  await answer(failure);
  expect(sent()).toEqual([]);
  await jest.advanceTimersByTimeAsync(5_000);
  expect(sent()).toEqual(['a: mine']);

  // The app ends while it is on its way.
  await openAgain();
  expect(shown()).toEqual({ a: 'mine' });
  texts.sendNoteTexts();
  expect(sent()).toEqual(['a: mine']);
  await answer(TAKEN);
  await openAgain();
  expect(shown()).toEqual({});
});

test.each([
  [401, undefined],
  [413, 413],
  [422, 422],
  [429, undefined],
  [500, 500],
  [503, undefined],
  ['FETCH_ERROR', undefined],
] as const)(
  'after %s, a note tells the refusal %s until a text has arrived',
  async (status, told) => {
    const refusal = () => texts.noteTextsOf('asha').a?.refusal;
    texts.saveNoteText('asha', 'a', words('long'));
    await answer({ error: { status } });
    expect(refusal()).toBe(told);
    texts.saveNoteText('asha', 'a', words('short'));
    expect(refusal()).toBe(told);
    await answer(TAKEN);
    expect(refusal()).toBeUndefined();
  },
);

test('a text that is too long is sent once, and a shorter one at once', async () => {
  const tooLong = { error: { status: 413 } };
  texts.saveNoteText('asha', 'a', words('long'));
  texts.saveNoteText('asha', 'a', words('longer'));
  await answer(tooLong);
  expect(sent()).toEqual(['a: longer']);
  await answer(tooLong);
  await jest.advanceTimersByTimeAsync(300_000);
  texts.sendNoteTexts();
  expect(sent()).toEqual([]);
  texts.saveNoteText('asha', 'a', words('short'));
  expect(sent()).toEqual(['a: short']);
  await openAgain();
  expect(shown()).toEqual({ a: 'short' });
});

test('only a reading that began after the service had a text replaces it', async () => {
  const before = performance.now();
  await jest.advanceTimersByTimeAsync(10);
  texts.saveNoteText('asha', 'a', words('1'));
  texts.noteReadAt(performance.now());
  expect(shown()).toEqual({ a: '1' });
  await answer(TAKEN);
  texts.noteReadAt(before);
  expect(shown()).toEqual({ a: '1' });
  texts.saveNoteText('asha', 'a', words('1 2'));
  texts.noteReadAt(performance.now());
  expect(shown()).toEqual({ a: '1 2' });
  await answer(TAKEN);
  texts.noteReadAt(performance.now());
  expect(shown()).toEqual({});
});

test.each<[string, () => Promise<void>]>([
  ['here', async () => texts.dropNoteTexts('asha', ['a'])],
  ['elsewhere', () => answer(GONE)],
])('a note that was deleted %s takes its text and late saves along', async (_, remove) => {
  texts.saveNoteText('asha', 'a', words('1'));
  texts.saveNoteText('asha', 'b', words('stays'));
  await remove();
  texts.saveNoteText('asha', 'a', words('1 2'));
  if (underWay[0]?.id === 'a') await answer(FAILED);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(sent()).toEqual(['b: stays']);
  await openAgain();
  expect(shown()).toEqual({ b: 'stays' });
});

test('the text of one user waits for that user alone', async () => {
  texts.saveNoteText('asha', 'a', words('1'));
  texts.saveNoteText('asha', 'a', words('1 2'));
  signIn('ravi');
  // To another user the note is unknown, which doesn't mean that it is deleted.
  await answer(GONE);
  texts.saveNoteText('asha', 'a', words('1 2 3'));
  texts.sendNoteTexts();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sent()).toEqual([]);
  expect(shown('ravi')).toEqual({});

  await openAgain('ravi');
  texts.sendNoteTexts();
  expect(sent()).toEqual([]);
  signIn('asha');
  texts.sendNoteTexts();
  expect(sent()).toEqual(['a: 1 2 3']);
});

test.each([
  ['waits', FAILED],
  ['has just arrived', TAKEN],
])('a note keeps its new name when its text %s', async (_, first) => {
  texts.saveNoteText('asha', 'a', words('1', 'Old'));
  await answer(first);
  texts.renameNoteText('asha', 'a', 'New');
  expect(underWay).toMatchObject([{ id: 'a', name: 'New', body: '1' }]);
  // Without a text, the request that renamed it was enough.
  texts.renameNoteText('asha', 'b', 'New');
  expect(underWay).toHaveLength(1);
});
