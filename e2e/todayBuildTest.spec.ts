/*
 * Follows one choice of subject and length from the Today page into a practice session, into the
 * full builder and back again. Both places have to show the same choice, whichever of them changed
 * it. The service is stopped at the end, so nothing that needs it can follow.
 */
import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { currentRoute, scroll } from './phone';
import { openToday } from './today';

test.use({ data: 'day' });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('five questions on economy from the Today page, and the same choice in the full builder', async ({
  page,
  service,
}) => {
  await openToday(page, service);
  const total = page.getByRole('textbox', { name: 'Number of questions' });
  // Each attempt scrolls a little further, and the short timeout leaves time for many attempts.
  await expect(async () => {
    await scroll(page, 300);
    await expect(total).toBeVisible({ timeout: 500 });
  }).toPass();

  await button(page, 'Economy').tap();
  // What stands in the field is typed over: 20 becomes 5.
  await total.tap();
  await expect.poll(() => page.evaluate(() => String(getSelection()))).toBe('20');
  await page.keyboard.type('5');
  await shot(page, 'chosen');
  expect((await button(page, 'Practice a custom set').boundingBox())!.height).toBe(48);
  await button(page, 'Practice a custom set').tap();
  // A total of 5 proves that the typed digit replaced the 20 and wasn't added to it.
  await expect(page.getByText('1 / 5 · Score 0')).toBeVisible();
  await page.goBack();

  await page.getByRole('button', { name: /^Build a test/ }).tap();
  await expect.poll(() => currentRoute(page)).toBe('CustomTest');
  await expect(page.getByRole('checkbox', { name: 'Economy' })).toBeChecked();
  // Now the other way round: what is cleared and filled in here must show on the Today page.
  await button(page, 'Clear').tap();
  await page.getByRole('textbox', { name: 'Questions' }).fill('7');
  await page.goBack();
  await expect(total).toHaveValue('7');
  await expect(button(page, 'All subjects')).toHaveAttribute('aria-pressed', 'true');

  await service.stop();
  await button(page, 'Take a custom test').tap();
  await expect(page.getByText("Couldn't build the test. Please try again.")).toBeVisible();
  await shot(page, 'offline');
});
