import type { HttpBindings } from '@hono/node-server';
import type { Context, Hono } from 'hono';
import { getCookie } from 'hono/cookie';
import { createMiddleware } from 'hono/factory';
import type { Clock } from './clock';
import { DEFAULT_DATA_NAME, isExam } from './content/exams';
import { refuse } from './refusal';
import { callerByCookie, callerByToken, issueToken, type Caller } from './sessions';
import type { State, User } from './state';

/** What every endpoint group works on. */
export interface Backend {
  state: State;
  clock: Clock;
  oneSessionPerUser: boolean;
}

export interface Env {
  Bindings: HttpBindings;
  Variables: { backend: Backend; caller: Caller | undefined };
}

export type Api = Hono<Env>;

/** Sent without care for the age of the token, so a stale one is no fault there. */
const STALE_TOKEN_IGNORED = [
  /^\/auth\/(me|login|register|google|refresh|logout|forgotpassword)$/,
  /^\/auth\/passwordreset\//,
  /^\/(track|client-errors)$/,
  /^\/ebooks\/[^/]+\//,
];

export const apiPath = (c: Context) => c.req.path.replace(/^\/api/, '');

export const cookieOf = (c: Context) => getCookie(c, 'sid') ?? '';

/** Finds out who calls, and hands out the next access token before the current one ends. */
export const identify = createMiddleware<Env>(async (c, next) => {
  const { state, clock } = c.var.backend;
  const caller = findCaller(c, state, clock.now());
  c.set('caller', caller);
  await next();
  if (caller?.tokenEndsSoon && Object.values(state.sessions).includes(caller.session)) {
    c.header('x-new-access-token', issueToken(caller.session, clock.now()));
  }
});

function findCaller(c: Context<Env>, state: State, now: number): Caller | undefined {
  const token = /^Bearer (.+)$/i.exec(c.req.header('authorization') ?? '')?.[1];
  if (token) {
    try {
      return callerByToken(state, token, now);
    } catch (refusal) {
      if (!STALE_TOKEN_IGNORED.some((path) => path.test(apiPath(c)))) throw refusal;
    }
  }
  return callerByCookie(state, cookieOf(c), now);
}

/** For endpoints that need an access token; a user id in the path must be the caller's own. */
export const signedIn = createMiddleware<{ Variables: Env['Variables'] & { me: User } }>(
  async (c, next) => {
    const { caller } = c.var;
    if (!caller?.byToken) refuse(401, 'Not authorized, token missing');
    const named = c.req.param('userId');
    if (named !== undefined && named !== caller.user.profile._id) refuse(403, 'Forbidden');
    c.set('me', caller.user);
    await next();
  },
);

type Asked = Pick<Context<Env>, 'req' | 'var'>;

/** The content set under which a request is answered. */
export function dataNameOf(c: Asked, asked?: unknown): string {
  if (isExam(asked)) return asked;
  const { caller } = c.var;
  const chosen = caller ? caller.user.profile.selectedExam?.dataName : guestExam(c);
  return chosen || DEFAULT_DATA_NAME;
}

export function guestExam(c: Pick<Asked, 'req'>): string | undefined {
  try {
    const context: unknown = JSON.parse(c.req.header('x-guest-exam-context') ?? '');
    const { dataName } = context as { dataName?: unknown };
    return typeof dataName === 'string' ? dataName : undefined;
  } catch {
    return undefined;
  }
}
