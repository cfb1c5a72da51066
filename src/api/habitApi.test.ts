/*
 * Runs the habit endpoints against a store whose service gives scripted answers, and reads the
 * cached list before and after they come. Each test starts with one loaded habit, `h1`, ticked on
 * 1 and 3 May. Answers are set per request line, and some replace themselves when called, so that
 * the next call goes otherwise.
 */
import { openStore } from '../../jest/openStore';
import { readSnapshotOf } from '../core/requests/querySnapshots';
import { habitApi } from './habitApi';

const { getHabits, createHabit, updateHabit, deleteHabit, toggleHabitDate } = habitApi.endpoints;
const run = { _id: 'h1', title: 'Run', habitType: 'good', createdAt: '2026-05-01T06:00:00Z' };
/**
 * Not in ascending order, whereas a toggle stores the days sorted: comparisons after a tick need a
 * sorted list.
 */
const ticked = ['2026-05-03', '2026-05-01'];
const TOGGLE = 'PATCH /habits/h1/toggle';

let app: ReturnType<typeof openStore>;

const list = () => getHabits.select()(app.store.getState()).data;
const days = () => list()?.habits?.[0]?.completedDates;
const tick = (date: string) => app.store.dispatch(toggleHabitDate.initiate({ id: 'h1', date }));

beforeEach(async () => {
  const habits = [{ ...run, completedDates: ticked }];
  app = openStore({ 'GET /habits': { body: { habits } } });
  await app.store.dispatch(getHabits.initiate());
});

afterEach(() => app.close());

test('two quick ticks both stay, whichever answer comes last', async () => {
  let known = ticked;
  app.service.answers[TOGGLE] = async (request) => {
    const { date } = (await request.json()) as { date: string };
    known = [...known, date].sort();
    const body = { ...run, completedDates: known };
    // The answer for 4 May is built before this wait. With the requests handled in order, it lacks
    // 5 May and yet comes last: taken over as a whole, it would wipe that day out.
    if (date === '2026-05-04') await new Promise((resolve) => setTimeout(resolve, 20));
    return { body };
  };
  const answers = [tick('2026-05-04'), tick('2026-05-05')];
  const all = ['2026-05-01', '2026-05-03', '2026-05-04', '2026-05-05'];
  // Nothing has been awaited since the ticks, so this sees what is shown before either answer.
  expect(days()).toEqual(all);
  await Promise.all(answers);
  expect(days()).toEqual(all);
});

test('a day that is ticked and unticked at once stays as it was, also if the tick is refused', async () => {
  let known = ticked;
  app.service.answers['GET /habits'] = () => ({
    body: { habits: [{ ...run, completedDates: known }] },
  });
  app.service.answers[TOGGLE] = () => {
    app.service.answers[TOGGLE] = () => {
      known = [...ticked, '2026-05-04'];
      return { body: { ...run, completedDates: known } };
    };
    return { status: 500 };
  };
  await Promise.all([tick('2026-05-04'), tick('2026-05-04')]);
  expect([days(), known]).toEqual([[...ticked].sort(), ticked]);
});

test('the service has the last word on a ticked day', async () => {
  // A success whose days lack 4 May: the answer has an `_id`, so its days decide, and the tick
  // that was shown is taken off again.
  app.service.answers[TOGGLE] = { body: { ...run, completedDates: ticked } };
  await tick('2026-05-04');
  expect(days()).not.toContain('2026-05-04');
});

test('a habit that comes without its list of days can be ticked', async () => {
  app.service.answers['GET /habits'] = { body: { habits: [run] } };
  await app.store.dispatch(getHabits.initiate(undefined, { forceRefetch: true }));
  // This answer has no `_id` and no days, so the state that the tick asked for stays.
  app.service.answers[TOGGLE] = { body: { success: true } };
  await tick('2026-05-04');
  expect(days()).toEqual(['2026-05-04']);
});

test('a tick that has arrived without an answer shows once the list can be read', async () => {
  const habits = [{ ...run, completedDates: [...ticked, '2026-05-04'] }];
  app.service.answers[TOGGLE] = 'unreachable';
  // The first read fails and puts a readable list in place for the next one. The search for the
  // doubtful tick thus finds nothing out, and the tick ends with an error.
  app.service.answers['GET /habits'] = () => {
    app.service.answers['GET /habits'] = { body: { habits } };
    return 'unreachable';
  };
  expect((await tick('2026-05-04')).error).toBeDefined();
  // The failed tick has invalidated the list; this waits for the refetch that follows.
  await app.store.dispatch(habitApi.util.getRunningQueryThunk('getHabits', undefined));
  expect(days()).toContain('2026-05-04');
});

test('an untick without an answer isn’t taken as saved because its habit was deleted elsewhere', async () => {
  // 1 May is ticked, so the call wants it undone. In the empty list, the habit's state is
  // undefined rather than false, which doesn't count as a match.
  Object.assign(app.service.answers, {
    [TOGGLE]: 'unreachable',
    'GET /habits': { body: { habits: [] } },
  });
  expect((await tick('2026-05-01')).error).toBeDefined();
});

test.each([
  ['a tick', TOGGLE, toggleHabitDate.initiate({ id: 'h1', date: '2026-05-01' })],
  ['an edit', 'PUT /habits/h1', updateHabit.initiate({ ...run, id: 'h1', habitType: 'bad' })],
  ['a deletion', 'DELETE /habits/h1', deleteHabit.initiate('h1')],
])('%s shows at once, and is rolled back when the service refuses it', async (_, line, change) => {
  app.service.answers[line] = { status: 500 };
  const before = list();
  const changed = app.store.dispatch(change as ReturnType<typeof deleteHabit.initiate>);
  // Compared before the await, while the request is still on its way. Afterwards, the list must
  // equal the old one, down to the order of the days.
  expect(list()).not.toEqual(before);
  await changed;
  expect(list()).toEqual(before);
});

test('a saved tick is in the snapshot for the next start, a refused one isn’t', async () => {
  const stored = () =>
    readSnapshotOf<ReturnType<typeof list>>('getHabits', undefined)?.habits?.[0]?.completedDates;
  app.service.answers[TOGGLE] = { body: { ...run, completedDates: [...ticked, '2026-05-04'] } };
  await tick('2026-05-04');
  expect(stored()).toContain('2026-05-04');
  app.service.answers[TOGGLE] = { status: 500 };
  // 4 May is ticked by now, so this call is an untick. Its refusal must leave the stored day in
  // place.
  await tick('2026-05-04');
  expect(stored()).toContain('2026-05-04');
});

test('the last habit leaves a total of 0, a new one comes first', async () => {
  app.service.answers['DELETE /habits/h1'] = { body: { success: true } };
  await app.store.dispatch(deleteHabit.initiate('h1'));
  // The loaded list had no total: it counts as 1, and 1 - 1 gives 0.
  expect(list()).toEqual({ habits: [], total: 0 });

  const read = { ...run, _id: 'h2', title: 'Read', completedDates: [] };
  app.service.answers['POST /habits'] = { body: read };
  // Creating a habit invalidates the list. With the refetch failing, the new entry can only come
  // from the answer to the creation, and the total goes from 0 to 1.
  app.service.answers['GET /habits'] = 'unreachable';
  await app.store.dispatch(createHabit.initiate({ title: 'Read', habitType: 'good' }));
  expect(list()).toEqual({ habits: [read], total: 1 });
});
