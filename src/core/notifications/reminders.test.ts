/*
 * Checks the daily reminder of due mistakes and the announcements of upcoming revisions against a
 * fake phone, whose `scheduled` holds the planned notifications by id. Reminders have to be
 * enabled first, as syncing schedules nothing while they are off. Unsent answers change the
 * reminder's text, so some tests put writes into the queue or hold one back as an open deck does.
 * The last test controls when a `schedule` call ends or fails, to see what turning off leaves
 * behind.
 */
import { emptyQueue } from '../../../jest/emptyQueue';
import { notifications, phone } from '../../../jest/fakeNotifications';
import { storage } from '../kv';
import { currentOwner } from '../offline/queueStore';
import { keepUnsent } from '../offline/unsentWrites';
import { enqueueMutation } from '../offline/writeQueue';
import {
  disableReminder,
  enableReminder,
  isReminderEnabled,
  syncReminder,
  syncRevisionNotifications,
} from './reminders';

jest.mock('../../platform/notifications', () =>
  jest.requireActual('../../../jest/fakeNotifications'),
);

const at = (day: number, hour: number, minute = 0) => new Date(2025, 2, day, hour, minute);
/**
 * The due time is stored in UTC but built from local time like the expected triggers, so the tests
 * hold in any time zone. `more` comes last and can replace or blank a field.
 */
const entry = (subTopicId: number, due: Date, more = {}) => ({
  subTopicId,
  subTopic: 'मूलभूत हक्क',
  stage: 0,
  nextRevisionAt: due.toISOString(),
  ...more,
});
const ids = () => [...phone.scheduled.keys()];
const body = (id: string) => phone.scheduled.get(id)?.body;

beforeEach(() => {
  // It is noon on 10 March: dates on the 9th are missed, those from the 11th on are upcoming.
  // `nextTick` and `queueMicrotask` stay real, so that awaited work can go on while the clock
  // stands still.
  jest.useFakeTimers({ now: at(10, 12), doNotFake: ['nextTick', 'queueMicrotask'] });
  storage.clearAll();
  phone.reset();
});

test('the daily reminder comes at nine and says how many mistakes are due', async () => {
  expect(await enableReminder(3, true)).toBe(true);
  expect(phone.scheduled.get('mistake-daily')).toMatchObject({
    body: 'You have 3 mistakes due for review — clear them to lock in what you got wrong.',
    trigger: { daily: { hour: 9, minute: 0 } },
  });
  await syncReminder(1, 0);
  expect(body('mistake-daily')).toMatch(/^You have 1 mistake due/);
  // No mistake is due, but the second number isn't zero: the reminder stays and names no count.
  await syncReminder(0, 2);
  expect(body('mistake-daily')).toMatch(/^Your mistake queue is waiting/);

  // The last mistake was answered wrongly again, and the service doesn't know yet.
  enqueueMutation({ url: '/quiz/save-attempts-batch', method: 'POST' });
  // Both numbers are zero, yet the waiting answers keep the reminder. Once the queue is empty, the
  // same call removes it and leaves the revision alone.
  await syncReminder(0, 0);
  expect(ids()).toEqual(['mistake-daily']);
  emptyQueue();
  await syncRevisionNotifications([entry(1, at(11, 10))]);
  await syncReminder(0, 0);
  expect(ids()).toEqual(['revision-1']);
});

test('while answers wait to be sent, the reminder names no number: they may be to the due mistakes', async () => {
  await enableReminder(5, true);
  // This write holds no answers, so the count of 4 is still named.
  enqueueMutation({ url: '/study-progress/toggle', method: 'POST' });
  await syncReminder(4, 0);
  expect(body('mistake-daily')).toMatch(/^You have 4 mistakes due/);
  enqueueMutation({ url: '/quiz/save-attempts-batch', method: 'POST' });
  await syncReminder(4, 0);
  expect(body('mistake-daily')).toMatch(/^Your mistake queue is waiting/);
  emptyQueue();
  await syncReminder(1, 0);
  expect(body('mistake-daily')).toMatch(/^You have 1 mistake due/);

  // An open deck collects answers before it sends them: the phone may end the app until then.
  const deck = {};
  // A write that is only held back counts like a queued one. The `deck` object identifies it, and
  // passing null for the same object gives it up again.
  keepUnsent(deck, { ...currentOwner(), url: '/quiz/save-attempts-batch', body: {} });
  await syncReminder(1, 0);
  expect(body('mistake-daily')).toMatch(/^Your mistake queue is waiting/);
  keepUnsent(deck, null);
});

test('turned on without mistakes, the reminder claims none the next morning', async () => {
  expect(await enableReminder(0, false)).toBe(true);
  expect([isReminderEnabled(), ids()]).toEqual([true, []]);
  await syncReminder(0, 1);
  expect(ids()).toEqual(['mistake-daily']);
});

test('each upcoming revision is announced at its time, not before nine', async () => {
  await enableReminder(0, false);
  // Due at 7:30, the first moves to nine. The second has an empty `subTopic`, so its `topic` is
  // used, and at stage 5 no day is named. The third is past and the fifth has no valid date: both
  // are skipped. The fourth lacks name and stage and gets the general wording with day 1.
  await syncRevisionNotifications([
    entry(1, at(11, 7, 30), { stage: 2 }),
    entry(2, at(11, 18), { stage: 5, subTopic: '', topic: 'Polity' }),
    entry(3, at(9, 18)),
    entry(4, at(12, 9), { subTopic: undefined, stage: undefined }),
    { ...entry(5, at(12, 9)), nextRevisionAt: 'soon' },
  ]);
  const revisions = [...phone.scheduled.values()];
  expect(revisions.map(({ id, trigger }) => [id, trigger])).toEqual([
    ['revision-1', { at: at(11, 9) }],
    ['revision-2', { at: at(11, 18) }],
    ['revision-4', { at: at(12, 9) }],
  ]);
  expect(revisions.map((revision) => revision.body.split(' is due.')[0])).toEqual([
    'मूलभूत हक्क — day 7 revision',
    'Polity',
    'A studied topic — day 1 revision',
  ]);
});

test('a new schedule replaces the last one, at most ten long', async () => {
  await enableReminder(0, false);
  await syncRevisionNotifications([entry(99, at(11, 10))]);
  // The missed ones come first in the list. If they took up places among the ten, `revision-9`,
  // the tenth upcoming one, would be left out. A leftover `revision-99` would make eleven.
  const missed = Array.from({ length: 12 }, (_, index) => entry(50 + index, at(9, 10)));
  const upcoming = Array.from({ length: 12 }, (_, index) => entry(index, at(12, 10)));
  await syncRevisionNotifications([...missed, ...upcoming]);
  expect(ids()).toHaveLength(10);
  expect(ids()).toContain('revision-9');

  // A service may list the soonest last.
  await syncRevisionNotifications([...upcoming, entry(20, at(11, 10))]);
  expect(ids()).toHaveLength(10);
  expect(ids()).toContain('revision-20');
});

test('while reminders are off nothing is scheduled or cancelled', async () => {
  phone.permission = 'denied';
  expect(await enableReminder(3, true)).toBe(false);
  // Stands for a notification that isn't a reminder: it must survive the sync with zero mistakes,
  // which would cancel the daily one if reminders were on.
  await notifications.schedule({
    id: 'other',
    title: '',
    body: '',
    channelId: '',
    trigger: { at: at(20, 9) },
  });
  await syncReminder(3, 0);
  await syncReminder(0, 0);
  await syncRevisionNotifications([entry(1, at(11, 10))]);
  expect(ids()).toEqual(['other']);
  expect(isReminderEnabled()).toBe(false);
});

test('turning reminders off leaves nothing behind, whatever was under way or had failed', async () => {
  await enableReminder(1, true);
  const schedule = jest.spyOn(notifications, 'schedule');
  // The first revision is planned, and only then is the next call set to fail. The sync still
  // resolves, with `revision-1` on the phone for turning off to find.
  schedule.mockImplementationOnce(async (revision) => {
    phone.scheduled.set(revision.id, revision);
    schedule.mockRejectedValueOnce(new Error('The alarm limit is reached'));
  });
  await syncRevisionNotifications([entry(1, at(11, 10)), entry(2, at(11, 10))]);
  expect(ids()).toEqual(['mistake-daily', 'revision-1']);

  let finish = () => {};
  schedule.mockImplementationOnce(async (revision) => {
    // Holds the call open until `finish` is called, so the phone plans the revision after turning
    // off has begun.
    await new Promise<void>((resolve) => (finish = resolve));
    phone.scheduled.set(revision.id, revision);
  });
  const underWay = syncRevisionNotifications([entry(3, at(11, 10))]);
  // Lets the sync run as far as the held call; before that, `finish` is still the empty function.
  await jest.advanceTimersByTimeAsync(0);
  const turnedOff = disableReminder();
  await jest.advanceTimersByTimeAsync(0);
  finish();
  await Promise.all([underWay, turnedOff]);
  // `revision-3` was planned after `disableReminder` was called, so cancelling just what was there
  // at that moment would leave it behind.
  expect(ids()).toEqual([]);
  expect(isReminderEnabled()).toBe(false);
});
