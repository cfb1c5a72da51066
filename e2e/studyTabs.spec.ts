/*
 * Moves between the sections of the Study tab by taps, swipes and the way back, and checks which
 * one ends up in view. Guests and signed-in users start in different sections.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { swipe } from './phone';

const open = (page: Page, tab: string) => page.getByRole('tab', { name: tab, exact: true }).tap();
/**
 * A ratio of 1 asks for the whole heading, so a section that stopped halfway doesn't pass. The
 * promise is handed back and has to be awaited.
 */
const shows = (page: Page, title: string) =>
  expect(page.getByRole('heading', { name: title }).first()).toBeInViewport({ ratio: 1 });

test('a guest begins with the subjects, and leaves the gate by a swipe or back', async ({
  page,
}) => {
  await page.goto('/');
  await open(page, 'Study');
  await shows(page, 'Subjects');
  // Both ways end at the subjects, from where the next round enters the gate again.
  for (const leave of [() => swipe(page, 'left', 'top'), () => page.goBack()]) {
    await open(page, 'Today');
    await shows(page, 'Sign in to see your day');
    await leave();
    await shows(page, 'Subjects');
  }
});

test('a user begins with the day, to which the way back leads', async ({ page, signIn }) => {
  await signIn(page);
  await open(page, 'Study');
  await shows(page, 'Today');
  await open(page, 'Exam');
  await shows(page, 'Exams');
  await open(page, 'eBooks');
  await shows(page, 'eBooks');
  // Back goes from eBooks straight to the day and not to Exams, which was visited in between.
  await page.goBack();
  await shows(page, 'Today');
});

test('a swipe brings a whole section into view, though the focus returns to a card in it', async ({
  page,
  signIn,
}) => {
  await signIn(page);
  // The swipe begins above the line of chips, which it would scroll.
  await page.setViewportSize({ width: 360, height: 600 });
  await open(page, 'Study');
  await open(page, 'Subject');
  // Opening this card and returning makes it the one that gets the focus after the swipe.
  await page.getByRole('button', { name: /^Indian Polity/ }).tap();
  await page.getByRole('button', { name: 'Go back' }).tap();
  await shows(page, 'Subjects');
  await page.goBack();
  await shows(page, 'Today');
  await expect(page.getByRole('button', { name: 'Full plan' })).toBeVisible();
  // Only for those who use the keyboard, what gets the focus is scrolled into view.
  await page.keyboard.press('Shift');
  await swipe(page, 'left', 'top');
  await expect(page.getByRole('button', { name: /^Indian Polity/ })).toBeFocused();
  await shows(page, 'Subjects');
  await expect(page.getByRole('tab', { name: 'Today', exact: true })).toBeInViewport({ ratio: 1 });
});
