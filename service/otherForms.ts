import type { Context } from 'hono';
import { createMiddleware } from 'hono/factory';
import { apiPath, type Env } from './http';

// The service that the app is made for belongs to someone else, and may answer in other forms than this
// stand-in. Each row is one of them, as sound as ours. Together they show what the app relies on.

interface OtherForm {
  /** What it is, for `npm run app -- --help`. */
  about: string;
  /** Methods and path, such as "PUT|PATCH /notes/:id"; "*" at the end stands for any rest. Commas part several. */
  asked: string;
  /** In the same way, what keeps the usual answer. */
  except?: string;
  /** Gets the usual answer's body; gives what is sent in its place: a body, or a whole answer. */
  answer: (body: any, c: Context<Env>) => unknown;
}

export const otherForms: OtherForm[] = [];

/** Rewrites successful answers; every row that fits is used, in the order of the table. */
export const answerInOtherForms = createMiddleware<Env>(async (c, next) => {
  await next();
  if (c.req.method === 'OPTIONS' || !c.res.ok) return;
  const isOneOf = (list = '') =>
    list.split(', ').some((one) => isAsked(one, c.req.method, apiPath(c)));
  const rows = otherForms.filter(({ asked, except }) => isOneOf(asked) && !isOneOf(except));
  for (const { answer } of rows) {
    if (!c.res.headers.get('content-type')?.includes('json')) return;
    const changed = answer(await c.res.clone().json(), c);
    const { headers } = c.res;
    c.res = changed instanceof Response ? changed : Response.json(changed, c.res);
    // A whole new answer still brings the date and the next access token.
    for (const [name, value] of headers) {
      if (!/^content-/.test(name) && !c.res.headers.has(name)) c.res.headers.set(name, value);
    }
  }
});

function isAsked(asked: string, method: string, path: string): boolean {
  const [methods = '', pattern = ''] = asked.split(' ');
  if (!methods.split('|').includes(method)) return false;
  const parts = pattern.split('/');
  const given = path.split('/');
  const isAnyRest = parts.at(-1) === '*';
  if (isAnyRest ? given.length < parts.length : given.length !== parts.length) return false;
  return parts.every((part, at) => part === '*' || part.startsWith(':') || part === given[at]);
}
