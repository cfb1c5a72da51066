import type { Context } from 'hono';
import { deleteCookie, setCookie } from 'hono/cookie';
import { z } from 'zod';
import { feedback, login, registration } from '../../src/api/shapes/auth';
import { text } from '../../src/api/shapes/common';
import { exams } from '../content/exams';
import { HOUR_MS } from '../days';
import { bankFor, cookieOf, dataNameOf, guestExam, momentOf, nowOf, signedIn } from '../http';
import type { Api, Env } from '../http';
import { digest, newToken } from '../ids';
import { readBody } from '../input';
import { hashPassword, isPassword } from '../passwords';
import { refuse } from '../refusal';
import {
  SESSION_SECONDS,
  callerByCookie,
  endSessions,
  issueToken,
  openSession,
  refuseCookie,
} from '../sessions';
import { addUser, findByEmail, type User } from '../state';

const COOKIE = { httpOnly: true, sameSite: 'Lax', path: '/api' } as const;
const RESET_MS = HOUR_MS;

const emailOf = (typed: string) => typed.trim().toLowerCase();

function checkPassword(password: string) {
  if (password.length < 6) refuse(400, 'Password must be at least 6 characters.');
}

function signIn(c: Context<Env>, user: User) {
  const { state, clock, oneSessionPerUser } = c.var.backend;
  const { cookie, accessToken } = openSession(state, user, clock.now(), oneSessionPerUser);
  setCookie(c, 'sid', cookie, { ...COOKIE, maxAge: SESSION_SECONDS });
  return c.json({ success: true, user: user.profile, accessToken });
}

/** New users study what they had chosen as guests. */
function guestChoice(c: Context<Env>) {
  const dataName = guestExam(c);
  return exams.find((exam) => exam.dataName === dataName);
}

export function addAuth(api: Api) {
  api.post('/auth/register', async (c) => {
    const body = await readBody(c, registration);
    const email = emailOf(body.email);
    if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) refuse(400, 'Enter a valid email.');
    checkPassword(body.password);
    const { state } = c.var.backend;
    if (findByEmail(state, email)) refuse(400, 'An account with this email already exists.');
    const name = body.name.trim() || email.replace(/@.*/, '');
    const user = { name, email, password: body.password, selectedExam: guestChoice(c) };
    return signIn(c, addUser(state, user));
  });

  api.post('/auth/login', async (c) => {
    const { email, password } = await readBody(c, login);
    const user = findByEmail(c.var.backend.state, emailOf(email));
    if (!user || !isPassword(password, user.password)) refuse(401, 'Invalid credentials');
    return signIn(c, user);
  });

  api.post('/auth/google', async (c) => {
    const { credential } = await readBody(c, z.object({ credential: text }));
    // Google can't be asked here: only tokens of this form, which no real one has, are accepted.
    const [, email] = /^test-google:(\S+@\S+\.\S+)$/.exec(emailOf(credential)) ?? [];
    if (!email) refuse(400, 'Google sign-in could not be verified.');
    const { state } = c.var.backend;
    const name = email.replace(/@.*/, '');
    const user = { name, email, password: newToken(), selectedExam: guestChoice(c) };
    return signIn(c, findByEmail(state, email) ?? addUser(state, user));
  });

  api.get('/auth/me', (c) => {
    const { caller, backend } = c.var;
    if (!caller) refuseCookie(backend.state, cookieOf(c));
    const user = caller.user.profile;
    if (caller.byToken) return c.json({ success: true, user });
    return c.json({ success: true, user, accessToken: issueToken(caller.session, nowOf(c)) });
  });

  api.post('/auth/refresh', (c) => {
    const { state } = c.var.backend;
    const session =
      callerByCookie(state, cookieOf(c), nowOf(c))?.session ?? refuseCookie(state, cookieOf(c));
    return c.json({ success: true, data: { accessToken: issueToken(session, nowOf(c)) } });
  });

  api.post('/auth/logout', (c) => {
    const { state } = c.var.backend;
    const callers = [c.var.caller, callerByCookie(state, cookieOf(c), nowOf(c))];
    endSessions(state, (session) => callers.some((caller) => caller?.session === session));
    deleteCookie(c, 'sid', COOKIE);
    return c.json({ success: true });
  });

  api.post('/auth/forgotpassword', async (c) => {
    const { email } = await readBody(c, z.object({ email: text }));
    const { state, print } = c.var.backend;
    const user = findByEmail(state, emailOf(email));
    if (user) {
      const token = newToken();
      const endsAt = nowOf(c) + RESET_MS;
      state.passwordResets[digest(token)] = { userId: user.profile._id, endsAt };
      print(`The token that ${user.profile.email} would get by mail: ${token}`);
    }
    // The same answer for unknown addresses: it doesn't tell who has an account.
    return c.json({ success: true });
  });

  api.put('/auth/passwordreset/:resetToken', async (c) => {
    const { password } = await readBody(c, z.object({ password: text }));
    const { state } = c.var.backend;
    const key = digest(c.req.param('resetToken'));
    const reset = state.passwordResets[key];
    const user = reset && state.users[reset.userId];
    if (!user || reset.endsAt <= nowOf(c)) {
      refuse(400, 'This reset link is invalid or has expired.');
    }
    checkPassword(password);
    delete state.passwordResets[key];
    user.password = hashPassword(password);
    endSessions(state, ({ userId }) => userId === reset.userId);
    return c.json({ success: true });
  });

  api.delete('/auth/account', signedIn, async (c) => {
    const { confirm } = await readBody(c, z.object({ confirm: text.default('') }));
    if (confirm !== 'DELETE') refuse(400, 'Type DELETE to confirm.');
    const { state } = c.var.backend;
    const { users, challenges } = state;
    const { _id } = c.var.me.profile;
    endSessions(state, ({ userId }) => userId === _id);
    delete users[_id];
    // These hold the player's name and result.
    for (const { code, results } of Object.values(challenges)) {
      if (results.some(({ userId }) => userId === _id)) delete challenges[code];
    }
    return c.json({ success: true });
  });

  api.get('/auth/categories', (c) =>
    c.json({ success: true, dataName: dataNameOf(c), categories: bankFor(c).categories }),
  );

  api.post('/feedback', async (c) => {
    c.var.backend.state.feedback.push({ ...(await readBody(c, feedback)), at: momentOf(c) });
    return c.json({ success: true });
  });
}
