import { isOnline } from '../offline/connectivity';
import { currentToken } from '../session/session';

interface HeldToken {
  token: string | null;
  /** Undefined if the token doesn't tell. */
  lifeMs?: number;
  /** When the phone got the token or, if its life is unknown, when the service last accepted it. */
  freshAt: number;
}

let held: HeldToken = { token: null, freshAt: 0 };
/** How long a token of unknown life is trusted without an answer: it may be valid for weeks, until one is refused. */
let trustedMs = Infinity;

/** How long a JSON Web Token is valid. Its moments can't be used as they are: the phone's clock may be wrong. */
function readLife(token: string | null): number | undefined {
  try {
    const payload = token!.split('.')[1]!.replace(/-/g, '+').replace(/_/g, '/');
    // Some phones can't read it without the padding.
    const bytes = atob(payload.padEnd(4 * Math.ceil(payload.length / 4), '='));
    const { exp, iat } = JSON.parse(bytes) as { exp: number; iat: number };
    return exp > iat ? 1_000 * (exp - iat) : undefined;
  } catch {
    return undefined;
  }
}

function followToken(): void {
  const token = currentToken();
  // `performance.now` stands still while the phone sleeps.
  if (token !== held.token) held = { token, lifeMs: readLife(token), freshAt: Date.now() };
}

/** Call this after each successful answer: it may also have brought a new token. */
export function noteAccepted(): void {
  followToken();
  if (!held.lifeMs) held.freshAt = Date.now();
}

/** The service has refused the current token: requests wait for the next one. */
export function noteRefused(): void {
  followToken();
  held.freshAt = 0;
  // Without a token, a guest was refused.
  if (held.token) trustedMs = 10 * 60_000;
}

/** The service has answered a renewal. If it gave no new token, another renewal would only delay the next request. */
export function noteRenewed(): void {
  followToken();
  held.freshAt = Date.now();
}

/** Whether the next request should wait for a new token, since the current one would probably be refused. */
export function isRenewalDue(): boolean {
  followToken();
  if (!held.token || !isOnline()) return false;
  const usableMs = held.lifeMs ? 0.9 * held.lifeMs : trustedMs;
  // The phone's clock may have been set back since.
  return Math.abs(Date.now() - held.freshAt) >= usableMs;
}
