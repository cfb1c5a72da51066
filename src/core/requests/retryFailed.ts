import type { Middleware, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { AppState } from 'react-native';
import { isOnline } from '../offline/connectivity';
import { hasRunOut, onRunOutOver } from '../session/runOut';
import { currentUserId } from '../session/session';
import { askAnew, baseApi, type CacheState } from './baseApi';
import { isFinalRefusal } from './describeRequest';
import type { ApiError, ApiMeta } from './types';

const FIRST_PAUSE_MS = 30_000;
const LONGEST_PAUSE_MS = 300_000;

/**
 * Asked for again also when the phone's own copy has stood in: it may lack the last changes, and a tap on what
 * looks unsaved would then take the bookmark away.
 */
const CHANGED = [
  'getStudyBookmarkStatus',
  'getHighlights',
  'getMyStudyMaterialQueries',
  'getDueRevisions',
  'getRevisionSchedule',
];

/** Decks that are dealt at a tap: the tap has been told of the failure, and nobody waits any more. */
const DEALT = ['getQuestionsById', 'getRandomQuestions', 'getCustomTestQuestions'];

/** Its answer alone tells whether the session has run out. */
const WHO = { endpointName: 'getCurrentUser' };

interface QueryStep {
  type: string;
  meta: { arg: { endpointName: string; queryCacheKey: string }; baseQueryMeta?: ApiMeta };
  /** Absent where the request was let go. */
  payload?: unknown;
}

const STEP = /^baseApi\/executeQuery\/(pending|fulfilled|rejected)$/;

type Dispatch = ThunkDispatch<unknown, unknown, UnknownAction>;

/**
 * Asks again for what didn't come while a screen shows it: after ever longer pauses, with the connection
 * and on return to the app. A screen that stays mounted would go without it until the next start. Once the
 * session has run out, it waits for the next sign-in.
 */
export const retryFailed: Middleware<object, CacheState, Dispatch> = ({ dispatch, getState }) => {
  const { onFocus, onOnline } = baseApi.internalActions;
  const pauses = new Map<string, number>();
  /** Of each query that waits for its next try. */
  const timers = new Map<string, ReturnType<typeof setTimeout>>();

  function stopWaiting(key: string) {
    clearTimeout(timers.get(key));
    timers.delete(key);
  }

  function retry(key: string) {
    // The connection, the return or the sign-in will call again.
    if (!isOnline() || AppState.currentState === 'background' || hasRunOut()) return;
    stopWaiting(key);
    const entry = getState().baseApi.queries[key];
    const isShown = dispatch(baseApi.util.getMiddlewareState())?.getSubscriptionCount(key);
    if (entry?.endpointName && isShown) void dispatch(askAnew(entry));
    else pauses.delete(key);
  }

  function retryLater(key: string) {
    const pause = pauses.get(key) ?? FIRST_PAUSE_MS;
    pauses.set(key, Math.min(2 * pause, LONGEST_PAUSE_MS));
    timers.set(
      key,
      setTimeout(() => retry(key), pause),
    );
  }

  const retryAll = () => [...timers.keys()].forEach(retry);
  onRunOutOver(retryAll);

  return (next) => (action) => {
    const result = next(action);
    if (baseApi.util.resetApiState.match(action)) {
      [...timers.keys()].forEach(stopWaiting);
      pauses.clear();
    }
    if (onOnline.match(action)) pauses.clear();
    if (onOnline.match(action) || onFocus.match(action)) {
      // It may have been of the moment.
      if (hasRunOut()) void dispatch(askAnew(WHO));
      else retryAll();
    }

    const { type, meta, payload } = action as QueryStep;
    const step = STEP.exec(type)?.[1];
    // One that wasn't sent, because the last is still on its way, changes nothing.
    if (!step || (step === 'rejected' && !payload)) return result;
    const { endpointName, queryCacheKey: key } = meta.arg;
    if (meta.baseQueryMeta?.fromOfflineCache && CHANGED.includes(endpointName)) {
      stopWaiting(key);
      retryLater(key);
      return result;
    }
    stopWaiting(key);
    if (step === 'fulfilled') pauses.delete(key);
    if (step !== 'rejected') return result;
    const error = payload as ApiError;
    if (error.status === 401) {
      const user = currentUserId();
      const isOurs = user !== '' && meta.baseQueryMeta?.sentUnder === user;
      if (!isOurs || endpointName === WHO.endpointName) return result;
      if (!hasRunOut()) void dispatch(askAnew(WHO));
    }
    // Asked again after a final refusal, the service would say the same.
    if (!isFinalRefusal(error) && !DEALT.includes(endpointName)) retryLater(key);
    return result;
  };
};
