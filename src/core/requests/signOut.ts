import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { delay } from '../timeout';
import { kv, tryStore } from '../kv';
import { storeMakingRoom } from '../offline/storeMakingRoom';
import { baseQueryWithReauth } from './reauth';
import type { ApiResult } from './types';

const SIGN_IN_PATHS = ['/auth/login', '/auth/register', '/auth/google'];

/**
 * Stored from the moment a sign-out is sent until the service has confirmed it: until then the session's cookie
 * may still be valid, and /auth/me would sign the same user in again.
 */
const UNCONFIRMED_KEY = 'pl-logout-pending-v1';
const isUnconfirmed = () => Boolean(tryStore(() => kv.getString(UNCONFIRMED_KEY)));
const noteConfirmed = () => tryStore(() => kv.delete(UNCONFIRMED_KEY));

/** How long a sign-in waits for a running sign-out. */
const LONGEST_WAIT_MS = 1_000;

let running: { answer: Promise<ApiResult>; stop: () => void } | null = null;
let signingIn: Promise<ApiResult> | undefined;

function signOut(api: BaseQueryApi, extraOptions: object): Promise<ApiResult> {
  storeMakingRoom(UNCONFIRMED_KEY, '1');
  if (running) return running.answer;
  // Neither the caller nor a reset of the request cache may stop a sign-out: only a sign-in does.
  const stopper = new AbortController();
  const context = { ...api, signal: stopper.signal };
  const request = { url: '/auth/logout', method: 'POST' };
  const answer = baseQueryWithReauth(request, context, extraOptions)
    .then((result) => {
      if (!result.error) noteConfirmed();
      return result;
    })
    .finally(() => {
      if (running?.answer === answer) running = null;
    });
  running = { answer, stop: () => stopper.abort() };
  return answer;
}

/** Sends a request. A sign-out, a sign-in and the question who is signed in never overlap. */
export async function sendAfterSessionChange(
  url: string,
  sendRequest: () => Promise<ApiResult>,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  if (url === '/auth/logout') return signOut(api, extraOptions);
  if (SIGN_IN_PATHS.includes(url)) {
    // Answered late, the sign-out would delete the new session's cookie: after a second it is aborted.
    if (running) await Promise.race([running.answer, delay(LONGEST_WAIT_MS)]);
    running?.stop();
    running = null;
    signingIn = sendRequest().then((result) => {
      if (!result.error) noteConfirmed();
      return result;
    });
    return signingIn;
  }
  // A sign-out that is repeated during a sign-in would end the new session.
  if (url === '/auth/me') await signingIn;
  if (url === '/auth/me' && isUnconfirmed()) {
    const ended = await signOut(api, extraOptions);
    if (ended.error) return ended;
  }
  return sendRequest();
}
