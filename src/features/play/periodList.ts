import type { DailyPeriod } from '../../api/shapes/quiz';
import { recordsOf } from '../../core/fields';
import { createListeners } from '../../core/listeners';

const PERIOD_PAGE_SIZE = 20;
/** The most that one request asks for. */
const MOST_AT_ONCE = 1000;

/** A window that is over. Only its number is sure to come. */
export type PastPeriod = Pick<DailyPeriod, 'periodIndex'> & Partial<DailyPeriod>;

export interface PeriodsAsked {
  limit: number;
  offset: number;
}

export interface PeriodPage {
  items?: PastPeriod[];
  hasMore?: boolean;
  nextOffset?: number | null;
  totalQuiz?: number;
}

export interface PeriodListState {
  periods: PastPeriod[];
  /** How many the whole list has, seen or not. */
  total: number;
  loading: 'first' | 'more' | 'again' | null;
  /** False until the first page has come. */
  hasLoaded: boolean;
  hasMore: boolean;
  /** Why the first or the next page didn't come. */
  failure: unknown;
  /** The service knows more of these windows. */
  isOutdated: boolean;
}

const NOTHING: PeriodListState = {
  periods: [],
  total: 0,
  loading: null,
  hasLoaded: false,
  hasMore: false,
  failure: null,
  isOutdated: false,
};

/** Where the next page begins. It is always further on, or the same page would come for ever. */
function offsetAfter({ nextOffset }: PeriodPage, { offset, limit }: PeriodsAsked): number {
  const next = Number(nextOffset ?? NaN);
  return Number.isFinite(next) && next > offset ? next : offset + limit;
}

/** The past windows of one user and exam and for one choice of subject, page by page. */
export function createPeriodList(ask: (asked: PeriodsAsked) => Promise<PeriodPage>) {
  let state = NOTHING;
  let nextOffset = 0;
  /** As the service counts them; 0 when it doesn't say. */
  let counted = 0;
  let newest = 0;
  /** The end came in sight while the rows were loaded anew: the screen says it only once. */
  let isEndAwaited = false;
  let known: { answers: number; window?: number } | null = null;
  const listeners = createListeners();

  const show = (part: Partial<PeriodListState>) => {
    state = { ...state, ...part };
    listeners.call();
  };

  /** Adds what lies between two offsets: in one answer, unless the service gives fewer at once. */
  async function loadUpTo(end: number, offset: number, before: PastPeriod[]) {
    const periods = new Map(before.map((period) => [period.periodIndex, period]));
    let total = offset > 0 ? counted : 0;
    let hasMore = true;
    while (hasMore && offset < end) {
      const asked = { limit: Math.min(end - offset, MOST_AT_ONCE), offset };
      const page = await ask(asked);
      // A window that has ended since moves the others on: the last ones come a second time.
      const items = recordsOf(page.items);
      for (const period of items) periods.set(period.periodIndex, period);
      total = Number(page.totalQuiz) > 0 ? Number(page.totalQuiz) : total;
      hasMore = page.hasMore === true && items.length > 0;
      offset = offsetAfter(page, asked);
    }
    return { periods: [...periods.values()], total, hasMore, offset };
  }

  /** Of several loads only the last one counts. */
  async function load(loading: 'first' | 'more' | 'again'): Promise<void> {
    const own = ++newest;
    const isNext = loading === 'more';
    const from = isNext ? nextOffset : 0;
    const end = loading === 'again' ? nextOffset : from + PERIOD_PAGE_SIZE;
    const isOutdated = isNext && state.isOutdated;
    show({ ...(loading === 'first' && NOTHING), loading, failure: null, isOutdated });
    try {
      const found = await loadUpTo(end, from, isNext ? state.periods : []);
      if (own !== newest) return;
      const { periods, hasMore } = found;
      nextOffset = found.offset;
      counted = found.total;
      const seen = periods.length;
      const total = counted ? Math.max(counted, seen) : seen + (hasMore ? 1 : 0);
      show({ periods, total, hasMore, loading: null, hasLoaded: true });
      if (state.isOutdated) renew();
      else if (isEndAwaited) more();
    } catch (failure) {
      if (own !== newest) return;
      // Rows that are there stay, and say nothing of it.
      show({ loading: null, ...(loading === 'again' ? { isOutdated: true } : { failure }) });
    }
  }

  const reset = () => void load('first');

  /** Loads all rows anew; the old ones stay until the others have come, so that no place is lost. */
  function renew(): void {
    // What is under way may have left before the change: it is awaited.
    if (state.loading) show({ isOutdated: true });
    else void load(state.hasLoaded ? 'again' : 'first');
  }

  /** The end is in sight. After a failure it waits for `retry`. */
  function more(): void {
    const { periods, hasMore, loading, failure } = state;
    isEndAwaited = loading === 'again';
    if (periods.length && hasMore && !loading && !failure) void load('more');
  }

  return {
    subscribe: listeners.add,
    snapshot: () => state,
    /** Begins again with the first page. */
    reset,

    /**
     * The list is in front. `answers`: how often some have been saved; `window`: the one that runs now.
     * Where either has changed, the service has more to say.
     */
    open(answers: number, window: number | undefined): void {
      const before = known;
      known = { answers, window: window ?? before?.window };
      if (!before) return reset();
      const isNewWindow = before.window !== undefined && before.window !== known.window;
      if (isNewWindow || before.answers !== answers) renew();
    },

    more,
    retry(): void {
      if (state.loading) return;
      if (state.hasLoaded && state.failure) void load('more');
      else renew();
    },
  };
}
