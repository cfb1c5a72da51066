/*
 * Marks passages and boxes in the Marathi material through the app and checks what is kept after a
 * refused request, a change of mind and a second opening. openFirstMaterial signs in, opens the
 * material and skips the tour; after that, openMaterial alone opens it again. Where a test waits
 * for an answer of the service, the waiting starts before the step that sets it off.
 */
import type { Page } from '@playwright/test';
import { materialRoute } from '../service/data/reading';
import { expect, test } from './fixtures';
import { openRoute } from './phone';
import { doubleTap } from './taps';

test.use({ data: 'reading', hasOtherForms: true });

const pageOf = (page: Page) => page.frameLocator('iframe[title="Study material"]');

async function openMaterial(page: Page, highlightId?: string) {
  await openRoute(page, 'StudyMode', { ...materialRoute('marathi'), highlightId });
  await pageOf(page).locator('#content').waitFor();
}

async function openFirstMaterial(page: Page, signIn: (page: Page) => Promise<void>) {
  await signIn(page);
  await openMaterial(page);
  await page.getByRole('button', { name: 'Skip tour' }).click();
}

const selectLastPart = (page: Page) =>
  pageOf(page)
    .locator('#content')
    .evaluate((text) => {
      const range = document.createRange();
      range.selectNodeContents(text.lastElementChild!);
      // Chromium ignores addRange while another range stands, so the old one has to go first.
      getSelection()!.removeAllRanges();
      getSelection()!.addRange(range);
    });

test('a highlight waits in the editor for a connection, and is found again', async ({
  page,
  service,
  signIn,
}) => {
  await openFirstMaterial(page, signIn);
  // Only the POST is refused, and calling mend lifts that.
  const mend = service.faults.add({ path: '/books/highlights', method: 'POST', refuse: true });
  await selectLastPart(page);
  await page.getByPlaceholder('Add a note…').fill('परीक्षेत विचारले');
  const create = page.getByRole('button', { name: 'Create', exact: true });
  await create.click();
  await expect(page.getByRole('alert')).toBeVisible();

  mend();
  // Started after the click, this could miss a quick answer. The method tells it from other
  // requests to the same path.
  const created = page.waitForResponse(
    (answer) => answer.url().endsWith('/books/highlights') && answer.request().method() === 'POST',
  );
  // The note is not filled in again: it must have stayed in the editor.
  await create.click();
  const { data } = (await (await created).json()) as { data: { _id: string } };
  await expect(create).toHaveCount(0);
  const mark = pageOf(page).locator('mark').first();
  await expect(mark).toBeAttached();

  await openMaterial(page, data._id);
  await expect(mark).toBeInViewport();
  await mark.click();
  await expect(page.getByPlaceholder('Add a note…')).toHaveValue('परीक्षेत विचारले');
});

test('whoever changes their mind about a note is back at the highlight', async ({
  page,
  signIn,
}) => {
  await openFirstMaterial(page, signIn);
  await selectLastPart(page);
  const note = page.getByPlaceholder('Add a note…');
  await note.fill('परीक्षेत विचारले');
  const color = page.getByRole('button', { name: 'Definition' });
  await color.click();
  await page.getByRole('button', { name: 'Add to Note' }).click();
  await expect(note).toBeHidden();
  // The way back must bring both the note and the colour, though the field was hidden in between.
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await expect(note).toHaveValue('परीक्षेत विचारले');
  await expect(color).toHaveAttribute('aria-pressed', 'true');
  await page.getByRole('button', { name: 'Create', exact: true }).click();
  await expect(note).toBeHidden();
});

test('a box that was saved before stays saved when it is tapped early', async ({
  page,
  signIn,
}) => {
  await openFirstMaterial(page, signIn);
  const aids = pageOf(page).locator('#aids');
  // Looked up anew at each use: once saved, the last box has the other button, and this would find
  // one before it. After the second opening it finds the same box again, as long as the status is
  // held back.
  const save = aids.getByRole('button', { name: 'Save this box to Revision' }).last();
  const remove = aids.getByRole('button', { name: 'Remove from Revision' });
  const flip = () => page.waitForResponse(/block-bookmarks\/toggle/);
  let flips = 0;
  page.on('request', (request) => {
    if (request.url().endsWith('/block-bookmarks/toggle')) flips += 1;
  });
  await Promise.all([flip(), doubleTap(page, save)]);

  let answer = () => {};
  const isTapped = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/block-bookmarks/status', async (route) => {
    await isTapped;
    await route.continue();
  });
  await openMaterial(page);
  await save.click();
  await expect(remove).toHaveCount(1);
  const status = page.waitForResponse(/block-bookmarks\/status/);
  answer();
  await status;
  // Still the one request of the double tap: neither its second tap nor the early tap has taken
  // the box out again.
  expect(flips).toBe(1);
  await Promise.all([flip(), remove.click()]);
  await expect(remove).toHaveCount(0);
});
