import { afterFrame } from '../../../core/afterFrame';
import { createListeners } from '../../../core/listeners';
import {
  startReading,
  dropRows,
  isPartial,
  readNextPage,
  type Reading,
  type RowSource,
} from './listReading';

export interface ShownSource<Row> extends RowSource<Row> {
  /** Corrects rows by what the phone knows and the service doesn't yet, such as unsent answers. */
  amend?: (rows: Row[]) => Row[];
}

export interface PagedState<Row> {
  rows: Row[];
  /** The length of the whole list: an estimate until all pages are loaded. */
  total: number;
  loading: 'first' | 'more' | 'again' | null;
  /** False until the first page is loaded. */
  hasLoaded: boolean;
  hasMore: boolean;
  /** Why the first or the next page couldn't be loaded. */
  failure: unknown;
  /** Rows that the current reload hasn't confirmed yet, or whose removal is in doubt. */
  maybeGone: ReadonlySet<string>;
}

export type PagedRows<Row> = ReturnType<typeof createPagedRows<Row>>;

const NONE: ReadonlySet<string> = new Set();

/**
 * Loads a long list completely while its screen is focused. Of 4,500 rows, the first 100 are shown at once, and the
 * rest when all are loaded. When the screen is focused again, everything is reloaded, and the old rows stay until
 * as many new ones are loaded. Until then, a row may have been deleted on another device: it is in `maybeGone`, and
 * can't be removed.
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
    maybeGone: NONE,
  };
  let loaded = startReading<Row>();
  /** The list that is being loaded: `loaded` itself, or a reload that will replace it. */
  let incoming = loaded;
  /** Rows whose removal has failed, but may have arrived. */
  let inDoubt = NONE;
  let newest = 0;
  /** Each step waits for the previous one to be painted: cached answers would all arrive in one frame. */
  let painted = Promise.resolve();
  let isInFront = false;
  let isEndInSight = false;
  const listeners = createListeners();

  function show(part: Partial<PagedState<Row>>) {
    state = { ...state, ...part };
    listeners.call();
  }

  /** Call this rarely: it renders the whole list again. */
  function showLoaded(part: Partial<PagedState<Row>> = {}) {
    if (!state.hasLoaded) return show(part);
    const { rows, positions, share, stillListed } = loaded;
    const hasMore = isPartial(loaded);
    // The service also counts bookmarks whose question was deleted, which have no row.
    const estimate = positions < Infinity ? Math.floor((positions - stillListed.size) * share) : 0;
    const total = hasMore ? Math.max(estimate, rows.length) : rows.length;
    isEndInSight = false;
    show({ rows, hasMore, total, ...part });
  }

  /** Shows the pages that have loaded so far. Once all have, `load` shows the list itself. */
  function showPart() {
    if (!isPartial(loaded)) return;
    showLoaded();
    painted = new Promise(afterFrame);
  }

  /**
   * During a reload, shows which of the old rows still exist. Each call renders the whole list, so it waits until the
   * number of reloaded rows has doubled.
   */
  function confirm(reloaded: Row[]) {
    const confirmed = loaded.rows.length - state.maybeGone.size;
    if (reloaded.length < 2 * confirmed) return;
    const ids = new Set(reloaded.map(idOf));
    show({ maybeGone: new Set([...state.maybeGone].filter((id) => !ids.has(id))) });
    painted = new Promise(afterFrame);
  }

  function replaceWith(reload: Reading<Row>) {
    loaded = reload;
    inDoubt = NONE;
    state = { ...state, loading: 'more', hasLoaded: true, maybeGone: NONE };
    showPart();
  }

  /** Loads page after page while the screen is focused. Resolves to the failure, if any. */
  async function load(list: Reading<Row>, isFresh = false): Promise<unknown> {
    const own = ++newest;
    let failure: unknown = null;
    incoming = list;
    try {
      do {
        await Promise.all([readNextPage(list, source, isFresh), painted]);
        if (own !== newest) return null;
        const isReload = list !== loaded;
        const isBehind = list.seenPositions < Math.min(loaded.seenPositions || 1, list.positions);
        if (isReload && isBehind) confirm(list.rows);
        else if (isReload) replaceWith(list);
        else if (isEndInSight) showPart();
      } while (isInFront && isPartial(list));
    } catch (reason) {
      if (own !== newest) return null;
      failure = reason;
    }
    // If the old list is complete, a failed reload isn't shown.
    showLoaded({ loading: null, failure: isPartial(loaded) ? failure : null, maybeGone: inDoubt });
    return failure;
  }

  function refresh(isFresh = true): Promise<unknown> {
    // Without a connection, the old rows are all that can be shown.
    loaded.rows = amend(loaded.rows);
    showLoaded({
      loading: state.hasLoaded ? 'again' : 'first',
      failure: null,
      maybeGone: new Set(loaded.rows.map(idOf)),
    });
    return load(startReading(), isFresh);
  }

  function retry(): void {
    if (!state.hasLoaded) return void refresh();
    showLoaded({ loading: 'more', failure: null });
    void load(loaded);
  }

  return {
    subscribe: listeners.add,
    snapshot: () => state,

    /** Call this when the screen is focused, or when the service's list has changed. */
    open(): void {
      isInFront = true;
      void refresh(state.hasLoaded || state.loading !== null);
    },
    /** Call this when the screen loses the focus: no further pages are requested. */
    leave(): void {
      isInFront = false;
    },
    refresh: () => refresh(),
    /** Call this when the end is visible: shows all loaded rows, or the next page as soon as it is loaded. */
    more(): void {
      if (loaded.rows.length > state.rows.length) showLoaded();
      else isEndInSight = true;
    },
    retry,
    /**
     * Resolves to all rows once they are loaded, without requesting a page twice; rejects if one fails. To none if the
     * user has meanwhile left the list.
     */
    async whole(): Promise<Row[]> {
      if (!state.loading && isPartial(loaded)) retry();
      while (state.loading) {
        await new Promise<void>((resolve) => {
          const stop = listeners.add(() => {
            stop();
            resolve();
          });
        });
      }
      if (!isInFront) return [];
      if (isPartial(loaded)) throw state.failure;
      return loaded.rows;
    },

    /** Takes out rows that were removed. */
    drop(ids: ReadonlySet<string>): void {
      const lists = [...new Set([loaded, incoming])];
      const dropped = lists.map((list) => dropRows(list, ids, idOf));
      if (!dropped.some(Boolean)) return;
      for (const list of lists) list.changes += 1;
      showLoaded();
    },

    /** Reloads the list after a failed removal, which may have arrived all the same. */
    recheck(ids: Iterable<string>): void {
      inDoubt = new Set([...inDoubt, ...ids]);
      void refresh();
    },

    /** Changes one row, for example its note. */
    change(id: string, recipe: (row: Row) => Row): void {
      for (const list of new Set([loaded, incoming])) {
        list.changes += 1;
        list.rows = list.rows.map((row) => (idOf(row) === id ? recipe(row) : row));
      }
      showLoaded();
    },
  };
}
