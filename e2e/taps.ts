import { expect, type Locator, type Page } from '@playwright/test';

/** The app takes a quicker tap on the same spot for the second half of a double tap. */
const CALM_MS = 300;

declare global {
  interface Window {
    /** By which the next tap follows the last one at least, as the app sees it. */
    pauseMs: number;
  }
}

/** Journeys are quicker than any thumb: the app is told that there were pauses between their taps. */
export const tapCalmly = (page: Page): Promise<unknown> =>
  page.addInitScript((pauseMs) => {
    window.pauseMs = pauseMs;
    const { get } = Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp')!;
    let pauses = 0;
    let lastAt = -Infinity;
    Object.defineProperty(Event.prototype, 'timeStamp', {
      get(this: Event) {
        return (get!.call(this) as number) + pauses;
      },
    });
    const listen = (type: string, hear: (event: Event) => void) =>
      addEventListener(type, hear, { capture: true });
    listen('pointerdown', ({ timeStamp }) => {
      pauses += Math.max(0, lastAt + window.pauseMs - timeStamp);
    });
    listen('click', ({ timeStamp }) => (lastAt = timeStamp));
  }, CALM_MS);

const setPause = (page: Page, pauseMs: number) =>
  Promise.all(
    page.frames().map((frame) => frame.evaluate((ms) => void (window.pauseMs = ms), pauseMs)),
  );

/**
 * Taps twice where `target` lies, as a shaking thumb does: the second tap hits whatever the first has brought there.
 * A phone that is busy for `busyMs` is so much later with the second.
 */
export async function doubleTap(page: Page, target: Locator, busyMs = 0): Promise<void> {
  await target.scrollIntoViewIfNeeded();
  await expect(target).toBeEnabled();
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
  const tap = async (ms: number) => {
    await touch(ms, { x: x + width / 2, y: y + height / 2 });
    await touch(ms + 40);
    await page.evaluate(
      () => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn))),
    );
  };
  await tap(0);
  await setPause(page, 0);
  await page.evaluate((ms) => {
    const keepBusy = () => {
      for (const end = performance.now() + ms; performance.now() < end;);
    };
    addEventListener('touchstart', keepBusy, { once: true, capture: true });
  }, busyMs);
  await tap(150);
  await thumb.detach();
  await setPause(page, CALM_MS);
}
