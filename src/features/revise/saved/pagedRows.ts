import { afterFrame } from '../../../core/afterFrame';
import { createListeners } from '../../../core/listeners';
import type { ApiError } from '../../../core/requests/types';

/** So many rows are soon there, also on a bad connection. */
export const PAGE_SIZE = 100;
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
  /** How many places a page has, if the service says so: it may give fewer than it was asked for. */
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

/** What has come of a list. Its places are as the service counts them: some bring no row. */
interface Loaded<Row> {
  rows: Row[];
  places: number;
  /** The fewest that an answer told of. */
  fewestPlaces: number;
  seenPlaces: number;
  share: number;
  /** What answers still list though it is gone. */
  stillListed: Set<string>;
}

const nothing = <Row>(): Loaded<Row> => ({
  rows: [],
  places: Infinity,
  fewestPlaces: Infinity,
  seenPlaces: 0,
  share: 1,
  stillListed: new Set(),
});

const isPart = ({ seenPlaces, places }: Loaded<unknown>) => seenPlaces < places;

const NONE: ReadonlySet<string> = new Set();

/**
 * A long list of the service, of one user and for one choice of filters. While its screen is in front it
 * comes whole, by itself: a small page first, then the rest in as few answers as the service allows.
 */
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
  let loaded = nothing<Row>();
  /** Either the same, or what takes its place once it is as long. */
  let coming = loaded;
  /** How many places a page can have; the first long one tells. */
  let most = MOST_AT_ONCE;
  /** Removals and new forms of rows: what was asked for before the last of them is out of date. */
  let changes = 0;
  let newest = 0;
  /** Answers that the phone has already would else be drawn in one go with the first. */
  let painted = Promise.resolve();
  let isInFront = false;
  let isEndInSight = false;
  const listeners = createListeners();

  const show = (part: Partial<PagedState<Row>>) => {
    state = { ...state, ...part };
    listeners.call();
  };

  /** In few steps: each draws the list anew. */
  function showLoaded(part: Partial<PagedState<Row>> = {}) {
    if (!state.hasLoaded) return show(part);
    const { rows, places, share, stillListed } = loaded;
    const hasMore = isPart(loaded);
    const likely = Math.floor((places - stillListed.size) * share);
    isEndInSight = false;
    show({ rows, hasMore, total: hasMore ? Math.max(likely, rows.length) : rows.length, ...part });
  }

  /** The rows of an answer that aren't there yet. */
  function unseen({ rows }: Page<Row>, { rows: known, stillListed }: Loaded<Row>): Row[] {
    const ids = new Set(known.map(idOf));
    return rows.filter((row) => {
      const id = idOf(row);
      if (isGone(id)) stillListed.add(id);
      else if (!ids.has(id)) return Boolean(ids.add(id));
      return false;
    });
  }

  function take(answer: Page<Row>, { page, limit }: PageAsked, list: Loaded<Row>): void {
    const { rows, total, share = 1 } = answer;
    // What has gone meanwhile has moved the rest up, perhaps into a page that had been there.
    const gone = Math.max(list.fewestPlaces - total, 0);
    if (list.seenPlaces) list.seenPlaces = Math.max(list.seenPlaces - gone, 0);
    list.places = total;
    list.fewestPlaces = Math.min(list.fewestPlaces, total);
    const start = (page - 1) * limit;
    if (start > list.seenPlaces) return;

    let end = start + limit;
    if (page === 1) {
      // Without a word about it, there are at least as many places as rows.
      end = Math.min(answer.limit ?? (rows.length || limit), limit);
      if (limit === most && end < total) most = end;
      list.share = share;
    }
    list.seenPlaces = Math.max(list.seenPlaces, end);
    list.rows = [...list.rows, ...unseen(answer, list)];
  }

  async function loadNext(list: Loaded<Row>, anew: boolean): Promise<void> {
    const known = changes;
    const isShort = !list.seenPlaces && loaded.seenPlaces <= PAGE_SIZE;
    const limit = isShort ? PAGE_SIZE : most;
    const page = Math.floor(list.seenPlaces / limit) + 1;
    const asked = { page, limit, anew: anew || changes > 0 };
    const [answer] = await Promise.all([ask(asked), painted]);
    // Otherwise it may have left before the change, and would take it back.
    if (known === changes) take(answer, asked, list);
  }

  /** Loads while there is more and somebody looks. Gives the failure, if there was one. */
  async function load(list: Loaded<Row>, anew = false): Promise<unknown> {
    const own = ++newest;
    let failure: unknown = null;
    coming = list;
    try {
      do {
        await loadNext(list, anew);
        if (own !== newest) return null;
        const isNew = list !== loaded;
        // The old rows stay until there are as many.
        if (isNew && list.seenPlaces < Math.min(loaded.seenPlaces || 1, list.places)) continue;
        loaded = list;
        if (isNew) state = { ...state, loading: 'more', hasLoaded: true, doubted: NONE };
        if (isPart(list) && (isNew || isEndInSight)) {
          showLoaded();
          painted = new Promise((resolve) => afterFrame(resolve));
        }
      } while (isInFront && isPart(list));
    } catch (reason) {
      if (own !== newest) return null;
      failure = reason;
      // So many don't come in time on this connection.
      if ((reason as ApiError).status === 'TIMEOUT_ERROR') most = Math.min(most, PAGE_SIZE);
    }
    // A list that is there says nothing of a failed reload.
    showLoaded({ loading: null, failure: isPart(loaded) ? failure : null });
    return failure;
  }

  function refresh(anew = true): Promise<unknown> {
    // Without a connection, these are all there is.
    loaded.rows = amend(loaded.rows);
    showLoaded({ loading: state.hasLoaded ? 'again' : 'first', failure: null });
    return load(nothing(), anew);
  }

  return {
    subscribe: listeners.add,
    snapshot: () => state,

    /** The screen is in front, for the first time or again, or the service knows more. */
    open(): void {
      isInFront = true;
      void refresh(state.hasLoaded || state.loading !== null);
    },
    /** It no longer is: what hasn't been asked for can wait. */
    leave(): void {
      isInFront = false;
    },
    refresh: () => refresh(),
    /** The end is in sight: the rows that have come are shown, or else the next as soon as they come. */
    more(): void {
      if (loaded.rows.length > state.rows.length) showLoaded();
      else isEndInSight = true;
    },
    retry(): void {
      if (!state.hasLoaded) return void refresh();
      showLoaded({ loading: 'more', failure: null });
      void load(loaded);
    },

    /** These have been removed. */
    drop(ids: ReadonlySet<string>): void {
      let dropped = 0;
      for (const list of new Set([loaded, coming])) {
        const rows = list.rows.filter((row) => !ids.has(idOf(row)));
        const fewer = list.rows.length - rows.length;
        list.rows = rows;
        list.places -= fewer;
        list.fewestPlaces -= fewer;
        list.seenPlaces -= fewer;
        dropped += fewer;
      }
      if (!dropped) return;
      changes += 1;
      showLoaded();
    },

    /** Their removal has failed, perhaps after it was done: only the service can tell. */
    doubt(ids: Iterable<string>): void {
      show({ doubted: new Set([...state.doubted, ...ids]) });
      void refresh();
    },

    /** Another form of a row, such as one with a new note. */
    change(id: string, recipe: (row: Row) => Row): void {
      changes += 1;
      for (const list of new Set([loaded, coming])) {
        list.rows = list.rows.map((row) => (idOf(row) === id ? recipe(row) : row));
      }
      showLoaded();
    },
  };
}
