import { inOneTab } from './inOneTab.web';

/** Grants no lock until a request is aborted, as Chromium may after the last holder has left its page. */
function stuckLocks() {
  let isStuck = true;
  return {
    request: (_name: string, { signal }: { signal: AbortSignal }, run: () => Promise<void>) =>
      new Promise((resolve, reject) => {
        signal.addEventListener('abort', () => {
          isStuck = false;
          reject(signal.reason as Error);
        });
        if (!isStuck) resolve(run());
      }),
  };
}

test('a tab that the browser forgets to let in asks again', async () => {
  jest.useFakeTimers();
  Object.assign(globalThis, { navigator: { locks: stuckLocks() } });
  const task = jest.fn(async () => {});
  const first = inOneTab(task);
  await jest.advanceTimersByTimeAsync(5_000);
  await first;
  expect(task).not.toHaveBeenCalled();
  const second = inOneTab(task);
  await jest.advanceTimersByTimeAsync(200);
  await second;
  expect(task).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
