/*
 * Follows saved highlights, boxes and chapters between their lists in Study Notes and the reader,
 * which shows the material in an iframe. Something removed on one side has to be gone on the
 * other, so the counts run down through a test, and each step relies on those before it. The tool
 * is opened anew before each test, after the hints and the dock have been put away.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { changeStorage, openTool } from './phone';
import { doubleTap } from './taps';

/**
 * Buttons that are in the page but hidden are left out, so that one of the same name there can't
 * be picked or make the match ambiguous.
 */
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).locator('visible=true');
const material = (page: Page) => page.frameLocator('iframe[title="Study material"]');

test.beforeEach(async ({ page, signIn }) => {
  await signIn(page);
  await changeStorage(page, { 'onboarding-study-v1': '1', 'study-dock-hidden': '1' });
  await openTool(page, 'Study Notes');
});

test('highlights and boxes open in the reader; removed in one place, they are gone in the other', async ({
  page,
}) => {
  await expect(page.getByText('12 highlights')).toBeVisible();

  const text = 'The Cabinet Mission of 1946 had proposed it.';
  const mark = material(page).locator('mark');
  await button(page, 'Open in the study material').first().click();
  await expect(mark).toHaveText(text);
  await expect(mark).toBeInViewport();
  const unsave = material(page).getByRole('button', { name: 'Remove from Revision' });
  // Two boxes of this chapter are saved; the steps below take them away one by one, first from the
  // list and then in the reader.
  await expect(unsave).toHaveCount(2);
  await button(page, 'Go back').click();

  await button(page, 'Remove highlight').first().click();
  await button(page, 'Remove').click();
  await expect(page.getByText('Highlight removed')).toBeVisible();
  await expect(page.getByText('11 highlights')).toBeVisible();

  await button(page, 'Saved boxes').click();
  await expect(page.getByText('10 saved boxes')).toBeVisible();
  // The second half of a double tap falls on the next box, and a busy phone is late with it.
  await doubleTap(page, button(page, 'Remove from saved').first(), 600);
  // Nine and not eight: the late second tap must not remove the box that has moved up.
  await expect(page.getByText('9 saved boxes')).toBeVisible();
  await button(page, 'Open in the study material').first().click();
  await expect(unsave).toHaveCount(1);
  // The chapter's one highlight was removed in the list, so the reader mustn't mark it any more.
  await expect(mark).toHaveCount(0);
  await unsave.click();
  await expect(unsave).toHaveCount(0);
  await button(page, 'Go back').click();
  await expect(page.getByText('8 saved boxes')).toBeVisible();

  await button(page, 'Highlights').click();
  await expect(page.getByText('11 highlights')).toBeVisible();
  // The first highlight is a different one by now, and mark finds it in the material just opened.
  await button(page, 'Open in the study material').first().click();
  await mark.click();
  await button(page, 'Delete').click();
  await expect(mark).toHaveCount(0);
  await button(page, 'Go back').click();
  await expect(page.getByText('10 highlights')).toBeVisible();
});

test('a bookmarked chapter is found in Study Notes, opens in the reader, and is removed in either', async ({
  page,
}) => {
  await button(page, 'Chapters').click();
  await expect(page.getByText('2 chapters')).toBeVisible();
  const chapters = page.getByRole('button', { name: /Indian Polity/ });
  await chapters.first().click();
  await button(page, 'Remove bookmark').click();
  // The button changes its name once the bookmark is off; going back waits for that.
  await button(page, 'Bookmark').waitFor();
  await button(page, 'Go back').click();
  await expect(page.getByText('1 chapter', { exact: true })).toBeVisible();

  await button(page, 'Remove bookmark').click();
  await expect(page.getByText('Bookmark removed')).toBeVisible();
  // The locator is evaluated afresh each time, so it now counts what is left of the list.
  await expect(chapters).toHaveCount(0);
  await expect(page.getByText('No chapters bookmarked yet')).toBeVisible();
});
