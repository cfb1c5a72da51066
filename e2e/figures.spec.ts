import type { Page } from '@playwright/test';
import { expect, scrollTo, test } from './fixtures';
import { changeStorage } from './phone';
import { openToday } from './today';

test.use({ data: 'day' });

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first();
const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).first();
const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).tap();

/** Answers so many questions, which are sums, the first of them rightly. */
async function practise(page: Page, count: number, right: number) {
  for (let place = 1; place <= count; place++) {
    await expect(page.getByText(new RegExp(`^${place} / `))).toBeVisible();
    const sum = await shown(page, /what is \d+ \+ \d+\?/).textContent();
    const [a = 0, b = 0] = sum!.match(/\d+(?= \+)|\d+(?=\?)/g)!.map(Number);
    const option = place <= right ? a + b : `(?!${a + b})\\d+`;
    await button(page, new RegExp(`^[A-D]\\s*${option}`)).tap();
    await expect(page.getByRole('img', { name: /^(Right|Wrong)$/ }).first()).toBeVisible();
    if (place < count) await button(page, 'Next question').tap();
  }
}

test('what was answered today is the same figure wherever it stands, also offline', async ({
  page,
  service,
}) => {
  await openToday(page, service);
  await changeStorage(page, { 'revision-daily-goal': '50' });
  await page.goto('/');
  // Tabs that were opened before must follow, too.
  await openTab(page, 'Analysis');
  await openTab(page, 'Revision');
  await expect(shown(page, 'Daily goal 12/50')).toBeVisible();
  await button(page, /^Study Plan/).tap();
  await page.getByLabel(/^Questions answered: .*: 12$/).waitFor();
  await button(page, 'Go back').tap();
  await openTab(page, 'Study');
  await button(page, "Start Today's Session").tap();
  await expect(page.getByText(/^1 \/ 30/)).toBeVisible();
  const reconnect = service.faults.add({ path: '*', refuse: true });
  await practise(page, 10, 4);
  await page.goBack();

  const expectFigures = async () => {
    await openTab(page, 'Study');
    await expect(shown(page, /^Practice\s*22\/50$/)).toBeVisible();
    await scrollTo(page, shown(page, 'Progress analysis'));
    await expect(shown(page, /^22\s*Questions.+22$/)).toBeVisible();
    await expect(shown(page, /^73 %\s*Accuracy/)).toBeVisible();
    await openTab(page, 'Revision');
    await expect(shown(page, 'Daily goal 22/50')).toBeVisible();
    await button(page, /^Study Plan/).tap();
    await expect(page.getByLabel(/^Questions answered: .*: 22$/)).toBeAttached();
    await button(page, 'Go back').tap();
    await openTab(page, 'Analysis');
    await scrollTo(page, shown(page, 'Questions by hour'));
  };
  await expectFigures();
  const waiting = shown(page, '10 answers still on this phone count here once sent.');
  await expect(waiting).toBeAttached();

  reconnect();
  await page.clock.runFor(60_000);
  await expect(waiting).toBeHidden();
  await expectFigures();
  await expect(shown(page, /^22\s*Questions$/)).toBeAttached();
  await expect(shown(page, /73%\s*Accuracy$/)).toBeAttached();
});
