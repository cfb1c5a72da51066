/*
 * Checks the parts of the page that are ticked off through the day: timetable blocks, to-dos and
 * habits. The tests open at seven in the morning, when a known block is on, and move the service's
 * and the browser's clock together to reach another time or day. Marks must show before the
 * service has answered, belong to one day only and outlast a reload.
 */
import type { Page } from '@playwright/test';
import { noonOf } from '../service/data/day';
import { expect, shot, test } from './fixtures';
import { askAs, changesOf } from './organisers';
import { holdBack, scroll } from './phone';
import { doubleTap } from './taps';
import { openToday } from './today';

test.use({ data: 'day', hasOtherForms: true });

const HOUR = 3_600_000;
/** At seven, in a block of every weekday. */
const morning = noonOf(Date.now()) - 5 * HOUR;

const text = (page: Page, words: string | RegExp) => page.getByText(words).first();
/** The block that is on. */
const nowIn = (page: Page) => page.getByText('Now', { exact: true }).locator('..');
/** The button that ticks a row off, by the row's title. */
const tickOf = (page: Page, title: string) =>
  page
    .getByText(title, { exact: true })
    .locator('../..')
    .getByRole('button', { name: /^Mark / });

test.beforeEach(({ page, service }) => openToday(page, service, morning));

test('a block is marked at once, once for a double tap, and only for its day', async ({
  page,
  service,
}) => {
  const now = nowIn(page);
  await text(page, 'Timetable · 0/').scrollIntoViewIfNeeded();
  await expect(now).toContainText('Practice and revision');

  // With the answer held back, the mark and the count below can only come from the page itself.
  const letGo = await holdBack(page, '**/timetable/logs/toggle');
  const tick = tickOf(page, 'Practice and revision');
  await doubleTap(page, tick);
  // The button toggles, so if both taps had counted, the mark would be gone again.
  await expect(tick).toHaveAccessibleName('Mark not done');
  await expect(text(page, 'Timetable · 1/')).toBeVisible();
  // Once done, the block is no longer announced as the current one.
  await expect(now).toBeHidden();
  await shot(page, 'marked');
  letGo();
  await expect.poll(() => changesOf(service, '/timetable/logs/toggle')).toBe(1);
  await expect(tick).toHaveAccessibleName('Mark not done');

  // The same block is on again a day later, and yesterday's mark must not carry over.
  service.clock.advance(24 * HOUR);
  await page.clock.fastForward(24 * HOUR);
  await expect(text(page, 'Timetable · 0/')).toBeVisible();
  await expect(now).toContainText('Practice and revision');
});

test('a block that runs over midnight is on, here and in the timetable', async ({
  page,
  service,
}) => {
  await text(page, 'Timetable · 0/').scrollIntoViewIfNeeded();
  const days = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'];
  // The end lies before the start, which makes the block run into the next day.
  const times = { startTime: '22:00', endTime: '05:30', days };
  const send = await askAs(service);
  await send('/timetable', { title: 'Sleep', color: 'indigo', category: 'sleep', ...times });

  // Seven in the morning plus 17.5 hours is half past midnight, so the block that is on began
  // yesterday at 22:00.
  service.clock.advance(17.5 * HOUR);
  await page.clock.fastForward(17.5 * HOUR);
  await expect(nowIn(page)).toContainText('Sleep');
  await tickOf(page, 'Sleep').first().tap();
  await expect(tickOf(page, 'Sleep').first()).toHaveAccessibleName('Mark not done');
  await shot(page, 'night');

  // Tonight's is another one.
  await text(page, 'Full schedule').tap();
  // The first row is the block just ticked, which began last night. The last one starts tonight
  // and must still be open.
  const marks = page.getByRole('button', { name: /^Mark (not )?done$/ });
  await expect(marks.first()).toHaveAccessibleName('Mark not done');
  await expect(marks.last()).toHaveAccessibleName('Mark done');
  await shot(page, 'timetable');
  await page.getByRole('button', { name: 'Timeline', exact: true }).tap();
  // From 00:30 to 05:30 are five hours, and either way of writing them will do.
  await expect(text(page, '5h left').or(text(page, '5h 0m left'))).toBeVisible();
  await shot(page, 'timeline');

  // In the morning it stands above the first four of today.
  service.clock.advance(7.5 * HOUR);
  await page.clock.fastForward(7.5 * HOUR);
  await page.goBack();
  await text(page, 'Yesterday · 10:00 PM – 5:30 AM · sleep').scrollIntoViewIfNeeded();
  // Yesterday's block and four of today make five rows.
  await expect(page.getByText(/^(Yesterday · )?\d+:\d\d [AP]M – /)).toHaveCount(5);
  await shot(page, 'morning');
});

test('a to-do and a habit are ticked off, and stay so', async ({ page }) => {
  const [first, second] = ['Revise: Crops', 'Revise the mistakes in economy'];
  const habit = page.getByRole('checkbox', { name: /^Ten questions before breakfast/ });
  // Cards are drawn as they come near, so the way down goes in steps: the section first, then the
  // list, then a little further.
  const openTrack = async () => {
    await page.getByText('Stay on track').scrollIntoViewIfNeeded();
    await text(page, /^To-dos due/).scrollIntoViewIfNeeded();
    await scroll(page, 200);
  };
  await openTrack();
  await tickOf(page, first!).tap();
  await expect(text(page, 'To-dos due · 5')).toBeVisible();
  await shot(page, 'in-place');
  // A small scroll is enough for the ticked to-do to leave the list, while the count stays at 5.
  await scroll(page, 20);
  await expect(page.getByText(first!)).toBeHidden();
  await expect(page.getByText(second!)).toBeVisible();
  await expect(text(page, 'To-dos due · 5')).toBeVisible();

  await habit.tap();
  await expect(habit).toBeChecked();
  await expect(text(page, 'Habits · 1/4 today')).toBeVisible();
  await shot(page, 'ticked');

  // After a reload nothing is left of the page's own memory, so the ticks must have been stored.
  await page.reload();
  await openTrack();
  await expect(text(page, 'To-dos due · 5')).toBeVisible();
  await expect(habit).toBeChecked();
});
