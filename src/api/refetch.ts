import { useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';
import { afterFrame } from '../core/afterFrame';
import { localDateKey } from '../core/dates';
import { useScreenFocused } from '../core/navigation/useScreenFocused';
import { onForeground } from '../core/onForeground';
import { lastSentAt, type CacheState } from '../core/requests/baseApi';
import { useToday } from '../core/useToday';
import { useLastSavedAt } from './savedAnswers';

// When a cached answer is refetched. Tabs stay mounted for days, so what gets stale has a rule at its endpoint, for all
// its screens:
// - `refetchOnMount`: when a screen opens
// - `refetchStale`: as soon as the answer is stale and its screen in front
// - `refetchOnFocus`: on return to the app, also behind other screens
// A screen has its own rule (`useRefetchStale`) if others that read the same endpoint must ask less often, such as the
// dock, which is drawn over all of them.
//
// Other reasons to refetch have their own place:
// - a failure: `core/requests/retryFailed` retries the queries, `useRetry` whatever else a screen fetches
// - a change: the tags that both endpoints share
// - a new version of the app, which the service doesn't know: `AppVersionCard`

interface Rule {
  /** The age at which an answer is stale; checked when its screen or the app comes back to the front. */
  staleMs: number;
  /** Also stale as soon as the user's answers to questions are saved. */
  countsAnswers?: boolean;
  /** Gives the day of a moment: an answer is stale from the next day on. By default, the phone's calendar counts. */
  dayOf?: (moment?: Date) => string;
}

const FRESH_MS = 5 * 60_000;

/** What changes as time goes by, and on the user's other phones. */
export const ON_RETURN: Rule = { staleMs: FRESH_MS };
/** Figures that are computed from the user's answers. */
export const AFTER_ANSWERS: Rule = { staleMs: FRESH_MS, countsAnswers: true };
/** What is new each day. */
export const DAILY: Rule = { staleMs: Infinity };

interface CachedAnswer {
  askedAt: number;
  hasFailed?: boolean;
  /** When the user's answers, if the figures count them, were last saved. */
  savedAt?: number;
}

/** Age and failure count only on a return: a screen that stays in front must not refetch again and again. */
export function isStale(
  { askedAt, hasFailed = false, savedAt = 0 }: CachedAnswer,
  { staleMs, dayOf = localDateKey }: Rule,
  now: number,
  isReturn: boolean,
): boolean {
  // The phone's clock was set back after the request.
  if (askedAt > now) return true;
  // A `savedAt` in the future, after the clock was set back, would make every answer stale.
  if (askedAt < savedAt && savedAt <= now) return true;
  if (dayOf(new Date(askedAt)) !== dayOf(new Date(now))) return true;
  return isReturn && (hasFailed || now - askedAt >= staleMs);
}

/** A query, or anything else that can be refetched. */
interface Refetchable {
  /** When it was last requested. */
  startedTimeStamp?: number;
  isFetching?: boolean;
  isError?: boolean;
  isUninitialized?: boolean;
  endpointName?: string;
  originalArgs?: unknown;
  refetch: () => unknown;
}

/** Refetches a stale answer once its screen is in front, but not while a request is in flight. */
export function useRefetchStale(query: Refetchable, rule: Rule): void {
  const store = useStore<CacheState>();
  const isFocused = useScreenFocused();
  const wasFocused = useRef(isFocused);
  const today = useToday(rule.dayOf);
  const lastSaved = useLastSavedAt();
  const savedAt = rule.countsAnswers ? lastSaved : 0;
  const canAsk = isFocused && !query.isFetching && !query.isUninitialized;

  const refetchIfStale = useEffectEvent((isReturn: boolean) => {
    // Another part of the screen may have refetched since this one was drawn.
    const askedAt = lastSentAt(store.getState(), query) ?? query.startedTimeStamp ?? 0;
    const cached = { askedAt, hasFailed: query.isError, savedAt };
    if (isStale(cached, rule, Date.now(), isReturn)) void query.refetch();
  });

  useEffect(() => {
    const isReturn = isFocused && !wasFocused.current;
    wasFocused.current = isFocused;
    if (!canAsk) return;
    // The screen is painted first: requests would delay the response to the tap that opened it.
    const cancel = afterFrame(() => refetchIfStale(isReturn));
    const ignore = onForeground(() => refetchIfStale(true));
    return () => {
      cancel();
      ignore();
    };
  }, [isFocused, canAsk, today, savedAt]);
}

/** A query's hook that refetches stale answers. */
export function refetchStale<Hook extends (arg: never, options?: never) => Refetchable>(
  useQuery: Hook,
  rule: Rule,
): Hook {
  const useFreshQuery = (arg: never, options?: never) => {
    const query = useQuery(arg, options);
    useRefetchStale(query, rule);
    return query;
  };
  return useFreshQuery as Hook;
}

type QueryHook = (arg: never, options?: never) => unknown;

/** The options of a screen win over the usual ones. */
const withOptions = <Hook extends QueryHook>(useQuery: Hook, usual: object): Hook =>
  ((arg: never, options?: object) => useQuery(arg, { ...usual, ...options } as never)) as Hook;

/** A query's hook that refetches for each new subscriber and argument, or only answers older than so many seconds. */
export const refetchOnMount = <Hook extends QueryHook>(
  useQuery: Hook,
  ifOlderThan: true | number = true,
): Hook => withOptions(useQuery, { refetchOnMountOrArgChange: ifOlderThan });

/** A query's hook that refetches on return to the app, also behind other screens. */
export const refetchOnFocus = <Hook extends QueryHook>(useQuery: Hook): Hook =>
  withOptions(useQuery, { refetchOnFocus: FRESH_MS / 1000 });
