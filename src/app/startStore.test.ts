/*
 * Runs the app's start against a fake service and a fake phone, and checks what is shown, sent and
 * kept. Storage and the service's answers are prepared first, then the store is created, and only
 * then is it started, because the start restores saved answers at once and its last step sends the
 * queue. The tests share the storage and the variable that holds the store. Timing is checked
 * either with short real waits or with fake timers that are moved just past a limit.
 */
import { waitFor } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { fakeAppState } from '../../jest/appState';
import { emptyQueue } from '../../jest/emptyQueue';
import { phone } from '../../jest/fakeNotifications';
import { fakeService } from '../../jest/fakeService';
import { authApi } from '../api/authApi';
import { notificationApi } from '../api/notificationApi';
import { pinsApi } from '../api/pinsApi';
import { questionsApi } from '../api/questionsApi';
import { studyProgressApi } from '../api/studyProgressApi';
import { kv, storage } from '../core/kv';
import { isOnline } from '../core/offline/connectivity';
import { getQueueLength, readAll } from '../core/offline/queueStore';
import { enqueueMutation } from '../core/offline/writeQueue';
import { baseApi } from '../core/requests/baseApi';
import { saveQuerySnapshot, setSnapshotOwner } from '../core/requests/querySnapshots';
import { bumpExamEpoch, logout, setCredentials } from '../core/session/authSlice';
import { hydrateQuerySnapshots } from './restoredAnswers';
import { clearContentCaches } from '../core/contentReset';
import { sendQueuedWrite } from './sendQueuedWrite';
import { startStore } from './startStore';
import { createStore, type AppStore } from './store';

jest.mock('../platform/notifications', () => jest.requireActual('../../jest/fakeNotifications'));
// The connectivity poll would keep the test running forever.
jest.mock('../core/offline/connectivity', () => ({
  ...jest.requireActual<object>('../core/offline/connectivity'),
  initConnectivity: () => {},
}));

const DATA_NAME = 'cvn_content';
/**
 * Two trees differ only in their topic, so a test can tell the restored answer from the one that
 * the service gave.
 */
const tree = (mainTopic: string) => ({
  dataName: DATA_NAME,
  categories: { subject: [{ mainTopic }], exam: [] },
});
const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Never answers. The abort has no reason, as on a phone. */
const silence = ({ signal }: Request) =>
  new Promise<never>((_, reject) => {
    // The abort is the only way out of this promise, so the caller's own time limit decides how
    // long a request hangs.
    signal.addEventListener('abort', () => reject(new DOMException('Aborted', 'AbortError')));
  });

/**
 * Assigned anew by each test, and shared so that the clean-up below reaches the store that the
 * test used.
 */
let store: AppStore;

beforeEach(() => {
  storage.clearAll();
  fakeAppState();
  // The store takes its user from storage, so this has to be there before a test creates one.
  // Without a user, the start restores no answers.
  kv.setJSON('cv_auth_user', { _id: 'a' });
  // Set before the save below. The start sets the same owner, from the stored user, before it
  // restores.
  setSnapshotOwner('a');
  saveQuerySnapshot('getCategories', DATA_NAME, tree('Old'));
});

afterEach(() => {
  // While a user is signed in, the app would keep asking for their exam.
  store.dispatch(logout());
  // Drops cached answers together with their subscriptions, so that nothing is polled or refetched
  // on behalf of a finished test.
  store.dispatch(baseApi.util.resetApiState());
});

test('a start shows restored answers, keeps them while queued writes are sent, and refetches them', async () => {
  const service = fakeService({
    'GET /auth/me': { body: { user: { _id: 'a' }, accessToken: 't' } },
    'GET /auth/categories': { body: tree('New') },
    'POST /study-progress/toggle': { body: { success: true } },
  });
  store = createStore();
  enqueueMutation({ url: '/study-progress/toggle', method: 'POST', body: { level: 'subject' } });
  const shown = () =>
    authApi.endpoints.getCategories.select(DATA_NAME)(store.getState()).data?.categories.subject;

  // Restoring is synchronous, so the old topic can be expected on the next line, before the
  // service has answered anything.
  startStore(store);
  expect(shown()).toEqual([{ mainTopic: 'Old' }]);
  await waitFor(() => expect(getQueueLength()).toBe(0));
  // The run of the queue refetches the categories among other data. The old answer has to stay
  // visible until the new one arrives.
  expect(shown()).toBeDefined();
  await wait(50);
  expect(shown()).toEqual([{ mainTopic: 'New' }]);
  expect(service.count('POST /study-progress/toggle')).toBe(1);
});

test('a chapter that was studied offline has its reminder once the next start has sent it', async () => {
  // One day ahead, so the reminder still lies in the future when it is scheduled.
  const nextRevisionAt = new Date(Date.now() + 86_400_000).toISOString();
  const upcoming = [{ subTopicId: 'chapter', nextRevisionAt }];
  fakeService({
    'GET /auth/me': { body: { user: { _id: 'a' }, accessToken: 't' } },
    'POST /revision-schedule/touch': { body: { success: true } },
    'GET /revision-schedule/due': { body: { data: { upcoming } } },
  });
  kv.set('pl-mistakes-reminder', '1');
  store = createStore();
  enqueueMutation({ url: '/revision-schedule/touch', method: 'POST', body: {} });
  startStore(store);
  // Nothing here reads the due list directly: the start sends the queued write, and the refresh
  // after that run reads the list for the reminders.
  await waitFor(() => expect([...phone.scheduled.keys()]).toEqual(['revision-chapter']));
});

test('a chapter ticked right before the app ended is ticked from the start', () => {
  fakeService({});
  const polity = { level: 'subject', mainTopic: 'Polity' };
  // The restored answer holds no ticks, so the Polity tick expected below can only come from the
  // unsent write.
  saveQuerySnapshot('getStudyProgress', undefined, { data: [] });
  const tick = { url: '/study-progress/toggle', body: { ...polity, isOn: true } };
  // A write that was stored but had not reached the queue. The start moves such writes into the
  // queue before it restores answers; in the other order, the restored list would lack the tick.
  kv.setJSON('pl-unsent-writes-v1', [{ ...tick, userId: 'a', dataName: DATA_NAME }]);
  store = createStore();
  startStore(store);
  const { data } = studyProgressApi.endpoints.getStudyProgress.select()(store.getState());
  expect(data).toMatchObject({ data: [polity] });
  // The test ends without waiting for the queue to be sent, so whatever is left is removed here.
  emptyQueue();
});

test('the first use of a restored answer refetches it, later ones only by the endpoint’s own rule', async () => {
  let isOutdated = false;
  authApi.enhanceEndpoints({ endpoints: { getCategories: { forceRefetch: () => isOutdated } } });
  const service = fakeService({ 'GET /auth/categories': { body: tree('New') } });
  store = createStore();
  // One snapshot was saved before the test, hence 1.
  expect(hydrateQuerySnapshots(store)).toBe(1);
  const use = () => store.dispatch(authApi.endpoints.getCategories.initiate(DATA_NAME));
  // This first use asks the service although forceRefetch returns false. The second is served from
  // the cache, so the count stays at 1 until the rule itself says that the answer is outdated.
  await use();
  expect((await use()).data).toEqual(tree('New'));
  expect(service.count('GET /auth/categories')).toBe(1);
  isOutdated = true;
  await use();
  expect(service.count('GET /auth/categories')).toBe(2);
  // The changed rule stays on the shared API object after this test, so the flag has to be left
  // false for the tests that follow.
  isOutdated = false;
});

test('snapshots saved after a change of exam are restored at the next start', async () => {
  fakeService({ 'GET /auth/me': { body: { user: { _id: 'a' }, accessToken: 't' } } });
  store = createStore();
  clearContentCaches();
  store.dispatch(bumpExamEpoch());
  // Replaces 'Old' from the set-up, and is saved after the caches were cleared. Finding 'Since' in
  // the second store shows that clearing doesn't block later saves.
  saveQuerySnapshot('getCategories', DATA_NAME, tree('Since'));
  store = createStore();
  startStore(store);
  const { data } = authApi.endpoints.getCategories.select(DATA_NAME)(store.getState());
  expect(data).toEqual(tree('Since'));
  // Lets the requests of this start finish before the clean-up signs the user out.
  await wait(50);
});

test('in a hidden browser tab, whose timers are slow, a write without an answer ends after a minute', async () => {
  jest.useFakeTimers();
  const start = setTimeout;
  const slow = jest.spyOn(globalThis, 'setTimeout');
  // Only timers of exactly one second are stretched to a minute, as a browser may do in a hidden
  // tab; other delays stay as they are.
  slow.mockImplementation((run, ms) => start(run, ms === 1_000 ? 60_000 : ms));
  const system = jest.replaceProperty(Platform, 'OS', 'web' as never);
  fakeAppState()('background');
  fakeService({ 'POST /revision-schedule/touch': silence });
  store = createStore();
  store.dispatch(setCredentials({ user: { _id: 'a' }, token: 't' }));

  const owner = { userId: 'a', dataName: DATA_NAME };
  const write = { ...owner, url: '/revision-schedule/touch', method: 'POST', at: 1 };
  const ended = jest.fn();
  void sendQueuedWrite(store, write).then(ended);
  // Leaves room for a single stretched second. A limit that counted twenty such ticks would take
  // 20 minutes here, and the write would still be open.
  await jest.advanceTimersByTimeAsync(61_000);
  system.restore();
  slow.mockRestore();
  jest.useRealTimers();
  // Checked after the patches are undone, so a failure here doesn't leave them in place for later
  // tests.
  expect(ended.mock.calls).toMatchObject([[{ error: { status: 'FETCH_ERROR' } }]]);
});

test('a sign-out that the service never heard of is repeated with the first connection', async () => {
  jest.useFakeTimers();
  // With no stored user, the start doesn't ask who is signed in. The only thing left over is the
  // mark of an unfinished sign-out.
  kv.delete('cv_auth_user');
  kv.set('pl-logout-pending-v1', '1');
  const service = fakeService({ 'POST /auth/logout': 'unreachable', 'GET /health': 'unreachable' });
  store = createStore();
  startStore(store);
  void store.dispatch(authApi.endpoints.getCurrentUser.initiate());
  await jest.advanceTimersByTimeAsync(2_000);
  expect(isOnline()).toBe(false);

  // The health check stays unreachable, so it can't be what reveals the connection. That is left
  // to the request for categories below.
  Object.assign(service.answers, {
    'POST /auth/logout': {},
    'GET /auth/categories': { body: tree('New') },
  });
  void store.dispatch(authApi.endpoints.getCategories.initiate(DATA_NAME));
  await jest.advanceTimersByTimeAsync(100);
  const asked = service.lines().filter((line) => /logout|me$/.test(line));
  // The first sign-out fails and the second gets through. The question about the user comes last,
  // and once: it was held back until the service had accepted the sign-out.
  expect(asked).toEqual(['POST /auth/logout', 'POST /auth/logout', 'GET /auth/me']);
  jest.useRealTimers();
});

describe('a start holds back what needs a token until the service has said who is signed in', () => {
  const { getUnreadCount } = notificationApi.endpoints;
  const TICK = '/study-progress/toggle';
  const TOGGLE = `POST ${TICK}`;
  const user = { _id: 'a' };
  type Answer = Parameters<typeof fakeService>[0][string];

  // Several of these tests end with writes still queued on purpose.
  afterEach(emptyQueue);

  /** Starts with queued writes, and sends a request that needs the session. */
  function start(me: Answer, writes: object[] = [{}]) {
    // Refuses a request without a token, so one that was sent too early would show up in the
    // service's list a second time.
    const personal = ({ headers }: Request) =>
      headers.get('authorization') ? { body: { success: true } } : { status: 401 };
    const service = fakeService({
      'GET /health': {},
      'GET /auth/me': me,
      'POST /auth/refresh': { body: { data: { accessToken: 't' } } },
      'GET /auth/categories': { body: tree('New') },
      'GET /notifications/unread-count': personal,
      [TOGGLE]: personal,
    });
    // Writes are queued between creating and starting the store, so the start finds them. The
    // unread count is returned unawaited, since some tests answer the session request only later.
    store = createStore();
    for (const body of writes) enqueueMutation({ url: TICK, method: 'POST', body });
    startStore(store);
    return { service, unread: store.dispatch(getUnreadCount.initiate()) };
  }

  test('nothing is refused and sent again, and public content doesn’t wait', async () => {
    let answer!: (me: object) => void;
    const { service, unread } = start(() => new Promise((resolve) => (answer = resolve)));
    await wait(50);
    // The tick and the unread count are both held back, while the refetch of the restored
    // categories has already gone out.
    expect(service.lines()).toEqual(['GET /auth/me', 'GET /auth/categories']);

    answer({ body: { user, accessToken: 't' } });
    expect((await unread).isSuccess).toBe(true);
    await wait(20);
    expect(getQueueLength()).toBe(0);
    // Sorted, because the order of these three doesn't matter. Each appears once, so none was
    // refused first. The study progress is refetched because a queued write was handled.
    expect(service.lines().slice(2).sort()).toEqual([
      'GET /notifications/unread-count',
      'GET /study-progress',
      TOGGLE,
    ]);
  });

  test('after a start without a connection the first deck is the user’s own, not a guest’s', async () => {
    const { service, unread } = start('unreachable');
    await unread;
    service.answers['GET /auth/me'] = { body: { user, accessToken: 't' } };
    service.answers['POST /quiz/questions'] = { body: { data: { subTopicData: [{ _id: 'q' }] } } };
    const asked = { collectionName: 'History', id: 's' };
    await store.dispatch(questionsApi.endpoints.getQuestionsById.initiate(asked));
    const decks = service.sent.filter(({ line }) => line === 'POST /quiz/questions');
    // A guest's deck would have null here. The single entry also shows that the deck wasn't first
    // dealt without a token and then again.
    expect(decks.map(({ headers }) => headers.get('authorization'))).toEqual(['Bearer t']);
    await wait(20);
  });

  test.each<[where: string, all: Answer, times: number]>([
    ['without a connection', 'unreachable', 0],
    ['behind a gateway without a service', { status: 503 }, 0],
    ['where only the user can’t be told', {}, 1],
  ])('%s, content is asked for so many times', async (_, all, times) => {
    // The user can't be told in any of the three rows; they differ in what the health check says.
    // Only when that succeeds is the unread count sent without a known user.
    const { service, unread } = start(all === 'unreachable' ? all : { status: 503 });
    service.answers['GET /health'] = all;
    await unread;
    expect(service.count('GET /notifications/unread-count')).toBe(times);
  });

  test('without any response, requests stop waiting after 20 s', async () => {
    jest.useFakeTimers();
    const { service, unread } = start(silence);
    // Every step that could follow is silent as well, so a limit that began anew for each request
    // would add up to more than 20 s.
    service.answers['GET /notifications/unread-count'] = silence;
    service.answers['POST /auth/refresh'] = silence;
    let isAnswered = false;
    void unread.then(() => (isAnswered = true));
    await jest.advanceTimersByTimeAsync(19_900);
    expect(isAnswered).toBe(false);
    await jest.advanceTimersByTimeAsync(200);
    expect(isAnswered).toBe(true);
    jest.useRealTimers();
  });

  test.each([
    ['somebody else who signs in', setCredentials({ user: { _id: 'b' }, token: 'b' }), 'Bearer b'],
    ['a guest', logout(), null],
  ])('%s doesn’t wait for what is said of the last user', async (_, action, token) => {
    let answer!: (me: object) => void;
    const { service } = start(() => new Promise((resolve) => (answer = resolve)));
    await wait(20);
    // The user changes while the question about 'a' is still open. The deck below must carry the
    // new user's token, or none for a guest.
    store.dispatch(action);
    service.answers['POST /quiz/questions'] = { body: { data: { subTopicData: [{ _id: 'q' }] } } };
    const asked = { collectionName: 'History', id: 's' };
    await store.dispatch(questionsApi.endpoints.getQuestionsById.initiate(asked));
    const [deck] = service.sent.filter(({ line }) => line === 'POST /quiz/questions');
    expect(deck?.headers.get('authorization')).toBe(token);

    // The late answer about 'a' must not sign that user in again, nor send their tick under
    // another session. The tick stays queued for 'a'.
    answer({ body: { user, accessToken: 't' } });
    await wait(20);
    expect(store.getState().auth.user?._id).not.toBe('a');
    expect(service.count(TOGGLE)).toBe(0);
    expect(readAll()).toMatchObject([{ userId: 'a' }]);
  });

  const exam = { country: 'in', exam: 'state', language: 'english', dataName: DATA_NAME };
  const other = { ...exam, language: 'hindi', dataName: 'other' };
  const named = (selectedExam: typeof exam): Answer => ({
    body: { user: { ...user, selectedExam }, accessToken: 't' },
  });
  const [FAILS, BUSY, ENDED] = [{ status: 500 }, { status: 503 }, { status: 401 }];

  const subject = (mainTopic: string) => ({ level: 'subject', mainTopic });

  // The answers in `first` are used up one by one, then `then` is repeated. With three BUSY and
  // named(exam), the fourth request is the first to learn the exam. `isSent` tells whether the
  // queued ticks may leave the phone.
  test.each<[what: string, first: Answer[], then: Answer, isSent: boolean]>([
    ['comes at once', [], named(exam), true],
    ['brings no token', [], { body: { user } }, true],
    ['names another exam, chosen elsewhere', [], named(other), false],
    ['breaks off once', ['unreachable'], named(exam), true],
    ['breaks off once, then names another exam', ['unreachable'], named(other), false],
    ['is a gateway’s for a while', [BUSY, BUSY, BUSY], named(exam), true],
    ['is a gateway’s, then names another exam', [BUSY, BUSY, BUSY], named(other), false],
    ['is a failure at first', [FAILS], named(exam), true],
    ['is a failure at first, then names another exam', [FAILS], named(other), false],
    ['is a failure each time', [], FAILS, false],
    ['never comes at first', [silence], named(exam), true],
    ['never comes at first, then names another exam', [silence], named(other), false],
    ['never comes', [], silence, false],
    ['says that the session has ended', [], ENDED, false],
  ])(
    'waiting ticks count once and for their own exam, and nothing hangs, if the answer %s',
    async (_, first, then, isSent) => {
      jest.useFakeTimers();
      // The ticks are queued under this exam, so an answer that names the other one must not
      // release them.
      kv.setJSON('cv_auth_user', { ...user, selectedExam: exam });
      const answers = [...first];
      const { service, unread } = start(
        (request) => {
          const answer = answers.shift() ?? then;
          return typeof answer === 'function' ? answer(request) : answer;
        },
        [
          { ...subject('Polity'), isOn: true },
          { ...subject('History'), isOn: false },
        ],
      );
      // The other exam has no ticks to take back.
      const ticks = isSent ? [subject('History')] : [];
      // The service has History ticked and Polity not, the reverse of what is queued. A toggle
      // only takes a tick back if there is one, so the current ticks matter.
      service.answers['GET /study-progress'] = { body: { data: ticks } };
      service.answers['POST /study-progress/mark'] = {};
      let isAnswered = false;
      void unread.then(() => (isAnswered = true));
      await jest.advanceTimersByTimeAsync(20_100);
      expect(isAnswered).toBe(true);

      // Later requests don't wait for the service to recover.
      const later = store.dispatch(getUnreadCount.initiate(undefined, { forceRefetch: true }));
      await jest.advanceTimersByTimeAsync(100);
      // Compared by identity with the shared constant: only an ended session makes the later
      // request fail.
      expect((await later).isSuccess).toBe(then !== ENDED);

      // The longest pause between two tries.
      await jest.advanceTimersByTimeAsync(120_000);
      const sent = service.lines().filter((line) => line.startsWith('POST /study-progress'));
      expect(sent).toEqual(isSent ? ['POST /study-progress/mark', TOGGLE] : []);
      const kept = readAll().map(({ userId, dataName }) => [userId, dataName]);
      // Unsent ticks are both still there, under their own user and exam, rather than dropped or
      // moved to the exam that was named.
      expect(kept).toEqual(isSent ? [] : Array(2).fill(['a', DATA_NAME]));
      jest.useRealTimers();
    },
  );

  test.each<[what: string, me: Answer]>([
    ['fails', FAILS],
    ['is a gateway’s', BUSY],
    ['breaks off', 'unreachable'],
    ['never comes', silence],
  ])('while the answer %s, no change leaves the phone, and questions are dealt', async (_, me) => {
    jest.useFakeTimers();
    kv.setJSON('cv_auth_user', { ...user, selectedExam: exam });
    const { service } = start(me);
    Object.assign(service.answers, {
      'GET /pins': { body: { data: [] } },
      'POST /pins/toggle': { body: { pinned: true } },
      'POST /quiz/questions': { body: { data: { subTopicData: [{ _id: 'q' }] } } },
    });
    const pin = () =>
      store.dispatch(
        pinsApi.endpoints.togglePin.initiate({ section: 'ebook', itemKey: 'b', label: 'Polity' }),
      );
    // The second press shows that a change is still held back after an earlier one has failed, and
    // that it ends in time too.
    for (let times = 0; times < 2; times++) {
      const pinned = pin();
      await jest.advanceTimersByTimeAsync(20_100);
      const message = "Corvanta isn't responding right now. Please try again in a moment.";
      expect((await pinned).error).toMatchObject({ data: { message } });
    }
    const asked = { collectionName: 'History', id: 's' };
    const deck = store.dispatch(questionsApi.endpoints.getQuestionsById.initiate(asked));
    await jest.advanceTimersByTimeAsync(100);
    expect((await deck).isSuccess).toBe(true);
    expect(service.count('POST /pins/toggle') + service.count(TOGGLE)).toBe(0);

    service.answers['GET /auth/me'] = named(exam);
    // An earlier request may still be in flight.
    await jest.advanceTimersByTimeAsync(20_000);
    const pinned = pin();
    await jest.advanceTimersByTimeAsync(100);
    expect((await pinned).error).toBeUndefined();
    // One, not three: the two pins that failed were reported as errors and must not be sent
    // afterwards.
    expect(service.count('POST /pins/toggle')).toBe(1);
    expect(getQueueLength()).toBe(0);
    jest.useRealTimers();
  });
});
