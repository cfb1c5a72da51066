import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { holdNavigation, navigate } from './navigation';
import { scroll } from './phone';

test.use({ data: 'planning' });

const DAY = 86_400_000;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const text = (page: Page, shown: string) =>
  page.getByText(shown, { exact: true }).filter({ visible: true }).first();
const row = (page: Page, title: string) => button(page, title).locator('..');

test('a tick whose answer is lost stays, on the next day and on Home, and the plan on track', async ({
  page,
  service,
  signIn,
}) => {
  // Noon in India, away from midnight everywhere.
  const noon = new Date().setUTCHours(6, 30, 0, 0);
  service.clock.set(noon);
  await page.clock.install({ time: noon });
  await holdNavigation(page);
  await signIn(page, service.accounts[1]);
  await button(page, 'Mixed Practice').waitFor();
  await navigate(page, 'SyllabusPlanner');
  await button(page, 'N per day').tap();
  await button(page, 'Next').tap();
  await button(page, 'Next').tap();
  await button(page, 'Start plan').tap();

  // The service takes the tick, but its answer gets lost: sent again, the tick must stay.
  service.faults.add({ path: '/study-progress/toggle', loseAnswer: true, times: 1 });
  await row(page, 'Preamble Polity › Constitution')
    .getByRole('button', { name: /^Mark as/ })
    .tap();
  await expect(text(page, '1/6')).toBeVisible();
  const sent = () => service.requests.filter(({ path }) => path.startsWith('/study-progress/'));
  await expect.poll(() => sent().map(({ status }) => status)).toEqual([undefined]);
  await page.clock.runFor(10_000);
  await expect.poll(() => sent().map(({ status }) => status)).toEqual([undefined, 200]);
  // The list that follows must be there before a day passes: it would be taken for a lost one.
  const isListed = () => {
    const { requests } = service;
    const mark = requests.findIndex(({ path }) => path === '/study-progress/mark');
    return requests.slice(mark).some(({ path, status }) => path === '/study-progress' && status);
  };
  await expect.poll(isListed).toBe(true);

  service.clock.advance(DAY);
  await page.clock.fastForward(DAY);
  await expect(text(page, 'Day 2 of 9')).toBeVisible();
  await expect(text(page, '1/6')).toBeVisible();
  await expect(text(page, 'On track')).toBeVisible();
  await expect(page.getByText(/no longer fit/)).toHaveCount(0);
  await shot(page, 'second-day');

  await page.goBack();
  await scroll(page);
  await expect(text(page, '1/6')).toBeVisible();
});
