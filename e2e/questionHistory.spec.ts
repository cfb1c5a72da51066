/*
 * Follows a list of saved questions through practice and back, checking that its figures and the
 * places in its decks keep up. The figures must change after answering and unsaving, a removal
 * made offline must be undone when the service refuses it, and a deck must resume where it was
 * left as long as its order is the same. Each test signs in by itself, two of them through
 * `openHistory`, and returns from practice with the browser's way back.
 */
import type { Page } from '@playwright/test';
import { expect, shot, test } from './fixtures';
import { changeStorage, openTool } from './phone';

test.use({ data: 'revision' });

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const figure = (page: Page, text: string) => page.getByText(text, { exact: true });

async function openHistory(page: Page, signIn: (page: Page) => Promise<void>) {
  await signIn(page);
  // Its panel would lie over the questions.
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await openTool(page, 'Questions');
}

test('what is answered and unsaved in practice shows in the question history', async ({
  page,
  signIn,
}) => {
  await openHistory(page, signIn);
  // 7 right out of 10 answered make 70%, and those 10 with the 15 unsolved make 25.
  for (const text of ['7 correct', '3 wrong', '15 unsolved', '25 total', '70% accuracy']) {
    await expect(figure(page, text)).toBeVisible();
  }
  await shot(page, 'history');

  await button(page, 'Practice Quiz').tap();
  await button(page, 'In order').tap();
  await button(page, 'Start Practice').tap();
  await button(page, 'Skip tour').tap();
  await button(page, /A-ii, B-iv, C-i, D-iii/).tap();
  await button(page, /^Next/).first().tap();
  await button(page, 'Saved').tap();
  await page.goBack();

  // One unsolved question was answered right and the next, also unsolved, lost its bookmark: 15 -
  // 2 = 13 unsolved, and 8 + 3 + 13 = 24 in total.
  await expect(figure(page, '24 total')).toBeVisible();
  await expect(figure(page, '8 correct')).toBeVisible();
  await expect(figure(page, '13 unsolved')).toBeVisible();
  await shot(page, 'after');
});

test('a question removed offline is listed again if the service refuses that later', async ({
  page,
  context,
  service,
  signIn,
}) => {
  await signIn(page);
  await openTool(page, 'Questions');
  await expect(button(page, 'Remove bookmark 1')).toBeEnabled();
  await context.setOffline(true);
  await button(page, 'Remove bookmark 1').tap();
  await expect(figure(page, '24 total')).toBeVisible();
  // Set while the phone is still offline, so that the first attempt after the connection returns
  // already meets the refusal.
  service.faults.add({ path: '/quiz/save-attempts-batch', status: 400 });
  await context.setOffline(false);
  await expect(page.getByText(/^A bookmark in .* stays as it was\.$/)).toBeVisible();
  await expect(figure(page, '25 total')).toBeVisible();
});

test('a deck in a fixed order continues where it was left, but not in another one', async ({
  page,
  signIn,
}) => {
  await openHistory(page, signIn);
  const shown = (place: number) => page.getByText(new RegExp(`^${place} / \\d+ · Score 0$`));
  const inOrder = async () => {
    await button(page, 'Practice Quiz').tap();
    await button(page, 'In order').tap();
    await button(page, 'Start Practice').tap();
  };
  const review = () => button(page, 'Review Now').tap();
  const skipTour = () => button(page, 'Skip tour').tap();
  // All of them fit on the list's first page.
  await button(page, 'Unsolved').tap();
  await expect(figure(page, '15 total')).toBeVisible();
  await review();
  await skipTour();
  // The review was opened above, where the tour had to be skipped, so the first pass doesn't open
  // it again. The second pass must begin at 1 although the review was left at 2.
  for (const open of [review, inOrder]) {
    if (open === inOrder) await open();
    await expect(shown(1)).toBeVisible();
    await button(page, /^Next/).first().tap();
    await expect(shown(2)).toBeVisible();
    await page.goBack();
    await open();
    await expect(shown(2)).toBeVisible();
    await page.goBack();
  }
  // This changes the order of the list, so the place 2 kept for the review no longer applies.
  await button(page, 'Newest First').tap();
  await expect(button(page, 'Review Now')).toBeEnabled();
  await review();
  await expect(shown(1)).toBeVisible();
});
