import { sleepyPhone } from '../../jest/sleepyPhone';
import { withTimeout } from './timeout';

test('an answer that came while the app was left is read on return', async () => {
  jest.useFakeTimers();
  const { setTimeout } = globalThis;
  globalThis.fetch = () =>
    new Promise((resolve) => setTimeout(() => resolve(new Response()), 3_000));
  const phone = sleepyPhone();
  const wasAborted = withTimeout(8_000, async (signal) => {
    await fetch('');
    return signal.aborted;
  });
  phone.leave();
  await jest.advanceTimersByTimeAsync(60_000);
  await phone.comeBack();
  expect(await wasAborted).toBe(false);
  expect(jest.getTimerCount()).toBe(0);
  phone.end();
  jest.useRealTimers();
});
