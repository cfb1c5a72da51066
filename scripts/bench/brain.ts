/*
 * Measures brain games in a browser page: opening their section, verdicts in a symbol puzzle and
 * the digits of a memory game. The three parts run one after the other on the same page. The first
 * two hand their taps to a watcher, while the last looks at the page frame by frame, because it
 * asks what was painted and for how long. Both games are entered through the same helper, which
 * leaves the start button ready to be tapped.
 */
import type { Page } from '@playwright/test';
import { openRoute } from '../../e2e/phone';
import { spokenText, SYMBOL_SHAPES } from '../../src/features/play/brain/symbols/symbolShapes';
import { startAtHome } from './play';
import { median, SLOWED, watch } from './slowPhone';

const STARTS = 5;
const OPENED_MS = 1500;
const ANSWERS = 10;
const DIGITS = 10;
const DIGIT_MS = 220;
/** After a verdict the next problem is there, and takes taps. */
const NEXT_MS = 700;

/** The brain games of somebody who has three stars on every level: only the hardest is left to play. */
export async function timeBrain(page: Page): Promise<void> {
  await timeOpenings(page);
  await timeVerdicts(page);
  await timeDigits(page);
}

async function timeOpenings(page: Page) {
  const watched = await watch(page);
  for (let start = 0; start < STARTS; start++) {
    await startAtHome(page, watched);
    await page.getByRole('tab', { name: 'Play' }).tap();
    await page.waitForTimeout(OPENED_MS);
    // Looking for what comes would hold it up.
    await watched.inputAndAfter('opening the Brain section', async () => {
      await page.getByRole('tab', { name: 'Brain' }).tap();
      await page.waitForTimeout(OPENED_MS);
    });
    const game = page.getByRole('button', { name: /3000 stars, 1000 of 1000 levels/ }).first();
    await watched.inputAndAfter("opening a game's levels", async () => {
      await game.tap();
      await page.waitForTimeout(OPENED_MS);
    });
  }
  watched.print('Brain games, all 33,000 levels starred');
}

async function startHardest(page: Page, engineId: string, modeId: string) {
  await openRoute(page, 'BrainPlay', { engineId, modeId });
  await page.getByRole('button', { name: 'Continue — Level 1000' }).waitFor();
  await page.waitForTimeout(OPENED_MS);
  // The locator looks the button up again when it is tapped, so the caller may set up its
  // measuring first.
  return page.getByRole('button', { name: 'Continue — Level 1000' });
}

/**
 * The labels that symbols carry on the screen, used to tell their cells from the other buttons
 * there.
 */
const SYMBOLS = new Set(Object.keys(SYMBOL_SHAPES).map(spokenText));

/** Sixty drawn symbols, of which one differs. */
async function timeVerdicts(page: Page) {
  const start = await startHardest(page, 'scan', 'odd');
  const watched = await watch(page);
  await watched.inputAndAfter('starting a level', () => start.tap());
  for (let answer = 0; answer < ANSWERS; answer++) {
    // Read anew in every round, since each verdict brings another problem.
    const labels = await page
      .getByRole('button')
      .evaluateAll((all) => all.map((button) => button.getAttribute('aria-label')));
    const cells = labels.filter((label) => label && SYMBOLS.has(label));
    // A label that occurs once has the same first and last position. In A, A, B, A the label B is
    // at 2 both times, while A is at 0 and 3, so B is tapped.
    const odd = cells.find((label) => cells.indexOf(label) === cells.lastIndexOf(label))!;
    const cell = page.getByRole('button', { name: odd, exact: true });
    await watched.inputAndAfter('a verdict', async () => {
      await cell.tap();
      await page.waitForTimeout(NEXT_MS);
    });
  }
  watched.print('Odd One Out, level 1000');
}

/** A sequence at its fastest: a digit that no frame shows can't be remembered. */
async function timeDigits(page: Page) {
  const start = await startHardest(page, 'span', 'digits');
  // Not awaited here: the watching must already run when the level is started, or the first digit
  // could be missed. It lasts 10 × 220 + 1500 = 3700 ms, and its function runs inside the page, so
  // it can use only what is passed to it.
  const seen = page.evaluate(
    async (duration) => {
      const shown: { digit: string; at: number }[] = [];
      for (const end = performance.now() + duration; performance.now() < end;) {
        // One look for each frame, with the time that the browser gives to that frame.
        const at = await new Promise<number>(requestAnimationFrame);
        const lit = [...document.querySelectorAll('[role=button]')].find((key) => {
          const { backgroundColor, borderTopColor } = getComputedStyle(key);
          // A key counts as lit when its fill has the colour of its border and its label is a
          // single digit.
          return /^\d$/.test(key.ariaLabel ?? '') && backgroundColor === borderTopColor;
        });
        const digit = lit?.ariaLabel ?? '';
        // Only changes are kept. Before the first digit the missing entry counts as dark, so the
        // wait for the sequence leaves no entry.
        if (digit !== (shown.at(-1)?.digit ?? '')) shown.push({ digit, at });
      }
      return shown;
    },
    DIGITS * DIGIT_MS + OPENED_MS,
  );
  await start.tap();
  const shown = await seen;
  // An entry lasts until the next one, so the last only closes the span before it. Changes at 100,
  // 320 and 540 ms give two spans of 220 ms.
  const times = shown.slice(1).map(({ at }, index) => at - shown[index]!.at);
  console.log(`Digit Span, level 1000 (processor slowed ${SLOWED} times):`);
  console.log(
    `  digits painted: ${times.length} of ${DIGITS}, each for ${median(times).toFixed(0)} ms, at least ${Math.min(...times).toFixed(0)} ms`,
  );
}
