/*
 * Checks how the Today page loads: how many requests it sends, what it shows while figures are
 * late, refused or out of reach, and whether its layout holds still when they arrive. The tests
 * delay or break chosen paths, watch the page meanwhile, then let the requests through and look
 * again. What was sent or stored is read straight from the service's own request log and state.
 */
import type { Page } from '@playwright/test';
import { expect, scrollTo, shot, test } from './fixtures';
import { holdBack, scroll } from './phone';
import { jumpTo, openToday } from './today';

test.use({ data: 'day' });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).first();

test('all of the page takes few requests, and none twice', async ({ page, service }) => {
  await openToday(page, service);
  await button(page, "Start Today's Session").waitFor();
  // Path and query together make up the key, so the same path asked for two different months is no
  // repeat.
  const reads = () =>
    service.requests
      .filter(({ method }) => method === 'GET')
      .map(({ path, query }) => `${path} ${JSON.stringify(query)}`);
  // What Home has asked for by now isn't the page's.
  const before = reads().length;
  await scrollTo(page, shown(page, 'All your tools'));
  await page.waitForLoadState('networkidle');
  // Only what was logged after the first count is judged.
  const sent = reads().slice(before);
  // Early in a month, the last days lie in two.
  const months = sent.filter((read) => read.includes('"month"')).length;
  expect(months).toBeLessThanOrEqual(2);
  expect(sent.length - months, sent.join('\n')).toBeLessThanOrEqual(12);
  expect(new Set(sent).size, sent.join('\n')).toBe(sent.length);

  // So it is on a later return, when each is asked for anew.
  await page.getByRole('tab', { name: 'Home' }).tap();
  service.clock.advance(600_000);
  await page.clock.fastForward(600_000);
  await page.waitForLoadState('networkidle');
  const away = reads().length;
  await page.getByRole('tab', { name: 'Study' }).tap();
  // Waiting for the month request first matters: right after the tap the network may still be
  // idle, and the next line would return before anything was sent.
  await expect.poll(() => reads().slice(away).join()).toContain('"month"');
  await page.waitForLoadState('networkidle');
  const again = reads().slice(away);
  expect(new Set(again).size, again.join('\n')).toBe(again.length);
});

test('on a new phone the session can be started before its figures are there, and they leave the button under the finger', async ({
  page,
  service,
}) => {
  // Requests have to be held before the page opens, or the figures could arrive before the button
  // is measured.
  const letGo = await holdBack(page, '**/api/{syllabus-plan,report,countdowns}*');
  await openToday(page, service);
  const start = button(page, "Start Today's Session");
  const middle = async () => {
    const { y, height } = (await start.boundingBox())!;
    return y + height / 2;
  };
  await start.waitFor();
  // A dash stands where the figure hasn't come yet.
  await expect(shown(page, /^Practice\s*–/)).toBeVisible();
  const finger = await middle();
  letGo();
  await expect(shown(page, /-day streak/)).toBeVisible();
  await expect(shown(page, /to deadline/)).toBeVisible();
  const { height } = (await start.boundingBox())!;
  // A finger on the middle still hits the button if it moves by less than half its height: for one
  // 48 pixels high, 23 passes and 24 doesn't.
  expect(Math.abs((await middle()) - finger)).toBeLessThan(height / 2);

  // Until the page is left, its chips share one line.
  await page.getByRole('tab', { name: 'Home' }).tap();
  await page.getByRole('tab', { name: 'Study' }).tap();
  await expect(shown(page, /-day streak/)).toBeInViewport();
});

test('a plan that is refused is no missing plan, and all else works', async ({ page, service }) => {
  const mend = service.faults.add({ path: '/syllabus-plan', status: 500, message: 'Not now.' });
  await openToday(page, service);
  await button(page, 'Try again').first().waitFor();
  await expect(shown(page, /^Study plan\s*–/)).toBeVisible();
  await scroll(page, 300);
  await expect(shown(page, 'Morning walk')).toBeVisible();
  // These texts would tell the user that there is no plan or nothing left to do, which a failed
  // request doesn't prove.
  for (const text of [/No syllabus plan yet/, /Build your study plan/, /caught up/]) {
    await expect(page.getByText(text)).toHaveCount(0);
  }
  await shot(page, 'refused');
  mend();
  await button(page, 'Try again').first().tap();
  await expect(shown(page, 'Rajya Sabha')).toBeVisible();
});

test('without a connection the last figures stay, and a tick arrives later, once', async ({
  page,
  service,
}) => {
  await openToday(page, service);
  await expect(page.getByRole('img', { name: "Today's target 28% complete" })).toBeVisible();
  // From here the service refuses everything, so the 28% after the reload can only come from what
  // the phone has kept.
  const reconnect = service.faults.add({ path: '*', refuse: true });
  await page.reload();
  await expect(page.getByRole('img', { name: "Today's target 28% complete" })).toBeVisible();
  await button(page, 'Mark as studied').first().tap();
  await expect(shown(page, /^Study plan\s*2\/4/)).toBeVisible();
  await shot(page, 'offline');

  reconnect();
  // The list is looked up once, so the checks below rely on the service changing this very list
  // when the tick arrives.
  const { ticks } = Object.values(Object.values(service.state.users)[0]!.exams)[0]!;
  await expect(async () => {
    // Moving the page's clock fires its timers, so a waiting tick needn't be sat out in real time.
    await page.clock.runFor(5000);
    expect(ticks).toHaveLength(6);
  }).toPass();
  // However often it was sent: it stays.
  await page.clock.runFor(10_000);
  await expect(shown(page, /^Study plan\s*2\/4/)).toBeVisible();
  expect(ticks).toHaveLength(6);
});

test('a jump stays at its heading while the cards above it fill', async ({ page, service }) => {
  await openToday(page, service);
  await button(page, "Start Today's Session").waitFor();
  // The delays are set after the page has opened and before the jump, so the cards above are still
  // empty when the heading is reached.
  for (const path of ['/timetable*', '/habits', '/profile/*', '/report']) {
    service.faults.add({ path, delayMs: 3000 });
  }
  await jumpTo(page, 'Progress');
  const heading = page.getByRole('heading', { name: 'Your progress' });
  const top = async () => Math.round((await heading.boundingBox())!.y);
  await expect.poll(top).toBeLessThan(90);
  const reached = await top();
  await expect(shown(page, 'Morning walk')).toBeAttached();
  await page.waitForLoadState('networkidle');
  // The slow cards have filled by now. Without a correction of the scroll position, their growth
  // would push the heading down.
  expect(Math.abs((await top()) - reached)).toBeLessThan(20);
  await shot(page, 'progress');
});
