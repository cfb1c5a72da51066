import { useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';
import { afterFrame } from '../core/afterFrame';
import { localDateKey } from '../core/dates';
import { useScreenFocused } from '../core/navigation/useScreenFocused';
import { onForeground } from '../core/onForeground';
import { lastAsked, type CacheState } from '../core/requests/baseApi';
import { useToday } from '../core/useToday';
import { useLastSaved } from './savedAnswers';

// When an answer is asked for again. Tabs live for days, so each endpoint says it, once for all screens:
// - `refetchOnMount`: as a screen opens
// - `refetchStale`: as soon as it is stale and in front
// - `refetchOnFocus`: on return to the app, also behind other screens
//
// Apart from this stand
// - what has failed: `core/requests/retryFailed` asks for all of it, `useRetry` for what a screen holds itself
// - what a change outdates: the tags of both endpoints
// - the newest version of the app, which the service doesn't know: `AppVersionCard`

interface Rule {
  /** Stale after so long, once its screen or the app comes back to the front. */
  staleMs: number;
  /** Stale as soon as the user's answers to questions are saved. */
  countsAnswers?: boolean;
  /** Stale on another day; by the phone's calendar unless said otherwise. */
  dayOf?: (moment?: Date) => string;
}

const FRESH_MS = 5 * 60_000;

/** What changes as time goes by, and on the user's other phones. */
export const ON_RETURN: Rule = { staleMs: FRESH_MS };
/** Figures that follow from the user's answers. */
export const AFTER_ANSWERS: Rule = { staleMs: FRESH_MS, countsAnswers: true };
/** What is another one each day. */
export const DAILY: Rule = { staleMs: Infinity };

interface Held {
  askedAt: number;
  hasFailed?: boolean;
  /** When answers that it counts were last saved. */
  savedAt?: number;
}

/** Age and failure only count on a return: what is being looked at isn't asked for again and again. */
export function isStale(
  { askedAt, hasFailed = false, savedAt = 0 }: Held,
  { staleMs, dayOf = localDateKey }: Rule,
  now: number,
  isReturn: boolean,
): boolean {
  // The phone's clock was put back since.
  if (askedAt > now) return true;
  // So it may have been since they were saved: "later than now", they would make it stale for ever.
  if (askedAt < savedAt && savedAt <= now) return true;
  if (dayOf(new Date(askedAt)) !== dayOf(new Date(now))) return true;
  return isReturn && (hasFailed || now - askedAt >= staleMs);
}

/** A query, or anything else that can be asked for again. */
interface Refetched {
  /** When it was last asked for. */
  startedTimeStamp?: number;
  isFetching?: boolean;
  isError?: boolean;
  isUninitialized?: boolean;
  endpointName?: string;
  originalArgs?: unknown;
  refetch: () => unknown;
}

/** Asks again for what is stale, once its screen is in front. What is under way is awaited first. */
export function useRefetchStale(query: Refetched, rule: Rule): void {
  const store = useStore<CacheState>();
  const isFocused = useScreenFocused();
  const wasFocused = useRef(isFocused);
  const today = useToday(rule.dayOf);
  const lastSaved = useLastSaved();
  const savedAt = rule.countsAnswers ? lastSaved : 0;
  const canAsk = isFocused && !query.isFetching && !query.isUninitialized;

  const refetchIfStale = useEffectEvent((isReturn: boolean) => {
    // Another part of the screen may have asked since this one was drawn.
    const askedAt = lastAsked(store.getState(), query) ?? query.startedTimeStamp ?? 0;
    const held = { askedAt, hasFailed: query.isError, savedAt };
    if (isStale(held, rule, Date.now(), isReturn)) void query.refetch();
  });

  useEffect(() => {
    const isReturn = isFocused && !wasFocused.current;
    wasFocused.current = isFocused;
    if (!canAsk) return;
    // The tap that brings the tab back is answered first.
    const cancel = afterFrame(() => refetchIfStale(isReturn));
    const ignore = onForeground(() => refetchIfStale(true));
    return () => {
      cancel();
      ignore();
    };
  }, [isFocused, canAsk, today, savedAt]);
}

/** The hook of a query that is asked again when it is stale. */
export function refetchStale<Hook extends (arg: never, options?: never) => Refetched>(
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

/** Each screen can choose otherwise. */
const withOptions = <Hook extends QueryHook>(useQuery: Hook, usual: object): Hook =>
  ((arg: never, options?: object) => useQuery(arg, { ...usual, ...options } as never)) as Hook;

/**
 * The hook of a query that asks the service again for every new subscriber and argument, and shows
 * the cached answer meanwhile; with a number, only when that answer is older than so many seconds.
 */
export const refetchOnMount = <Hook extends QueryHook>(
  useQuery: Hook,
  ifOlderThan: true | number = true,
): Hook => withOptions(useQuery, { refetchOnMountOrArgChange: ifOlderThan });

/** The hook of a query that is asked again on return to the app, also behind other screens. */
export const refetchOnFocus = <Hook extends QueryHook>(useQuery: Hook): Hook =>
  withOptions(useQuery, { refetchOnFocus: FRESH_MS / 1000 });
