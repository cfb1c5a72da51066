/*
 * Plays out changes whose answer gets lost and checks what each press reports, what the service
 * was sent and what it holds in the end. `app.service.answers` maps a method and path to an
 * answer, and the tests alter it between steps, so the order of assignments, reads and presses is
 * the scenario itself. Tests of new things usually read the list first, because only entries
 * missing from a list the app knows can count as new. The clock is faked: time-outs end only when
 * a test moves it on.
 */
import { openStore } from '../../../jest/openStore';
import { bookmarkApi } from '../../api/bookmarkApi';
import { booksApi } from '../../api/booksApi';
import { pinsApi } from '../../api/pinsApi';
import { focusApi } from '../../api/focusApi';
import { stickyNotesApi } from '../../api/stickyNotesApi';
import { syllabusPlanApi } from '../../api/syllabusPlanApi';
import { todoApi } from '../../api/todoApi';
import type { NewHighlight } from '../../api/shapes/books';
import type { StickyNoteChange } from '../../api/shapes/notes';
import type { SyllabusPlan, SyllabusPlanChange } from '../../api/shapes/study';
import { networkState } from '../../platform/networkState';
import { getConnectionState } from '../offline/connectivity';
import { wasAborted } from './failureMessage';

/**
 * Jest lifts the mock below above the imports and lets its factory use outer variables only if
 * their names start with "mock".
 */
let mockPause: () => void;
// Fake timers would never end the pauses between the requests of one press.
jest.mock('../timeout', () => ({
  ...jest.requireActual<object>('../timeout'),
  // Looks up `mockPause` at each call, so a test can change the service's answers exactly between
  // a failed try and what follows it.
  delay: async () => mockPause(),
}));

/**
 * Taken from the parameter of `openStore`, so the answers scripted here can't drift from what it
 * accepts.
 */
type Answer = Parameters<typeof openStore>[0][string];
interface Outcome {
  data?: unknown;
  error?: { name?: string; data?: { inDoubt?: true } };
}

const LIST = 'GET /todos';
const MAKE = 'POST /todos';
/**
 * Takes a single digit, since the zero is fixed: 7 gives 2026-05-07 at 06:00 UTC.
 */
const at = (day: number) => `2026-05-0${day}T06:00:00.000Z`;

let app: ReturnType<typeof openStore>;
/**
 * The tables below hold actions of different endpoints as `unknown`, hence the casts.
 */
const send = (change: unknown) => app.store.dispatch(change as never) as Promise<Outcome>;
/**
 * Only the text varies, so two presses with the same text are the same new thing. The searches and
 * creation times in `unanswered.ts` are module variables that outlive a store: a new test should
 * use a text of its own.
 */
const make = (text: string) =>
  send(todoApi.endpoints.createTodo.initiate({ text, exam: '', priority: 'high', dueDate: null }));
const listOf = (...todos: object[]): Answer => ({ body: { todos } });
/**
 * Stays subscribed, so the answer remains in the cache as the list the app knows.
 */
const readTasks = () => send(todoApi.endpoints.getTodos.initiate());

/**
 * The day makes both the id and the creation time, so equal texts of different days are different
 * entries. Fields in `more` win over the defaults.
 */
const taskOf = (text: string, day: number, more: object = {}) => ({
  ...{ _id: `${day}`, text, exam: '', priority: 'high', dueDate: null, createdAt: at(day) },
  ...more,
});

/** No answer until the time-out. */
const silence: Answer = ({ signal }) =>
  new Promise((_, reject) => {
    // Only the abort ends the request, so a test that waits for it without moving the clock would
    // hang.
    signal.addEventListener('abort', () => reject(new TypeError('Aborted')));
  });
/** Lets each request of a press time out. */
async function inTheEnd<Result>(press: Promise<Result>): Promise<Result> {
  // The async form also runs promise callbacks between timers, so a request that starts only after
  // the former's time-out gets its turn as well. In all, 60.3 seconds pass.
  for (let times = 0; times < 3; times++) await jest.advanceTimersByTimeAsync(20_100);
  return press;
}

beforeEach(() => {
  mockPause = () => {};
  // These three stay real because promises and streams may go on through them, and faked they
  // would stand still. `Date` is faked too: two steps without an advance between them can bear the
  // same time.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  // By default no new task arrives and the list is empty. Each test changes only what it needs.
  app = openStore({ [MAKE]: 'unreachable', [LIST]: { body: { todos: [] } } });
});
afterEach(async () => {
  // Comes first, so that closing can't wait on a clock that nobody moves.
  jest.useRealTimers();
  await app.close();
});

// Each press is refused a connection, then the list is searched once. Finding the task turns the
// failure into a success; otherwise the press reports an error.
describe('a new task without an answer', () => {
  // Marks how far the app has read: after day 7, a task of day 8 must be new, while one of day 1
  // may have stood on a page not yet loaded.
  const other = taskOf('Maps', 7);
  // What the app had read before, what the list has when it is searched, and whether that is the new task.
  test.each<[string, object[] | null, (text: string) => object, boolean]>([
    ['is what has come since', [other], (text) => taskOf(text, 8), true],
    ['is none for another day', [], (text) => taskOf(text, 8, { dueDate: '2026-05-08' }), false],
    ['is none for another exam', [], (text) => taskOf(text, 8, { exam: 'Banking' }), false],
    ['is none of a page that was never read', [other], (text) => taskOf(text, 1), false],
    ['is none of a list that was never read', null, (text) => taskOf(text, 8), false],
  ])('%s', async (text, read, there, isFound) => {
    // The total of 300 tells the app that it holds only a part of the list, so an unknown entry
    // isn't new for that reason alone.
    app.service.answers[LIST] = { body: { todos: read, total: 300 } };
    if (read) await readTasks();
    // Set only after the read, so the app hasn't seen this entry when it searches.
    app.service.answers[LIST] = { body: { todos: [there(text)] } };
    // Phone keyboards add a space after a word.
    expect((await make(`${text} `)).error === undefined).toBe(isFound);
  });

  // An equal task that the user made earlier must not pass for the one just sent, or the new one
  // would be lost without a word.
  test('is never last week’s, whether that was read before or made in this run', async () => {
    const read = taskOf('Read', 1);
    app.service.answers[LIST] = { body: { todos: [read] } };
    await readTasks();
    expect((await make('Read')).error).toBeDefined();

    // The list isn't back yet when the next one is made.
    Object.assign(app.service.answers, { [MAKE]: {}, [LIST]: silence });
    // Puts the creation of "Revise" 10 ms after the request for the list. With equal times, the
    // list would not count as older than the creation.
    jest.advanceTimersByTime(10);
    expect((await make('Revise')).error).toBeUndefined();
    app.service.answers[MAKE] = 'unreachable';
    // The app's list still lacks "Revise", but it was requested before that was created. The entry
    // may therefore be the earlier one, and the second press has to fail.
    app.service.answers[LIST] = listOf(taskOf('Revise', 8), read);
    expect((await make('Revise ')).error).toBeDefined();
  });

  test('is found beside an equal one, if the app had read the list with that', async () => {
    const first = taskOf('Walk', 7);
    await readTasks();
    // Makes the first read older than the creation; the read after it isn't, so that one can be
    // relied on to contain the first "Walk".
    jest.advanceTimersByTime(10);
    Object.assign(app.service.answers, { [MAKE]: {}, [LIST]: listOf(first) });
    await make('Walk');
    await readTasks();
    app.service.answers[MAKE] = 'unreachable';
    // Only the known "Walk" of day 7 is there, so nothing new is found.
    expect((await make('Walk')).error).toBeDefined();
    app.service.answers[LIST] = listOf(taskOf('Walk', 8), first);
    expect((await make('Walk')).error).toBeUndefined();
    // One press arrived and one was lost. The third found the entry of day 8 by the search kept
    // from the second, and so sent nothing.
    expect(app.service.count(MAKE)).toBe(2);
  });

  test('is looked for also while the phone takes a bad connection for none', async () => {
    // Connected, yet without internet: what a phone may report on a bad line.
    const device = { isConnected: true, isInternetReachable: false };
    const read = jest.spyOn(networkState, 'getState').mockResolvedValue(device);
    // Needed before the connection fails: without a known list, "Rivers" couldn't be told to be
    // new.
    await readTasks();
    Object.assign(app.service.answers, { 'GET /health': 'unreachable', [LIST]: 'unreachable' });
    await make('Maps');
    await jest.advanceTimersByTimeAsync(10);
    // Makes sure that the app does take itself for offline, without which the next press would
    // prove nothing.
    expect(getConnectionState()).toBe('device-offline');
    app.service.answers[LIST] = listOf(taskOf('Rivers', 8));
    expect((await make('Rivers')).error).toBeUndefined();
    read.mockRestore();
  });

  test('is none of a list that an earlier run has left', async () => {
    const arg = { page: 'all', status: 'active' } as const;
    const entry = { endpointName: 'getTodos' as const, arg, value: { todos: [] } };
    // Fills the cache without a request, so this run has never asked for the list. "Acts" may have
    // been added at any time since the copy was made, and finding it proves nothing.
    app.store.dispatch(todoApi.util.upsertQueryEntries([entry]));
    app.service.answers[LIST] = listOf(taskOf('Acts', 8));
    expect((await make('Acts')).error).toBeDefined();
  });

  test('can be made while the list is on its way again', async () => {
    const { getTodos } = todoApi.endpoints;
    // Without a subscriber, a cached list is dropped when a change invalidates it, rather than
    // fetched again.
    const once = { subscribe: false, forceRefetch: true };
    app.service.answers[MAKE] = {};
    await send(getTodos.initiate(undefined, once));
    // No screen shows the list, so this drops it from the cache.
    await make('Lakes');
    app.service.answers[LIST] = silence;
    // Not awaited, since it never ends here: the cache now has an entry that is pending and holds
    // no data, which the next press must cope with.
    void send(getTodos.initiate(undefined, once));
    expect((await make('Rivers')).error).toBeUndefined();
  });

  test('is a sticky note only if its colour and tags are the same, too', async () => {
    const { createStickyNote, getStickyNotes } = stickyNotesApi.endpoints;
    const note = { title: 'Writs', color: 'yellow', tags: ['Polity'] } satisfies StickyNoteChange;
    const list = (more?: object) => {
      // An empty object lists the note unchanged, whereas no argument gives an empty list.
      const notes = more ? [{ _id: 'n', ...note, ...more }] : [];
      app.service.answers['GET /sticky-notes'] = { body: { notes } };
    };
    app.service.answers['POST /sticky-notes'] = 'unreachable';
    list();
    await send(getStickyNotes.initiate());
    // Each round differs from the note in one field, which is enough to make it another note.
    for (const more of [{ color: 'blue' }, { tags: [] }]) {
      list(more);
      expect((await send(createStickyNote.initiate(note))).error).toBeDefined();
    }
    list({});
    expect((await send(createStickyNote.initiate(note))).error).toBeUndefined();
  });
});

/** The task is done by now: it is missing from the list of open tasks, but not from the list of all. */
const doneOnly =
  (task: object): Answer =>
  ({ url }) => ({ body: { todos: url.includes('status=active') ? [] : [task] } });

// The first press leaves its search behind. The second runs that before sending anything, and
// sends only if it finds nothing or fails.
describe('made again, a task that may have arrived', () => {
  // How the list answers the second press, and how often the task has then been sent.
  test.each<[string, (text: string) => Answer, times: number]>([
    ['is found, though its list has been read since', (text) => listOf(taskOf(text, 8)), 1],
    ['is sent if that has been done by now', (text) => doneOnly(taskOf(text, 8)), 2],
    ['is sent if the list breaks off once more', () => 'unreachable', 2],
    ['is sent if nobody can say in the usual time', () => silence, 2],
    ['is sent if the service won’t say', () => ({ status: 500 }), 2],
  ])('%s', async (text, answerOf, times) => {
    await readTasks();
    app.service.answers[LIST] = 'unreachable';
    // Both the task and the search for it got no answer, so the error has to say that the task may
    // exist.
    expect((await make(text)).error?.data).toMatchObject({ inDoubt: true });
    app.service.answers[LIST] = listOf(taskOf(text, 8));
    // Now the app itself knows the task. A search begun afresh would take it for an old one, but
    // the kept search still compares with the list from before the first press.
    await readTasks();
    app.service.answers[LIST] = answerOf(text);
    app.service.answers[MAKE] = {};
    expect((await inTheEnd(make(text))).error).toBeUndefined();
    // Counts both presses: 1 means that the second was settled by the search alone.
    expect(app.service.count(MAKE)).toBe(times);
  });

  test('takes no longer than two requests', async () => {
    await readTasks();
    Object.assign(app.service.answers, { [MAKE]: silence, [LIST]: silence });
    // The first press sends and then searches, the later ones search and then send. None does a
    // third step, which is what keeps the wait bounded.
    for (let press = 0; press < 3; press++) {
      let isOver = false;
      void make('Dams').then(() => (isOver = true));
      // Holds two time-outs of 20 seconds, but not three.
      await jest.advanceTimersByTimeAsync(41_000);
      expect(isOver).toBe(true);
    }
  });
});

function later() {
  let resolve = () => {};
  // The executor runs at once, so `resolve` is already the real one when it is returned.
  const promise = new Promise<void>((done) => (resolve = done));
  return { promise, resolve };
}

/** Holds back the answer to the first such request, `late`, until the returned function is called. */
function holdFirst(line: string, late: 'unreachable' | { status?: number } = 'unreachable') {
  const broken = later();
  let times = 0;
  app.service.answers[line] = async () => {
    // Counted before the wait, so a request that comes while the first still hangs is answered
    // immediately.
    times += 1;
    if (times > 1) return {};
    await broken.promise;
    return late;
  };
  return broken.resolve;
}

describe('of two changes of one thing', () => {
  const { updateHighlight, deleteHighlight } = booksApi.endpoints;
  const { setFocus, resetFocus } = focusApi.endpoints;
  const { createSyllabusPlan, updateSyllabusPlan } = syllabusPlanApi.endpoints;
  const mark = (note: string) =>
    updateHighlight.initiate({ highlightId: 'h', color: 'blue', note });
  // All notes share one address, so only the body tells which card is meant.
  const noteOf = (questionId: string) =>
    bookmarkApi.endpoints.updateBookmarkNote.initiate({
      ...{ userId: 'u', questionId, note: 'Why?', itemType: 'flashcard' },
    });
  const plan = { endDate: '2027-01-31' } as SyllabusPlan;
  const time = { date: '2026-05-08', seconds: 60 };
  const nextDay = { date: '2026-05-09', seconds: 60 };
  // The keys under which the first change of each row is answered.
  const [MARK, PLAN, TIME, CARD] = [
    'PUT /books/highlights/h',
    'POST /syllabus-plan',
    'POST /focus/set',
    'PATCH /bookmarks/note',
  ];

  // The line of the first change, whose answer is lost, both changes, and what the service hears in turn.
  test.each<[string, string, older: unknown, newer: unknown, heard: RegExp[]]>([
    [
      'the newer waits until the older was resent',
      PLAN,
      createSyllabusPlan.initiate(plan),
      updateSyllabusPlan.initiate({ endDate: '2027-02-28' }),
      [/^POST/, /^POST/, /^PATCH .*2027-02-28/],
    ],
    [
      'so does another address for the same',
      TIME,
      setFocus.initiate(time),
      resetFocus.initiate(time),
      [/set/, /set/, /reset/],
    ],
    [
      'another day’s waits for nothing',
      TIME,
      setFocus.initiate(time),
      setFocus.initiate(nextDay),
      [/08/, /09/, /08/],
    ],
    ['nor does another card’s note', CARD, noteOf('a'), noteOf('b'), [/"a"/, /"b"/, /"a"/]],
    ['one that says all supersedes the older', MARK, mark(''), mark('Why?'), [/""/, /Why/]],
    ['so does a deletion', MARK, mark(''), deleteHighlight.initiate('h'), [/^PUT/, /^DELETE/]],
  ])('%s', async (_, line, older, newer, heard) => {
    for (const answered of [
      'DELETE /books/highlights/h',
      'PATCH /syllabus-plan',
      'POST /focus/reset',
    ]) {
      app.service.answers[answered] = {};
    }
    const breakOff = holdFirst(line);
    const changes = [send(older), send(newer)];
    // Gives the newer change time to overtake while the older hangs. That makes the order telling:
    // for another day, 08 leaves, 09 passes it, and 08 is resent.
    await jest.advanceTimersByTimeAsync(100);
    breakOff();
    const [first, second] = await Promise.all(changes);
    expect(second!.error).toBeUndefined();
    // Two requests mean that the older was never resent, three that it was. A superseded change
    // ends as aborted, so that no error is shown for it.
    const isSuperseded = heard.length === 2;
    expect(wasAborted(first!.error)).toBe(isSuperseded);
    expect(first!.error === undefined).toBe(!isSuperseded);
    // Reads are left out, as a successful change may fetch lists again.
    const changed = app.service.sent.filter(({ line: to }) => !to.startsWith('GET'));
    const all = changed.map(({ line: to, body }) => `${to} ${body}`);
    expect(all).toEqual(heard.map((words) => expect.stringMatching(words)));
  });

  test('a single one is resent once the connection may be back', async () => {
    app.service.answers[MARK] = 'unreachable';
    // The connection returns only during the pause, so a resend without that pause would fail.
    mockPause = () => (app.service.answers[MARK] = {});
    expect((await send(mark(''))).error).toBeUndefined();
  });
});

describe('the newest of each field counts, and nothing is left out,', () => {
  const { createSyllabusPlan, updateSyllabusPlan, deleteSyllabusPlan } = syllabusPlanApi.endpoints;
  const update = (change: SyllabusPlanChange) => updateSyllabusPlan.initiate(change);
  const create = (plan: SyllabusPlanChange) => createSyllabusPlan.initiate(plan as SyllabusPlan);
  const [may, june, july] = ['2027-05-31', '2027-06-30', '2027-07-31'];
  // What the service holds. Writes replace it, and the tests compare it at the end.
  let plan: SyllabusPlanChange;

  // The first change, the one made while that is in flight, and the expected plan.
  const cases: [string, older: unknown, newer: unknown[], SyllabusPlanChange][] = [
    [
      'with another field',
      update({ endDate: june }),
      [update({ dailyCapacity: 3 })],
      { endDate: june, dailyCapacity: 3 },
    ],
    [
      'with one of two',
      update({ endDate: june, dailyCapacity: 2 }),
      [update({ dailyCapacity: 3 })],
      { endDate: june, dailyCapacity: 3 },
    ],
    [
      'with one of two, and then with the other',
      update({ endDate: june, dailyCapacity: 2 }),
      [update({ dailyCapacity: 3 }), update({ endDate: july })],
      { endDate: july, dailyCapacity: 3 },
    ],
    [
      'with a field that isn’t given',
      update({ endDate: june }),
      [update({ endDate: undefined, dailyCapacity: 3 })],
      { endDate: june, dailyCapacity: 3 },
    ],
    [
      'with a part of a new plan',
      create({ endDate: june, dailyCapacity: 2 }),
      [update({ endDate: july })],
      { endDate: july, dailyCapacity: 2 },
    ],
    [
      'with a new plan',
      update({ dailyCapacity: 2 }),
      [create({ endDate: july })],
      { endDate: july },
    ],
    ['with none', update({ endDate: june }), [deleteSyllabusPlan.initiate()], {}],
  ];

  // The second value says whether the held first change still takes effect, the third how it is
  // answered. In the last row it takes effect and may be sent again all the same.
  describe.each([
    ['never arrives', false, 'unreachable'],
    ['is slow', true, {}],
    ['is slow, and its answer is lost', true, 'unreachable'],
  ] as const)('if the first %s', (_, isDone, late) => {
    test.each(cases)('%s', async (_name, older, newer, left) => {
      // Starts with values that no change sends, so a field that wrongly survives or gets lost
      // shows up.
      plan = { endDate: may, dailyCapacity: 1 };
      const [hasLeft, mayCome] = [later(), later()];
      const isFirst = () => app.service.sent.length === 1;
      const answer = async (request: Request) => {
        const change = request.method === 'DELETE' ? {} : ((await request.json()) as typeof plan);
        // Noted before the wait, because more requests may have been sent by the time it ends.
        const isOld = isFirst();
        if (isOld) {
          hasLeft.resolve();
          await mayCome.promise;
        }
        // PATCH adds to the plan, while POST and DELETE replace it. With one of two fields and a
        // slow first: May and 1 become June and 2, then June and 3. If the first never arrives,
        // June has to reach the service with a later request.
        if (!isOld || isDone) plan = { ...(request.method === 'PATCH' && plan), ...change };
        return isOld ? late : {};
      };
      for (const method of ['POST', 'PATCH', 'DELETE']) {
        app.service.answers[`${method} /syllabus-plan`] = answer;
      }
      const first = send(older);
      // The newer changes must find the older one in flight, not still waiting to leave.
      await hasLeft.promise;
      const others = newer.map(send);
      mayCome.resolve();
      // Nobody may see a failure, not even the press whose own answer was lost.
      for (const { error } of await Promise.all([first, ...others])) expect(error).toBeUndefined();
      expect(plan).toEqual(left);
    });
  });

  test('also if the newer one is refused', async () => {
    plan = {};
    app.service.answers['PATCH /syllabus-plan'] = async (request) => {
      const change = (await request.json()) as typeof plan;
      // Refuses any request that carries July. The older change can't rely on the newer to bring
      // June along, and has to arrive by itself.
      if (change.endDate === july) return { status: 400 };
      if (app.service.sent.length === 1) return 'unreachable';
      plan = change;
      return {};
    };
    const [first, second] = await Promise.all(
      [june, july].map((day) => send(update({ endDate: day }))),
    );
    expect([first!.error === undefined, second!.error === undefined]).toEqual([true, false]);
    expect(plan).toEqual({ endDate: june });
  });
});

test('a pin that is taken off again is off, though the first tap has never arrived', async () => {
  let isPinned = false;
  const pin = { section: 'ebook', itemKey: 'b1', label: 'Polity' } as const;
  const flip = holdFirst('POST /pins/toggle');
  // Keeps the held answer before the wrapper takes its place under the same key.
  const answer = app.service.answers['POST /pins/toggle'] as () => Promise<Answer>;
  app.service.answers['POST /pins/toggle'] = async () => {
    const told = await answer();
    // Only a request that arrives flips the pin, so the lost first tap changes nothing.
    if (told !== 'unreachable') isPinned = !isPinned;
    return told === 'unreachable' ? told : { body: { pinned: isPinned } };
  };
  // A function, so that each search sees the pin as it is at that moment.
  app.service.answers['GET /pins'] = () => ({ body: { data: isPinned ? [pin] : [] } });
  await send(pinsApi.endpoints.getPins.initiate());
  const taps = [0, 1].map(() => send(pinsApi.endpoints.togglePin.initiate(pin)));
  flip();
  await Promise.all(taps);
  // Holds only if an even number of flips arrived: the second tap sent alone would have turned the
  // pin on.
  expect(isPinned).toBe(false);
});

// Shows where the two kinds part when the search fails: a new thing is sent again, at the risk of
// a double, but a flip is not, since it could undo itself.
describe('made again while the first is in doubt,', () => {
  const { getPins, togglePin } = pinsApi.endpoints;
  const pin = togglePin.initiate({ section: 'ebook', itemKey: 'b1', label: 'Polity' });
  const mark = { subTopicId: 's', text: 'wages', startOffset: 2, endOffset: 7, color: 'blue' };
  const highlight = booksApi.endpoints.createHighlight.initiate(mark as NewHighlight);

  // The change and its line, the list that tells, how that answers, and how often the change is then sent.
  test.each<[string, unknown, string, string, Answer, times: number]>([
    ['a pin isn’t taken off', pin, 'POST /pins/toggle', 'GET /pins', { status: 500 }, 1],
    [
      'a highlight is made',
      highlight,
      'POST /books/highlights',
      'GET /books/highlights',
      silence,
      2,
    ],
  ])('%s', async (_, change, line, list, answer, times) => {
    app.service.answers['GET /pins'] = { body: { data: [] } };
    await send(getPins.initiate());
    // With the list out of reach as well, the first press stays in doubt and its search is kept
    // for the second.
    Object.assign(app.service.answers, { [line]: 'unreachable', [list]: 'unreachable' });
    await send(change);
    Object.assign(app.service.answers, { [line]: {}, [list]: answer });
    // The pin's second press ends with the failed search and reports an error, while the
    // highlight's goes on to send and succeeds.
    expect((await inTheEnd(send(change))).error === undefined).toBe(times === 2);
    expect(app.service.count(line)).toBe(times);
  });
});
