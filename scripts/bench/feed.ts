import type { Page } from '@playwright/test';
import { changeStorage } from '../../e2e/phone';
import { watch } from './slowPhone';

const CARDS = 20;

/** The Feed, one card after the other, also past the end of what it is dealt at a time. */
export async function timeFeed(page: Page): Promise<void> {
  await changeStorage(page, { 'study-dock-hidden': '1', 'pl-nav-state-v1': null });
  await page.goto('/');
  await page.getByRole('button', { name: 'Daily Quiz' }).waitFor();
  await page.waitForTimeout(1500);
  const watched = await watch(page);
  await watched.input('its first opening', () => page.getByRole('tab', { name: 'Feed' }).tap());
  await page.getByText(/^1 \/ /).waitFor();
  await page.waitForTimeout(1500);
  for (let card = 0; card < CARDS; card++) {
    await watched.input('the next card', () =>
      page.getByRole('button', { name: 'Next card' }).tap(),
    );
  }
  await watched.scroll('it');
  watched.print('The Feed');
}
