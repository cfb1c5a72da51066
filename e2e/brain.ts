import type { Page } from '@playwright/test';
import { expect } from './fixtures';
import { centreOf, tapFast } from './taps';

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' }).filter({ visible: true });

const solved = (page: Page, count: number) =>
  page.getByText(new RegExp(`^${count} / \\d+$`)).first();

const verdict = (page: Page) =>
  page.getByText('Correct', { exact: true }).filter({ visible: true }).first();

/** Works out the sums of a level, and types what comes out at full speed. */
export async function solveSums(page: Page, count: number): Promise<void> {
  for (let done = 0; done < count; done++) {
    await expect(solved(page, done)).toBeVisible();
    const sum = await page.getByText(/ = \?$/).innerText();
    const [one, sign, other] = sum.split(' ');
    const answer = sign === '×' ? Number(one) * Number(other) : Number(one) + Number(other);
    // The keys take no taps at first.
    await button(page, '0').tap({ trial: true });
    const digits = [...String(answer)].map((digit) => centreOf(button(page, digit)));
    await tapFast(page, await Promise.all(digits));
    await tapFast(page, [await centreOf(button(page, 'Submit'))]);
    await expect(verdict(page)).toBeVisible();
  }
}

/** The key that looks unlike all others, if there is one. */
const litKey = (page: Page) =>
  page.getByRole('button', { name: /^\d$/ }).evaluateAll((keys) => {
    const grounds = keys.map((key) => getComputedStyle(key).backgroundColor);
    const isAlone = (ground: string) => grounds.filter((other) => other === ground).length === 1;
    return keys[grounds.findIndex(isAlone)]?.textContent;
  });

/** Watches the digits of a level and taps them in the same order, by a clock that stands still. */
export async function repeatDigits(page: Page, count: number): Promise<void> {
  const watching = page.getByText('Watch…');
  for (let done = 0; done < count; done++) {
    await expect(watching).toBeVisible();
    const seen: string[] = [];
    while (await watching.isVisible()) {
      const lit = await litKey(page);
      if (lit && lit !== seen.at(-1)) seen.push(lit);
      await page.clock.runFor(300);
    }
    for (const digit of seen) await button(page, digit).tap();
    await expect(verdict(page)).toBeVisible();
    await page.clock.runFor(650);
  }
}

/**
 * Finds the pairs of a board, by a clock that stands still, so that it takes that many seconds.
 * `onTurn` is called after each turn of two cards.
 */
export async function matchCards(
  page: Page,
  seconds: number,
  onTurn: (turn: number) => Promise<void> = async () => {},
): Promise<void> {
  const cards = page.getByRole('button', { name: /^(Face-down card|[^\x00-\x7f])$/ });
  const faceDown = page.getByRole('button', { name: 'Face-down card' });
  const left = async () => parseInt((await page.getByRole('timer').getAttribute('aria-label'))!);
  const end = (await left()) - seconds;
  /** By place; a pair that is found is forgotten. */
  const seen: (string | null)[] = [];
  const mateOf = (at: number) => seen.findIndex((face, other) => other !== at && face === seen[at]);
  async function turnUp(at: number) {
    await cards.nth(at).tap();
    seen[at] = await cards.nth(at).getAttribute('aria-label');
  }
  for (let turn = 1; (await faceDown.count()) > 0; turn++) {
    if ((await faceDown.count()) === 2) while ((await left()) > end) await page.clock.runFor(100);
    const known = seen.findIndex((face, at) => face !== null && mateOf(at) >= 0);
    const first = known >= 0 ? known : seen.length;
    await turnUp(first);
    const mate = mateOf(first);
    const second = mate >= 0 ? mate : seen.length;
    await turnUp(second);
    if (seen[first] === seen[second]) seen[first] = seen[second] = null;
    await page.clock.runFor(700);
    await onTurn(turn);
  }
  // The answer is on show until then.
  await page.clock.runFor(350);
}
