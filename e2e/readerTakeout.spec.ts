/*
 * Opens the Marathi material in the app's reader before each test and follows three ways out of
 * it: a box saved as a picture, the quick check after reading, and the export as PDF. The reader's
 * content sits in a frame, so the tests mostly judge by what shows outside it: downloads, the
 * focus, the request that carries the answers, and the title of the page.
 */
import { materialRoute } from '../service/data/reading';
import { expect, test } from './fixtures';
import { changeStorage, openRoute } from './phone';

test.use({ data: 'reading' });

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, { 'onboarding-study-v1': '1' });
  await openRoute(page, 'StudyMode', materialRoute('marathi'));
});

test('a box leaves the reader as one picture, however often its button is tapped, and never widens the app', async ({
  page,
}) => {
  // The handle leaves the Set in the page, where the loop goes on adding to it at each animation
  // frame while the test taps. A widening that lasts a moment is still in the Set at the end; a
  // look before and after would miss it.
  const widths = await page.evaluateHandle(() => {
    const seen = new Set<number>();
    const look = () => {
      seen.add(document.documentElement.scrollWidth);
      requestAnimationFrame(look);
    };
    look();
    return seen;
  });
  const files: string[] = [];
  page.on('download', (file) => files.push(file.suggestedFilename()));
  const share = page
    .frameLocator('iframe')
    .getByRole('button', { name: 'Share this box as an image' });
  await share.last().click();
  // This tap doesn't wait for the picture of the one before, and still the two may bring one file
  // only. The tap after that file has arrived must bring a second, so the button isn't left dead.
  await share.first().click();
  await expect.poll(() => files).toEqual(['Share Comparison.png']);
  await share.first().click();
  await expect.poll(() => files.length).toBe(2);
  expect(await widths.evaluate((seen) => [...seen])).toEqual([page.viewportSize()!.width]);
});

test('a quick check after reading counts when it is closed, and keeps the focus until then', async ({
  page,
}) => {
  await page.getByRole('button', { name: 'Scroll to bottom' }).click();
  const check = page.getByRole('button', { name: 'Quick check' });
  await check.press('Enter');
  const drill = page.getByRole('dialog', { name: 'Lock it in' });
  // Closed without an answer, the check doesn't count: its button stays and gets the focus back.
  // Further down, after one answer, closing removes the button.
  await drill.getByRole('button', { name: 'Close' }).click();
  await expect(drill).toBeHidden();
  await expect(check).toBeFocused();

  await check.press('Enter');
  const option = drill.getByRole('button', { name: /^A\b/ });
  // The card takes no answer while it opens.
  await expect(option).toBeEnabled();
  await option.press('Enter');
  await expect(option).toBeDisabled();
  await expect(option).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(drill.getByRole('button', { name: 'Next question' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(drill.getByText(/^Question 2 of/)).toBeAttached();
  await expect(drill.getByRole('group')).toBeFocused();
  // The wait starts before Escape is pressed. Started afterwards, it could miss a request that had
  // already gone out, and would run into its timeout.
  const [sent] = await Promise.all([
    page.waitForRequest(/save-attempts-batch/),
    page.keyboard.press('Escape'),
  ]);
  expect(sent.postDataJSON()).toMatchObject({ attempts: [{ source: 'quickcheck' }] });
  expect((await sent.response())?.ok()).toBe(true);
  await expect(check).toBeHidden();
  // Its button is gone: the next one has the focus.
  await expect(page.getByRole('button', { name: 'Scroll to top' })).toBeFocused();
});

test('a picture that never arrives holds up no PDF, and nothing is printed over another screen', async ({
  page,
}) => {
  // A handler that neither fulfils nor aborts leaves the request open, so the picture neither
  // loads nor fails.
  await page.route('**/sample/*.svg', () => {});
  await page.clock.install();
  const paper = page.locator('iframe[sandbox="allow-same-origin allow-modals"]');
  async function print() {
    await page.getByRole('button', { name: 'Export as PDF' }).click();
    const pictures = () =>
      paper.evaluate((frame: HTMLIFrameElement) => frame.contentDocument?.images.length);
    await expect.poll(pictures).toBe(1);
    // The listener sits on the frame's window, but the function runs in the app's page, so it is
    // the app's title that gets the mark.
    await paper.evaluate(({ contentWindow }: HTMLIFrameElement) =>
      contentWindow!.addEventListener('beforeprint', () => (document.title += ', printed')),
    );
  }
  await print();
  // No print after 10 seconds of the page's time, but one by 20: the wait for the picture ends
  // somewhere in between.
  await page.clock.runFor(10_000);
  await expect(page).toHaveTitle('Corvanta');
  await page.clock.runFor(10_000);
  await expect(page).toHaveTitle('Corvanta, printed');
  // Here, no dialog opens that could close.
  await paper.evaluate(({ contentWindow }: HTMLIFrameElement) =>
    contentWindow!.dispatchEvent(new Event('afterprint')),
  );
  await expect(paper).toHaveCount(0);

  await print();
  await page.getByRole('button', { name: 'Go back' }).first().click();
  // As long as the first print took at most, so a print that outlived its screen would have left
  // its mark by now.
  await page.clock.runFor(20_000);
  await expect(paper).toHaveCount(0);
  await expect(page).toHaveTitle('Corvanta');
});
