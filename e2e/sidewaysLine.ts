import type { Locator, Page } from '@playwright/test';
import icons from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/Feather.json';
import { expect } from './fixtures';

export const WIDTHS = [360, 390, 412];

/** The arrows that the line of these buttons shows, such as "‹ ›". */
async function arrowsBeside(button: Locator): Promise<string> {
  return button.evaluate(
    (inside, glyphs) => {
      let line = inside.parentElement!;
      while (!/auto|scroll/.test(getComputedStyle(line).overflowX)) line = line.parentElement!;
      const arrows = [...line.parentElement!.children].filter((one) => one !== line);
      const { left, right } = line.getBoundingClientRect();
      return arrows
        .filter((arrow) => arrow.textContent)
        .map((arrow) => {
          const { x, width } = arrow.getBoundingClientRect();
          const isBeside = x + width <= left ? x >= 0 : x >= right && x + width <= innerWidth;
          return isBeside ? glyphs[arrow.textContent] : 'over the line or the edge';
        })
        .join(' ');
    },
    {
      [String.fromCodePoint(icons['chevron-left'])]: '‹',
      [String.fromCodePoint(icons['chevron-right'])]: '›',
    } as Record<string, string>,
  );
}

/** From its first button to its last one, a line shows on which side there are more, and moves no other thing. */
export async function expectArrows(page: Page, first: Locator, last: Locator): Promise<void> {
  for (const width of WIDTHS) {
    await page.setViewportSize({ width, height: 740 });
    await first.scrollIntoViewIfNeeded();
    await expect.poll(() => arrowsBeside(first), `at the start, ${width} px`).toBe('›');
    const { y } = (await first.boundingBox())!;
    await last.scrollIntoViewIfNeeded();
    await expect.poll(() => arrowsBeside(first), `at the end, ${width} px`).toBe('‹');
    // With some fonts, the browser leaves a fraction of a point hidden.
    await expect(last).toBeInViewport({ ratio: 0.99 });
    expect((await first.boundingBox())!.y).toBe(y);
  }
}
