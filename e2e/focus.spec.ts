/*
 * Checks the focus timer, its pomodoro phases and the countdowns with time in the tests' hands.
 * The service and the page have a clock each, and tests move both by the same amount except where
 * a difference between them is the point. A closed app is played by leaving for a blank page,
 * setting the page's clock and opening the route again. Results are read from the screen, from the
 * number of requests and from the logs in the service's state, while askAs sends requests that the
 * page knows nothing of.
 */
import type { Page } from '@playwright/test';
import { expect, scrollTo, shot, test } from './fixtures';
import { askAs, changesOf, openAt } from './organisers';
import { openRoute } from './phone';

test.use({ data: 'decks', hasOtherForms: true });

/**
 * The offset is written out, so the moment is 06:30 UTC whatever time zone the machine has.
 */
const noon = Date.parse('2026-03-18T12:00:00+05:30');
const MINUTE = 60_000;
/**
 * Method, path and status together: failed reads and requests such as /focus/start do not count.
 */
const READ = 'GET /focus 200';
/**
 * The first match is taken because the same words may stand on the screen more than once, which an
 * assertion on a single element would refuse.
 */
const text = (page: Page, words: string | RegExp) => page.getByText(words, { exact: true }).first();
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true });

test('a pomodoro goes from work to rest and back, each change asked for once', async ({
  page,
  service,
}) => {
  await openAt(page, service, noon, 'Focus', { initialMode: 'pomodoro' });
  await button(page, 'Open settings').tap();
  // With both phases at one minute, each passMinute below ends exactly one of them.
  for (const name of ['Focus (min)', 'Break (min)']) {
    await page.getByRole('textbox', { name }).fill('1');
  }
  await button(page, 'Close settings').tap();
  await expect(text(page, '01:00')).toBeVisible();

  // The delay keeps a gap open between a change and its answer, in which an app that asked on
  // every tick would ask twice.
  service.faults.add({ path: '*', delayMs: 800 });
  await button(page, 'Start focus').tap();
  await expect(text(page, 'Recording…')).toBeVisible();
  // The service's clock goes first, so that it has also reached the end of the phase when the
  // page's timers fire and send a request. runFor fires the timers tick by tick, as on an open
  // screen.
  const passMinute = async () => {
    service.clock.advance(MINUTE);
    await page.clock.runFor(MINUTE);
  };
  await passMinute();
  await expect(text(page, 'On a break — relax')).toBeVisible();
  // Until the logs have come again, the stretch still seems to run.
  await page.clock.runFor(3000);
  expect(changesOf(service, '/focus/stop')).toBe(1);
  await shot(page, 'break');

  const readings = () =>
    service.requests.filter(({ method, path, status }) => `${method} ${path} ${status}` === READ)
      .length;
  // The third read brings the logs after the stop. Waiting for it keeps the break from running out
  // while the page still holds the old ones.
  await expect.poll(readings).toBe(3);
  await passMinute();
  await expect.poll(readings).toBe(4);
  await expect(text(page, 'Recording…')).toBeVisible();
  // Two starts, one by the tap and one after the break, and a single stop between them.
  expect([changesOf(service, '/focus/start'), changesOf(service, '/focus/stop')]).toEqual([2, 1]);
});

test('a phase has ended after its time, though the app was closed overnight', async ({
  page,
  service,
}) => {
  const HOUR = 60 * MINUTE;
  const evening = noon + 10 * HOUR;
  await openAt(page, service, evening, 'Focus', { initialMode: 'pomodoro' });
  await button(page, 'Start focus').tap();
  // Closed before the app has heard that it began.
  await expect.poll(() => changesOf(service, '/focus/start'), { intervals: [5] }).toBe(1);
  await page.goto('about:blank');

  // The phase began at 22:00 in India, and 7.4 hours later it is 05:24 on the next day. Both
  // clocks make the jump while no app is open to end the phase.
  service.clock.advance(7.4 * HOUR);
  await page.clock.setSystemTime(evening + 7.4 * HOUR);
  await openRoute(page, 'Focus');
  await expect(text(page, 'Paused')).toBeVisible();
  await expect(text(page, '· 1 day · 25m 0s')).toBeVisible();
  const [user] = Object.values(service.state.users);
  // The 25 minutes ended at 22:25, so all 1500 seconds belong to the 18th and none to the 19th. A
  // null activeSince on both days means that nothing runs any more.
  expect(user!.focusLogs).toMatchObject([
    { date: '2026-03-18', seconds: 1500, activeSince: null },
    { date: '2026-03-19', seconds: 0, activeSince: null },
  ]);
});

test('a timer that was ended while the app was closed or offline says what is recorded', async ({
  page,
  context,
  service,
}) => {
  await openAt(page, service, noon, 'Focus');
  // Waits for a heartbeat beyond those already counted, so the service has heard from this run
  // before the page is closed or cut off. The button says Resume instead of Start once the day has
  // recorded time.
  const start = async () => {
    const beats = changesOf(service, '/focus/heartbeat');
    await button(page, /^(Start|Resume)$/).tap();
    await expect.poll(() => changesOf(service, '/focus/heartbeat')).toBeGreaterThan(beats);
  };
  /** What a service does that takes silence for the end. */
  const endAfter = async (minutes: number) => {
    // Only the given minutes are recorded; the half hour after the stop must not be. endAfter(5)
    // thus records 5 minutes but moves the service's clock by 35, which is what the page's clock
    // is set to below.
    service.clock.advance(minutes * MINUTE);
    await (
      await askAs(service)
    )('/focus/stop', { date: '2026-03-18' });
    service.clock.advance(30 * MINUTE);
  };
  await start();
  await page.goto('about:blank');
  await endAfter(5);
  await page.clock.setSystemTime(noon + 35 * MINUTE);
  await openRoute(page, 'Focus');
  await expect(page.getByRole('alert')).toHaveText('Focus timer stopped: 5m recorded today');
  await shot(page, 'ended');

  await start();
  await context.setOffline(true);
  // A minute of running timers gives the app the chance to notice that it is offline.
  await page.clock.runFor(MINUTE);
  await expect(page.getByText(/showing saved content/)).toBeVisible();
  await endAfter(10);
  // 10 minutes of running and 30 of silence, as endAfter has put on the service's clock. Offline,
  // the page cannot learn of the stop and still says that it records.
  await page.clock.fastForward(40 * MINUTE);
  await expect(text(page, 'Recording…')).toBeVisible();
  await context.setOffline(false);
  // The 5 minutes from before and the 10 of this run; the time that the page went on counting
  // offline is not included.
  await expect(page.getByRole('alert')).toHaveText('Focus timer stopped: 15m recorded today');
  await expect(text(page, 'Paused')).toBeVisible();
});

test('a pomodoro that ends while another screen is open says so, and vibrates', async ({
  page,
  service,
}) => {
  // An init script runs before the page's own scripts, so the app finds this function from the
  // start. The pattern is left on the html element, where the test can read it as a string with
  // commas.
  await page.addInitScript(() => {
    navigator.vibrate = (pattern) => {
      document.documentElement.dataset.vibrated = String(pattern);
      return true;
    };
  });
  await openAt(page, service, noon, 'Focus', { initialMode: 'pomodoro' });
  await button(page, 'Start focus').tap();
  await expect(text(page, 'Recording…')).toBeVisible();
  await openRoute(page, 'Todo');
  await expect(button(page, /^Show Study Dock/)).toBeVisible();
  const vibration = () => page.locator('html').getAttribute('data-vibrated');
  // Read before the phase ends, so that the comparison below shows the vibration came with the end
  // and not earlier.
  const before = await vibration();
  service.clock.advance(26 * MINUTE);
  await page.clock.fastForward(26 * MINUTE);
  await expect(page.getByRole('alert')).toHaveText(/^Pomodoro over/);
  await shot(page, 'over');
  expect([before, await vibration()]).toEqual([null, '0,0,120,90,180']);
  const [user] = Object.values(service.state.users);
  // 26 minutes have passed, which is 1560 seconds, but the phase counts for no more than its 25
  // minutes.
  await expect.poll(() => user!.focusLogs.at(-1)).toMatchObject({ seconds: 1500 });
});

test('on a phone whose clock is half an hour ahead, a phase lasts as long as elsewhere', async ({
  page,
  service,
}) => {
  await openAt(page, service, noon, 'Focus', { initialMode: 'pomodoro' });
  // Only the service goes back, which leaves the phone 30 minutes ahead. Reckoned by the phone's
  // clock alone, a phase just started would seem half an hour old, longer than its 25 minutes, and
  // would be stopped at once.
  service.clock.advance(-30 * MINUTE);
  await openRoute(page, 'Focus', { initialMode: 'pomodoro' });
  await button(page, 'Start focus').tap();
  await expect(text(page, 'Recording…')).toBeVisible();
  await page.clock.runFor(3000);
  await expect(text(page, /^24:5\d$/)).toBeVisible();
  expect(changesOf(service, '/focus/stop')).toBe(0);
});

test('what another phone measures goes on when a pomodoro is started here', async ({
  page,
  service,
}) => {
  await openAt(page, service, noon, 'Focus', { initialMode: 'pomodoro' });
  await expect(button(page, 'Start focus')).toBeEnabled();
  // Started past the page after it was opened, so the page still offers its own start button.
  await (
    await askAs(service)
  )('/focus/start', { date: '2026-03-18' });
  service.clock.advance(180 * MINUTE);
  await page.clock.fastForward(180 * MINUTE);
  await button(page, 'Start focus').tap();
  await expect(text(page, 'Recording…')).toBeVisible();
  await page.clock.runFor(MINUTE);
  // The three hours of the other phone stay in the total and go on growing. A start here that
  // began a new stretch would have lost them.
  await expect(text(page, /^3h \dm \d+s \/ 8h$/)).toBeVisible();
  expect(changesOf(service, '/focus/stop')).toBe(0);

  // Other screens say the same while it runs.
  service.clock.advance(MINUTE);
  await openRoute(page, 'StudyReport');
  // 3h 1m or 3h 2m, the same as the 181 or 182 minutes looked for on the Study tab.
  await expect(text(page, /^3h [12]m$/)).toBeVisible();
  await expect(text(page, '1/24 Active hours')).toBeVisible();
  await button(page, 'Go back').tap();
  await page.getByRole('tab', { name: 'Study' }).tap();
  await scrollTo(page, text(page, /^18[12] min$/));
  await shot(page, 'today');
});

test('a typed time gets what has run until it is saved; until one is typed, the fields follow', async ({
  page,
  service,
}) => {
  const passMinutes = async (count: number) => {
    service.clock.advance(count * MINUTE);
    await page.clock.fastForward(count * MINUTE);
  };
  await openAt(page, service, noon, 'Focus');
  await button(page, 'Open settings').tap();
  await button(page, 'Start').tap();
  await expect(text(page, 'Recording…')).toBeVisible();
  const [hours, minutes] = ['Hours', 'Minutes'].map((name) => page.getByRole('textbox', { name }));
  const save = button(page, "Save today's time");
  // Nothing has been typed yet, so the field follows the timer and there is nothing to save.
  await passMinutes(21);
  await expect(minutes!).toHaveValue('21');
  await expect(save).toBeDisabled();

  // Typing the hour fixes both fields at 1 h 21 min, as of this moment. From here on they must
  // stop following the timer.
  await hours!.fill('1');
  const mend = service.faults.add({ path: '/focus/set', status: 500 });
  await save.tap();
  await expect(text(page, "Couldn't update time — please retry")).toBeVisible();
  mend();
  // The failed save leaves the typed values in place. The 20 minutes that pass before the next try
  // are added when it succeeds: 1h 21m becomes 1h 41m.
  await passMinutes(20);
  await expect(hours!).toHaveValue('1');
  await expect(minutes!).toHaveValue('21');
  await save.tap();
  await expect(text(page, /^1h 41m \d+s \/ 8h$/)).toBeVisible();
  await expect(save).toBeDisabled();
  // Once saved, the fields follow again: 41 and 5 make 46.
  await passMinutes(5);
  await expect(minutes!).toHaveValue('46');
  await shot(page, 'settings');
});

test('a pomodoro that is chosen while the timer runs ends after its time, though the app is closed', async ({
  page,
  service,
}) => {
  await openAt(page, service, noon, 'Focus');
  await button(page, 'Start').tap();
  await expect(text(page, 'Recording…')).toBeVisible();
  service.clock.advance(70 * MINUTE);
  await page.clock.fastForward(70 * MINUTE);
  // The phase is counted from this tap, not from the start of the timer 70 minutes ago, which
  // would have ended it at once. The 70 minutes stay in the day's total.
  await button(page, 'Pomodoro').tap();
  await expect(text(page, /^2[45]:\d\d$/)).toBeVisible();
  await expect(text(page, /^1h 10m \d+s \/ 8h$/)).toBeVisible();
  await shot(page, 'chosen');

  await page.goto('about:blank');
  service.clock.advance(180 * MINUTE);
  // 70 minutes before the app was closed and 180 after make 250.
  await page.clock.setSystemTime(noon + 250 * MINUTE);
  await openRoute(page, 'Focus');
  await expect(text(page, 'Paused')).toBeVisible();
  // 70 and 25 minutes make 1h 35m; the rest of the three hours is not recorded.
  await expect(text(page, /^1h 35m \d+s \/ 8h$/)).toBeVisible();
});

test('a longer phase can be typed while it runs', async ({ page, service }) => {
  await openAt(page, service, noon, 'Focus', { initialMode: 'pomodoro' });
  await button(page, 'Start focus').tap();
  await expect(text(page, 'Recording…')).toBeVisible();
  service.clock.advance(10 * MINUTE);
  await page.clock.fastForward(10 * MINUTE);
  await expect(text(page, /^1[45]:\d\d$/)).toBeVisible();
  await button(page, 'Open settings').tap();
  const length = page.getByRole('textbox', { name: 'Focus (min)' });
  await length.tap();
  // The field selects its number a moment after it has the focus.
  const selected = () => page.evaluate(() => String(getSelection()));
  // Typing must wait for the selection, or the digits would be put beside the old 25 instead of
  // replacing it.
  await expect.poll(selected).toBe('25');
  await length.pressSequentially('50');
  await page.clock.runFor(1000);
  await expect(length).toHaveValue('50');
  // The new length applies to the phase already running: 50 less the 10 minutes gone leaves 40:00
  // or a little under.
  await length.blur();
  await expect(text(page, /^(40:00|39:\d\d)$/)).toBeVisible();
  // Typed digit by digit, 50 passes through 5, which is less than the time already gone. That must
  // not have ended the phase.
  expect(changesOf(service, '/focus/stop')).toBe(0);
});

test('until the day is known, there is no figure, and nothing to start', async ({
  page,
  service,
}) => {
  // In place before the screen is opened, so that its first read of the day fails.
  const mend = service.faults.add({ path: '/focus', status: 500 });
  await openAt(page, service, noon, 'Focus');
  await expect(text(page, "Couldn't load this")).toBeVisible();
  await expect(button(page, 'Start')).toBeHidden();
  // A day that could not be read must not look like a day with nothing recorded, so no visible
  // zero may stand in for it.
  await expect(page.getByText(/\b0[ds]\b|00:00/).filter({ visible: true })).toHaveCount(0);
  mend();
  await button(page, 'Try again').tap();
  await button(page, 'Start').tap();
  await expect(text(page, 'Recording…')).toBeVisible();
});

test('what is edited opens in sight, however far down its button stands', async ({
  page,
  service,
}) => {
  const send = await askAs(service);
  const [start, end] = [noon, noon + 60 * MINUTE].map((at) => new Date(at).toISOString());
  for (const label of ['One', 'Two', 'Three', 'Four', 'Five']) {
    await send('/focus/countdowns', { label, start, end });
  }
  await openAt(page, service, noon, 'Focus', { initialMode: 'countdown' });
  // The last edit button belongs to the fifth countdown, the one furthest from where the editor
  // opens.
  await button(page, 'Edit countdown').last().tap();
  await expect(page.getByRole('textbox')).toHaveValue('Five');
  await expect(text(page, 'Edit countdown')).toBeInViewport();
  await button(page, 'Cancel').tap();
  await button(page, 'Add countdown').tap();
  await expect(text(page, 'New countdown')).toBeInViewport();

  await button(page, 'Stopwatch').tap();
  await button(page, 'Edit time, goal & reset').tap();
  await expect(text(page, 'Daily goal')).toBeInViewport();
});

test('an exam date is added, and counted down to the second', async ({ page, service }) => {
  await openAt(page, service, noon, 'Countdown');
  await button(page, 'Add Your First Exam').tap();
  // The editor proposes 09:00 a week after today, the 18th.
  await expect(text(page, '25 Mar 2026, 09:00')).toBeVisible();
  const name = page.getByRole('textbox', { name: 'Exam / Event Name' });
  await name.fill('Prelims');
  // Limited to POST, so that only the saving fails and the list can still be read.
  const mend = service.faults.add({ path: '/countdowns', method: 'POST', status: 500 });
  await button(page, 'Add Countdown').tap();
  // Drawn in the editor, which lies over the screen.
  await expect(page.getByRole('dialog').getByRole('alert')).toBeVisible();
  await expect(name).toHaveValue('Prelims');
  mend();
  await button(page, 'Add Countdown').tap();
  await expect(text(page, 'Countdown created')).toBeVisible();
  await expect(text(page, 'Less than 7 days remaining!')).toBeVisible();
  const digits = page.getByRole('timer').first();
  // From noon to 09:00 a week later is 7 days less 3 hours, or 6 days and 21 hours. A few seconds
  // have gone by since, hence 20 hours and 59 minutes.
  await expect(digits).toHaveText(/^06Days:20Hours:59Mins:\d\dSecs$/);
  await shot(page, 'exam');
});
