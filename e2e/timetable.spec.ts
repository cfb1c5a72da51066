/*
 * Follows blocks of the timetable through the browser: made, timed, ticked and looked up in the
 * history. Most journeys send `block` to the service first and open the app at `evening`, while it
 * is running. Where hours or days must pass, the service's clock and the page's are moved to the
 * same time, and `changesOf` tells whether a tap or a timer changed something once, twice or not
 * at all.
 */
import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { askAs, changesOf, openAt } from './organisers';
import { holdBack, openRoute } from './phone';
import { doubleTap } from './taps';

test.use({ data: 'decks', hasOtherForms: true });

/** A Wednesday. */
const evening = Date.parse('2026-03-18T21:30:00+05:30');
const text = (page: Page, words: string | RegExp) => page.getByText(words, { exact: true }).first();
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });

/**
 * From 21:00 to 23:20 on each day of the week, so `evening` lies half an hour into it. Tests that
 * need other times or days spread it and replace just those fields.
 */
const block = {
  title: 'Night reading',
  startTime: '21:00',
  endTime: '23:20',
  color: 'blue',
  category: 'study',
  days: ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'],
};

test('a free slot up to midnight becomes a block, and the day still adds up', async ({
  page,
  service,
}) => {
  await (
    await askAs(service)
  )('/timetable', block);
  await openAt(page, service, evening, 'Timetable');
  await button(page, 'Timeline').tap();
  await expect(text(page, '2h 20m scheduled')).toBeVisible();
  // 24h less 2h 20m. Of this, 40m lie between 23:20 and midnight: the slot that is tapped next.
  await expect(text(page, '21h 40m free')).toBeVisible();
  await page.getByRole('button', { name: /^Free · 40m/ }).tap();
  await expect(button(page, 'Start: 23:20')).toBeVisible();
  await expect(button(page, 'End: 00:00')).toBeVisible();
  await page.getByRole('textbox', { name: 'Activity Name' }).fill('Diary');

  // The delay makes the second tap come while the first is still under way. That tap is forced, as
  // Playwright would otherwise wait for a disabled button to be enabled.
  const slow = service.faults.add({ path: '/timetable', method: 'POST', delayMs: 500 });
  const add = button(page, 'Add Block');
  await add.tap();
  await add.tap({ force: true });
  await expect(text(page, 'Block added')).toBeVisible();
  slow();
  // One from the setup and one from the form: the second tap added nothing.
  expect(changesOf(service, '/timetable')).toBe(2);
  await expect(text(page, '3h scheduled')).toBeVisible();
  await expect(text(page, '21h free')).toBeVisible();
  await shot(page, 'timeline');

  // It lasts until midnight: at half past eleven it is on.
  service.clock.advance(2 * 3_600_000);
  // Both clocks now show 23:30, ten minutes into the new block.
  await page.clock.fastForward(2 * 3_600_000);
  await button(page, 'Today').tap();
  await expect(text(page, 'NOW')).toBeVisible();
  await button(page, 'Start timer').tap();
  await expect(button(page, 'Pause timer')).toBeEnabled();
});

test('a block is timed and ticked, once each', async ({ page, service }) => {
  await (
    await askAs(service)
  )('/timetable', block);
  const bring = await holdBack(page, '**/timetable/logs?*');
  await openAt(page, service, evening, 'Timetable');
  await expect(text(page, '–/1 done')).toBeVisible();
  // Measured while the logs are held back and the count is still a dash. When the marks come in,
  // they must not push the row about.
  const row = await text(page, block.title).boundingBox();
  bring();
  await expect(text(page, '0/1 done')).toBeVisible();
  expect(await text(page, block.title).boundingBox()).toEqual(row);
  await button(page, 'Start timer').tap();
  await expect(button(page, 'Pause timer')).toBeEnabled();
  const letGo = await holdBack(page, '**/timetable/logs?*');
  // The second tap may land on a button that would undo the first, so a single toggle must reach
  // the service.
  await doubleTap(page, button(page, 'Mark done'));
  await expect(text(page, 'All done for today! Great work 🎉')).toBeVisible();
  letGo();
  expect(changesOf(service, '/timetable/logs/toggle')).toBe(1);

  // Its time is over: the timer ends by itself.
  service.clock.advance(2 * 3_600_000);
  // Now it is 23:30, past the end at 23:20. The 2 changes are the start and the end of the timer.
  await page.clock.fastForward(2 * 3_600_000);
  await expect(button(page, 'Pause timer')).toBeHidden();
  expect(changesOf(service, '/timetable/logs/timer')).toBe(2);
});

test('a block that ended in the night is ticked in the morning', async ({ page, service }) => {
  service.clock.set(evening);
  // The service's clock was set first, so the block is made on the 18th, and that night is already
  // one of its own.
  await (
    await askAs(service)
  )('/timetable', { ...block, startTime: '22:00', endTime: '00:30' });
  await openAt(page, service, Date.parse('2026-03-19T07:00:00+05:30'), 'Timetable');
  // One for last night and one for tonight. The log of the first bears the 18th, the day it began,
  // though it ended on the 19th.
  await expect(button(page, 'Mark done')).toHaveCount(2);
  await button(page, 'Mark done').first().tap();
  await expect(button(page, 'Mark not done')).toBeVisible();
  const [user] = Object.values(service.state.users);
  expect(user!.timeBlockLogs).toMatchObject([{ date: '2026-03-18', isCompleted: true }]);

  await button(page, 'History').tap();
  await expect(button(page, 'Wed 18: All done')).toBeVisible();
});

test('a timer that nobody stopped has ended with its block, whatever became of that', async ({
  page,
  service,
}) => {
  service.clock.set(evening);
  const send = await askAs(service);
  await send('/timetable', block);
  const [user] = Object.values(service.state.users);
  const blockId = user!.timeBlocks[0]!._id;
  await openAt(page, service, evening, 'Timetable');
  await button(page, 'Start timer').tap();
  await expect(button(page, 'Pause timer')).toBeEnabled();
  // The app is gone while the timer runs, so no page can stop it at 23:20. Then the block is moved
  // to Mondays, which leaves the log of a Wednesday without a block on that day.
  await page.goto('about:blank');
  await send(`/timetable/${blockId}`, { ...block, days: ['mon'] }, 'PUT');

  const DAY = 24 * 3_600_000;
  service.clock.advance(7 * DAY);
  await page.clock.setSystemTime(evening + 7 * DAY);
  await openRoute(page, 'Timetable');
  await expect.poll(() => changesOf(service, '/timetable/logs/timer')).toBe(2);
  const [log] = user!.timeBlockLogs;
  expect(log).toMatchObject({ date: '2026-03-18', status: 'completed' });
  // From half past nine to twenty past eleven.
  expect(Math.round(log!.actualDuration / 60)).toBe(110);

  // On the Monday before it was made, it can't have been missed.
  await button(page, 'History').tap();
  await expect(button(page, 'Wed 25: No blocks')).toBeInViewport();
  await expect(button(page, 'Mon 23: Missed')).toBeVisible();
  await button(page, 'Mon 16: No blocks').tap();
  // The days come back into sight, but the chosen one stays: the 16th is still shown below.
  await button(page, 'Last 7 days').tap();
  await expect(button(page, 'Wed 25: No blocks')).toBeInViewport({ ratio: 1 });
  await expect(text(page, '16 March 2026')).toBeVisible();
});

test('without the marks, blocks show, and wait to be ticked', async ({ page, service }) => {
  await (
    await askAs(service)
  )('/timetable', block);
  const mend = service.faults.add({ path: '/timetable/logs', status: 500 });
  await openAt(page, service, evening, 'Timetable');
  await expect(text(page, 'Night reading')).toBeVisible();
  // Whether the block is done isn't known yet, so there is nothing to tick, nor any percentage.
  await expect(button(page, 'Mark done')).toBeHidden();
  await expect(page.getByText(/\d%/).filter({ visible: true })).toHaveCount(0);
  mend();
  await button(page, 'Try again').tap();
  await expect(text(page, '0/1 done')).toBeVisible();
  await expect(button(page, 'Mark done')).toBeVisible();
});

test('a block names its length, over midnight too, and needs one', async ({ page, service }) => {
  await openAt(page, service, evening, 'Timetable');
  await button(page, 'Add').tap();
  await page.getByRole('dialog', { name: 'Add Time Block' }).waitFor();
  // `shown` is the time before the change: finding the button by it checks that, too. Waiting
  // until the wheels are gone keeps them out of the way of the next tap.
  const chooseHour = async (field: 'Start' | 'End', shown: string, hour: string) => {
    await button(page, `${field}: ${shown}`).tap();
    const wheels = page.getByRole('dialog', { name: field, exact: true });
    await wheels.getByRole('button', { name: `Hour ${hour}` }).tap();
    await button(page, 'Done').tap();
    await expect(wheels).toBeHidden();
  };
  // The end moves along with the start, until it is chosen itself.
  await chooseHour('Start', '06:00', '08');
  await expect(text(page, 'Duration: 1h')).toBeVisible();
  await chooseHour('End', '09:00', '10');
  await chooseHour('Start', '08:00', '06');
  // The end was chosen by hand, so it stays at 10:00 while the start goes back to 06:00.
  await expect(text(page, 'Duration: 4h')).toBeVisible();

  await button(page, 'End: 10:00').tap();
  const hours = page.getByRole('group', { name: 'Hour' });
  await hours.getByRole('button', { name: '06' }).tap();
  await expect(text(page, 'Start and end are the same time')).toBeVisible();
  // 05:00 lies before the start at 06:00, so it counts as the next day's: 24h less 1h.
  await hours.getByRole('button', { name: '05' }).tap();
  await expect(text(page, 'Duration: 23h, until the next day')).toBeVisible();
  await button(page, 'Done').tap();
  await page.getByRole('textbox', { name: 'Activity Name' }).fill('Night shift');
  await button(page, 'Add Block').tap();

  // The end of a block that is there was chosen before.
  await button(page, 'Schedule').tap();
  await button(page, 'Edit Night shift').tap();
  await chooseHour('Start', '06:00', '04');
  // From 04:00 to 05:00. Had the end moved along with the start, it would still be 23h.
  await expect(text(page, 'Duration: 1h')).toBeVisible();
});

test('a time is set by turning the wheel', async ({ page, service }) => {
  await openAt(page, service, evening, 'Timetable');
  await button(page, 'Add').tap();
  // Only a sheet that has come in is a dialog: a busy machine may hold it still on its way.
  await page.getByRole('dialog', { name: 'Add Time Block' }).waitFor();
  await button(page, 'End: 07:00').tap();
  // The mouse wheel turns what lies under the pointer, hence the hover. Here 90 takes the hour
  // from 07 to 09, and `runFor` gives the page time to settle on it.
  await page.getByRole('group', { name: 'Hour' }).hover();
  await page.mouse.wheel(0, 90);
  await page.clock.runFor(1000);
  await expect(text(page, '09:00')).toBeVisible();
  await page.getByRole('button', { name: 'Minute 02' }).tap();
  await button(page, 'Done').tap();
  await expect(button(page, 'End: 09:02')).toBeVisible();
  await expect(text(page, 'Duration: 3h 2m')).toBeVisible();
});
