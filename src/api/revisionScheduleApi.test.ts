/*
 * Checks when a rated chapter leaves the revision lists and when it may come back. Ratings go to a
 * scripted service or wait in the offline queue, and older lists are then made to arrive, from the
 * service or the phone's copy. A rated subtopic stays out until a list carries a new date for it,
 * unless the answer to the rating shows that the date hasn't moved. A completed one stays out in
 * spite of its date. `sendWaitingRevision` sends queued ratings, but skips one that the service
 * has already recorded.
 */
import { emptyQueue } from '../../jest/emptyQueue';
import { openStore } from '../../jest/openStore';
import { queuedFor } from '../core/offline/queueStore';
import type { Ask } from '../core/requests/types';
import { COMPLETE_REVISION, revisionScheduleApi, sendWaitingRevision } from './revisionScheduleApi';

type WaitingRevision = Parameters<typeof sendWaitingRevision>[0];

const { getDueRevisions, getRevisionSchedule, completeRevision, touchRevision } =
  revisionScheduleApi.endpoints;

test('a revision done offline leaves the lists at once, whether it was due or not', async () => {
  const LIST = 'GET /revision-schedule/due';
  const COMPLETE = 'POST /revision-schedule/complete';
  const entry = (subTopicId: string) => ({ subTopicId, nextRevisionAt: '2026-12-24' });
  const data = { due: [entry('c'), entry('d')], upcoming: [entry('e')], stats: { dueCount: 2 } };
  const { store, service, close } = openStore({ [LIST]: { body: { data } } });
  const list = store.dispatch(getDueRevisions.initiate());
  // The list has to arrive once while the service can be reached, as the refetches below depend on
  // the copy it leaves.
  await list;
  service.answers[LIST] = 'unreachable';
  service.answers[COMPLETE] = 'unreachable';
  // c was due and lowers the count from 2 to 1; e was upcoming, so the count ignores it.
  const left = { due: [entry('d')], upcoming: [], stats: { dueCount: 1 } };
  for (const subTopicId of ['c', 'e']) {
    await store.dispatch(completeRevision.initiate({ subTopicId, quality: 'good' }));
  }
  await list.refetch();
  expect(getDueRevisions.select()(store.getState()).data?.data).toEqual(left);

  // The revisions have been sent, but the phone's copy of the list is still the old one.
  emptyQueue();
  await list.refetch();
  // The queue no longer names c and e, so leaving them out can't depend on it.
  expect(getDueRevisions.select()(store.getState()).data?.data).toEqual(left);
  await close();
});

test.each([
  [500, 1],
  [400, 0],
])('a chapter read while the service answers %i waits on the phone: %i', async (status, count) => {
  const { store, close } = openStore({ 'POST /revision-schedule/touch': { status } });
  const { error } = await store.dispatch(touchRevision.initiate({ subTopicId: 'a' } as never));
  // 500 gives one queued write and no error; 400 gives an error and nothing queued, so a refused
  // write isn't kept for another try.
  expect([queuedFor('/revision-schedule/touch').length, Boolean(error)]).toEqual([count, !count]);
  emptyQueue();
  await close();
});

test('a recorded revision is not due again, whatever old list arrives after it', async () => {
  const LIST = 'GET /revision-schedule/all';
  const listed = (...days: [id: string, day: number][]) => {
    const due = days.map(([subTopicId, day]) => ({
      subTopicId,
      nextRevisionAt: `2026-12-0${day}`,
    }));
    return { body: { data: { due, stats: { dueCount: due.length } } } };
  };
  const old = listed(['a', 1], ['b', 2]);
  const { store, service, close } = openStore({ [LIST]: old });
  const list = store.dispatch(getRevisionSchedule.initiate());
  const due = () => {
    const { data } = getRevisionSchedule.select()(store.getState()).data!;
    return [data!.due!.map(({ subTopicId }) => subTopicId).join(), data!.stats!.dueCount];
  };
  const rate = () =>
    store.dispatch(completeRevision.initiate({ subTopicId: 'a', quality: 'good' }));
  await list;

  service.answers['POST /revision-schedule/complete'] = { status: 500 };
  await rate();
  // A rating that fails with 500 takes nothing off the list.
  expect(due()).toEqual(['a,b', 2]);

  service.answers['POST /revision-schedule/complete'] = { body: { data: { stage: 1 } } };
  // A read from before the rating brings the old list after it, and the refetch after the rating fails.
  let arrive = () => {};
  service.answers[LIST] = () =>
    new Promise((resolve) => {
      arrive = () => resolve(old);
    });
  const late = list.refetch();
  await rate();
  expect(due()).toEqual(['b', 1]);
  // Set before `arrive` is called, so that a request made after the held one can't bring a newer
  // list and hide a wrong result.
  service.answers[LIST] = { status: 500 };
  arrive();
  await late;
  expect(due()).toEqual(['b', 1]);
  // Without a connection, the old list comes from the phone's copy.
  service.answers[LIST] = 'unreachable';
  await list.refetch();
  expect(due()).toEqual(['b', 1]);

  // The date of a has moved from day 1 to day 4, so this list knows of the rating, and a is listed
  // again.
  service.answers[LIST] = listed(['a', 4], ['b', 2]);
  await list.refetch();
  expect(due()).toEqual(['a,b', 2]);

  // Done twice on one day, it is due at the same time as before.
  const nextRevisionAt = '2026-12-04T00:00:00Z';
  // This is the date already listed, although one text has a time and the other doesn't. Waiting
  // for a changed date would hide the chapter for good.
  service.answers['POST /revision-schedule/complete'] = { body: { data: { nextRevisionAt } } };
  await rate();
  await list.refetch();
  expect(due()).toEqual(['a,b', 2]);
  service.answers['POST /revision-schedule/complete'] = 'unreachable';
  await rate();
  const [waiting] = queuedFor<WaitingRevision>(COMPLETE_REVISION);
  emptyQueue();
  await list.refetch();
  expect(due()).toEqual(['b', 1]);
  // The answer comes by way of the queue this time and has to bring a back just as a direct one
  // does. Until then a stays out, even with the queue empty.
  await sendWaitingRevision(waiting!, async () => ({ data: { data: { nextRevisionAt } } }), false);
  await list.refetch();
  expect(due()).toEqual(['a,b', 2]);
  await close();
});

test.each(['at once', 'from the queue'])(
  'a chapter whose last revision was sent %s is not due again, though it keeps its date',
  async (way) => {
    const LIST = 'GET /revision-schedule/all';
    const COMPLETE = 'POST /revision-schedule/complete';
    // An id for each case keeps what was noted in the first from deciding the second.
    const entry = { subTopicId: way, nextRevisionAt: '2026-12-24T00:00:00.000Z' };
    // The date is the same as in the entry, which in the test above meant due again. Here
    // `completedAt` has to outweigh it.
    const answer = { data: { ...entry, stage: 5, completedAt: '2026-12-25T00:00:00.000Z' } };
    const { store, close } = openStore({
      [LIST]: { body: { data: { due: [entry] } } },
      [COMPLETE]: way === 'at once' ? { body: answer } : 'unreachable',
    });
    const list = store.dispatch(getRevisionSchedule.initiate());
    await list;
    await store.dispatch(completeRevision.initiate({ subTopicId: way, quality: 'good' }));
    for (const waiting of queuedFor<WaitingRevision>(COMPLETE_REVISION)) {
      await sendWaitingRevision(waiting, async () => ({ data: answer }), false);
    }
    emptyQueue();
    // An answer from before the revision, or the phone's copy.
    await list.refetch();
    expect(getRevisionSchedule.select()(store.getState()).data?.data?.due).toEqual([]);
    await close();
  },
);

test('a queued revision is sent, unless its answer was lost and the service has recorded it', async () => {
  const LIST = 'GET /revision-schedule/due';
  const entry = { subTopicId: 'a', nextRevisionAt: '2026-12-24' };
  const { store, close } = openStore({
    [LIST]: { body: { data: { due: [entry] } } },
    'POST /revision-schedule/complete': 'unreachable',
  });
  await store.dispatch(getDueRevisions.initiate());
  await store.dispatch(completeRevision.initiate({ subTopicId: 'a', quality: 'good' }));
  const [waiting] = queuedFor<WaitingRevision>(COMPLETE_REVISION);

  // `ask` gives the same data to every request, be it a look at the schedule or the rating itself.
  // The collected urls tell whether the rating was among them.
  const sentWith = async (data: object, wasSent = true) => {
    const urls: unknown[] = [];
    const ask: Ask = async (request) => {
      urls.push((request as { url: string }).url);
      return { data: { data } };
    };
    await sendWaitingRevision(waiting!, ask, wasSent);
    return urls.includes(COMPLETE_REVISION);
  };
  // The date is still the 24th, so the service hasn't recorded the rating.
  expect(await sentWith({ due: [entry] })).toBe(true);
  const moved = { upcoming: [{ ...entry, nextRevisionAt: '2026-12-27' }] };
  // The move from the 24th to the 27th shows that the earlier try got through.
  expect(await sentWith(moved)).toBe(false);
  // Never sent, it can't have moved the date: the chapter was read to its end.
  expect(await sentWith(moved, false)).toBe(true);
  // After the last revision the date stays as it was, so `completedAt` is the sign here.
  expect(await sentWith({ retained: [{ ...entry, completedAt: '2026-12-24' }] })).toBe(false);
  await close();
});
