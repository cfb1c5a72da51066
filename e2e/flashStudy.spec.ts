/*
 * Follows flash card study from a deck of four and from Home: rating and resuming, bookmarks while
 * the service is unreachable, slow or refusing, and the sign-in prompt without an account. The
 * tests compare what the screen says with the requests and the state that the service keeps,
 * because a bookmark request only flips and a repeated one would undo the first. Storage is
 * prepared before the page is loaded, and faults are put up just before the taps they are meant to
 * disturb.
 */
import type { Page } from '@playwright/test';
import { CHAPTER, SUBJECT } from '../service/data/decks';
import type { Service } from '../service/start';
import { browse, card } from './browse';
import { expect, shot, test } from './fixtures';
import { holdNavigation, navigate } from './navigation';
import { changeStorage } from './phone';

test.use({ hasOtherForms: true });

const FLIP = '/quiz/save-attempts-batch';

/**
 * The exact match matters for names that begin alike: 'Save' and 'Saved', or 'Bookmarked' and
 * 'Bookmarked (1)'.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });

/**
 * The answer has to be shown before a card is rated. Rating moves the deck on by one card, so no
 * step to the next is needed between calls.
 */
async function rate(page: Page, how: 'Knew it' | "Didn't know") {
  await button(page, 'Show Answer').tap();
  await button(page, how).tap();
}

/** Without the tour and the dock's panel, which would lie over the card. */
async function openQuietly(page: Page) {
  // Written before the page is loaded, so that the app finds both keys when it starts.
  await changeStorage(page, { 'onboarding-flash-v1': '1', 'study-dock-hidden': '1' });
  await page.goto('/');
}

test.describe('a subtopic with four cards', () => {
  test.use({ data: 'decks' });

  test.beforeEach(async ({ page, signIn }) => {
    await signIn(page);
    await openQuietly(page);
    await browse(page, SUBJECT, CHAPTER);
    await openDeck(page);
  });

  const at = (page: Page, place: string) => expect(page.getByText(`· ${place}`)).toBeVisible();

  async function openDeck(page: Page) {
    await card(page, 'Long texts').tap();
    await button(page, /^Flash Study/).tap();
  }

  test('is rated, shuffled, and opened again where it was left', async ({ page, service }) => {
    await at(page, '1 / 4');
    await rate(page, 'Knew it');
    await rate(page, "Didn't know");
    await rate(page, 'Knew it');
    await button(page, 'All cards').tap();
    await page.getByRole('dialog').getByText('1.', { exact: true }).tap();
    await at(page, '1 / 4');
    await rate(page, "Didn't know");
    // The first card was rated twice, and the later rating replaces the earlier: knew, didn't,
    // knew becomes didn't, didn't, knew. That gives 1 knew and 2 shaky of 3, not of 4.
    await expect(
      page.getByText('1 knew · 2 shaky · of 3 rated — practice to confirm'),
    ).toBeVisible();
    await at(page, '2 / 4');
    await shot(page, 'rated');
    // Four ratings were given by now, yet a single mark request may have been sent.
    const marks = service.requests.filter(({ path }) => path === '/study-progress/mark');
    expect(marks).toHaveLength(1);

    // Shuffling goes to the first card of a new order but must not touch the kept place: the deck
    // opens again at 2 / 4, where it stood before.
    await button(page, 'Shuffle').tap();
    await at(page, '1 / 4');
    await button(page, 'Go back').tap();
    await openDeck(page);
    await at(page, '2 / 4');
  });

  test('opens again without a connection, and never guesses what is saved', async ({
    page,
    service,
  }) => {
    const flips = () => service.requests.filter(({ path }) => path === FLIP).length;
    await button(page, 'Save').tap();
    await button(page, 'Go back').tap();
    // The flip must have reached the service before the deck is opened again, and it is the count
    // that the end of the test compares with.
    await expect.poll(flips).toBe(1);
    await openDeck(page);
    await expect(button(page, 'Bookmarked (1)')).toBeVisible();
    // As if another phone had saved the card.
    await changeStorage(page, { 'pl-bookmark-marks-v1': null });

    const reconnect = service.faults.add({ path: '*', refuse: true });
    await page.goto('/');
    await expect(page.getByText('मूलभूत कर्तव्ये')).toBeVisible();
    // With the local marks gone and no answer from the service, the button carries no number: the
    // app does not claim to know how many are saved.
    await expect(button(page, 'Bookmarked')).toBeVisible();
    await shot(page, 'offline');
    // The service already holds this bookmark, so the tap asks for a state that is already
    // reached. Once the connection is back, the waiting entry has to be settled without another
    // flip.
    await button(page, 'Save').tap();
    await expect(button(page, 'Saved')).toBeVisible();
    const waiting = page.getByLabel(/ · 1 pending sync$/);
    await expect(waiting).toBeVisible();

    reconnect();
    await expect(waiting).toBeHidden({ timeout: 40_000 });
    await page.reload();
    await expect(button(page, 'Bookmarked (1)')).toBeVisible();
    // The service only flips: a second time would have removed the bookmark.
    expect(flips()).toBe(1);
  });
});

test.describe('without an account', () => {
  test.use({ data: 'decks' });

  test('there is a way back from the sign-in that a chapter asks for', async ({ page }) => {
    await openQuietly(page);
    await browse(page, SUBJECT, CHAPTER);
    // Each round begins at the chapter's card again, so the way back has to lead there for the
    // next mode to be tried.
    for (const mode of [/^Practice/, /^Test/, /^Flash Study/]) {
      await card(page, 'Long texts').tap();
      await button(page, mode).tap();
      await expect(page.getByText(/^Sign in to start/)).toBeVisible();
      await button(page, 'Go back').tap();
      await expect(page.getByText(/^Sign in to start/)).toBeHidden();
    }
  });
});

/**
 * Reads the service's own state: the users with the second account's email, then the bookmark keys
 * of all their exams in one list. It is empty once no exam holds a bookmark.
 */
const savedBySecond = ({ state, accounts }: Service) =>
  Object.values(state.users)
    .filter(({ profile }) => profile.email === accounts[1]?.email)
    .flatMap(({ exams }) => Object.values(exams))
    .flatMap(({ bookmarks }) => Object.keys(bookmarks));

/**
 * Each entry is spread into a fault on the flip request: none, an answer 1.5 seconds late, or
 * status 503 with a limit of two times.
 */
const services = { good: {}, slow: { delayMs: 1_500 }, refusing: { status: 503, times: 2 } };

for (const [name, fault] of Object.entries(services)) {
  test(`a card that Home dealt is saved and removed again by a ${name} service`, async ({
    page,
    service,
    signIn,
  }) => {
    // For 'good' the && stops before a fault is added. It is called before the saving and again
    // before the removal, so both meet the same trouble.
    const hinder = () => name !== 'good' && service.faults.add({ path: FLIP, ...fault });
    const reload = async () => {
      await page.reload();
      // The card's place in the deck shows that the deck is drawn, so the button checked next
      // belongs to a card and not to a page still loading.
      await expect(page.getByText(/· 1 \/ \d+$/)).toBeVisible();
    };
    await holdNavigation(page);
    await signIn(page, service.accounts[1]);
    await openQuietly(page);
    hinder();
    await button(page, 'Flash Study').tap();
    await button(page, 'Save').tap();
    await expect(button(page, 'Saved')).toBeVisible();
    // Reloaded right after the tap, when a slow or refusing service may not have taken the flip
    // yet. The button still has to say 'Saved'.
    await reload();
    await expect(button(page, 'Saved')).toBeVisible();
    await navigate(page, 'FlashNotes');
    await expect(page.getByText('1 flashcard', { exact: true })).toBeVisible({ timeout: 20_000 });

    await page.goBack();
    hinder();
    await button(page, 'Saved').tap();
    // Flash Notes may have given it a note.
    await button(page, 'Remove').tap();
    await expect(button(page, 'Save')).toBeVisible();
    await navigate(page, 'FlashNotes');
    await expect(page.getByText('No bookmarked flashcards found.')).toBeVisible();
    await page.goBack();
    await reload();
    await expect(button(page, 'Save')).toBeVisible();
    // The screen shows the removal before the service need have heard of it, so the service's
    // state is polled until the bookmark is gone there too.
    await expect.poll(() => savedBySecond(service), { timeout: 20_000 }).toEqual([]);
  });
}
