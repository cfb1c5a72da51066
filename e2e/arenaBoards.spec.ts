/*
 * Two games that are played by moving or pairing tiles are tested here by touch. `openGame`
 * rebuilds the first round from the questions that the page received, so a test can know the
 * solution without reading it from the screen.
 */
import type { Page } from '@playwright/test';
import { buildRounds } from '../src/features/play/arena/rules/gameRounds';
import { getGame, type GameKind } from '../src/features/play/arena/rules/questionGames';
import { openPlay } from './arena';
import { expect, test } from './fixtures';
import { changeStorage } from './phone';
import { centreOf, tapFast } from './taps';

/** Opens a game, and tells what its first round is about. */
async function openGame(page: Page, gameId: GameKind) {
  // It would lie over the lower rows.
  await changeStorage(page, { 'study-dock-hidden': '1' });
  // The wait begins before the game opens, or the answer could arrive unnoticed.
  const asked = page.waitForResponse('**/quiz/games/questions');
  await openPlay(page, 'GamePlay', { gameId });
  const { questions } = (await (await asked).json()) as { questions: [] };
  return buildRounds(getGame(gameId)!, questions)[0]!;
}

test('quick taps on one spot move the same tile on', async ({ page, signIn }) => {
  await signIn(page);
  await openGame(page, 'timeline');
  const arrows = page.getByRole('button', { name: /^Move up/ });
  // A new round takes no tap at first.
  const down = page.getByRole('button', { name: /^Move down/ }).first();
  const first = (await down.getAttribute('aria-label'))!;
  // Taps are repeated until the first tile has changed, which shows that the round takes them now.
  await expect(async () => {
    await down.tap();
    await expect(down).not.toHaveAccessibleName(first, { timeout: 200 });
  }).toPass();
  await arrows.last().scrollIntoViewIfNeeded();
  const name = (await arrows.last().getAttribute('aria-label'))!;
  const count = await arrows.count();
  const place = await centreOf(arrows.last());
  await tapFast(page, [place, place]);
  // Two moves up take the last tile from index `count - 1` to `count - 3`. If the second tap went
  // to the tile that had just slid into that spot, it would swap the two back.
  await expect(arrows.nth(count - 3)).toHaveAccessibleName(name);
  await page.getByRole('button', { name: 'Check' }).tap();
  await expect(page.getByText('Correct order:')).toBeVisible();
});

test('pairs are made by touch, and all of them count', async ({ page, signIn }) => {
  await signIn(page);
  const round = await openGame(page, 'pairup');
  if (round.kind !== 'pairup') throw new Error(`A round of ${round.kind}`);
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).tap();
  for (const { key, text } of round.left) {
    await tap(text);
    // `correctPairs` leads from the key of a left row to the key of its right row, whose text is
    // then tapped.
    await tap(round.right.find((row) => row.key === round.correctPairs.get(key))!.text);
  }
  await tap('Check');
  await expect(page.getByRole('img', { name: 'Right', exact: true })).toHaveCount(
    round.left.length,
  );
});
