/** "3", "x" or "2x". Whole words above each other are a heading and its text. */
const TERM = /^[\p{N}.,]*\p{L}?$/u;

const INLINE_BOX = "[style*='display: inline-']";

/** Whether the border of any part is the line between the two terms. */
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

/** A framed box is a table or the leaf of a calendar, not a fraction. */
const isFramed = (part: Element) => {
  const { borderLeftWidth, borderRightWidth } = getComputedStyle(part);
  return parseFloat(borderLeftWidth) + parseFloat(borderRightWidth) > 0;
};

/** Writes a fraction as "1/2" if styles draw it. Without them, its figures would become two lines. */
export function fractionsToText(page: HTMLElement): void {
  const found: [Element, string][] = [];
  for (const box of page.querySelectorAll(INLINE_BOX)) {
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
  // Changes follow all measuring: each one costs a new layout.
  for (const [box, fraction] of found) box.textContent = fraction;
}

/** After a figure, a fraction needs a space: "2 1/2" must not become "21/2". */
export const isInFraction = (text: Text): boolean =>
  /^\s*[\p{N}.,]+\s*[/⁄]/u.test(text.parentElement!.closest(INLINE_BOX)?.textContent ?? '');
