import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from '@playwright/test';
import type { Random } from '../service/random';
import type { Service } from '../service/start';

export const BATCH = '/quiz/save-attempts-batch';
/** Longer than the app waits for an answer. */
const TOO_LATE_MS = 21_000;

export const between = (random: Random, from: number, to: number) => from + random() * (to - from);

/** Each makes the service worse and gives the way back. */
const kinds: Record<string, (service: Service, random: Random) => () => unknown> = {
  'broken connections': ({ faults }) => faults.add({ path: '*', refuse: true }),
  'a gateway without a service': ({ faults }) => faults.add({ path: '*', status: 503 }),
  'slow answers': ({ faults }, random) =>
    faults.add({ path: '*', delayMs: between(random, 500, 4000) }),
  'answers that come too late': ({ faults }) =>
    faults.add({ path: BATCH, delayMs: TOO_LATE_MS, times: 1 }),
  'a stopped service': (service) => {
    void service.stop();
    return () => service.start();
  },
  'a quick restart': (service) => {
    void service.stop().then(() => service.start());
    return () => {};
  },
};

export type Outages = ReturnType<typeof createOutages>;

/** One outage after the other, with pauses in between, until it is ended. */
export function createOutages(service: Service, random: Random) {
  const counts: Record<string, number> = {};
  let isOver = false;
  let pause = Promise.resolve();
  let current = Promise.resolve();

  async function strike() {
    const names = Object.keys(kinds);
    const name = names[Math.floor(random() * names.length)]!;
    counts[name] = (counts[name] ?? 0) + 1;
    const mend = kinds[name]!(service, random);
    await wait(between(random, 500, 5000));
    await mend();
  }

  async function run() {
    while (!isOver) {
      await wait(between(random, 200, 3000));
      await pause;
      current = strike();
      await current;
    }
  }
  const running = run();

  async function mendAll() {
    await current;
    service.faults.clear();
    await service.start();
  }

  return {
    /** For what needs the service itself. */
    async pauseFor(task: () => Promise<void>) {
      let goOn = () => {};
      pause = new Promise((resolve) => (goOn = resolve));
      await mendAll();
      await task();
      goOn();
    },
    /** How often each kind has struck. */
    async end() {
      isOver = true;
      await running;
      await mendAll();
      return counts;
    },
  };
}

/** What is to be sent: the queue, what is held beside it, and the texts of notes. */
const WAITING = /offline\.queue\.v1|pl-unsent-writes-v1|pl-note-texts-v1/;

/** The writes that the phone holds, as texts. */
export async function readWaiting(page: Page): Promise<string[]> {
  const stored = await page.evaluate(() => Object.entries({ ...localStorage }));
  return (stored as [string, string][])
    .filter(([key, text]) => WAITING.test(key) && text !== '[]')
    .map(([, text]) => text);
}

/**
 * Until the phone holds no write any more. One that was refused would wait ever longer: people tap the
 * notice, if it is there.
 */
export async function waitUntilSent(page: Page) {
  const notice = page.getByRole('button', { name: /waiting — tap to sync$/ });
  while ((await readWaiting(page)).length) await notice.click({ timeout: 500 }).catch(() => {});
}
