/** "3", "x" or "2x": words above each other are a heading and its text. */
const TERM = /^[\p{N}.,]*\p{L}?$/u;

/** What stands in a line as a box of its own. */
const BOX = "[style*='display: inline-']";

/** Whether a line was drawn between two parts, by whichever element. */
function hasLineBetween(parts: Element[], upper: DOMRect, lower: DOMRect): boolean {
  const isBetween = (edge: number, width: string) =>
    parseFloat(width) > 0 &&
    edge > (upper.top + upper.bottom) / 2 &&
    edge < (lower.top + lower.bottom) / 2;
  return parts.some((part) => {
    const { top, bottom } = part.getBoundingClientRect();
    const { borderTopWidth, borderBottomWidth } = getComputedStyle(part);
    return isBetween(top, borderTopWidth) || isBetween(bottom, borderBottomWidth);
  });
}

/** What has a frame is a table or the leaf of a calendar. */
const isFramed = (part: Element) => {
  const { borderLeftWidth, borderRightWidth } = getComputedStyle(part);
  return parseFloat(borderLeftWidth) + parseFloat(borderRightWidth) > 0;
};

/** One figure above the other, with a line between: where only styles tell, they would be two lines. */
export function spellFractions(page: HTMLElement): void {
  const found: [Element, string][] = [];
  for (const box of page.querySelectorAll(BOX)) {
    if (!box.firstElementChild || box.childElementCount > 3 || box.textContent!.trim().length > 20)
      continue;
    const parts = [...box.querySelectorAll('*')];
    const terms = parts.filter((part) => !part.firstElementChild && part.textContent!.trim());
    const [upper, lower, more] = terms.map((term) => term.getBoundingClientRect());
    const words = terms.map((term) => term.textContent!.trim());
    const isWhole = words.join('') === box.textContent!.replace(/\s/g, '');
    if (!lower || more || !isWhole || !words.every((word) => TERM.test(word))) continue;
    if (box.querySelector('li') || [box, ...parts].some(isFramed)) continue;
    if (hasLineBetween(parts, upper!, lower)) found.push([box, words.join('/')]);
  }
  // Each would have all laid out anew.
  for (const [box, fraction] of found) box.textContent = fraction;
}

/** Beside a figure it needs a blank: "2 1/2" is no "21/2". */
export const isInFraction = (text: Text): boolean =>
  /^\s*[\p{N}.,]+\s*[/⁄]/u.test(text.parentElement!.closest(BOX)?.textContent ?? '');
