import type { HttpBindings } from '@hono/node-server';
import type { Context, Hono } from 'hono';
import { getCookie } from 'hono/cookie';
import { createMiddleware } from 'hono/factory';
import type { Bank } from './bank';
import type { Clock } from './clock';
import { DEFAULT_DATA_NAME, exams, isExam } from './content/exams';
import { iso } from './days';
import { refuse } from './refusal';
import { callerByCookie, callerByToken, issueToken, type Caller } from './sessions';
import { examRecords, type ExamRecords, type State, type User } from './state';

/** What every endpoint group works on. */
export interface Backend {
  state: State;
  clock: Clock;
  /** An exam without content has an empty one. */
  bankOf(dataName: string): Bank;
  oneSessionPerUser: boolean;
  /** Answers in the forms of `otherForms`, for what can't be rewritten afterwards, too. */
  hasOtherForms: boolean;
  print(line: string): void;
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

export type Asked = Pick<Context<Env>, 'req' | 'var'>;
export type AskedByUser = Asked & { var: { me: User } };

/** The exam under which a request is answered. */
export function dataNameOf(c: Asked, asked?: unknown): string {
  if (isExam(asked)) return asked;
  const { caller } = c.var;
  const chosen = caller ? caller.user.profile.selectedExam?.dataName : guestExam(c);
  return chosen || DEFAULT_DATA_NAME;
}

/** Its content. */
export const bankFor = (c: Asked, asked?: unknown): Bank =>
  c.var.backend.bankOf(dataNameOf(c, asked));

/** What the caller has done in that exam; nothing is kept of guests. */
export function recordsOf(c: Asked, asked?: unknown): ExamRecords | undefined {
  const { caller } = c.var;
  return caller && examRecords(caller.user, dataNameOf(c, asked));
}

/** The same for endpoints that need a sign-in. */
export const ownRecords = (c: AskedByUser, asked?: unknown): ExamRecords =>
  examRecords(c.var.me, dataNameOf(c, asked));

/**
 * The exam that has a question, card or subtopic. It isn't always the chosen one: a phone may send
 * what was done in it after another phone has changed the exam.
 */
export function homeOf(c: AskedByUser, itemId: string) {
  for (const { dataName } of exams) {
    const bank = bankFor(c, dataName);
    const items = [bank.questionById, bank.cardById, bank.unitById];
    if (items.some((known) => known.has(itemId))) return { bank, records: ownRecords(c, dataName) };
  }
  return undefined;
}

export const nowOf = (c: Asked) => c.var.backend.clock.now();

/** The present moment as text. */
export const momentOf = (c: Asked) => iso(nowOf(c));

/**
 * Minutes from the user's local time to UTC. Requests that don't say are answered by what the last one
 * said.
 */
export function offsetOf({ var: { me } }: { var: { me: User } }, sent: unknown): number {
  const minutes = Number(sent ?? NaN);
  if (Number.isInteger(minutes) && Math.abs(minutes) <= 14 * 60) me.tzOffset = minutes;
  return me.tzOffset;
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
