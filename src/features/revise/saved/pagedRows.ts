import { createListeners } from '../../../core/listeners';

export const PAGE_SIZE = 100;
/** The most that one request brings. */
const MOST_AT_ONCE = 1000;

export interface PageAsked {
  page: number;
  limit: number;
  /** Asks the service, whatever is cached. */
  anew: boolean;
}

export interface Page<Row> {
  /** May be fewer than were asked for: what an item was saved of can be gone. */
  rows: Row[];
  /** How many the whole list has. */
  total: number;
  /** Which part of the total can be shown; all of it when absent. */
  share?: number;
  /** How many places it covers, where the service gives fewer at once than it was asked for. */
  limit?: number;
}

export interface RowSource<Row> {
  ask: (asked: PageAsked) => Promise<Page<Row>>;
  idOf: (row: Row) => string;
  /** True for what has been removed, though the service may still list it. */
  isGone?: (id: string) => boolean;
  /** What the phone knows better than the last answer. */
  amend?: (rows: Row[]) => Row[];
}

export interface PagedState<Row> {
  rows: Row[];
  /** How many the whole list has, seen or not. */
  total: number;
  loading: 'first' | 'more' | 'again' | null;
  /** False until the first page has come. */
  hasLoaded: boolean;
  hasMore: boolean;
  /** Why the first or the next page didn't come. */
  failure: unknown;
  /** The rows whose removal has failed, perhaps after it was done. */
  doubted: ReadonlySet<string>;
}

export type PagedRows<Row> = ReturnType<typeof createPagedRows<Row>>;

const NONE: ReadonlySet<string> = new Set();

/** A long list of the service, of one user and for one choice of filters, page by page. */
export function createPagedRows<Row>({
  ask,
  idOf,
  isGone = () => false,
  amend = (rows) => rows,
}: RowSource<Row>) {
  let state: PagedState<Row> = {
    rows: [],
    total: 0,
    loading: null,
    hasLoaded: false,
    hasMore: false,
    failure: null,
    doubted: NONE,
  };
  // As the service counts them, with those that bring no row.
  let places = 0;
  let seenPlaces = 0;
  /** Of a page, in places. */
  let size = PAGE_SIZE;
  let share = 1;
  /** What answers still list though it is gone: once the service knows, all that follows moves up. */
  let stillListed = new Set<string>();
  /** Removals and new forms of rows: what was asked for before the last of them is out of date. */
  let changes = 0;
  let newest = 0;
  const listeners = createListeners();

  const show = (part: Partial<PagedState<Row>>) => {
    state = { ...state, ...part };
    listeners.call();
  };

  function figures(rows: Row[]) {
    const hasMore = seenPlaces < places;
    const likely = Math.floor((places - stillListed.size) * share);
    return { total: hasMore ? Math.max(likely, rows.length) : rows.length, hasMore };
  }

  /** The rows of an answer that aren't there yet. */
  function unseen({ rows }: Page<Row>, known: Row[]): Row[] {
    const ids = new Set(known.map(idOf));
    return rows.filter((row) => {
      const id = idOf(row);
      if (isGone(id)) stillListed.add(id);
      else if (!ids.has(id)) return Boolean(ids.add(id));
      return false;
    });
  }

  /** Null when a later request has taken this one's place. */
  async function latest(request: () => PageAsked): Promise<Page<Row> | null> {
    const own = ++newest;
    for (;;) {
      const known = changes;
      try {
        const page = await ask(request());
        if (own !== newest) return null;
        // Otherwise it may have left before the change, and would take it back.
        if (known === changes) return page;
      } catch (failure) {
        if (own !== newest) return null;
        throw failure;
      }
    }
  }

  /** Loads as many places as were there, in one answer; the old rows stay until it has come. */
  async function load(anew: boolean): Promise<void> {
    const had = Math.ceil(seenPlaces / PAGE_SIZE) * PAGE_SIZE;
    const limit = Math.min(Math.max(had, PAGE_SIZE), MOST_AT_ONCE);
    const page = await latest(() => ({ page: 1, limit, anew: anew || changes > 0 }));
    if (!page) return;
    places = page.total;
    seenPlaces = Math.min(limit, page.limit ?? limit);
    size = Math.min(seenPlaces, PAGE_SIZE);
    share = page.share ?? 1;
    stillListed = new Set();
    const rows = unseen(page, []);
    show({ rows, ...figures(rows), loading: null, hasLoaded: true, doubted: NONE });
  }

  /** Gives the failure, if there was one: rows that were there stay and say nothing of it. */
  async function refresh(anew = true): Promise<unknown> {
    // Without a connection, these are all there is.
    const rows = amend(state.rows);
    show({ rows, loading: state.hasLoaded ? 'again' : 'first', failure: null });
    try {
      return await load(anew);
    } catch (failure) {
      show({ loading: null, failure: state.hasLoaded ? null : failure });
      return failure;
    }
  }

  async function loadNext(): Promise<void> {
    // What has gone since has moved the rest up: a page may hold nothing new.
    let known = changes;
    let tried = 0;
    let added: Row[] = [];
    while (!added.length && seenPlaces < places) {
      const page = await latest(() => {
        if (known !== changes) tried = 0;
        known = changes;
        const next = Math.floor((seenPlaces - stillListed.size) / size) + 1;
        tried = Math.max(next, tried + 1);
        return { page: tried, limit: size, anew: changes > 0 };
      });
      if (!page) return;
      places = page.total;
      seenPlaces = Math.max(seenPlaces, tried * size);
      added = unseen(page, state.rows);
    }
    const rows = [...state.rows, ...added];
    show({ rows, ...figures(rows), loading: null });
  }

  /** The next page. After a failure it waits for `retry`. */
  function more(): void {
    if (!state.hasMore || state.loading || state.failure) return;
    show({ loading: 'more' });
    loadNext().catch((failure: unknown) => show({ loading: null, failure }));
  }

  return {
    subscribe: listeners.add,
    snapshot: () => state,

    /** The screen is in front, for the first time or again, or the service knows more. */
    open(): void {
      void refresh(state.hasLoaded || state.loading !== null);
    },
    refresh: () => refresh(),
    more,
    retry(): void {
      if (!state.hasLoaded) return void refresh();
      show({ failure: null });
      more();
    },

    /** These have been removed. */
    drop(ids: ReadonlySet<string>): void {
      const rows = state.rows.filter((row) => !ids.has(idOf(row)));
      const dropped = state.rows.length - rows.length;
      if (!dropped) return;
      changes += 1;
      places -= dropped;
      seenPlaces -= dropped;
      show({ rows, ...figures(rows) });
    },

    /** Their removal has failed, perhaps after it was done: only the service can tell. */
    doubt(ids: Iterable<string>): void {
      show({ doubted: new Set([...state.doubted, ...ids]) });
      void refresh();
    },

    /** Another form of a row, such as one with a new note. */
    change(id: string, recipe: (row: Row) => Row): void {
      changes += 1;
      show({ rows: state.rows.map((row) => (idOf(row) === id ? recipe(row) : row)) });
    },
  };
}
