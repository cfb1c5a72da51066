/*
 * Puts together a test of one subject and three questions, starts it as practice and as a timed
 * test, and then tries again with the service stopped. The choice made at the beginning carries
 * the rest: it has to outlast both runs. Stopping the service comes last, because nothing after it
 * could load questions.
 */
import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { changeStorage, currentRoute, openRoute, openTool } from './phone';

test.use({ data: 'revision' });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a test of chosen subjects, as practice and against the clock; and without a connection', async ({
  page,
  service,
  signIn,
}) => {
  await signIn(page, service.accounts[1]);
  await changeStorage(page, { 'onboarding-practice-v1': '1', 'onboarding-test-v1': '1' });
  await openTool(page, 'Custom Test');
  await page.getByRole('checkbox', { name: 'Indian Polity' }).tap();
  const total = page.getByRole('textbox', { name: 'Questions' });
  // As on a phone: what stands in the field is typed over, not emptied first.
  await total.tap();
  // Typing has to wait until the tap has selected the old number, or the new digits would be added
  // to it.
  await expect.poll(() => page.evaluate(() => String(getSelection()))).toBe('50');
  await page.keyboard.type('4');
  // This leaves the field empty for a moment. It has to stay so: if the 50 came back, the next key
  // would give something like 503 instead of 3.
  await page.keyboard.press('Backspace');
  await page.keyboard.type('3');
  await expect(page.getByText('3 questions')).toBeVisible();
  await shot(page, 'chosen');

  await button(page, 'Practice').tap();
  await expect(page.getByText('1 / 3 · Score 0')).toBeVisible();
  await page.goBack();
  await expect.poll(() => currentRoute(page)).toBe('CustomTest');

  await button(page, 'Test').tap();
  await expect.poll(() => currentRoute(page)).toBe('TestRunner');
  await shot(page, 'test');

  // The choice is there again, and so is the syllabus.
  await openRoute(page, 'CustomTest');
  await expect(page.getByRole('checkbox', { name: 'Indian Polity' })).toBeChecked();
  await service.stop();
  await button(page, 'Practice').tap();
  await expect(page.getByText('Failed to load questions')).toBeVisible();
  // The failed start must also end its own waiting, not just show the message beside it.
  await expect(page.getByText('Loading...')).toHaveCount(0);
  await shot(page, 'offline');
});
