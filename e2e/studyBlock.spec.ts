/*
 * Gives the feed two cards, each with a table wider than the phone, and swipes across the first.
 * The table has to move sideways while the feed stays on its first card and the app on the same
 * tab.
 */
import type { FeedAnswers } from '../src/api/shapes/feed';
import { expect, shot, test } from './fixtures';
import { changeStorage, currentRoute, swipe } from './phone';

const cells = (row: number) => Array.from({ length: 6 }, (_, column) => `Cell ${row}.${column}`);
const rows = Array.from({ length: 16 }, (_, row) => cells(row));

test('a finger that scrolls a wide table turns neither the card nor the tab', async ({
  page,
  signIn,
}) => {
  const cards = ['a', 'b'].map((key) => ({
    key,
    type: 'block',
    payload: { block: { type: 'TABLE', headers: ['Table'], rows } },
  }));
  // The cast switches off the check against the real shape, so a change there won't be noticed
  // here by the compiler.
  const answer = { success: true, data: cards, meta: {} } as unknown as FeedAnswers['getFeedPage'];
  await page.route('**/api/feed', (route) => route.fulfill({ json: answer }));
  await signIn(page);
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await page.goto('/');
  await page.getByRole('tab', { name: 'Feed' }).tap();
  const last = page.getByText('Cell 7.5').first();
  await expect(last).toBeAttached();
  const place = async () => (await last.boundingBox())?.x ?? 0;

  const start = await place();
  await swipe(page, 'left', 'top');
  await expect.poll(place).toBeLessThan(start - 50);
  const middle = await place();
  // One that comes while the table still runs on only stops it.
  await expect(async () => {
    await swipe(page, 'left', 'bottom');
    await expect.poll(place, { timeout: 2000 }).toBeLessThan(middle - 50);
  }).toPass();
  await shot(page, 'table');
  await expect(page.getByText(/^1 \/ /)).toBeVisible();
  expect(await currentRoute(page)).toBe('Feed');
});
