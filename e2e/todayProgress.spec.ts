/*
 * Checks the progress cards when only the report fails, and that no gaps are left when short cards
 * replace long ones. Both clocks are set to noon before signing in, since the charts count by day.
 */
import { noonOf } from '../service/data/day';
import { expect, scrollTo, shot, test } from './fixtures';

test.use({ data: 'day' });

test.beforeEach(async ({ page, service }) => {
  const noon = noonOf(Date.now());
  service.clock.set(noon);
  await page.clock.install({ time: noon });
});

test('the charts show without the report, whose figures come at the next attempt', async ({
  page,
  service,
  signIn,
}) => {
  service.faults.add({ path: '/report', status: 500 });
  await signIn(page);
  await page.getByRole('tab', { name: 'Study' }).click();

  const days = page.getByRole('img', { name: /^Questions answered: .* 12 today$/ });
  await scrollTo(page, days);
  // Three active days of 30 are the 10%.
  await expect(page.getByText('Active 3 of last 30 · 10%')).toBeVisible();
  await expect(page.getByText('– active in 90d')).toBeVisible();
  const week = page.getByRole('img', { name: /^Last 7 days: .* 12 answered, 12 correct$/ });
  await scrollTo(page, week);
  // Accuracy comes with the report, so its tile must be missing while the charts already stand.
  await expect(page.getByText('Accuracy', { exact: true })).toBeHidden();

  service.faults.clear();
  await page.getByRole('button', { name: 'Try again' }).last().click();
  // The end anchors leave out enclosing elements with more text after the tile, as toBeVisible
  // wants a single match. Twelve correct of twelve make the 100%.
  for (const tile of [/Questions12▲ 12$/, /Accuracy100 %$/]) {
    await expect(page.locator('div').filter({ hasText: tile })).toBeVisible();
  }
  await expect(page.getByText('1-day streak').last()).toBeVisible();
  await shot(page, 'progress');
});

test('cards that others make way for are drawn without scrolling', async ({
  page,
  service,
  signIn,
}) => {
  // Somebody who has nothing yet sees short invitations in place of long cards.
  await signIn(page, service.accounts[1]);
  await page.getByRole('tab', { name: 'Study' }).click();
  const places = page
    .getByRole('heading', { name: "Today's work" })
    .locator('../..')
    .locator('> div:empty');
  // Without a single empty place, Math.min would give Infinity and the check below would pass
  // without testing anything.
  await expect(places).not.toHaveCount(0);
  const topOfNext = () =>
    places.evaluateAll((all) => Math.min(...all.map((place) => (place as HTMLElement).offsetTop)));
  // A third of a screen ahead.
  await expect.poll(topOfNext).toBeGreaterThan(1.29 * page.viewportSize()!.height);
});
