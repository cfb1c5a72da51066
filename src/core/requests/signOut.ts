import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { kv, tryStore } from '../kv';
import { setFirst } from '../offline/expendable';
import { baseQueryWithReauth, unstoppable } from './reauth';
import type { ApiResult } from './types';

const SIGN_IN_PATHS = ['/auth/login', '/auth/register', '/auth/google'];

/**
 * Stands on the phone from the moment a sign-out is sent until the service has confirmed it: while
 * the cookie session may still live, the service would name the user who has just signed out.
 */
const UNCONFIRMED_KEY = 'pl-logout-pending-v1';
const isUnconfirmed = () => Boolean(tryStore(() => kv.getString(UNCONFIRMED_KEY)));
const confirm = () => tryStore(() => kv.delete(UNCONFIRMED_KEY));

let running: Promise<ApiResult> | null = null;

function signOut(api: BaseQueryApi, extraOptions: object): Promise<ApiResult> {
  setFirst(UNCONFIRMED_KEY, '1');
  const request = { url: '/auth/logout', method: 'POST' };
  running ??= baseQueryWithReauth(request, unstoppable(api), extraOptions)
    .then((result) => {
      if (!result.error) confirm();
      return result;
    })
    .finally(() => (running = null));
  return running;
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
    // The answer to a sign-out deletes the session's cookie, and would delete the new one's.
    await running;
    const result = await sendRequest();
    if (!result.error) confirm();
    return result;
  }
  if (url === '/auth/me' && isUnconfirmed()) {
    const ended = await signOut(api, extraOptions);
    if (ended.error) return ended;
  }
  return sendRequest();
}
