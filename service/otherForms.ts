import type { Context } from 'hono';
import { createMiddleware } from 'hono/factory';
import type { PerformerRow } from '../src/api/shapes/profile';
import { HOUR_MS, INDIA, iso, MINUTE_MS, startOf } from './days';
import { apiPath, nowOf, type Env } from './http';

// The service that the app is made for belongs to someone else, and may answer in other forms than this
// stand-in. Each row is one of them, as sound as ours. Together they show what the app relies on.

interface OtherForm {
  /** What it is, for `npm run app -- --help`. */
  about: string;
  /** Methods and path, such as "PUT|PATCH /notes/:id"; "*" at the end stands for any rest. Commas part several. */
  asked: string;
  /** In the same way, what keeps the usual answer. */
  except?: string;
  /** Rewrites refusals with this status, in place of successful answers. */
  status?: number;
  /** Gets the usual answer's body; gives what is sent in its place: a body, or a whole answer. */
  answer: (body: any, c: Context<Env>) => unknown;
}

/** They only read, or the app needs what they answer. */
const READ_ANSWERS = [
  'POST /auth/register, POST /auth/login, POST /auth/google, POST /auth/refresh',
  'POST /quiz/questions, POST /quiz/flash-cards-batch, POST /profile/random-questions/:userId',
  'POST /quiz/daily/questions, POST /quiz/daily/periods/questions, POST /quiz/weekly/questions',
  'POST /quiz/games/questions, POST /feed, POST /block-bookmarks/status',
  // The new thing's identifier, whether a paper counts, and when a revision is next due.
  'POST /notes, POST /habits, POST /quiz/games/challenge, POST /quiz/weekly/submit',
  'POST /revision-schedule/complete',
].join(', ');

export const otherForms: OtherForm[] = [
  {
    about: 'changes without a body, also with the status 204',
    asked: 'POST|PUT|PATCH|DELETE /*',
    except: `${READ_ANSWERS}, POST /books/highlights`,
    answer: (_, c) => new Response(null, { status: c.req.method === 'POST' ? 200 : 204 }),
  },
  {
    about: 'a single note as a field of its answer',
    asked: 'GET /notes/:id',
    except: 'GET /notes/tree, GET /notes/search',
    answer: (note) => ({ success: true, note }),
  },
  {
    about: 'a new highlight as a field of its `data`',
    asked: 'POST /books/highlights',
    answer: ({ data }) => ({ success: true, data: { highlight: data } }),
  },
  {
    about: 'ticks and pins that nobody has made yet with the status 404',
    asked: 'GET /study-progress, GET /pins',
    answer: (body) => (body.data.length ? body : new Response(null, { status: 404 })),
  },
  {
    about: 'new accounts with an exam of empty texts in place of the one chosen as a guest',
    asked: 'POST /auth/register',
    answer(body, c) {
      const { profile: user } = c.var.backend.state.users[body.user._id]!;
      user.selectedExam = { country: '', exam: '', language: '', dataName: '' };
      return { ...body, user };
    },
  },
  {
    about: 'an expired token in other words',
    asked: 'GET|POST|PUT|PATCH|DELETE /*',
    status: 401,
    answer: (body) =>
      changeFields(body, (value) => (value === 'Access token expired' ? 'jwt expired' : value)),
  },
  {
    about: "access tokens that don't say when they end",
    asked: 'GET|POST /auth/*',
    answer: (body) =>
      changeFields(body, (value, name) =>
        name === 'accessToken' ? value.split('.').at(-1) : value,
      ),
  },
  {
    about: 'an English exam without its language',
    asked: 'GET|POST /auth/*',
    answer: (body) =>
      changeFields(body, (value, name) =>
        name === 'language' && value === 'English' ? undefined : value,
      ),
  },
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
  {
    about: 'a question that an editor has removed among those to repeat, and counted',
    asked: 'GET /quiz/due-review, GET /quiz/power-check',
    answer({ data, stats, ...body }) {
      const removed = { ...data[0], question: null, meta: null };
      const count = 'dueNow' in stats ? 'dueNow' : 'fading';
      return { ...body, data: [removed, ...data], stats: { ...stats, [count]: stats[count] + 1 } };
    },
  },
  {
    about: 'an empty set of questions with `success: false`',
    asked: 'GET|POST /profile/random-questions/:userId, GET /profile/custom-test/:userId',
    answer: (body) => ({ ...body, success: body.data.returned > 0 }),
  },
  {
    about: 'counts without those that are 0',
    asked:
      'GET /profile/random-question-counts/:userId, GET /quiz/question-counts, GET /profile/stats/:userId',
    answer: (body) => changeFields(body, (value) => (value === 0 ? undefined : value)),
  },
  {
    about: 'the first day in the app as a moment of it',
    asked: 'GET /app-usage/summary',
    answer: (body) =>
      changeFields(body, (value, name) =>
        // Early in India, where it is still the day before in UTC.
        name === 'trackingSince' && value ? iso(startOf(value, INDIA) + HOUR_MS) : value,
      ),
  },
  {
    about: 'null for every empty text, list and record within an answer',
    asked: 'GET /*',
    // What stands at the top of the answer stays.
    answer: (body) =>
      Array.isArray(body)
        ? withNulls(body)
        : Object.fromEntries(Object.entries(body).map(([name, part]) => [name, withNulls(part)])),
  },
  {
    about: 'null for the timetable while it is empty, and for its logs',
    asked: 'GET /timetable, GET /timetable/logs',
    answer: (body) => (body.length ? body : null),
  },
  {
    about: 'empty lists and texts within a record left out',
    asked: 'POST /*',
    // What stands at the top of the answer stays.
    answer: (body) =>
      Object.assign(
        body,
        changeFields(body, (value, name) =>
          // The entries of a list have numbers for names.
          /\D/.test(name) && (value === null || value.length === 0) ? undefined : value,
        ),
      ),
  },
  {
    about: 'the status 400 to requests for more than 120 entries, but for tasks',
    asked: 'GET /*',
    // The planner's week and month are made of 200 tasks.
    except: 'GET /todos',
    answer: (body, c) =>
      Number(c.req.query('limit')) > 120
        ? Response.json({ success: false, message: 'Validation failed.' }, { status: 400 })
        : body,
  },
  {
    about: 'the oldest task of a page first',
    asked: 'GET /todos',
    answer: (body) => ({ ...body, todos: body.todos.reverse() }),
  },
  {
    about: 'past daily quizzes without the place where the next page starts',
    asked: 'GET /quiz/daily/periods',
    answer: ({ data }) => ({ success: true, data: { ...data, nextOffset: undefined } }),
  },
  {
    about:
      'a report that is up to half a minute old (so are its screen and, after a restart, the daily goal)',
    asked: 'GET /report',
    answer(report, c) {
      const { session } = c.var.caller!;
      const kept = reports.get(session) ?? {};
      const last = kept[c.req.url];
      if (last && nowOf(c) - last.at < 30_000) return last.report;
      reports.set(session, { ...kept, [c.req.url]: { at: nowOf(c), report } });
      return report;
    },
  },
  {
    about: 'questions of old papers also counted under a subject',
    asked: 'GET /profile/analytics/:userId',
    answer(body) {
      const rows = body.analytics?.allPerformers?.mainTopics ?? [];
      const subject = rows.find(({ type }: PerformerRow) => type === 'subject');
      for (const paper of rows.filter(({ type }: PerformerRow) => subject && type === 'exam')) {
        for (const count of ['totalAttempted', 'totalCorrect', 'totalQuestions', 'unattempted'])
          subject[count] += paper[count];
      }
      return body;
    },
  },
  {
    about: 'saved games with the day on which they ended',
    asked: 'GET /quiz/games/sessions',
    answer: (body) =>
      changeFields(body, (value) =>
        value?.endedAt ? { ...value, day: value.endedAt.slice(0, 10) } : value,
      ),
  },
];

const reports = new WeakMap<object, Record<string, { at: number; report: unknown }>>();

/** Changes the fields of all records within an answer; undefined leaves a field out. */
const changeFields = (body: unknown, change: (value: any, name: string) => unknown) =>
  JSON.parse(JSON.stringify(body), (name, value) => change(value, name));

/** The entries of a list have numbers for names, and keep their places. */
const withNulls = (part: unknown) =>
  part === undefined
    ? part
    : changeFields(part, (value, name) => (/\D/.test(name) && isEmpty(value) ? null : value));

const isEmpty = (value: unknown) =>
  value === '' || (typeof value === 'object' && value !== null && !Object.keys(value).length);

const MOMENT = /^\d{4}-\d\d-\d\dT[\d:.]+Z$/;
const inIndia = (moment: string) =>
  `${iso(Date.parse(moment) - INDIA * MINUTE_MS).slice(0, 19)}+05:30`;

/** Rewrites answers; every row that fits is used, in the order of the table. */
export const answerInOtherForms = createMiddleware<Env>(async (c, next) => {
  await next();
  if (c.req.method === 'OPTIONS') return;
  if (!c.res.headers.get('content-type')?.includes('json')) return;
  const isOneOf = (list = '') =>
    list.split(', ').some((one) => isAsked(one, c.req.method, apiPath(c)));
  const isMeant = ({ status }: OtherForm) => (status ? c.res.status === status : c.res.ok);
  const rows = otherForms.filter(
    (row) => isMeant(row) && isOneOf(row.asked) && !isOneOf(row.except),
  );
  if (!rows.length) return;
  let body: unknown = await c.res.json();
  for (const { answer } of rows) {
    body = answer(body, c);
    if (body instanceof Response) return void (c.res = body);
  }
  c.res = Response.json(body, c.res);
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
