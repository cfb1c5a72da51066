import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { changeStorage, openTool } from './phone';

test.use({ data: 'revision' });

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  // Its panel would lie over the cards.
  await changeStorage(page, { 'study-dock-hidden': '1' });
});

test('twenty saved cards are removed at once, and none of the others is lost or shown twice', async ({
  page,
}) => {
  await openTool(page, 'Flash Notes');
  await expect(page.getByText('20 of 45 flashcards')).toBeVisible();
  await shot(page, 'cards');
  await button(page, 'Select').tap();
  await button(page, 'Select all (20)').tap();
  await button(page, 'Remove (20)').tap();
  await expect(page.getByText('Removed 20 bookmarks')).toBeVisible();
  await expect(page.getByText('20 of 25 flashcards')).toBeVisible();

  const seen = new Set<string>();
  // Over the header, the wheel would turn nothing.
  await page.mouse.move(180, 500);
  await expect(async () => {
    for (const text of await page.getByText(/^Article \d+$/).allTextContents()) seen.add(text);
    await page.mouse.wheel(0, 900);
    expect(seen.size).toBe(25);
  }).toPass({ intervals: [150] });
  await expect(page.getByText('25 flashcards', { exact: true })).toBeVisible();
});
