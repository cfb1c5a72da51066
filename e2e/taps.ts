import { expect, type Locator, type Page } from '@playwright/test';

/** People look for half a second before they tap on what has changed. */
const CALM_MS = 500;
const HURRIED_MS = 110;

declare global {
  interface Window {
    /** How long after the last tap the next one seems to come, given how long it really was; if a thumb hurries. */
    hurriedGap?: (gap: number) => number;
  }
}

/**
 * Journeys are quicker than any thumb, and busy machines slower: the app is told that there were pauses between the
 * taps, or that there were none.
 */
export const pauseBetweenTaps = (page: Page): Promise<unknown> =>
  page.addInitScript((calmMs) => {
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
      if (gap < Infinity) shift += (window.hurriedGap?.(gap) ?? gap + calmMs) - gap;
    };
    const onClick = ({ timeStamp }: Event) => (lastAt = timeStamp);
    addEventListener('pointerdown', onDown, { capture: true });
    addEventListener('click', onClick, { capture: true });
  }, CALM_MS);

type Place = readonly [x: number, y: number];

/** The middle of what can be tapped. */
export async function centreOf(target: Locator): Promise<Place> {
  await target.scrollIntoViewIfNeeded();
  await expect(target).toBeEnabled();
  const { x, y, width, height } = (await target.boundingBox())!;
  return [x + width / 2, y + height / 2];
}

/** The next taps seem to come so long after one another; without a time, calmly again. */
const hurry = (page: Page, gap?: number) =>
  Promise.all(
    page
      .frames()
      .map((frame) =>
        frame.evaluate((ms) => void (window.hurriedGap = ms ? () => ms : undefined), gap),
      ),
  );

/** Ten taps a second, as quick players make them. */
export async function tapFast(page: Page, places: Place[]): Promise<void> {
  await hurry(page, 100);
  for (const place of places) await page.touchscreen.tap(...place);
  await hurry(page);
}

/**
 * Taps twice where `target` lies, as a shaking thumb does: the second tap hits whatever the first has brought there.
 * A phone that is busy for `busyMs` is so much later with the second.
 */
export async function doubleTap(page: Page, target: Locator, busyMs = 0): Promise<void> {
  const place = await centreOf(target);
  await page.touchscreen.tap(...place);
  await hurry(page, HURRIED_MS);
  await page.evaluate((ms) => {
    const keepBusy = () => {
      for (const end = performance.now() + ms; performance.now() < end;);
    };
    if (ms) addEventListener('touchstart', keepBusy, { once: true, capture: true });
  }, busyMs);
  await page.waitForTimeout(HURRIED_MS);
  await page.touchscreen.tap(...place);
  await hurry(page);
}

/**
 * Taps somewhere, and there again as soon as the answer shows `news`, as an impatient thumb does. However busy the machine
 * is, the second tap seems to come at that moment.
 */
export async function tapAgainOnAnswer(
  page: Page,
  place: Place,
  news: string,
  /** Covers the place for a moment longer, while it fades out. */
  closing?: Locator,
): Promise<void> {
  const answered = page.evaluate(
    (text) =>
      new Promise<void>((resolve) => {
        const watch = new MutationObserver(() => {
          if (!document.body.innerText.includes(text)) return;
          const seenAt = performance.now();
          window.hurriedGap = (gap) => gap - (performance.now() - seenAt);
          watch.disconnect();
          resolve();
        });
        watch.observe(document.body, { subtree: true, childList: true, characterData: true });
      }),
    news,
  );
  await page.touchscreen.tap(...place);
  await answered;
  await closing?.waitFor({ state: 'hidden' });
  await page.touchscreen.tap(...place);
  await page.evaluate(() => void (window.hurriedGap = undefined));
}
