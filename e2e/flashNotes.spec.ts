/*
 * Drives the Flash Notes screen through removing many cards under a filter, moving by keyboard
 * while cards are selected, and finding the chosen filter chip again after a reload. The hook
 * before each test signs in and writes to storage, so the tests themselves begin by opening the
 * tool. The first two tests share one data set, while the last runs once per screen width on
 * another.
 */
import type { Page } from '@playwright/test';
import { expect, scrollTo, shot, test } from './fixtures';
import { changeStorage, holdBack, openTool } from './phone';

test.use({ data: 'revision', hasOtherForms: true });

/**
 * A string has to match the whole name, so 'Select' does not also find 'Select all (11)'.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  // Its panel would lie over the cards.
  await changeStorage(page, { 'study-dock-hidden': '1' });
});

test('many saved cards are removed at once, and none of the others is lost or shown twice', async ({
  page,
}) => {
  await openTool(page, 'Flash Notes');
  await expect(page.getByText('45 flashcards', { exact: true })).toBeVisible();
  await shot(page, 'cards');
  await button(page, 'Show Filters').tap();
  await page.getByRole('textbox', { name: /^Search concept/ }).fill('Article 1');
  // The search fits Article 1 and Article 10 to 19, which makes 11.
  await expect(page.getByText('11 of 45 flashcards')).toBeVisible();
  await button(page, 'Select').tap();
  await button(page, 'Select all (11)').tap();
  await button(page, 'Remove (11)').tap();
  await expect(page.getByText('Removed 11 bookmarks')).toBeVisible();
  await button(page, 'Clear Filters').first().tap();
  await button(page, 'Hide Filters').tap();

  // Two of the others are named otherwise.
  const seen = new Set<string>();
  // Over the header, the wheel would turn nothing.
  await page.mouse.move(180, 500);
  // Each pass collects the names now in the page and then turns the wheel. The set outlives the
  // passes, so names that leave the page on the way still count. 45 less 11 removed leaves 34, and
  // less the two with other names 32.
  await expect(async () => {
    for (const text of await page.getByText(/^Article \d+$/).allTextContents()) seen.add(text);
    await page.mouse.wheel(0, 400);
    expect(seen.size).toBe(32);
  }).toPass({ intervals: [150] });
  await expect(page.getByText('34 flashcards', { exact: true })).toBeVisible();
});

test('while cards are selected, a keyboard goes from one to the next, also where the list was scrolled to', async ({
  page,
}) => {
  await openTool(page, 'Flash Notes');
  await button(page, 'Select').tap();
  const card = (name: string) => page.getByRole('checkbox', { name, exact: true });
  await scrollTo(page, card('Article 30'));
  await card('Article 30').focus();
  await page.keyboard.press('Tab');
  // Both locators must match the same element, so focus that lands on anything but a checkbox
  // fails here.
  await expect(page.getByRole('checkbox').and(page.locator(':focus'))).toBeVisible();
  await button(page, 'Cancel').tap();
  await button(page, 'Test yourself').last().tap();
  await expect(page.getByRole('button', { name: 'Test yourself', pressed: true })).toBeVisible();
});

// On the wide phone, the line only becomes longer than the screen by the chips that come later.
for (const width of [360, 430]) {
  test.describe(`in an account with many topics, ${width} px`, () => {
    test.use({ data: 'demo', viewport: { width, height: 740 } });

    test('the filter is in sight after a start, though the other chips come later', async ({
      page,
    }) => {
      await openTool(page, 'Flash Notes');
      await button(page, 'Show Filters').tap();
      await button(page, 'Exam').tap();
      const chosen = button(page, 'Preliminary Examination');
      await chosen.tap();
      // The hold has to stand before the reload, or the late chips could arrive before the chosen
      // one was seen without them.
      const letGo = await holdBack(page, '**/api/bookmarks/questions?*');
      await page.reload();
      await expect(chosen).toBeVisible();
      letGo();
      await expect(button(page, 'Main Examination')).toBeAttached();
      // Looked at only once the late chips are in the page, since their arrival is what could push
      // the chosen one out of sight.
      await expect(chosen).toBeInViewport({ ratio: 0.99 });
    });
  });
}
