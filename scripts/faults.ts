import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { chromium, type Page } from '@playwright/test';
import { changeStorage, openRoute } from '../e2e/phone';
import { phone } from '../playwright.config';
import { longDeckRoute } from '../service/data/load';
import { seeded, type Random } from '../service/random';
import type { Answer } from '../service/rules/answers';
import { startService, type Service } from '../service/start';
import { findChromium } from './chromium.mjs';
import { seconds } from './run';
import { buildWeb, webRoot } from './webBuild';

// Answers 500 questions while the service comes and goes and the app itself is ended now and then,
// right after an answer. Then it looks whether all have arrived.

const QUESTIONS = 500;
const BATCH = '/quiz/save-attempts-batch';
const RESTARTS = 0.03;
/** So many answers can be on their way at once. */
const UNDER_WAY = 12;
/** Longer than the app waits for an answer. */
const TOO_LATE_MS = 21_000;

const between = (random: Random, from: number, to: number) => from + random() * (to - from);

/** Each makes the service worse and gives the way back. */
const outages: Record<string, (service: Service, random: Random) => () => unknown> = {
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

async function disturb(service: Service, random: Random, isOver: () => boolean) {
  const names = Object.keys(outages);
  const counts: Record<string, number> = {};
  while (!isOver()) {
    await wait(between(random, 200, 3000));
    const name = names[Math.floor(random() * names.length)]!;
    counts[name] = (counts[name] ?? 0) + 1;
    const mend = outages[name]!(service, random);
    await wait(between(random, 500, 5000));
    await mend();
  }
  service.faults.clear();
  await service.start();
  return counts;
}

/** On a phone the app itself is always there. */
async function serveAppOffline(page: Page) {
  const isApp = ({ pathname }: URL) => !pathname.startsWith('/api/');
  await page.route(isApp, (route) => {
    const { pathname } = new URL(route.request().url());
    const path = join(webRoot, pathname === '/' ? 'index.html' : pathname);
    return existsSync(path) ? route.fulfill({ path }) : route.fulfill({ status: 404 });
  });
}

interface Given {
  option: number;
  /** The app was ended while this answer may have been on its way. */
  wasCutOff: boolean;
}

async function answerAll(page: Page, random: Random): Promise<Given[]> {
  const given: Given[] = [];
  for (let number = 1; number <= QUESTIONS; number++) {
    await page.getByText(`question ${number}:`).waitFor({ timeout: 90_000 });
    const option = Math.floor(random() * 4);
    const letter = 'ABCD'[option]!;
    await page.getByRole('button', { name: new RegExp(`^${letter}\\s*\\d`) }).click();
    given.push({ option, wasCutOff: false });
    if (random() < RESTARTS) {
      for (const answer of given.slice(-UNDER_WAY)) answer.wasCutOff = true;
      await page.reload();
    }
    if (number < QUESTIONS) {
      await page.getByRole('button', { name: 'Next question' }).click({ timeout: 90_000 });
    }
    await wait(between(random, 0, 400));
  }
  return given;
}

async function waitForQueue(page: Page) {
  const length = () =>
    page.evaluate(() => {
      const queue = localStorage.getItem('corvanta.app\\offline.queue.v1');
      return (JSON.parse(queue ?? '[]') as unknown[]).length;
    });
  console.log(`Waiting for ${await length()} batches in the phone's queue…`);
  while ((await length()) > 0) await wait(500);
}

/** The questions' identifiers, in the order in which they are asked. */
async function readDeck(page: Page): Promise<string[]> {
  const answer = await page.request.post('/api/quiz/questions', {
    data: { id: longDeckRoute.subTopicId },
  });
  const { data } = (await answer.json()) as { data: { subTopicData: { _id: string }[] } };
  return data.subTopicData.map(({ _id }) => _id);
}

/** How often each question could have been answered twice: its first request came, no reply left. */
function lostReplies({ requests }: Service): Map<string, number> {
  const lost = new Map<string, number>();
  for (const { path, status, userId, body } of requests) {
    if (path !== BATCH || status !== undefined || !userId) continue;
    for (const { questionId } of (body as { attempts: { questionId: string }[] }).attempts) {
      lost.set(questionId, (lost.get(questionId) ?? 0) + 1);
    }
  }
  return lost;
}

/** How many of the given answers are missing or stand there too often. */
function compare(
  given: Given[],
  arrived: Answer[],
  questionIds: string[],
  repeatable: ReturnType<typeof lostReplies>,
) {
  let [lost, repeated, wronglyRepeated] = [0, 0, 0];
  for (const [at, { option, wasCutOff }] of given.entries()) {
    const id = questionIds[at]!;
    const own = arrived.filter(({ questionId }) => questionId === id);
    // A reply can also be lost in the app that was ended.
    const mayRepeat = (repeatable.get(id) ?? 0) + Number(wasCutOff);
    if (!own.length || own.some(({ selectedAnswer }) => selectedAnswer !== option)) lost += 1;
    if (own.length > 1) repeated += 1;
    if (own.length > 1 + mayRepeat) wronglyRepeated += 1;
  }
  return { lost, repeated, wronglyRepeated };
}

async function main() {
  const seed = process.argv[2] ?? String(Date.now());
  const random = seeded(seed);
  const start = Date.now();
  await buildWeb();
  const service = await startService({ data: 'load', webRoot });
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const context = await browser.newContext({ ...phone, baseURL: service.url });
    const page = await context.newPage();
    await page.request.post('/api/auth/login', { data: service.accounts[0] });
    await page.goto('/');
    const home = page.getByRole('heading', { name: 'Corvanta' }).first();
    await home.waitFor();
    await changeStorage(page, { 'onboarding-practice-v1': '1' });
    await openRoute(page, 'QuizRunner', longDeckRoute);
    await page.getByText(`/ ${QUESTIONS}`).waitFor();
    await serveAppOffline(page);

    const { answers } = Object.values(service.state.users)[0]!.exams[longDeckRoute.dataName]!;
    const before = answers.length;
    let isOver = false;
    const disturbance = disturb(service, seeded(`${seed} outages`), () => isOver);
    const given = await answerAll(page, random);
    isOver = true;
    const outageCounts = await disturbance;
    await page.getByRole('button', { name: 'Close practice' }).click();
    // Held until the last answers are saved.
    await home.waitFor({ timeout: 90_000 });
    await waitForQueue(page);

    const { lost, repeated, wronglyRepeated } = compare(
      given,
      answers.slice(before),
      await readDeck(page),
      lostReplies(service),
    );
    console.log(`Seed ${seed}, ${seconds(start)}. Outages: ${JSON.stringify(outageCounts)}`);
    console.log(`${given.length} answers given, ${lost} lost or changed on the way.`);
    console.log(`${repeated} arrived again, ${wronglyRepeated} of them without a lost reply.`);
    process.exitCode = lost + wronglyRepeated > 0 ? 1 : 0;
  } finally {
    await browser.close();
    await service.stop();
  }
}

main().catch((error: unknown) => {
  console.error(error);
  process.exitCode = 1;
});
