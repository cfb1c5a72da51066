/*
 * Takes the service down and up again under a running app and checks what the phone shows, queues
 * and finally sends. Each test writes through the app's own request layer, then compares the
 * answers with the service's request log or its stored ticks. The phone outlives an app, so ending
 * one and opening the next on it stands for a restart, and the queue has to survive that.
 */
import { createPhone, until } from '../../jest/openApp';
import { civilServices, rajyaseva } from '../../service/content/exams';
import { startService, type Service } from '../../service/start';
import type { ExamContext } from '../core/examScope';

let service: Service;
let phone: ReturnType<typeof createPhone>;
let app: Awaited<ReturnType<typeof openApp>>;

/**
 * Can be called again after end(): the phone stays the same, while the returned helpers are bound
 * to the store of the new opening. A helper taken from an earlier opening would still act on the
 * ended app.
 */
async function openApp() {
  const { store, whoAmI, end } = await phone.open();
  const { baseApi } = await import('../core/requests/baseApi');
  const { dailyQuizApi } = await import('../api/dailyQuizApi');
  const { isOnline } = await import('../core/offline/connectivity');
  const { getQueueLength, readAll } = await import('../core/offline/queueStore');
  const { profileApi } = await import('../api/profileApi');
  const { resetContent } = await import('../core/contentReset');
  // Plain endpoints on the shared baseApi, so the test can post to a path of its choice and still
  // pass through the same base query as the app's own requests.
  const progressApi = baseApi.injectEndpoints({
    endpoints: (build) => ({
      readTicks: build.query<{ data: unknown[] }, void>({ query: () => '/study-progress' }),
      write: build.mutation<{ queuedOffline?: true }, { url: string; body: object }>({
        query: ({ url, body }) => ({ url, method: 'POST', body }),
      }),
    }),
  });
  // A forced read asks again instead of answering from the cache, and without a subscription it
  // leaves nothing behind that later invalidations would refetch.
  const fresh = { forceRefetch: true, subscribe: false };
  return {
    whoAmI,
    end,
    isOnline,
    getQueueLength,
    readAll,
    dataName: () => store.getState().auth.user?.selectedExam?.dataName,
    /** Chooses an exam as the exam picker does. */
    async choose(exam: ExamContext) {
      // The service has to know the new exam before the reset, since content read again after it
      // should belong to that exam.
      await store.dispatch(profileApi.endpoints.updateExamContext.initiate(exam));
      resetContent(store.dispatch);
    },
    readQuiz: () =>
      store.dispatch(dailyQuizApi.endpoints.getDailyQuizStatus.initiate(undefined, fresh)),
    readTicks: () => store.dispatch(progressApi.endpoints.readTicks.initiate(undefined, fresh)),
    write: (url: string, body: object) =>
      store.dispatch(progressApi.endpoints.write.initiate({ url, body })),
  };
}

beforeEach(async () => {
  service = await startService({ data: 'inbox' });
  phone = createPhone(service);
  await phone.signIn();
  app = await openApp();
  await app.whoAmI();
});

afterEach(async () => {
  app.end();
  await service.stop();
});

const TOGGLE = '/study-progress/toggle';
const SAVE = '/quiz/save-attempts-batch';
const subject = (mainTopic: string) => ({ level: 'subject', mainTopic });
async function readAll() {
  // The copy on the phone was stored some milliseconds after the answer was read.
  const { answeredAt, ...quiz } = (await app.readQuiz()).data!;
  expect(answeredAt).toBeGreaterThan(0);
  return [quiz, (await app.readTicks()).data];
}

test.each([
  ['stays open', false],
  ['is closed and opened again', true],
])(
  'the service goes away and the app %s: content is still there, and each write arrives once',
  async (_, isClosed) => {
    // Ticked while the service is up, so there is content to lose and a tick that a later toggle
    // can take away.
    await app.write(TOGGLE, subject('Polity'));
    const known = await readAll();
    expect(known[1]).toMatchObject({ data: [subject('Polity')] });

    await service.stop();
    // Marks where the log stood, so the first Polity toggle is not counted among the queued
    // writes.
    const sentBefore = service.requests.length;
    const writes: [url: string, body: object][] = [
      [TOGGLE, subject('History')],
      [SAVE, { attempts: [{ questionId: 'q1' }] }],
      [TOGGLE, subject('Polity')],
    ];
    for (const write of writes) {
      expect((await app.write(...write)).data).toEqual({ success: true, queuedOffline: true });
    }
    await until(() => !app.isOnline());
    if (isClosed) {
      app.end();
      app = await openApp();
    }
    // known dates from before the outage, so equality also means that the waiting toggles do not
    // show in this reading.
    expect(await readAll()).toEqual(known);
    expect(app.getQueueLength()).toBe(3);

    await service.start();
    await until(() => app.getQueueLength() === 0);
    // Attempts that failed are left out, but a write accepted twice would make this list longer
    // than writes and fail the comparison.
    const taken = service.requests
      .slice(sentBefore)
      .filter(({ path, status }) => [TOGGLE, SAVE].includes(path) && status === 200);
    expect(taken.map(({ path, body }) => [path, body])).toEqual(writes);
    // Polity was ticked before the outage and toggled once in the queue, so it is off again;
    // History was toggled once and remains.
    expect((await app.readTicks()).data).toMatchObject({ data: [subject('History')] });
  },
);

test('what was done without a connection waits for its exam, if another phone has chosen one meanwhile', async () => {
  const [user] = Object.values(service.state.users);
  // Reads the service's own state, by exam; an exam without stored ticks counts as an empty list.
  const ticks = ({ dataName }: ExamContext) =>
    (user!.exams[dataName]?.ticks ?? []).map(({ mainTopic }) => mainTopic);
  await service.stop();
  await app.write(TOGGLE, subject('History'));
  // The restart falls between the two writes, so the queue holds one from an earlier run and one
  // from this run.
  app.end();
  app = await openApp();
  await app.write(TOGGLE, subject('Polity'));
  await until(() => !app.isOnline());

  // Changed directly in the service's state while it is down, so the phone can learn of it only
  // after the connection returns.
  user!.profile.selectedExam = rajyaseva;
  await service.start();
  await until(() => app.dataName() === rajyaseva.dataName);
  await app.write(TOGGLE, subject('इतिहास'));
  // The new exam's write has gone through, while the two older ones still wait and have not been
  // booked under the wrong exam.
  expect(app.readAll()).toHaveLength(2);
  expect([ticks(civilServices), ticks(rajyaseva)]).toEqual([[], ['इतिहास']]);

  await app.choose(civilServices);
  await until(() => app.readAll().length === 0);
  expect([ticks(civilServices), ticks(rajyaseva)]).toEqual([['History', 'Polity'], ['इतिहास']]);
});

test('a write does not overtake one that waits', async () => {
  // Only the first toggle is refused, so it is queued although the service is running. The second
  // is answered without queuedOffline, and the order of the ticks shows that the waiting one was
  // sent before it.
  service.faults.add({ path: TOGGLE, refuse: true, times: 1 });
  const [first, second] = [subject('History'), subject('Polity')];
  expect((await app.write(TOGGLE, first)).data).toEqual({ success: true, queuedOffline: true });
  expect((await app.write(TOGGLE, second)).data).toEqual({ success: true });
  expect((await app.readTicks()).data).toMatchObject({ data: [first, second] });
});
