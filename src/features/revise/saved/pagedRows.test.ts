import { createPagedRows, type Page, type PageAsked } from './pagedRows';

const ids = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, at) => String(from + at));

/** A service with so many saved items, and the list that a screen shows of them. */
function open(count: number) {
  let saved = ids(1, count);
  const asked: PageAsked[] = [];
  const gone = new Set<string>();
  let answer = (request: PageAsked): Promise<Page<string>> => {
    const { page, limit } = request;
    return Promise.resolve({
      rows: saved.slice((page - 1) * limit, page * limit),
      total: saved.length,
    });
  };
  const list = createPagedRows<string>({
    ask(request) {
      asked.push(request);
      return answer(request);
    },
    idOf: (id) => id,
    isGone: (id) => gone.has(id),
  });
  const settle = async () => {
    for (let turn = 0; turn < 50; turn++) await Promise.resolve();
  };
  return {
    list,
    asked,
    gone,
    settle,
    rows: () => list.snapshot().rows,
    remove(...removed: string[]) {
      saved = saved.filter((id) => !removed.includes(id));
    },
    /** The next answer waits until the function that this gives is called. */
    hold() {
      const usual = answer;
      let go = (): void => undefined;
      const released = new Promise<void>((resolve) => (go = resolve));
      answer = async (request) => {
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
    fail(failure: unknown) {
      const usual = answer;
      answer = () => {
        answer = usual;
        return Promise.reject(failure as Error);
      };
    },
    async more() {
      list.more();
      await settle();
    },
    async open() {
      list.open();
      await settle();
    },
  };
}

test('after removals no row is missing and none comes twice', async () => {
  const screen = open(225);
  await screen.open();
  expect(screen.rows()).toEqual(ids(1, 100));

  for (const removed of [ids(1, 100), ['103'], ['101', '200']]) {
    screen.remove(...removed);
    screen.list.drop(new Set(removed));
    await screen.more();
  }
  while (screen.list.snapshot().hasMore) await screen.more();
  const left = ids(101, 225).filter((id) => !['103', '101', '200'].includes(id));
  expect(screen.rows()).toEqual(left);
  expect(screen.list.snapshot().total).toBe(left.length);
});

test('an answer that left before a removal is asked for again', async () => {
  const screen = open(225);
  await screen.open();
  const go = screen.hold();
  screen.list.more();
  screen.remove('1');
  screen.list.drop(new Set(['1']));
  await go();
  await screen.more();
  while (screen.list.snapshot().hasMore) await screen.more();
  expect(screen.rows()).toEqual(ids(2, 225));
});

test('a reload that left before a row was changed is asked for again', async () => {
  const notes = new Map([['1', 'old']]);
  const answers: (() => void)[] = [];
  const list = createPagedRows<[string, string]>({
    ask: () => {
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
  await answer();
  expect(list.snapshot()).toMatchObject({ loading: null, rows: [['1', 'new']] });
});

test('what is known to be gone stays hidden while the service still lists it', async () => {
  const screen = open(225);
  screen.gone.add('3').add('130');
  await screen.open();
  expect(screen.rows()).toHaveLength(99);
  expect(screen.list.snapshot().total).toBe(224);
  await screen.more();
  // Now the service knows, too, and all that follows moves up.
  screen.remove('3', '130');
  while (screen.list.snapshot().hasMore) await screen.more();
  expect(screen.rows()).toEqual(ids(1, 225).filter((id) => id !== '3' && id !== '130'));
});

test('what was saved of something that is gone counts no more once all pages are in', async () => {
  const list = createPagedRows<string>({
    ask: ({ page }) => Promise.resolve({ rows: page === 1 ? ids(1, 98) : ['101'], total: 102 }),
    idOf: (id) => id,
  });
  list.open();
  await new Promise(setImmediate);
  expect(list.snapshot().total).toBe(102);
  list.more();
  await new Promise(setImmediate);
  expect(list.snapshot()).toMatchObject({ hasMore: false, total: 99 });
});

test('back in front it loads as many rows anew; a failed reload keeps them', async () => {
  const screen = open(225);
  await screen.open();
  await screen.more();
  screen.remove('2');
  const go = screen.hold();
  screen.list.open();
  expect(screen.list.snapshot()).toMatchObject({ loading: 'again', rows: ids(1, 200) });
  await go();
  expect(screen.asked.at(-1)).toEqual({ page: 1, limit: 200, anew: true });
  expect(screen.rows()).toEqual(['1', ...ids(3, 201)]);

  screen.fail('offline');
  expect(await screen.list.refresh()).toBe('offline');
  expect(screen.list.snapshot()).toMatchObject({ loading: null, failure: null });
  expect(screen.rows()).toHaveLength(200);
});

test('a service that gives fewer at once than it is asked for hides none', async () => {
  const list = createPagedRows<string>({
    ask: ({ page, limit: asked }) => {
      const limit = Math.min(asked, 30);
      const rows = ids(1, 90).slice((page - 1) * limit, page * limit);
      return Promise.resolve({ rows, total: 90, limit });
    },
    idOf: (id) => id,
  });
  const settle = () => new Promise(setImmediate);
  list.open();
  await settle();
  const loadAll = async () => {
    while (list.snapshot().hasMore) {
      list.more();
      await settle();
    }
  };
  await loadAll();
  await list.refresh();
  await loadAll();
  expect(list.snapshot().rows).toEqual(ids(1, 90));
});

test('a failed page waits to be asked for again', async () => {
  const screen = open(225);
  screen.fail('offline');
  await screen.open();
  expect(screen.list.snapshot()).toMatchObject({ hasLoaded: false, failure: 'offline' });
  screen.list.retry();
  await screen.settle();

  screen.fail('slow');
  await screen.more();
  await screen.more();
  expect(screen.list.snapshot()).toMatchObject({ failure: 'slow', rows: ids(1, 100) });
  screen.list.retry();
  await screen.settle();
  expect(screen.rows()).toEqual(ids(1, 200));
});

test('a removal that may have been done after all stays in doubt until a reload succeeds', async () => {
  const screen = open(3);
  await screen.open();
  screen.fail('offline');
  screen.list.doubt(['2']);
  await screen.settle();
  expect([...screen.list.snapshot().doubted]).toEqual(['2']);
  await screen.list.refresh();
  expect(screen.list.snapshot().doubted.size).toBe(0);
});
