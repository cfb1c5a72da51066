import type { Middleware, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { AppState } from 'react-native';
import { isOnline } from '../offline/connectivity';
import { noteRunOut, onRunOutOver } from '../session/runOut';
import { heldUserId } from '../session/session';
import { askAnew, baseApi, type CacheState } from './baseApi';
import { isFinalRefusal } from './describeRequest';
import type { ApiError, ApiMeta } from './types';

const FIRST_PAUSE_MS = 30_000;
const LONGEST_PAUSE_MS = 300_000;

/** What users change: the phone's own copy may be older, and a tap would flip what nobody sees. */
const CHANGED = [
  'getStudyBookmarkStatus',
  'getHighlights',
  'getMyStudyMaterialQueries',
  'getDueRevisions',
  'getRevisionSchedule',
];

/** Decks that are dealt at a tap: the tap has been told of the failure, and nobody waits any more. */
const DEALT = ['getQuestionsById', 'getRandomQuestions', 'getCustomTestQuestions'];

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
 * and on return to the app. A screen that stays mounted would go without it until the next start. What is
 * refused because the session has run out is asked for again after the next sign-in.
 */
export const retryFailed: Middleware<object, CacheState, Dispatch> = ({ dispatch, getState }) => {
  const { onFocus, onOnline } = baseApi.internalActions;
  const pauses = new Map<string, number>();
  /** Of each query that waits for its next try. */
  const timers = new Map<string, ReturnType<typeof setTimeout>>();
  /** Queries that were refused for want of a sign-in. */
  const unsigned = new Set<string>();

  function stopWaiting(key: string) {
    clearTimeout(timers.get(key));
    timers.delete(key);
  }

  const isShown = (key: string) =>
    Boolean(dispatch(baseApi.util.getMiddlewareState())?.getSubscriptionCount(key));

  function retry(key: string) {
    // The connection or the return will call again.
    if (!isOnline() || AppState.currentState === 'background') return;
    stopWaiting(key);
    const entry = getState().baseApi.queries[key];
    if (entry?.endpointName && isShown(key)) void dispatch(askAnew(entry));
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

  onRunOutOver(() => {
    const refused = [...unsigned];
    unsigned.clear();
    refused.forEach(retry);
  });

  return (next) => (action) => {
    const result = next(action);
    if (baseApi.util.resetApiState.match(action)) {
      [...timers.keys()].forEach(stopWaiting);
      pauses.clear();
      unsigned.clear();
    }
    if (onOnline.match(action)) pauses.clear();
    if (onOnline.match(action) || onFocus.match(action)) {
      [...timers.keys()].forEach(retry);
      // It may have been of the moment: one of them tells for all.
      const one = [...unsigned].find(isShown);
      if (one) retry(one);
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
    if (step === 'fulfilled') {
      pauses.delete(key);
      if (unsigned.delete(key)) noteRunOut(false);
    }
    if (step !== 'rejected') return result;
    const error = payload as ApiError;
    const { sentUnder, hasNewToken } = meta.baseQueryMeta ?? {};
    // Whoever has just got a new token needs no sign-in: a single endpoint is at fault.
    if (error.status === 401 && !hasNewToken) {
      const user = heldUserId();
      if (!user || sentUnder !== user) return result;
      unsigned.add(key);
      noteRunOut(true);
    } else if (!isFinalRefusal(error) && !DEALT.includes(endpointName)) {
      // Asked again after a final refusal, the service would say the same.
      retryLater(key);
    }
    return result;
  };
};
