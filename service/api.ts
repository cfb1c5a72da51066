import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { createMiddleware } from 'hono/factory';
import type { Faults } from './faults';
import { addAppUsage } from './groups/appUsage';
import { addArena } from './groups/arena';
import { addAuth } from './groups/auth';
import { addBookmarks } from './groups/bookmarks';
import { addBooks } from './groups/books';
import { addBoxes } from './groups/boxes';
import { addBrain } from './groups/brain';
import { addCountdowns } from './groups/countdowns';
import { addDailyQuiz } from './groups/dailyQuiz';
import { addEbooks } from './groups/ebooks';
import { addFeed } from './groups/feed';
import { addFocus } from './groups/focus';
import { addHabits } from './groups/habits';
import { addNotes } from './groups/notes';
import { addNotifications } from './groups/notifications';
import { addPins } from './groups/pins';
import { addProfile } from './groups/profile';
import { addQuiz } from './groups/quiz';
import { addQuotes } from './groups/quotes';
import { addReport } from './groups/report';
import { addReview } from './groups/review';
import { addRevisionSchedule } from './groups/revisionSchedule';
import { addSearch } from './groups/search';
import { addSixMonths } from './groups/sixMonths';
import { addStickyNotes } from './groups/stickyNotes';
import { addStudyProgress } from './groups/studyProgress';
import { addSyllabusPlan } from './groups/syllabusPlan';
import { addTelemetry } from './groups/telemetry';
import { addTimetable } from './groups/timetable';
import { addTodos } from './groups/todos';
import { addWeeklyTest } from './groups/weeklyTest';
import { apiPath, identify, type Backend, type Env } from './http';
import { digest } from './ids';
import { answerInOtherForms } from './otherForms';
import { Refusal } from './refusal';
import type { createRequestLog } from './requestLog';

const GROUPS = [
  addAppUsage,
  addArena,
  addAuth,
  addBookmarks,
  addBooks,
  addBoxes,
  addBrain,
  addCountdowns,
  addDailyQuiz,
  addEbooks,
  addFeed,
  addFocus,
  addHabits,
  addNotes,
  addNotifications,
  addPins,
  addProfile,
  addQuiz,
  addQuotes,
  addReport,
  addReview,
  addRevisionSchedule,
  addSearch,
  addSixMonths,
  addStickyNotes,
  addStudyProgress,
  addSyllabusPlan,
  addTelemetry,
  addTimetable,
  addTodos,
  addWeeklyTest,
];

interface Parts {
  backend: Backend;
  faults: Faults;
  requests: ReturnType<typeof createRequestLog>;
  /** Called after each request that may have changed the state. */
  changed: () => void;
}

export function createApp({ backend, faults, requests, changed }: Parts) {
  const app = new Hono<Env>();
  app.onError((error, c) => {
    if (error instanceof Refusal) {
      return c.json({ success: false, message: error.message }, error.status);
    }
    console.error(`${c.req.method} ${c.req.path} failed`, error);
    return c.json({ success: false, message: 'The service failed.' }, 500);
  });

  const api = app.basePath('/api');
  api.use(
    cors({
      origin: (origin) => origin,
      credentials: true,
      allowMethods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
      allowHeaders: [
        'authorization',
        'content-type',
        'if-none-match',
        'cache-control',
        'x-app-platform',
        'x-guest-exam-context',
      ],
      exposeHeaders: ['date', 'etag', 'x-new-access-token'],
    }),
    requests.middleware,
    conditionalGet,
    faults.middleware,
  );
  if (backend.hasOtherForms) api.use(answerInOtherForms);
  api.get('/health', (c) => c.json({ success: true }));
  api.use(async (c, next) => {
    c.set('backend', backend);
    await next();
    c.header('date', new Date(backend.clock.now()).toUTCString());
    if (c.req.method !== 'GET') changed();
  }, identify);
  for (const addGroup of GROUPS) addGroup(api);
  api.all('*', (c) => c.json({ success: false, message: 'There is no such address.' }, 404));
  return app;
}

/** Answers 304 when the app already holds the same answer. */
const conditionalGet = createMiddleware<Env>(async (c, next) => {
  await next();
  if (c.req.method !== 'GET') return;
  c.header('Cache-Control', 'no-store');
  // That one carries a token, so nobody may keep it.
  if (!c.res.ok || apiPath(c) === '/auth/me') return;
  const etag = `"${digest(await c.res.clone().text())}"`;
  c.header('ETag', etag);
  if (c.req.header('if-none-match') === etag) c.res = new Response(null, { status: 304 });
});
