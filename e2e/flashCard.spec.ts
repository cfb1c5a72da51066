/*
 * Presses and draws on a flash card with touch events of exact timing, and checks which of
 * turning, saving, scrolling and changing cards comes of it. `finger` puts a finger down and
 * leaves it there; the test then lifts it after a given time or draws it along. The card starts in
 * large type on a deck of long texts, so that an answer has something to scroll.
 */
import type { Page } from '@playwright/test';
import { deckRoute } from '../service/data/decks';
import { expect, shot, test } from './fixtures';
import { changeStorage, openRoute, swipe } from './phone';

test.use({ data: 'decks' });

const card = (page: Page) => page.getByRole('group', { name: 'Flash card' });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const isShown = (page: Page, text: string) => expect(page.getByText(text)).toBeVisible();

/** A finger in the middle of the card, or `x` from the screen's edge. */
async function finger(page: Page, x?: number) {
  // The touch goes through the DevTools protocol, which lets the test set each event's time stamp,
  // and hence works in Chromium only.
  const box = (await card(page).boundingBox())!;
  const session = await page.context().newCDPSession(page);
  const start = { x: x ?? box.x + box.width / 2, y: box.y + box.height / 2 };
  // The protocol counts in seconds, the callers in milliseconds: `lift(330)` is stamped 0.33
  // seconds after `begin`.
  const begin = Date.now() / 1000;
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', time = 0, by = { x: 0, y: 0 }) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      timestamp: begin + time / 1000,
      touchPoints: type === 'touchEnd' ? [] : [{ x: start.x + by.x, y: start.y + by.y }],
    });
  await send('touchStart');
  return {
    /** So many milliseconds after it went down, however long that took here. */
    lift: (time: number) => send('touchEnd', time),
    async draw(by: { x: number; y: number }) {
      // Goes there in four steps, 25 ms apart: for 90 pixels to the left, x changes by -22.5, -45,
      // -67.5 and -90. A single jump would be less like a finger.
      for (const part of [0.25, 0.5, 0.75, 1]) {
        await send('touchMove', part * 100, { x: part * by.x, y: part * by.y });
      }
      // It rests before it goes up: the browser would take a tap that follows for the end of a fling.
      await send('touchMove', 300, by);
      await send('touchEnd', 310);
    },
  };
}

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, {
    'onboarding-flash-v1': '1',
    'study-dock-hidden': '1',
    flashStudyCardFontPx: '36',
  });
  await openRoute(page, 'FlashStudy', deckRoute('Long texts'));
  await card(page).waitFor();
});

test('a short press turns the card, a long one saves it, one in between does neither', async ({
  page,
}) => {
  await (await finger(page)).lift(330);
  await card(page).tap();
  // Had the first press turned it, this would be the front again.
  await expect(button(page, 'Show Concept')).toBeVisible();
  await expect(button(page, 'Save')).toBeEnabled();

  // Stays down until the card is saved, so the saving can't depend on the finger being lifted.
  const held = await finger(page);
  await expect(button(page, 'Saved')).toBeVisible();
  await held.lift(1000);
  // The lifting after a long press must not turn the card: it still shows its back.
  await expect(button(page, 'Show Concept')).toBeVisible();

  await card(page).press('Enter');
  await expect(button(page, 'Show Answer')).toBeVisible();
});

test('a swipe brings another card, unless it scrolls a long answer', async ({ page }) => {
  await swipe(page, 'left', 'top');
  await isShown(page, 'C.2 / 4');
  // Starts 10 pixels from the screen's edge and must not bring back the first card. If it did, the
  // next swipe would lead to card 2 and not to 3.
  await (await finger(page, 10)).draw({ x: 90, y: 0 });
  await (await finger(page)).draw({ x: -90, y: 0 });
  await isShown(page, 'C.3 / 4');

  await button(page, 'Show Answer').tap();
  await expect(button(page, 'Show Concept')).toBeVisible();
  await (await finger(page)).draw({ x: 0, y: -90 });
  // Proves that the upward draw scrolled the answer, so the unchanged counter below means that it
  // wasn't taken for a swipe.
  await expect.poll(() => card(page).evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(20);
  await shot(page, 'long answer');
  await isShown(page, 'C.3 / 4');
  await button(page, 'Next card').tap();
  await isShown(page, 'C.4 / 4');
  // The next card begins at its top, although the one before it was scrolled down.
  expect(await card(page).evaluate(({ scrollTop }) => scrollTop)).toBe(0);
});
