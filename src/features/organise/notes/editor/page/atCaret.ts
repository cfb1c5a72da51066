import { isBlock } from './apart';
import { NO_FILL } from './colors';
import { elementAt, selectedRange } from './selection';

// With nothing selected, the browser's own commands end neither a highlight nor all formatting, and take
// no link away. What is chosen there counts for what is written next.

/** Ends each of these looks that the caret has. */
export function endLooks(...looks: string[]): void {
  for (const look of looks) {
    if (document.queryCommandState(look)) document.execCommand(look);
  }
}

const hasStyle = (place: Element, name: string) => place.closest(`[style*="${name}"]`) !== null;

function endHighlight(place: Element): void {
  if (hasStyle(place, 'background')) document.execCommand('hiliteColor', false, NO_FILL);
}

function endAll(start: Element): void {
  let block = start;
  while (!isBlock(block)) block = block.parentElement!;
  // On an empty line, unless it is a list's, this alone does it: there the browser keeps underlines.
  if (block !== start && !block.textContent) document.execCommand('insertHTML', false, '<br>');
  const place = elementAt(selectedRange()!);
  const { fontWeight, fontStyle, color } = getComputedStyle(block);
  if (hasStyle(place, 'color:')) document.execCommand('foreColor', false, color);
  if (hasStyle(place, 'font-size')) document.execCommand('fontSize', false, '3');
  endHighlight(place);
  // A heading is bold and a quote slanted by itself.
  if (Number(fontWeight) < 600) endLooks('bold');
  if (fontStyle === 'normal') endLooks('italic');
  endLooks('superscript', 'subscript', 'strikeThrough', 'underline');
}

function removeLink(link: Element, { startContainer, startOffset }: Range): void {
  getSelection()!.selectAllChildren(link);
  document.execCommand('unlink');
  getSelection()!.collapse(startContainer, startOffset);
}

/** A link within another one is none: the next one stands behind it. */
function leaveLink(link: Element): void {
  getSelection()!.selectAllChildren(link);
  getSelection()!.collapseToEnd();
  document.execCommand('insertText', false, ' ');
}

/** False for what the browser does by itself. */
export function executeAtCaret(command: string, value?: string): boolean {
  const caret = selectedRange();
  if (!caret?.collapsed) return false;
  const place = elementAt(caret);
  const link = place.closest('a');
  if (command === 'removeFormat') endAll(place);
  else if (value === 'transparent') endHighlight(place);
  else if (command === 'unlink' && link) removeLink(link, caret);
  else {
    if (command === 'createLink' && link) leaveLink(link);
    return false;
  }
  return true;
}
