import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { delay } from '../timeout';
import { kv, tryStore } from '../kv';
import { storeMakingRoom } from '../offline/expendable';
import { baseQueryWithReauth } from './reauth';
import type { ApiResult } from './types';

const SIGN_IN_PATHS = ['/auth/login', '/auth/register', '/auth/google'];

/**
 * Stands on the phone from the moment a sign-out is sent until the service has confirmed it: while
 * the cookie session may still live, the service would name the user who has just signed out.
 */
const UNCONFIRMED_KEY = 'pl-logout-pending-v1';
const isUnconfirmed = () => Boolean(tryStore(() => kv.getString(UNCONFIRMED_KEY)));
const confirm = () => tryStore(() => kv.delete(UNCONFIRMED_KEY));

/** So long a sign-in lets the last session end properly. */
const PATIENCE_MS = 1_000;

let running: { answer: Promise<ApiResult>; stop: () => void } | null = null;
let signingIn: Promise<ApiResult> | undefined;

function signOut(api: BaseQueryApi, extraOptions: object): Promise<ApiResult> {
  storeMakingRoom(UNCONFIRMED_KEY, '1');
  if (running) return running.answer;
  // A reset of the cache, or the caller, must not stop it: only a sign-in does.
  const stopper = new AbortController();
  const context = { ...api, signal: stopper.signal };
  const request = { url: '/auth/logout', method: 'POST' };
  const answer = baseQueryWithReauth(request, context, extraOptions)
    .then((result) => {
      if (!result.error) confirm();
      return result;
    })
    .finally(() => {
      if (running?.answer === answer) running = null;
    });
  running = { answer, stop: () => stopper.abort() };
  return answer;
}

/** Sends a request, but keeps apart what ends, begins and asks for a session. */
export async function sendInTurn(
  url: string,
  sendRequest: () => Promise<ApiResult>,
  api: BaseQueryApi,
  extraOptions: object,
): Promise<ApiResult> {
  if (url === '/auth/logout') return signOut(api, extraOptions);
  if (SIGN_IN_PATHS.includes(url)) {
    // The answer to a sign-out deletes the session's cookie, and would delete the new one's. One that is
    // given up brings none.
    if (running) await Promise.race([running.answer, delay(PATIENCE_MS)]);
    running?.stop();
    running = null;
    signingIn = sendRequest().then((result) => {
      if (!result.error) confirm();
      return result;
    });
    return signingIn;
  }
  // A sign-out repeated now would end the session that begins.
  if (url === '/auth/me') await signingIn;
  if (url === '/auth/me' && isUnconfirmed()) {
    const ended = await signOut(api, extraOptions);
    if (ended.error) return ended;
  }
  return sendRequest();
}
