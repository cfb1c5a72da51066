import { DAY_MS, MINUTE_MS } from './days';
import { digest, newToken } from './ids';
import { refuse } from './refusal';
import type { State, User } from './state';

const REPLACED = 'Your session has been invalidated by a new login';

const ACCESS_TOKEN_MS = 15 * MINUTE_MS;
const RENEW_BEFORE_END_MS = 5 * MINUTE_MS;
export const SESSION_SECONDS = (30 * DAY_MS) / 1000;

export interface Session {
  userId: string;
  endsAt: number;
  /** A later sign-in of the same user took its place. */
  replaced?: boolean;
  /** The end of each access token, by the token's digest. */
  accessTokens: Record<string, number>;
}

/** Who sent a request, and whether a valid access token or only the cookie says so. */
export interface Caller {
  user: User;
  session: Session;
  byToken: boolean;
  tokenEndsSoon: boolean;
}

export function openSession(state: State, user: User, now: number, onlyOne: boolean) {
  const userId = user.profile._id;
  for (const [key, session] of Object.entries(state.sessions)) {
    if (session.endsAt <= now) delete state.sessions[key];
    else if (onlyOne && session.userId === userId) session.replaced = true;
  }
  const cookie = newToken();
  const session: Session = { userId, endsAt: now + SESSION_SECONDS * 1000, accessTokens: {} };
  state.sessions[digest(cookie)] = session;
  return { cookie, accessToken: issueToken(session, now) };
}

export function issueToken(session: Session, now: number): string {
  for (const [key, endsAt] of Object.entries(session.accessTokens)) {
    if (endsAt < now - DAY_MS) delete session.accessTokens[key];
  }
  const token = newToken();
  session.accessTokens[digest(token)] = now + ACCESS_TOKEN_MS;
  return readableToken(token, now);
}

export function endSessions(state: State, isEnded: (session: Session) => boolean): void {
  for (const [key, session] of Object.entries(state.sessions)) {
    if (isEnded(session)) delete state.sessions[key];
  }
}

/** The token in a form that tells when it ends. Its signature isn't one: it is the token itself. */
function readableToken(token: string, now: number): string {
  const iat = Math.floor(now / 1000);
  const parts = [{ alg: 'HS256' }, { name: 'आशा', iat, exp: iat + ACCESS_TOKEN_MS / 1000 }];
  const texts = parts.map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'));
  return [...texts, token].join('.');
}

/** The sender of an access token; refuses one that is no longer, or never was, valid. */
export function callerByToken(state: State, token: string, now: number): Caller {
  const key = digest(token.split('.').at(-1)!);
  const session = Object.values(state.sessions).find(({ accessTokens }) => key in accessTokens);
  const user = session && state.users[session.userId];
  const endsAt = session?.accessTokens[key];
  if (!user || !endsAt) refuse(401, 'Not authorized');
  if (session.replaced) refuse(401, REPLACED);
  if (endsAt <= now) refuse(401, 'Access token expired');
  return { user, session, byToken: true, tokenEndsSoon: endsAt - now < RENEW_BEFORE_END_MS };
}

export function callerByCookie(state: State, cookie: string, now: number): Caller | undefined {
  const session = state.sessions[digest(cookie)];
  const user = session && state.users[session.userId];
  if (!user || session.replaced || session.endsAt <= now) return undefined;
  return { user, session, byToken: false, tokenEndsSoon: false };
}

/** The answer to a cookie that signs nobody in. */
export function refuseCookie(state: State, cookie: string): never {
  return refuse(401, state.sessions[digest(cookie)]?.replaced ? REPLACED : 'Not authorized');
}
