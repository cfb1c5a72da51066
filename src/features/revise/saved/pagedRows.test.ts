/*
 * Runs the paged list against a small simulated service whose saved items, page size and failures
 * each test controls. `open` builds both sides: the list requests pages through `loadPage`, and
 * the service can change, delay or refuse its answers while a request is in flight. The tests then
 * compare the rows shown, the requests made and the intermediate states. Request numbers start at
 * 1 and go on through reloads, unless a test empties `asked`.
 */
import type { Page, PageRequest } from './listReading';
import { createPagedRows } from './pagedRows';

// Frames are skipped: each step counts as painted at once.
jest.mock('../../../core/afterFrame', () => ({ afterFrame: (go: () => void) => go() }));

/**
 * Both ends are included: ids(2, 4) is ['2', '3', '4'], and ids(1, 0) is empty.
 */
const ids = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, at) => String(from + at));

interface Service {
  /** The largest page that the service returns. */
  cap?: number;
  /** Whether answers include the page size. */
  tellsLimit?: boolean;
  /** Whether they include the length of the list. */
  tellsTotal?: boolean;
  /** Called while a request is in flight, by the request's number. */
  meanwhile?: Record<number, () => void>;
}

/** A service with `count` saved items, and a screen's list of them. */
function open(
  count: number,
  { cap = 1000, tellsLimit = true, tellsTotal = true, meanwhile = {} }: Service = {},
) {
  let saved = ids(1, count);
  const asked: PageRequest[] = [];
  const gone = new Set<string>();
  // `hold` and `fail` replace this function for a while and then put the earlier one back.
  let answer = (request: PageRequest): Promise<Page<string>> => {
    // Pages are counted in the capped size: with a cap of 250, page 2 starts at the 251st item
    // even if 1,000 were requested.
    const limit = Math.min(request.limit, cap);
    const rows = saved.slice((request.page - 1) * limit, request.page * limit);
    return Promise.resolve({
      rows,
      total: tellsTotal ? saved.length : undefined,
      limit: tellsLimit ? limit : undefined,
    });
  };
  const list = createPagedRows<string>({
    loadPage(request) {
      asked.push(request);
      // The rows are picked before `meanwhile` runs. A change made there is therefore missing from
      // this answer and first shows in the next one, as when the list changes while an answer is
      // on its way.
      const page = answer(request);
      meanwhile[asked.length]?.();
      return page;
    },
    idOf: (id) => id,
    isGone: (id) => gone.has(id),
  });
  const drawn: number[] = [];
  list.subscribe(() => {
    const { length } = list.snapshot().rows;
    // Snapshots that leave the number of rows as it was aren't recorded, nor is the empty list at
    // the start.
    if (length !== (drawn.at(-1) ?? 0)) drawn.push(length);
  });
  // Promise callbacks run before `setImmediate`, so a whole chain of pages is finished after one
  // call, unless an answer is held back.
  const settle = () => new Promise(setImmediate);
  return {
    list,
    asked,
    /** The numbers of rows that were shown one after the other. */
    drawn,
    gone,
    settle,
    rows: () => list.snapshot().rows,
    add: (...added: string[]) => (saved = [...added, ...saved]),
    remove(...removed: string[]) {
      saved = saved.filter((id) => !removed.includes(id));
    },
    /** Delays the next answer until the returned function is called. */
    hold() {
      const usual = answer;
      let go = (): void => undefined;
      const released = new Promise<void>((resolve) => (go = resolve));
      answer = async (request) => {
        // Restored before waiting, so that one request is delayed and the next is answered as
        // usual. A second `hold` must come after the first delayed request was sent; otherwise
        // both would delay the same one.
        answer = usual;
        const page = await usual(request);
        await released;
        return page;
      };
      return async () => {
        go();
        await settle();
      };
    },
    /** Makes the next requests fail. */
    fail(failure: unknown, times = 1) {
      const usual = answer;
      let left = times;
      answer = () => {
        // The last failure restores the usual answers: with `times` at 2, two requests fail and
        // the third succeeds.
        if (--left <= 0) answer = usual;
        return Promise.reject(failure as Error);
      };
    },
    async open() {
      list.open();
      await settle();
    },
  };
}

test.each([
  { cap: 1000, requests: 4 },
  { cap: 5000, requests: 4 },
  { cap: 999, requests: 4 },
  { cap: 250, requests: 12 },
  { cap: 100, requests: 27 },
  { cap: 30, requests: 87 },
])('each row is loaded once from a service with pages of $cap', async ({ cap, requests }) => {
  // Without a stated page size, the list has to infer it from the number of rows. With a cap of
  // 250, both ways take 12 requests: one for 100, one for 1,000 that reveals the cap, and ten for
  // pages 2 to 11.
  for (const tellsLimit of [true, false]) {
    const screen = open(2567, { cap, tellsLimit });
    await screen.open();
    expect(screen.rows()).toEqual(ids(1, 2567));
    expect(screen.asked).toHaveLength(requests);
    // The same holds for a reload.
    await screen.open();
    expect(screen.rows()).toEqual(ids(1, 2567));
  }
});

test.each([
  [0, 50],
  [30, 50],
  [50, 50],
  [130, 50],
  [130, 1000],
  [2567, 1000],
])(
  '%d rows are all loaded from a service that tells no total (pages of %d)',
  async (count, cap) => {
    const screen = open(count, { cap, tellsLimit: false, tellsTotal: false });
    await screen.open();
    expect(screen.rows()).toEqual(ids(1, count));
    // The end is known once a page brings nothing new. Even 50 rows that exactly fill a page of 50
    // need one more, empty page.
    expect(screen.list.snapshot()).toMatchObject({ total: count, hasMore: false });
  },
);

test.each([1000, 250, 99])(
  'no row is lost when others are removed or added during loading (pages of %d)',
  async (cap) => {
    const removed = ['3', '120', '121', '990', '2500'];
    const left = ids(1, 2567).filter((id) => !removed.includes(id));
    // Shifts the three changes through the early requests, so that they hit the small first page
    // as well as the larger ones after it.
    for (let at = 2; at < 5; at++) {
      const screen = open(2567, {
        cap,
        tellsLimit: false,
        meanwhile: {
          [at - 1]: () => screen.remove('3', '2500'),
          [at]: () => screen.remove('120', '121', '990'),
          [at + 1]: () => screen.add('new'),
        },
      });
      await screen.open();
      // Rows that were removed or added during loading are correct at the next opening.
      const passing = new Set([...removed, 'new']);
      expect(screen.rows().filter((id) => !passing.has(id))).toEqual(left);
      expect(new Set(screen.rows()).size).toBe(screen.rows().length);
      await screen.open();
      expect(screen.rows()).toEqual(['new', ...left]);
    }
  },
);

test('the list is drawn in two steps, or page by page while its end is visible', async () => {
  const screen = open(4500);
  await screen.open();
  expect(screen.drawn).toEqual([100, 4500]);

  // During request 3, 1,000 rows are loaded but not drawn yet, and `more` brings them out. Below,
  // it is called during request 2, before those rows have arrived, and must still take effect when
  // they do.
  const patient = open(4500, { meanwhile: { 3: () => patient.list.more() } });
  await patient.open();
  expect(patient.drawn).toEqual([100, 1000, 4500]);
  const hasty = open(4500, { meanwhile: { 2: () => hasty.list.more() } });
  await hasty.open();
  expect(hasty.drawn).toEqual([100, 1000, 4500]);
});

test('a screen that was left requests no further pages, and reloads all when it is focused again', async () => {
  const screen = open(4500, { meanwhile: { 2: () => screen.list.leave() } });
  await screen.open();
  expect(screen.asked).toHaveLength(2);
  expect(screen.list.snapshot()).toMatchObject({ loading: null, hasMore: true, total: 4500 });
  await screen.open();
  expect(screen.rows()).toEqual(ids(1, 4500));
});

test('after removals, no row is missing or repeated', async () => {
  // Used up in order by requests 2, 4 and 5. The first removal empties the list, since just one
  // page of 100 has been loaded by then.
  const removals = [ids(1, 100), ['103'], ['101', '200']];
  const remove = () => {
    const removed = removals.shift()!;
    screen.remove(...removed);
    screen.list.drop(new Set(removed));
  };
  const screen = open(425, { cap: 100, meanwhile: { 2: remove, 4: remove, 5: remove } });
  await screen.open();
  const left = ids(101, 425).filter((id) => !['103', '101', '200'].includes(id));
  expect(screen.rows()).toEqual(left);
  expect(screen.list.snapshot()).toMatchObject({ hasMore: false, total: left.length });
});

test('a reload from before a row was changed is requested again', async () => {
  const notes = new Map([['1', 'old']]);
  const answers: (() => void)[] = [];
  const list = createPagedRows<[string, string]>({
    loadPage: () => {
      // Copies the notes at the time of the request, so the second load still carries 'old'
      // although it is answered after the change.
      const page = { rows: [...notes], total: 1 };
      return new Promise((resolve) => answers.push(() => resolve(page)));
    },
    idOf: ([id]) => id,
  });
  const answer = async () => {
    answers.shift()?.();
    await new Promise(setImmediate);
  };
  list.open();
  await answer();
  list.open();
  notes.set('1', 'new');
  list.change('1', ([id]) => [id, 'new']);
  await answer();
  // Answers the repeated request, which was made after the change and so brings 'new'.
  await answer();
  expect(list.snapshot()).toMatchObject({ loading: null, rows: [['1', 'new']] });
});

test('removed rows stay hidden while the service still lists them', async () => {
  const screen = open(225, { cap: 100 });
  screen.gone.add('3').add('130');
  const go = screen.hold();
  await screen.open();
  const goOn = screen.hold();
  await go();
  expect(screen.rows()).toHaveLength(99);
  // The service counts 225. Row 3 is known to be hidden, but 130 hasn't been met yet, so one is
  // subtracted.
  expect(screen.list.snapshot().total).toBe(224);
  // Now the service has removed them, too, and all later rows move up.
  screen.remove('3', '130');
  // The total falls from 225 to 223, so page 1 must be read again: row 101 has moved up into it,
  // and page 2 now starts with 102.
  await goOn();
  expect(screen.rows()).toEqual(ids(1, 225).filter((id) => id !== '3' && id !== '130'));
});

test('bookmarks without a row no longer count once all pages are loaded', async () => {
  const totals: number[] = [];
  const list = createPagedRows<string>({
    loadPage: ({ page }) =>
      Promise.resolve({ rows: page === 1 ? ids(1, 98) : ['101'], total: 102 }),
    idOf: (id) => id,
  });
  list.subscribe(() => totals.push(list.snapshot().total));
  list.open();
  await new Promise(setImmediate);
  // During loading, the service's count is shown. At the end the rows themselves count: 98 from
  // the first page and one more make 99.
  expect(totals).toContain(102);
  expect(list.snapshot()).toMatchObject({ hasMore: false, total: 99 });
});

const pages = (from: number, to: number, limit: number) =>
  ids(from, to).map((page) => ({ page: Number(page), limit }));

test('when the screen is focused again, all rows are reloaded, and the old ones stay until then', async () => {
  const screen = open(2250);
  const maybeGone = () => [...screen.list.snapshot().maybeGone];
  await screen.open();
  expect(maybeGone()).toEqual([]);
  screen.remove('2');
  screen.asked.length = 0;
  const go = screen.hold();
  screen.list.open();
  expect(screen.list.snapshot()).toMatchObject({ loading: 'again', rows: ids(1, 2250) });
  // Each row may have been removed on another device until its page is reloaded.
  expect(maybeGone()).toEqual(ids(1, 2250));
  const goOn = screen.hold();
  await go();
  // The first page of the reload brings 1 and 3 to 101, which settles those rows. Row 2 stays in
  // doubt, and in view, until the reload is complete.
  expect(maybeGone()).toEqual(['2', ...ids(102, 2250)]);
  expect(screen.rows()).toHaveLength(2250);
  await goOn();
  expect(screen.asked).toMatchObject([...pages(1, 1, 100), ...pages(1, 3, 1000)]);
  expect(screen.asked.every(({ isFresh }) => isFresh)).toBe(true);
  expect(screen.drawn).toEqual([100, 2250, 2249]);
  expect(maybeGone()).toEqual([]);

  screen.fail('offline');
  // A failed refresh hands its reason to the caller and leaves the list as it was, without a
  // failure in the snapshot.
  expect(await screen.list.refresh()).toBe('offline');
  expect(screen.list.snapshot()).toMatchObject({ loading: null, failure: null });
  expect(screen.rows()).toHaveLength(2249);
  expect(maybeGone()).toEqual([]);
});

test('a failed page is loaded again on request', async () => {
  // Two failures are needed to stop the load: after the large page fails, a small one is tried,
  // and that must fail too.
  const screen = open(2250, { meanwhile: { 3: () => screen.fail('cut off', 2) } });
  screen.fail('offline');
  await screen.open();
  expect(screen.list.snapshot()).toMatchObject({ hasLoaded: false, failure: 'offline' });
  screen.list.retry();
  await screen.settle();

  // The pages loaded before the failure are shown.
  expect(screen.list.snapshot()).toMatchObject({
    loading: null,
    failure: 'cut off',
    rows: ids(1, 1000),
  });
  screen.list.retry();
  await screen.settle();
  expect(screen.rows()).toEqual(ids(1, 2250));
});

test('the whole list comes from the load that is under way, or from a retry; a failure rejects', async () => {
  const screen = open(2250);
  screen.list.open();
  expect(await screen.list.whole()).toEqual(ids(1, 2250));
  expect(screen.asked).toMatchObject([...pages(1, 1, 100), ...pages(1, 3, 1000)]);

  // The first two failures, of a large and a small page, end the load from opening. The third hits
  // the retry that `whole` starts, so the first call rejects and the second succeeds.
  const cutOff = open(250, { meanwhile: { 1: () => cutOff.fail('offline', 3) } });
  await cutOff.open();
  await expect(cutOff.list.whole()).rejects.toBe('offline');
  expect(await cutOff.list.whole()).toEqual(ids(1, 250));

  const left = open(2250);
  left.list.open();
  const rows = left.list.whole();
  left.list.leave();
  // Leaving before the first answer must still settle the promise, here with no rows.
  expect(await rows).toEqual([]);
});

test('if large pages fail, or would take too long, small ones follow', async () => {
  const late = open(2250, { meanwhile: { 2: () => late.fail({ status: 'TIMEOUT_ERROR' }) } });
  await late.open();
  expect(late.rows()).toEqual(ids(1, 2250));
  // The second large page fails with 1,000 rows loaded, so small pages go on from there: 1,000 /
  // 100 + 1 = 11, up to page 23 for row 2,250.
  expect(late.asked).toMatchObject([
    ...pages(1, 1, 100),
    ...pages(1, 2, 1000),
    ...pages(11, 23, 100),
  ]);

  let now = 0;
  const clock = jest.spyOn(performance, 'now').mockImplementation(() => now);
  // The first page seems to take 3 seconds, above the limit of 2, so the list keeps to pages of
  // 100 although later answers take no time.
  const slow = open(425, { meanwhile: { 1: () => (now += 3000) } });
  await slow.open();
  expect(slow.rows()).toEqual(ids(1, 425));
  expect(slow.asked).toMatchObject(pages(1, 5, 100));
  clock.mockRestore();
});

test('a removal in doubt stays so until a reload succeeds', async () => {
  const screen = open(3);
  await screen.open();
  screen.fail('offline');
  screen.list.recheck(['2']);
  await screen.settle();
  // The failed reload can't tell whether row 2 still exists, so the mark must not be cleared yet.
  expect([...screen.list.snapshot().maybeGone]).toEqual(['2']);
  await screen.list.refresh();
  expect(screen.list.snapshot().maybeGone.size).toBe(0);
});
