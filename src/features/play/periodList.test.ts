/*
 * Runs the list against a fake service whose windows, saved answers and delays the tests change
 * between requests. Rows come newest first, so the index of a row is the count minus its offset,
 * and a new window shifts every offset by one. An action starts a load, and `settle` lets its
 * promises finish before the state is read. Holding an answer back makes room for events while a
 * load is in flight.
 */
import { createPeriodList, type PeriodPage, type PageRequest } from './periodList';

/** A fake service with `count` past windows, and the list under test. */
function open(count: number, { tellsTotal = true, most = 1000 } = {}) {
  const past = { count, attempted: 0 };
  const asked: PageRequest[] = [];
  let before = (): Promise<void> => Promise.resolve();
  const list = createPeriodList(async ({ limit, offset }): Promise<PeriodPage> => {
    asked.push({ limit, offset });
    // Larger requests are refused, so a long refresh has to be split.
    if (limit > 120) throw new Error('Validation failed.');
    // Read before the wait: an answer that is held back tells what was true when it was asked for.
    const { attempted, count: all } = past;
    const wait = before();
    // Holding back or failing applies to one request; the next is answered normally.
    before = () => Promise.resolve();
    await wait;
    const given = Math.min(limit, most, all - offset);
    const items = Array.from({ length: given }, (_, at) => ({
      periodIndex: all - offset - at,
      attemptedQuestionCount: attempted,
    }));
    const hasMore = offset + given < all;
    return { items, hasMore, ...(tellsTotal && { totalQuiz: all, nextOffset: offset + given }) };
  });
  const settle = async () => {
    // The service uses no timers, so some turns of the microtask queue are enough for several
    // requests in a row.
    for (let turn = 0; turn < 50; turn++) await Promise.resolve();
  };
  return {
    list,
    past,
    asked,
    settle,
    indices: () => list.snapshot().periods.map(({ periodIndex }) => periodIndex),
    async do(action: () => void) {
      action();
      await settle();
    },
    /** Holds back the next answer until the returned function is called. */
    hold() {
      let go = (): void => undefined;
      const released = new Promise<void>((resolve) => (go = resolve));
      before = () => released;
      return go;
    },
    fail() {
      before = () => Promise.reject(new Error('No connection'));
    },
  };
}

const down = (from: number, to: number) =>
  Array.from({ length: from - to + 1 }, (_, at) => from - at);

test('the list grows page by page, and has a total once nobody must guess it', async () => {
  const { list, asked, ...screen } = open(45, { tellsTotal: false });
  await screen.do(() => list.open(0, 45));
  expect(list.snapshot()).toMatchObject({ total: null, hasMore: true });
  await screen.do(list.more);
  expect(list.snapshot().total).toBeNull();
  await screen.do(list.more);
  // One call more than there are pages: it asks for nothing, as the offsets below show.
  await screen.do(list.more);
  expect(list.snapshot()).toMatchObject({ total: 45, hasMore: false, loading: null });
  expect(screen.indices()).toEqual(down(45, 1));
  expect(asked.map(({ offset }) => offset)).toEqual([0, 20, 40]);
});

test('saved answers and a new window show in the loaded rows, which stay until then', async () => {
  const { list, past, asked, ...screen } = open(100);
  await screen.do(() => list.open(0, undefined));
  await screen.do(list.more);
  // The window wasn't known before, so learning it isn't a new window and reloads nothing.
  await screen.do(() => list.open(0, 100));
  expect(asked).toHaveLength(2);

  const answer = screen.hold();
  past.attempted = 5;
  list.open(1, 100);
  expect(screen.indices()).toEqual(down(100, 61));
  // More is saved while the refresh is in flight: its answer may miss that.
  past.attempted = 9;
  // A load is in flight, so this just marks the rows as outdated; the second refresh follows when
  // the first has arrived.
  list.open(2, 100);
  await screen.do(answer);
  expect(asked.slice(2)).toEqual([
    { limit: 40, offset: 0 },
    { limit: 40, offset: 0 },
  ]);
  // Row 30 is window 100 - 30 = 70. The first refresh brought 5 for it, the second 9.
  expect(list.snapshot().periods[30]).toMatchObject({ periodIndex: 70, attemptedQuestionCount: 9 });

  // The list's end is reached during the refresh.
  past.count = 101;
  list.open(2, 101);
  // Nothing is loaded at once. The refresh brings 101 to 62, and then the next page, 61 to 42,
  // follows by itself.
  await screen.do(list.more);
  expect(screen.indices()).toEqual(down(101, 42));
  expect(list.snapshot()).toMatchObject({ total: 101, isOutdated: false });
});

test('a window that was practised far down the list shows it', async () => {
  const { list, past, ...screen } = open(200);
  await screen.do(() => list.open(0, 200));
  for (let page = 2; page <= 8; page++) await screen.do(list.more);
  past.attempted = 5;
  // 160 rows are loaded, more than one request may ask for. The last row shows that the later part
  // was refreshed too.
  await screen.do(() => list.open(1, 200));
  expect(screen.indices()).toEqual(down(200, 41));
  expect(list.snapshot().periods.at(-1)?.attemptedQuestionCount).toBe(5);
});

test('a window that ended unnoticed brings no row twice; a service that gives less is asked again', async () => {
  for (const tellsTotal of [true, false]) {
    // A page of 20 takes two requests here, of 15 and 5 rows.
    const { list, past, ...screen } = open(60, { most: 15, tellsTotal });
    await screen.do(() => list.open(0, 60));
    expect(screen.indices()).toEqual(down(60, 41));
    past.count = 61;
    // Offset 20 now holds window 41 again, which is merged. The page of 20 thus adds 19 rows, 40
    // to 22.
    await screen.do(list.more);
    expect(screen.indices()).toEqual(down(60, 22));
  }
});

test('what fails is not empty, keeps the rows, and can be tried again', async () => {
  const { list, past, ...screen } = open(50);
  screen.fail();
  await screen.do(() => list.open(0, 50));
  expect(list.snapshot()).toMatchObject({ hasLoaded: false, loading: null });
  expect(list.snapshot().failure).toBeTruthy();
  // Nothing has loaded yet, so this asks for the first page again.
  await screen.do(list.retry);
  expect(screen.indices()).toEqual(down(50, 31));

  screen.fail();
  await screen.do(list.more);
  // The service would answer now, but after a failure the list waits for `retry`.
  await screen.do(list.more);
  expect(list.snapshot().failure).toBeTruthy();
  expect(screen.indices()).toEqual(down(50, 31));
  await screen.do(list.retry);
  expect(screen.indices()).toEqual(down(50, 11));

  screen.fail();
  past.attempted = 3;
  await screen.do(() => list.open(1, 50));
  // A failed refresh isn't shown as an error; the old rows stay and are marked.
  expect(list.snapshot()).toMatchObject({ failure: null, isOutdated: true });
  await screen.do(list.retry);
  expect(list.snapshot().periods[39]?.attemptedQuestionCount).toBe(3);
});

test('an answer that comes after a new beginning is dropped', async () => {
  const { list, ...screen } = open(50);
  await screen.do(() => list.open(0, 50));
  const answer = screen.hold();
  list.more();
  // The reset is answered first, while the next page is still held back.
  await screen.do(list.reset);
  // This answer belongs to an older load, so its rows, 30 to 11, aren't added.
  await screen.do(answer);
  expect(screen.indices()).toEqual(down(50, 31));
  expect(list.snapshot().loading).toBeNull();
});
