/*
 * Times the Revision tab on its first opening after a start, the way back to Home, and its second
 * opening. Five starts give five figures for each. A single scroll through the tools follows.
 */
import type { Page } from '@playwright/test';
import { changeStorage } from '../../e2e/phone';
import { watch } from './slowPhone';

/** The Revision tab, whose twelve counts come from as many requests. */
export async function timeRevision(page: Page): Promise<void> {
  const watched = await watch(page);
  const tab = (name: string) => page.getByRole('tab', { name });
  for (let start = 0; start < 5; start++) {
    await changeStorage(page, { 'study-dock-hidden': '1', 'pl-nav-state-v1': null });
    await watched.restart();
    await page.getByRole('button', { name: 'Daily Quiz' }).waitFor();
    await page.waitForTimeout(2000);
    await watched.input('opening the Revision tab', () => tab('Revision').tap());
    // Awaited outside the measurement, so that the tab has its content before it is left again.
    await page.getByText('Revision Hub').waitFor();
    await watched.input('back to Home', () => tab('Home').tap());
    await watched.input('the Revision tab again', () => tab('Revision').tap());
  }
  // Runs after the loop, while the last start still shows this tab.
  await watched.scroll('the tools');
  watched.print('The Revision tab');
}
