import { useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';
import { afterFrame } from '../core/afterFrame';
import { localDateKey } from '../core/dates';
import { useScreenFocused } from '../core/navigation/useScreenFocused';
import { onForeground } from '../core/onForeground';
import { lastAsked, type CacheState } from '../core/requests/baseApi';
import { useToday } from '../core/useToday';
import { useLastSaved } from './savedAnswers';

// An answer in a tab lives for days. Its endpoint says what makes it old, not each screen that shows it.

interface Asked {
  isFetching: boolean;
  isError?: boolean;
  /** When it was last asked for. */
  startedTimeStamp?: number;
  isUninitialized: boolean;
  endpointName?: string;
  originalArgs?: unknown;
  refetch: () => unknown;
}

interface Rule {
  /** Old after so long, once the screen or the app comes back to the front. */
  restMs: number;
  /** Saved answers change it. */
  countsAnswers: boolean;
  /** Which day it is about; by the phone's calendar unless said otherwise. */
  dayOf?: (moment?: Date) => string;
}

/** Asks again for what has become old, once its screen is in front. */
export function useAskAgain(
  query: Asked,
  { restMs, countsAnswers, dayOf = localDateKey }: Rule,
): void {
  const { isFetching, isError = false, startedTimeStamp = 0, isUninitialized, refetch } = query;
  const store = useStore<CacheState>();
  const isFocused = useScreenFocused();
  const lastSaved = useLastSaved();
  const saved = countsAnswers ? lastSaved : 0;
  const today = useToday(dayOf);
  const last = useRef({ isFocused, startedTimeStamp: 0, saved, today });
  const isOld = useRef(false);
  const canAsk = isFocused && !isFetching && !isUninitialized;
  const isOfToday = () => dayOf(new Date(startedTimeStamp)) === dayOf();
  const isRested = () => isError || Date.now() - startedTimeStamp >= restMs || !isOfToday();

  useEffect(() => {
    const before = last.current;
    last.current = { isFocused, startedTimeStamp, saved, today };
    // The request cache asks for some of them itself as answers are saved: that will do, also when the
    // answer is there already. What another screen had asked for may be older than they are.
    if (startedTimeStamp !== before.startedTimeStamp) {
      isOld.current = before.startedTimeStamp === 0 && (startedTimeStamp < saved || !isOfToday());
    }
    // What was under way before may have left before the answers were saved: it is awaited.
    else if (saved !== before.saved || today !== before.today) isOld.current = true;
    else if (isFocused && !before.isFocused && !isFetching && isRested()) isOld.current = true;
    if (!canAsk || !isOld.current) return;
    // The tap that brings the tab back is answered first.
    return afterFrame(() => {
      isOld.current = false;
      // Another part of the screen may have asked, and have its answer already.
      if (lastAsked(store.getState(), query) <= startedTimeStamp) void refetch();
    });
  });

  const askIfRested = useEffectEvent(() => {
    if (isRested()) void refetch();
  });
  useEffect(() => (canAsk ? onForeground(() => askIfRested()) : undefined), [canAsk]);
}

type QueryHook = (arg: never, options?: never) => Asked;

const withRule = <Hook extends QueryHook>(useQuery: Hook, rule: Rule): Hook => {
  const useKeptQuery = (arg: never, options?: never) => {
    const query = useQuery(arg, options);
    useAskAgain(query, rule);
    return query;
  };
  return useKeptQuery as Hook;
};

const REST_MS = 5 * 60_000;

/** For what changes as time goes by, and on the user's other phones. */
export const ON_RETURN: Rule = { restMs: REST_MS, countsAnswers: false };

/** The hook of a query whose figures follow from the user's answers. */
export const countingAnswers = <Hook extends QueryHook>(
  useQuery: Hook,
  dayOf?: Rule['dayOf'],
): Hook => withRule(useQuery, { restMs: REST_MS, countsAnswers: true, dayOf });

/** The hook of a query whose figures change as time goes by. */
export const renewedOnReturn = <Hook extends QueryHook>(useQuery: Hook): Hook =>
  withRule(useQuery, ON_RETURN);

/** The hook of a query whose answer is another one each day. */
export const renewedDaily = <Hook extends QueryHook>(useQuery: Hook): Hook =>
  withRule(useQuery, { restMs: Infinity, countsAnswers: false });
