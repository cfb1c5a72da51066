/*
 * Tests the study reader around its material, which lies in an iframe: what counts as reading,
 * what carries over from topic to topic, and whether the buttons stay within reach. `button` looks
 * in the app's own page and `material` inside the frame, so a control has to be sought on the
 * right side. `open` returns once the frame has its content. Where the traffic with the service
 * matters, listeners, faults or held answers are set up before the step that causes the requests.
 */
import type { Page } from '@playwright/test';
import type { StudyMaterial } from '../src/api/shapes/books';
import { materialRoute } from '../service/data/reading';
import { expect, shot, test } from './fixtures';
import { addVoice, changeStorage, currentRoute, holdBack, openRoute, scroll } from './phone';
import { expectArrows } from './sidewaysLine';

test.use({ data: 'reading' });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const material = (page: Page) => page.frameLocator('iframe[title="Study material"]');

async function open(page: Page, name: Parameters<typeof materialRoute>[0]) {
  await openRoute(page, 'StudyMode', materialRoute(name));
  await material(page).locator('#content').waitFor();
}

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, { 'onboarding-study-v1': '1' });
});

test('a finished material opens at its end, which is not reading it again', async ({ page }) => {
  const touches: unknown[] = [];
  // One that the end of the page breaks off would rightly be sent again.
  page.on('requestfinished', (request) => {
    // `enrollOnly` tells the two kinds of touch apart: true when the material was merely opened,
    // false when it was read.
    if (request.url().endsWith('/revision-schedule/touch')) {
      touches.push((request.postDataJSON() as { enrollOnly: boolean }).enrollOnly);
    }
  });
  await open(page, 'english');
  await button(page, 'Scroll to bottom').tap();
  await expect(page.getByText('100% read')).toBeVisible();
  await expect.poll(() => touches).toContain(false);

  await page.goto('/api/health');
  // The array is emptied, not replaced, because the listener holds on to it. Leaving for another
  // address first ends the old page, whose late requests would otherwise count with the new ones.
  touches.length = 0;
  await open(page, 'english');
  await expect(page.getByText('100% read')).toBeVisible();
  // Opening alone is sent after five seconds.
  await expect.poll(() => touches, { timeout: 15_000 }).toEqual([true]);
});

test('a jump to the study aids isn’t reading: that begins with the reader’s own next move', async ({
  page,
}) => {
  // Begun early so that the request can't slip by, and awaited at the very end. A touch for
  // opening alone has `enrollOnly` true and doesn't satisfy it.
  const isReadAgain = page.waitForRequest(
    (request) =>
      request.url().endsWith('/revision-schedule/touch') &&
      !(request.postDataJSON() as { enrollOnly: boolean }).enrollOnly,
  );
  await page.route('**/api/books/study-material?*', async (route) => {
    const response = await route.fetch();
    const answer = (await response.json()) as { data: StudyMaterial };
    // One trap and nothing else, which makes the button say `1 study aid`.
    const aids = { mnemonics: [], examTraps: ['A trap'], comparisonTables: [] };
    await route.fulfill({ response, json: { ...answer, data: { ...answer.data, ...aids } } });
  });
  await open(page, 'english');
  await button(page, '1 study aid').tap();
  const html = material(page).locator('html');
  // Pixels left below the window: a page 3000 high with 800 shown and 2200 scrolled leaves 0. Less
  // than 1 is good enough, since scroll positions can have fractions.
  const toEnd = () => html.evaluate(({ scrollHeight }) => scrollHeight - innerHeight - scrollY);
  await expect.poll(toEnd).toBeLessThan(1);
  await expect(button(page, 'Scroll to bottom')).toBeHidden();
  await expect(page.getByText('% read')).toHaveCount(0);

  await scroll(page, -100);
  await expect(page.getByText(/9\d% read/)).toBeVisible();
  // Further than the 100 pixels gone up, so the end is reached again.
  await scroll(page, 200);
  await expect(page.getByText('100% read')).toBeVisible();
  await isReadAgain;
});

test('the text keeps its size from topic to topic, and practice opens from the page', async ({
  page,
}) => {
  await open(page, 'english');
  await button(page, 'Increase text size').tap();
  await expect(page.getByText('17px')).toBeVisible();
  const text = material(page).locator('#content > div').first();
  await expect(text).toHaveCSS('font-size', '17px');

  await material(page)
    .getByRole('button', { name: /Next topic/ })
    .tap();
  const { title = '' } = materialRoute('marathi');
  await expect(page.getByRole('heading', { name: title })).toBeVisible();
  // The share read of the topic before must not linger over the new one.
  await expect(page.getByText('% read')).toHaveCount(0);
  await expect(text).toHaveCSS('font-size', '17px');
  await material(page).getByRole('button', { name: 'Practice' }).tap();
  await expect.poll(() => currentRoute(page)).toBe('QuizRunner');
});

test('no floating button hides another one, also while the player shows', async ({
  page,
  service,
}) => {
  // As long as the schedule refuses, the reminder is offered.
  service.faults.add({ path: '/revision-schedule/touch', status: 400 });
  await addVoice(page);
  await open(page, 'marathi');
  await button(page, 'Scroll to bottom').tap();
  const floating = [
    button(page, /^Quick check/),
    button(page, /^Remind me/),
    button(page, 'Scroll to top'),
    button(page, 'Quick capture'),
  ];
  // A tap reaches only what nothing covers.
  for (const one of floating) await one.tap({ trial: true });
  await shot(page, 'end');
  await button(page, 'Read aloud').tap();
  await expect(page.getByText('% read')).toHaveCount(0);
  await button(page, 'Scroll to bottom').tap();
  // The same buttons are tried again, as the player could now cover them.
  for (const one of [...floating, button(page, 'Close player')]) await one.tap({ trial: true });
  await material(page)
    .getByRole('button', { name: /Previous topic/ })
    .tap({ trial: true });
  await shot(page, 'player');
});

test('the toolbar shows on which side there is more, and stays where it was scrolled to when the material comes', async ({
  page,
}) => {
  // Until `letGo` is called the material's answer is held back, so the toolbar can be scrolled
  // while it still waits.
  const letGo = await holdBack(page, '**/api/books/study-material?*');
  await openRoute(page, 'StudyMode', materialRoute('marathi'));
  const query = button(page, 'Raise a query');
  await expectArrows(page, button(page, 'Decrease text size'), query);

  // Measured before the answer comes and compared after it, so a toolbar that jumps back to its
  // beginning fails.
  const before = await query.boundingBox();
  letGo();
  await expect(query).toBeEnabled();
  await expect.poll(() => query.boundingBox()).toEqual(before);
});
