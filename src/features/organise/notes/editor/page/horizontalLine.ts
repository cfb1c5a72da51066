import { element } from '../../../../../components/study/reader/page/element';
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
