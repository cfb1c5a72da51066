import { element } from '../../../../../components/study/reader/page/element';
import { firstVisible, TOP } from './edgeLines';
import { text } from './page';
import { selectedRange } from './selection';
import { blockAround, isBlock } from './separateTexts';
import { takeStep } from './steps';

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
 * Behind a horizontal line, Backspace replaces it by an empty line: the browser would leave the caret in front of the next
 * words. False if there are none.
 */
export function replaceByEmptyLine(): boolean {
  const { startContainer, startOffset: at = 0, collapsed } = selectedRange() ?? {};
  const parts = [...text.childNodes];
  if (!collapsed || startContainer !== text || parts[at - 1]?.nodeName !== 'HR') return false;
  const next = firstVisible(parts[at] ?? null, TOP);
  if (!next || next.nodeName === 'BR') return false;
  const line = element('p', '', element('br'));
  parts[at - 1] = line;
  takeStep(new Map([[text, parts]]), () => [line, 0, line, 0]);
  return true;
}
