/*
 * Tests how ticks on timetable blocks show while requests and list reads overlap. The main test is
 * a table of scripts: each step taps, answers a waiting request or answers a waiting read, and is
 * followed by the blocks that must then show as done. Nothing is answered until a step says so,
 * which fixes the order of events. The other tests cover date ranges and unusual answers.
 */
import { openStore } from '../../jest/openStore';
import { addDays, localDateKey } from '../core/dates';
import { timetableApi } from './timetableApi';

const { getBlocks, getLogs, toggleLog } = timetableApi.endpoints;
const TOGGLE = 'POST /timetable/logs/toggle';
/**
 * Taken once, so that the logs, taps and ranges agree on the day even if a run passes midnight.
 */
const date = localDateKey();
const asked = { from: date, to: date };

let app: ReturnType<typeof openStore>;
beforeEach(() => {
  app = openStore({});
});
afterEach(async () => {
  jest.restoreAllMocks();
  await app.close();
});

const log = (blockId: string) => ({ blockId, date, isCompleted: true });
/**
 * Lets promise chains and the refetches they start get as far as they can before the result is
 * read.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 10));
/**
 * Reads the cache without starting a request. Sorting makes the result independent of the order of
 * the logs: b before a still gives "a b".
 */
const ticked = (range: { from?: string; to?: string } = asked) =>
  (getLogs.select(range)(app.store.getState()).data ?? [])
    .filter(({ isCompleted }) => isCompleted)
    .map(({ blockId }) => blockId)
    .sort()
    .join(' ');
/**
 * Asks for the opposite of what is shown now, so a second tap on the same block unticks it.
 */
const tap = (blockId: string) =>
  app.store.dispatch(
    toggleLog.initiate({ blockId, date, isCompleted: !ticked().includes(blockId) }),
  );

/** Each step, and which blocks are then shown as done. "list a": the oldest open read brings a as done. */
test.each<[string, [step: string, shown: string][]]>([
  [
    'undoes that of another phone',
    [
      ['tap a', 'a'],
      ['save a', 'a'],
      ['list', ''],
    ],
  ],
  [
    'stays when a list arrives that was requested before',
    [
      ['tap a', 'a'],
      ['read', 'a'],
      ['save a', 'a'],
      ['list', 'a'],
      ['list a', 'a'],
    ],
  ],
  [
    'is saved while another one is in flight',
    [
      ['tap a', 'a'],
      ['tap b', 'a b'],
      ['save a', 'a b'],
      ['list', 'b'],
      ['save b', 'b'],
      ['list b', 'b'],
    ],
  ],
  [
    'is refused while another one is in flight',
    [
      ['tap a', 'a'],
      ['tap b', 'a b'],
      ['refuse a', 'b'],
      ['list', 'b'],
      ['save b', 'b'],
      ['list b', 'b'],
    ],
  ],
  [
    'is undone before it is saved',
    [
      ['tap a', 'a'],
      ['tap a', ''],
      ['save a', ''],
      ['list a', ''],
      ['save a', ''],
      ['list', ''],
    ],
  ],
])('a tick that %s', async (_, steps) => {
  // The first read fills the cache with an empty list; later ones wait in `reads` until a step
  // answers them.
  app.service.answers['GET /timetable/logs'] = { body: [] };
  await app.store.dispatch(getLogs.initiate(asked));
  const reads: ((ids: string[]) => void)[] = [];
  app.service.answers['GET /timetable/logs'] = () =>
    new Promise((resolve) => reads.push((ids) => resolve({ body: ids.map(log) })));
  // Toggles that have reached the service and wait for their answer, oldest first.
  const taps: { blockId: string; answer: (status: number) => void }[] = [];
  app.service.answers[TOGGLE] = async (request) => {
    const { blockId } = (await request.json()) as { blockId: string };
    return new Promise((resolve) =>
      taps.push({ blockId, answer: (status) => resolve({ status, body: {} }) }),
    );
  };
  // The order counts, not the clock.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now());

  const answerTap = (id: string, status: number) => {
    // Takes the oldest waiting request of this block. When a is tapped twice, the first "save a"
    // answers the tick and the second answers the untick.
    const at = taps.findIndex(({ blockId }) => blockId === id);
    taps.splice(at, 1)[0]!.answer(status);
  };
  // "list" answers the oldest read, not the latest. In the second script it is thus the read from
  // before the save that comes back empty, and a must stay; "list a" then answers the refetch.
  const does: Record<string, (...ids: string[]) => void> = {
    tap: (id) => void tap(id!),
    read: () => void app.store.dispatch(getLogs.initiate(asked, { forceRefetch: true })),
    save: (id) => answerTap(id!, 200),
    refuse: (id) => answerTap(id!, 400),
    list: (...ids) => reads.shift()!(ids),
  };
  const shown: typeof steps = [];
  for (const [step] of steps) {
    const [name, ...ids] = step.split(' ');
    does[name!]!(...ids);
    await settle();
    shown.push([step, ticked()]);
  }
  expect(shown).toEqual(steps);
  // Both queues must be empty: a leftover would be a read or a toggle that the script doesn't
  // expect.
  expect([reads, taps]).toEqual([[], []]);
});

test('a tick shows in every list that contains its day, whatever the service answers', async () => {
  const yesterday = addDays(date, -1);
  // The first three contain today, the last ends yesterday and must stay without the tick.
  const ranges = [asked, { from: yesterday }, {}, { to: yesterday }];
  app.service.answers['GET /timetable/logs'] = { body: [{ ...log('a'), isCompleted: false }] };
  for (const range of ranges) await app.store.dispatch(getLogs.initiate(range));
  // The refetch after the toggle fails, so the ticks that remain are those put into the cache.
  app.service.answers['GET /timetable/logs'] = 'unreachable';
  app.service.answers[TOGGLE] = { status: 204 };
  const saved = tap('a');
  const shown = () => ranges.map(ticked);
  expect(shown()).toEqual(['a', 'a', 'a', '']);
  expect((await saved).error).toBeUndefined();
  await settle();
  expect(shown()).toEqual(['a', 'a', 'a', '']);
});

test('the first tick shows at once, although the service sends something else than a list', async () => {
  app.service.answers['GET /timetable/logs'] = { body: { success: true } };
  app.service.answers[TOGGLE] = 'unreachable';
  await app.store.dispatch(getLogs.initiate(asked));
  const sent = tap('a');
  // Checked before anything is awaited: the tick must be in the cache when the dispatch returns.
  expect(ticked()).toBe('a');
  await sent;
});

test('the timetable is read from a field of its answer, too', async () => {
  // The list sits in `blocks` here instead of being the answer itself.
  const blocks = [{ _id: 'a', title: 'Polity' }];
  app.service.answers['GET /timetable'] = { body: { success: true, blocks } };
  expect((await app.store.dispatch(getBlocks.initiate())).data).toEqual(blocks);
});
