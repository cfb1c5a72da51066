/*
 * Times how long given tiles take to open from the Revision tab. Each of the five starts opens
 * every tile once, so a tile gathers five figures under its name, and the median printed at the
 * end is the third of them in order.
 */
import type { Locator, Page } from '@playwright/test';
import { changeStorage } from '../../e2e/phone';
import { watch } from './slowPhone';

const STARTS = 5;

interface Tile {
  tile: RegExp;
  /** What it opens. */
  name: string;
  content: () => Locator;
}

/** Opens screens from the Revision tab, each time in an app that has just been started. */
export async function timeOpenings(page: Page, title: string, tiles: Tile[]): Promise<void> {
  const watched = await watch(page);
  for (let start = 0; start < STARTS; start++) {
    await changeStorage(page, { 'study-dock-hidden': '1', 'pl-nav-state-v1': null });
    // Restarting through the watch matters: loading the page drops its observers, and this puts
    // them back.
    await watched.restart();
    await page.getByRole('button', { name: 'Daily Quiz' }).waitFor();
    await page.getByRole('tab', { name: 'Revision' }).tap();
    await page.waitForTimeout(2000);
    for (const { tile, name, content } of tiles) {
      const opener = page.getByRole('button', { name: tile }).first();
      await opener.scrollIntoViewIfNeeded();
      await page.waitForTimeout(500);
      await watched.inputAndAfter(`opening ${name}`, async () => {
        await opener.tap();
        // Waiting within the action keeps the tasks noted until the content is there in the tile's
        // figure.
        await content().waitFor();
      });
      // Back to the list, where the next tile is looked for.
      await page.goBack();
      await page.waitForTimeout(500);
    }
  }
  watched.print(title);
}
