/*
 * Tests the search screen, and the search in the Quick capture form, against the running service.
 * Before each test the screen is opened with its field focused. Some tests follow a hit to its
 * screen and back, some fail the search by a lost connection or a refusal, and two deal with taps
 * while the hits change. These two stop the page's clock, so that the time between a hit's arrival
 * and the tap is set by the test and not by the machine's speed.
 */
import type { Locator, Page } from '@playwright/test';
import type { Service } from '../service/start';
import { expect, shot, test } from './fixtures';
import { changeStorage, currentRoute, openRoute, openTool } from './phone';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const field = (page: Page) => page.getByPlaceholder('Type at least 2 characters to search…');
/**
 * Counts the requests since the service started to record them, whatever was searched for.
 */
const asked = (service: Service) =>
  service.requests.filter(({ path }) => path.startsWith('/search')).length;

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  // The dock lies over the hits until it is moved.
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await openTool(page, 'Search');
  await expect(field(page)).toBeFocused();
});

test('a search marks what it finds, brings more, and leads to it', async ({ page, service }) => {
  await page.keyboard.type('a');
  await expect(page.getByText('Start typing to search across all content')).toBeVisible();
  await page.keyboard.type('nd');
  await expect(page.getByText(/^Showing \d+ of \d+ results$/)).toBeVisible();
  // One request for the whole word: "a" is too short, and the "an" on the way to "and" must not
  // send one of its own.
  expect(asked(service)).toBe(1);
  const rows = page.getByRole('button', { name: / Q$/ });
  await expect(rows).toHaveCount(8);
  await expect(rows.first().getByText(/^and$/i)).toBeVisible();
  await shot(page, 'found');
  await button(page, 'Load more').tap();
  // Each tap adds eight hits to those already shown: 8, 16, 24.
  await expect(rows).toHaveCount(16);
  await button(page, 'Load more').tap();
  await expect(rows).toHaveCount(24);

  await field(page).fill('fiscal policy');
  await button(page, /^Budget and Fiscal Policy/).tap();
  await expect.poll(() => currentRoute(page)).toBe('Subject');
  // Back leads to the hits again, and from there to where the search was opened.
  await page.goBack();
  await expect(field(page)).toHaveValue('fiscal policy');
  await button(page, /^Budget and Fiscal Policy/).waitFor();
  await page.goBack();
  await expect.poll(() => currentRoute(page)).toBe('Home');

  await openRoute(page, 'Search');
  await field(page).fill('writs');
  await button(page, /^Writs ?Note/).tap();
  await expect(
    page.frameLocator('iframe[title="Note"]').getByRole('textbox', { name: 'Note', exact: true }),
  ).toContainText('Habeas corpus');
  await page.goBack();
  await expect(field(page)).toHaveValue('writs');
  await expect(button(page, /^Writs ?Note/)).toBeVisible();
});

test('a tap aimed at a hit doesn’t count for the one that has just taken its place', async ({
  page,
}) => {
  await page.clock.install();
  await field(page).fill('polity');
  await button(page, /^Indian Polity/).waitFor();
  // Moves the page's clock a little ahead and stops it there. From now on, its timers run only as
  // far as runFor lets them.
  await page.clock.pauseAt(Date.now() + 2000);
  await field(page).fill('fiscal policy');
  await page.clock.runFor(400);
  const newer = button(page, /^Budget and Fiscal Policy/);
  await newer.waitFor();
  const { x, y } = (await newer.boundingBox())!;
  // Taps a point on the screen. Unlike a tap on a locator, this neither waits nor scrolls, so it
  // meets whatever lies there at that moment.
  await page.touchscreen.tap(x + 40, y + 20);
  await page.clock.runFor(600);
  // The new hit had only just appeared, so the tap was ignored. The same tap counts once 600 ms
  // have passed.
  expect(await currentRoute(page)).toBe('Search');
  await page.touchscreen.tap(x + 40, y + 20);
  await page.clock.runFor(600);
  await expect.poll(() => currentRoute(page)).toBe('Subject');
});

test('a hit that stays when the search is refined takes a tap at once, in both searches', async ({
  page,
  service,
}) => {
  await page.clock.install();
  // Searches for "poli", which finds both hits, then for "polity", which keeps one and drops the
  // other. The kept hit must not move meanwhile, and must take a tap as soon as the other is gone,
  // without the pause that a new hit needs.
  const expectHeldBack = async (search: Locator, stays: Locator, leaves: Locator) => {
    await search.fill('poli');
    await leaves.waitFor();
    // The form of Quick capture scrolls its hits into view.
    await stays.tap({ trial: true });
    const { x, y } = (await stays.boundingBox())!;
    // Reads the time from the page, not from the test: after the first use, the page's clock has
    // been pushed ahead of the real one, and it can't be paused at a moment that has passed.
    await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 2000);
    // The delay keeps the search under way long enough to look at the screen in that state.
    // Calling letGo ends it.
    const letGo = service.faults.add({ path: '/search', delayMs: 300 });
    await search.fill('polity');
    await page.clock.runFor(400);
    // Nothing that tells of the search pushes the hits down.
    await expect(page.getByLabel('Searching')).toBeVisible();
    expect(await stays.boundingBox()).toMatchObject({ x, y });
    await leaves.waitFor({ state: 'hidden' });
    letGo();
    await page.touchscreen.tap(x + 40, y + 20);
    // The clock has to run again for what follows the tap, and for the next use of this function.
    await page.clock.resume();
  };
  await expectHeldBack(
    field(page),
    button(page, /^Indian Polity/).first(),
    button(page, /Policy/).first(),
  );
  await expect.poll(() => currentRoute(page)).toBe('Subject');

  await button(page, 'Quick capture').tap();
  const sheet = page.getByRole('dialog', { name: 'New Task / Note' });
  await expectHeldBack(
    sheet.getByPlaceholder('Search subjects, topics, subtopics...'),
    sheet.getByRole('button', { name: /^Indian Polity/ }).first(),
    sheet.getByRole('button', { name: /Policy/ }).first(),
  );
  await expect(sheet.getByLabel('Subject', { exact: true })).toHaveValue('Indian Polity');
});

test('a search that failed without a connection comes by itself once there is one', async ({
  page,
  context,
}) => {
  await page.clock.install();
  await context.setOffline(true);
  await field(page).fill('fiscal policy');
  await button(page, 'Try again').waitFor();
  await context.setOffline(false);
  // Skips the page's time ahead, so that a retry that is due within 30 seconds comes at once. The
  // test never taps "Try again".
  await page.clock.fastForward(30_000);
  await button(page, /^Budget and Fiscal Policy/).waitFor();
});

test('a refused search says so, and is tried again', async ({ page, service }) => {
  // The fault has no limit, so any repeat that the page makes by itself is refused as well, until
  // mend is called.
  const mend = service.faults.add({ path: '/search', status: 500 });
  await field(page).fill('zebra crossing');
  await button(page, 'Try again').waitFor();
  // A failure must not pass for a search without hits. That text may come only after the service
  // has really answered.
  await expect(page.getByText(/^No results found/)).toBeHidden();
  mend();
  await button(page, 'Try again').tap();
  await expect(page.getByText('No results found for "zebra crossing"')).toBeVisible();
});
