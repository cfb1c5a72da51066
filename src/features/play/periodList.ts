import { MOST_ROWS } from '../../api/readRows';
import type { DailyPeriod } from '../../api/shapes/quiz';
import { recordsOf } from '../../core/fields';
import { createListeners } from '../../core/listeners';

const PERIOD_PAGE_SIZE = 20;

/** A past window of the daily quiz; the service calls it a period. Only `periodIndex` is always given. */
export type PastPeriod = Pick<DailyPeriod, 'periodIndex'> & Partial<DailyPeriod>;

export interface PageRequest {
  limit: number;
  offset: number;
}

export interface PeriodPage {
  items?: PastPeriod[];
  hasMore?: boolean;
  nextOffset?: number | null;
  totalQuiz?: number;
}

interface PeriodListState {
  periods: PastPeriod[];
  /** The number of all past windows, loaded or not; null while nobody has counted them. */
  total: number | null;
  loading: 'first' | 'more' | 'again' | null;
  /** False until the first page has arrived. */
  hasLoaded: boolean;
  hasMore: boolean;
  /** The error of the first or the next page. A failed refresh sets `isOutdated` instead. */
  failure: unknown;
  /** The loaded rows are stale and have to be refreshed. */
  isOutdated: boolean;
}

const INITIAL_STATE: PeriodListState = {
  periods: [],
  total: null,
  loading: null,
  hasLoaded: false,
  hasMore: false,
  failure: null,
  isOutdated: false,
};

/** Where the next page starts. Always further on, or a faulty offset would load the same page for ever. */
function offsetAfter({ nextOffset }: PeriodPage, offset: number, count: number): number {
  const next = Number(nextOffset ?? NaN);
  return Number.isFinite(next) && next > offset ? next : offset + count;
}

/** Loads the past windows page by page, for one user, exam and subject. */
export function createPeriodList(ask: (asked: PageRequest) => Promise<PeriodPage>) {
  let state = INITIAL_STATE;
  let nextOffset = 0;
  /** The service's total; 0 if it gives none. */
  let serviceTotal = 0;
  let lastLoadId = 0;
  /**
   * The list's end was reached during a refresh. The screen reports that only once, so the next page must
   * follow by itself.
   */
  let needsNextPage = false;
  let lastOpened: { answers: number; window?: number } | null = null;
  const listeners = createListeners();

  const show = (part: Partial<PeriodListState>) => {
    state = { ...state, ...part };
    listeners.call();
  };

  /**
   * Adds the windows from `offset` to `end` to those `before`: in one request, unless they are many or the service
   * returns fewer.
   */
  async function loadUpTo(end: number, offset: number, before: PastPeriod[]) {
    const periods = new Map(before.map((period) => [period.periodIndex, period]));
    let total = offset > 0 ? serviceTotal : 0;
    let hasMore = true;
    while (hasMore && offset < end) {
      const page = await ask({ limit: Math.min(end - offset, MOST_ROWS), offset });
      // A window that ended since the last page shifts the offsets: some rows arrive twice, and are merged.
      const items = recordsOf(page.items);
      for (const period of items) periods.set(period.periodIndex, period);
      total = Number(page.totalQuiz) > 0 ? Number(page.totalQuiz) : total;
      hasMore = page.hasMore === true && items.length > 0;
      offset = offsetAfter(page, offset, items.length);
    }
    return { periods: [...periods.values()], total, hasMore, offset };
  }

  /** A newer load supersedes an older one, whose answer is ignored. */
  async function load(loading: 'first' | 'more' | 'again'): Promise<void> {
    const loadId = ++lastLoadId;
    const isNext = loading === 'more';
    const from = isNext ? nextOffset : 0;
    // A refresh asks for a page at least: a window may have joined a short or empty list.
    const end = Math.max(
      loading === 'again' ? nextOffset : from + PERIOD_PAGE_SIZE,
      PERIOD_PAGE_SIZE,
    );
    const isOutdated = isNext && state.isOutdated;
    show({ ...(loading === 'first' && INITIAL_STATE), loading, failure: null, isOutdated });
    try {
      const found = await loadUpTo(end, from, isNext ? state.periods : []);
      if (loadId !== lastLoadId) return;
      const { periods, hasMore } = found;
      nextOffset = found.offset;
      serviceTotal = found.total;
      const seen = periods.length;
      const total = serviceTotal ? Math.max(serviceTotal, seen) : hasMore ? null : seen;
      show({ periods, total, hasMore, loading: null, hasLoaded: true });
      if (state.isOutdated) refresh();
      else if (needsNextPage) more();
    } catch (failure) {
      if (loadId !== lastLoadId) return;
      // A failed refresh shows no error: the loaded rows stay, marked as outdated.
      show({ loading: null, ...(loading === 'again' ? { isOutdated: true } : { failure }) });
    }
  }

  const reset = () => void load('first');

  /** Reloads all loaded rows. The old ones stay until then, which keeps the scroll position. */
  function refresh(): void {
    // A load in flight may miss the change: refresh once it has arrived.
    if (state.loading) show({ isOutdated: true });
    else void load(state.hasLoaded ? 'again' : 'first');
  }

  /** Loads the next page when the list's end comes near. After a failure, only `retry` does. */
  function more(): void {
    const { periods, hasMore, loading, failure } = state;
    needsNextPage = loading === 'again';
    if (periods.length && hasMore && !loading && !failure) void load('more');
  }

  return {
    subscribe: listeners.add,
    snapshot: () => state,
    /** Starts over with the first page. */
    reset,

    /**
     * Called whenever the list is in front. Refreshes it if answers have been saved since (`answers` counts the
     * saves) or another window has begun (`window` is the current one's index).
     */
    open(answers: number, window: number | undefined): void {
      const before = lastOpened;
      lastOpened = { answers, window: window ?? before?.window };
      if (!before) return reset();
      const isNewWindow = before.window !== undefined && before.window !== lastOpened.window;
      if (isNewWindow || before.answers !== answers) refresh();
    },

    more,
    retry(): void {
      if (state.loading) return;
      if (state.hasLoaded && state.failure) void load('more');
      else refresh();
    },
  };
}
