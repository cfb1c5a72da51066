import { expect, type Locator, type Page } from '@playwright/test';

/** The app takes a tap on the same spot within 300 ms for the second half of a double tap. */
const CALM_MS = 300;
const HURRIED_MS = 110;

declare global {
  interface Window {
    isHurried?: boolean;
  }
}

/**
 * Journeys are quicker than any thumb, and busy machines slower: the app is told that there were pauses between the
 * taps, or that there were none.
 */
export const pauseBetweenTaps = (page: Page): Promise<unknown> =>
  page.addInitScript(
    ([calmMs, hurriedMs]) => {
      let shift = 0;
      let lastAt = -Infinity;
      // Not on each event: in a frame, the page's own listeners may have read its time before any of ours runs. And not on
      // `Event`, where a journey's clock puts its own time.
      Object.defineProperty(UIEvent.prototype, 'timeStamp', {
        get(this: UIEvent) {
          return (Reflect.get(Event.prototype, 'timeStamp', this) as number) + shift;
        },
      });
      const onDown = ({ timeStamp }: Event) => {
        const gap = timeStamp - lastAt;
        if (gap < Infinity) shift += (window.isHurried ? hurriedMs : Math.max(gap, calmMs)) - gap;
      };
      const onClick = ({ timeStamp }: Event) => (lastAt = timeStamp);
      addEventListener('pointerdown', onDown, { capture: true });
      addEventListener('click', onClick, { capture: true });
    },
    [CALM_MS, HURRIED_MS] as const,
  );

/**
 * Taps twice where `target` lies, as a shaking thumb does: the second tap hits whatever the first has brought there.
 * A phone that is busy for `busyMs` is so much later with the second.
 */
export async function doubleTap(page: Page, target: Locator, busyMs = 0): Promise<void> {
  await target.scrollIntoViewIfNeeded();
  await expect(target).toBeEnabled();
  const { x, y, width, height } = (await target.boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  const setHurried = (isHurried: boolean) =>
    Promise.all(
      page.frames().map((frame) => frame.evaluate((is) => void (window.isHurried = is), isHurried)),
    );
  await tap();
  await setHurried(true);
  await page.evaluate((ms) => {
    const keepBusy = () => {
      for (const end = performance.now() + ms; performance.now() < end;);
    };
    if (ms) addEventListener('touchstart', keepBusy, { once: true, capture: true });
  }, busyMs);
  await page.waitForTimeout(HURRIED_MS);
  await tap();
  await setHurried(false);
}
