import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { ask, createServices, signIn } from '../jest/serviceClient';
import type { Service } from './start';

const MINUTE = 60_000;
const { start, stopAll } = createServices();
afterEach(stopAll);

it('tells each failed sign-in apart and renews tokens by the cookie alone', async () => {
  const service = await start();
  const { token, cookie, user } = await signIn(service);
  const inbox = (sent: Parameters<typeof ask>[2]) => ask(service, '/notifications', sent);

  expect(await inbox({ token })).toMatchObject({ status: 200 });
  expect(await inbox({ cookie })).toMatchObject({
    status: 401,
    message: 'Not authorized, token missing',
  });
  expect(await inbox({ token: 'made-up' })).toMatchObject({
    status: 401,
    message: 'Not authorized',
  });
  const wrong = { email: user.email, password: 'guess' };
  expect(await ask(service, '/auth/login', { body: wrong })).toMatchObject({
    status: 401,
    message: 'Invalid credentials',
  });

  service.clock.advance(11 * MINUTE);
  const next = (await inbox({ token })).headers.get('x-new-access-token') ?? '';
  service.clock.advance(5 * MINUTE);
  expect(await inbox({ token: next })).toMatchObject({ status: 200 });
  expect(await inbox({ token })).toMatchObject({ status: 401, message: 'Access token expired' });
  // Open to guests, yet a stale token is refused there too, so that the app renews it.
  expect(await ask(service, '/quiz/daily/status', { token })).toMatchObject({ status: 401 });
  expect(await ask(service, '/track', { token, body: { events: [] } })).toMatchObject({
    status: 200,
  });

  const renewed = await ask(service, '/auth/refresh', { method: 'POST', cookie });
  expect(await inbox({ token: renewed.data.accessToken })).toMatchObject({ status: 200 });
  expect(await ask(service, '/auth/me', { token, cookie })).toMatchObject({
    user: { _id: user._id },
    accessToken: expect.any(String),
  });

  await ask(service, '/auth/logout', { method: 'POST', cookie });
  expect(await inbox({ token: renewed.data.accessToken })).toMatchObject({ status: 401 });
  expect(await ask(service, '/auth/me', { cookie })).toMatchObject({
    status: 401,
    message: 'Not authorized',
  });
});

it('ends the other sessions of a user when only one is allowed', async () => {
  const service = await start({ oneSessionPerUser: true });
  const first = await signIn(service);
  const second = await signIn(service);
  const replaced = { status: 401, message: 'Your session has been invalidated by a new login' };
  expect(await ask(service, '/notifications', { token: first.token })).toMatchObject(replaced);
  expect(await ask(service, '/auth/me', { cookie: first.cookie })).toMatchObject(replaced);
  expect(await ask(service, '/auth/me', { cookie: second.cookie })).toMatchObject({ status: 200 });
});

it('sets a new password once, by the token that was mailed, and ends every session', async () => {
  const mails: string[] = [];
  const service = await start({ print: (line) => mails.push(line) });
  const { email } = service.accounts[0];
  const { cookie } = await signIn(service);
  await ask(service, '/auth/forgotpassword', { body: { email } });
  const token = mails[0]!.split(' ').at(-1);

  const password = 'second-wind';
  const reset = () =>
    ask(service, `/auth/passwordreset/${token}`, { method: 'PUT', body: { password } });
  expect(await reset()).toMatchObject({ status: 200 });
  expect(await reset()).toMatchObject({ status: 400 });
  expect(await ask(service, '/auth/me', { cookie })).toMatchObject({ status: 401 });
  expect(await ask(service, '/auth/login', { body: { email, password } })).toMatchObject({
    status: 200,
  });
});

it('registers under the exam that the guest had chosen, and only once', async () => {
  const service = await start({ data: 'empty' });
  const guest = '{"exam":"\\u0930\\u093e\\u091c","dataName":"cvn_rajyaseva"}';
  const body = { name: 'Sana', email: ' Sana@Example.com ', password: 'secret-1' };
  const register = (change: object) =>
    ask(service, '/auth/register', {
      body: { ...body, ...change },
      headers: { 'x-guest-exam-context': guest },
    });

  for (const change of [{ email: 'sana' }, { password: 'short' }]) {
    expect(await register(change)).toMatchObject({ status: 400 });
  }
  expect(await register({})).toMatchObject({
    user: { email: 'sana@example.com', selectedExam: { dataName: 'cvn_rajyaseva' } },
  });
  expect(await register({})).toMatchObject({
    status: 400,
    message: 'An account with this email already exists.',
  });
  expect(Object.keys(service.state.users)).toHaveLength(2);
});

it('answers an unchanged GET with 304, readable from another origin', async () => {
  const service = await start();
  const { token } = await signIn(service);
  const origin = 'http://localhost:8081';
  const get = (headers: Record<string, string> = {}) =>
    ask(service, '/notifications', { token, headers: { origin, ...headers } });

  const etag = (await get()).headers.get('etag') ?? '';
  const again = await get({ 'if-none-match': etag });
  expect(again.status).toBe(304);
  expect(again.headers.get('access-control-allow-origin')).toBe(origin);
  expect(again.headers.get('etag')).toBe(etag);

  await ask(service, '/notifications/mark-all-read', { method: 'PUT', token });
  expect(await get({ 'if-none-match': etag })).toMatchObject({ status: 200, unreadCount: 0 });
});

it('pages the inbox and keeps one user from the records of another', async () => {
  const service = await start({ data: 'inbox' });
  const { token } = await signIn(service);
  const page = await ask(service, '/notifications?page=3&limit=20', { token });
  expect(page).toMatchObject({ unreadCount: 12, pagination: { total: 45 } });
  expect(page.data).toHaveLength(5);
  const unread = await ask(service, '/notifications?unreadOnly=true', { token });
  expect(unread.data).toHaveLength(12);

  const body = { email: 'sana@example.com', password: 'secret-1' };
  const stranger = await ask(service, '/auth/register', { body });
  const path = `/notifications/${unread.data[0]._id}/read`;
  const marked = (other: string) => ask(service, path, { method: 'PUT', token: other });
  expect(await marked(stranger.accessToken)).toMatchObject({ status: 404 });
  expect(await marked(token)).toMatchObject({ status: 200 });
  expect(await ask(service, '/notifications/unread-count', { token })).toMatchObject({
    unreadCount: 11,
  });
});

it('keeps ticks per exam and takes back only the tick of the same level', async () => {
  const service = await start({ data: 'inbox' });
  const { token, user } = await signIn(service);
  const toggle = (place: object) =>
    ask(service, '/study-progress/toggle', { token, body: { mainTopic: 'Polity', ...place } });
  const ticks = async () => (await ask(service, '/study-progress', { token })).data;

  await toggle({ level: 'subject' });
  await toggle({ level: 'topic', topic: 'Parliament' });
  await toggle({ level: 'subject' });
  expect(await toggle({ level: 'topic' })).toMatchObject({ status: 400 });
  expect(await ticks()).toMatchObject([{ level: 'topic', topic: 'Parliament', subTopic: null }]);

  const held = service.state.users[user._id]!.profile;
  held.selectedExam = { ...held.selectedExam!, dataName: 'cvn_rajyaseva' };
  expect(await ticks()).toEqual([]);
});

it('goes on after a restart where it stopped, and its file signs nobody in', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'service-'));
  try {
    const stateFile = join(folder, 'state.json');
    const service = await start({ stateFile });
    const { token, cookie, user } = await signIn(service);
    const entry = { flushId: 'a', date: '2026-03-02', seconds: 90, sessions: 1, platform: 'web' };
    const flush = (other: Service) =>
      ask(other, '/app-usage/flush', { token, body: { today: '2026-03-02', entries: [entry] } });
    await flush(service);
    await service.stop();
    await expect(ask(service, '/health')).rejects.toThrow();

    const text = readFileSync(stateFile, 'utf8');
    const secrets = [token, cookie!.replace('sid=', ''), service.accounts[0].password];
    for (const secret of secrets) expect(text).not.toContain(secret);

    const next = await start({ stateFile });
    expect(await ask(next, '/auth/me', { cookie })).toMatchObject({ user: { _id: user._id } });
    // The phone repeats an upload whose answer it missed.
    expect((await flush(next)).summary.totals.today.seconds).toBe(90);
  } finally {
    rmSync(folder, { recursive: true });
  }
});

it('fails as it is told, as often as it is told', async () => {
  const service = await start();
  service.faults.add({ path: '/quiz/*', refuse: true, times: 2 });
  const remove = service.faults.add({ path: '/health', status: 503, message: 'Closed' });
  const status = () => ask(service, '/quiz/daily/status');
  await expect(status()).rejects.toThrow();
  await expect(ask(service, '/quiz/save-attempts-batch', { body: {} })).rejects.toThrow();
  expect(await status()).toMatchObject({ status: 200 });
  expect(await ask(service, '/health')).toMatchObject({ status: 503, message: 'Closed' });
  remove();
  expect(await ask(service, '/health')).toMatchObject({ status: 200 });
  expect(service.requests.map((request) => request.status)).toEqual([
    undefined,
    undefined,
    200,
    503,
    200,
  ]);
});

it('refuses what it cannot read, and unknown addresses, in JSON', async () => {
  const service = await start();
  const { token } = await signIn(service);
  for (const [path, body, status] of [
    ['/app-usage/flush', { today: '2026-02-31', entries: [] }, 400],
    ['/app-usage/flush', { today: '2026-02-28', entries: [{ flushId: 'a' }] }, 400],
    ['/quiz/save-attempts-batch', { attempts: 'none' }, 400],
    ['/quiz/nothing-here', {}, 404],
  ] as const) {
    expect(await ask(service, path, { token, body })).toMatchObject({
      status,
      success: false,
      message: expect.any(String),
    });
  }
});
