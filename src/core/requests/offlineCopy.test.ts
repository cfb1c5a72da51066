/*
 * Measures on fake timers how long a screen or a tap waits for the service before the phone's
 * saved copy steps in, and what becomes of an answer that arrives later. Most tests first store a
 * copy through a normal request, then make the service unreachable and ask again with a delayed or
 * endless answer. Timers, connection state and signed-in user carry over from step to step, so the
 * order of the helpers matters: the copy has to be stored before the service is lost.
 */
import { openStore } from '../../../jest/openStore';
import { readableToken } from '../../../jest/readableToken';
import { booksApi } from '../../api/booksApi';
import { learnExam } from '../../api/otherExam';
import { questionsApi } from '../../api/questionsApi';
import { isOnline, noteRequestFailure, noteRequestSuccess } from '../offline/connectivity';
import { setCredentials, setUser } from '../session/authSlice';
import { FORCE_REFETCH } from './baseApi';

const MATERIAL = 'GET /books/study-material';
const asked = { collectionName: 'Polity', subTopicId: 's' };
const { getStudyMaterial } = booksApi.endpoints;
const known = (_id: string) => ({ body: { success: true, user: { _id }, accessToken: _id } });
const text = (subTopic: string) => ({ body: { success: true, data: { subTopic } } });

let app: ReturnType<typeof openStore>;
/**
 * The async variant also lets promises settle between timers, which a request needs to get from
 * one of its steps to the next.
 */
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(1000 * seconds);
const entry = () => getStudyMaterial.select(asked)(app.store.getState());
const shown = () => entry().data?.data?.subTopic;

/** An answer after so many seconds, if the app waits for it. */
const late =
  (seconds: number, answer: object = text('fresh')) =>
  (request: Request) =>
    new Promise<object>((resolve, reject) => {
      // The delay counts from the moment the request reaches the service, not from when the answer
      // was set up. An abort rejects at once, as a real connection would; the timer that still
      // fires later then has no effect.
      setTimeout(() => resolve(answer), 1000 * seconds);
      request.signal.addEventListener('abort', () => reject(new Error('Aborted')));
    });
/**
 * A million seconds is far longer than any test runs, so such a request ends only by being
 * aborted.
 */
const never = late(1e6);

/**
 * The health check must hang before the failure is reported, or it would answer and the app would
 * stay online. The 18 seconds also count for requests that are already in flight.
 */
async function loseService() {
  app.service.answers['GET /health'] = never;
  noteRequestFailure();
  await pass(18);
  expect(isOnline()).toBe(false);
}

/** Opens the material's screen, and waits until it has something to show or has failed. */
async function open(most = 60) {
  const screen = app.store.dispatch(getStudyMaterial.initiate(asked, { forceRefetch: true }));
  let seconds = 0;
  // Polls in steps of half a second, so `seconds` is exact to that step: an answer due after 2 s
  // is seen after four steps. If an answer were still in the request cache, the loop would end at
  // 0, which is why the tests empty that cache first.
  for (; seconds < most && !shown() && !entry().isError; seconds += 0.5) await pass(0.5);
  return { screen, seconds };
}

/** The answer leaves the request cache with its screen; the phone's copy stays. */
async function readOnce() {
  app.service.answers[MATERIAL] = text('saved');
  const { screen } = await open();
  screen.unsubscribe();
  // Long enough for an unused answer to be removed from memory, which the next line confirms.
  // Otherwise a later `open` would find it there and say nothing about the phone's copy.
  await pass(301);
  expect(shown()).toBeUndefined();
}

beforeEach(() => {
  jest.useFakeTimers();
  app = openStore({});
  app.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'a' }));
});
afterEach(async () => {
  // Whatever is still in flight reaches its time limit.
  await pass(60);
  noteRequestSuccess();
  jest.useRealTimers();
  app.store.dispatch(setUser(null));
  await app.close();
});

// The rows share two limits: offline, a copy is shown after 3 s, and a request without any answer
// is given up after 20 s. So an answer after 2 s beats the copy, one after 15 s is still awaited
// where there is no copy, and online the same 15 s are waited even though a copy exists.
test.each([
  { state: 'offline', copy: true, answer: never, text: 'saved', after: 3 },
  { state: 'offline', copy: true, answer: late(2), text: 'fresh', after: 2 },
  { state: 'offline', copy: false, answer: late(15), text: 'fresh', after: 15 },
  { state: 'offline', copy: false, answer: never, text: undefined, after: 20 },
  { state: 'online', copy: true, answer: late(15), text: 'fresh', after: 15 },
  { state: 'back', copy: true, answer: late(15), text: 'fresh', after: 15 },
])(
  '$state, with a copy: $copy; shown is "$text" after $after s',
  async ({ state, copy, answer, text: expected, after }) => {
    if (copy) await readOnce();
    if (state !== 'online') await loseService();
    app.service.answers[MATERIAL] = answer;
    // Another answer shows that the service is only slow.
    if (state === 'back') setTimeout(noteRequestSuccess, 2000);
    // In the 'back' case success is noted at 2 s, before the copy is due at 3 s, so the wait goes
    // on until the answer at 15 s.
    const { seconds } = await open();
    expect([shown(), seconds]).toEqual([expected, after]);
  },
);

test('the answer that comes after the copy replaces it, on the screen and on the phone', async () => {
  await readOnce();
  await loseService();
  app.service.answers[MATERIAL] = late(5);
  const before = app.service.count(MATERIAL);
  const { screen } = await open();
  expect(shown()).toBe('saved');
  // Other answers come first.
  noteRequestSuccess();
  // `open` returned after 3 s with the copy, so these two seconds complete the five of the late
  // answer. The count of 1 shows that it came from the original request and not from a second one.
  await pass(2);
  expect([shown(), isOnline(), app.service.count(MATERIAL) - before]).toEqual(['fresh', true, 1]);

  screen.unsubscribe();
  await pass(301);
  await loseService();
  app.service.answers[MATERIAL] = never;
  await open();
  expect(shown()).toBe('fresh');
  // Outlasts the limit of the request that never answers. Its failure must not turn the shown copy
  // into an error, hence the status 'fulfilled'; the second request is the one made by this
  // `open`.
  await pass(30);
  expect([shown(), entry().status, app.service.count(MATERIAL) - before]).toEqual([
    'fresh',
    'fulfilled',
    2,
  ]);
});

test('after a start, the copy does not wait for the session either', async () => {
  await readOnce();
  // A start knows the user, but has no token.
  app.store.dispatch(setCredentials({ user: { _id: 'a' }, token: null }));
  Object.assign(app.service.answers, { 'GET /auth/me': never, 'POST /auth/refresh': never });
  void learnExam(app.store.dispatch);
  // These 18 seconds and the 3 below make 21, just past the 20 after which a request is given up.
  await loseService();
  // The first request of the start reaches its limit.
  await pass(3);
  // The service would now give the material at once. That the saved text appears instead, after 3
  // s, shows that the request is still held back by the unanswered session.
  app.service.answers[MATERIAL] = text('fresh');
  expect((await open()).seconds).toBe(3);
  expect(shown()).toBe('saved');

  await pass(60);
  expect([shown(), entry().status]).toEqual(['saved', 'fulfilled']);
  // With the session answered, the waiting request goes out by itself: nothing opens the screen
  // again before the fresh text is expected.
  Object.assign(app.service.answers, { 'GET /auth/me': known('a') });
  noteRequestSuccess();
  await pass(5);
  expect(shown()).toBe('fresh');
});

test('a renewal of the token on a dead line does not delay the copy', async () => {
  app.store.dispatch(setCredentials({ user: { _id: 'a' }, token: readableToken(15) }));
  await readOnce();
  // Half an hour later a renewal is due, as the single refresh request below shows. The app still
  // believes it is online, so the copy comes at 20 s and not at 3; time spent on the renewal must
  // not be added to that.
  jest.setSystemTime(Date.now() + 30 * 60_000);
  Object.assign(app.service.answers, { [MATERIAL]: never, 'POST /auth/refresh': never });
  expect((await open()).seconds).toBe(20);
  expect([shown(), app.service.count('POST /auth/refresh')]).toEqual(['saved', 1]);
});

const { getBatchFlashCards, getQuestionsById } = questionsApi.endpoints;
const subtopic = { collectionName: 'Polity', id: 's', userId: 'a' };

test.each([
  [
    'POST /quiz/flash-cards-batch',
    () => app.store.dispatch(getBatchFlashCards.initiate({ scope: 'all' })),
  ],
  [
    'POST /quiz/questions',
    () => app.store.dispatch(getQuestionsById.initiate(subtopic, FORCE_REFETCH)),
  ],
])('a deck that a tap asks for opens from its copy: %s', async (line, ask) => {
  const deck = { body: { success: true, data: { subTopicData: [{ _id: 'q' }] } } };
  app.service.answers[line] = deck;
  await ask();
  await loseService();
  app.service.answers[line] = never;
  // The second tap finds the first one's request still in flight.
  for (let tap = 1; tap <= 2; tap++) {
    const answered = jest.fn();
    void Promise.resolve(ask()).then(answered);
    // Checks both sides of the 3 s limit, at 2.9 and at 3.1 s. The second tap has to wait its own
    // 3 s, though it joins a request that is already running.
    await pass(2.9);
    expect(answered).not.toHaveBeenCalled();
    await pass(0.2);
    expect(answered.mock.calls[0]?.[0]).toMatchObject({ data: deck.body });
  }
});

test('a deck that was opened from its copy is not replaced in use, but is fresh the next time', async () => {
  const DECK = 'POST /quiz/questions';
  const deck = (_id: string) => ({ body: { success: true, data: { subTopicData: [{ _id }] } } });
  const ask = () => app.store.dispatch(getQuestionsById.initiate(subtopic, FORCE_REFETCH));
  app.service.answers[DECK] = deck('saved');
  await ask();
  await loseService();
  app.service.answers[DECK] = late(5, deck('fresh'));
  void ask();
  // The fresh deck arrives after 5 s, well within this wait, yet the deck in use stays the saved
  // one. Only the copy on the phone is replaced, which the next request then shows.
  await pass(10);
  const inUse = () => getQuestionsById.select(subtopic)(app.store.getState()).data;
  expect(inUse()).toEqual(deck('saved').body);
  await loseService();
  app.service.answers[DECK] = never;
  void ask();
  await pass(4);
  expect(inUse()).toEqual(deck('fresh').body);
});

test('a bookmark, which a tap would flip, is not shown from an old copy while the service may answer', async () => {
  const STATUS = 'GET /books/bookmarks/status';
  const status = (isBookmarked: boolean) => ({ body: { success: true, data: { isBookmarked } } });
  const ask = () =>
    app.store.dispatch(
      booksApi.endpoints.getStudyBookmarkStatus.initiate({ subTopicId: 's' }, FORCE_REFETCH),
    );
  app.service.answers[STATUS] = status(false);
  await ask();
  await loseService();
  app.service.answers[STATUS] = late(5, status(true));
  const answer = ask();
  // Goes past the 3 s after which other requests fall back to their copy. Showing the old `false`
  // would make a tap do the opposite of what the user wants.
  await pass(5);
  expect((await answer).data).toEqual(status(true).body);
});

test('somebody who signs in meanwhile gets neither the copy nor the late answer', async () => {
  await readOnce();
  await loseService();
  app.service.answers[MATERIAL] = late(5, text("the first user's"));
  await open();
  expect(shown()).toBe('saved');
  // The cache has to be empty for the new user: a leftover text would end the next `open` at 0 s,
  // and the first user's copy would end it at 3.
  app.store.dispatch(setCredentials({ user: { _id: 'b' }, token: 'b' }));
  app.service.answers[MATERIAL] = late(4, text("the second user's"));
  // The first user's answer comes after two of these seconds, and shows that the service is back.
  expect((await open()).seconds).toBe(4);
  expect(shown()).toBe("the second user's");
});
