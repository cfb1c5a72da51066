import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { holdBack, openRoute, openTool } from './phone';
import { doubleTap } from './taps';

test.use({ data: 'planning' });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

test('the choices outlive a restart, the way back goes by steps, and two taps make one plan', async ({
  page,
  service,
  signIn,
}) => {
  await signIn(page, service.accounts[1]);
  await openTool(page, 'Syllabus Planner');
  await button(page, 'N per day').tap();
  await expect(page.getByText('8 days from now')).toBeVisible();
  await openRoute(page, 'SyllabusPlanner');
  await expect(page.getByText('8 days from now')).toBeVisible({ timeout: 20_000 });
  await shot(page, 'timeline');

  await button(page, 'Next').tap();
  await shot(page, 'style');
  await button(page, 'Next').tap();
  for (const [value, label] of [
    ['6', 'subtopics'],
    ['4', 'study days'],
    ['~3', 'effort/day'],
  ] as const) {
    const figure = page.getByText(label, { exact: true }).locator('..');
    await expect(figure).toHaveText(value + label);
  }
  for (const topics of ['Preamble', 'Banking · Rights', 'Budget']) {
    await expect(page.getByText(topics, { exact: true })).toBeVisible();
  }
  await shot(page, 'availability');

  await page.goBack();
  await expect(tab(page, 'Style')).toHaveAttribute('aria-selected', 'true');
  await page.goBack();
  await expect(tab(page, 'Timeline')).toHaveAttribute('aria-selected', 'true');
  await tab(page, 'Availability').tap();

  // Until it has been seen to be on its way.
  const send = await holdBack(page, '**/api/syllabus-plan');
  const start = button(page, 'Start plan');
  await doubleTap(page, start);
  await expect(button(page, 'Saving…')).toBeDisabled();
  send();
  await expect(button(page, 'New plan')).toBeVisible({ timeout: 20_000 });
  const made = service.requests.filter(
    ({ method, path }) => method === 'POST' && path === '/syllabus-plan',
  );
  expect(made).toHaveLength(1);

  // The next plan begins with the same choices, and the way back leads to this one.
  await button(page, 'New plan').tap();
  await expect(page.getByText('8 days from now')).toBeVisible();
  await button(page, 'Next').tap();
  await page.goBack();
  await expect(tab(page, 'Timeline')).toHaveAttribute('aria-selected', 'true');
  await page.goBack();
  await expect(button(page, 'New plan')).toBeVisible();
});
