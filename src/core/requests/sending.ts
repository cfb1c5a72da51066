import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { dialog } from '../dialog';
import {
  getConnectionState,
  noteRequestFailure,
  noteRequestSuccess,
} from '../offline/connectivity';
import { isCurrent, type WriteOwner } from '../offline/queueStore';
import { isCacheableRead } from '../offline/responseCache';
import { logout } from '../session/authSlice';
import { currentToken, currentUserId } from '../session/session';
import type { Turn } from './changeQueue';
import { isConnectivityError, type RequestDescriptor } from './describeRequest';
import { errorBody } from './errorSentence';
import { CANCELLED } from './transport';
import type { ApiRequest, ApiResult } from './types';

/** A request whose turn has come. */
export interface Sending {
  request: ApiRequest;
  described: RequestDescriptor;
  /** The user and exam under which the request was made, perhaps a while ago. */
  owner: WriteOwner;
  /** The access token in use when the turn came. */
  token: string | null;
  api: BaseQueryApi;
  extraOptions: object;
  /** A reset of the request cache drops the caller, but not the change. */
  isCallerGone: () => boolean;
  turn?: Turn;
}

/** Sends nothing if another user or exam is current by now: the request would count for them. */
export const sendIfCurrent = async (
  owner: WriteOwner,
  send: () => Promise<ApiResult>,
): Promise<ApiResult> => (isCurrent(owner) ? send() : { error: CANCELLED });

export function noteConnection({ error }: ApiResult): void {
  if (!error) noteRequestSuccess();
  else if (isConnectivityError(error)) noteRequestFailure();
}

/** Several requests fail with an ended session: one notice is enough. */
const NOTICE_PAUSE_MS = 5_000;
let lastNoticeAt = 0;

function showSignedOut(): void {
  const now = Date.now();
  if (Math.abs(now - lastNoticeAt) <= NOTICE_PAUSE_MS) return;
  lastNoticeAt = now;
  dialog.alert(
    'Signed out',
    'Your account was signed in on another device. For security, you can only be logged in on one device at a time. Please log in again.',
    // Changes that fail with the ended session open dialogs of their own, which must not replace this one.
    { variant: 'warning', confirmLabel: 'Got it', isLast: true },
  );
}

type Failure = Extract<ApiResult, { data?: undefined }>;

/** The error with a ready sentence for screens. Signs out if the session was replaced on another device. */
export function toFailure(
  { error, meta }: Failure,
  { described, owner, token, api }: Sending,
): Failure {
  const isRead = described.method === 'GET' || isCacheableRead(described);
  const data = errorBody(error, { url: described.url, isRead }, getConnectionState());
  // An ended session's cookie stays on the phone and fails every start, also a guest's. A newer token
  // belongs to a new session of the same user, which goes on.
  const isSameSession = currentUserId() === owner.userId && currentToken() === token;
  if (data.sessionInvalidated && owner.userId && isSameSession) {
    api.dispatch(logout());
    showSignedOut();
  }
  return { error: { ...error, data }, meta };
}
