/*
 * Runs the app against a service in the same process and checks what signing out and deleting an
 * account leave on both sides. Each test begins signed in; most of them queue some work, set
 * faults that make chosen paths fail or lag, and then leave the session. The outcome is read
 * directly from the service's state and from the phone's store or storage, so it doesn't depend on
 * what a screen shows. Waiting goes by the phone's clock: `until` waits for a condition, and a
 * further stretch of time gives late retries the chance to do harm.
 */
import { createPhone, until, type App } from '../../jest/openApp';
import { deckRoute } from '../../service/data/decks';
import { startService, type Service } from '../../service/start';
import type { Fault } from '../../service/faults';
import type { Attempt } from '../api/shapes/quiz';

// Jest lifts this call above the imports, so its factory loads the fake itself instead of using an
// imported name.
jest.mock('../platform/notifications', () => jest.requireActual('../../jest/fakeNotifications'));

const DUE = '/quiz/due-review';
const SAVE = '/quiz/save-attempts-batch';
const deck = deckRoute('Four questions');

let service: Service;
let app: App;

// Service and phone are new for each test, since the tests compare whole lists of answers and
// ticks, in which leftovers would count.
beforeEach(async () => {
  service = await startService({ data: 'decks' });
  app = await createPhone(service).open();
  await app.signIn();
});

afterEach(async () => {
  app.end();
  await service.stop();
});

/**
 * Reads what has reached the service, in its stored order. An account that is gone, or that has no
 * records for this deck's exam, gives an empty list.
 */
const answersOf = ({ email } = service.accounts[0]) =>
  Object.values(service.state.users)
    .find(({ profile }) => profile.email === email)
    ?.exams[deck.dataName]?.answers.map(({ selectedAnswer }) => selectedAnswer) ?? [];

/**
 * Throws when nobody is signed in, so tests that need the id after leaving read it beforehand.
 */
const userId = () => app.store.getState().auth.user!._id!;

/** A deck in which one question is answered repeatedly. */
async function openDeck() {
  const { useAttemptQueue } = await import('../questions/useAttemptQueue');
  const { questionsApi } = await import('../api/questionsApi');
  const { initiate } = questionsApi.endpoints.getQuestionsById;
  const { collectionName, subTopicId: id, dataName } = deck;
  // Without a subscription, this query doesn't keep its cache entry in use after the test has read
  // the question.
  const asked = initiate({ collectionName, id, dataName }, { subscribe: false });
  const { data } = await app.store.dispatch(asked);
  const questionId = (data!.data!.subTopicData as { _id: string }[])[0]!._id;
  const { result, unmount } = app.renderHook(useAttemptQueue, { wrapper: app.wrapper });
  return {
    close: unmount,
    // One call queues all its options together and schedules one flush: `answer(0, 1, 2)` makes
    // three attempts at the same question that differ only in `selectedAnswer`. This is how the
    // tests recognise order, loss and duplicates. The user is read at each call, so an attempt
    // belongs to whoever is signed in then.
    answer(...options: number[]) {
      const user = userId();
      result.current.addAttempt(
        ...options.map(
          (selectedAnswer) =>
            ({
              userId: user,
              questionId,
              subTopicId: id,
              selectedAnswer,
              isCorrect: false,
              timeSpentMs: 1000,
              source: 'practice',
            }) as unknown as Attempt,
        ),
      );
      result.current.scheduleFlush();
    },
  };
}

/**
 * Gives the seconds that leaving took, such as 3.5 for 3500 ms. If leaving rejects, `isDone` stays
 * false and the wait can't succeed, so a rejection fails the test.
 */
async function leave(way: 'signOut' | 'deleteAccount') {
  const leaving = await import('../features/account/signIn/leaveAccount');
  const begin = Date.now();
  let isDone = false;
  void leaving[way](app.store.dispatch).then(() => (isDone = true));
  await until(() => isDone);
  return (Date.now() - begin) / 1000;
}

const MARK = { level: 'subject', mainTopic: 'Polity' } as const;
/**
 * Gathers the ticks of all users and exams: the same topic ticked by two users appears twice.
 */
const ticks = () =>
  Object.values(service.state.users).flatMap(({ exams }) =>
    Object.values(exams).flatMap((records) => records.ticks.map(({ mainTopic }) => mainTopic)),
  );

/**
 * The last entry tells whether the answers have arrived by the time sign-out is done; left out, it
 * means they haven't. A fault with `times: 1` is spent after one request, so a single 503 still
 * lets the next attempt through, while a fault without `times` lasts until it is removed.
 */
const meetings: [name: string, faults: Omit<Fault, 'path'>[], isSentBefore?: true][] = [
  ['takes them', [], true],
  ['is back', [{ status: 503, times: 1 }], true],
  ['is down', [{ status: 503 }]],
  ['stumbles', [{ status: 500 }]],
  ['is back, but stumbles', [{ status: 503, times: 1 }, { status: 500 }]],
  ['breaks the connection', [{ refuse: true }]],
  ['gets them when the session has ended', [{ delayMs: 400 }]],
];

describe.each(meetings)('the service %s', (_, faults, isSentBefore) => {
  // Closing the deck unmounts the hook that took the answers, so these must get out, or wait,
  // without it.
  test.each([
    ['open', false],
    ['closed', true],
  ])('answers of a deck that is %s arrive once each', async (_state, isClosed) => {
    const { answer, close } = await openDeck();
    const mends = faults.map((fault) => service.faults.add({ path: SAVE, ...fault }));
    answer(0, 1, 2);
    if (isClosed) close();
    // The limit holds for lasting faults too: signing out may try to deliver the answers, but not
    // wait for them without end.
    expect(await leave('signOut')).toBeLessThan(7);
    expect(app.store.getState().auth.user).toBeNull();
    expect(answersOf()).toEqual(isSentBefore ? [0, 1, 2] : []);

    for (const mend of mends) mend();
    await app.signIn();
    // A refused batch is sent again in halves.
    await until(() => answersOf().length >= 3);
    // The wait above accepts more than three answers, and this one leaves time for a late repeat,
    // so a duplicate shows up in the comparison below.
    await jest.advanceTimersByTimeAsync(30_000);
    expect(answersOf()).toEqual([0, 1, 2]);
  });
});

test('answers go out before the session ends, though the app still thinks itself offline', async () => {
  const { isOnline } = await import('../core/offline/connectivity');
  const { answer } = await openDeck();
  await service.stop();
  answer(0, 1, 2, 3, 0);
  await until(() => !isOnline());
  // The service returns only once the app has noticed that it was gone. There is no further wait
  // after leaving, so the answers must have gone out during it.
  await service.start();
  await leave('signOut');
  expect(answersOf()).toEqual([0, 1, 2, 3, 0]);
});

test('on a dead connection everything waits, for the same user alone', async () => {
  const { studyProgressApi } = await import('../api/studyProgressApi');
  const { answer } = await openDeck();
  const { setLastSentToken } = await import('../core/notifications/push');
  setLastSentToken('device-1');
  // Minutes by the phone's clock, which the test speeds up.
  service.faults.add({ path: '*', delayMs: 2_000 });
  answer(1);
  const tick = studyProgressApi.endpoints.toggleStudyProgress.initiate(MARK);
  void app.store.dispatch(tick);
  expect(await leave('signOut')).toBeLessThan(7);
  service.faults.clear();
  const begin = Date.now();
  await app.signIn();
  // The sign-out is still in flight: its answer deletes a cookie.
  expect(Date.now() - begin).toBeLessThan(2_000);
  // One answer and one tick make two. Since `ticks` covers every user, a tick that landed with
  // someone else would count here as well.
  await until(() => answersOf().length + ticks().length === 2);
  await jest.advanceTimersByTimeAsync(30_000);
  expect([answersOf(), ticks()]).toEqual([[1], ['Polity']]);
  // A request without a status is still unanswered. Once all are settled, the late answer to the
  // sign-out has come in too, and the new session must have survived it.
  await until(() => service.requests.every(({ status }) => status !== undefined));
  await app.whoAmI();
  expect(userId()).toBeTruthy();
});

// `runs` has two uses: it decides whether the fault is set, and it is the expected state of the
// timer afterwards. Only a service that answers can be told to stop it.
test.each([
  ['answers', {}, false],
  ['is out of reach', { refuse: true }, true],
  ['is silent', { delayMs: 2_000 }, true],
])('a running focus timer ends with the session, if the service %s', async (_, fault, runs) => {
  const { focusApi } = await import('../api/focusApi');
  const { localDateKey } = await import('../core/dates');
  const { startFocus, getFocusLogs } = focusApi.endpoints;
  // Taken while the user is signed in; `isRunning` then looks up this user's logs afresh at each
  // call, also after the session has ended.
  const user = service.state.users[userId()]!;
  const isRunning = () => user.focusLogs.some(({ activeSince }) => activeSince);
  await app.store.dispatch(startFocus.initiate({ date: localDateKey() }));
  await app.store.dispatch(getFocusLogs.initiate());
  expect(isRunning()).toBe(true);
  if (runs) service.faults.add({ path: '/focus/*', ...fault });
  expect(await leave('signOut')).toBeLessThan(7);
  expect(app.store.getState().auth.user).toBeNull();
  expect(isRunning()).toBe(runs);
});

test('an unticking that is on its way never unticks for the next user', async () => {
  const { studyProgressApi } = await import('../api/studyProgressApi');
  const { enqueueMutation, replayQueue } = await import('../core/offline/writeQueue');
  const { markStudyProgress } = studyProgressApi.endpoints;
  // Both accounts tick the same topic, and the first one stays signed in. A toggle sent under the
  // wrong session would therefore remove a tick that really exists.
  for (const account of [service.accounts[1], service.accounts[0]]) {
    await app.signIn(account);
    await app.store.dispatch(markStudyProgress.initiate(MARK));
  }
  // Delays the read of the ticks that precedes the toggle.
  service.faults.add({ path: '/study-progress', delayMs: 300, times: 1 });
  enqueueMutation({
    url: '/study-progress/toggle',
    method: 'POST',
    body: { ...MARK, isOn: false },
  });
  const sent = replayQueue();
  const { logout } = await import('../core/session/authSlice');
  // Dispatched directly and not through `leave`, so the session changes while the replay is still
  // held up by the delayed read.
  app.store.dispatch(logout());
  await app.signIn(service.accounts[1]);
  await sent;
  expect(ticks()).toEqual(['Polity', 'Polity']);
});

test('the next user gets neither answers nor reminders of the last one', async () => {
  const reminders = await import('../core/notifications/reminders');
  const { phone } = await import('../../jest/fakeNotifications');
  const { inScreen } = await import('../../jest/inScreen');
  // Importing the screen replaces `fetch`: put the test's back.
  const { fetch } = globalThis;
  const { HomeScreen } = await import('../features/home/HomeScreen');
  globalThis.fetch = fetch;
  await reminders.enableReminder(3, true);
  const { answer } = await openDeck();
  // Creates a mistake, of which Home reminds the user.
  answer(0, 0, 0, 0, 0);
  await until(() => answersOf().length > 0);
  // Only requests made after this point count, so an earlier read of the due reviews can't end the
  // wait too soon.
  const before = service.requests.length;
  app.render(<HomeScreen />, { wrapper: inScreen(app).wrapper });
  const isCounted = () =>
    service.requests.slice(before).some(({ path, status }) => path === DUE && status === 200);
  await until(isCounted);
  await jest.advanceTimersByTimeAsync(1000);
  const nextRevisionAt = new Date(Date.now() + 86_400_000).toISOString();
  await reminders.syncRevisionNotifications([{ subTopicId: 1, nextRevisionAt }]);
  // Shows that there is something to cancel; otherwise the zero after signing out would prove
  // nothing.
  expect(phone.scheduled.size).toBe(2);

  // The refusal keeps this answer on the phone during sign-out. It is lifted before the next user
  // signs in, so that a leftover answer would be accepted and show up in that user's list.
  const mend = service.faults.add({ path: SAVE, status: 500 });
  answer(1);
  await leave('signOut');
  expect(phone.scheduled.size).toBe(0);
  mend();
  await app.signIn(service.accounts[1]);
  await jest.advanceTimersByTimeAsync(30_000);
  expect(answersOf(service.accounts[1])).toEqual([]);
  expect(phone.scheduled.size).toBe(0);
  app.cleanup();
});

test.each([
  ['refuses to take', { status: 500 }],
  ['is slow to take', { delayMs: 300 }],
])(
  'a deleted account leaves nothing on the phone, also of what the service %s',
  async (_, fault) => {
    const { saveNoteText } = await import('../api/noteTexts');
    const { storage, kv } = await import('../core/kv');
    const { raiseBest } = await import('../features/play/arena/records');
    const { phaseKey } = await import('../organisers/pomodoroPhase');
    const { saveDraft } = await import('../core/drafts');
    const id = userId();
    const { answer, close } = await openDeck();
    service.faults.add({ path: SAVE, ...fault });
    service.faults.add({ path: '/notes/*', status: 500 });
    answer(0, 1, 2, 3, 0);
    answer(1);
    saveNoteText(id, 'a', { name: 'Mine', body: 'words' }, {});
    saveDraft(id, 'habit', '', 'Up at five');
    const key = `pl-test-resume-weekly@${id}` as const;
    kv.set(key, '{}');
    raiseBest('pl-arena-run-best-sprint', 900);
    kv.set(phaseKey(), '{}');
    kv.set(`dailyQuizSubjectFilter:v1:${id}:psc`, '{}');
    // One entry belongs to the leaving user and one doesn't: exactly one must remain, so the list
    // may be neither kept whole nor dropped.
    kv.setJSON('pl-weekly-opened-v1', [{ place: key }, { place: 'pl-test-resume-weekly@other' }]);
    await leave('deleteAccount');
    // Texts that are saved as the account is being deleted.
    close();
    saveNoteText(id, 'b', { name: 'Mine', body: 'words' }, {});
    saveDraft(id, 'goal', '', 'Pass');
    await jest.advanceTimersByTimeAsync(30_000);
    await until(() => service.requests.every(({ status }) => status !== undefined));
    // Looks for the id in keys and values alike, since some records carry the user in their name
    // and others only in their content.
    const left = storage
      .getAllKeys()
      .filter((key) => `${key} ${storage.getString(key)}`.includes(id));
    expect(left).toEqual([]);
    expect(kv.getRecords('pl-weekly-opened-v1')).toHaveLength(1);
  },
);

const ACCOUNT = '/auth/account';
const ME = '/auth/me';
// `isDeleted` is about the service and `isKept` about the session on the phone. In the first row
// the account is gone although the answer never arrived, and the app must still find that out; in
// the others both account and session stay.
test.each<[string, Fault[], title: string, isDeleted: boolean, isKept: boolean]>([
  ['is lost', [{ path: ACCOUNT, loseAnswer: true }], 'Account deleted', true, false],
  ['never began', [{ path: '*', refuse: true }], 'Deletion failed', false, true],
  [
    'broke off before it arrived',
    [{ path: ACCOUNT, refuse: true }],
    'Deletion failed',
    false,
    true,
  ],
  ['is a stumble', [{ path: ACCOUNT, status: 500 }], 'Deletion failed', false, true],
])('a deletion whose answer %s', async (_, faults, title, isDeleted, isKept) => {
  const { currentDialog } = await import('../core/dialog');
  const id = userId();
  for (const fault of faults) service.faults.add(fault);
  await leave('deleteAccount');
  expect(currentDialog()?.title).toBe(title);
  expect(currentDialog()?.message).not.toContain('saved');
  expect(id in service.state.users).toBe(!isDeleted);
  expect(app.store.getState().auth.user !== null).toBe(isKept);
});

test('a deletion that nobody can confirm keeps everything until the service can be asked', async () => {
  const { currentDialog } = await import('../core/dialog');
  const { kv } = await import('../core/kv');
  const id = userId();
  const key = `pl-test-resume-weekly@${id}` as const;
  kv.set(key, '{}');
  service.faults.add({ path: ACCOUNT, loseAnswer: true });
  // The current user can be read once, before the deletion.
  service.faults.add({ path: ME, delayMs: 1, times: 1 });
  // Takes over once the single delayed read is spent, so the app can't ask whether the account
  // still exists after the answer is lost.
  service.faults.add({ path: ME, refuse: true });
  await leave('deleteAccount');
  expect(currentDialog()?.title).toBe('No answer');
  expect(kv.getString(key)).toBe('{}');

  service.faults.clear();
  // The first attempt already removed the account and only its answer was lost. This second one
  // must still end as a success and clear what was kept until now.
  await leave('deleteAccount');
  expect(currentDialog()?.title).toBe('Account deleted');
  expect(kv.getString(key)).toBeNull();
  expect(app.store.getState().auth.user).toBeNull();
});
