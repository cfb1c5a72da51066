import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { changeStorage, openTool } from './phone';

test.use({ data: 'revision' });

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const figure = (page: Page, text: string) => page.getByText(text, { exact: true });

test('what is answered and unsaved in practice shows in the question history', async ({
  page,
  signIn,
}) => {
  await signIn(page);
  // Its panel would lie over the questions.
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await openTool(page, 'Questions');
  for (const text of ['7 correct', '3 wrong', '15 unsolved', '25 total', '70% accuracy']) {
    await expect(figure(page, text)).toBeVisible();
  }
  await shot(page, 'history');

  await button(page, 'Practice Quiz').tap();
  await button(page, 'In order').tap();
  await button(page, 'Start Practice').tap();
  await button(page, 'Skip tour').tap();
  await button(page, /A-ii, B-iv, C-i, D-iii/).tap();
  await button(page, /^Next/).first().tap();
  await button(page, 'Saved').tap();
  await page.goBack();

  await expect(figure(page, '24 total')).toBeVisible();
  await expect(figure(page, '8 correct')).toBeVisible();
  await expect(figure(page, '13 unsolved')).toBeVisible();
  await shot(page, 'after');
});
