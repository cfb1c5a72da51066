import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { currentRoute } from './phone';
import { openToday } from './today';

test.use({ data: 'day' });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

test.beforeEach(async ({ page, service }) => {
  await openToday(page, service);
  // What lies above is drawn on the way.
  await button(page, 'All your tools').scrollIntoViewIfNeeded();
});

/** Draws a finger to the left, from the middle of what is given. */
async function drag(page: Page, from: { x: number; y: number; width: number; height: number }) {
  const finger = await page.context().newCDPSession(page);
  const y = from.y + from.height / 2;
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', travel?: number) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: travel === undefined ? [] : [{ x: from.x + from.width / 2 - travel, y }],
    });
  await touch('touchStart', 0);
  for (const travel of [20, 40, 60, 80, 100, 120]) await touch('touchMove', travel);
  await touch('touchEnd');
  await finger.detach();
}

test('the days are dragged along, and each tells what it held', async ({ page }) => {
  const days = button(page, /^\w{3}, .*\. (Cleared|Planned|Bonus|No plan|Today)/);
  await expect(days).toHaveCount(36);
  const fifth = days.nth(4);
  await fifth.scrollIntoViewIfNeeded();
  const place = (await fifth.boundingBox())!;
  await drag(page, place);
  await expect.poll(async () => (await fifth.boundingBox())!.x).toBeLessThan(place.x - 50);
  // A swipe would have opened the next section.
  await expect(page.getByRole('tab', { name: 'Today' })).toHaveAttribute('aria-selected', 'true');

  await button(page, /\. Today, practised$/).tap();
  await expect(page.getByText('1/4 studied · 12 questions')).toBeVisible();
  await shot(page, 'timeline');
  await button(page, 'Earlier days').tap();
  await expect(days).toHaveCount(57);
  await expect(page.getByText('1/4 studied · 12 questions')).toBeVisible();
});

test('all tools are one tap away, also at the next start', async ({ page }) => {
  await button(page, 'All your tools').tap();
  await expect(button(page, 'Mistakes, 9')).toBeVisible();
  await button(page, 'Q. History').tap();
  await expect.poll(() => currentRoute(page)).toBe('QuestionHistory');
  await page.goBack();
  await page.reload();
  await button(page, 'Exams').tap();
  await expect(page.getByRole('tab', { name: 'Exam' })).toHaveAttribute('aria-selected', 'true');
});
