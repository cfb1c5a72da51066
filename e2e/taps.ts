import { expect, type Locator, type Page } from '@playwright/test';

/** The app takes a quicker tap on the same spot for the second half of a double tap. */
const CALM_MS = 300;

let calmFrom = 0;

const calmDown = () =>
  new Promise((done) => setTimeout(done, Math.max(0, calmFrom - performance.now())));

/** Journeys are quicker than any thumb: makes the taps and clicks on all pages wait for each other. */
export function tapCalmly(page: Page): void {
  const locators = Object.getPrototypeOf(page.locator('*')) as Locator & { isCalm?: boolean };
  if (locators.isCalm) return;
  locators.isCalm = true;
  for (const name of ['tap', 'click'] as const) {
    const act = locators[name];
    locators[name] = async function (options) {
      await calmDown();
      await act.call(this, options);
      calmFrom = performance.now() + CALM_MS;
    };
  }
}

/** Taps twice where `target` lies, as a shaking thumb does: the second tap hits whatever the first has brought there. */
export async function doubleTap(page: Page, target: Locator): Promise<void> {
  await target.scrollIntoViewIfNeeded();
  await expect(target).toBeEnabled();
  await calmDown();
  const { x, y, width, height } = (await target.boundingBox())!;
  const thumb = await page.context().newCDPSession(page);
  const begin = Date.now() / 1000;
  // The app goes by these times, however busy the machine is.
  const touch = (ms: number, ...touchPoints: { x: number; y: number }[]) =>
    thumb.send('Input.dispatchTouchEvent', {
      type: touchPoints.length ? 'touchStart' : 'touchEnd',
      touchPoints,
      timestamp: begin + ms / 1000,
    });
  for (const at of [0, 150]) {
    await touch(at, { x: x + width / 2, y: y + height / 2 });
    await touch(at + 40);
    await page.evaluate(
      () => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn))),
    );
  }
  await thumb.detach();
  calmFrom = performance.now() + CALM_MS;
}
