/*
 * Follows one user's inbox from the first page of notifications to the last, then opens one and
 * marks the rest as read. The unread count is checked on the page at each stage, and at the end
 * against the state of the service.
 */
import { expect, shot, test } from './fixtures';
import { openRoute } from './phone';

test.use({ data: 'inbox' });

test('45 notifications, 12 of them unread, are read page by page, opened and marked', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  await openRoute(page, 'Notifications');
  // A row's name ends with its age or, for older ones, with a year.
  const rows = page.getByRole('button', { name: /(Just now|ago|\d{4})$/ });
  const more = page.getByRole('button', { name: 'Load more' });

  await expect(page.getByLabel('12 unread', { exact: true })).toHaveText('12');
  await expect(rows).toHaveCount(20);
  for (const [index, age] of ['Just now', '59m ago', '5h ago', '23h ago'].entries()) {
    await expect(rows.nth(index)).toContainText(age);
  }
  await shot(page, 'inbox');

  // Whoever scrolls there gets more rows without the button; a screen reader presses it from afar.
  await more.dispatchEvent('click');
  await expect(rows.nth(20)).toBeAttached();
  const [user] = Object.values(service.state.users);
  const oldest = page.getByText(user!.notifications.at(-1)!.message);
  // Each scroll to the last row may bring more rows below it, so this is repeated until the oldest
  // message is in view.
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded();
    await expect(oldest).toBeInViewport({ timeout: 100 });
  }).toPass();
  await expect(more).toBeHidden();
  const limits = service.requests
    .filter(({ path }) => path === '/notifications')
    .map(({ query }) => query.limit);
  // Each step asks for a longer list from the start; 45 rows fit into the third, of 60. The set
  // drops repeated requests.
  expect([...new Set(limits)]).toEqual(['20', '40', '60']);

  await page.getByRole('button', { name: 'Unread Time for a Power Check' }).click();
  await expect(page.getByRole('heading', { name: 'Power Check' })).toBeVisible();
  await page.getByRole('button', { name: 'Go back' }).click();
  await expect(page.getByLabel('11 unread', { exact: true })).toHaveText('11');

  await page.getByRole('button', { name: 'Mark all read' }).click();
  await expect(page.getByLabel(/^\d+ unread$/)).toBeHidden();
  await expect(page.getByRole('button', { name: 'Mark all read' })).toBeHidden();
  await expect(rows.first()).toBeVisible();
  expect(user!.notifications.filter(({ isRead }) => !isRead)).toEqual([]);
});
