/*
 * Runs the real store and request code against a fake service and checks who is signed in, which
 * token is held, what waits in the queue and what is written to storage. A test sets
 * `service.answers` per method and path, either as a fixed answer, as a function of the request or
 * as 'unreachable', and may change them halfway. It then dispatches requests or session actions
 * and reads the store. Storage, dialog and queue are shared by all tests, so they are cleared
 * around each one, and storage before the store is created.
 */
import { Platform } from 'react-native';
import { emptyQueue } from '../../jest/emptyQueue';
import { fakeService } from '../../jest/fakeService';
import { authApi } from '../api/authApi';
import { notificationApi } from '../api/notificationApi';
import { currentDialog, dialog } from '../core/dialog';
import { openDraft, saveDraft } from '../core/drafts';
import { kv, storage } from '../core/kv';
import { getQueueLength } from '../core/offline/queueStore';
import { enqueueMutation, registerReplayExecutor } from '../core/offline/writeQueue';
import { baseApi } from '../core/requests/baseApi';
import { logout, setCredentials, setSelectedExam, setUser } from '../core/session/authSlice';
import { isSessionExpired } from '../core/session/sessionExpired';
import { followOtherTabs } from './followOtherTabs';
import { createStore, type AppStore } from './store';

const asha = { _id: 'a', name: 'Asha' };
const bilal = { _id: 'b', name: 'Bilal' };
/**
 * Both are 401s and differ only in their words: the first speaks of an expired token, the second
 * of a user who isn't authorized.
 */
const expired = { status: 401, body: { message: 'Access token expired' } };
const refused = { status: 401, body: { message: 'Not authorized' } };

let store: AppStore;
let service: ReturnType<typeof fakeService>;

/**
 * Adds plain endpoints to the shared API. They use the real addresses, so they pass through the
 * same handling of sign-in, sign-out and queued answers, without the extras of the app's own
 * endpoints.
 */
const accountApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    signOut: build.mutation<unknown, void>({
      query: () => ({ url: '/auth/logout', method: 'POST' }),
      invalidatesTags: ['User'],
    }),
    signIn: build.mutation<unknown, void>({
      query: () => ({ url: '/auth/login', method: 'POST', body: {} }),
      invalidatesTags: ['User'],
    }),
    saveAnswers: build.mutation<{ queuedOffline?: true }, object>({
      query: (body) => ({ url: '/quiz/save-attempts-batch', method: 'POST', body }),
    }),
    getStats: build.query<unknown, void>({ query: () => '/quiz/stats' }),
  }),
});

/**
 * The limit is part of the cache key. Calls with different limits are separate requests, while
 * equal ones would be merged into one.
 */
const inbox = (limit: number) =>
  store.dispatch(notificationApi.endpoints.getMyNotifications.initiate({ limit }));
/**
 * Forced, because a cached answer would otherwise be returned without asking the service.
 */
const askWhoIsSignedIn = () =>
  store.dispatch(authApi.endpoints.getCurrentUser.initiate(undefined, { forceRefetch: true }));
const authState = () => store.getState().auth;

beforeEach(() => {
  // Must come before createStore(), which reads the stored user when it starts.
  storage.clearAll();
  dialog.close();
  service = fakeService({ 'GET /health': {}, 'GET /auth/me': refused });
  store = createStore();
});

afterEach(async () => {
  // Mocks go first: some tests make storage.set throw, and clearing the queue needs the real one.
  jest.restoreAllMocks();
  emptyQueue();
  store.dispatch(baseApi.util.resetApiState());
  // The store notifies its subscribers in the next frame.
  await new Promise((resolve) => setTimeout(resolve, 20));
});

/**
 * Lets all promise callbacks that are ready run, for instance so that a request reaches the fake
 * service.
 */
const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 0));

/**
 * A promise that the test resolves by hand, to hold an answer back while something else happens.
 * The executor runs at once, so `answer` is set before it is returned.
 */
function later<T>() {
  let answer!: (value: T) => void;
  const promise = new Promise<T>((resolve) => (answer = resolve));
  return { promise, answer };
}

test('six requests with an expired token share one refresh and all succeed', async () => {
  store.dispatch(setCredentials({ user: asha, token: 'old' }));
  // Judges by the token that was sent, so a repetition succeeds only if it carries the renewed
  // one.
  service.answers['GET /notifications'] = ({ headers }) =>
    headers.get('authorization') === 'Bearer new' ? { body: { success: true } } : expired;
  service.answers['POST /auth/refresh'] = { body: { data: { accessToken: 'new' } } };

  const answers = await Promise.all([1, 2, 3, 4, 5, 6].map(inbox));

  expect(answers.map((answer) => answer.isSuccess)).toEqual(Array(6).fill(true));
  // All six were refused with the same old token; a renewal for each would make this 6.
  expect(service.count('POST /auth/refresh')).toBe(1);
  expect(authState().token).toBe('new');
});

const sentTo = (line: string) => service.count(line);
const INBOX = 'GET /notifications';
const REFRESH = 'POST /auth/refresh';

// The words of a 401 don't decide whether the token is renewed. In the last row the new token is
// refused as well, as happens with a wrong password, so the 401 must reach the caller without a
// second renewal.
test.each([
  ['is worded as its library does', 'jwt expired', true],
  ['has no words', undefined, true],
  ['stays after the renewal, as for a wrong password', 'Invalid credentials', false],
])('a 401 that %s leads to one renewal and one repetition', async (_, message, isRenewable) => {
  store.dispatch(setCredentials({ user: asha, token: 'old' }));
  const isAccepted = ({ headers }: Request) =>
    isRenewable && headers.get('authorization') === 'Bearer new';
  service.answers['POST /feedback'] = (request) =>
    isAccepted(request) ? { body: { success: true } } : { status: 401, body: { message } };
  service.answers[REFRESH] = { body: { data: { accessToken: 'new' } } };

  const { submitFeedback } = authApi.endpoints;
  const { error } = await store.dispatch(
    submitFeedback.initiate({ message: 'a', name: '', email: '' }),
  );

  // The first attempt and one repetition, with one renewal between them.
  expect([sentTo('POST /feedback'), sentTo(REFRESH)]).toEqual([2, 1]);
  expect(error).toEqual(isRenewable ? undefined : expect.objectContaining({ status: 401 }));
  expect(authState()).toMatchObject({ user: asha, token: 'new' });
  // A 401 that outlives the renewal concerns this request alone and must not end the session.
  expect([isSessionExpired(), currentDialog()]).toEqual([false, null]);
});

// Only a refusal by the service proves that the session is over; a missing answer proves nothing.
// In both cases the user stays in the store, and the end is merely marked by isSessionExpired().
test.each([
  ['refused', { status: 401, body: { message: 'jwt expired' } }, true],
  ['without an answer', 'unreachable' as const, false],
])('a renewal %s ends the session or not', async (_, answer, isEnded) => {
  service.answers['GET /auth/me'] = { body: { user: asha, accessToken: 'old' } };
  await askWhoIsSignedIn();
  for (const line of ['GET /auth/me', INBOX, REFRESH]) service.answers[line] = answer;
  // Set after the loop, which has given this line the same answer as the renewal.
  service.answers[INBOX] = { status: 401, body: { message: 'jwt expired' } };
  await Promise.all([1, 2, 3].map(inbox));
  await nextTurn();
  expect([isSessionExpired(), sentTo(REFRESH)]).toEqual([isEnded, 1]);
  expect(authState().user).toMatchObject(asha);
});

test('an expired token doesn’t end the session, though the service judges /auth/me by it', async () => {
  service.answers['GET /auth/me'] = { body: { user: asha, accessToken: 'old' } };
  await askWhoIsSignedIn();
  // Refuses any request that carries a token and accepts one without. The user is thus named only
  // if the app asks again without its old token.
  service.answers['GET /auth/me'] = ({ headers }) =>
    headers.has('authorization') ? expired : { body: { user: asha, accessToken: 'new' } };
  await askWhoIsSignedIn();
  // The new token came with the user, so no renewal was needed.
  expect([isSessionExpired(), authState().token, sentTo(REFRESH)]).toEqual([false, 'new', 0]);
});

test('a write is never repeated under the exam that was chosen while the token was renewed', async () => {
  const exam = { country: 'India', exam: 'State', language: 'English' };
  const of = (dataName: string) => ({ ...exam, dataName });
  store.dispatch(setCredentials({ user: { ...asha, selectedExam: of('one') }, token: 'old' }));
  service.answers['POST /quiz/save-attempts-batch'] = refused;
  // The exam changes during the renewal, after the first attempt and before the repetition.
  // Repeated now, the answers would be saved under exam 'two'.
  service.answers[REFRESH] = () => {
    store.dispatch(setSelectedExam(of('two')));
    return { body: { data: { accessToken: 'new' } } };
  };
  await store.dispatch(accountApi.endpoints.saveAnswers.initiate({ attempts: [1] }));
  expect(sentTo('POST /quiz/save-attempts-batch')).toBe(1);
  // Back to the exam in which the answers were given, where they must be waiting.
  store.dispatch(setSelectedExam(of('one')));
  expect(getQueueLength()).toBe(1);
});

// The service refused the write only for its expired token, and the renewal failed for a passing
// reason. The answers are therefore still worth sending, and the caller is told of success with a
// mark that they are queued.
test.each([
  ['no network', 'unreachable' as const],
  ['a gateway in the way', { status: 503 }],
])('answers are kept when only the token refresh met %s', async (_case, failure) => {
  store.dispatch(setCredentials({ user: asha, token: 'old' }));
  service.answers['POST /quiz/save-attempts-batch'] = expired;
  service.answers['POST /auth/refresh'] = failure;

  const saved = await store.dispatch(accountApi.endpoints.saveAnswers.initiate({ attempts: [1] }));

  expect(saved.data).toEqual({ success: true, queuedOffline: true });
  expect(getQueueLength()).toBe(1);
});

test('answers are kept when the phone calls a lost connection an "abort"', async () => {
  service.answers['POST /quiz/save-attempts-batch'] = () => {
    // The text contains "abort", but the app cancelled nothing. If it were taken for a cancelled
    // request, the answers would be dropped.
    throw new Error('java.net.SocketException: Software caused connection abort');
  };
  await store.dispatch(accountApi.endpoints.saveAnswers.initiate({ attempts: [1] }));
  expect(getQueueLength()).toBe(1);
});

test('queued answers are never sent as the next user’s, even if the store is full', async () => {
  const earlier = later<{ data: object }>();
  // Holds the resending of the first entry until the test lets it go, so that the second save is
  // still under way when the user changes.
  registerReplayExecutor(() => earlier.promise);
  store.dispatch(setCredentials({ user: asha, token: 'a' }));
  enqueueMutation({ url: '/quiz/save-attempts-batch', method: 'POST', body: { attempts: [1] } });
  const saved = store.dispatch(accountApi.endpoints.saveAnswers.initiate({ attempts: [2] }));

  // Keeps the real method, bound to its object, since the spy replaces it and still has to pass
  // other writes on.
  const set = storage.set.bind(storage);
  const refuse = jest.spyOn(storage, 'set').mockImplementation((key, value) => {
    // Only an empty queue can be stored. The change of user must thus take effect even where the
    // queue's new content can't be written.
    if (key === 'offline.queue.v1' && value !== '[]') throw new Error('QuotaExceededError');
    set(key, value);
  });
  store.dispatch(setCredentials({ user: bilal, token: 'b' }));
  earlier.answer({ data: {} });
  await saved;
  await nextTurn();
  refuse.mockRestore();
  expect(service.count('POST /quiz/save-attempts-batch')).toBe(0);
});

test('a reset of the request cache aborts reads in flight, but no answers', async () => {
  const answer = later<object>();
  const signals: Record<string, AbortSignal> = {};
  const hang = ({ method, signal }: Request) => {
    signals[method] = signal;
    return answer.promise;
  };
  service.answers['POST /quiz/save-attempts-batch'] = hang;
  service.answers['GET /quiz/stats'] = hang;
  void store.dispatch(accountApi.endpoints.saveAnswers.initiate({ attempts: [1] }));
  void store.dispatch(accountApi.endpoints.getStats.initiate());
  // Both requests must have reached the service, or there would be no signal to look at.
  await nextTurn();
  store.dispatch(baseApi.util.resetApiState());
  answer.answer({});
  // A read can be asked for again, but an aborted write may be lost or leave open whether it
  // arrived. The checks run before the held answers are handled, so it is the reset that aborted
  // the read.
  expect(signals.GET?.aborted).toBe(true);
  expect(signals.POST?.aborted).toBe(false);
});

test('after a change of exam, requests in flight are neither cached nor queued', async () => {
  const exam = { country: 'India', exam: 'State', language: 'English' };
  store.dispatch(setUser({ ...asha, selectedExam: { ...exam, dataName: 'one' } }));
  const answer = later<'unreachable'>();
  service.answers['POST /quiz/save-attempts-batch'] = () => answer.promise;
  service.answers['GET /quiz/stats'] = async () => {
    await answer.promise;
    // The etag makes this an answer that may be kept in storage, and the odd key `of` makes it
    // easy to find there.
    return { body: { of: 'one' }, headers: { etag: '"1"' } };
  };
  const sent = [
    store.dispatch(accountApi.endpoints.saveAnswers.initiate({ attempts: [1] })),
    store.dispatch(accountApi.endpoints.getStats.initiate()),
  ];
  // Both answers are still held back and now belong to an exam that is no longer chosen.
  store.dispatch(setSelectedExam({ ...exam, dataName: 'two' }));
  answer.answer('unreachable');
  await Promise.all(sent);
  // Read while exam 'two' is chosen: the answers given in 'one' must not wait to be sent under it.
  expect(getQueueLength()).toBe(0);
  expect(
    storage
      .getAllKeys()
      .map((key) => storage.getString(key))
      .join(),
  ).not.toContain('"of"');
});

test('a response that arrives after a sign-out signs nobody in and stores nothing', async () => {
  store.dispatch(setCredentials({ user: asha, token: 't' }));
  const me = later<object>();
  const save = later<'unreachable'>();
  service.answers['GET /auth/me'] = () => me.promise;
  service.answers['POST /quiz/save-attempts-batch'] = () => save.promise;
  const asked = askWhoIsSignedIn();
  const saved = store.dispatch(accountApi.endpoints.saveAnswers.initiate({ attempts: [1] }));

  store.dispatch(logout());
  // Offers a token in the body and another in a header. Neither may be taken over once the user
  // has signed out.
  me.answer({ body: { user: asha, accessToken: 't2' }, headers: { 'x-new-access-token': 't3' } });
  save.answer('unreachable');
  await Promise.all([asked, saved]);

  expect(authState()).toMatchObject({ user: null, token: null });
  expect(kv.getString('cv_auth_user')).toBeNull();
  expect(getQueueLength()).toBe(0);
});

test('a 401 for the current user signs out only if no earlier request in this run succeeded', async () => {
  // Sets a user without a token, as one known from storage.
  store.dispatch(setUser(asha));
  service.answers['GET /auth/me'] = { body: { user: asha, accessToken: 't' } };
  await askWhoIsSignedIn();
  expect(authState().token).toBe('t');
  // The service has named this user before in the same run, so a sudden 401 is not believed.
  service.answers['GET /auth/me'] = refused;
  await askWhoIsSignedIn();
  expect(authState().user).toMatchObject(asha);

  // A second store acts as the next start of the app: it reads the user from storage, but has seen
  // no request succeed. Here the same 401 signs the user out.
  const nextRun = createStore();
  await nextRun.dispatch(authApi.endpoints.getCurrentUser.initiate());
  expect(nextRun.getState().auth.user).toBeNull();
});

test('a sign-out that never arrived is repeated before the service may name a user', async () => {
  store.dispatch(setCredentials({ user: asha, token: 't' }));
  // The service still has its session, since the sign-out never arrived. Asked directly, it would
  // sign the user in again.
  const cookieSession = { body: { user: asha, accessToken: 't2' } };
  service.answers['GET /auth/me'] = cookieSession;
  service.answers['POST /auth/logout'] = 'unreachable';
  await store.dispatch(accountApi.endpoints.signOut.initiate());
  store.dispatch(logout());
  // Repeats the sign-out first. As that fails again, nobody may be named, although the service
  // would name the last user.
  await askWhoIsSignedIn();
  expect(authState().user).toBeNull();

  // Now the sign-out arrives, and from then on the service knows nobody.
  service.answers['POST /auth/logout'] = () => {
    service.answers['GET /auth/me'] = refused;
    return { body: { success: true } };
  };
  await askWhoIsSignedIn();
  expect(authState().user).toBeNull();
  expect(service.lines().slice(-2)).toEqual(['POST /auth/logout', 'GET /auth/me']);

  await askWhoIsSignedIn();
  // One from the sign-out itself and one from each of the next two questions. The last question
  // sends none, because the sign-out is done.
  expect(service.count('POST /auth/logout')).toBe(3);
});

test('a sign-in waits for the answer to a sign-out, which would delete its cookie', async () => {
  const signedOut = later<object>();
  service.answers['POST /auth/logout'] = () => signedOut.promise;
  service.answers['POST /auth/login'] = { body: { user: bilal, accessToken: 'b1' } };
  void store.dispatch(accountApi.endpoints.signOut.initiate());
  const signedIn = store.dispatch(accountApi.endpoints.signIn.initiate());
  await nextTurn();
  // The sign-in is held back. Sent at once, it could be answered first, and the late answer to the
  // sign-out would then remove the new session's cookie.
  expect(service.lines()).toEqual(['POST /auth/logout']);
  signedOut.answer({ body: { success: true } });
  await signedIn;
  expect(service.lines()).toEqual(['POST /auth/logout', 'POST /auth/login']);
});

test('a sign-out that is not answered is given up: late, it would delete the new cookie', async () => {
  let sent: Request | undefined;
  service.answers['POST /auth/logout'] = (request) => {
    sent = request;
    return later<object>().promise;
  };
  // Answers with whether the sign-out had been aborted by the time the sign-in arrived, using the
  // token to carry it out to the check.
  service.answers['POST /auth/login'] = () => ({
    body: { user: bilal, accessToken: String(sent?.signal.aborted) },
  });
  void store.dispatch(accountApi.endpoints.signOut.initiate());
  const { data } = await store.dispatch(accountApi.endpoints.signIn.initiate());
  expect(data).toMatchObject({ accessToken: 'true' });
});

test('a pending sign-out is not repeated during the next sign-in, and is dropped after it', async () => {
  service.answers['POST /auth/logout'] = 'unreachable';
  // Never arrives, so it is left pending.
  await store.dispatch(accountApi.endpoints.signOut.initiate());
  const answered = later<object>();
  service.answers['POST /auth/login'] = () => answered.promise;
  service.answers['GET /auth/me'] = { body: { user: bilal, accessToken: 'b2' } };
  const signedIn = store.dispatch(accountApi.endpoints.signIn.initiate());
  await nextTurn();
  // On its own this question would repeat the pending sign-out. During a sign-in that could end
  // the session which is just beginning.
  const named = askWhoIsSignedIn();
  await nextTurn();
  answered.answer({ body: { user: bilal, accessToken: 'b1' } });
  await Promise.all([signedIn, named]);
  expect(authState().user).toMatchObject(bilal);
  // Just the first attempt: neither the question nor the finished sign-in has led to another.
  expect(service.count('POST /auth/logout')).toBe(1);
});

test('the next user gets none of the last one’s cached answers, queued writes or saved tests', async () => {
  service.answers['GET /notifications'] = { body: { success: true, data: [] } };
  service.answers['POST /quiz/save-attempts-batch'] = 'unreachable';
  // Asked before anybody signs in. The check below shows that signing in from there keeps the
  // cache; only a change from one user to another, or a sign-out, empties it.
  await inbox(1);
  store.dispatch(setCredentials({ user: asha, token: 't' }));
  const cached = () => Object.keys(store.getState().baseApi.queries);
  expect(cached()).not.toEqual([]);
  await store.dispatch(accountApi.endpoints.saveAnswers.initiate({ attempts: [1] }));
  kv.set('pl-quiz-sessions-v1', 'half a test');

  // Names another user without a token. The old token must go, or requests for the new user would
  // be sent with it.
  store.dispatch(setUser(bilal));
  expect(cached()).toEqual([]);
  expect(authState().token).toBeNull();
  expect(getQueueLength()).toBe(0);
  expect(kv.getString('pl-quiz-sessions-v1')).toBeNull();

  await inbox(1);
  store.dispatch(logout());
  expect(cached()).toEqual([]);
});

test('a user who is named again unchanged stays the same object, so that no screen is drawn again', () => {
  const exam = { country: 'in', exam: 'state', language: 'english', dataName: 'cvn_content' };
  store.dispatch(setCredentials({ user: { ...asha, selectedExam: exam }, token: 'old' }));
  const { user } = authState();
  // Equal in content, but made of new objects, so only a comparison by value can find that nothing
  // changed. The token is replaced all the same.
  store.dispatch(setCredentials({ user: { ...asha, selectedExam: { ...exam } }, token: 'new' }));
  expect(authState().user).toBe(user);
  // This record has no exam. The new name is taken over, and the exam known before is kept.
  store.dispatch(setUser({ ...asha, name: 'Asha K' }));
  expect(authState().user).toEqual({ ...asha, name: 'Asha K', selectedExam: exam });
});

/** Runs the app as in a tab of a browser, until the test ends. */
function openTab() {
  const listen = jest.fn();
  const reload = jest.fn();
  Object.assign(globalThis, { addEventListener: listen, location: { reload } });
  // Put back by restoreAllMocks() after each test.
  jest.replaceProperty(Platform, 'OS', 'web' as never);
  followOtherTabs(store);
  // Calls the listener that followOtherTabs() registered first, with the event a browser sends
  // when another tab changes the stored user. Its promise is returned, so a test can wait until
  // the change has been followed.
  const storageChanged = () => listen.mock.calls[0][1]({ key: 'corvanta.app\\cv_auth_user' });
  return { reload, storageChanged };
}

describe('when somebody signs in in another tab of the browser', () => {
  test('a renewed token doesn’t store the last user over them', () => {
    store.dispatch(setCredentials({ user: asha, token: 'old' }));
    // Written straight to storage, as another tab would do, so this tab's store still holds the
    // first user.
    kv.setJSON('cv_auth_user', bilal);
    // The same user with a new token is no new sign-in, so this tab has no right to replace the
    // stored record.
    store.dispatch(setCredentials({ user: authState().user, token: 'new' }));
    expect(kv.getJSON('cv_auth_user')).toEqual(bilal);
  });

  test('what a guest has written in this one becomes theirs', async () => {
    const { reload, storageChanged } = openTab();
    saveDraft('', 'task', '', 'Ask about the map of rivers');
    kv.setJSON('cv_auth_user', bilal);
    await storageChanged();
    expect(reload).toHaveBeenCalledTimes(1);
    // The draft was written while nobody was signed in here and is now found under the new user's
    // id.
    expect(openDraft('b', 'task', '')).toBe('Ask about the map of rivers');
  });
});

test.each([
  ['nobody', undefined],
  ['the next user', bilal],
])(
  'after a sign-out in another tab, %s stays stored, whatever this one learns of its user',
  async (_, next) => {
    // A missing record reads as null, while the table says undefined for nobody.
    const stored = () => kv.getJSON('cv_auth_user') ?? undefined;
    store.dispatch(setCredentials({ user: asha, token: 't' }));
    const { reload, storageChanged } = openTab();
    let reads = 0;
    // Each answer differs by its counter, so the store sees a changed user each time. An unchanged
    // one might not be stored anyway, and the test would prove nothing.
    service.answers['GET /auth/me'] = () => ({ body: { user: { ...asha, reads: ++reads } } });
    await askWhoIsSignedIn();
    expect(stored()).toEqual({ ...asha, reads: 1 });

    kv.delete('cv_auth_user');
    const followed = storageChanged();
    // The next user signs in while this tab is still following the sign-out, the moment at which a
    // late write would do harm.
    if (next) kv.setJSON('cv_auth_user', next);
    await followed;
    // The change led to one more question to the service and one reload.
    expect([reads, reload.mock.calls.length]).toEqual([2, 1]);
    expect(stored()).toEqual(next);
    // Signing out here must not delete a record that belongs to somebody else by now.
    store.dispatch(logout());
    expect(stored()).toEqual(next);
    // A real sign-in in this tab may write again, even over the next user.
    store.dispatch(setCredentials({ user: asha, token: 't2' }));
    expect(stored()).toEqual(asha);
  },
);

test('a sign-out in another tab reloads none while the service is down: the browser would show an error', async () => {
  store.dispatch(setCredentials({ user: asha, token: 't' }));
  const { reload, storageChanged } = openTab();
  service.answers['GET /auth/me'] = 'unreachable';
  kv.delete('cv_auth_user');
  await storageChanged();
  expect(reload).not.toHaveBeenCalled();
  // The user is signed out in this tab even though the page isn't reloaded.
  expect(authState().user).toBeNull();
});

test('an account used elsewhere signs out with one notice, which stays, however many requests say so', async () => {
  store.dispatch(setCredentials({ user: asha, token: 't' }));
  service.answers['GET /notifications'] = {
    status: 401,
    body: { message: 'Your session has been invalidated by a new login' },
  };
  const show = jest.spyOn(dialog, 'alert');
  // Two requests with different limits, so both are sent and both bring the same news.
  await Promise.all([inbox(1), inbox(2)]);
  expect(show.mock.calls.map(([title]) => title)).toEqual(['Signed out']);
  show.mockRestore();
  expect(authState().user).toBeNull();

  // A save that failed because the session ended.
  dialog.error('Could not save', 'Please try again.');
  // An error that follows from the sign-out must not cover the notice that explains it.
  expect(currentDialog()?.title).toBe('Signed out');
  dialog.close();
});

test('a late "session replaced" response does not end the user’s new session', async () => {
  store.dispatch(setCredentials({ user: asha, token: 'old' }));
  const answer = later<object>();
  service.answers['POST /quiz/save-attempts-batch'] = () => answer.promise;
  const saved = store.dispatch(accountApi.endpoints.saveAnswers.initiate({ attempts: [1] }));
  // The request must leave with the old token before the session changes.
  await nextTurn();
  // The same user signs out and in again. The answer still on its way speaks of the old session,
  // so the new one stays, without a notice.
  store.dispatch(logout());
  store.dispatch(setCredentials({ user: asha, token: 'new' }));
  answer.answer({
    status: 401,
    body: { message: 'Your session has been invalidated by a new login' },
  });
  await saved;
  await nextTurn();
  expect(authState().token).toBe('new');
  expect(currentDialog()).toBeNull();
  // The answers belong to the user who is signed in again, so they wait to be sent instead of
  // being dropped.
  expect(getQueueLength()).toBe(1);
});

test('a session that was replaced while its token expired ends, too', async () => {
  store.dispatch(setCredentials({ user: asha, token: 'old' }));
  service.answers['GET /notifications'] = expired;
  // Here the news comes with the renewal instead of the request itself. Unlike a plain refusal of
  // a renewal, which leaves the user in the store, it signs the user out.
  service.answers['POST /auth/refresh'] = {
    status: 401,
    body: { message: 'Your session has been invalidated by a new login' },
  };
  await inbox(1);
  expect(authState().user).toBeNull();
});

test('in a full store, the next user’s record still replaces the last one’s', () => {
  store.dispatch(setUser(asha));
  kv.set('http.etag.v1.a', 'an answer that can be fetched again');
  const set = storage.set.bind(storage);
  // Refuses every write as long as the cached answer is there. The new user can be stored only if
  // room is made by deleting what can be fetched again.
  const refuse = jest.spyOn(storage, 'set').mockImplementation((key, value) => {
    if (storage.contains('http.etag.v1.a')) throw new Error('QuotaExceededError');
    set(key, value);
  });
  store.dispatch(setUser(bilal));
  refuse.mockRestore();
  // A new store reads from storage, which shows that the record was really written and not just
  // held in memory.
  expect(createStore().getState().auth.user).toEqual(bilal);
});

// Valid JSON that is no object, a list, a user without an id and broken JSON. Each must read as
// nobody, without an error at the start.
test.each(['5', '[]', '{"name":"Asha"}', '{'])('%s in the storage signs nobody in', (text) => {
  kv.set('cv_auth_user', text);
  expect(createStore().getState().auth.user).toBeNull();
});

test('the access token and the answer that holds it never reach the phone’s storage', async () => {
  store.dispatch(setUser(asha));
  service.answers['GET /auth/me'] = {
    body: { user: asha, accessToken: 'secret-token' },
    headers: { etag: '"1"' },
  };
  await askWhoIsSignedIn();
  expect(authState().token).toBe('secret-token');
  // Looks through all stored values, whatever their key, so a copy in an unexpected place is
  // found, too.
  const stored = storage.getAllKeys().map((key) => storage.getString(key));
  expect(stored.join()).not.toContain('secret-token');
  expect(currentDialog()).toBeNull();
});
