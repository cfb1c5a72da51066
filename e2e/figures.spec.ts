import type { Page } from '@playwright/test';
import { expect, scrollTo, shot, test } from './fixtures';
import { changeStorage } from './phone';
import { jumpTo, openToday } from './today';

// The study report shows what the service says: there, one that is half a minute old lacks the last answers.
test.use({ data: 'day', hasOtherForms: false });

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first();
const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).first();
const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).tap();

/** Answers so many questions, which are sums, the first of them rightly. */
async function practise(page: Page, count: number, right: number) {
  for (let number = 1; number <= count; number++) {
    await expect(page.getByText(new RegExp(`^${number} / `))).toBeVisible();
    const sum = await shown(page, /what is \d+ \+ \d+\?/).textContent();
    const [a = 0, b = 0] = sum!.match(/\d+(?= \+)|\d+(?=\?)/g)!.map(Number);
    const option = number <= right ? a + b : `(?!${a + b})\\d+`;
    await button(page, new RegExp(`^[A-D]\\s*${option}`)).tap();
    await expect(page.getByRole('img', { name: /^(Right|Wrong)$/ }).first()).toBeVisible();
    if (number < count) await button(page, 'Next question').tap();
  }
}

test('what was answered today is the same figure wherever it stands, also offline', async ({
  page,
  service,
}) => {
  // Four screens, twice over.
  test.slow();
  await openToday(page, service);
  await changeStorage(page, { 'revision-daily-goal': '50' });
  await page.goto('/');
  await openTab(page, 'Revision');
  await expect(shown(page, 'Daily goal 12/50')).toBeVisible();
  await button(page, /^Study Plan/).tap();
  await page.getByLabel(/^Questions answered: .*: 12$/).waitFor();
  await button(page, 'Go back').tap();
  await openTab(page, 'Study');
  await button(page, "Start Today's Session").tap();
  await expect(page.getByText(/^1 \/ 30/)).toBeVisible();
  const reconnect = service.faults.add({ path: '*', refuse: true });
  await practise(page, 5, 2);
  await page.goBack();

  const expectFigures = async () => {
    await openTab(page, 'Revision');
    await expect(shown(page, 'Daily goal 17/50')).toBeVisible();
    await button(page, /^Study Plan/).tap();
    await expect(page.getByLabel(/^Questions answered: .*: 17$/)).toBeAttached();
    await button(page, 'Go back').tap();
    await openTab(page, 'Study');
    await expect(shown(page, /^Practice\s*17\/50$/)).toBeVisible();
    // Left further down, the page would only scroll away from it.
    await jumpTo(page, 'Progress');
    await scrollTo(page, button(page, /^Progress analysis/));
    await expect(shown(page, /Questions\s*17.+17$/)).toBeVisible();
    await expect(shown(page, /Accuracy\s*82 %/)).toBeVisible();
    await button(page, /^Progress analysis/).tap();
  };
  await expectFigures();
  const waiting = shown(page, '5 answers still on this device count here once sent.');
  await expect(waiting).toBeVisible();
  await shot(page, 'waiting');

  reconnect();
  // In small steps: a minute at once would give up the request that is on its way, and send it twice.
  await expect(async () => {
    await page.clock.runFor(2_000);
    await expect(waiting).toBeHidden({ timeout: 500 });
  }).toPass({ intervals: [100] });
  await expect(shown(page, /^Questions\s*17$/)).toBeVisible();
  await expect(shown(page, /Accuracy\s*82%$/)).toBeVisible();
  await button(page, 'Go back').tap();
  await expectFigures();
});
