/*
 * Measures what everyday steps cost over a slow connection: a start, two returns after half an
 * hour and a minute of writing in a note. Each build runs the same steps against its own service,
 * line and page, so two builds can run side by side without sharing data or bandwidth. Every step
 * is an action together with a sign that its content has arrived. The results keep the order of
 * the steps, by which the printed table puts the builds beside each other.
 */
import { setTimeout as wait } from 'node:timers/promises';
import type { Browser, Page } from '@playwright/test';
import { askAs } from '../../e2e/organisers';
import { changeStorage, openRoute, setInFront } from '../../e2e/phone';
import { openToday } from '../../e2e/today';
import { phone } from '../../playwright.config';
import { civilServices } from '../../service/content/exams';
import { startService } from '../../service/start';
import { webRoot } from '../webBuild';
import { openSlowLine } from './slowLine';

/** The access token lasts for half of it. */
const BREAK_MS = 30 * 60_000;
const WRITING_MS = 60_000;
const SENTENCE = 'जिल्ह्यात चाळीस विहिरी होत्या आणि वर्षाच्या शेवटी बेचाळीस झाल्या.';
const TWO_PAGES = `<p>${SENTENCE}</p>`.repeat(45);
const LAST_WORD = 'समाप्त';

/**
 * The same text can also stand in a screen that is hidden. Without the filter the first match
 * could be that one, and the wait would not end.
 */
const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).first();

async function write(page: Page) {
  // The time is checked only between sentences, so one begun just before the minute is up is still
  // typed to its end.
  for (const end = Date.now() + WRITING_MS; Date.now() < end;) {
    await page.keyboard.type(SENTENCE, { delay: 200 });
    await wait(1_500);
  }
  // Marks the end of the writing. It must not occur in the sentence above, or the note would seem
  // saved too early.
  await page.keyboard.type(LAST_WORD);
}

async function measureBuild(browser: Browser, folder: string) {
  const service = await startService({ data: 'day', webRoot: folder });
  const line = await openSlowLine(service.url);
  // Only the line is slow: what the processor takes would blur the figures.
  const page = await browser.newPage({ ...phone, baseURL: line.url });
  const costs: Record<string, Awaited<ReturnType<typeof line.measure>>> = {};
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  // The line has to be quiet before the page goes to the back, or requests still under way would
  // fall into the next figure.
  async function leave() {
    await line.rest();
    await setInFront(page, false);
  }
  // Both clocks move by the same 30 minutes, so that page and service agree on the age of the
  // token. The page comes to the front last and finds the time already passed.
  async function comeBack() {
    service.clock.advance(BREAK_MS);
    await page.clock.fastForward(BREAK_MS);
    await setInFront(page, true);
  }
  try {
    await openToday(page, service);
    const send = await askAs(service);
    await send('/notes', { type: 'note', name: 'Wells', body: TWO_PAGES });
    // Lets the preparations finish, so that none of their traffic is counted with the start.
    await line.rest();
    await changeStorage(page, { 'pl-nav-state-v1': null });
    costs['a start'] = await line.measure(
      () => page.goto('/', { waitUntil: 'commit' }),
      () => shown(page, 'Practice').waitFor(),
    );

    await page.getByRole('tab', { name: 'Study' }).tap();
    // The count before the return. One more right answer makes it 13/20, which shows that the page
    // has fetched something new and isn't showing its old state.
    await shown(page, '12/20').waitFor();
    await leave();
    // On another phone, so that the page has something new to show.
    const [user] = Object.values(service.state.users);
    const { questionId } = user!.exams[civilServices.dataName]!.answers[0]!;
    await send('/quiz/save-attempts-batch', { attempts: [{ questionId, isCorrect: true }] });
    costs['Today after half an hour away'] = await line.measure(comeBack, () =>
      shown(page, '13/20').waitFor(),
    );

    await leave();
    costs['a practice, tapped on such a return'] = await line.measure(
      async () => {
        // The return is part of the action, so its requests compete with those of the practice for
        // the line.
        await comeBack();
        // Nobody taps at once. By then the page's own requests have left, always in the same order.
        await wait(1_000);
        await button("Practice today's planned topics").tap();
      },
      () => shown(page, /^1 \/ \d+ · Score/).waitFor(),
    );

    await openRoute(page, 'MyNotes');
    await button('Wells').tap();
    // The note is edited in a frame, which needs the focus before keys reach it. Control+End then
    // puts the writing after the 45 paragraphs.
    await page.frameLocator('iframe[title="Note"]').getByLabel('Note', { exact: true }).click();
    await page.keyboard.press('Control+End');
    costs['a minute of writing in a long note'] = await line.measure(
      async () => {
        await write(page);
        await button('Go back').tap();
      },
      async () => {
        // The content is there when the service holds the last word, not when the page shows it.
        // The state is searched as JSON text every 50 ms.
        while (!JSON.stringify(service.state.users).includes(LAST_WORD)) await wait(50);
      },
    );
    return Object.entries(costs);
  } finally {
    // The page closes before the line it uses, and the line before the service behind it.
    await page.close();
    line.close();
    await service.stop();
  }
}

/** What a bad line makes of everyday things. Two builds are measured at the same time: most of it is waiting. */
export async function measureLine(browser: Browser, { before }: { before?: string } = {}) {
  // Without an older build there is one entry. With one it comes first, and its rows stand above
  // those of the present build.
  const builds = { ...(before && { before }), now: webRoot };
  // The results come in the order of the folders, whichever finishes first, so a position in one
  // list fits the other.
  const found = await Promise.all(
    Object.values(builds).map((folder) => measureBuild(browser, folder)),
  );
  console.log('| 1.5 s a round trip, 10 kB/s | requests | kB | content there, s | at rest, s |');
  // Rows are matched by position, which holds because every build runs the same steps in the same
  // order.
  for (const row of found[0]!.keys()) {
    for (const [at, who] of Object.keys(builds).entries()) {
      const [name, { requests, bytes, there, rest }] = found[at]![row]!;
      // Bytes become kB and milliseconds become seconds: 12,340 bytes and 4,560 ms are printed as
      // 12.3 and 4.6.
      const figures = [bytes, there, rest].map((figure) => (figure / 1000).toFixed(1));
      console.log(`| ${[before ? `${name}, ${who}` : name, requests, ...figures].join(' | ')} |`);
    }
  }
}
