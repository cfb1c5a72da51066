/*
 * Checks that a late reply does not move what people are about to tap. Each entry of REPLIES names
 * the request to hold back, a way to bring its screen to the point of waiting, and a sign that the
 * reply has come. One loop makes a test of each entry: it measures the target, lets the reply go,
 * waits for the sign and measures again.
 */
import type { Locator, Page } from '@playwright/test';
import { materialRoute } from '../service/data/reading';
import { expect, test } from './fixtures';
import { changeStorage, holdBack, openRoute } from './phone';

test.use({ data: 'revision' });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

/** Removes the first of several cards, and looks at the bin of the next one. */
async function removeFirst(page: Page, bins: Locator) {
  await expect(bins.nth(1)).toBeEnabled();
  await bins.first().tap();
  // The attribute stays with this element. Once the first card has gone, nth(1) would mean another
  // one.
  await bins.nth(1).evaluate((bin) => bin.setAttribute('data-seen', ''));
  return page.locator('[data-seen]');
}

const openReader = (page: Page) => openRoute(page, 'StudyMode', materialRoute('marathi'));

interface Reply {
  to: string;
  /** The service refuses requests to this path. */
  refused?: string;
  /** Gives what people look at before the reply. */
  look: (page: Page) => Promise<Locator>;
  /** Is there only after the reply. */
  news: (page: Page) => Locator;
}

/**
 * Success and refusal take the same steps and differ only in the message that follows, so "news"
 * is left to each entry.
 */
const cardRemoval: Omit<Reply, 'news'> = {
  to: '**/bookmarks/toggle',
  async look(page) {
    await openRoute(page, 'FlashNotes');
    return removeFirst(page, button(page, 'Remove bookmark'));
  },
};

const REPLIES: Record<string, Reply> = {
  'the removal of a flash card': {
    ...cardRemoval,
    news: (page) => page.getByText('Flashcard bookmark removed'),
  },
  'a refusal to remove a flash card': {
    ...cardRemoval,
    refused: '/bookmarks/toggle',
    news: (page) => page.getByText('Failed to remove bookmark'),
  },
  'the removal of a question': {
    to: '**/quiz/save-attempts-batch',
    async look(page) {
      await openRoute(page, 'QuestionHistory');
      return removeFirst(page, button(page, /^Remove bookmark/));
    },
    news: (page) => page.getByText('Bookmark removed'),
  },
  'the saved questions': {
    to: '**/bookmarks/questions?*',
    async look(page) {
      // A kept filter has to be there before the screen opens, as its button is what gets
      // measured.
      await changeStorage(page, { 'revision-filters-question-history': { type: 'subject' } });
      await openRoute(page, 'QuestionHistory');
      return button(page, 'Remove filter Subject');
    },
    news: (page) => page.getByText('25 total'),
  },
  'the material of a chapter': {
    to: '**/books/study-material*',
    async look(page) {
      await openReader(page);
      const videos = button(page, 'Search for videos');
      await videos.scrollIntoViewIfNeeded();
      return videos;
    },
    news: (page) => page.getByText(/words · ~/),
  },
  'the highlights of a chapter': {
    to: '**/books/highlights?*',
    async look(page) {
      await openReader(page);
      // The text has already come, so only the highlights are still awaited when the button is
      // measured.
      await page.getByText(/words · ~/).waitFor();
      return button(page, 'Search in page');
    },
    news: (page) => button(page, /^Highlights, \d/),
  },
};

for (const [name, { to, refused, look, news }] of Object.entries(REPLIES)) {
  test(`what people aim at stays where it is when a reply comes: ${name}`, async ({
    page,
    service,
    signIn,
  }) => {
    await signIn(page);
    if (refused) service.faults.add({ path: refused, status: 500 });
    await changeStorage(page, { 'onboarding-study-v1': '1', 'study-dock-hidden': '1' });
    // Must come before "look", which is what sends the request.
    const letGo = await holdBack(page, to);
    const aim = await look(page);
    const before = await aim.boundingBox();
    // An element out of sight has no box, and two missing boxes would pass as equal below.
    expect(before).not.toBeNull();
    letGo();
    // Without this wait the second measurement could be made before the reply has changed
    // anything.
    await expect(news(page)).toBeVisible();
    // Position and size must both be the same, to the pixel fraction.
    expect(await aim.boundingBox()).toEqual(before);
  });
}
