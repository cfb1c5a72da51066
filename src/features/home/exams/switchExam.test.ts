/*
 * Runs `switchExam` on a store with a scripted service and checks what a switch leaves behind: the
 * exam, the active data name, a draft, the queue of unsent writes, the dialog and `examEpoch`. A
 * test calls `begin` to set up the old exam, then `switchTo`, while `follow` plays the navigator's
 * part. The later tests let answers get lost, so that app and service may disagree about the exam;
 * they check that writes made for one exam don't count for another, and that content is reset once
 * or not at all.
 */
import { waitFor } from '@testing-library/react-native';
import { openStore } from '../../../../jest/openStore';
import { authApi } from '../../../api/authApi';
import { feedApi } from '../../../api/feedApi';
import { learnExam } from '../../../api/otherExam';
import { pinsApi } from '../../../api/pinsApi';
import { profileApi } from '../../../api/profileApi';
import { studyProgressApi } from '../../../api/studyProgressApi';
import { startStore } from '../../../app/startStore';
import { DEFAULT_DATA_NAME } from '../../../core/config';
import { resetContent } from '../../../core/contentReset';
import { currentDialog, dialog } from '../../../core/dialog';
import {
  chosenExam,
  examDataName,
  GUEST_EXAM_KEY,
  readActiveDataName,
  syncActiveDataName,
} from '../../../core/examScope';
import { kv, storage } from '../../../core/kv';
import { confirmOnline, isOnline } from '../../../core/offline/connectivity';
import { getQueueLength, readAll } from '../../../core/offline/queueStore';
import { enqueueMutation, replayQueue } from '../../../core/offline/writeQueue';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { EXPIRED } from '../../../core/requests/errorSentence';
import { wasAborted } from '../../../core/requests/failureMessage';
import { sendSeries } from '../../../core/requests/series';
import { setUser } from '../../../core/session/authSlice';
import { switchExam } from './switchExam';

// The connectivity poll would keep the test running for ever.
jest.mock('../../../core/offline/connectivity', () => ({
  ...jest.requireActual<object>('../../../core/offline/connectivity'),
  // The rest of the module stays real: tests below rely on `confirmOnline` and `isOnline`.
  initConnectivity: () => {},
}));

const english = {
  country: 'India',
  exam: 'State Services',
  language: 'English',
  dataName: DEFAULT_DATA_NAME,
};
/**
 * Has the data name of `english`, so `follow` sees no change between these two. Switching the
 * language shows that the reset doesn't depend on the navigator.
 */
const marathi = { ...english, exam: 'राज्यसेवा परीक्षा', language: 'Marathi' };
const other = { ...marathi, dataName: 'cvn_rajyaseva' };

const UPDATE = 'PUT /auth/update-context';
const TOGGLE = 'POST /study-progress/toggle';
/**
 * A draft kept in `kv`. Whether it is still there tells if the content was reset.
 */
const DRAFT = 'pl-syllabus-planner-draft-v1';

let phone: ReturnType<typeof openStore>;
const onSaved = jest.fn();

/** What the navigator does when the data name has changed. */
function follow() {
  const { store } = phone;
  if (syncActiveDataName(examDataName(store.getState().auth.user))) resetContent(store.dispatch);
}

beforeEach(() => {
  phone = openStore({
    // Echoes the exam it was sent as the user's new one, like a service that accepts the choice.
    [UPDATE]: async (request) => ({
      body: { user: { _id: 'a', selectedExam: await request.json() } },
    }),
    [TOGGLE]: { body: { success: true } },
  });
  dialog.close();
  onSaved.mockClear();
});

afterEach(() => phone.close());

/**
 * Puts the old exam where `chosenExam` looks for it: in the session for a user, in `kv` for a
 * guest. With `null`, a guest gets no stored exam at all. The draft is written last, because
 * `follow` may reset the content and would take the draft with it.
 */
function begin(who: 'a guest' | 'a user', exam: typeof english | null) {
  if (who === 'a user') phone.store.dispatch(setUser({ _id: 'a', selectedExam: exam }));
  else if (exam) kv.setJSON(GUEST_EXAM_KEY, exam);
  follow();
  kv.set(DRAFT, 'of the old exam');
}

const switchTo = (exam: typeof english) =>
  switchExam({ exam, dispatch: phone.store.dispatch, onSaved });

/**
 * Ticks off a topic: the typical write that counts for the exam of its time. If the service is
 * unreachable, it goes to the queue.
 */
const tick = (mainTopic: string) =>
  phone.store.dispatch(
    studyProgressApi.endpoints.toggleStudyProgress.initiate({ level: 'subject', mainTopic }),
  );

test('the exam changes only after a series of flips, whose rest would count for the new exam', async () => {
  begin('a user', english);
  let answer = () => {};
  // The only request of the series hangs until `answer` is called, so the series is still running
  // when the switch begins.
  const series = sendSeries(['card'], () => new Promise((resolve) => (answer = () => resolve({}))));
  const switching = switchTo(other);
  // Long enough for the request to show up if the switch didn't wait for the series.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(phone.service.count(UPDATE)).toBe(0);
  answer();
  await Promise.all([series, switching]);
  expect(phone.service.count(UPDATE)).toBe(1);
});

// "before" lets the navigator react inside the store's notification, ahead of the code that awaits
// the answer. "after" lets it react once the whole switch is done. The outcome must be the same in
// both orders.
describe.each(['before', 'after'])('with a navigator that draws %s the answer is read', (when) => {
  test.each([
    ['a guest', 'another exam', english, other],
    ['a guest', 'another language', english, marathi],
    ['a guest', 'the default exam as the first', null, english],
    ['a user', 'another exam', english, other],
    ['a user', 'another language', english, marathi],
    ['a user', 'the default exam as the first', null, english],
  ] as const)(
    '%s chooses %s: all is reset once, and under the new exam',
    async (who, _, old, exam) => {
      begin(who, old);
      const { store } = phone;
      const drawn: unknown[] = [];
      let epoch = store.getState().auth.examEpoch;
      // Notes the chosen exam at each change of `examEpoch`. One entry, equal to the new exam,
      // thus proves both that there was a single reset and that the new exam was already in place.
      // The epoch is stored before `follow` runs, since a dispatch from there calls this listener
      // again and would be noted twice.
      store.subscribe(() => {
        const { user, examEpoch } = store.getState().auth;
        if (examEpoch !== epoch) drawn.push(chosenExam(user));
        epoch = examEpoch;
        if (when === 'before') follow();
      });

      await switchTo(exam);
      // Checked ahead of the last `follow`: in the "after" case the navigator has done nothing
      // yet, so the switch itself must have cleared the draft and set the data name.
      expect(kv.getString(DRAFT)).toBeNull();
      expect(readActiveDataName()).toBe(exam.dataName);
      // A navigator that comes late must find nothing left to reset; `drawn` would show a second
      // one.
      follow();
      expect(drawn).toEqual([exam]);
      expect(onSaved).toHaveBeenCalledTimes(1);
      expect(currentDialog()).toMatchObject({
        title: 'Exam changed',
        message: `Now studying: ${exam.exam} (${exam.language}).`,
      });
    },
  );
});

// In the second row a replay of the queue has already begun when the switch starts. The switch
// must join it, not send the same answer again.
test.each([
  ['waits', () => {}],
  ['is being sent from the queue', () => void replayQueue()],
])('an answer that %s reaches the service once, before the new exam', async (_, meanwhile) => {
  startStore(phone.store);
  begin('a user', english);
  phone.service.answers[TOGGLE] = 'unreachable';
  await tick('Polity');
  expect(getQueueLength()).toBe(1);
  phone.service.answers[TOGGLE] = { body: { success: true } };
  // Forgets the failed first attempt, so that the lines compared below begin with the resending.
  phone.service.sent.length = 0;
  meanwhile();
  await switchTo(other);
  expect(phone.service.lines().filter((line) => [TOGGLE, UPDATE].includes(line))).toEqual([
    TOGGLE,
    UPDATE,
  ]);
});

test('a write that is refused again and again stays queued, and no longer blocks the switch', async () => {
  startStore(phone.store);
  begin('a user', english);
  phone.service.answers[TOGGLE] = { status: 500 };
  enqueueMutation({ url: '/quiz/brain/result', method: 'POST', body: {} });
  const results: (string | undefined)[] = [];
  // The same write blocks the first two attempts. On the third the switch goes ahead and leaves
  // the write in the queue, so one hopeless write can't tie the user to an exam for good.
  for (let i = 0; i < 3; i++) {
    dialog.close();
    await switchTo(other);
    results.push(currentDialog()?.title);
  }
  expect(results).toEqual(['Could not switch', 'Could not switch', 'Exam changed']);
  // Back on the old exam, the write must still be there.
  begin('a user', english);
  expect(getQueueLength()).toBe(1);
});

test('the switch waits for a change in flight, which is resent if it was lost', async () => {
  startStore(phone.store);
  begin('a user', english);
  let lose = () => {};
  // Holds the tick in flight until `lose` is called, which then ends it as if the connection had
  // dropped.
  phone.service.answers[TOGGLE] = () =>
    new Promise((resolve) => (lose = () => resolve('unreachable')));
  // Not awaited: it can't end before `lose` is called further down.
  void tick('Polity');
  const switching = switchTo(other);
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(phone.service.count(UPDATE)).toBe(0);
  // Must come before `lose`: the resent tick would otherwise get another answer that hangs, and
  // the switch would wait for ever.
  phone.service.answers[TOGGLE] = { body: { success: true } };
  lose();
  await switching;
  // Two requests for one tick: the lost one and the resent one, both ahead of the new exam.
  expect(phone.service.count(TOGGLE)).toBe(2);
  expect(phone.service.lines().indexOf(UPDATE)).toBeGreaterThan(
    phone.service.lines().lastIndexOf(TOGGLE),
  );
});

test.each([
  [
    'answers that can’t be sent',
    'a user',
    "Your last answers haven't been sent yet. Please try again in a moment.",
    async () => {
      phone.service.answers[TOGGLE] = 'unreachable';
      await tick('Polity');
    },
  ],
  [
    'a service that refuses',
    'a user',
    'This exam is not available.',
    () => {
      phone.service.answers[UPDATE] = {
        status: 400,
        body: { message: 'This exam is not available.' },
      };
    },
  ],
  [
    'a store without room',
    'a guest',
    'Failed to update exam. Please try again.',
    () => {
      // Taken before the spy is installed; otherwise the mock would call itself. Just the guest's
      // exam fails to be written, so other keys can still be stored.
      const set = storage.set.bind(storage);
      jest.spyOn(storage, 'set').mockImplementation((key, value) => {
        if (key === GUEST_EXAM_KEY) throw new Error('QuotaExceededError');
        set(key, value);
      });
    },
  ],
] as const)('%s: %s is told, and nothing is lost', async (_, who, message, spoil) => {
  startStore(phone.store);
  begin(who, english);
  await spoil();
  // Measured after `spoil`, because the first row queues an answer of its own there. The failed
  // switch must neither drop it nor add to it.
  const waiting = getQueueLength();
  await switchTo(other);
  // Restores the storage for the checks below and for the tests that follow.
  jest.restoreAllMocks();

  expect(currentDialog()).toMatchObject({ title: 'Could not switch', message });
  expect(onSaved).not.toHaveBeenCalled();
  expect(chosenExam(phone.store.getState().auth.user)).toEqual(english);
  expect(kv.getString(DRAFT)).toBe('of the old exam');
  expect(getQueueLength()).toBe(waiting);
  // Still at its first value: no reset was announced.
  expect(phone.store.getState().auth.examEpoch).toBe(0);
});

test('a user who signs in while the choice is being saved keeps their own exam and drafts', async () => {
  begin('a user', english);
  const switching = switchTo(other);
  // The session changes hands while the switch of the first user is under way. Whatever its answer
  // says then concerns somebody who is no longer there, so it may neither clear the next user's
  // draft nor open a dialog.
  phone.store.dispatch(setUser({ _id: 'b', selectedExam: english }));
  kv.set(DRAFT, 'of the next user');
  await switching;
  expect(kv.getString(DRAFT)).toBe('of the next user');
  expect(currentDialog()).toBeNull();
});

// Here a choice may get no answer, which leaves open whether the service has saved it. Until that
// is known, the app goes on showing the old exam and must hold back writes, as they might count
// for the wrong one.
describe('with the exam in doubt', () => {
  const ME = 'GET /auth/me';
  // The exam the service has on record, which can differ from the one the app shows.
  let serviceExam: typeof english;
  let isReachable: boolean;

  beforeEach(() => {
    [serviceExam, isReachable] = [english, true];
    const { answers } = phone.service;
    // Takes a function, not a value, so that each request sees `serviceExam` and `isReachable` as
    // they are when it arrives.
    const whileReachable = (answer: () => object) => () =>
      isReachable ? { body: answer() } : ('unreachable' as const);
    answers[ME] = whileReachable(() => ({ user: { _id: 'a', selectedExam: serviceExam } }));
    answers[TOGGLE] = whileReachable(() => ({ success: true }));
    answers['GET /health'] = whileReachable(() => ({}));
    answers['GET /auth/categories'] = () => ({ body: { dataName: serviceExam.dataName } });
    answers['GET /feed/subjects'] = () => ({ body: { dataName: serviceExam.dataName, data: [] } });
    startStore(phone.store);
    begin('a user', english);
    // The navigator does both.
    void phone.store.dispatch(authApi.endpoints.getCurrentUser.initiate());
    // From here on the navigator follows every change in the store, without a test having to call
    // `follow`.
    phone.store.subscribe(follow);
  });

  /** Loses the answers to the first choices. `hasArrived`: whether the service gets those choices all the same. */
  function loseAnswers(times: number, hasArrived = true) {
    let lost = 0;
    phone.service.answers[UPDATE] = async (request) => {
      if (hasArrived) serviceExam = (await request.json()) as typeof english;
      // Counts up with each request: with `times` 1, the first sees 0 < 1 and is lost, the second
      // sees 1 < 1 and is answered. The exam has been saved by then if `hasArrived`, so a lost
      // answer doesn't mean a lost choice.
      if (lost++ < times) return 'unreachable';
      return { body: { user: { _id: 'a', selectedExam: serviceExam } } };
    };
  }

  // What the user sees, the data name that requests use, and the number of resets so far. `[other,
  // other.dataName, 1]` is a completed switch, `[english, english.dataName, 0]` an untouched app.
  const shown = () => {
    const { user, examEpoch } = phone.store.getState().auth;
    return [chosenExam(user), readActiveDataName(), examEpoch];
  };

  test('a lost answer is looked up: everything is reset once, and a change made meanwhile waits for the old exam', async () => {
    loseAnswers(1);
    const lose = phone.service.answers[UPDATE] as (request: Request) => Promise<'unreachable'>;
    phone.service.answers[UPDATE] = (request) => {
      // Slips in a tick while the first choice is in flight. The condition keeps a repeated
      // request from adding another one.
      if (phone.service.count(UPDATE) === 1) void tick('Polity');
      return lose(request);
    };
    await switchTo(other);
    expect(currentDialog()?.title).toBe('Exam changed');
    expect(shown()).toEqual([other, other.dataName, 1]);
    expect(onSaved).toHaveBeenCalledTimes(1);
    // The tick was made under the old exam and is stored with that data name. Sending it now would
    // credit it to the new exam, so it stays in the queue.
    await waitFor(() => expect(readAll()).toMatchObject([{ dataName: english.dataName }]));
    expect(phone.service.count(TOGGLE)).toBe(0);
  });

  // Neither answer contains a user, so the app can't read from it which exam was saved and has to
  // find out in another way.
  test.each([null, { success: true }])(
    'all is reset once, too, if the service saves the exam with the answer %j',
    async (body) => {
      phone.service.answers[UPDATE] = async (request) => {
        serviceExam = (await request.json()) as typeof english;
        return { body };
      };
      await switchTo(other);
      expect(currentDialog()?.title).toBe('Exam changed');
      // A write after the switch must go through without an error and must not set off a second
      // reset.
      expect((await tick('Polity')).error).toBeUndefined();
      expect(shown()).toEqual([other, other.dataName, 1]);
    },
  );

  test("the switch succeeds without an answer if the user's data has the new exam by then", async () => {
    phone.service.answers[UPDATE] = async () => {
      serviceExam = other;
      // The new exam reaches the store through the user's data before the choice itself fails. The
      // failure must then count as a success, without resetting again.
      await phone.store.dispatch(
        authApi.endpoints.getCurrentUser.initiate(undefined, FORCE_REFETCH),
      );
      return 'unreachable' as const;
    };
    await switchTo(other);
    expect(currentDialog()?.title).toBe('Exam changed');
    expect(shown()).toEqual([other, other.dataName, 1]);
  });

  // The last two numbers are the ticks sent and the resets made once the connection is back. They
  // exclude each other: a new exam means one reset and a tick held back, the old exam means no
  // reset and a tick sent.
  test.each([
    ['has the new exam: an answer given meanwhile waits for the old one', true, other, 0, 1],
    ['has the old exam: an answer given meanwhile is sent', false, english, 1, 0],
  ])('without a connection it says just that, and the service then %s', async (...args) => {
    const [, hasArrived, exam, sent, epoch] = args;
    loseAnswers(Infinity, hasArrived);
    isReachable = false;
    await switchTo(other);
    expect(currentDialog()).toMatchObject({
      title: 'No answer',
      message: expect.stringMatching(/^(You're offline|Corvanta isn't responding)/),
    });
    // As long as nobody knows better, the old exam stays on screen.
    expect(shown()).toEqual([english, english.dataName, 0]);
    await tick('Polity');
    expect(getQueueLength()).toBe(1);

    phone.service.sent.length = 0;
    isReachable = true;
    await replayQueue();
    expect(phone.service.count(TOGGLE)).toBe(sent);
    expect(shown()).toEqual([exam, exam.dataName, epoch]);
    // The tick has either been sent or is still waiting: with `sent` 0 one entry remains, with 1
    // none.
    expect(readAll()).toHaveLength(1 - sent);
  });

  test.each([
    ['has arrived', true],
    ['never arrived', false],
  ])(
    'after an unanswered choice that %s, the exam of before counts when it is chosen again',
    async (_, hasArrived) => {
      phone.service.answers[UPDATE] = async (request) => {
        const choice = (await request.json()) as typeof english;
        // A choice made while reachable takes effect in any case; one made while unreachable does
        // so only in the row where it arrives.
        if (isReachable || hasArrived) serviceExam = choice;
        return isReachable
          ? { body: { user: { _id: 'a', selectedExam: serviceExam } } }
          : 'unreachable';
      };
      isReachable = false;
      await switchTo(other);
      await tick('Polity');
      dialog.close();
      // The app still shows this exam, but the service may have saved the other one. Treating it
      // as already chosen would leave the two apart, so it must be sent and needs an answer.
      await switchTo(english);
      expect(currentDialog()?.title).toBe('No answer');
      expect(onSaved).not.toHaveBeenCalled();

      dialog.close();
      isReachable = true;
      phone.service.sent.length = 0;
      await switchTo(english);
      // The choice goes ahead of the queued tick, which might otherwise be counted for the other
      // exam.
      expect(phone.service.lines()[0]).toBe(UPDATE);
      expect(serviceExam).toEqual(english);
      expect(onSaved).toHaveBeenCalledTimes(1);
      // On screen the exam has been the same throughout, so there is no reset and the draft
      // survives.
      expect(shown()).toEqual([english, english.dataName, 0]);
      expect(kv.getString(DRAFT)).toBe('of the old exam');
      await replayQueue();
      expect(phone.service.count(TOGGLE)).toBe(1);

      // The choice is no longer in doubt: nothing is sent.
      await switchTo(english);
      expect(phone.service.count(UPDATE)).toBe(1);
    },
  );

  test.each([
    ['is confirmed at once', false],
    ['must be heard of if another one was chosen in the last run, and that got no answer', true],
  ])('after a start without a connection, the exam that is shown %s', async (_, isChoiceOpen) => {
    // Lets the request for the user that began in `beforeEach` end first, so that its answer can't
    // arrive in the middle of the steps below.
    await phone.store.dispatch(authApi.util.getRunningQueryThunk('getCurrentUser', undefined));
    phone.service.answers[UPDATE] = 'unreachable';
    isReachable = false;
    if (isChoiceOpen) await switchTo(other);
    dialog.close();
    void learnExam(phone.store.dispatch);
    // Asks for a fresh check and also reads the known state; both must say offline before the test
    // goes on.
    const isOffline = async () => expect((await confirmOnline()) || isOnline()).toBe(false);
    await waitFor(isOffline, { timeout: 4_000 });
    phone.service.sent.length = 0;
    await switchTo(english);
    // With no choice open, the exam shown can be confirmed without asking the service. With one
    // open, the service might hold the other exam, so the request is sent and its missing answer
    // is reported.
    expect(onSaved).toHaveBeenCalledTimes(isChoiceOpen ? 0 : 1);
    expect(currentDialog()?.title).toBe(isChoiceOpen ? 'No answer' : undefined);
    expect(phone.service.lines().includes(UPDATE)).toBe(isChoiceOpen);
    isReachable = true;
    // Brings the connection state back to online, as it is kept outside the store and would last
    // into the next test.
    await confirmOnline();
  });

  test('an answer about the user from before the last choice doesn’t undo that choice', async () => {
    loseAnswers(2);
    const answers: (() => void)[] = [];
    phone.service.answers[ME] = () => {
      // Built when the request arrives, not when it is released. The answer let go below therefore
      // still names `other`, although `english` has been chosen since.
      const body = { user: { _id: 'a', selectedExam: serviceExam } };
      return new Promise((resolve) => answers.push(() => resolve({ body })));
    };
    await switchTo(other);
    void tick('Polity');
    await waitFor(() => expect(answers).toHaveLength(1));
    await switchTo(english);
    answers[0]!();
    await waitFor(() => expect(phone.service.count(TOGGLE)).toBe(1));
    expect(shown()).toEqual([english, english.dataName, 0]);
  });

  // Three exams are chosen while the first choice is in flight. By row: how that one ends, its status, and
  // the number of errors shown.
  test.each([
    ['is answered late', 200, 0],
    ['gets no answer', undefined, 0],
    ['is refused', 400, 1],
  ])(
    'nor does an earlier choice that %s: only the last one follows',
    async (_, status, refusals) => {
      const arrivedChoices: unknown[] = [];
      const answers: (() => void)[] = [];
      phone.service.answers[UPDATE] = async (request) => {
        const body = { user: { _id: 'a', selectedExam: (await request.json()) as typeof english } };
        arrivedChoices.push(body.user.selectedExam);
        serviceExam = body.user.selectedExam;
        // Only the first choice is held back, so that the others are made while it is in flight.
        if (arrivedChoices.length > 1) return { body };
        await new Promise<void>((resolve) => answers.push(resolve));
        return status ? { status, body } : 'unreachable';
      };
      const { initiate } = profileApi.endpoints.updateExamContext;
      // Dispatched in one go, without waiting in between.
      const choices = [other, english, marathi].map((exam) => phone.store.dispatch(initiate(exam)));
      await waitFor(() => expect(answers).toHaveLength(1));
      answers[0]!();
      const errors = (await Promise.all(choices)).map(({ error }) => error);
      // The middle choice was overtaken before it could be sent, so the service hears of the first
      // and the last.
      expect(arrivedChoices).toEqual([other, marathi]);
      // An overtaken choice ends as aborted, which isn't an error to show. Just a real refusal
      // counts.
      expect(errors.filter((error) => error && !wasAborted(error))).toHaveLength(refusals);
      expect(errors[2]).toBeUndefined();
      expect(shown()[0]).toEqual(marathi);
    },
  );

  test('nor does an answer that was requested while the last choice was in flight', async () => {
    loseAnswers(2);
    await switchTo(other);
    const answers: (() => void)[] = [];
    phone.service.answers[ME] = () => {
      const body = { user: { _id: 'a', selectedExam: serviceExam } };
      return new Promise((resolve) => answers.push(() => resolve({ body })));
    };
    phone.service.answers[UPDATE] = async (request) => {
      void phone.store.dispatch(
        authApi.endpoints.getCurrentUser.initiate(undefined, FORCE_REFETCH),
      );
      // Makes sure that the user's data was requested, and its body fixed with the old record,
      // before the new exam is saved in the next step. That is the stale answer released further
      // down.
      await waitFor(() => expect(answers).toHaveLength(1));
      serviceExam = (await request.json()) as typeof english;
      return { body: { user: { _id: 'a', selectedExam: serviceExam } } };
    };
    await switchTo(english);
    answers[0]!();
    // Gives the stale answer time to do harm, should it be applied.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(shown()).toEqual([english, english.dataName, 0]);
  });

  test('once the session has ended, a change says so, and a tick waits for the next one', async () => {
    // The first request for the user must succeed; the 401 set next is for the one that looks up
    // the lost choice.
    await phone.store.dispatch(authApi.util.getRunningQueryThunk('getCurrentUser', undefined));
    phone.service.answers[ME] = { status: 401 };
    phone.service.answers[UPDATE] = 'unreachable';
    await switchTo(other);
    const pin = { section: 'ebook', itemKey: 'b', label: 'Polity' } as const;
    const { error } = await phone.store.dispatch(pinsApi.endpoints.togglePin.initiate(pin));
    // A pin can't be queued, so it fails with the message about the session. The tick can, so it
    // reports no error and waits in the queue.
    expect(error).toMatchObject({ status: 401, data: { message: EXPIRED } });
    expect((await tick('Polity')).error).toBeUndefined();
    expect(getQueueLength()).toBe(1);
    // The pattern covers the paths of pins and ticks alike: neither was sent.
    expect(phone.service.lines().filter((line) => /toggle/.test(line))).toEqual([]);
  });

  test('a change that waited for the exam is dropped with a message if it is another one by then', async () => {
    const { getCurrentUser } = authApi.endpoints;
    await phone.store.dispatch(getCurrentUser.initiate(undefined, FORCE_REFETCH));
    serviceExam = other;
    // Starts asking for the exam and isn't awaited, so the pin is made while the answer is still
    // out and has to wait for it.
    void learnExam(phone.store.dispatch);
    const pin = { section: 'ebook', itemKey: 'b', label: 'Polity' } as const;
    const { error } = await phone.store.dispatch(pinsApi.endpoints.togglePin.initiate(pin));
    expect(wasAborted(error)).toBe(true);
    await waitFor(() => expect(currentDialog()?.title).toBe('Not saved'));
    expect(currentDialog()?.message).toBe(
      'The exam was changed before your last change could be saved.',
    );
    // Dropped before it was sent: pinned under the old exam, it would have ended up in the new
    // one.
    expect(phone.service.count('POST /pins/toggle')).toBe(0);
  });

  // Both reads ask for the old data name and get an answer that names another. That mismatch alone
  // must make the app follow the service, with one reset.
  test.each([
    ['the syllabus', () => authApi.endpoints.getCategories.initiate(english.dataName)],
    ['the Feed', () => feedApi.endpoints.getFeedSubjects.initiate(english.dataName)],
  ])('%s shows that it was changed elsewhere, and the app follows', async (_, read) => {
    serviceExam = other;
    await phone.store.dispatch<any>(read());
    expect(shown()).toEqual([other, other.dataName, 1]);
  });

  test('if the service contradicts itself about the exam, it is asked once per try', async () => {
    // The categories name one exam while the user's data goes on naming the old one, so asking
    // again can't settle it.
    phone.service.answers['GET /auth/categories'] = { body: { dataName: other.dataName } };
    phone.service.sent.length = 0;
    const { getCategories } = authApi.endpoints;
    for (let tries = 1; tries <= 2; tries++) {
      // Forced, so that the second try isn't answered from the cache. Each try may ask for the
      // user once and then ends with an error, not in a loop.
      const read = phone.store.dispatch(getCategories.initiate(english.dataName, FORCE_REFETCH));
      expect((await read).error).toMatchObject({ status: 'CUSTOM_ERROR' });
      expect(phone.service.count(ME)).toBe(tries);
    }
    // The contradiction must not block writes: the tick is sent at once, as the last request.
    await tick('Polity');
    expect(phone.service.lines().slice(-1)).toEqual([TOGGLE]);
  });
});
