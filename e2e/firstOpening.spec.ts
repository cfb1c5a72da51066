import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { holdBack } from './phone';

// On a new phone no height is known from last time: what comes late must find its place kept free.

const topOf = async (page: Page, name: string) =>
  (await page.getByRole('button', { name }).boundingBox())!.y;

test.describe('for somebody without a plan', () => {
  test.use({ data: 'empty' });

  for (const [title, late] of [
    ['late figures', '**/api/{countdowns,report}*'],
    ['a late plan', '**/api/syllabus-plan*'],
  ] as const) {
    test(`${title} leave the buttons of Today where they are`, async ({ page, signIn }) => {
      const letGo = await holdBack(page, late);
      await signIn(page);
      await page.getByRole('tab', { name: 'Study' }).tap();
      await page.getByRole('button', { name: "Start Today's Session" }).waitFor();
      const first = await topOf(page, "Start Today's Session");
      letGo();
      await page.getByRole('button', { name: 'Create a plan' }).waitFor();
      await page.waitForLoadState('networkidle');
      expect(Math.abs((await topOf(page, "Start Today's Session")) - first)).toBeLessThanOrEqual(
        20,
      );
    });
  }
});

test('past quizzes stay where they are when the status of today’s comes late', async ({
  page,
  signIn,
}) => {
  const letGo = await holdBack(page, '**/api/quiz/daily/status*');
  await signIn(page);
  await page.getByRole('tab', { name: 'Play' }).tap();
  await page.getByText(/past tests/).waitFor();
  const first = await topOf(page, 'Refresh past intervals');
  letGo();
  await page.getByText('START', { exact: true }).waitFor();
  expect(Math.abs((await topOf(page, 'Refresh past intervals')) - first)).toBeLessThanOrEqual(20);
});
