/*
 * Turns, answers, filters and saves the cards of the Feed tab, and compares the page with what it
 * asks of the service and what the service records. The counter "n / m+" is the main evidence: n
 * is the card in sight and m the number of cards dealt so far, which come in pages of 15. Waits
 * for a request or an answer are set up before the tap that causes it, since one that has already
 * passed can't be caught. Late answers, lost connections and the clock are controlled by the
 * tests.
 */
import type { Page } from '@playwright/test';
import type { FeedAnswers, FeedAsked } from '../src/api/shapes/feed';
import type { Service } from '../service/start';
import { expect, shot, test } from './fixtures';
import { changeStorage, currentRoute, swipe } from './phone';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const position = (page: Page, text: string) => page.getByText(text, { exact: true });

const isFeed = (url: string) => url.endsWith('/api/feed');
/**
 * Call it before the tap and await it afterwards; it gives what the next request for cards asks
 * for.
 */
const nextAsked = async (page: Page) =>
  (await page.waitForRequest((request) => isFeed(request.url()))).postDataJSON() as FeedAsked;

/** Opens the tab and gives the cards that it is dealt first. */
async function openFeed(page: Page) {
  // Awaited only after the tap, because the answer may come before a wait that started later.
  const answer = page.waitForResponse((response) => isFeed(response.url()));
  await page.getByRole('tab', { name: 'Feed' }).tap();
  return ((await (await answer).json()) as FeedAnswers['getFeedPage']).data ?? [];
}

/**
 * `of` is the number of cards dealt by then, so a page that arrived unasked makes this fail, too.
 */
async function turnTo(page: Page, card: number, of: number) {
  await button(page, 'Next card').tap();
  // On a busy machine the page takes its time to glide there.
  await expect(position(page, `${card} / ${of}+`)).toBeVisible({ timeout: 20_000 });
}

/**
 * Collects over all users and exams, so an answer that was filed under the wrong exam is still
 * counted.
 */
const feedAnswers = (service: Service) =>
  Object.values(service.state.users)
    .flatMap(({ exams }) => Object.values(exams))
    .flatMap(({ answers }) => answers.filter(({ source }) => source === 'feed'));

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
});

test('a question is answered, and the next cards come before the last', async ({
  page,
  service,
}) => {
  const [first] = await openFeed(page);
  // Also tells TypeScript that the payload is that of a question, with options and an answer.
  if (first?.type !== 'mcq') throw new Error('The first card is no question.');
  await expect(position(page, '1 / 15+')).toBeVisible();
  const { options, answerIndex } = first.payload;
  const wrong = options.find((_, index) => index !== answerIndex)!;
  await page.getByRole('button', { name: wrong }).first().tap();
  await expect(page.getByText('Not quite')).toBeVisible();
  await expect.poll(() => feedAnswers(service)).toMatchObject([{ isCorrect: false }]);
  await shot(page, 'answered');

  // Up to card 11 the total stays at 15. The step to card 12 is the one that asks for more: it
  // names the 15 cards already dealt, and the total becomes 30.
  for (let card = 2; card <= 11; card++) await turnTo(page, card, 15);
  const asked = nextAsked(page);
  await button(page, 'Next card').tap();
  expect((await asked).exclude).toHaveLength(15);
  await expect(position(page, '12 / 30+')).toBeVisible();
  // Turning the cards must not have recorded the answer again.
  expect(feedAnswers(service)).toHaveLength(1);
});

test('only what the filters allow comes, also when an older page is still on its way', async ({
  page,
}) => {
  await openFeed(page);
  await expect(position(page, '1 / 15+')).toBeVisible();
  // A promise runs its function at once, so `letGo` is the real one from the next line on; the
  // empty function only gives it a value until then.
  let letGo = () => {};
  const held = new Promise<void>((resolve) => (letGo = resolve));
  // Holds back one request, that of the refresh. The one that the filters cause goes through and
  // overtakes it.
  await page.route('**/api/feed', (route) => held.then(() => route.continue()), { times: 1 });
  await button(page, 'Refresh your feed').tap();
  await expect(page.getByText('Building your feed…')).toBeVisible();

  await button(page, 'Filter your feed').tap();
  await page.getByRole('button', { name: /^Study —/ }).tap();
  await page.getByRole('button', { name: /^Flash —/ }).tap();
  await page.getByRole('button', { name: /^📜 Past paper/ }).tap();
  const asked = nextAsked(page);
  await button(page, 'Show my feed').tap();
  // The filters begin a new feed, so nothing is excluded, not even the cards seen before.
  expect(await asked).toEqual({ limit: 15, types: ['mcq'], pyq: 'pyq', exclude: [] });
  await expect(position(page, '1 / 15+')).toBeVisible();
  // The old page has to arrive in full before the counter is read again. Had its cards been added,
  // the total would no longer be 15.
  const late = page.waitForResponse((response) => isFeed(response.url()));
  letGo();
  await late;
  await turnTo(page, 2, 15);
  await expect(button(page, 'Clear filter Questions')).toBeVisible();
  // Two filters are on: questions as the only kind of card, and past papers.
  await expect(button(page, 'Filter your feed, 2 active')).toBeVisible();
  await shot(page, 'filtered');

  await button(page, 'Clear filter 📜 Past paper').tap();
  await expect(position(page, '1 / 15+')).toBeVisible();
  await expect(button(page, 'Filter your feed, 1 active')).toBeVisible();
});

test('a swipe above turns the card, a swipe below the tab; the card is still there later', async ({
  page,
}) => {
  await openFeed(page);
  await expect(position(page, '1 / 15+')).toBeVisible();
  await swipe(page, 'left', 'top');
  await expect(position(page, '2 / 15+')).toBeVisible();
  await swipe(page, 'left', 'bottom');
  await expect.poll(() => currentRoute(page)).toBe('Today');
  // The browser swallows a tap that follows a swipe at once.
  await expect(async () => {
    await page.getByRole('tab', { name: 'Feed' }).tap();
    expect(await currentRoute(page)).toBe('Feed');
  }).toPass();
  await expect(position(page, '2 / 15+')).toBeVisible();
  await turnTo(page, 3, 15);
  await button(page, 'Previous card').tap();
  await expect(position(page, '2 / 15+')).toBeVisible();
});

test('a flash card that was removed by mistake keeps its note, though offline another was saved first', async ({
  page,
  service,
}) => {
  const exams = Object.values(service.state.users).flatMap((user) => Object.values(user.exams));
  // Looks up `bookmarks` at each call, as the object is replaced below; a reference kept from
  // before would go on showing the old cards.
  const saved = () => exams.flatMap(({ bookmarks }) => Object.values(bookmarks));
  // Any card may be dealt, also one that is saved already.
  for (const exam of exams) exam.bookmarks = {};
  async function press(name: 'Save to Revision' | 'Remove from Revision') {
    // The other cards' buttons are hidden once the pages are at rest.
    await expect(page.getByRole('button', { name: /Revision$/ })).toHaveCount(1);
    await button(page, name).tap();
  }
  await page.clock.install();
  await changeStorage(page, { 'feed-content-groups': ['flashcard'] });
  await page.goto('/');
  await openFeed(page);
  await press('Save to Revision');
  await expect.poll(saved).toHaveLength(1);
  // The note is put straight into the service's state. A bookmark that was deleted and made anew
  // would lose it.
  saved()[0]!.note = 'Five judges';

  const reconnect = service.faults.add({ path: '*', refuse: true });
  await turnTo(page, 2, 15);
  await press('Save to Revision');
  await button(page, 'Previous card').tap();
  await expect(position(page, '1 / 15+')).toBeVisible();
  await press('Remove from Revision');
  // Whatever the app's timers do in these 15 seconds happens while everything is still refused,
  // between the removal and the second saving.
  await page.clock.runFor(15_000);
  await press('Save to Revision');
  reconnect();
  await page.getByRole('tab', { name: 'Home' }).tap();
  await page.clock.runFor(60_000);
  // The order counts as well: the first card keeps its place and its note, and the one saved
  // offline comes after it.
  await expect.poll(() => saved().map(({ note }) => note)).toEqual(['Five judges', '']);
});

test('without a connection the saved cards are dealt, and the end says so', async ({
  page,
  service,
}) => {
  const cards = await openFeed(page);
  await expect(position(page, '1 / 15+')).toBeVisible();
  await page.getByRole('tab', { name: 'Home' }).tap();
  await expect.poll(() => currentRoute(page)).toBe('Home');
  // Empties the page's memory, so the cards must come from what the device has stored. It comes
  // before the stop because the service also serves the app.
  await page.reload();
  await expect(page.getByRole('tab', { name: 'Feed' })).toBeVisible();
  await service.stop();
  await page.getByRole('tab', { name: 'Feed' }).tap();
  for (let card = 2; card <= cards.length; card++) {
    // The notice about the connection lifts the button at some moment: a tap can miss it.
    await expect(async () => {
      // A repeated attempt taps only while the previous card is still in sight. If the first tap
      // worked late, another would skip a card.
      if (await position(page, `${card - 1} / ${cards.length}+`).isVisible()) {
        await button(page, 'Next card').tap();
      }
      await expect(position(page, `${card} / ${cards.length}+`)).toBeVisible({ timeout: 2000 });
    }).toPass();
  }
  await button(page, 'Next card').tap();
  await expect(page.getByText("That's everything saved offline")).toBeInViewport();
  await expect(button(page, 'Next card')).toBeDisabled();
  await shot(page, 'offline');
});
