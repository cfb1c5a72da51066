import { isOnline, onOnlineChange } from '../offline/connectivity';
import { currentToken } from '../session/session';

/** A token of unknown life may have expired after so long without an answer. */
const LONG_BREAK_MS = 10 * 60_000;
/** Also false if the phone's clock was set back since. */
const isRecent = (at: number, withinMs = LONG_BREAK_MS) => Math.abs(Date.now() - at) < withinMs;

interface HeldToken {
  token: string | null;
  /** Undefined if the token doesn't tell. */
  lifeMs?: number;
  /** When the phone got the token or, if its life is unknown, when the service last accepted it. */
  freshAt: number;
  /** When a renewal was in vain: another one would only delay the next request, too. */
  triedAt?: number;
}

let held: HeldToken = { token: null, freshAt: 0 };
onOnlineChange(() => (held.triedAt = undefined));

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
  if (!held.lifeMs) held = { token: held.token, freshAt: Date.now() };
}

/** The service has refused the current token: requests wait for the next one. */
export function noteRefused(): void {
  followToken();
  held.freshAt = 0;
}

/** A renewal has brought no token, or not in time: requests go on with this one. */
export function noteTried(token: string | null): void {
  if (token === currentToken()) held.triedAt = Date.now();
}

/** Whether the next request should wait for a new token, since the current one would probably be refused. */
export function isRenewalDue(): boolean {
  followToken();
  if (!held.token || !isOnline() || isRecent(held.triedAt ?? 0)) return false;
  return !isRecent(held.freshAt, held.lifeMs && 0.9 * held.lifeMs);
}
