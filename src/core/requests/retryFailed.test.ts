import { fakeAppState } from '../../../jest/appState';
import { openStore } from '../../../jest/openStore';
import { authApi } from '../../api/authApi';
import { booksApi } from '../../api/booksApi';
import { profileApi } from '../../api/profileApi';
import { reviewApi } from '../../api/reviewApi';
import { noteRequestFailure } from '../offline/connectivity';
import { setCredentials } from '../session/authSlice';
import { isSessionExpired, setSessionExpired } from '../session/sessionExpired';

const WEAK = 'GET /quiz/weak-topics';
const { getWeakTopics } = reviewApi.endpoints;

let app: ReturnType<typeof openStore>;
let setAppState: ReturnType<typeof fakeAppState>;
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(1000 * seconds);
const asked = () => app.service.count(WEAK);
const show = () => app.store.dispatch(getWeakTopics.initiate({ limit: 20 }));

beforeEach(() => {
  jest.useFakeTimers();
  setAppState = fakeAppState();
  app = openStore({});
});
afterEach(async () => {
  jest.useRealTimers();
  setSessionExpired(false);
  await app.close();
});

test.each<[number, isAskedAgain: boolean]>([
  [200, false],
  [400, false],
  [401, false],
  [403, false],
  [404, false],
  [408, true],
  [422, false],
  [429, true],
  [500, true],
  [503, true],
])('a query answered with %s is asked again: %s', async (status, isAskedAgain) => {
  app.service.answers[WEAK] = { status };
  await show();
  const before = asked();
  await pass(29);
  expect(asked()).toBe(before);
  await pass(2);
  expect(asked() > before).toBe(isAskedAgain);
});

describe('a query that is refused with a 401', () => {
  const refused = { status: 401, body: { message: 'Not authorized' } };
  const filled = { body: { success: true, data: [] } };
  const known = (_id: string) => ({ body: { user: { _id }, accessToken: _id } });
  const signIn = (_id: string) => app.store.dispatch(setCredentials({ user: { _id }, token: _id }));

  beforeEach(async () => {
    signIn('a');
    app.service.answers['GET /auth/me'] = known('a');
    await app.store.dispatch(authApi.endpoints.getCurrentUser.initiate());
    app.service.answers['GET /auth/me'] = refused;
    app.service.answers[WEAK] = { status: 401 };
  });

  test.each([
    ['its user', 'a', 2],
    ['somebody else', 'b', 1],
  ])(
    'waits while the session has ended, and is retried or not after a sign-in by %s',
    async (_, next, count) => {
      await show();
      await pass(0);
      expect(isSessionExpired()).toBe(true);
      await pass(600);
      expect(asked()).toBe(1);
      app.service.answers[WEAK] = filled;
      signIn(next);
      await pass(1);
      expect([isSessionExpired(), asked()]).toEqual([false, count]);
    },
  );

  test('is answered on return to the app, if the session was refused for a moment only', async () => {
    await show();
    await pass(0);
    app.service.answers['GET /auth/me'] = known('a');
    app.service.answers[WEAK] = filled;
    setAppState('background');
    setAppState('active');
    await pass(1);
    expect([isSessionExpired(), asked()]).toEqual([false, 2]);
  });

  test.each([
    ['the service still knows the user', known('a'), 'Invalid token', false],
    ['only the token can be renewed', refused, 'Not authorized', true],
  ])('is not retried in an endless loop while %s', async (_, who, message, isOut) => {
    app.service.answers['GET /auth/me'] = who;
    const MEMORY = 'GET /quiz/memory-stats';
    for (const line of [WEAK, MEMORY])
      app.service.answers[line] = { ...refused, body: { message } };
    let renewed = 0;
    // Ends an endless loop, so that the test can fail.
    app.service.answers['POST /auth/refresh'] = () =>
      ++renewed > 9 ? 'unreachable' : { body: { data: { accessToken: `token ${renewed}` } } };
    await show();
    await app.store.dispatch(reviewApi.endpoints.getMemoryStats.initiate());
    await pass(20);
    expect(isSessionExpired()).toBe(isOut);
    expect(app.service.count(WEAK) + app.service.count(MEMORY)).toBeLessThan(5);
  });
});

test('a failed query is retried after ever longer pauses, as long as a screen shows it', async () => {
  app.service.answers[WEAK] = { status: 500 };
  const shown = show();
  await shown;
  for (const [seconds, count] of [
    [31, 2],
    [31, 2],
    [30, 3],
    [121, 4],
  ] as const) {
    await pass(seconds);
    expect(asked()).toBe(count);
  }
  app.service.answers[WEAK] = { body: { success: true, data: [] } };
  await pass(241);
  expect(getWeakTopics.select({ limit: 20 })(app.store.getState()).isSuccess).toBe(true);
  await pass(1000);
  expect(asked()).toBe(5);

  app.service.answers[WEAK] = { status: 500 };
  await shown.refetch();
  shown.unsubscribe();
  await pass(1000);
  expect(asked()).toBe(6);
});

test('a lost connection is tried again soon, and then after the usual pauses', async () => {
  app.service.answers[WEAK] = 'unreachable';
  // On a return to the app, several things refetch the same: that doesn't lengthen the pause.
  const shown = show();
  await shown;
  await shown.refetch();
  for (const [seconds, count] of [
    [2, 2],
    [2, 3],
    [28, 3],
    [3, 4],
    [55, 4],
    [6, 5],
  ] as const) {
    await pass(seconds);
    expect(asked()).toBe(count);
  }
});

test('a failed query is retried on return to the app and once back online, never in the background', async () => {
  app.service.answers[WEAK] = { status: 500 };
  await show();
  setAppState('background');
  await pass(600);
  expect(asked()).toBe(1);
  setAppState('active');
  await pass(0);
  expect(asked()).toBe(2);

  app.service.answers['GET /health'] = 'unreachable';
  noteRequestFailure();
  await pass(600);
  expect(asked()).toBe(2);
  Object.assign(app.service.answers, { 'GET /health': {}, 'GET /quiz/memory-stats': {} });
  // Any other answer shows that the service is back.
  await app.store.dispatch(reviewApi.endpoints.getMemoryStats.initiate());
  await pass(0);
  expect(asked()).toBe(3);
  // However long the outage was, another failure is retried after the first, short pause.
  await pass(31);
  expect(asked()).toBe(4);
});

test('what users change is refetched, even if the offline copy was shown', async () => {
  const STATUS = 'GET /books/bookmarks/status';
  const status = (isBookmarked: boolean) => ({ body: { success: true, data: { isBookmarked } } });
  const query = booksApi.endpoints.getStudyBookmarkStatus;
  const shown = () => query.select({ subTopicId: 's' })(app.store.getState()).data?.data;
  app.service.answers[STATUS] = status(false);
  await app.store.dispatch(query.initiate({ subTopicId: 's' }));
  app.service.answers[STATUS] = 'unreachable';
  await app.store.dispatch(query.initiate({ subTopicId: 's' }, { forceRefetch: true }));
  app.service.answers[STATUS] = status(true);
  expect(shown()).toEqual({ isBookmarked: false });
  await pass(31);
  expect(shown()).toEqual({ isBookmarked: true });
});

test('a deck that a tap has asked for is not retried', async () => {
  const { getRandomQuestions } = profileApi.endpoints;
  const line = 'GET /profile/random-questions/me';
  app.service.answers[line] = { status: 500 };
  await app.store.dispatch(
    getRandomQuestions.initiate({ userId: 'me', questionType: 'wrong', limit: 5 }),
  );
  await pass(600);
  expect(app.service.count(line)).toBe(1);
});
