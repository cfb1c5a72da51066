/*
 * Runs the real queue, store, session and connectivity modules against a mocked executor, which
 * stands for the service. A test queues writes, lets replayQueue or a timer send them, and then
 * compares what the executor received with what is still stored. The modules keep state, so they
 * are loaded anew before each test, while the executor mock is shared and reset. Time is fake:
 * retries and postponed writes move on only when a test lets time pass.
 */
import type { RequestDescriptor } from '../requests/describeRequest';
import type { AuthUser } from '../session/authSlice';
import type { OfflineQueueEntry } from './queueStore';

// The platform reports nothing and its onChange never calls back, so tests switch the connection
// through noteRequestFailure and noteRequestSuccess.
jest.mock('../../platform/networkState', () => ({
  networkState: { getState: async () => null, onChange: () => () => {} },
}));

/** What another tab of the browser does before it is this one's turn. */
let mockOtherTab = () => {};
// Jest lifts this call above the imports and lets the factory use an outside variable only if its
// name starts with "mock". The variable is read at each call, so a test can replace it later.
jest.mock('../../platform/inOneTab', () => ({
  inOneTab(task: () => Promise<void>) {
    // Comes before the task, so that the run finds the store as the other tab left it.
    mockOtherTab();
    return task();
  },
}));

let queue: typeof import('./writeQueue') & typeof import('./queueStore');
let monitor: typeof import('./connectivity');
let session: typeof import('../session/session');
let storage: typeof import('../kv').storage;

const SAVE = '/quiz/save-attempts-batch';
const DONE = { data: { success: true } };
const DOWN = { error: { status: 503 } };
const execute = jest.fn<ReturnType<import('./writeQueue').ReplayExecutor>, [OfflineQueueEntry]>();

const write = (body: unknown, url = '/study-progress/toggle'): RequestDescriptor => ({
  url,
  method: 'POST',
  body,
});
const enqueue = (...bodies: unknown[]) => bodies.map((body) => queue.enqueueMutation(write(body)));
const sent = () => execute.mock.calls.map(([entry]) => entry.body);
/**
 * Reads the stored text itself and so sees the writes of all users and exams, whereas
 * getQueueLength counts those of the current one.
 */
const waiting = () =>
  (JSON.parse(storage.getString('offline.queue.v1') ?? '[]') as OfflineQueueEntry[]).map(
    (entry) => entry.body,
  );
const signIn = (id: string, dataName = 'cvn_content') => {
  const user = id ? { _id: id, selectedExam: { dataName } } : null;
  storage.set('cv_auth_user', JSON.stringify(user));
  session.attachSession(() => ({ user: user as AuthUser | null, token: null }));
  // Last, so that the queue meets the new user and exam both in the store and in the session.
  queue.followSession();
};
/**
 * The async variant also lets promises settle between timers, which a replay needs to get from one
 * write to the next.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

async function goOffline() {
  // Any request made to check the connection has to fail too, or the app would count as online
  // again.
  globalThis.fetch = () => Promise.reject(new TypeError('Network request failed'));
  monitor.noteRequestFailure();
  await pass(1_200);
  expect(monitor.isOnline()).toBe(false);
}

beforeEach(async () => {
  jest.useFakeTimers();
  // Modules loaded after this share one new registry: the storage imported here is the one the
  // queue writes to, so tests can read it and spy on it.
  jest.resetModules();
  ({ storage } = await import('../kv'));
  monitor = await import('./connectivity');
  session = await import('../session/session');
  queue = { ...(await import('./writeQueue')), ...(await import('./queueStore')) };
  // A reset also drops one-time answers that an earlier test left unused, which a mere clear would
  // keep.
  execute.mockReset().mockResolvedValue(DONE);
  queue.registerReplayExecutor(execute);
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each([
  ['POST', '/study-progress/toggle?from=home', true],
  ['POST', '/quiz/games/challenge/AB12/result', true],
  ['POST', '/quiz/games/challenge', false],
  ['PUT', '/quiz/games/progress', false],
  ['GET', '/quiz/games/progress', false],
])('%s %s is queueable: %s', (method, url, expected) => {
  // The query string doesn't matter, but the start of a path isn't enough: a challenge's result
  // can be queued, the challenge itself can't.
  expect(queue.isQueueableWrite({ method, url })).toBe(expected);
});

test('whether a write is taken or refused, the next one follows', async () => {
  const settled = jest.fn();
  queue.registerOnReplaySettled(settled);
  execute.mockResolvedValueOnce({ error: { status: 409 } });
  enqueue({ mainTopic: 'a' }, { mainTopic: 'b' });
  await queue.replayQueue();
  expect(sent()).toEqual([{ mainTopic: 'a' }, { mainTopic: 'b' }]);
  expect(waiting()).toEqual([]);
  // The refused write has left the queue as well, and the listener gets it in its list, so that
  // its effect can be undone.
  expect(settled.mock.calls).toMatchObject([[1, [{ body: { mainTopic: 'a' } }]]]);
});

test('a postponed write is overtaken by all but writes about the same thing', async () => {
  execute.mockResolvedValueOnce({ error: { status: 500 } });
  const [polity, history] = [{ mainTopic: 'Polity' }, { mainTopic: 'History' }];
  enqueue(polity, history, polity);
  await queue.replayQueue();
  // The second Polity write is held back although it was never refused: sent now, it would arrive
  // before the postponed first one.
  expect(sent()).toEqual([polity, history]);
  expect(queue.wouldOvertake(write(polity))).toBe(true);
  expect(queue.wouldOvertake(write(history))).toBe(false);
  await pass(11_000);
  expect(sent()).toEqual([polity, history, polity, polity]);
  expect(waiting()).toEqual([]);
});

test('a service that refuses everything is not asked for everything at once', async () => {
  execute.mockResolvedValue({ error: { status: 403 } });
  const bodies = Array.from({ length: 20 }, (_, i) => ({ attempts: [i] }));
  for (const body of bodies) queue.enqueueMutation(write(body, SAVE));
  await queue.replayQueue();
  // Five refusals end the run, so at least 15 of the 20 batches haven't been tried.
  expect(sent()).toHaveLength(5);
  execute.mockResolvedValue(DONE);
  await pass(20_000);
  expect(waiting()).toEqual([]);
});

test('one bad answer holds up no other', async () => {
  execute.mockImplementation(async ({ body }) => {
    const { attempts } = body as { attempts: number[] };
    return attempts.includes(7) ? { error: { status: 500 } } : DONE;
  });
  queue.enqueueMutation(write({ attempts: [5, 6, 7, 8, 9] }, SAVE));
  await queue.replayQueue();
  await pass(60_000);
  // Each batch with a 7 in it fails and is divided further, until 7 is alone and the other four
  // are taken. The empty bookmarkOps wasn't in the body as queued.
  expect(waiting()).toEqual([{ attempts: [7], bookmarkOps: [] }]);
});

test('the halves of a refused batch stay before what was answered after it', async () => {
  execute.mockResolvedValueOnce({ error: { status: 413 } });
  for (const attempts of [[1, 2, 3, 4], [5]]) queue.enqueueMutation(write({ attempts }, SAVE));
  await queue.replayQueue();
  const answers = sent().map((body) => (body as { attempts: number[] }).attempts);
  // The halves take the place of the batch in the queue; added at its end, they would come after
  // 5.
  expect(answers).toEqual([[1, 2, 3, 4], [1, 2], [3, 4], [5]]);
});

test('the time at which a write was sent is kept until its answer, whatever is sent meanwhile', async () => {
  const [polity, history] = [{ mainTopic: 'Polity' }, { mainTopic: 'History' }];
  const left: unknown[] = [];
  execute.mockImplementation(async (entry) => {
    if ((entry.body as typeof history).mainTopic === 'History') {
      // Noted before noteSent runs, so the first value is undefined and later ones show what the
      // queue has kept.
      left.push(entry.sentAt);
      // Only the first attempt sends the write; later ones fail while asking whether it has arrived.
      if (left.length === 1) queue.noteSent(entry);
      return DOWN;
    }
    queue.noteSent(entry);
    return { error: { status: 500 } };
  });
  enqueue(polity, history);
  const sentAt = Date.now();
  await queue.replayQueue();
  await pass(30_000);
  // Polity is postponed by its 500, so the second run sends History alone; the third sends both.
  // Polity is marked as sent anew in between, which must not touch the time kept for History.
  expect(sent()).toEqual([polity, history, history, polity, history]);
  expect(left).toEqual([undefined, sentAt, sentAt]);
});

test.each([
  ['has sent isn’t sent', [], [], []],
  ['was refused is postponed', [{ refusals: 1 }], [], ['a']],
  ['got no answer for is sent', [{ sentAt: 1 }], ['a'], ['a']],
])('what another tab %s here, too', async (_, left, sentAtOnce, sentInTheEnd) => {
  const settled = jest.fn();
  queue.registerOnReplaySettled(settled);
  enqueue('a');
  mockOtherTab = () => {
    const [entry] = queue.readAll();
    // Written past the queue's own functions, as another tab would do it, so the queue must notice
    // the changed text by itself.
    storage.set('offline.queue.v1', JSON.stringify(left.map((one) => ({ ...entry, ...one }))));
  };
  await queue.replayQueue();
  // Nothing else resets this variable: later runs and later tests would get their queue rewritten
  // too.
  mockOtherTab = () => {};
  expect(sent()).toEqual(sentAtOnce);
  // Holds even where this tab sent nothing, since the other tab's sending has changed the data as
  // well.
  expect(settled).toHaveBeenCalledTimes(1);
  await pass(10_001);
  expect(sent()).toEqual(sentInTheEnd);
});

test('a postponed write doesn’t make all screens refetch at every other write', async () => {
  execute.mockResolvedValueOnce({ error: { status: 500 } });
  enqueue({ mainTopic: 'a' });
  await queue.replayQueue();
  const settled = jest.fn();
  queue.registerOnReplaySettled(settled);
  // The one write left is postponed and not yet due, so there is no run that could settle.
  await queue.replayIfDue();
  expect(settled).not.toHaveBeenCalled();
});

test.each([
  ['a gateway answers', () => Promise.resolve(DOWN)],
  ['it is cut off', () => Promise.resolve({ error: { status: 'FETCH_ERROR', error: 'Aborted' } })],
  ['it cannot be sent', () => Promise.reject(new Error('No session'))],
])('when %s, the write stays first and is tried again later', async (_, answer) => {
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
  // The answer is passed as a function, so the rejected promise arises only when the write is
  // sent, with someone there to handle it.
  execute.mockResolvedValueOnce(DONE).mockImplementationOnce(answer);
  enqueue('a', 'b', 'c');
  await queue.replayQueue();
  // Without a verdict on b the run stops: c isn't tried, and b keeps its place before it.
  expect(sent()).toEqual(['a', 'b']);
  expect(waiting()).toEqual(['b', 'c']);
  expect(queue.isSyncing()).toBe(false);
  await pass(5_000);
  expect(sent()).toEqual(['a', 'b', 'b', 'c']);
  expect(waiting()).toEqual([]);
  logged.mockRestore();
});

test('a write that got no answer once is soon resent by itself', async () => {
  enqueue('a');
  // Nobody calls replayQueue here; queueing the write is enough to start the first pause of 5
  // seconds.
  await pass(5_000);
  expect(sent()).toEqual(['a']);
  expect(waiting()).toEqual([]);
});

test('retries grow rarer, stop while offline, and start again once back online', async () => {
  enqueue('a');
  const start = Date.now();
  const times: number[] = [];
  execute.mockImplementation(async () => {
    times.push((Date.now() - start) / 1000);
    return DOWN;
  });
  await queue.replayQueue();
  await pass(305_000);
  // The pauses are 5, 15, 45, 120 and 120 seconds: each is three times the last, but 3 * 45 = 135
  // is cut to 120.
  expect(times).toEqual([0, 5, 20, 65, 185, 305]);

  await goOffline();
  await pass(600_000);
  await queue.replayQueue();
  expect(times).toHaveLength(6);

  monitor.noteRequestSuccess();
  monitor.noteRequestSuccess();
  await pass(0);
  expect(times).toHaveLength(7);
  await pass(5_000);
  // Coming back online sends at once and resets the pause, so the next attempt follows after 5
  // seconds instead of 120.
  expect(times).toHaveLength(8);
});

test('offline, a new write doesn’t make all screens refetch', async () => {
  const settled = jest.fn();
  queue.registerOnReplaySettled(settled);
  await goOffline();
  enqueue('a');
  await queue.replayQueue();
  expect(settled).not.toHaveBeenCalled();
});

test('a long queue isn’t parsed at every look', () => {
  signIn('a');
  enqueue(...Array.from({ length: 100 }, String));
  const parse = jest.spyOn(JSON, 'parse');
  for (let i = 0; i < 10; i++) queue.getQueueLength();
  // Taken before mockRestore, which empties the list of calls. The limit of 15 allows one parse at
  // each of the ten looks, but not two.
  const { length } = parse.mock.calls;
  parse.mockRestore();
  expect(length).toBeLessThan(15);
});

describe('when the session has ended', () => {
  beforeEach(async () => {
    signIn('a');
    enqueue('a1', 'a2');
    execute.mockResolvedValueOnce({ error: { status: 401 } });
    await queue.replayQueue();
    // A 401 says nothing about the write itself: a1 stays queued, and the run ends before a2.
    expect(sent()).toEqual(['a1']);
    // Clears the calls but keeps DONE as the answer, so the tests below count from zero.
    execute.mockClear();
    signIn('');
    expect(queue.getQueueLength()).toBe(0);
    expect(waiting()).toEqual(['a1', 'a2']);
  });

  test('writes wait for the next sign-in of their user, whoever is there in between', async () => {
    signIn('b');
    await pass(0);
    expect([sent(), queue.getQueueLength()]).toEqual([[], 0]);
    signIn('a');
    await pass(0);
    expect(sent()).toEqual(['a1', 'a2']);
    expect(waiting()).toEqual([]);
  });

  test('they wait on while their user is in another exam', async () => {
    // The user is the same, but the writes carry the exam they were made in, and that must match
    // too.
    signIn('a', 'other');
    await pass(0);
    expect(sent()).toEqual([]);
    signIn('a');
    await pass(0);
    expect(sent()).toEqual(['a1', 'a2']);
  });
});

describe('while a write is on its way', () => {
  let answer: (result: typeof DONE) => void;
  let replay: Promise<void>;

  function startReplay() {
    // The tests call answer right after startReplay, so replayQueue must reach the executor before
    // it first waits. That is why the mocked inOneTab runs its task at once.
    execute.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
    replay = queue.replayQueue();
    expect(queue.isSyncing()).toBe(true);
  }

  test('later writes join the run, and whoever asks for a second one waits for it', async () => {
    enqueue('a');
    startReplay();
    enqueue('b');
    const second = queue.replayQueue();
    answer(DONE);
    // The second call returns the wait for the running replay; b is sent by that same run, not by
    // another.
    await second;
    expect(sent()).toEqual(['a', 'b']);
    expect(waiting()).toEqual([]);
  });

  test('a change of user leaves the rest for whoever wrote it', async () => {
    signIn('a');
    enqueue('a1', 'a2');
    startReplay();
    signIn('');
    enqueue('guest');
    answer(DONE);
    await replay;
    // The run goes on after the change, but picks its next write for whoever is there now: a2 is
    // passed over, the guest's is sent.
    expect(sent()).toEqual(['a1', 'guest']);
    expect(waiting()).toEqual(['a2']);
  });

  test('nobody else hears of what was refused, and its owner does in the end', async () => {
    const told: unknown[] = [];
    queue.registerOnReplaySettled((_, rolledBack) =>
      told.push(...rolledBack.map((entry) => entry.body)),
    );
    const refusal = { error: { status: 400 } };
    signIn('a');
    enqueue({ mainTopic: 'a1' }, { mainTopic: 'a2' });
    // One-time answers are used in order: a1 is refused at once, and a2 gets the open promise that
    // startReplay adds.
    execute.mockResolvedValueOnce(refusal);
    startReplay();
    await pass(0);
    signIn('b');
    answer(refusal as never);
    await replay;
    // Even a1, refused before b signed in, is still stored: dropped now, it would be gone without
    // its owner hearing of it.
    expect([told, waiting()]).toEqual([[], [{ mainTopic: 'a1' }, { mainTopic: 'a2' }]]);
    execute.mockResolvedValue(refusal);
    signIn('a');
    await pass(0);
    expect([told, waiting()]).toEqual([[{ mainTopic: 'a1' }, { mainTopic: 'a2' }], []]);
  });

  test('a long queue loses none, and the next one is not taken for the sent one', async () => {
    const bodies = Array.from({ length: 500 }, (_, i) => i);
    enqueue(...bodies);
    startReplay();
    enqueue('last');
    // The write on its way still counts until its answer: 500 and the new one.
    expect(queue.getQueueLength()).toBe(501);
    answer(DONE);
    await replay;
    expect(sent()).toEqual([...bodies, 'last']);
  });

  test('going offline ends the run after it', async () => {
    enqueue('a', 'b');
    startReplay();
    await goOffline();
    answer(DONE);
    await replay;
    expect(waiting()).toEqual(['b']);
  });
});

describe('in a full store', () => {
  const room = 350;
  const fill = (key: string, length: number) => storage.set(key, 'x'.repeat(length));

  beforeEach(() => {
    // Bound before the spy replaces it, or the mock would call itself without end.
    const set = storage.set.bind(storage);
    jest.spyOn(storage, 'set').mockImplementation((key, value) => {
      const others = storage.getAllKeys().filter((other) => other !== key);
      const texts = [...others.map((other) => storage.getString(other)), value];
      if (texts.join('').length > room) throw new Error('QuotaExceededError');
      set(key, value);
    });
  });

  test('writes push out stored answers, the saved content last and no more of it than they must', () => {
    fill('offline.cache.v1.a', 100);
    fill('offline.cache.v1.b', 100);
    fill('http.etag.v1.a', 100);
    // The 300 characters leave 50, too few for an entry. Removing the ETag text leaves 150, which
    // is enough, so the saved content stays.
    expect(enqueue('a')).toEqual([true]);
    expect(storage.getAllKeys().sort()).toEqual([
      'offline.cache.v1.a',
      'offline.cache.v1.b',
      'offline.queue.v1',
    ]);
    expect(enqueue('b')).toEqual([true]);
    // Two entries need more than 150 characters, so one of the two saved answers goes and the
    // other stays beside the queue.
    expect(storage.getAllKeys()).toHaveLength(2);
    expect(waiting()).toEqual(['a', 'b']);
  });

  test('a write that finds no room is not reported as kept', () => {
    enqueue('a');
    // This key has neither prefix of stored answers, so nothing may be deleted to make room for b.
    // The failed write leaves the earlier text with a in place.
    fill('test.notes', 200);
    expect(enqueue('b')).toEqual([false]);
    expect(waiting()).toEqual(['a']);
  });
});
