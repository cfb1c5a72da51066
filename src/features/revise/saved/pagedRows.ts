import { afterFrame } from '../../../core/afterFrame';
import { createListeners } from '../../../core/listeners';
import {
  beginReading,
  dropRows,
  isPart,
  readOn,
  type Reading,
  type RowSource,
} from './listReading';

export interface ShownSource<Row> extends RowSource<Row> {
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
  /** Rows that may be gone: a reload has yet to bring them, or their removal has failed, perhaps after it was done. */
  unsure: ReadonlySet<string>;
}

export type PagedRows<Row> = ReturnType<typeof createPagedRows<Row>>;

const NONE: ReadonlySet<string> = new Set();

/**
 * A long list of the service, read to its end while its screen is in front. Of 4,500 rows, 100 are shown at
 * once and all 4,500 when they are there. Back on the screen, all are read anew: the old rows stay until as
 * many new ones have come. Until then each may have been deleted elsewhere: it is `unsure`, and can't be
 * removed here.
 */
export function createPagedRows<Row>(source: ShownSource<Row>) {
  const { idOf, amend = (rows) => rows } = source;
  let state: PagedState<Row> = {
    rows: [],
    total: 0,
    loading: null,
    hasLoaded: false,
    hasMore: false,
    failure: null,
    unsure: NONE,
  };
  let loaded = beginReading<Row>();
  /** What is being read: `loaded` itself, or the new list that takes its place once it is as long. */
  let coming = loaded;
  /** Those whose removal has failed. */
  let doubted = NONE;
  let newest = 0;
  /** Each step waits until the last one is on the screen: answers kept on the phone all come at once. */
  let painted = Promise.resolve();
  let isInFront = false;
  let isEndInSight = false;
  const listeners = createListeners();

  function show(part: Partial<PagedState<Row>>) {
    state = { ...state, ...part };
    listeners.call();
  }

  /** To be called seldom: it draws the whole list anew. */
  function showLoaded(part: Partial<PagedState<Row>> = {}) {
    if (!state.hasLoaded) return show(part);
    const { rows, places, share, stillListed } = loaded;
    const hasMore = isPart(loaded);
    // The service also counts what can't be shown, such as a bookmark whose question is gone.
    const likely = Math.floor((places - stillListed.size) * share);
    isEndInSight = false;
    show({ rows, hasMore, total: hasMore ? Math.max(likely, rows.length) : rows.length, ...part });
  }

  function waitForPaint() {
    painted = new Promise((resolve) => afterFrame(resolve));
  }

  /** Loads while there is more and somebody looks. Gives the failure, if there was one. */
  async function load(list: Reading<Row>, anew = false): Promise<unknown> {
    const own = ++newest;
    let failure: unknown = null;
    coming = list;
    try {
      do {
        await Promise.all([readOn(list, source, anew), painted]);
        if (own !== newest) return null;
        const isNew = list !== loaded;
        // The old rows stay until there are as many.
        if (isNew && list.seenPlaces < Math.min(loaded.seenPlaces || 1, list.places)) {
          // Rows that have come again are sure. Told when their number has doubled: it draws the list anew.
          const sure = loaded.rows.length - state.unsure.size;
          if (list.rows.length >= 2 * sure) {
            const ids = new Set(list.rows.map(idOf));
            show({ unsure: new Set([...state.unsure].filter((id) => !ids.has(id))) });
            waitForPaint();
          }
          continue;
        }
        loaded = list;
        if (isNew) {
          doubted = NONE;
          state = { ...state, loading: 'more', hasLoaded: true, unsure: NONE };
        }
        if (isPart(list) && (isNew || isEndInSight)) {
          showLoaded();
          waitForPaint();
        }
      } while (isInFront && isPart(list));
    } catch (reason) {
      if (own !== newest) return null;
      failure = reason;
    }
    // A list that is there says nothing of a failed reload.
    showLoaded({ loading: null, failure: isPart(loaded) ? failure : null, unsure: doubted });
    return failure;
  }

  function refresh(anew = true): Promise<unknown> {
    // Without a connection, these are all there is.
    loaded.rows = amend(loaded.rows);
    showLoaded({
      loading: state.hasLoaded ? 'again' : 'first',
      failure: null,
      unsure: new Set(loaded.rows.map(idOf)),
    });
    return load(beginReading(), anew);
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
      const lists = [...new Set([loaded, coming])];
      const dropped = lists.map((list) => dropRows(list, ids, idOf));
      if (!dropped.some(Boolean)) return;
      for (const list of lists) list.changes += 1;
      showLoaded();
    },

    /** Their removal has failed, perhaps after it was done: only the service can tell. */
    doubt(ids: Iterable<string>): void {
      doubted = new Set([...doubted, ...ids]);
      void refresh();
    },

    /** Another form of a row, such as one with a new note. */
    change(id: string, recipe: (row: Row) => Row): void {
      for (const list of new Set([loaded, coming])) {
        list.changes += 1;
        list.rows = list.rows.map((row) => (idOf(row) === id ? recipe(row) : row));
      }
      showLoaded();
    },
  };
}
