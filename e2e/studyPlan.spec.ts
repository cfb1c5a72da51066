import type { Page, Request } from '@playwright/test';
import { expect, shot, test, topOf } from './fixtures';
import { changeStorage, currentRoute, openRoute, openTool, scroll } from './phone';

test.use({ data: 'planning' });

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });
const text = (page: Page, words: string) => page.getByText(words, { exact: true });

test.beforeEach(async ({ page, service, signIn }) => {
  // Noon in India: the service's days, which begin at midnight in London, are then the phone's.
  const noon = new Date().setUTCHours(6, 30, 0, 0);
  service.clock.set(noon);
  await page.clock.install({ time: noon });
  await signIn(page);
  await changeStorage(page, { 'onboarding-practice-v1': '1' });
  await openTool(page, 'Study Plan');
  // A busy machine takes long to start the app.
  await text(page, 'Active 6/7').waitFor();
});

test('a week of practice, measured against a goal', async ({ page }) => {
  await expect(text(page, 'Week accuracy 75%')).toBeVisible();
  await expect(text(page, 'vs prior 7 days +120')).toBeVisible();
  await expect(text(page, 'No weekly goal set')).toBeVisible();

  // Twenty on each day since Monday, but none today, which doesn't end the streak of six.
  const done = 20 * ((new Date().getUTCDay() + 6) % 7);
  // That is the goal's week. Learning health takes the last seven days.
  const health = Math.round(6 * 4.25 + (33 * 120) / 150 + 0.75 * 33);
  await button(page, '150').tap();
  await expect(page.getByText(`${done} / 150 (`)).toBeVisible();
  await expect(text(page, `${150 - done} to goal`)).toBeAttached();
  await expect(button(page, `Learning health, ${health} / 100`)).toBeAttached();
  await shot(page, 'goal');

  // The periods stay under the finger, however long the sentence about them is.
  const periods = await topOf(button(page, 'Month'));
  for (const period of ['Month', 'All time', 'Year']) {
    await button(page, period).tap();
    await expect(button(page, period)).toHaveAttribute('aria-pressed', 'true');
    expect(await topOf(button(page, 'Month'))).toBe(periods);
  }
  await button(page, '7 days').tap();

  // The goal belongs to the phone.
  await openRoute(page, 'StudyPlan');
  await text(page, `${150 - done} to goal`).waitFor();
});

test('a focus session opens, and its answers show afterwards', async ({ page }) => {
  await scroll(page);
  await button(page, '10, questions').tap();
  await button(page, 'Start 10-question focus').tap();
  await page.getByRole('button', { name: /^A\b/ }).tap();
  await expect(page.getByText(/^1 \/ 10/)).toBeVisible();
  await page.goBack();
  await text(page, 'Active 7/7').waitFor({ state: 'attached' });
});

test('a session that comes too late opens nothing over what the user does by then', async ({
  page,
}) => {
  let letGo = () => {};
  const held = new Promise<void>((resolve) => (letGo = resolve));
  await page.route('**/profile/random-questions/**', async (route) => {
    await held;
    await route.continue();
  });
  await scroll(page);
  await button(page, 'Start 25-question focus').tap();
  await expect(button(page, 'Start 25-question focus')).toBeDisabled();
  const isDeal = (request: Request) => request.url().includes('/random-questions/');
  // The request may end with its screen.
  const isOver = Promise.race([
    page.waitForEvent('requestfinished', isDeal),
    page.waitForEvent('requestfailed', isDeal),
  ]);
  await button(page, 'Full analytics').tap();
  await expect.poll(() => currentRoute(page)).toBe('Profile');
  letGo();
  await isOver;
  await page.getByRole('tab', { name: /Home/ }).tap();
  await expect.poll(() => currentRoute(page)).toBe('Home');
});

test('a range that fails can be tried again, and the others stay', async ({ page, service }) => {
  const mend = service.faults.add({ path: '/profile/daily-progress/*', status: 503 });
  await button(page, 'Year').tap();
  await expect(text(page, "Couldn't load this")).toBeVisible();
  await expect(text(page, 'Active 6/7')).toBeHidden();
  await shot(page, 'failed');
  mend();
  await button(page, 'Try again').tap();
  await text(page, '6 active days').waitFor();
});

test('Back leads from a tab to the screen that has opened it', async ({ page }) => {
  await button(page, 'Full analytics').tap();
  await expect.poll(() => currentRoute(page)).toBe('Profile');
  await scroll(page, 2000);
  await expect(button(page, 'Logout')).not.toBeInViewport();
  await page.goBack();
  await button(page, 'Full analytics').tap();
  await expect(button(page, 'Logout')).toBeInViewport();
  await page.goBack();
  await button(page, 'Full analytics').waitFor();
  await page.goBack();
  await expect.poll(() => currentRoute(page)).toBe('Home');

  // Today lies beside the library, but the user hasn't been there.
  await button(page, 'eBooks').tap();
  await expect.poll(() => currentRoute(page)).toBe('Ebooks');
  await page.goBack();
  await expect.poll(() => currentRoute(page)).toBe('Home');

  // Whoever has gone on by the tabs isn't led back there.
  await button(page, 'eBooks').tap();
  await page.getByRole('tab', { name: 'Revision' }).tap();
  await expect.poll(() => currentRoute(page)).toBe('Revision');
  await page.getByRole('tab', { name: 'Study' }).tap();
  await page.goBack();
  await expect.poll(() => currentRoute(page)).toBe('Today');
});
