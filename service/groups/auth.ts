import type { Context } from 'hono';
import { deleteCookie, setCookie } from 'hono/cookie';
import { exams } from '../content/exams';
import { cookieOf, guestExam, type Api, type Env } from '../http';
import { readBody, textOf } from '../input';
import { isPassword } from '../passwords';
import { refuse } from '../refusal';
import {
  SESSION_SECONDS,
  callerByCookie,
  endSession,
  issueToken,
  openSession,
  refuseCookie,
} from '../sessions';
import { addUser, findByEmail, type User } from '../state';

const COOKIE = { httpOnly: true, sameSite: 'Lax', path: '/api' } as const;

function signIn(c: Context<Env>, user: User) {
  const { state, clock, oneSessionPerUser } = c.var.backend;
  const { cookie, accessToken } = openSession(state, user, clock.now(), oneSessionPerUser);
  setCookie(c, 'sid', cookie, { ...COOKIE, maxAge: SESSION_SECONDS });
  return c.json({ success: true, user: user.profile, accessToken });
}

export function addAuth(api: Api) {
  api.post('/auth/register', async (c) => {
    const body = await readBody(c);
    const email = textOf(body.email).toLowerCase();
    const password = typeof body.password === 'string' ? body.password : '';
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) refuse(400, 'Enter a valid email.');
    if (password.length < 6) refuse(400, 'Password must be at least 6 characters.');
    const { state } = c.var.backend;
    if (findByEmail(state, email)) refuse(400, 'An account with this email already exists.');

    const dataName = guestExam(c);
    const selectedExam = exams.find((exam) => exam.dataName === dataName);
    const name = textOf(body.name) || email.replace(/@.*/, '');
    return signIn(c, addUser(state, { name, email, password, selectedExam }));
  });

  api.post('/auth/login', async (c) => {
    const body = await readBody(c);
    const user = findByEmail(c.var.backend.state, textOf(body.email).toLowerCase());
    const password = typeof body.password === 'string' ? body.password : '';
    if (!user || !isPassword(password, user.password)) refuse(401, 'Invalid credentials');
    return signIn(c, user);
  });

  api.get('/auth/me', (c) => {
    const { caller, backend } = c.var;
    if (!caller) refuseCookie(backend.state, cookieOf(c));
    const user = caller.user.profile;
    if (caller.byToken) return c.json({ success: true, user });
    const accessToken = issueToken(caller.session, backend.clock.now());
    return c.json({ success: true, user, accessToken });
  });

  api.post('/auth/refresh', (c) => {
    const { state, clock } = c.var.backend;
    const session =
      callerByCookie(state, cookieOf(c), clock.now())?.session ?? refuseCookie(state, cookieOf(c));
    return c.json({ success: true, data: { accessToken: issueToken(session, clock.now()) } });
  });

  api.post('/auth/logout', (c) => {
    const { state, clock } = c.var.backend;
    for (const caller of [c.var.caller, callerByCookie(state, cookieOf(c), clock.now())]) {
      if (caller) endSession(state, caller.session);
    }
    deleteCookie(c, 'sid', COOKIE);
    return c.json({ success: true });
  });
}
