import { fakeAppState } from './appState';

/**
 * Lets the app sleep while it isn't in front, as a phone does: neither timers nor answers reach it. On return, overdue
 * timers run first. Call it once Jest's timers are in place; `fetch` and timers that were taken before stay awake.
 */
export function sleepyPhone() {
  const setAppState = fakeAppState();
  const { setTimeout: start, clearTimeout: stop, fetch: ask } = globalThis;
  let isAsleep = false;
  const timers = new Map<unknown, () => void>();
  const answers: (() => void)[] = [];

  globalThis.setTimeout = ((run: (...args: unknown[]) => void, ms?: number, ...args: unknown[]) => {
    const timer = start(() => {
      if (isAsleep) timers.set(timer, () => run(...args));
      else run(...args);
    }, ms);
    return timer;
  }) as typeof start;
  globalThis.clearTimeout = ((timer: ReturnType<typeof start>) => {
    timers.delete(timer);
    stop(timer);
  }) as typeof stop;
  globalThis.fetch = (...request) =>
    ask(...request).finally(() => isAsleep && new Promise<void>((read) => answers.push(read)));

  return {
    /** Gives Jest its timers back. */
    end: () => Object.assign(globalThis, { setTimeout: start, clearTimeout: stop, fetch: ask }),
    leave(): void {
      setAppState('background');
      isAsleep = true;
    },
    async comeBack(): Promise<void> {
      isAsleep = false;
      setAppState('active');
      for (const [timer, run] of timers) {
        // A timer may clear the next one.
        if (timers.delete(timer)) run();
        await Promise.resolve();
      }
      for (const read of answers.splice(0)) read();
    },
  };
}
