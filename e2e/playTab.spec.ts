import type { Page } from '@playwright/test';
import { startOfWindow, windowAt } from '../service/rules/daily';
import { expect, scrollTo, shot, test } from './fixtures';
import { changeStorage, holdBack, openRoute, swipe } from './phone';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const section = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, {
    'study-dock-hidden': '1',
    'onboarding-practice-v1': '1',
    'onboarding-test-v1': '1',
  });
  await page.goto('/');
  await section(page, 'Play').tap();
});

test('a daily set is taken up where it was left, and its test belongs to its window', async ({
  page,
  service,
}) => {
  const start = button(page, /START$/);
  await start.tap();
  await expect(page.getByText(/^1 \/ 20/)).toBeVisible();
  await button(page, /^A\b/).tap();
  await button(page, /^Next/).tap();
  await expect(page.getByText(/^2 \/ 20/)).toBeVisible();
  await page.goBack();
  await start.tap();
  await expect(page.getByText(/^2 \/ 20/)).toBeVisible();
  await page.goBack();

  const takeTest = button(page, 'Take this set as a timed Test');
  const offer = page.getByText('You answered 1 of 20 questions.');
  await takeTest.tap();
  await page.getByRole('radio').first().tap();
  await page.goBack();
  await takeTest.tap();
  await expect(offer).toBeVisible();
  await page.goBack();

  // While the user is elsewhere, the window ends.
  const next = windowAt(service.clock.now()) + 1;
  await section(page, 'Home').tap();
  service.clock.set(startOfWindow(next) - 2000);
  await page.reload();
  await section(page, 'Play').tap();
  await expect(page.getByText(/^New time window/)).toBeVisible();
  // The first of all had the index 0.
  await expect(page.getByText(`Period #${next + 1}`)).toBeVisible();
  await expect(page.getByText(`Daily Quiz #${next}`, { exact: true })).toBeAttached();
  await shot(page, 'newWindow');
  await takeTest.tap();
  await expect(page.getByRole('radio').first()).toBeVisible();
  await expect(offer).toBeHidden();
});

test('whoever asks for the daily quiz finds it, wherever the tab was left; taken as a test, it is done', async ({
  page,
  service,
}) => {
  const start = button(page, /START$/);
  const ask: [leave: () => Promise<void>, from: string, by: string][] = [
    [() => section(page, 'Brain').tap(), 'Home', 'Daily Quiz'],
    [() => section(page, 'Games').tap(), 'Study', 'Attempt'],
    [() => scrollTo(page, page.getByText(/^Daily Quiz #\d+$/).nth(9)), 'Home', 'Daily Quiz'],
    [() => button(page, /^Wrong:/).tap(), 'Home', 'Daily Quiz'],
  ];
  for (const [leave, tab, by] of ask) {
    await leave();
    await section(page, tab).tap();
    const link = button(page, by).filter({ visible: true }).first();
    await scrollTo(page, link);
    // A tap would only stop a page that still scrolls.
    await link.press('Enter');
    await expect(start).toBeInViewport();
  }

  await button(page, 'Take this set as a timed Test').tap();
  await page.getByRole('radio').first().tap();
  await button(page, 'Submit').tap();
  await page.getByRole('dialog').getByRole('button', { name: 'Submit' }).tap();
  await expect(page.getByRole('heading', { name: 'Test results' })).toBeVisible();
  await page.goBack();
  await section(page, 'Study').tap();
  await expect(page.getByText('Attempted today ✓')).toBeVisible();
  await openRoute(page, 'StudyReport', { initialDate: '2020-01-01' });
  await button(page, 'Daily quiz').tap();
  await expect(start).toBeInViewport();

  const taken = page.getByText('Taken as a test');
  await expect(taken).toHaveCount(0);
  service.clock.set(startOfWindow(windowAt(service.clock.now()) + 1));
  await page.reload();
  await expect(taken).toHaveCount(1);
  await shot(page, 'taken');
});

test('a set that comes late opens over no other section', async ({ page }) => {
  const deal = await holdBack(page, '**/quiz/daily/questions');
  const arrived = page.waitForResponse(/\/quiz\/daily\/questions/);
  await button(page, /START$/).tap();
  await swipe(page, 'left', 'top');
  await expect(section(page, 'Games')).toHaveAttribute('aria-selected', 'true');
  deal();
  await (await arrived).finished();
  await expect(page.getByText(/^Timed games built from/)).toBeVisible();
  await swipe(page, 'left', 'top');
  await expect(button(page, /^Your practice/)).toBeVisible();

  await page.reload();
  await expect(section(page, 'Brain')).toHaveAttribute('aria-selected', 'true');
  await section(page, 'Quiz').tap();
  await expect(button(page, /START$/)).toBeEnabled();
});
