/*
 * Takes a syllabus plan from its making to its rebalancing in the browser, against a service that
 * the tests can stop, start and move in time. `startPlan` brings both journeys from the first
 * choice to a live plan; from then on, the figures on the screen must follow from what is ticked
 * and from the days left. The first journey lets two days pass, the second cuts the connection at
 * several points.
 */
import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { currentRoute, openTool, scroll } from './phone';

test.use({ data: 'planning' });

const DAY = 86_400_000;
/**
 * Days since the epoch begin at midnight UTC, so the offset is added before rounding down and
 * taken off again afterwards. At 20:00 UTC it is already 01:30 in India, and `noon` is then 06:30
 * UTC of the next day.
 */
const INDIA = 5.5 * 3_600_000;

/** Today's noon in India, away from midnight everywhere. */
const noon = Math.floor((Date.now() + INDIA) / DAY) * DAY + DAY / 2 - INDIA;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const text = (page: Page, shown: string) =>
  page.getByText(shown, { exact: true }).filter({ visible: true }).first();

async function expectTexts(page: Page, ...texts: string[]) {
  for (const shown of texts) await expect(text(page, shown)).toBeVisible();
}

/** Beside a title, in the list of today or in the timeline. */
const tickOf = (page: Page, title: string) =>
  page
    .getByRole('button', { name: title, exact: true })
    .locator('..')
    .getByRole('button', { name: /^Mark as/ });

async function startPlan(page: Page) {
  await button(page, 'N per day').tap();
  // Today counts as the first day, so 8 days from now is the ninth: hence `Day 1 of 9`.
  await expect(page.getByText('8 days from now')).toBeVisible();
  await button(page, 'Next').tap();
  await button(page, 'Next').tap();
  await button(page, 'Start plan').tap();
  await expectTexts(page, 'Your plan is live. Start with today.', 'On track');
}

test('a plan is made and followed; two days without study later, it is laid out anew', async ({
  page,
  service,
  signIn,
}) => {
  service.clock.set(noon);
  await page.clock.install({ time: noon });
  await signIn(page, service.accounts[1]);
  await openTool(page, 'Syllabus Planner');
  await startPlan(page);
  await expectTexts(page, '8', '0/6', '3.0', 'Day 1 of 9');
  await shot(page, 'new');

  await tickOf(page, 'Preamble Polity › Constitution').tap();
  // 1 of 6 is 17%. With today done, 10 units are left for 3 days, which gives 3.3.
  await expectTexts(page, '17%', '3.3', 'study a few days first', '1/6');
  // The timeline is drawn when it comes near.
  await scroll(page, 900);
  await tickOf(page, 'Banking · Economy').tap();
  await expectTexts(page, '33%', 'Ahead of schedule');
  await shot(page, 'ahead');

  // The service goes first: whatever the page asks once it notices the new day is then answered
  // for that day.
  service.clock.advance(2 * DAY);
  // Left open: the screen must notice by itself that it is another day.
  await page.clock.fastForward(2 * DAY);
  await expectTexts(
    page,
    'Behind by 1',
    'Missed (1)',
    'The revision days no longer fit',
    '8 units left but room for only 6: 2 study days before them, at 3 a day.',
  );
  await shot(page, 'behind');

  // A rebalance that fails must leave the plan as it was, with what was missed still listed.
  await service.stop();
  await button(page, 'Rebalance').first().tap();
  await expect(page.getByRole('alert')).toBeVisible();
  await expectTexts(page, 'Missed (1)');
  await service.start();
  await button(page, 'Rebalance').first().tap();
  // 8 units over 2 study days make 4 a day.
  await expectTexts(page, 'Rebalanced — you now need ~4 units a day.', 'On track');
  await expect(tickOf(page, 'Rights Polity › Constitution')).toBeVisible();
  await expect(tickOf(page, 'Budget Economy › Money')).toBeVisible();
  await shot(page, 'rebalanced');
});

test('without a connection no plan is lost, and a tick is sent later', async ({
  page,
  service,
  signIn,
}) => {
  await signIn(page);
  // The app's start takes a while on a busy machine.
  await expect(button(page, 'Mixed Practice')).toBeVisible({ timeout: 20_000 });
  await scroll(page);
  const tile = button(page, 'Syllabus Planner');
  await expect(tile).toBeVisible();
  await service.stop();
  await tile.tap();
  await expect(button(page, 'Try again')).toBeVisible();
  // The form for a new plan would look as if there were none, when it only couldn't be loaded.
  await expect(page.getByText('Plan your syllabus')).toHaveCount(0);
  await shot(page, 'failed');
  await service.start();
  await button(page, 'Try again').tap();
  await startPlan(page);

  await button(page, "Practice today's planned topics").tap();
  await expect.poll(() => currentRoute(page)).toBe('QuizRunner');
  await page.goBack();
  await expect.poll(() => currentRoute(page)).toBe('SyllabusPlanner');

  await service.stop();
  await tickOf(page, 'Preamble Polity › Constitution').tap();
  await expectTexts(page, '17%', 'All done for today.');
  await service.start();
  await button(page, 'Rebalance').tap();
  // Three days are left for 10 units: today is done.
  await expectTexts(page, 'Rebalanced — you now need ~4 units a day.');
  const ticked = () =>
    Object.values(service.state.users)
      .flatMap(({ exams }) => Object.values(exams))
      .flatMap(({ ticks }) => ticks.map(({ subTopic }) => subTopic));
  // Read from the service's own state, across its users and exams. The list is compared whole, so
  // a tick that arrives twice fails, too.
  await expect.poll(ticked).toEqual(['Preamble']);
  await page.reload();
  await expectTexts(page, '17%', '1/6');
});
