import { noonOf } from '../service/data/day';
import { expect, scrollTo, shot, test } from './fixtures';
import { changeStorage, currentRoute, scroll, swipe } from './phone';

test.use({ data: 'day' });

test('the days of a year scroll sideways without a change of tab', async ({
  page,
  service,
  signIn,
}) => {
  // Late enough in the year for it to be longer than the screen is wide.
  const late = noonOf(Date.UTC(new Date().getUTCFullYear(), 11, 31));
  service.clock.set(late);
  await page.clock.install({ time: late });
  await signIn(page);
  await changeStorage(page, { 'study-report-period': 'year', 'study-dock-hidden': '1' });
  await page.goto('/');
  await page.getByRole('tab', { name: 'Analysis' }).tap();

  const newest = page.getByRole('button', { name: /\b31 Dec: \d/ });
  const oldest = page.getByRole('button', { name: /\b1 Jan: \d/ });
  await scrollTo(page, newest);
  await expect(oldest).not.toBeInViewport();
  const { height } = page.viewportSize()!;
  await scroll(page, (await newest.boundingBox())!.y - height * 0.7);
  await shot(page, 'newest');

  // Already at its end.
  await swipe(page, 'left', 'bottom');
  await expect(newest).toBeInViewport();
  await expect(async () => {
    await swipe(page, 'right', 'bottom');
    await expect(oldest).toBeInViewport({ timeout: 300 });
  }).toPass({ intervals: [0] });
  await swipe(page, 'right', 'bottom');
  await expect(oldest).toBeInViewport();
  expect(await currentRoute(page)).toBe('Profile');

  await oldest.tap();
  await expect(
    page
      .getByText(/\b1 Jan/)
      .filter({ visible: true })
      .first(),
  ).toBeVisible();
  // Anywhere else it does change.
  await expect(async () => {
    await swipe(page, 'right', 'bottom');
    await expect.poll(() => currentRoute(page), { timeout: 1000 }).not.toBe('Profile');
  }).toPass();
});
