/*
 * Walks through the library of eBooks against a running service: pinning, reading, losing the
 * connection, and a book whose file is gone. `openLibrary` comes before anything else in each
 * test, and a book's own page is then reached through the iframe that bears its title. The
 * service's record of requests shows what the app has asked for. The offline test goes on to run
 * the saved reader in a window of its own, with the phone's bridge replaced by a list of messages.
 */
import type { Page } from '@playwright/test';
import { REPORT_POSITION, returnTo } from '../src/features/read/library/previewMessages';
import type { EbookAnswers } from '../src/api/shapes/home';
import { expect, shot, test } from './fixtures';
import { scroll } from './phone';

const BOOK = 'Indian Polity: Notes';
const NOT_SAVED = 'You are offline, and the reader has not been saved on this device yet.';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const pageOf = (page: Page) => page.frameLocator(`iframe[title="${BOOK}"]`);

async function openLibrary(page: Page) {
  await page.getByRole('tab', { name: 'Study' }).click();
  await page.getByRole('tab', { name: 'eBooks' }).click();
  // The test would scroll the tabs to reach a button that is still sliding in.
  await expect(button(page, `Read ${BOOK}`)).toBeInViewport({ ratio: 1 });
}

test.describe('with an account', () => {
  test.use({ data: 'inbox' });

  test('a pinned book leads its shelf, and a renewed token leaves the open page alone', async ({
    page,
    signIn,
    service,
  }) => {
    await page.clock.install();
    await signIn(page);
    await openLibrary(page);
    const books = page.getByRole('button', { name: /^Read .*: Notes$/ });
    await expect(books.first()).toHaveAccessibleName(`Read ${BOOK}`);
    // The title is taken from the label, because the labels of the pin and unpin buttons are built
    // from the same title.
    const second = (await books.nth(1).getAttribute('aria-label'))!.replace('Read ', '');
    await button(page, `Pin ${second} to top`).click();
    await scroll(page);
    await expect(books.first()).toHaveAccessibleName(`Read ${second}`);
    await expect(button(page, `Unpin ${second}`)).toBeVisible();
    await shot(page, 'library');

    await button(page, `Read ${BOOK}`).click();
    // The pattern repeats its own number: "7 / 7" fits and "6 / 7" does not, so the last section
    // has to be the book's final page.
    const lastPage = pageOf(page).locator('section').last();
    await expect(lastPage).toContainText(/(\d+) \/ \1$/);
    await expect(page.getByRole('progressbar')).toBeHidden();
    // The footer marks the reader's place. A frame that loaded again would start from the top, and
    // the check of this footer below would fail.
    await lastPage.locator('footer').scrollIntoViewIfNeeded();

    const asked = (path: RegExp) => service.requests.filter((request) => path.test(request.path));
    // The two clocks are apart: the service's goes 16 minutes ahead, the page's only 61 s, which
    // is enough for one more request to meet a token that has grown old.
    service.clock.advance(16 * 60_000);
    // The count of unread messages is asked for every minute.
    await page.clock.fastForward(61_000);
    await expect.poll(() => asked(/^\/auth\/refresh$/)).toHaveLength(1);
    await expect(lastPage.locator('footer')).toBeInViewport();
    // This one request belongs to the opening of the book; a second would mean that the renewed
    // token had made the app load the page again.
    expect(asked(/preview-link$/)).toHaveLength(1);
  });
});

test('without a connection the reader is missing at first, and later shows saved books', async ({
  page,
  context,
}) => {
  await page.goto('/');
  await openLibrary(page);
  // The connection goes only after the list is shown, since the button to read comes from that
  // list.
  await context.setOffline(true);
  await button(page, `Read ${BOOK}`).click();
  await expect(page.getByText(NOT_SAVED)).toBeVisible();
  await shot(page, 'offline');
  await context.setOffline(false);
  await button(page, 'Try again').click();
  await expect(pageOf(page).locator('section').first()).toContainText(BOOK);
  const readSaved = () => localStorage.getItem('corvanta.app\\ebook.viewer.html.v1');
  await expect.poll(() => page.evaluate(readSaved)).toContain('__CV_PREVIEW__');

  // A phone's web view has the storage that a browser's frame lacks; so has a window of its own.
  const { data } = (await (await page.request.get('/api/ebooks')).json()) as Required<
    EbookAnswers['getEbookLibrary']
  >;
  const id = data.items!.find(({ title }) => title === BOOK)!._id;
  const saved = (await page.evaluate(readSaved))!;
  // This window belongs to the same context and origin as `/saved` below, so both share one
  // storage. The book has to be shown to its last page here first, because the saved reader is
  // then told to use nothing but that storage.
  const view = await context.newPage();
  await view.goto(`/api/ebooks/viewer?id=${id}`);
  await expect(view.locator('section').last()).toContainText(/(\d+) \/ \1$/);

  await view.route('**/saved', (route) => route.fulfill({ body: saved, contentType: 'text/html' }));
  // An init script runs before the page's own scripts, so the saved reader finds its settings and
  // the bridge when it starts. It has to be added before `/saved` is opened.
  await view.addInitScript((cacheKey) => {
    const posted: unknown[] = [];
    const postMessage = (text: string) => posted.push(JSON.parse(text));
    const config = { cacheKey, cacheOnly: true, mode: 'full' };
    Object.assign(window, { posted, ReactNativeWebView: { postMessage }, __CV_PREVIEW__: config });
  }, `${id}.full`);
  await view.goto('/saved');
  const lastMessage = () =>
    view.evaluate(() => (window as unknown as { posted: object[] }).posted.at(-1));
  await expect.poll(lastMessage).toMatchObject({ type: 'preview-ready', saved: true });

  // Where a new page takes the place of one that the phone has ended, it is to stand as that one did.
  await view.evaluate(REPORT_POSITION);
  // Reporting is switched on first, so that this move to the middle is itself reported.
  // `closeTo(0.5, 2)` accepts a difference below 0.005.
  await view.evaluate(returnTo(0.5));
  await expect.poll(lastMessage).toEqual({ type: 'reading-place', part: expect.closeTo(0.5, 2) });
});

test('a lost book says so and offers no second try', async ({ page }) => {
  await page.goto('/');
  await openLibrary(page);
  await button(page, 'Read Environment and Ecology: Notes').click();
  // The message is awaited first, as a button that has not appeared yet would also count as
  // hidden.
  await expect(page.getByText(/its file is missing on the server/)).toBeVisible();
  await expect(button(page, 'Try again')).toBeHidden();
});
