import { setTimeout as pause } from 'node:timers/promises';
import { createPhoneFetch } from '../../jest/phoneFetch';
import { startService, type Service } from '../../service/start';

let service: Service;

type App = Awaited<ReturnType<typeof openApp>>;
let app: App;

/** A new run of the app, which knows of the last one only what the phone has stored. */
async function openApp(stored: [key: string, text: string][] = []) {
  jest.resetModules();
  const { storage } = await import('../core/kv');
  for (const [key, value] of stored) storage.set(key, value);
  const { baseApi } = await import('../core/requests/baseApi');
  const { authApi } = await import('../api/authApi');
  const { quizApi } = await import('../api/quizApi');
  const { isOnline } = await import('../core/offline/connectivity');
  const { getQueueLength } = await import('../core/offline/writeQueue');
  const { createStore } = await import('./store');
  const { startStore } = await import('./startStore');

  const progressApi = baseApi.injectEndpoints({
    endpoints: (build) => ({
      readTicks: build.query<{ data: unknown[] }, void>({ query: () => '/study-progress' }),
      write: build.mutation<{ queuedOffline?: true }, { url: string; body: object }>({
        query: ({ url, body }) => ({ url, method: 'POST', body }),
      }),
    }),
  });
  const store = createStore();
  startStore(store);
  const fresh = { forceRefetch: true, subscribe: false };
  return {
    isOnline,
    getQueueLength,
    whoAmI: () => store.dispatch(authApi.endpoints.getCurrentUser.initiate(undefined, fresh)),
    readQuiz: () => store.dispatch(quizApi.endpoints.getDailyQuizStatus.initiate(undefined, fresh)),
    readTicks: () => store.dispatch(progressApi.endpoints.readTicks.initiate(undefined, fresh)),
    write: (url: string, body: object) =>
      store.dispatch(progressApi.endpoints.write.initiate({ url, body })),
    close() {
      store.dispatch(baseApi.util.resetApiState());
      jest.clearAllTimers();
      return storage.getAllKeys().map((key): [string, string] => [key, storage.getString(key)!]);
    },
  };
}

/** Lets the app's clock run, with time for real requests in between. */
async function until(isSo: () => boolean) {
  for (let i = 0; i < 500 && !isSo(); i++) {
    await jest.advanceTimersByTimeAsync(100);
    await pause(2);
  }
  expect(isSo()).toBe(true);
}

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  service = await startService({ data: 'inbox' });
  globalThis.fetch = createPhoneFetch(service);
  const { email, password } = service.accounts[0];
  await fetch('http://phone/api/auth/login', {
    method: 'POST',
    body: JSON.stringify({ email, password }),
  });
  app = await openApp();
  await app.whoAmI();
});

afterEach(async () => {
  app.close();
  jest.useRealTimers();
  await service.stop();
});

const TOGGLE = '/study-progress/toggle';
const SAVE = '/quiz/save-attempts-batch';
const subject = (mainTopic: string) => ({ level: 'subject', mainTopic });
const readAll = async () => [(await app.readQuiz()).data, (await app.readTicks()).data];

test.each([
  ['stays open', false],
  ['is closed and opened again', true],
])(
  'the service goes away and the app %s: content is still there, and each write arrives once',
  async (_, isClosed) => {
    await app.write(TOGGLE, subject('Polity'));
    const known = await readAll();
    expect(known[1]).toMatchObject({ data: [subject('Polity')] });

    await service.stop();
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
    if (isClosed) app = await openApp(app.close());
    expect(await readAll()).toEqual(known);
    expect(app.getQueueLength()).toBe(3);

    await service.start();
    await until(() => app.getQueueLength() === 0);
    const taken = service.requests
      .slice(sentBefore)
      .filter(({ path, status }) => [TOGGLE, SAVE].includes(path) && status === 200);
    expect(taken.map(({ path, body }) => [path, body])).toEqual(writes);
    expect((await app.readTicks()).data).toMatchObject({ data: [subject('History')] });
  },
);

test('a write does not overtake one that waits', async () => {
  service.faults.add({ path: TOGGLE, refuse: true, times: 1 });
  const [first, second] = [subject('History'), subject('Polity')];
  expect((await app.write(TOGGLE, first)).data).toEqual({ success: true, queuedOffline: true });
  expect((await app.write(TOGGLE, second)).data).toEqual({ success: true });
  expect((await app.readTicks()).data).toMatchObject({ data: [first, second] });
});
