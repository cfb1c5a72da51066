import type { Middleware } from '@reduxjs/toolkit';
import { AppState } from 'react-native';
import { clampBetween } from '../clampBetween';
import { isOnline } from '../offline/connectivity';
import { isSessionExpired, onSessionRenewed } from '../session/sessionExpired';
import { currentUserId } from '../session/session';
import { refetchEntry, baseApi, type CacheState } from './baseApi';
import { isFinalRefusal } from './describeRequest';
import type { ApiError, ApiMeta } from './types';
import type { AppDispatch } from './useThunkDispatch';

/** For a lost connection, which often needs a moment after the phone has woken up. */
const LOST_PAUSE_MS = 3_000;
const FIRST_PAUSE_MS = 30_000;
const LONGEST_PAUSE_MS = 300_000;

/**
 * Retried even if the offline copy was shown. It may lack the last changes: a tap on a bookmark that looks unsaved
 * would remove it. A text may be read for an hour.
 */
const RETRIED_AFTER_COPY = [
  'getStudyMaterial',
  'getStudyBookmarkStatus',
  'getHighlights',
  'getMyStudyMaterialQueries',
  'getDueRevisions',
  'getRevisionSchedule',
];

/**
 * Decks that are fetched at a tap. A failure was shown at once, and nobody waits for them any more. Once opened, a deck
 * isn't replaced by a late answer: that may lack a bookmark set since, or have another card in the current one's place.
 */
const DECKS = ['getQuestionsById', 'getRandomQuestions', 'getCustomTestQuestions'];

/** Only this query's answer tells whether the session has ended. */
const CURRENT_USER = { endpointName: 'getCurrentUser' };

interface QueryStep {
  type: string;
  meta: {
    requestId: string;
    arg: { endpointName: string; originalArgs?: unknown; queryCacheKey: string };
    baseQueryMeta?: ApiMeta;
  };
  /** Absent if the request was aborted. */
  payload?: unknown;
}

const STEP = /^baseApi\/executeQuery\/(pending|fulfilled|rejected)$/;

/**
 * Retries failed queries while a screen shows them: after ever longer pauses, when the connection is back, and on
 * return to the app. Otherwise a screen that stays mounted would lack its content until the next start. Once the
 * session has ended, retries wait for the next sign-in.
 */
export const retryFailed: Middleware<object, CacheState, AppDispatch> = ({
  dispatch,
  getState,
}) => {
  const { onFocus, onOnline } = baseApi.internalActions;
  const pauses = new Map<string, number>();
  /** The timer of each query that waits for its next retry. */
  const timers = new Map<string, ReturnType<typeof setTimeout>>();

  function stopWaiting(key: string) {
    clearTimeout(timers.get(key));
    timers.delete(key);
  }

  function retry(key: string) {
    // The query stays in `timers`: `retryAll` runs on reconnecting, on return to the app and at a sign-in.
    if (!isOnline() || AppState.currentState === 'background' || isSessionExpired()) return;
    stopWaiting(key);
    const entry = getState().baseApi.queries[key];
    const isShown = dispatch(baseApi.util.getMiddlewareState())?.getSubscriptionCount(key);
    if (entry?.endpointName && isShown) void dispatch(refetchEntry(entry));
    else pauses.delete(key);
  }

  function retryLater(key: string, firstPause: number) {
    const pause = pauses.get(key) ?? firstPause;
    const timer = setTimeout(() => {
      pauses.set(key, clampBetween(2 * pause, FIRST_PAUSE_MS, LONGEST_PAUSE_MS));
      retry(key);
    }, pause);
    timers.set(key, timer);
  }

  const retryAll = () => [...timers.keys()].forEach(retry);
  onSessionRenewed(retryAll);

  return (next) => (action) => {
    const result = next(action);
    if (baseApi.util.resetApiState.match(action)) {
      [...timers.keys()].forEach(stopWaiting);
      pauses.clear();
    }
    if (onOnline.match(action) || onFocus.match(action)) {
      pauses.clear();
      // The service may have refused the session for a moment only.
      if (isSessionExpired()) void dispatch(refetchEntry(CURRENT_USER));
      else retryAll();
    }

    const { type, meta, payload } = action as QueryStep;
    const step = STEP.exec(type)?.[1];
    // A query that wasn't sent, because the same one is in flight, changes nothing.
    if (!step || (step === 'rejected' && !payload)) return result;
    const { endpointName, queryCacheKey: key } = meta.arg;
    const { fromOfflineCache, lateAnswer } = meta.baseQueryMeta ?? {};
    if (lateAnswer && !DECKS.includes(endpointName)) {
      stopWaiting(key);
      void lateAnswer.then(() => {
        const isLatest = getState().baseApi.queries[key]?.requestId === meta.requestId;
        // Sends nothing: `baseQuery` has the answer.
        if (isLatest) void dispatch(refetchEntry(meta.arg));
      });
      return result;
    }
    if (fromOfflineCache && RETRIED_AFTER_COPY.includes(endpointName)) {
      stopWaiting(key);
      retryLater(key, LOST_PAUSE_MS);
      return result;
    }
    stopWaiting(key);
    if (step === 'fulfilled') pauses.delete(key);
    if (step !== 'rejected') return result;
    const error = payload as ApiError;
    if (error.status === 401) {
      const user = currentUserId();
      const isOurs = user !== '' && meta.baseQueryMeta?.sentUnder === user;
      if (!isOurs || endpointName === CURRENT_USER.endpointName) return result;
      if (!isSessionExpired()) void dispatch(refetchEntry(CURRENT_USER));
    }
    // After a final refusal, the service would answer the same.
    if (isFinalRefusal(error) || DECKS.includes(endpointName)) return result;
    retryLater(key, error.status === 'FETCH_ERROR' ? LOST_PAUSE_MS : FIRST_PAUSE_MS);
    return result;
  };
};
