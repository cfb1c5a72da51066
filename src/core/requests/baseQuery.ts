import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { dialog } from '../dialog';
import { readSessionDataName } from '../examScope';
import {
  getConnectionState,
  noteRequestFailure,
  noteRequestSuccess,
} from '../offline/connectivity';
import {
  cacheKeyFor,
  isCacheableRead,
  readCache,
  shouldPersistResponse,
  writeCache,
} from '../offline/responseCache';
import {
  enqueueMutation,
  getQueueLength,
  isQueueableWrite,
  replayQueue,
} from '../offline/writeQueue';
import { logout } from '../session/authSlice';
import { heldUserId } from '../session/session';
import { describeRequest, isConnectivityError, type RequestDescriptor } from './describeRequest';
import { errorBody } from './errorSentence';
import { resolveConditionalResponse, withConditionalRequest } from './etagCache';
import { baseQueryWithReauth, unstoppable } from './reauth';
import { sendInTurn } from './signOut';
import type { ApiRequest, ApiResult } from './types';

/** When one more "Signed out" notice would only repeat the last. */
const ALERT_PAUSE_MS = 5_000;
let lastSignedOutAlert = 0;

async function sendConditionally(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
  isCurrent: () => boolean,
): Promise<ApiResult> {
  const conditional = withConditionalRequest(request);
  const first = await baseQueryWithReauth(conditional, api, extraOptions);
  const answer = resolveConditionalResponse(conditional, first, isCurrent());
  if (!answer.retryUnconditionally) return answer.result;
  const again = await baseQueryWithReauth(request, api, extraOptions);
  return resolveConditionalResponse(request, again, isCurrent()).result;
}

/** What the phone can do itself while the service can't be reached. */
function answerOffline(described: RequestDescriptor, dataName: string): ApiResult | null {
  if (isCacheableRead(described)) {
    const kept = readCache(cacheKeyFor(described, dataName));
    return kept && { data: kept.data, meta: { fromOfflineCache: true, cachedAt: kept.cachedAt } };
  }
  if (!isQueueableWrite(described) || !enqueueMutation(described)) return null;
  return { data: { success: true, queuedOffline: true }, meta: { queuedOffline: true } };
}

function showSignedOut(): void {
  const now = Date.now();
  if (Math.abs(now - lastSignedOutAlert) <= ALERT_PAUSE_MS) return;
  lastSignedOutAlert = now;
  dialog.alert(
    'Signed out',
    'Your account was signed in on another device. For security, you can only be logged in on one device at a time. Please log in again.',
    { variant: 'warning', confirmLabel: 'Got it' },
  );
}

/**
 * Every endpoint's request: conditional, re-authenticated, backed by the phone while offline, and
 * with a ready sentence when it fails. An answer changes the session and the phone's caches only
 * while the user it was sent under is still the one held.
 */
export async function baseQuery(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  const sentUnder = heldUserId();
  const described = describeRequest(request);
  const dataName = readSessionDataName();
  const isStillHeld = () => heldUserId() === sentUnder;
  // What belongs to another exam is neither kept nor queued: both would count as the new one's.
  const isCurrent = () => isStillHeld() && readSessionDataName() === dataName;
  // A reset of the cache drops what is on its way. A write may carry the user's answers.
  const context = api.type === 'mutation' ? unstoppable(api) : api;

  // What waits was done before this: overtaken, it would count as the user's last word.
  const isQueued = () => isQueueableWrite(described) && getQueueLength() > 0;
  if (isQueued()) await replayQueue();
  const waiting = isQueued() && isCurrent() ? answerOffline(described, dataName) : null;
  if (waiting) return { ...waiting, meta: { ...waiting.meta, sentUnder } } as ApiResult;

  const result = await sendInTurn(
    described.url,
    () => sendConditionally(request, context, extraOptions, isCurrent),
    context,
    extraOptions,
  );

  if (!result.error) {
    noteRequestSuccess();
    if (isCurrent() && shouldPersistResponse(described)) {
      writeCache(cacheKeyFor(described, dataName), result.data);
    }
  } else if (isConnectivityError(result.error)) {
    noteRequestFailure();
    const offline = isCurrent() ? answerOffline(described, dataName) : null;
    if (offline) return { ...offline, meta: { ...offline.meta, sentUnder } } as ApiResult;
  }

  const meta = { ...result.meta, sentUnder };
  if (!result.error) return { data: result.data, meta };

  const data = errorBody(result.error, described.url, getConnectionState());
  // The cookie of an ended session stays in the phone and says so at every start, also to a guest.
  if (data.sessionInvalidated && sentUnder && isStillHeld()) {
    api.dispatch(logout());
    showSignedOut();
  }
  return { error: { ...result.error, data }, meta };
}
