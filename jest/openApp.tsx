import { setTimeout as pause } from 'node:timers/promises';
import type { ReactNode } from 'react';
import type { Service } from '../service/start';
import { createPhoneFetch } from './phoneFetch';

type Account = { email: string; password: string };
export type App = Awaited<ReturnType<ReturnType<typeof createPhone>['open']>>;

/** A clock that can be hurried, but goes by itself too: the service runs by the same one. */
const fakeTimers = (now: number) =>
  jest.useFakeTimers({
    now,
    doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'],
    advanceTimers: true,
  });

/** Takes the last run's screens away: drawn again later, they would load modules of the next run. */
let closeScreens = () => Promise.resolve();

/**
 * A phone of its own that talks to a real service. Each opening of the app is a new run, which knows
 * of the last one only what the phone has stored.
 */
export function createPhone(service: Service) {
  const send = createPhoneFetch(service);
  let endedAt = 0;
  let stored: (readonly [key: string, text: string])[] = [];

  const signIn = ({ email, password }: Account = service.accounts[0]) =>
    send('http://phone/api/auth/login', {
      method: 'POST',
      body: JSON.stringify({ email, password }),
    });

  async function open() {
    await closeScreens();
    const run = { isOver: false };
    jest.resetModules();
    const screens = await import('@testing-library/react-native/pure');
    closeScreens = screens.cleanupAsync;
    // It has just replaced the timers by its own. The last run's go with them.
    // The service's clock mustn't be set back: it would leave the last run's answers out of its lists.
    fakeTimers(Math.max(Date.now(), endedAt));
    // Answers arrive when they do: React needn't be told that something is about to change.
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
    const { storage } = await import('../src/core/kv');
    for (const [key, text] of stored) storage.set(key, text);
    const { authApi } = await import('../src/api/authApi');
    const { createStore } = await import('../src/app/store');
    const { startStore } = await import('../src/app/startStore');
    const { signInFromAnswer } = await import('../src/features/account/signIn/signInAnswer');
    const { Provider } = await import('react-redux');
    // Once the system has ended the app, nobody is there to ask, or for an answer. Set only now: Expo, which the store
    // imports, brings a `fetch` of its own.
    globalThis.fetch = (...request) =>
      new Promise((resolve, reject) => {
        if (run.isOver) return;
        send(...request).then(
          (answer) => run.isOver || resolve(answer),
          (error: unknown) => run.isOver || reject(error as Error),
        );
      });
    const store = createStore();
    startStore(store);
    const wrapper = ({ children }: { children: ReactNode }) => (
      <Provider store={store}>{children}</Provider>
    );

    /** Asks the service who is signed in, as every start of the app does. */
    const whoAmI = () =>
      store.dispatch(
        authApi.endpoints.getCurrentUser.initiate(undefined, {
          forceRefetch: true,
          subscribe: false,
        }),
      );

    return {
      store,
      ...screens,
      wrapper,
      whoAmI,
      async signIn({ email, password }: Account = service.accounts[0]) {
        const { initiate } = authApi.endpoints.loginUser;
        const answer = await store.dispatch(initiate({ email, password })).unwrap();
        signInFromAnswer(answer as object, store.dispatch);
      },
      /** As the system does it: without a word, whatever is on its way. */
      end() {
        run.isOver = true;
        endedAt = Date.now();
        stored = storage.getAllKeys().map((key) => [key, storage.getString(key)!] as const);
        jest.useRealTimers();
      },
    };
  }

  return { signIn, open };
}

/** Lets the app's clock run, with time for real requests in between. */
export async function until(isSo: () => boolean) {
  for (let i = 0; i < 2000 && !isSo(); i++) {
    await jest.advanceTimersByTimeAsync(100);
    await pause(2);
  }
  expect(isSo()).toBe(true);
}
