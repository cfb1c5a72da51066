import type { Context } from 'hono';
import { createMiddleware } from 'hono/factory';
import { INDIA, iso, MINUTE_MS } from './days';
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

export const otherForms: OtherForm[] = [
  {
    about: 'the start and the end of a test as texts',
    asked: 'GET /profile/test-history/:userId',
    answer: (body) =>
      changeFields(body, (value, name) =>
        /^test(Start|End)Time$/.test(name) ? iso(value) : value,
      ),
  },
  {
    about: 'games in the report at the moment of saving',
    asked: 'GET /report',
    answer: (body) =>
      changeFields(body, (value) =>
        value?.kind === 'game' ? { ...value, at: iso(Date.parse(value.at) + 3_000) } : value,
      ),
  },
  {
    about: 'moments in another zone, without milliseconds',
    asked: 'GET /*',
    // A reminder stays as the app has sent it.
    except: 'GET /sticky-notes',
    answer: (body) =>
      changeFields(body, (value, name) => {
        if (name === 'dueDate' && value) return `${value.slice(0, 10)}T00:00:00+05:30`;
        return MOMENT.test(value) ? inIndia(value) : value;
      }),
  },
  {
    about: 'several spaces in a name as one, and the days of a block by the alphabet',
    asked:
      'GET /todos, GET /habits, GET /countdowns, GET /focus/countdowns, GET /timetable, GET /sticky-notes, GET /notes/tree',
    answer: (body) =>
      changeFields(body, (value, name) => {
        if (name === 'days') return value.sort();
        return ['text', 'title', 'label', 'name'].includes(name)
          ? value.replace(/ +/g, ' ')
          : value;
      }),
  },
  {
    about: 'the weekly progress without the running week',
    asked: 'GET /quiz/weekly/progress',
    answer: ({ data }) => ({ success: true, data: { ...data, series: data.series.slice(0, -1) } }),
  },
  {
    about: 'reported problems under other names',
    asked: 'GET /queries/my-queries',
    answer: ({ data }) => ({
      queries: data.map(({ questionId, query, ...more }: Record<string, string>) => ({
        ...more,
        message: query,
        question: { _id: questionId },
      })),
    }),
  },
];

/** Changes the fields of all records within an answer. */
const changeFields = (body: unknown, change: (value: any, name: string) => unknown) =>
  JSON.parse(JSON.stringify(body), (name, value) => change(value, name));

const MOMENT = /^\d{4}-\d\d-\d\dT[\d:.]+Z$/;
const inIndia = (moment: string) =>
  `${iso(Date.parse(moment) - INDIA * MINUTE_MS).slice(0, 19)}+05:30`;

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
