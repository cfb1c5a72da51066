/*
 * Tests that a saved plan change is visible even if the plan can't be read again, both in the
 * cached query and in the snapshot kept for the next start. `holdPlan` answers one read with the
 * old plan and then cuts off further reads. What `shown` and `stored` give after a mutation
 * therefore comes from the change itself, unless a test sets the read's answer anew.
 */
import { openStore } from '../../jest/openStore';
import { item, planOf } from '../../jest/samplePlan';
import { DAY_MS } from '../core/dates';
import { kv } from '../core/kv';
import { readSnapshotOf } from '../core/requests/querySnapshots';
import { plannedDaysKey, syllabusPlanApi } from './syllabusPlanApi';

const { getSyllabusPlan, createSyllabusPlan, updateSyllabusPlan, deleteSyllabusPlan } =
  syllabusPlanApi.endpoints;
const PATH = '/syllabus-plan';
const old = planOf({ items: [item('Old', '2026-12-01')], dailyCapacity: 2 });
const next = planOf({ items: [item('New', '2026-12-02')], dailyCapacity: 4 });
/**
 * Its capacity of 5 differs from the 2 of the old plan and the 4 of the next one, so a result
 * shows where its number came from.
 */
const change = { items: next.items, dailyCapacity: 5 };

/** The first read is answered, and none after it: the connection is gone. */
async function holdPlan(answers: Parameters<typeof openStore>[0] = {}) {
  // The caller's answers are spread last, so a test can replace this first read.
  const opened = openStore({ [`GET ${PATH}`]: { body: { success: true, data: old } }, ...answers });
  const { store, service } = opened;
  const screen = store.dispatch(getSyllabusPlan.initiate());
  await screen;
  // The mutations invalidate the plan's tag and so start a refetch, which fails from here on.
  service.answers[`GET ${PATH}`] = 'unreachable';
  return {
    ...opened,
    screen,
    shown: () => getSyllabusPlan.select()(store.getState()).data?.data,
    // Null stands both for a snapshot whose plan was deleted and for no snapshot.
    stored: () => readSnapshotOf<{ data: unknown }>('getSyllabusPlan', undefined)?.data ?? null,
  };
}

/**
 * The answer carries no plan, so a plan that shows afterwards must be built from the mutation's
 * argument.
 */
const taken = { body: { success: true } };

// The expected change is merged: the new items and capacity 5 replace those fields, and the rest
// of the old plan stays.
test.each([
  ['a new plan', 'POST', createSyllabusPlan.initiate(next), next],
  ['a change', 'PATCH', updateSyllabusPlan.initiate(change), { ...old, ...change }],
  ['a deletion', 'DELETE', deleteSyllabusPlan.initiate(), null],
] as const)('%s shows although the plan can’t be fetched again', async (_, method, call, held) => {
  const { store, shown, stored, close } = await holdPlan({ [`${method} ${PATH}`]: taken });
  kv.set(plannedDaysKey(), 'of the old plan');
  await store.dispatch(call as ReturnType<typeof createSyllabusPlan.initiate>);
  // The dispatch ends with the mutation's answer, but the cache and snapshot updates and the
  // failing refetch may still be running.
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(shown()).toEqual(held);
  expect(stored()).toEqual(held);
  // The numbers noted for a plan's days are deleted with it, but stay when it is changed.
  expect(kv.getString(plannedDaysKey()) !== null).toBe(method === 'PATCH');
  await close();
});

test('a change that is refused leaves the plan', async () => {
  const { store, shown, close } = await holdPlan({ [`PATCH ${PATH}`]: { status: 500 } });
  await store.dispatch(updateSyllabusPlan.initiate(change));
  expect(shown()).toEqual(old);
  await close();
});

test('a list in place of the missing plan holds up neither a new plan nor later ones', async () => {
  // An empty list has no `data` field, so there is no old plan to build on when the new one is
  // saved.
  const answers = { [`GET ${PATH}`]: { body: [] }, [`POST ${PATH}`]: taken };
  const { store, service, shown, close } = await holdPlan(answers);
  await store.dispatch(createSyllabusPlan.initiate(next));
  await new Promise((resolve) => setTimeout(resolve, 10));
  // The service now answers properly, and the forced read must get through to the screen.
  service.answers[`GET ${PATH}`] = { body: { success: true, data: old } };
  await store.dispatch(getSyllabusPlan.initiate(undefined, { forceRefetch: true }));
  expect(shown()).toEqual(old);
  await close();
});

test('a plan of thousands of chapters is kept for the next start, and while no screen shows it', async () => {
  const { store, screen, shown, stored, close } = await holdPlan({ [`POST ${PATH}`]: taken });
  const items = Array.from({ length: 4_000 }, (_, index) => item(`Chapter ${index}`, '2026-12-01'));
  await store.dispatch(createSyllabusPlan.initiate({ ...next, items }));
  expect(stored()).toEqual({ ...next, items });

  // The clock is faked before unsubscribing, so that a timer for dropping the unused answer would
  // be a fake one and run out within the simulated day.
  jest.useFakeTimers({ advanceTimers: true });
  screen.unsubscribe();
  jest.advanceTimersByTime(DAY_MS);
  jest.useRealTimers();
  expect(shown()).toEqual({ ...next, items });
  await close();
});

test('a slow read from before a change restores the old plan neither on the screen nor in the snapshot', async () => {
  const { store, service, shown, stored, close } = await holdPlan({ [`POST ${PATH}`]: taken });
  // Replaced by the real resolver once the read reaches the service.
  let answer = () => {};
  service.answers[`GET ${PATH}`] = () =>
    new Promise((resolve) => {
      answer = () => resolve({ body: { success: true, data: old } });
    });
  // The read starts before the plan is created and is answered after it, with the old plan.
  const reading = store.dispatch(getSyllabusPlan.initiate(undefined, { forceRefetch: true }));
  await store.dispatch(createSyllabusPlan.initiate(next));
  answer();
  await reading;
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect([shown(), stored()]).toEqual([next, next]);
  await close();
});

test('a chapter is sent whole, though the service’s answer lacks what it has empty', async () => {
  const chapter = { ...item('', '2026-12-01'), subTopicId: null };
  const body = { success: true, data: { ...old, items: [{ ...chapter, subTopic: null }] } };
  const { store, service, shown, close } = await holdPlan({
    [`GET ${PATH}`]: { body },
    [`PATCH ${PATH}`]: taken,
  });
  // The change is made from the cached items, as a screen would, so fields that the cache lacks
  // have to be filled in when it is sent.
  const items = shown()!.items.map((held) => ({ ...held, plannedDate: '2026-12-02' }));
  await store.dispatch(updateSyllabusPlan.initiate({ items }));
  const change = service.sent.find(({ line }) => line === `PATCH ${PATH}`)!;
  // `toEqual` tells null from an absent field, so `subTopicId` must be in the body.
  expect(JSON.parse(change.body)).toEqual({
    items: [{ ...chapter, plannedDate: '2026-12-02' }],
  });
  await close();
});
