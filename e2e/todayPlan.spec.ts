/*
 * Checks the day's target and the plan card, from the first view at noon to the next morning, and
 * the card's behaviour when the plan can't be loaded. Signing in goes through the fixture here and
 * not through openToday, so the first test sets both clocks itself, before the page is opened.
 * Expected values that depend on the weekday are matched loosely or worked out from what the page
 * shows.
 */
import type { Page } from '@playwright/test';
import { noonOf } from '../service/data/day';
import { expect, shot, test } from './fixtures';
import { currentRoute } from './phone';
import { jumpTo } from './today';

test.use({ data: 'day' });

const HOUR = 3_600_000;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const target = (page: Page, shown: string) =>
  page.getByRole('img', { name: `Today's target ${shown}` });

async function expectTexts(page: Page, ...texts: (string | RegExp)[]) {
  for (const shown of texts) {
    const found = page.getByText(shown, { exact: true }).filter({ visible: true });
    await expect(found.first()).toBeVisible();
  }
}

/** Draws a finger to the left, over what lies around the button. */
async function drag(page: Page, name: string) {
  const box = (await button(page, name).boundingBox())!;
  // Playwright's touchscreen can only tap, so the drag is sent as raw touch events over the
  // DevTools protocol, which ties this helper to Chromium.
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: object[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: touchPoints as never });
  const y = box.y + box.height / 2;
  await touch('touchStart', [{ x: box.x, y }]);
  // The finger keeps its height and moves left in five steps, 180 pixels in all.
  for (const travel of [20, 60, 100, 140, 180])
    await touch('touchMove', [{ x: box.x - travel, y }]);
  // The protocol wants an empty list of points when the last finger is lifted.
  await touch('touchEnd', []);
  await finger.detach();
}

test('the day opens with its target, leads to the plan, and is another one next morning', async ({
  page,
  service,
  signIn,
}) => {
  const noon = noonOf(Date.now());
  service.clock.set(noon);
  await page.clock.install({ time: noon });
  await signIn(page);
  await page.getByRole('tab', { name: 'Study' }).tap();
  await expect(target(page, '28% complete')).toBeVisible();
  await expectTexts(page, "You've started — keep going.", '12/20', '1/4', '0/16');
  // Sundays are free: one or two of them lie before the deadline.
  await expectTexts(page, /^Day 2 of 1[01]$/);
  await expectTexts(page, / · Good afternoon, Asha$/);
  await shot(page, 'day');

  await drag(page, 'Jump to Track');
  // The drag must scroll the row of jump buttons and must not switch to a neighbouring tab, so
  // Today has to stay selected.
  await expect(button(page, 'Jump to Tools')).toBeInViewport({ ratio: 0.5 });
  await expect(page.getByRole('tab', { name: 'Today' })).toHaveAttribute('aria-selected', 'true');
  await jumpTo(page, 'Plan');
  await expect(button(page, 'Study Plan').first()).toBeInViewport();
  await expectTexts(page, 'On track', '5/16 topics · 11 left');
  // How many days are for study until the deadline depends on today's weekday.
  const studyDays = await page.getByLabel(/^Study days \d+$/).getAttribute('aria-label');
  // The label ends in the number of days, and 11 topics are left: "Study days 9" gives 11 / 9,
  // shown as 1.2, and 10 days give 1.1.
  const perDay = (11 / Number(studyDays?.split(' ').at(-1))).toFixed(1);
  await expect(page.getByLabel(`Need/day ${perDay}`)).toBeVisible();
  await shot(page, 'plan');
  await button(page, 'Study Plan').first().tap();
  await expect.poll(() => currentRoute(page)).toBe('StudyPlan');
  await page.goBack();

  service.clock.advance(19 * HOUR);
  await page.clock.fastForward(19 * HOUR);
  await expectTexts(page, / · Good morning, Asha$/, '0/20', '0/4', /^Day 3 of 1[01]$/);
});

test('a plan that is refused is not taken for none', async ({ page, service, signIn }) => {
  const allow = service.faults.add({ path: '/syllabus-plan', status: 500 });
  await signIn(page);
  await page.getByRole('tab', { name: 'Study' }).tap();
  await jumpTo(page, 'Plan');
  // Three levels up from the heading is the whole card. Looking for the button inside it keeps
  // other cards' retries out.
  const card = page.getByRole('heading', { name: 'Study plan' }).locator('../../..');
  const retry = card.getByRole('button', { name: 'Try again' });
  await expect(retry).toBeInViewport();
  await expect(button(page, 'Build your study plan')).toHaveCount(0);
  await shot(page, 'refused');
  // The fault has to go before the tap, or the retry would be refused as well.
  allow();
  await retry.tap();
  await expectTexts(page, '5/16 topics · 11 left');
});
