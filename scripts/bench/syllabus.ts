import type { Page } from '@playwright/test';
import { scroll } from '../../e2e/phone';
import { watch } from './slowPhone';

/** Home's checklist with 3,000 subtopics. */
export async function timeSyllabus(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByRole('button', { name: 'Daily Quiz' }).waitFor();
  await scroll(page);
  const search = page.getByPlaceholder('Search subject or chapter…');
  await search.scrollIntoViewIfNeeded();
  await page.waitForTimeout(1500);
  const watched = await watch(page);

  for (const name of [/^Subject 1\b/, /^Chapter 1\.1\b/, /^Chapter 1\.2\b/]) {
    await watched.input('a row opens', () => page.getByRole('button', { name }).first().tap());
  }
  for (const box of [1, 2, 3, 4, 5]) {
    await watched.input('a tick', () => page.getByRole('checkbox').nth(box).tap());
  }
  for (const letter of 'section 1') {
    await watched.input('a letter of the search', () => search.pressSequentially(letter));
  }
  await watched.scroll('what it has found');
  watched.print('The syllabus, 3,000 subtopics');
}
