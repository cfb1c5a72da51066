import type { Locator, Page } from '@playwright/test';
import { materialRoute } from '../service/data/reading';
import { expect, test } from './fixtures';
import { askAs } from './organisers';
import { changeStorage, openRoute } from './phone';

const WINDOW = { width: 1440, height: 900 };

test.use({
  data: 'reading',
  viewport: WINDOW,
  deviceScaleFactor: 1,
  isMobile: false,
  hasTouch: false,
});

const button = (page: Page, name: string) => page.getByRole('button', { name });

test('the app is a column in the middle, with its dialogs, and fills a narrow window', async ({
  page,
  signIn,
}) => {
  await signIn(page);
  await button(page, 'Quick capture').click();
  const layers = [page.getByRole('tablist').first(), page.getByRole('dialog')];
  await expect(layers[1]!).toBeVisible();
  for (const [width, x, column] of [
    [1440, 420, 600],
    [602, 1, 600],
    [600, 0, 600],
    [599, 0, 599],
    [1440, 420, 600],
  ] as const) {
    await page.setViewportSize({ ...WINDOW, width });
    for (const layer of layers) {
      await expect.poll(() => layer.boundingBox()).toMatchObject({ x, width: column });
    }
  }
});

test('a click beside the column closes an open sheet, unless a text was marked as far as there', async ({
  page,
  signIn,
}) => {
  await page.clock.install();
  await signIn(page);
  await button(page, 'Quick capture').click();
  const sheet = page.getByRole('dialog');
  await sheet.getByText('New Task / Note').hover();
  // For half a second, a new sheet takes a click beside it for one that was meant for the screen.
  await page.clock.fastForward(1000);
  await page.mouse.down();
  await page.mouse.move(100, 500, { steps: 4 });
  await page.mouse.up();
  await sheet.getByRole('button', { name: 'Today' }).click();
  await page.mouse.click(1300, 500);
  await expect(sheet).toBeHidden();
});

test('the wheel scrolls from beside the column, also a text and a note', async ({
  page,
  signIn,
  service,
}) => {
  const send = await askAs(service);
  const note = { type: 'note', name: 'Long', body: '<p>A line</p>'.repeat(100) };
  const { _id: noteId } = (await send('/notes', note)) as { _id: string };

  async function expectScroll(shown: Locator) {
    await expect(shown).toBeVisible();
    const top = async () => (await shown.boundingBox())!.y;
    const before = await top();
    await page.mouse.move(100, 500);
    await page.mouse.wheel(0, 200);
    await expect.poll(top).toBe(before - 200);
  }
  await signIn(page);
  await expectScroll(page.getByText('Quote of the day'));
  await changeStorage(page, { 'onboarding-study-v1': '1' });
  await openRoute(page, 'StudyMode', materialRoute('english'));
  const text = page.frameLocator('iframe[title="Study material"]');
  await expectScroll(text.getByText('The two baskets'));
  await openRoute(page, 'MyNotes', { noteId });
  await expectScroll(page.frameLocator('iframe[title="Note"]').getByText('A line').first());
});

test('one turn of the wheel beside the column turns one card of the Feed, as does one swipe over a touchpad', async ({
  page,
  signIn,
}) => {
  await page.clock.install();
  // High enough for any card: a longer text would be scrolled first.
  await page.setViewportSize({ ...WINDOW, height: 1800 });
  await signIn(page);
  await page.getByRole('tab', { name: 'Feed' }).click();
  const turnWheel = (sign: number) => page.mouse.wheel(0, sign * 100);
  /** With its momentum. A finger seldom begins quite straight. */
  const swipe = (sign: number) =>
    page.evaluate((direction) => {
      const begin = performance.now();
      for (let time = 0; time < 640; time += 16) {
        const deltaY = direction * (time ? 40 - time / 16 : 1);
        const event = new WheelEvent('wheel', { bubbles: true, clientY: 500, deltaX: 2, deltaY });
        Object.defineProperty(event, 'timeStamp', { value: begin + time });
        document.documentElement.dispatchEvent(event);
      }
    }, sign);
  const expectCard = async (card: number) => {
    await expect(page.getByText(`${card} / 15+`, { exact: true })).toBeVisible();
    await page.clock.fastForward(1000);
  };
  await expectCard(1);
  await page.mouse.move(100, 500);
  for (const [move, sign, card] of [
    [swipe, 1, 2],
    [turnWheel, 1, 3],
    [turnWheel, 1, 4],
    [swipe, -1, 3],
    [turnWheel, -1, 2],
  ] as const) {
    await move(sign);
    await expectCard(card);
  }
});

test('what was dragged aside stays in reach when the window gets smaller, and returns to its place', async ({
  page,
  signIn,
}) => {
  await signIn(page);
  await changeStorage(page, { 'study-dock-timer-pinned': '1' });
  await page.goto('/');
  const floating = [button(page, 'Quick capture'), button(page, 'Hide dock')];
  const places = () => Promise.all(floating.map((one) => one.boundingBox()));
  for (const [at, [x, y]] of [
    [460, 600],
    [960, 700],
  ].entries()) {
    await floating[at]!.hover();
    await page.mouse.down();
    await page.mouse.move(x!, y!, { steps: 4 });
    await page.mouse.up();
  }
  const before = await places();
  expect(before[0]!.x).toBeLessThan(450);
  expect(before[1]!.y).toBeGreaterThan(650);

  await page.setViewportSize({ width: 360, height: 500 });
  for (const one of floating) await expect(one).toBeInViewport({ ratio: 0.5 });
  await page.setViewportSize(WINDOW);
  await expect.poll(places).toEqual(before);
});
