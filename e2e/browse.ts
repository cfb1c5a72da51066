import type { Page } from '@playwright/test';
import { expect } from './fixtures';

const escaped = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');

/** A card of the syllabus browser, with all that it says. */
export const card = (page: Page, title: string) =>
  page.getByRole('button', { name: new RegExp(`^${escaped(title)}`) });

/** Opens the browser and goes down to a level. */
export async function browse(page: Page, ...titles: string[]) {
  await page.getByRole('tab', { name: 'Study' }).tap();
  await page.getByRole('tab', { name: 'Subject', exact: true }).tap();
  await expect(page.getByRole('heading', { name: 'All Subjects' })).toBeVisible();
  await goDown(page, ...titles);
}

export async function goDown(page: Page, ...titles: string[]) {
  for (const title of titles) {
    await card(page, title).tap();
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
  }
}
