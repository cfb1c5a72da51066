import { createMiddleware } from 'hono/factory';
import { apiPath, type Env } from './http';

const KEPT = 5000;

interface LoggedRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  /** Passwords are left out. */
  body: unknown;
  /** Whether an access token came along; its text is nobody's business. */
  withToken: boolean;
  headers: { ifNoneMatch?: string; appPlatform?: string; guestExamContext?: string };
  /** Absent until it is answered, and for good when the connection was refused. */
  status?: number;
  userId?: string;
}

/** What the app sent, in the order of arrival. */
export function createRequestLog() {
  const entries: LoggedRequest[] = [];
  const middleware = createMiddleware<Env>(async (c, next) => {
    if (c.req.method === 'OPTIONS') return next();
    const entry: LoggedRequest = {
      method: c.req.method,
      path: apiPath(c),
      query: c.req.query(),
      body: undefined,
      withToken: c.req.header('authorization') !== undefined,
      headers: {
        ifNoneMatch: c.req.header('if-none-match'),
        appPlatform: c.req.header('x-app-platform'),
        guestExamContext: c.req.header('x-guest-exam-context'),
      },
    };
    entries.push(entry);
    if (entries.length > KEPT) entries.shift();
    entry.body = readable(await c.req.text());
    await next();
    if (!c.env.outgoing.destroyed) entry.status = c.res.status;
    entry.userId = c.var.caller?.user.profile._id;
  });
  return { entries, middleware };
}

function readable(text: string): unknown {
  try {
    return JSON.parse(text, (key, value: unknown) => (key === 'password' ? undefined : value));
  } catch {
    return text || undefined;
  }
}
