/*
 * These tests check the figures, the charts and the failure states of the App Usage screen. Before
 * each test the usage of every account is replaced by the same three entries, so that the expected
 * words can be worked out by hand. The service and the page then start from the same noon, and the
 * page signs in. From there the tests read what is on the screen, and use `service.faults` to make
 * the requests for usage late or let them fail.
 */
import type { Page } from '@playwright/test';
import { addDays, dayOf } from '../service/days';
import { addToUsage } from '../service/rules/usage';
import { noonOf } from '../service/data/day';
import { expect, shot, test, topOf } from './fixtures';
import { openRoute, openTool } from './phone';

/** Home, behind this screen, has some of the figures too. */
const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true });
const range = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * The source of `bars` is put behind `.*`, so it may match anywhere after the prefix unless it
 * ends in `$`. `/./` therefore means a chart with any bars at all.
 */
const chart = (page: Page, bars: RegExp) =>
  page.getByRole('img', { name: new RegExp(`^Time in the app: .*${bars.source}`) });

test.beforeEach(async ({ page, service, signIn }) => {
  const noon = noonOf(Date.now());
  service.clock.set(noon);
  const today = dayOf(noon);
  // A few seconds over whole minutes, as the clock runs on.
  const entries = [
    { date: today, seconds: 605, platform: 'web' },
    { date: addDays(today, -1), seconds: 7205, platform: 'android' },
    { date: addDays(today, -40), seconds: 3605, platform: 'ios' },
  ] as const;
  for (const { usage } of Object.values(service.state.users)) {
    usage.days = {};
    addToUsage(
      usage,
      entries.map((entry) => ({ ...entry, flushId: entry.date, sessions: 1 })),
    );
  }
  // The page's clock has to be in place before the app loads and signs in. Otherwise the app's
  // "today" could differ from the day of the entries.
  await page.clock.install({ time: noon });
  await signIn(page);
});

test('the time in the app, by days, weeks and months', async ({ page, service }) => {
  await openTool(page, 'App Usage');
  await expect(text(page, /^00:10:\d\d$/)).toBeVisible();
  // The entries add up to 605 + 7205 + 3605 = 11415 seconds, which is 3h 10m. Over three days with
  // usage that makes 3805 seconds, or 1h 03m, a day. Yesterday alone gives 2h 00m. Android and iOS
  // together have 10810 seconds, 3h 00m, and 10810 / 11415 is 95%.
  for (const words of ['3h 10m', '2 days', '1h 03m', '2h 00m', '3h 00m (95%)']) {
    await expect(text(page, words).first()).toBeVisible();
  }
  await expect(chart(page, / 2h 00m, \S+ 10m$/)).toBeVisible();
  await shot(page, 'days');

  // What comes late is neither nothing nor the days under the names of weeks.
  service.faults.add({ path: '/app-usage/history', delayMs: 1500, times: 1 });
  await range(page, '26 weeks').tap();
  await expect(text(page, 'Loading history…')).toBeVisible();
  await expect(chart(page, /./)).toBeHidden();
  // Measured while the history is still loading and compared once the chart is there: the part
  // below must not jump.
  const below = await topOf(text(page, 'Your pattern'));
  await expect(chart(page, / 1h 00m, /)).toBeVisible();
  expect(await topOf(text(page, 'Your pattern'))).toBe(below);
  await expect(text(page, /^\d+ [A-Z][a-z]+ → \d+ [A-Z][a-z]+$/)).toBeAttached();

  service.faults.add({ path: '/app-usage/history', status: 503, times: 1 });
  // The fault holds for one request, so "Try again" gets a real answer.
  await range(page, '12 months').tap();
  await expect(text(page, "Couldn't load this")).toBeVisible();
  await expect(text(page, 'No data yet')).toBeHidden();
  await page.getByRole('button', { name: 'Try again' }).tap();
  // The oldest entry lies 39 days before yesterday's, longer than any month, so its month holds
  // 3605 seconds and nothing else: 1h 00m.
  await expect(chart(page, /[A-Z][a-z]{2} \d\d 1h 00m, /)).toBeVisible();
});

test('figures that could not be loaded are no zeros', async ({ page, service }) => {
  // Home asks for them too, and the phone keeps the answer.
  await page.evaluate(() => localStorage.clear());
  service.faults.add({ path: '/app-usage/*', status: 503 });
  await openRoute(page, 'AppUsage');
  await expect(text(page, /^Your time in the app couldn't/)).toBeVisible();
  await expect(text(page, '--:--:--')).toBeVisible();
  // These patterns would match the texts of an empty account, which a failure must not be taken
  // for.
  for (const words of [/^No usage/, /^Nothing recorded/, /^0 /, /^\d+s$/]) {
    await expect(text(page, words)).toHaveCount(0);
  }
  await shot(page, 'failed');
  service.faults.clear();
  await page.getByRole('button', { name: 'Try again' }).first().tap();
  await expect(text(page, /^00:10:\d\d$/)).toBeVisible();
});

test('time that waits to be saved moves nothing and hides no figure', async ({ page, service }) => {
  await openRoute(page, 'AppUsage');
  const sessions = text(page, /^\d+ sessions? today$/);
  await expect(sessions).toBeVisible();
  const below = await topOf(text(page, 'Totals'));
  service.faults.add({ path: '/app-usage/*', status: 503 });
  // Just over a minute on the page's clock lets new time build up while the service refuses to
  // take it.
  await page.clock.runFor(65_000);
  await expect(text(page, / waiting to sync$/)).toBeVisible();
  await expect(sessions).toBeVisible();
  expect(await topOf(text(page, 'Totals'))).toBe(below);
});
