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
import { enqueueMutation, isQueueableWrite } from '../offline/writeQueue';
import { logout } from '../session/authSlice';
import { pendingLogout } from '../session/pendingLogout';
import { heldUserId } from '../session/session';
import { describeRequest, isConnectivityError, type RequestDescriptor } from './describeRequest';
import { errorBody } from './errorSentence';
import { resolveConditionalResponse, withConditionalRequest } from './etagCache';
import { adoptNewToken, baseQueryWithReauth, send } from './reauth';
import type { ApiRequest, ApiResult } from './types';

/** When one more "Signed out" notice would only repeat the last. */
const ALERT_PAUSE_MS = 5_000;
let lastSignedOutAlert = 0;

const SIGN_IN_PATHS = ['/auth/login', '/auth/register', '/auth/google'];

/** An earlier sign-out that the service never confirmed is sent again before it is asked who we are. */
async function finishSignOut(api: BaseQueryApi, extraOptions: object): Promise<ApiResult | null> {
  if (!pendingLogout.isSet()) return null;
  const result = await send({ url: '/auth/logout', method: 'POST' }, api, extraOptions);
  if (result.error && result.error.status !== 401) return result;
  pendingLogout.clear();
  return null;
}

async function sendConditionally(
  request: ApiRequest,
  api: BaseQueryApi,
  extraOptions: object,
  sentUnder: string,
): Promise<ApiResult> {
  const conditional = withConditionalRequest(request);
  const first = await baseQueryWithReauth(conditional, api, extraOptions);
  if (heldUserId() !== sentUnder && first.meta?.response?.status !== 304) return first;
  const { result, retryUnconditionally } = resolveConditionalResponse(conditional, first);
  if (!retryUnconditionally) return result;
  const again = await baseQueryWithReauth(request, api, extraOptions);
  return heldUserId() === sentUnder ? resolveConditionalResponse(request, again).result : again;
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
  if (now - lastSignedOutAlert <= ALERT_PAUSE_MS) return;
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
  // Read before sending: after an exam switch a late answer still belongs to the exam it was asked for.
  const dataName = readSessionDataName();
  const isStillHeld = () => heldUserId() === sentUnder;

  if (described.url === '/auth/logout') pendingLogout.set();
  const blocked = described.url === '/auth/me' ? await finishSignOut(api, extraOptions) : null;
  const result = blocked ?? (await sendConditionally(request, api, extraOptions, sentUnder));

  if (!result.error) {
    noteRequestSuccess();
    if (described.url === '/auth/logout' || SIGN_IN_PATHS.includes(described.url)) {
      pendingLogout.clear();
    }
    if (isStillHeld() && shouldPersistResponse(described)) {
      writeCache(cacheKeyFor(described, dataName), result.data);
    }
  } else if (isConnectivityError(result.error)) {
    noteRequestFailure();
    const offline = isStillHeld() ? answerOffline(described, dataName) : null;
    if (offline) return { ...offline, meta: { ...offline.meta, sentUnder } } as ApiResult;
  }

  if (isStillHeld()) adoptNewToken(result, api);
  const meta = { ...result.meta, sentUnder };
  if (!result.error) return { data: result.data, meta };

  const data = errorBody(result.error, described.url, getConnectionState());
  if (data.sessionInvalidated && isStillHeld()) {
    api.dispatch(logout());
    showSignedOut();
  }
  return { error: { ...result.error, data }, meta };
}
