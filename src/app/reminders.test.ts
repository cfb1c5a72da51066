/*
 * Checks which reminders the phone holds after schedules are read, topics are rated or studied,
 * and sessions or exams change. Each test sets the answers of a fake service by method and path,
 * dispatches what a screen would, and waits until the fake phone's list of scheduled notifications
 * matches. An answer can be a body, a failure or a promise that the test settles later, which is
 * how slow and lost connections are played. The clock starts at 8:00 on 10 March 2025 for each
 * test.
 */
import { waitFor } from '@testing-library/react-native';
import { emptyQueue } from '../../jest/emptyQueue';
import { phone } from '../../jest/fakeNotifications';
import { openStore } from '../../jest/openStore';
import { questionsApi } from '../api/questionsApi';
import { reviewApi } from '../api/reviewApi';
import { revisionScheduleApi } from '../api/revisionScheduleApi';
import type { Attempt } from '../api/shapes/quiz';
import { resetContent } from '../core/contentReset';
import { dialog } from '../core/dialog';
import {
  cancelRevisionNotification,
  disableReminder,
  enableReminder,
} from '../core/notifications/reminders';
import { baseApi, FORCE_REFETCH } from '../core/requests/baseApi';
import { logout, setCredentials } from '../core/session/authSlice';

jest.mock('../platform/notifications', () => jest.requireActual('../../jest/fakeNotifications'));

const MISTAKES = 'GET /quiz/due-review';
const DUE = 'GET /revision-schedule/due';
const ALL = 'GET /revision-schedule/all';
const COMPLETE = 'POST /revision-schedule/complete';
const TOUCH = 'POST /revision-schedule/touch';
const { getDueRevisions, getRevisionSchedule, completeRevision, touchRevision } =
  revisionScheduleApi.endpoints;

/**
 * Months count from 0, so 2 is March; the hours are local.
 */
const at = (day: number, hour: number, minute = 0) => new Date(2025, 2, day, hour, minute);
/**
 * The topic holds an HTML entity, so the reminder's text shows whether it is decoded, and stage 0
 * is expected to read as day 1.
 */
const entry = (subTopicId: string, due: Date) => ({
  subTopicId,
  subTopic: 'R&amp;D',
  stage: 0,
  nextRevisionAt: due.toISOString(),
});
type Entry = ReturnType<typeof entry>;
const listed = (due: Entry[], upcoming: Entry[]) => ({ body: { data: { due, upcoming } } });

let app: ReturnType<typeof openStore>;

/**
 * Planning goes on after a dispatch returns, hence the wait. The whole list is compared, so a
 * reminder too many fails as well, and one without a date appears as false.
 */
const expectReminders = (expected: Record<string, Date>) =>
  waitFor(() => {
    const dated = [...phone.scheduled].map(([id, { trigger }]) => [
      id,
      'at' in trigger && trigger.at,
    ]);
    expect(Object.fromEntries(dated)).toEqual(expected);
  });

beforeEach(async () => {
  // The clock is set but keeps moving with real time, which waitFor and delayed work need.
  // Microtasks and immediates stay real so that promises settle as usual.
  jest.useFakeTimers({
    now: at(10, 8),
    doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'],
    advanceTimers: true,
  });
  app = openStore({});
  app.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 't' }));
  await enableReminder(0, false);
});
afterEach(async () => {
  jest.useRealTimers();
  dialog.close();
  await app.close();
  phone.reset();
});

test.each([
  [DUE, getDueRevisions],
  [ALL, getRevisionSchedule],
])(
  'reminders follow %s, and what was revised at 8:00 isn’t called due at 9:00',
  async (line, list) => {
    const id = `today in ${line}`;
    // Seen at 8:00, what was due at 7:30 is announced at 9:00 today and what falls due at 7:00
    // tomorrow waits until 9:00 then. 18:00 stays as it is, and yesterday's entry gets no
    // reminder.
    const [today, evening, tomorrow] = [
      entry(id, at(10, 7, 30)),
      entry('evening', at(10, 18)),
      entry('tomorrow', at(11, 7)),
    ];
    app.service.answers[line] = listed([entry('late', at(9, 7)), today, evening], [tomorrow]);
    const reading = app.store.dispatch(list.initiate());
    const others = { 'revision-evening': at(10, 18), 'revision-tomorrow': at(11, 9) };
    await expectReminders({ [`revision-${id}`]: at(10, 9), ...others });
    expect(phone.scheduled.get('revision-evening')?.body).toMatch(/^R&D — day 1 revision is due/);

    // With both paths down, no new list can remove the reminder; the rating made on the phone has
    // to do it.
    app.service.answers[line] = app.service.answers[COMPLETE] = 'unreachable';
    const rating = completeRevision.initiate({ subTopicId: id, quality: 'good' });
    await app.store.dispatch(rating);
    await expectReminders(others);

    // The waiting rating is cleared first, so that the new list, which already has the next date,
    // is taken as it comes.
    emptyQueue();
    app.service.answers[line] = listed([evening], [tomorrow, entry(id, at(13, 8))]);
    await reading.refetch();
    await expectReminders({ ...others, [`revision-${id}`]: at(13, 9) });
  },
);

test('the phone’s copy of the schedule plans reminders only if there are none', async () => {
  app.service.answers[DUE] = listed([], [entry('a', at(11, 10))]);
  const reading = app.store.dispatch(getDueRevisions.initiate());
  await reading;
  app.service.answers[ALL] = listed([], [entry('b', at(12, 10))]);
  await app.store.dispatch(getRevisionSchedule.initiate());
  // The list read last decides: b replaces a, although both reads succeeded.
  await expectReminders({ 'revision-b': at(12, 10) });

  app.service.answers[DUE] = 'unreachable';
  // The read still yields data with the service unreachable, so this is the phone's copy. It names
  // a, but must not displace the newer plan for b.
  const { data } = await reading.refetch();
  expect(data?.data?.upcoming).toHaveLength(1);
  await enableReminder(0, false);
  await expectReminders({ 'revision-b': at(12, 10) });

  // With no reminders left, the same copy is better than nothing, so this time a is planned from
  // it.
  await disableReminder();
  await enableReminder(0, false);
  await reading.refetch();
  await expectReminders({ 'revision-a': at(11, 10) });
});

/**
 * Here the session ends through the 401 answer to an ordinary read, not through an action of the
 * test.
 */
const signInElsewhere = () => {
  const message = 'Your session has been invalidated by a new login';
  app.service.answers[ALL] = { status: 401, body: { message } };
  return app.store.dispatch(getRevisionSchedule.initiate());
};
test.each<[string, () => unknown]>([
  ['a sign-out', () => app.store.dispatch(logout())],
  ['a sign-in elsewhere', signInElsewhere],
  [
    'the sign-in of another user',
    () => app.store.dispatch(setCredentials({ user: { _id: 'b' }, token: 't' })),
  ],
  ['a change of exam', () => resetContent(app.store.dispatch)],
])('after %s, the phone reminds of nothing from before', async (_, end) => {
  const { initiate } = getDueRevisions;
  const list = listed([], [entry('a', at(11, 10))]);
  app.service.answers[DUE] = list;
  await enableReminder(3, true);
  await app.store.dispatch(initiate());
  // Something has to be planned first, or the empty list at the end would prove nothing.
  await waitFor(() => expect(phone.scheduled.size).toBe(2));

  let arrive = () => {};
  // Holds the answer back until arrive() is called. Until the request comes in, arrive does
  // nothing, so the test waits for the second request before it goes on.
  app.service.answers[DUE] = () => new Promise((resolve) => (arrive = () => resolve(list)));
  const late = app.store.dispatch(initiate(undefined, { forceRefetch: true }));
  await waitFor(() => expect(app.service.count(DUE)).toBe(2));
  // The session or exam ends while the read is under way, and the old list arrives only
  // afterwards; it must not plan anything.
  await end();
  arrive();
  await late;
  // Waits for whatever the late answer has started.
  await enableReminder(0, false);
  expect([...phone.scheduled.keys()]).toEqual([]);
});

const signInAgain = () => {
  app.store.dispatch(logout());
  app.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 't' }));
};
test.each<[string, () => void]>([
  ['a new sign-in', signInAgain],
  ['a change of exam', () => resetContent(app.store.dispatch)],
])('after %s, revisions are planned though no screen reads them', async (_, change) => {
  app.service.answers[DUE] = listed([], [entry('a', at(11, 10))]);
  // The test dispatches no read of the schedule, so the request that leads to the reminder has to
  // come from the app itself.
  change();
  await expectReminders({ 'revision-a': at(11, 10) });
});

test('reminders follow what is studied though no screen reads the schedule, on a slow line, too', async () => {
  const studied = { collectionName: '', mainTopic: '', topic: '', subTopic: '' };
  const study = (subTopicId: string, enrollOnly: boolean) =>
    app.store.dispatch(touchRevision.initiate({ ...studied, subTopicId, enrollOnly }));
  app.service.answers[TOUCH] = { body: { success: true } };
  let arrive = () => {};
  const old = listed([], [entry('a', at(11, 10))]);
  app.service.answers[DUE] = () => new Promise((resolve) => (arrive = () => resolve(old)));
  // Enrolling makes the app read the schedule, and that read is held open while the next step
  // happens.
  await study('a', true);
  await waitFor(() => expect(app.service.count(DUE)).toBe(1));

  await study('a', false);
  // Set before the old answer is released, so a further read gets 12:00 while the held one still
  // brings 10:00.
  app.service.answers[DUE] = listed([], [entry('a', at(11, 12))]);
  arrive();
  await expectReminders({ 'revision-a': at(11, 12) });
  // One held read and one after it: the second study neither gets lost nor causes a read of its
  // own beyond that.
  expect(app.service.count(DUE)).toBe(2);
});

test('mistakes that are reviewed offline in the evening are no number in the morning', async () => {
  const SAVE = 'POST /quiz/save-attempts-batch';
  const data = ['a', 'b'].map((_id) => ({ question: { _id } }));
  // The number due is given apart from the questions, so the text has to follow dueNow and not the
  // length of data.
  const mistakes = (dueNow: number) => ({ body: { data, stats: { dueNow } } });
  const expectText = (text: RegExp) =>
    waitFor(() => expect(phone.scheduled.get('mistake-daily')?.body).toMatch(text));
  const { answers } = app.service;
  answers[MISTAKES] = mistakes(1);
  // Any screen that counts them: the app may have been reopened in another tab than Home.
  void app.store.dispatch(reviewApi.endpoints.getDueReviewQuestions.initiate({ limit: 1 }));
  await expectText(/^You have 1 mistake due/);

  // The attempt can't be sent and the count can't be read again, so the 1 is no longer certain and
  // the text has to do without a number.
  answers[MISTAKES] = answers[SAVE] = 'unreachable';
  const attempts = [{ questionId: 'a' }] as Attempt[];
  await app.store.dispatch(questionsApi.endpoints.saveAttemptsBatch.initiate({ attempts }));
  await expectText(/^Your mistake queue is waiting/);

  answers[MISTAKES] = mistakes(2);
  // The queue is emptied before the refetch so that the waiting attempt can't alter the new count.
  // The invalidation reaches the service because the read above is still subscribed.
  emptyQueue();
  app.store.dispatch(baseApi.util.invalidateTags(['DueReview']));
  await expectText(/^You have 2 mistakes due/);
});

test.each([0, 30])(
  'offline, a list from a time with %i due mistakes changes no reminder of 5 to that',
  async (dueBefore) => {
    const { initiate } = reviewApi.endpoints.getDueReviewQuestions;
    // Without dueNow the service is unreachable, and the read can only fall back on what the phone
    // kept for that limit.
    const read = (limit: number, dueNow?: number) => {
      const body = { data: [{ question: { _id: 'a' } }], stats: { dueNow } };
      app.service.answers[MISTAKES] = dueNow === undefined ? 'unreachable' : { body };
      return app.store.dispatch(initiate({ limit }, FORCE_REFETCH));
    };
    // The copy for limit 8 keeps the older count, 0 or 30, while the later read with limit 1
    // brings 5. The two values lie on either side of 5, so neither a lower nor a higher old count
    // may win.
    await read(8, dueBefore);
    await read(1, 5);
    const text = () => phone.scheduled.get('mistake-daily')?.body;
    await waitFor(() => expect(text()).toMatch(/^You have 5 mistakes due/));
    await read(8);
    // Waits for whatever the copy has started.
    await cancelRevisionNotification('none');
    // Keeping the 5 and naming no number are both acceptable; the old count is not.
    expect(text()).toMatch(/^You have 5 mistakes due|^Your mistake queue is waiting/);
  },
);

test('mistakes of a session that ended while the phone asked for permission are no reminder', async () => {
  await disableReminder();
  // Not awaited yet, so the sign-out happens while enabling is still in progress, and what is
  // planned after that must not belong to the ended session.
  const asking = enableReminder(3, true);
  app.store.dispatch(logout());
  await asking;
  expect([...phone.scheduled.keys()]).toEqual([]);
});
