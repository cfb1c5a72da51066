/*
 * Checks when the app fetches a new access token and what its requests do meanwhile, against a
 * fake service that accepts only the tokens in `accepted` and notes other requests in `refused`.
 * Most tests have a token accepted once, let the clock jump and send a burst; the counts of
 * renewals and refusals then tell whether the token was renewed ahead. What tokenAge.ts has
 * learned carries over from test to test, so their order matters.
 */
import { openStore } from '../../../jest/openStore';
import { readableToken } from '../../../jest/readableToken';
import { notificationApi } from '../../api/notificationApi';
import { questionsApi } from '../../api/questionsApi';
import { todoApi } from '../../api/todoApi';
import { confirmOnline, isOnline } from '../offline/connectivity';
import { getQueueLength } from '../offline/queueStore';
import { logout, setCredentials } from '../session/authSlice';
import { delay } from '../timeout';

const MINUTE = 60_000;
const REFRESH = 'POST /auth/refresh';
const SAVE = 'POST /quiz/save-attempts-batch';
const TASK = 'PUT /todos/t';
const user = { _id: 'a', name: 'Asha' };

let app: ReturnType<typeof openStore>;
let accepted: string[];
let refused: string[];

beforeEach(() => {
  jest.useFakeTimers();
  refused = [];
  const answer = ({ headers, url }: Request) => {
    const isAccepted = accepted.includes(headers.get('authorization')?.slice(7) ?? '');
    if (!isAccepted) refused.push(url);
    return isAccepted ? {} : { status: 401, body: { message: 'jwt expired' } };
  };
  app = openStore({ 'GET /notifications': answer, [SAVE]: answer, [TASK]: answer });
  app.service.answers[REFRESH] = { body: { data: { accessToken: 'new' } } };
});

afterEach(async () => {
  // Requests that a test left silent reach their time limit here, 20 s unless they bring their
  // own, while the timers are still fake.
  await jest.advanceTimersByTimeAsync(30_000);
  jest.useRealTimers();
  await app.close();
});

function signIn(token: string, isStillValid = false) {
  accepted = isStillValid ? [token, 'new'] : ['new'];
  app.store.dispatch(logout());
  app.store.dispatch(setCredentials({ user, token }));
}

/** Until the request's own time limit ends it. */
const silent = ({ signal }: Request) =>
  new Promise<'unreachable'>((answer) =>
    signal.addEventListener('abort', () => answer('unreachable')),
  );

/**
 * A new limit gives each read its own cache entry: with equal arguments, RTK Query would let
 * several reads share one request.
 */
let count = 0;
const read = () =>
  app.store.dispatch(notificationApi.endpoints.getMyNotifications.initiate({ limit: ++count }));
const saveAnswers = () =>
  app.store.dispatch(questionsApi.endpoints.saveAttemptsBatch.initiate({ attempts: [] } as never));
const tick = () =>
  app.store.dispatch(todoApi.endpoints.updateTodo.initiate({ id: 't', isCompleted: true }));
const burst = () => Promise.all([read(), read(), read(), saveAnswers()]);
const renewals = () => app.service.count(REFRESH);
/** The phone sleeps: no timer runs. */
const sleep = (minutes: number) => jest.setSystemTime(Date.now() + minutes * MINUTE);

/** The token is accepted once, then the phone sleeps. */
async function useAndSleep(token: string, minutes: number, isStillValid: boolean) {
  signIn(token, true);
  await read();
  if (!isStillValid) accepted = ['new'];
  sleep(minutes);
}

// Comes first, since the app remembers for the rest of its run that a token was refused.
test('a token that does not say when it ends is renewed ahead only once the service has refused one', async () => {
  await useAndSleep('a.b.c', 10_000, true);
  await burst();
  expect([renewals(), refused]).toEqual([0, []]);
  accepted = ['new'];
  await burst();
  // All four requests went out with the old token, yet they share one renewal. From here on, a
  // token of unknown life is trusted for 10 minutes: 9 pass below, 30 don't.
  expect([renewals(), refused.length]).toEqual([1, 4]);
  await useAndSleep('a2', 9, true);
  await burst();
  expect(renewals()).toBe(1);
  accepted = ['new'];
  sleep(30);
  await burst();
  expect([renewals(), refused.length]).toEqual([2, 4]);
});

// A readable token is due after 0.9 of its life: one of 15 minutes after 13.5, so not at 12 but at
// 14, and one of 10,000 only after 9,000.
test.each([
  ['readable and still valid', readableToken(15), 12, true, 0],
  ['readable and about to end', readableToken(15), 14, false, 1],
  ['long-lived', readableToken(10_000), 600, true, 0],
])(
  'no request is refused with a token that is %s',
  async (_, token, minutes, isStillValid, expected) => {
    await useAndSleep(token, minutes, isStillValid);
    for (const answers of [await burst(), await burst()]) {
      expect(answers.map(({ error }) => error)).toEqual(Array(4).fill(undefined));
      expect([renewals(), refused]).toEqual([expected, []]);
    }
  },
);

// `b1` doesn't tell its life, so 30 minutes make it due only through the 10-minute limit set off
// by the first test: run alone, its cases would see no renewal. The readable token is due after
// 0.9 * 17 = 15.3 minutes.
test.each([
  ['is refused', { status: 401 }, 0],
  ['is refused though the old token has probably ended', { status: 401 }, 0, readableToken(17)],
  ['meets a gateway', { status: 503 }, 0],
  ['fails', 'unreachable' as const, 0],
  ['gets no answer', silent, 8_000],
  ['brings the same token', { body: { data: { accessToken: 'b1' } } }, 0],
])('a renewal that %s delays only the first burst', async (_, answer, delayMs, token = 'b1') => {
  await useAndSleep(token, 30, true);
  app.service.answers[REFRESH] = answer;
  const first = burst();
  // A silent renewal holds the first burst for 8 s, then the old token is used. No time is
  // advanced for the second burst, which would hang if it waited for such a renewal again.
  await jest.advanceTimersByTimeAsync(delayMs);
  const answers = [...(await first), ...(await burst())];
  expect(answers.map(({ error }) => error)).toEqual(Array(8).fill(undefined));
  // A queued write reports success too, so only the empty queue shows that the save has arrived.
  expect(getQueueLength()).toBe(0);
  expect(renewals()).toBe(1);
  await jest.advanceTimersByTimeAsync(20_000);
  // The service has accepted the old token since: only another break makes it doubtful.
  sleep(30);
  app.service.answers[REFRESH] = { body: { data: { accessToken: 'new' } } };
  accepted = ['new'];
  await burst();
  expect(refused).toEqual([]);
});

// The readable tokens are past their 13.5 and 14.4 minutes and are renewed ahead. After 5 minutes
// `l1` is still trusted, so it is sent and refused before its renewal starts.
test.each([
  ['the first three requests', readableToken(15), 30, 3, ''],
  ['the renewal alone', readableToken(16), 30, 1, REFRESH],
  ['the renewal of a token that was refused', 'l1', 5, 1, REFRESH],
])(
  'after a break, %s may get no answer: all others do within 12 s',
  async (_, token, minutes, count, line) => {
    await useAndSleep(token, minutes, false);
    let left = count;
    for (const [name, answer] of Object.entries(app.service.answers)) {
      if (!name.startsWith(line)) continue;
      app.service.answers[name] = (request) => {
        if (left-- > 0) return silent(request);
        return typeof answer === 'function' ? answer(request) : answer;
      };
    }
    let answered = 0;
    for (let sent = 0; sent < 9; sent++)
      void read().then(({ error }) => (answered += Number(!error)));
    await jest.advanceTimersByTimeAsync(12_000);
    // An empty `line` matches every request: of the three silent ones, one is the renewal and two
    // are reads that stay open, so 9 - 2 = 7 are answered. If only the renewal is silent, a second
    // one must bring the token for all 9.
    expect(answered).toBe(9 - (line ? 0 : 2));
  },
);

test('once the connection is back, the token is renewed before the burst', async () => {
  await useAndSleep(readableToken(15), 30, false);
  const { answers } = app.service;
  const online = { ...answers };
  for (const line of Object.keys(answers)) answers[line] = 'unreachable';
  await read();
  await jest.advanceTimersByTimeAsync(5_000);
  expect(isOnline()).toBe(false);
  Object.assign(answers, online);
  // isRenewalDue is false while the app counts as offline, so the connection must be confirmed
  // before the burst can be renewed ahead.
  await confirmOnline();
  await burst();
  expect(refused).toEqual([]);
});

test('while a refused token is renewed, further requests wait for the new one', async () => {
  signIn('f1');
  let renew = () => {};
  app.service.answers[REFRESH] = () =>
    new Promise((resolve) => (renew = () => resolve({ body: { data: { accessToken: 'new' } } })));
  const sent = [read()];
  // Advancing by nothing still lets promises run: the first read is refused and its renewal under
  // way before the other two are made.
  await jest.advanceTimersByTimeAsync(0);
  sent.push(read(), read());
  await jest.advanceTimersByTimeAsync(0);
  renew();
  await Promise.all(sent);
  expect([renewals(), refused.length]).toEqual([1, 1]);
});

test('a slow renewal still brings its token to the requests that wait for it', async () => {
  signIn('f2');
  app.service.answers[REFRESH] = () =>
    delay(10_000).then(() => ({ body: { data: { accessToken: 'new' } } }));
  const sent = [read(), read()];
  // The renewal takes 10 s, longer than the 8 s for which one made ahead holds requests back.
  // These reads need its token to succeed at all.
  await jest.advanceTimersByTimeAsync(17_000);
  expect((await Promise.all(sent)).map(({ error }) => error)).toEqual([undefined, undefined]);
});

test.each([
  ['renewed ahead', 30],
  ['refused', 5],
])(
  'on a line that is slow for all, a token that is %s is renewed once: the cookie may work only once',
  async (_, minutes) => {
    // After 30 minutes, the first read waits 10 s for the renewal. After 5, it is refused at 10 s
    // and the renewal ends at 20 s. The reads made every 3 s meanwhile must join that renewal, not
    // start another.
    await useAndSleep('s1', minutes, false);
    const { answers } = app.service;
    for (const [name, answer] of Object.entries(answers)) {
      answers[name] = (request) =>
        delay(10_000).then(() => (typeof answer === 'function' ? answer(request) : answer));
    }
    const sent = [];
    for (let second = 0; second < 30; second += 3) {
      sent.push(read());
      await jest.advanceTimersByTimeAsync(3_000);
    }
    await jest.advanceTimersByTimeAsync(40_000);
    expect((await Promise.all(sent)).filter(({ error }) => error)).toEqual([]);
    expect(renewals()).toBe(1);
  },
);

test('only what the phone has a copy of waits for a new token', async () => {
  await useAndSleep('c1', 30, true);
  app.service.answers[REFRESH] = silent;
  const before = app.service.sent.length;
  // Not awaited, since the silent renewal holds these four back. The tick leaves at once with the
  // old token, which is still accepted.
  void burst();
  const ticked = await tick();
  expect(ticked.data).toBeDefined();
  expect(app.service.lines().slice(before)).toEqual([REFRESH, TASK]);
});

test('answers that waited for a new token are never sent as the next user’s', async () => {
  await useAndSleep('d1', 30, true);
  let renew = () => {};
  app.service.answers[REFRESH] = () =>
    new Promise((resolve) => (renew = () => resolve({ body: { data: { accessToken: 'new' } } })));
  const sent = burst();
  await jest.advanceTimersByTimeAsync(0);
  const before = app.service.sent.length;
  // The user changes while the save waits. The late renewal must neither replace the new user's
  // token nor release the save under it: the save is queued for the user who made it.
  app.store.dispatch(setCredentials({ user: { _id: 'b' }, token: 'of b' }));
  renew();
  await sent;
  await jest.advanceTimersByTimeAsync(0);
  expect(app.service.lines().slice(before)).not.toContain(SAVE);
  expect(app.store.getState().auth.token).toBe('of b');
  app.store.dispatch(setCredentials({ user, token: 'new' }));
  expect(getQueueLength()).toBe(1);
});

// The age is an absolute difference, so 600 minutes back count like 600 ahead. The renewal is
// noted by the changed clock, so the next two rounds find the token fresh.
test.each([-600, 600])('a clock that jumps by %i minutes costs one renewal', async (minutes) => {
  await useAndSleep('e1', minutes, true);
  for (let round = 0; round < 3; round++) await burst();
  expect([renewals(), refused]).toEqual([1, []]);
});
