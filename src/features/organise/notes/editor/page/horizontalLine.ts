import { element } from '../../../../../components/study/reader/page/element';
import { isAround, lastShown, shownFrom } from './lines';
import { text } from './page';
import { selectedRange } from './selection';
import { blockAround, isBlock } from './separateTexts';

/** Whether words follow on the line in which a range ends. */
function isBeforeWords({ endContainer, endOffset }: Range): boolean {
  const rest = document.createRange();
  rest.selectNodeContents(blockAround(endContainer));
  rest.setStart(endContainer, endOffset);
  const copy = element('div', '', rest.cloneContents());
  for (const part of copy.querySelectorAll('*')) {
    if (isBlock(part) || part.localName === 'br') part.before('\n');
  }
  return /^[^\n]*\S/.test(copy.textContent);
}

/**
 * Draws a horizontal line at the caret, which then stands in front of the words that were cut off. The browser would
 * leave it above them: the next letters, or a heading, would get a line of their own.
 */
export function insertHorizontalLine(): void {
  const isWithinLine = isBeforeWords(selectedRange()!);
  document.execCommand('insertHorizontalRule');
  const { startContainer, startOffset } = selectedRange()!;
  let next = startContainer.childNodes[startOffset];
  if (!isWithinLine || !next) return;
  while (next.firstChild) next = next.firstChild;
  getSelection()!.collapse(next, 0);
}

/**
 * To be called before a Backspace. Behind a horizontal line that it deletes, the browser would leave the caret in front of
 * the next words: it gets an empty line.
 */
export function keepOffNextWords(): void {
  const { startContainer, startOffset: at = 0, collapsed } = selectedRange() ?? {};
  const { childNodes } = text;
  if (!collapsed || startContainer !== text || childNodes[at - 1]?.nodeName !== 'HR') return;
  const above = lastShown([...childNodes].slice(0, at - 1));
  const below = shownFrom(childNodes[at] ?? null);
  // The caret stays in an empty line, and returns to words above that have no paragraph.
  if (!below || below.nodeName === 'BR' || (above && !isAround(above) && isAround(below))) return;
  document.execCommand('insertHTML', false, '<p><br></p>');
}
