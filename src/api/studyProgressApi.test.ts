/*
 * Runs the study progress ticks against a fake service that keeps its own list of studied
 * subjects, and compares that list with what the app shows. The helpers swap the service's answers
 * to play a lost connection, a refusal or a slow reply, and restart the app on what the phone has
 * stored. Since a toggle flips whatever the service holds, sending one twice would undo it, and
 * many tests watch for just that. Each test starts with Polity and History ticked.
 */
import { emptyQueue } from '../../jest/emptyQueue';
import { fakeService } from '../../jest/fakeService';
import { startStore } from '../app/startStore';
import { createStore, type AppStore } from '../app/store';
import { currentDialog, dialog } from '../core/dialog';
import { kv, storage } from '../core/kv';
import { getQueueLength } from '../core/offline/queueStore';
import { replayQueue } from '../core/offline/writeQueue';
import { baseApi } from '../core/requests/baseApi';
import { setUser } from '../core/session/authSlice';
import { studyProgressApi } from './studyProgressApi';

// The connectivity poll would keep the test running for ever.
jest.mock('../core/offline/connectivity', () => ({
  ...jest.requireActual<object>('../core/offline/connectivity'),
  initConnectivity: () => {},
}));

const LIST = 'GET /study-progress';
const TOGGLE = 'POST /study-progress/toggle';
const MARK = 'POST /study-progress/mark';
const { getStudyProgress, toggleStudyProgress, markStudyProgress } = studyProgressApi.endpoints;

let store: AppStore;
let service: ReturnType<typeof fakeService>;
/** The subjects that the service holds as studied. */
let studied: string[];

const pause = (ms = 5) => new Promise((resolve) => setTimeout(resolve, ms));
const mark = (mainTopic: string) => ({ level: 'subject' as const, mainTopic });

/**
 * Reads the subjects when it is asked, so a list already answered doesn't follow later changes.
 */
const answerList = () => ({
  body: { success: true, data: studied.map((name) => ({ ...mark(name), topic: null })) },
});
/**
 * A flip as the service does it: a stored name is removed, an unknown one is added at the end.
 * From Polity and History, flipping Polity leaves History; flipping Economy then gives History,
 * Economy.
 */
async function answerFlip(request: Request) {
  const { mainTopic } = await request.json();
  const others = studied.filter((name) => name !== mainTopic);
  studied = others.length < studied.length ? others : [...studied, mainTopic];
  return { body: { success: true } };
}

/** Answers a line as the service would now, but holds the answers back until the returned function is called. */
function holdBack(line: string) {
  const answer = service.answers[line]!;
  const letGo: (() => void)[] = [];
  service.answers[line] = async (request) => {
    // The service acts at once and just its reply is late. A held list therefore shows the
    // subjects as they were when it was asked for.
    const held = typeof answer === 'function' ? await answer(request) : answer;
    await new Promise<void>((resolve) => letGo.push(resolve));
    return held;
  };
  return async () => {
    service.answers[line] = answer;
    // Lets the newest go first, so replies arrive in the reverse order of their requests; the
    // pause lets the app take in one before the next. A second call is harmless, as a settled
    // promise ignores it.
    for (const go of letGo.reverse()) {
      go();
      await pause();
    }
    await pause();
  };
}

const openScreen = () =>
  store.dispatch(getStudyProgress.initiate(undefined, { forceRefetch: true }));
const flip = (name: string) => store.dispatch(toggleStudyProgress.initiate(mark(name)));
const ticks = () =>
  getStudyProgress
    .select()(store.getState())
    .data?.data?.map(({ mainTopic }) => mainTopic)
    .join(' ');

/**
 * Leaves the answer for the signed-in user alone, so a restart offline still finds who it is.
 */
const goOffline = () =>
  Object.assign(service.answers, {
    [LIST]: 'unreachable',
    [TOGGLE]: 'unreachable',
    [MARK]: 'unreachable',
  });
async function answerMark(request: Request) {
  const { mainTopic } = await request.json();
  // Unlike a flip, a mark can be repeated: the set keeps one copy of each name, and nothing is
  // removed.
  studied = [...new Set([...studied, mainTopic])];
  return { body: { success: true } };
}
const goOnline = () =>
  Object.assign(service.answers, {
    [LIST]: answerList,
    [TOGGLE]: answerFlip,
    [MARK]: answerMark,
  });

async function closeStore() {
  // Waits for what a start does after the first paint: it would otherwise set timers after the store is closed.
  await pause(20);
  store.dispatch(baseApi.util.resetApiState());
}

/** A new run of the app, which knows only what the phone has stored. */
async function restart() {
  // The old store is closed first, so that two don't work on the same storage.
  await closeStore();
  store = createStore();
  startStore(store);
}

// Storage is cleared and the user written before the store is made, so each test starts signed in
// and without ticks left by the one before. The mark request has no answer here: tests that need
// one set it.
beforeEach(async () => {
  storage.clearAll();
  kv.setJSON('cv_auth_user', { _id: 'a' });
  studied = ['Polity', 'History'];
  const me = { body: { user: { _id: 'a' }, accessToken: 't' } };
  service = fakeService({ 'GET /auth/me': me, [LIST]: answerList, [TOGGLE]: answerFlip });
  store = createStore();
  startStore(store);
  await openScreen();
});

afterEach(async () => {
  dialog.close();
  // Changes still waiting would otherwise be sent in the next test.
  emptyQueue();
  await closeStore();
  // The store tells its subscribers in the next frame.
  await pause(20);
});

test('a tick shows at once; refused, it alone is rolled back', async () => {
  const release = holdBack(TOGGLE);
  const flips = [flip('Polity'), flip('Economy')];
  expect(ticks()).toBe('History Economy');
  await release();
  await Promise.all(flips);

  service.answers[TOGGLE] = { status: 400 };
  const refuse = holdBack(TOGGLE);
  // Art is added and Economy taken off, so the refusal has to undo one change of each kind.
  void flip('Art');
  void flip('Economy');
  await pause();
  // The two held requests keep their refusal, while Polity's flip gets through before they are
  // answered.
  service.answers[TOGGLE] = answerFlip;
  const taken = flip('Polity');
  expect(ticks()).toBe('History Art Polity');
  await taken;
  await refuse();
  // Art is gone and Economy is back in its old place, but Polity, ticked in between, stays:
  // putting back the whole earlier list would have lost it.
  expect(ticks()).toBe('History Economy Polity');
  expect(studied.join(' ')).toBe('History Economy Polity');
});

test.each<[string, (request: Request) => Promise<unknown>]>([
  ['is answered', answerFlip],
  ['is refused', async () => ({ status: 400 })],
  ['is lost', async () => 'unreachable'],
  ['arrives, but gets no answer', (request) => answerFlip(request).then(() => 'unreachable')],
])('two quick taps on one tick leave it as it was, also if the first %s', async (_, answer) => {
  goOnline();
  service.answers[TOGGLE] = async (request) => {
    // Puts the normal answer back first, so the special one applies to a single request.
    service.answers[TOGGLE] = answerFlip;
    await pause();
    return answer(request) as ReturnType<typeof answerFlip>;
  };
  await Promise.all([flip('Economy'), flip('Economy')]);
  await replayQueue();
  // The second tap can't be sent as a blind flip. Had the first been refused, that flip would add
  // Economy instead of leaving it off.
  expect([ticks(), studied.join(' ')]).toEqual(['Polity History', 'Polity History']);
});

test.each([
  ['left before the tick and comes before its answer', true, true],
  ['left before the tick and comes after its answer', true, false],
  ['left during the tick and comes before its answer', false, true],
  ['left during the tick and comes after its answer', false, false],
])('a slow list that %s takes no tick away', async (_case, isFirst, listComesFirst) => {
  const releaseList = holdBack(LIST);
  if (isFirst) void openScreen();
  await pause();
  // The service takes the tick only after it has read the list.
  service.answers[TOGGLE] = async (request) => {
    await pause(20);
    return answerFlip(request);
  };
  const flipped = flip('Economy');
  if (!isFirst) void openScreen();
  await pause();
  if (listComesFirst) await releaseList();
  // The held list was read without Economy in all four cases, so showing it as it came would take
  // the tick away.
  expect(ticks()).toBe('Polity History Economy');
  await flipped;
  await releaseList();
  expect(ticks()).toBe('Polity History Economy');
});

test.each([
  ['with a connection', goOnline, 'POLITY &amp; LAW ', 'POLITY & LAW'],
  ['without one', goOffline, 'Public\u00a0health', 'Public health'],
])('a corrected title keeps its tick, taken back as stored, %s', async (_, go, old, title) => {
  // Ticked again after the correction, it is stored twice.
  studied = [old, title, 'History'];
  // Loads the list while the service can still be reached, as the tap needs the stored spellings.
  await openScreen();
  go();
  await flip(title);
  expect(ticks()).toBe('History');
  goOnline();
  await replayQueue();
  // The fake service removes exact names only. A flip of the corrected title alone would leave the
  // old spelling stored.
  expect(studied.join()).toBe('History');
});

test('a mark is added once, and never takes a tick away', async () => {
  // Says yes without storing anything, so Economy can't come from the service's list.
  service.answers[MARK] = { body: { success: true } };
  for (const name of ['Polity', 'Economy', 'Economy']) {
    await store.dispatch(markStudyProgress.initiate(mark(name)));
  }
  expect(ticks()).toBe('Polity History Economy');
  service.answers[MARK] = 'unreachable';
  await store.dispatch(markStudyProgress.initiate(mark('Art')));
  // Art is missing: a mark that doesn't get through isn't shown, whereas a toggle made offline is.
  expect(ticks()).toBe('Polity History Economy');
});

test('ticks made offline stay on each next screen and start, and reach the service once', async () => {
  goOffline();
  await flip('Economy');
  await flip('Polity');
  // Opened twice, since laying the waiting flips over a list that already has them would turn them
  // back. The restarts below are repeated for the same reason.
  for (let screen = 0; screen < 2; screen++) {
    await openScreen();
    expect(ticks()).toBe('History Economy');
  }
  for (let start = 0; start < 2; start++) {
    await restart();
    expect(ticks()).toBe('History Economy');
    await openScreen();
    expect(ticks()).toBe('History Economy');
  }

  // The list is back before the waiting ticks are sent.
  service.answers[LIST] = answerList;
  await openScreen();
  expect(ticks()).toBe('History Economy');
  await restart();
  expect(ticks()).toBe('History Economy');

  goOnline();
  await replayQueue();
  await pause(20);
  expect(getQueueLength()).toBe(0);
  expect(studied).toEqual(['History', 'Economy']);
  // Offline again with an empty queue, the ticks can come just from the stored list, which must
  // have taken them over.
  goOffline();
  await restart();
  await openScreen();
  expect(ticks()).toBe('History Economy');
});

test.each(['Economy', 'Polity'])(
  'a tap on %s counts once, though the answer is lost',
  async (name) => {
    // One name is added and the other removed, so the lost answer is tried in both directions.
    const wanted = name === 'Economy' ? 'Polity History Economy' : 'History';
    service.answers[TOGGLE] = async (request) => {
      // The flip is carried out before the connection fails. Were the queue to send it again, the
      // tick would be undone.
      await answerFlip(request);
      return 'unreachable' as const;
    };
    await flip(name);
    expect(studied.join(' ')).toBe(wanted);
    await openScreen();
    expect(ticks()).toBe(wanted);

    goOnline();
    await replayQueue();
    await pause(20);
    expect(getQueueLength()).toBe(0);
    expect(studied.join(' ')).toBe(wanted);
  },
);

test('a saved tick is there at an offline start, although the list wasn’t refetched', async () => {
  await flip('Economy');
  await pause();
  goOffline();
  await restart();
  expect(ticks()).toBe('Polity History Economy');
  await openScreen();
  expect(ticks()).toBe('Polity History Economy');
});

test('a late answer to one user’s tick doesn’t change the next user’s list', async () => {
  const release = holdBack(TOGGLE);
  const flipped = flip('Economy');
  // Lets the request reach the service before the user changes.
  await pause();
  store.dispatch(setUser({ _id: 'b' }));
  // The held flip has already worked on the first user's subjects, so it can't touch this list.
  // Whatever Economy shows up later would come from the app.
  studied = ['Polity'];
  await openScreen();
  await release();
  await flipped;
  expect(ticks()).toBe('Polity');
  // The stored list is checked as well, not just the one in memory.
  await restart();
  expect(ticks()).toBe('Polity');
});

test('a queued tick stays once it is sent, although the list can’t be refetched', async () => {
  goOffline();
  await flip('Economy');
  // Just the mark gets through, while toggles and lists stay unreachable. So a tick added offline
  // is sent as a mark, and the screen has to keep it after it has left the queue.
  service.answers[MARK] = answerMark;
  await replayQueue();
  expect(studied).toContain('Economy');
  await openScreen();
  expect(ticks()).toBe('Polity History Economy');
});

test('a waiting tick that is refused in the end is rolled back, and the user is told', async () => {
  goOffline();
  await flip('Economy');
  // As long as the tick is merely waiting, nothing is said.
  expect(currentDialog()).toBeNull();
  goOnline();
  // Set after going online, which would put the normal answer back.
  service.answers[MARK] = { status: 422 };
  await replayQueue();
  expect(currentDialog()?.message).toContain('“Economy” stays as it was.');
  await openScreen();
  expect(ticks()).toBe('Polity History');
});
