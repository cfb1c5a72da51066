/*
 * Saves a card of the feed and shares it as a picture, and checks both by their results: one more
 * saved item at the service and a downloaded PNG.
 */
import type { Service } from '../service/start';
import { expect, test } from './fixtures';

/**
 * Counts bookmarks and boxes together, since a card may be saved as either, depending on its kind.
 */
const savedItems = (service: Service) =>
  Object.values(service.state.users)
    .flatMap(({ exams }) => Object.values(exams))
    .reduce((sum, { bookmarks, boxes }) => sum + Object.keys(bookmarks).length + boxes.length, 0);

test('a card is saved, and shared as a picture that the hidden page draws', async ({
  page,
  service,
  signIn,
}) => {
  // This account has saved nothing: the first card may be any.
  await signIn(page, service.accounts[1]);
  await page.getByRole('tab', { name: 'Feed' }).tap();
  // The card below is there, too.
  const button = (name: string) => page.getByRole('button', { name }).first();

  const before = savedItems(service);
  await button('Save to Revision').tap();
  await expect(button('Remove from Revision')).toBeVisible();
  await expect.poll(() => savedItems(service)).toBe(before + 1);

  // The wait for the download starts along with the tap, as the file could otherwise arrive before
  // anyone waits for it.
  const [file] = await Promise.all([
    page.waitForEvent('download'),
    button('Share this card as an image').tap(),
  ]);
  expect(file.suggestedFilename()).toMatch(/^Share .+\.png$/);
  await expect(page.getByLabel('Sharing')).toHaveCount(0);
});
