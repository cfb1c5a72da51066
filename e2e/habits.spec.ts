/*
 * Tests the habit tracker over a change of week, with past days and months, with a second phone
 * that ticks the same habit, and with a service that refuses to save. All times are taken from one
 * helper for March 2026 in India, which sets the clocks of service and page. askAs prepares habits
 * and ticks behind the page's back, so what the page shows can be compared with what the service
 * holds.
 */
import { expect, shot, test } from './fixtures';
import { askAs, changesOf, openAt } from './organisers';
import { holdBack, logIn, openRoute } from './phone';

test.use({ data: 'decks', locale: 'en-US', hasOtherForms: true });

const HOUR = 3_600_000;
/** Of March 2026 in India; the 14th is a Saturday. */
const at = (day: number, hour: number) => Date.parse(`2026-03-${day}T00:00:00+05:30`) + hour * HOUR;

test('left open over the weekend, the habits are at Monday, and a tick stays', async ({
  page,
  service,
}) => {
  service.clock.set(at(14, 9));
  const send = await askAs(service);
  // Both habits are ticked for Saturday and Sunday, which gives each a streak of two days to carry
  // into Monday.
  for (const title of ['Read the newspaper', 'Ten questions']) {
    const { _id } = await send('/habits', { title, habitType: 'good' });
    for (const date of ['2026-03-14', '2026-03-15']) {
      await send(`/habits/${_id}/toggle`, { date }, 'PATCH');
    }
  }
  await openAt(page, service, at(15, 20), 'HabitTracker');
  await expect(page.getByText('Today — 2/2 habits done')).toBeVisible();

  service.clock.set(at(16, 7));
  // From 20:00 on Sunday, 11 hours lead to 07:00 on Monday, the time the service was just set to.
  // The page is not loaded again, so it has to notice the new day itself.
  await page.clock.fastForward(11 * HOUR);
  await expect(page.getByText('March 16 – 22, 2026')).toBeVisible();
  await expect(page.getByText('Today — 0/2 habits done')).toBeVisible();
  // Monday is not ticked yet, but a day still open neither lowers the rate nor breaks the streak.
  // The tick below then makes one habit 3/3 and 3d.
  await expect(page.getByText('100% · 2/2')).toHaveCount(2);
  await expect(page.getByText('2d', { exact: true })).toHaveCount(2);

  const today = page.getByRole('checkbox', { name: 'Ten questions, today' });
  await today.tap();
  await expect(today).toBeChecked();
  await expect(page.getByText('Today — 1/2 habits done')).toBeVisible();
  await expect(page.getByText('100% · 3/3')).toBeVisible();
  await expect(page.getByText('3d', { exact: true })).toBeVisible();
  await shot(page, 'monday');

  // The tick has to be settled before the service is slowed down, or the delay would fall on the
  // tick itself.
  await expect(today).toBeEnabled();
  service.faults.add({ path: '*', delayMs: 5000 });
  await openRoute(page, 'HabitTracker');
  await expect(today).toBeChecked();
});

test('only today can be ticked, and the months lead to their days', async ({ page, service }) => {
  // Created on the 10th and opened on the 18th, so the habit has past days in the current month.
  service.clock.set(at(10, 9));
  const send = await askAs(service);
  await send('/habits', { title: 'सकाळी लवकर उठणे आणि वर्तमानपत्र वाचणे', habitType: 'bad' });
  await openAt(page, service, at(18, 9), 'HabitTracker');
  const days = page.getByRole('button', { name: /other days done$/ });
  await days.first().tap();
  await expect(page.getByText(/^Past dates can't be changed/)).toBeVisible();
  await page.getByRole('button', { name: 'Year', exact: true }).tap();
  // February lies before the habit was created, so it has no days, yet it can still be opened.
  await page.getByRole('button', { name: /February 2026: no days$/ }).tap();
  await expect(page.getByText('1 month(s) ago')).toBeVisible();
  await page.getByRole('button', { name: 'Today', exact: true }).tap();
  await expect(page.getByText('This month')).toBeVisible();
});

test('a tick stays one that was also made on another phone', async ({ page, service }) => {
  service.clock.set(at(18, 9));
  const send = await askAs(service);
  const { _id } = await send('/habits', { title: 'Ten questions', habitType: 'good' });
  await openAt(page, service, at(18, 9), 'HabitTracker');
  const today = page.getByRole('checkbox', { name: 'Ten questions, today' });
  await expect(today).not.toBeChecked();
  // Sent after the page has drawn the habit as not ticked, so the tap below starts from an
  // outdated state.
  await send(`/habits/${_id}/toggle`, { date: '2026-03-18' }, 'PATCH');

  await today.tap();
  // The tap flips what the other phone did, so it has to be flipped once more.
  await expect.poll(() => changesOf(service, `/habits/${_id}/toggle`)).toBe(3);
  await expect(today).toBeEnabled();
  await expect(today).toBeChecked();
  const { habits } = await send('/habits');
  // Three toggles leave the day ticked: on by the other phone, off by the tap, on again by the
  // correction. The date stands there exactly once.
  expect(habits[0].completedDates).toEqual(['2026-03-18']);
});

test('nobody is asked while a habit is saved; what the service refuses waits in the form', async ({
  page,
  service,
}) => {
  await openAt(page, service, at(18, 9), 'HabitTracker');
  const field = page.getByRole('textbox', { name: 'New habit name' });
  const add = page.getByRole('button', { name: 'Add', exact: true });
  const home = page.getByRole('tab', { name: 'Home' });
  await field.fill('सकाळी लवकर उठणे');
  // The request is held so that the screen can be left while it is still under way. The refusal
  // then arrives when the form is no longer open.
  const letGo = await holdBack(page, '**/api/habits', 'POST');
  service.faults.add({ path: '/habits', method: 'POST', status: 500, times: 1 });
  await add.tap();
  await page.goBack();
  await expect(home).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  letGo();
  const refusal = page.getByRole('dialog', { name: 'Could not add habit' });
  await refusal.getByRole('button', { name: 'OK' }).tap();
  await expect(refusal).toBeHidden();
  await page.getByRole('button', { name: /^Habit/ }).tap();
  // The refused name is still in the form after the screen was left, so it need not be typed
  // again.
  await expect(field).toHaveValue('सकाळी लवकर उठणे');

  // Now the session has ended: only a sign-in helps.
  service.state.sessions = {};
  // The fault was limited to one time and is used up, so this refusal comes from the missing
  // session alone.
  await add.tap();
  await expect(refusal).toContainText('Your session has expired.');
  await shot(page, 'session-ended');
  await logIn(page, service.accounts[0], refusal);
  await add.tap();
  await expect(page.getByText('Habit added')).toBeVisible();
  // The field is emptied only by a save that succeeded; both refusals left the name in it.
  await expect(field).toHaveValue('');
});
