/*
 * Walks through the Home screen in a browser, as a guest and as a signed-in user. One test opens
 * each tile and comes back; the others look at what Home draws from answers kept in storage, at
 * one kept answer that cannot be drawn, and at the change of day. The tests steer both sides: the
 * page through its storage, routes and clock, the service through its faults and its own clock.
 * The order matters throughout, since a fault, a route or a clock has to be in place before the
 * visit it is meant for.
 */
import type { Page } from '@playwright/test';
import { civilServices } from '../service/content/exams';
import { expect, scrollTo, shot, test } from './fixtures';
import { changeStorage, currentRoute, scroll } from './phone';

/** What each tile opens, by its route; in order. */
const TILES = {
  'Daily Quiz': 'Quiz',
  'Flash Study': 'FlashStudy',
  'Mixed Practice': 'QuizRunner',
  'Custom Test': 'CustomTest',
  Mistakes: 'Mistakes',
  'Power Check': 'PowerCheck',
  'By Status': 'PracticeByStatus',
  'Study Plan': 'StudyPlan',
  'Revision Schedule': 'RevisionSchedule',
  Questions: 'QuestionHistory',
  eBooks: 'Ebooks',
  'Flash Notes': 'FlashNotes',
  'Study Notes': 'StudyNotes',
  'My Notes': 'MyNotes',
  'Sticky Notes': 'StickyNotes',
  'Syllabus Planner': 'SyllabusPlanner',
  'To-Do': 'Todo',
  'Habit Tracker': 'HabitTracker',
  Timetable: 'Timetable',
  'Focus Timer': 'Focus',
  Search: 'Search',
  Countdown: 'Countdown',
  'App Usage': 'AppUsage',
};

for (const who of ['a guest', 'a signed-in user']) {
  test(`every tile leads ${who} somewhere`, async ({ page, signIn }) => {
    const isGuest = who === 'a guest';
    if (isGuest) await page.goto('/');
    else await signIn(page);
    const home = page.getByRole('tab', { name: 'Home' });
    for (const [label, route] of Object.entries(TILES)) {
      await page.getByRole('button', { name: label, exact: true }).click();
      // For a guest this tile ends at the sign-in greeting, so the text is looked for and not the
      // route.
      if (isGuest && label === 'Mixed Practice') {
        await expect(page.getByText('Welcome Back')).toBeVisible();
      } else {
        // The route changes some time after the click, so it is polled; the label goes into the
        // failure message and tells which tile it was.
        await expect.poll(() => currentRoute(page), label).toBe(route);
      }
      // Some tiles open a screen that still shows the tabs, others one that covers them. Only the
      // first kind can be left by the Home tab.
      if (await home.isVisible()) await home.click();
      else await page.goBack();
      await expect(home).toBeVisible();
    }
    // The tiles have come in once, when they were first shown.
    const entrances = await page.evaluate(() => {
      // Only animations that still run or hold their effect are listed here, so an entrance played
      // again on the last return would be found.
      const all = document.getElementById('root')!.getAnimations({ subtree: true });
      // Endless animations have another number of iterations and drop out; transitions run once
      // too, and are taken out below.
      const once = all.filter(({ effect }) => effect?.getTiming().iterations === 1);
      return once.filter((each) => !(each instanceof CSSTransition)).length;
    });
    expect(entrances).toBe(0);
  });
}

/** How far what is in view has moved, without the user's doing: 1 is the whole screen by its height. */
const layoutShift = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        // With "buffered" the observer also gets the shifts from before it was made, back to the
        // last load of the page. Shifts of 0.01 and 0.005 give 0.015. A promise settles once, so
        // the timeout below changes nothing after that.
        new PerformanceObserver((list) => {
          const shifts = list.getEntries() as (PerformanceEntry & { value: number })[];
          resolve(shifts.reduce((sum, { value }) => sum + value, 0));
        }).observe({ type: 'layout-shift', buffered: true });
        // Without any shift the observer says nothing.
        setTimeout(() => resolve(0), 500);
      }),
  );

test('what is known from last time shows before the service answers, and stays in its place', async ({
  page,
  signIn,
}) => {
  // On some days the quote is much longer.
  await page.route('**/api/quotes/today*', (route) => {
    // Only the date in the query is replaced, so both visits get the same quote on whatever day
    // the test runs.
    const url = new URL(route.request().url());
    url.searchParams.set('date', '2026-12-29');
    return route.continue({ url: url.href });
  });
  await signIn(page);
  const usage = page.getByRole('button', { name: /^Time on app today/ });
  const total = page.getByText('Total Questions').locator('..');
  const quote = page.getByText(/^“.+”$/);
  await expect(usage).toContainText(/Week\s*\d/);
  await expect(quote).toBeVisible();
  await scroll(page);
  await expect(total).toContainText(/\d/);
  // The texts of the first visit, to be found again after the reload.
  const known = [await total.innerText(), await quote.innerText()] as const;

  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // The promise runs its function at once, so "answer" is already the real resolver when the first
  // request waits for it.
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  const answered: string[] = [];
  // The route added last is asked first. It lets go with "fallback", not "continue", so that the
  // quote's request still passes through the earlier route and keeps its date.
  await page.route('**/api/**', async (route) => {
    await isAnswered;
    answered.push(route.request().url());
    await route.fallback();
  });
  await page.reload();
  await expect(usage).toContainText(/Week\s*\d/);
  await expect(quote).toHaveText(known[1]);
  await scroll(page);
  // The known text was read as inner text, with its line breaks, so it has to be compared in the
  // same way.
  await expect(total).toHaveText(known[0], { useInnerText: true });
  await scroll(page, -50);
  // A request is noted only once it is let go, so an empty list proves that everything seen so far
  // came from storage.
  expect(answered).toEqual([]);
  await shot(page, 'known');

  answer();
  await expect(page.getByRole('button', { name: /^Notifications, \d+ unread$/ })).toBeVisible();
  await expect(usage).toContainText('Counting');
  await shot(page, 'fresh');
  // What people come for is on the first screen.
  await expect(page.getByRole('button', { name: 'Daily Quiz' })).toBeInViewport({ ratio: 0.6 });
  // This covers the whole time since the reload, including the moment when fresh answers replaced
  // the known ones.
  expect(await layoutShift(page)).toBeLessThan(0.02);
});

test('a kept answer that Home can’t draw fails its card alone, until "Try again" brings a fresh one', async ({
  page,
  signIn,
  service,
}) => {
  await signIn(page);
  const failure = page.getByRole('alert').filter({ hasText: "Couldn't load this" });
  const quote = page.getByText(/^“.+”$/);
  await expect(quote).toBeVisible();
  await scroll(page);
  await expect(page.getByText('Indian Polity')).toBeVisible();
  const { dataName } = civilServices;
  const key = `getCategories("${dataName}")`;
  const kept = { endpointName: 'getCategories', at: Date.now() };
  // The outer shape is right, but the list of subjects holds a string and a null.
  const data = { dataName, categories: { subject: ['lost', null], exam: [] } };
  // The answer and its entry in the index are written together, under the same key and with the
  // same time.
  await changeStorage(page, {
    [`rtkq.snap.v1.${key}`]: { ...kept, args: dataName, data },
    'rtkq.snapIndex.v1': { [key]: kept },
  });
  // As long as this fault stands, no good answer can replace the broken one; calling "mend" takes
  // it away.
  const mend = service.faults.add({ path: '/auth/categories', status: 500 });
  await page.goto('/');
  await expect(quote).toBeVisible();
  await scroll(page);
  await failure.scrollIntoViewIfNeeded();
  // Exactly one alert, and the cards checked next still show their content.
  await expect(failure).toHaveCount(1);
  await expect(page.getByText('Total Questions').locator('..')).toContainText(/\d/);
  await expect(page.getByText('Our Mission')).toBeVisible();
  await shot(page, 'failed');

  // This must come before the click, or the new attempt would fail with 500 as well.
  mend();
  await failure.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Indian Polity')).toBeVisible();
  await expect(failure).toBeHidden();
});

test('open at midnight, Home goes on to the next day’s updates', async ({ page, service }) => {
  const evening = Date.parse('2026-12-31T23:50:00+05:30');
  service.clock.set(evening);
  // The page's clock is set before the page opens, so that its timers are started on this clock.
  // It stands at ten minutes to midnight in India.
  await page.clock.install({ time: evening });
  await page.goto('/');
  const dayOf = (date: string) => page.getByText(date, { exact: true });
  await scrollTo(page, dayOf('31 December 2026'));
  // Twenty minutes on it is 00:10 on 1 January. The service goes first, so that whatever the page
  // asks for when its timers fire is answered for the new day.
  service.clock.set(evening + 20 * 60_000);
  await page.clock.fastForward(20 * 60_000);
  await expect(dayOf('1 January 2027')).toBeVisible();
});
