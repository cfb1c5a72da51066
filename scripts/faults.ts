import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { chromium, type Page } from '@playwright/test';
import { changeStorage } from '../e2e/phone';
import { pauseBetweenTaps } from '../e2e/taps';
import { phone } from '../playwright.config';
import { longDeckRoute } from '../service/data/load';
import { seeded } from '../service/random';
import { startService } from '../service/start';
import { findChromium } from './chromium.mjs';
import { answerQuestions } from './faultyAnswers';
import { playGames } from './faultyGames';
import { writeNotes } from './faultyNotes';
import { organise } from './faultyOrganisers';
import { submitPapers } from './faultyPapers';
import { reviseChapters } from './faultyRevisions';
import { submitTests } from './faultyTests';
import { tickChapters } from './faultyTicks';
import { answerDialogs, countRefusals } from './refusals';
import { seconds } from './run';
import { buildWeb, webRoot } from './webBuild';

const HELP = `npm run faults -- [SEED]

  Answers 500 questions, ticks and revises chapters, submits tests and the week's papers, plays games, writes two
  notes and keeps tasks and habits. Meanwhile the service comes and goes and refuses things at first, and the app is
  ended now and then. After each part, checks that everything has arrived. Takes a quarter of an hour.

  SEED  any text: the same one brings the same faults again. Each run ends by naming its own.`;

/** On a phone the app itself is always there. */
async function serveAppOffline(page: Page) {
  const isApp = ({ pathname }: URL) => !pathname.startsWith('/api/');
  await page.route(isApp, (route) => {
    const { pathname } = new URL(route.request().url());
    const path = join(webRoot, pathname === '/' ? 'index.html' : pathname);
    return existsSync(path) ? route.fulfill({ path }) : route.fulfill({ status: 404 });
  });
}

async function main() {
  const { values, positionals } = parseArgs({
    options: { help: { type: 'boolean' } },
    allowPositionals: true,
  });
  if (values.help) return console.log(HELP);
  const seed = positionals[0] ?? String(Date.now());
  const random = seeded(seed);
  const start = Date.now();
  await buildWeb();
  const service = await startService({ data: 'load', webRoot, oneSessionPerUser: true });
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const context = await browser.newContext({ ...phone, baseURL: service.url });
    const page = await context.newPage();
    // tsx wraps functions in a helper that the page lacks.
    await page.addInitScript('globalThis.__name = (named) => named');
    await pauseBetweenTaps(page);
    await page.request.post('/api/auth/login', { data: service.accounts[0] });
    await page.goto('/');
    await page.getByRole('heading', { name: 'Corvanta' }).first().waitFor();
    await changeStorage(page, { 'onboarding-practice-v1': '1', 'onboarding-test-v1': '1' });
    await serveAppOffline(page);
    const read = await answerDialogs(page);

    const user = Object.values(service.state.users)[0]!;
    const records = user.exams[longDeckRoute.dataName]!;
    const faults = [
      await answerQuestions(page, service, records, random, read),
      await tickChapters(page, service, records, random, read),
      await reviseChapters(page, service, records, read),
      await submitTests(page, service, records, random),
      await submitPapers(page, service, records, random),
      await playGames(page, service, user),
      await writeNotes(page, service, user, random),
      await organise(page, service, user, random, read),
    ];
    console.log(
      `Seed ${seed}, ${seconds(start)}. Refusals: ${JSON.stringify(countRefusals(service))}`,
    );
    process.exitCode = faults.some((count) => count > 0) ? 1 : 0;
  } finally {
    await browser.close();
    await service.stop();
  }
}

main().catch((error: unknown) => {
  console.error(error);
  process.exitCode = 1;
});
