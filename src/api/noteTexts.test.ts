/*
 * Runs the storing and sending of note texts against a service played by `ask` and a plain array,
 * on faked time. A reading is answered by itself, but a change stays in `inFlight` until the test
 * answers it, so the test decides in which order texts and renames arrive and which answers are
 * lost. `openApp` loads the modules afresh, and `openAgain` does so with what the run before had
 * stored, like an app that was ended and started again. The service's `notes` outlive such a
 * restart, so phone and service can be compared across it.
 */
import type { ApiRequest, ApiResult } from '../core/requests/types';
import type { AuthUser } from '../core/session/authSlice';

// Reports no change of the network, so a failed text is tried again by timers, by a new save or by
// `sendNoteTexts`, as the tests expect.
jest.mock('../platform/networkState', () => ({
  networkState: { getState: async () => null, onChange: () => () => {} },
}));

/**
 * The two fields are independent: `error` is what the phone hears, `isTaken` is what the service
 * did. Both together make a change that was stored though its answer was lost.
 */
type Answer = { error?: { status: number | 'FETCH_ERROR' }; isTaken?: boolean };
interface Stored {
  _id: string;
  name: string;
  body: string;
}
interface Change extends Stored {
  /** `isTaken`: the service has made the change, whatever it answers. */
  answer: (answer: Answer) => void;
}

/**
 * Filled by `openApp` after each reset of the modules. A static import would keep the instance of
 * the first run, with its old memory and storage.
 */
let storage: typeof import('../core/kv').storage;
let texts: typeof import('./noteTexts');
let session: typeof import('../core/session/session');
let conflictMessages: typeof import('./noteConflicts').conflictMessages;
/** The notes that the service has. */
let notes: Stored[];
/** The answer to every reading, if set. */
let readFailure: Answer | undefined;
/**
 * Counts readings of one note and of the whole tree alike, also those that fail.
 */
let readings: number;
/** How the service answers when one note is read. */
let oneNote: (note: Stored) => object;
/** Holds up the answer to a reading, which has the note as it was when it was asked for. */
let slowReading: Promise<void> | undefined;
/** How often the app was asked to read all notes again. */
let renewals: number;
/** Changes in flight, in the order in which they were sent. */
let inFlight: Change[];

const TAKEN = { isTaken: true };
const FAILED = { error: { status: 500 } };
const GONE = { error: { status: 404 } };
/**
 * For a deletion whose answer was lost: the note may be gone or still there.
 */
const IN_DOUBT = { error: { status: 'FETCH_ERROR', data: { inDoubt: true } } };
/**
 * Leaves the service's notes as they were. With `isTaken: true` spread over it, the change was
 * stored and just the answer is missing.
 */
const LOST = { error: { status: 'FETCH_ERROR' } } as const;
/**
 * The name and text that both notes have at the start of a test. Passed to `saveNoteText` as what
 * the page was opened with, it lets an unchanged title or text be told from one that the user
 * wrote.
 */
const SEEN = { name: 'Writs', body: '' };
const words = (body: string, name = 'Writs') => ({ name, body });
/**
 * Moves the clock by nothing, but runs the promises and the timers that are due, which is enough
 * for a reading to be answered and the next change to be in flight.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);
const note = (id: string) => notes.find(({ _id }) => _id === id)!;
const write = (body: string, id = 'a', userId = 'asha') =>
  texts.saveNoteText(userId, id, words(body), SEEN);

/** The service. Each test answers the changes itself. */
async function ask(request: ApiRequest): Promise<ApiResult> {
  // A plain string is a reading, an object is a change. `readFailure` comes before both kinds of
  // reading and isn't held up by `slowReading`.
  if (typeof request === 'string') {
    readings += 1;
    if (readFailure) return readFailure as ApiResult;
    // Copied, so that a change taken later can't alter an answer that the phone has already got.
    if (request === '/notes/tree') return { data: { tree: structuredClone(notes) } };
    const found = notes.find(({ _id }) => request.endsWith(`/${_id}`));
    // Built before the wait below: a rename that is taken while the reading is slow doesn't show
    // in its answer.
    const answer = (found ? oneNote({ ...found }) : GONE) as ApiResult;
    await slowReading;
    return answer;
  }
  // '/notes/a' gives 'a'; '/notes' gives undefined, which stands for a new note from here on.
  const id = request.url.split('/')[2];
  const change = request.body as Partial<Stored>;
  return new Promise((resolve) => {
    // Can be called a second time for the same change: the promise keeps its first result, but
    // `isTaken` still alters the notes. That is how a text arrives after its answer was given up.
    const answer = ({ error, isTaken }: Answer) => {
      // Numbered by the notes that exist when the answer is given: with 'a' and 'b' there, the new
      // one is 'new-2'.
      const made = { _id: `new-${notes.length}`, name: '', body: '' };
      if (isTaken && !id) notes.push(made);
      const stored = id ? note(id) : made;
      // Merges just the fields that were sent, so a change with a name alone leaves the stored
      // text as it is.
      if (isTaken) Object.assign(stored, change);
      resolve((error ? { error } : { data: stored }) as ApiResult);
    };
    // A missing name or text is listed as '', so a change without a text looks the same here as
    // one with an empty text.
    inFlight.push({ _id: id ?? 'new', name: '', body: '', ...change, answer });
  });
}

function signIn(id: string) {
  // An empty id signs the user out.
  const user: AuthUser | null = id ? { _id: id } : null;
  session.attachSession(() => ({ user, token: null }));
}

async function openApp(userId = 'asha', stored: (readonly [key: string, text: string])[] = []) {
  // Forgets what the modules held in memory, such as texts being sent, pauses and refused texts.
  // What the next run knows comes from `stored` and from the service.
  jest.resetModules();
  ({ storage } = await import('../core/kv'));
  // Before the other modules are loaded, so that they find the entries from their first line on.
  for (const [key, text] of stored) storage.set(key, text);
  session = await import('../core/session/session');
  texts = await import('./noteTexts');
  ({ conflictMessages } = await import('./noteConflicts'));
  signIn(userId);
  // Changes of the run before are dropped without an answer, as when the app ends while they are
  // under way.
  inFlight = [];
  const { startNoteSending } = await import('./noteSending');
  renewals = 0;
  startNoteSending(ask, () => (renewals += 1));
}

/**
 * The entries are read while the old storage is still in place: arguments are evaluated before
 * `openApp` resets the modules.
 */
const openAgain = (userId?: string) =>
  openApp(
    userId,
    storage.getAllKeys().map((key) => [key, storage.getString(key)!]),
  );

async function answer(given: Answer) {
  // Takes the oldest change, and fails the test if nothing is in flight. After settling, the
  // request that follows from the answer is in `inFlight` too.
  inFlight.shift()!.answer(given);
  await settle();
}
/**
 * What is in flight now, not what was sent in the whole test: an answered change is gone from it.
 */
const sent = () => inFlight.map(({ _id, body }) => `${_id}: ${body}`);
/**
 * The texts that the phone still holds in place of the service's, whether they have arrived or
 * not.
 */
const shown = (userId = 'asha') =>
  Object.fromEntries(Object.entries(texts.noteTextsOf(userId)).map(([id, { body }]) => [id, body]));

beforeEach(async () => {
  // Before the modules are loaded, so that their timers and `performance.now()` follow the faked
  // clock.
  jest.useFakeTimers();
  notes = [
    { _id: 'a', ...SEEN },
    { _id: 'b', ...SEEN },
  ];
  readings = 0;
  readFailure = undefined;
  slowReading = undefined;
  oneNote = (data) => ({ data });
  await openApp();
});
afterEach(() => jest.useRealTimers());

test('one request a note at a time, then the newest text alone', async () => {
  write('1');
  write('1 2');
  write('1 2 3');
  write('other', 'b');
  await settle();
  // The sender takes the text after its reading has been answered, by when '1 2 3' is the newest.
  // Two readings, one for each note.
  expect([readings, sent()]).toEqual([2, ['a: 1 2 3', 'b: other']]);
  write('1 2 3 4');
  write('1 2 3 4 5');
  await settle();
  expect(sent()).toEqual(['a: 1 2 3', 'b: other']);
  await answer(TAKEN);
  // Still two readings: the next text of the same run replaces one that this phone has just sent,
  // so the note isn't read again.
  expect([readings, sent()]).toEqual([2, ['b: other', 'a: 1 2 3 4 5']]);
  await answer(TAKEN);
  await answer(TAKEN);
  expect(sent()).toEqual([]);
  // Nothing is left on the phone, but the notes that were read before don't have it yet.
  expect(storage.getAllKeys()).toEqual([]);
  expect(shown()).toEqual({ a: '1 2 3 4 5', b: 'other' });
});

// In the first form the text is found inside the wrapper. In the other three the note's own
// address doesn't show a known text, so the tree of all notes decides, and a second note would
// appear if it were skipped.
test.each<[string, typeof oneNote]>([
  ['wraps it', (found) => ({ data: { success: true, note: found } })],
  ['leaves out its text', ({ _id, name }) => ({ data: { _id, name } })],
  ['gives its text in another form', (found) => ({ data: { ...found, body: `~${found.body}` } })],
  ['doesn’t give one note alone', () => GONE],
])('a note that is written with pauses stays one note if the service %s', async (_, form) => {
  oneNote = form;
  note('a').body = 'Old';
  for (const body of ['Old 1', 'Old 1 2', 'Old 1 2 3']) {
    texts.saveNoteText('asha', 'a', words(body), words('Old'));
    await settle();
    await answer(TAKEN);
  }
  expect(notes.map(({ body }) => body)).toEqual(['Old 1 2 3', '']);
  // A text that this phone has neither read nor sent. It must stay, and the next one written here
  // becomes a third note.
  note('a').body = 'Theirs';
  write('Old 1 2 3 4');
  await settle();
  await answer(TAKEN);
  expect(notes.map(({ body }) => body)).toEqual(['Theirs', '', 'Old 1 2 3 4']);
});

test('a text that follows another is sent again into its note, though only the first has arrived', async () => {
  write('One');
  await settle();
  write('One two');
  await answer(TAKEN);
  // The second text is now in doubt, so the service may have either of the two.
  await answer(LOST);
  expect(note('a').body).toBe('One');
  write('One two three');
  await settle();
  // The service still has 'One', although 'One two' was the last one sent. It is recognised
  // because the fingerprints of the text before are kept along with those of the newest; otherwise
  // a second note would be made.
  expect(sent()).toEqual(['a: One two three']);
});

const REFUSALS = [400, 401, 403, 404, 413, 422, 429, 500, 503, 'FETCH_ERROR'] as const;

test.each(REFUSALS)('a text refused with %s is shown, kept and sent again', async (status) => {
  write('mine');
  await settle();
  await answer({ error: { status } });
  expect(sent()).toEqual([]);
  expect(shown()).toEqual({ a: 'mine' });
  await jest.advanceTimersByTimeAsync(5_000);
  // A text that is too long isn't sent again: that would only use up the user's data.
  expect(sent()).toEqual(status === 413 ? [] : ['a: mine']);

  // The app ends while the text is in flight.
  await openAgain();
  expect(shown()).toEqual({ a: 'mine' });
  texts.sendNoteTexts();
  await settle();
  // Also after 413: which text was too long is remembered in memory alone, so a new run tries it
  // once more.
  expect(sent()).toEqual(['a: mine']);
  await answer(TAKEN);
  await openAgain();
  // A text that has arrived isn't kept for the next run, which reads it from the service.
  expect(shown()).toEqual({});
  expect(notes.map(({ body }) => body)).toEqual(['mine', '']);
});

// Each row has a status, then the refusal shown after the first and after the second text. 401,
// 404 and 429 may pass by themselves, so they show from the second time on; 503 and a lost
// connection don't show at all.
test.each([
  [400, 400, 400],
  [401, undefined, 401],
  [403, 403, 403],
  [404, undefined, 404],
  [413, 413, 413],
  [422, 422, 422],
  [429, undefined, 429],
  [500, 500, 500],
  [503, undefined, undefined],
  ['FETCH_ERROR', undefined, undefined],
] as const)(
  'after %s, a note shows the refusal %s, then %s, until a text has arrived',
  async (status, first, second) => {
    const refusal = () => texts.noteTextsOf('asha').a?.refusal;
    // Two different texts, since the same one isn't sent again after 413.
    for (const [body, told] of [
      ['long', first],
      ['longer', second],
    ] as const) {
      write(body);
      await settle();
      await answer({ error: { status } });
      expect(refusal()).toBe(told);
    }
    write('short');
    await settle();
    // Saving a new text doesn't clear the refusal; its arrival does.
    expect(refusal()).toBe(second);
    await answer(TAKEN);
    expect(refusal()).toBeUndefined();
  },
);

test('while the notes can’t be read, nothing is sent, and the note shows why', async () => {
  readFailure = FAILED;
  write('mine');
  await settle();
  expect(sent()).toEqual([]);
  // The failed reading of the one note leads to a reading of all notes, which fails too. That
  // error is recorded as the text's refusal, and 500 shows at once.
  expect(texts.noteTextsOf('asha').a).toMatchObject({ body: 'mine', refusal: 500 });
  readFailure = undefined;
  await jest.advanceTimersByTimeAsync(5_000);
  expect(sent()).toEqual(['a: mine']);
});

test('a text that is too long is sent once, and a shorter one at once', async () => {
  const tooLong = { error: { status: 413 } };
  write('long');
  await settle();
  write('longer');
  await answer(tooLong);
  // 413 is the one error after which the sender goes on without a pause: 'longer' differs from the
  // refused 'long', so it is tried. Once it is refused too, nothing is left to send.
  expect(sent()).toEqual(['a: longer']);
  await answer(tooLong);
  await jest.advanceTimersByTimeAsync(300_000);
  texts.sendNoteTexts();
  await settle();
  expect(sent()).toEqual([]);
  write('short');
  await settle();
  expect(sent()).toEqual(['a: short']);
  await openAgain();
  expect(shown()).toEqual({ a: 'short' });
});

// The number given to `dropSavedTexts` is the time at which a reading began. Such a reading can
// lack a text that arrived later, and dropping that text would show the user an older one.
test('only a reading that began after the service had a text replaces it', async () => {
  const before = performance.now();
  await jest.advanceTimersByTimeAsync(10);
  write('1');
  texts.dropSavedTexts(performance.now());
  expect(shown()).toEqual({ a: '1' });
  await settle();
  await answer(TAKEN);
  texts.dropSavedTexts(before);
  expect(shown()).toEqual({ a: '1' });
  write('1 2');
  // '1' has arrived, but '1 2' has not: a newer text makes the note wait again, whatever the time
  // of the reading.
  texts.dropSavedTexts(performance.now());
  expect(shown()).toEqual({ a: '1 2' });
  await settle();
  await answer(TAKEN);
  // The clock hasn't moved since the text arrived, so a reading that began at that very moment
  // counts as having it.
  texts.dropSavedTexts(performance.now());
  expect(shown()).toEqual({});
});

test('a note that was deleted here takes its text and late saves along', async () => {
  write('1');
  write('stays', 'b');
  await settle();
  notes.shift();
  texts.dropNoteTexts('asha', ['a']);
  // A page can save once more after its note was deleted. Kept, this text would bring the note
  // back as a new one.
  write('1 2');
  await answer(GONE);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(sent()).toEqual(['b: stays']);
  await openAgain();
  expect(shown()).toEqual({ b: 'stays' });
});

// `left` is what must be in flight at the end. It also tells the test whether the service still
// has the note, which is put back before the deletion is answered.
test.each<[string, outcome: object | 'the app ends', left: string[]]>([
  ['is deleted, it takes its text along', {}, []],
  ['stays after all, its text arrives', FAILED, ['a: 1 2']],
  ['is gone, though no answer came, so is its text', IN_DOUBT, []],
  ['is there, though no answer came, its text arrives', IN_DOUBT, ['a: 1 2']],
  ['is gone at the next start, so is its text', 'the app ends', []],
])('a text waits while its note is being deleted: if the note %s', async (_, outcome, left) => {
  write('1');
  await settle();
  // Refused, so that the text waits on the phone and would be tried again during the deletion.
  await answer(FAILED);
  let end = (_outcome: object) => {};
  const deletion = texts.deleteWithTexts(
    'asha',
    ['a'],
    () => new Promise<object>((resolve) => (end = resolve)),
  );
  // The service has deleted it, but its answer is slow.
  const [deleted] = notes.splice(0, 1);
  write('1 2');
  await jest.advanceTimersByTimeAsync(60_000);
  // A minute covers several tries. Without the hold, one of them would find the note missing and
  // make a new one from its text.
  expect(sent()).toEqual([]);
  if (left.length) notes.unshift(deleted!);
  if (typeof outcome === 'object') {
    end(outcome);
    await deletion;
    // As its page does when it is left.
    write('1 2');
  } else {
    // The deletion was not answered in the first run, so the mark that the note may be deleted has
    // to be among the stored entries. With it, a note missing from the tree takes its text along.
    await openAgain();
    texts.sendNoteTexts();
  }
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sent()).toEqual(left);
});

test('the text of one user waits for that user alone', async () => {
  write('1');
  await settle();
  write('1 2');
  signIn('ravi');
  // To another user the note is unknown, which doesn't mean that it is deleted.
  await answer(GONE);
  // Saved for the user who wrote it, although another one is signed in by now. It is kept, but not
  // sent under the wrong account.
  write('1 2 3');
  texts.sendNoteTexts();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sent()).toEqual([]);
  expect(shown('ravi')).toEqual({});

  await openAgain('ravi');
  texts.sendNoteTexts();
  await settle();
  expect(sent()).toEqual([]);
  signIn('asha');
  texts.sendNoteTexts();
  await settle();
  expect(sent()).toEqual(['a: 1 2 3']);
});

test('signing in again while a text is in flight sends no second one beside it', async () => {
  write('1');
  await settle();
  signIn('');
  write('1 2');
  signIn('asha');
  texts.sendNoteTexts();
  await settle();
  // The mark that a note is being sent belongs to the note and not to the sign-in, so the second
  // start returns at once and the first run goes on with '1 2'.
  expect(sent()).toEqual(['a: 1']);
  await answer(TAKEN);
  expect(sent()).toEqual(['a: 1 2']);
});

describe('a new name', () => {
  const NEW = { name: 'New' };
  const body = () => inFlight.map((change) => [change.name, change.body]);
  /** Whether the screen was told that the rename has arrived. */
  let isRenamed: boolean | undefined;
  let answerRename: (answer: Answer) => Promise<void>;

  async function rename(body = NEW) {
    // Imported here to get the instance that `openApp` loaded last.
    const { sendName } = await import('./noteSending');
    isRenamed = undefined;
    void sendName('a', body.name, () => ask({ url: '/notes/a', method: 'PUT', body })).then(
      ({ error }) => (isRenamed = !error),
    );
    // `sendName` makes its request before it first waits, so the change is already the last one in
    // flight. It is taken out, so that `answer` deals with texts alone.
    const change = inFlight.pop()!;
    // Replaced by each rename: a test with two of them keeps the first function before it calls
    // `rename` again.
    answerRename = async (given) => {
      change.answer(given);
      await settle();
    };
  }

  test.each(['before', 'after', 'together with'])(
    'is sent again if a text left before it, answered %s it',
    async (moment) => {
      write('1');
      await settle();
      await rename();
      // The service had it first.
      Object.assign(note('a'), NEW);
      if (moment === 'before') await answer(TAKEN);
      // Not awaited yet: in the 'together with' case the text is answered while the rename's
      // answer is still being worked through. Nothing is marked as taken, since the service was
      // given the name above.
      const renamed = answerRename({});
      if (moment === 'after') await renamed;
      if (moment !== 'before') await answer(TAKEN);
      await renamed;
      expect(isRenamed).toBe(true);
      // The text left with the old title and arrived last, so it has undone the rename on the
      // service.
      expect(note('a').name).toBe('Writs');
      // Without the text, which may be long.
      expect(body()).toEqual([['New', '']]);
      await answer(TAKEN);
      expect([note('a'), body()]).toEqual([{ _id: 'a', name: 'New', body: '1' }, []]);
    },
  );

  /** Renames the note, which the service does at once. */
  async function renameAtOnce() {
    // Puts the rename at a later time than the save before it.
    await jest.advanceTimersByTimeAsync(10);
    await rename();
    await answerRename(TAKEN);
  }

  test.each<[string, happen: () => Promise<void>]>([
    [
      'its note was read before the rename',
      async () => {
        let endReading = () => {};
        slowReading = new Promise((resolve) => (endReading = resolve));
        write('1');
        await renameAtOnce();
        endReading();
      },
    ],
    [
      'its page writes on under the old title',
      async () => {
        write('1');
        await settle();
        await renameAtOnce();
        write('1 2');
      },
    ],
    [
      'a text whose answer was lost arrives after it',
      async () => {
        write('1');
        await settle();
        // Kept here because `answer` takes it out of the list; the test needs it again to let it
        // arrive late.
        const [late] = inFlight;
        await answer(LOST);
        await renameAtOnce();
        late!.answer(TAKEN);
      },
    ],
    [
      'an older one, made under another exam, arrives after it',
      async () => {
        // The text has arrived but is still held on the phone, which is where the newest name is
        // remembered for sending it again.
        write('1');
        await settle();
        await answer(TAKEN);
        await rename({ name: 'Older' });
        const answerOlder = answerRename;
        await renameAtOnce();
        await answerOlder(TAKEN);
      },
    ],
  ])('stays though %s', async (_, happen) => {
    await happen();
    // Long enough for a text to be tried again.
    await jest.advanceTimersByTimeAsync(5_000);
    // Answering one change may bring out the next, such as the name that is sent again, so this
    // runs until nothing is left.
    while (inFlight.length) await answer(TAKEN);
    expect(note('a').name).toBe('New');
  });

  test('gives way to a title that was written later, though the title could not be sent yet', async () => {
    await rename();
    readFailure = FAILED;
    texts.saveNoteText('asha', 'a', words('', 'Later'), SEEN);
    await settle();
    readFailure = undefined;
    await answerRename(TAKEN);
    await jest.advanceTimersByTimeAsync(5_000);
    // The waiting title goes out after the rename has been answered. Had the answer put its own
    // name into the held text, 'New' would be sent here.
    await answer(TAKEN);
    expect(note('a').name).toBe('Later');
  });

  test('outlasts the end of the app, though an older text arrives last', async () => {
    write('1');
    await settle();
    await rename();
    await answerRename(TAKEN);
    // Answered without settling: the app ends before it can react to the answer. The stored text
    // must already say that its name has to be sent again.
    inFlight.shift()!.answer({ ...LOST, isTaken: true });
    await openAgain();
    texts.sendNoteTexts();
    await settle();
    await answer(TAKEN);
    expect(note('a')).toMatchObject(NEW);
  });

  test.each([
    ['arrives', TAKEN, 'New'],
    ['is refused', { error: { status: 400 } }, 'Writs'],
  ])('that %s keeps no text waiting', async (_, given, name) => {
    await rename();
    write('1');
    await settle();
    expect(body()).toEqual([['Writs', '1']]);
    await answer(TAKEN);
    // The notes are read before the new name is answered.
    texts.dropSavedTexts(performance.now());
    write('1 2');
    await settle();
    expect(body()).toEqual([['Writs', '1 2']]);
    await answerRename(given);
    expect(isRenamed).toBe(name === 'New');
    await answer(TAKEN);
    // The two texts carried the old title, so a rename that succeeded is followed by one more
    // change with the name alone. A refused one has nothing to repeat.
    if (isRenamed) await answer(TAKEN);
    expect([note('a'), body()]).toEqual([{ _id: 'a', name, body: '1 2' }, []]);
  });

  test('counts if a later one is refused, but not against a title that is written later', async () => {
    texts.saveNoteText('asha', 'a', words('1', 'Title'), SEEN);
    await settle();
    await rename();
    // The second `rename` replaces `answerRename`, and the first must be answered through its own
    // function.
    const told = answerRename;
    await rename({ name: 'Refused' });
    await told(TAKEN);
    await answerRename({ error: { status: 400 } });
    await answer(TAKEN);
    await answer(TAKEN);
    // A later rename outdates an earlier one only when it succeeds. 'Refused' failed, so 'New'
    // remains the newest name and is sent again after the text that carried 'Title'.
    expect([note('a').name, body()]).toEqual(['New', []]);

    await jest.advanceTimersByTimeAsync(10);
    await rename({ name: 'Slow' });
    await jest.advanceTimersByTimeAsync(10);
    // Written while 'Slow' is on its way. The service takes 'Later' first and 'Slow' after it, so
    // the title has to be sent a second time to win.
    texts.saveNoteText('asha', 'a', words('1', 'Later'), words('1', 'Title'));
    await settle();
    await answer(TAKEN);
    await answerRename(TAKEN);
    await settle();
    await answer(TAKEN);
    expect([note('a').name, body()]).toEqual(['Later', []]);
  });

  test('is not sent again if no text was in flight, and gives way to a name from elsewhere', async () => {
    const long = { error: { status: 413 } };
    write('1');
    await settle();
    // The text stays on the phone without being in flight, so there is a held text, but nothing
    // that could overtake the rename.
    await answer(long);
    await jest.advanceTimersByTimeAsync(10);
    await rename();
    await answerRename(TAKEN);
    texts.sendNoteTexts();
    await settle();
    expect(body()).toEqual([]);
    expect(texts.noteTextsOf('asha').a).toMatchObject({ ...NEW, body: '1' });
    note('a').name = 'Remedies';
    // The page still has the title that it was opened with.
    write('2');
    await settle();
    // The title equals the one the page was opened with, so the user didn't change it, and the
    // name that the service has now goes along with the text.
    expect(body()).toEqual([['Remedies', '2']]);
    await answer(TAKEN);

    await jest.advanceTimersByTimeAsync(10);
    await rename();
    await answerRename(TAKEN);
    expect(body()).toEqual([]);
  });
});

test('a name that was changed elsewhere stays, and a title alone leaves the text alone', async () => {
  note('a').name = 'Remedies';
  write('mine');
  await settle();
  await answer(TAKEN);
  expect(note('a')).toEqual({ _id: 'a', name: 'Remedies', body: 'mine' });
  note('b').body = 'theirs';
  // The text equals the one in `SEEN`, so the change carries the title alone and can't overwrite
  // 'theirs'.
  texts.saveNoteText('asha', 'b', words('', 'Title'), SEEN);
  await settle();
  await answer(TAKEN);
  expect(note('b')).toEqual({ _id: 'b', name: 'Title', body: 'theirs' });
});

describe('words that waited', () => {
  const all = () => notes.map(({ name, body }) => `${name}: ${body}`);

  // Each test below begins with 'mine' in flight for note 'a', and decides first what becomes of
  // it.
  beforeEach(async () => {
    write('mine');
    await settle();
  });

  /** The app ends before an answer comes, and starts again. */
  async function restart() {
    await openAgain();
    texts.sendNoteTexts();
    await settle();
  }

  test.each<[string, (() => void) | undefined, string[]]>([
    ['replace what they were written on', undefined, ['Writs: mine', 'Writs: ']],
    [
      'lie beside a text from elsewhere',
      () => (note('a').body = 'theirs'),
      ['Writs: theirs', 'Writs: ', `Writs: mine`],
    ],
    ['outlive their note', () => notes.shift(), ['Writs: ', 'Writs: mine']],
  ])('%s, once, whichever answers are lost', async (_, change, expected) => {
    await answer(LOST);
    change?.();
    await restart();
    // The service has them, but its answer is lost; then the app ends.
    await answer({ ...LOST, isTaken: true });
    expect(all()).toEqual(expected);
    // The notice is written after the second note is confirmed or found, so a lost answer leaves
    // none yet.
    expect(conflictMessages('asha')).toBe('');
    await restart();
    if (!change) await answer(TAKEN);
    // In the two cases with a change, the new run finds the note it had made by its name and the
    // fingerprints stored before the request. Without them it would make another copy at each lost
    // answer.
    expect([all(), sent()]).toEqual([expected, []]);
    expect(conflictMessages('asha').split('\n')).toEqual([
      change ? expect.stringMatching(/^“Writs” was (changed|deleted) on another device/) : '',
    ]);
    // One more start must neither send anything nor add a note.
    await restart();
    expect([all(), sent()]).toEqual([expected, []]);
  });

  test('go into the note that was made for them, though its answer was lost', async () => {
    await answer(LOST);
    notes.shift();
    await restart();
    await answer({ ...LOST, isTaken: true });
    // The newer text doesn't match the note that was made, but the fingerprints of 'mine' do. The
    // note is adopted first, then its text is replaced.
    write('mine and more');
    await settle();
    await answer(TAKEN);
    expect(all()).toEqual(['Writs: ', 'Writs: mine and more']);
  });

  test('are known again after the service has cleaned them', async () => {
    await answer({ ...LOST, isTaken: true });
    // The hash of the whole text no longer fits, but that of its words does: without markup and
    // spaces both are 'mine'.
    note('a').body = '<p>mine</p>';
    write('mine and more');
    await jest.advanceTimersByTimeAsync(5_000);
    await answer(TAKEN);
    expect(all()).toEqual(['Writs: mine and more', 'Writs: ']);
  });

  test('take along what their page writes until it shows the other text', async () => {
    await answer(LOST);
    note('a').body = 'theirs';
    await jest.advanceTimersByTimeAsync(5_000);
    write('mine, longer');
    await answer(TAKEN);
    // Written while the second note was being made, so it follows into that note instead of into
    // 'a', which has the other device's text.
    expect(sent()).toEqual(['new-2: mine, longer']);
    await answer(TAKEN);
    texts.dropSavedTexts(performance.now());
    // The page still shows this phone's own text under the old id. `isOwn` says so, and the save
    // goes to the second note.
    texts.saveNoteText('asha', 'a', words('mine, longest'), {
      ...words('mine, longer'),
      isOwn: true,
    });
    await settle();
    await answer(TAKEN);
    expect(all()).toEqual(['Writs: theirs', 'Writs: ', `Writs: mine, longest`]);

    texts.trackNotePage('a');
    // Opened again, the page shows 'theirs', so what is written on it belongs to the first note.
    texts.saveNoteText('asha', 'a', words('theirs, longer'), words('theirs'));
    await settle();
    await answer(TAKEN);
    expect(all()[0]).toBe('Writs: theirs, longer');
  });

  test.each(REFUSALS)(
    'stay on the phone when their own note is refused with %s',
    async (status) => {
      await answer(LOST);
      notes.shift();
      await restart();
      await answer({ error: { status } });
      // The text may not leave the phone before a note for it is confirmed: its old note is gone,
      // and this is the one copy.
      expect(shown()).toEqual({ a: 'mine' });
      await restart();
      await answer(TAKEN);
      expect(all()).toEqual(['Writs: ', 'Writs: mine']);
    },
  );
});

test('a note that is being written is sent every 20 seconds, and at once when it or the app is left', async () => {
  const { fakeAppState } = await import('../../jest/appState');
  // The pause between uploads applies while the note has a page and the app is 'active'.
  const setAppState = fakeAppState();
  const endPage = texts.trackNotePage('a');
  /** Writes, and says what has left after each of these pauses. */
  const sentAfter = async (...seconds: number[]) => {
    const all = [];
    for (const pause of seconds) {
      write(`${(count += 1)}`);
      await jest.advanceTimersByTimeAsync(pause * 1000);
      all.push(sent());
      while (inFlight.length) await answer(TAKEN);
    }
    return all;
  };
  let count = 0;
  // '1' leaves at once and is answered at second 3, so the next upload is due at 23. '2' and '3'
  // are written at 3 and 12 and replaced; '4', written at 21, leaves at 23 and is answered at 24.
  // '5' would have to wait until 44.
  expect(await sentAfter(3, 9, 9, 3, 9)).toEqual([['a: 1'], [], [], ['a: 4'], []]);

  // Leaving the app ends the pause, so '5' goes out now.
  setAppState('background');
  await settle();
  expect(sent()).toEqual(['a: 5']);
  await answer(TAKEN);
  // The last words of the page come after that.
  expect(await sentAfter(0)).toEqual([['a: 6']]);
  setAppState('active');

  expect(await sentAfter(3)).toEqual([[]]);
  endPage();
  await settle();
  expect(sent()).toEqual(['a: 7']);
  await answer(TAKEN);
  // Longer than the pause: a timer left over from it must not send the text again.
  await jest.advanceTimersByTimeAsync(60_000);
  expect([sent(), note('a').body]).toEqual([[], '7']);
});

test('all notes are read again once the page of a changed one has ended, not while it is written', async () => {
  const endPage = texts.trackNotePage('a');
  for (const body of ['1', '1 2']) {
    write(body);
    await settle();
    await answer(TAKEN);
  }
  write('1 2 3');
  await settle();
  endPage();
  // The page has ended, but its last text is still in flight. Read now, the notes could lack it,
  // so the renewal waits for the answer.
  expect(renewals).toBe(0);
  await answer(TAKEN);
  expect(renewals).toBe(1);

  texts.dropSavedTexts(performance.now());
  // Opened and left without a change: no text is held any more, so there is no reason to load all
  // notes.
  texts.trackNotePage('a')();
  expect(renewals).toBe(1);

  const endNext = texts.trackNotePage('b');
  write('1', 'b');
  await settle();
  await answer(TAKEN);
  expect(renewals).toBe(1);
  // Here the text arrived before the page ended, so leaving the page is what brings the renewal.
  endNext();
  expect(renewals).toBe(2);
});
