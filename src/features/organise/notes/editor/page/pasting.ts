import { switchOff } from './atCaret';
import { leaveFirstBlock } from './blocks';
import { linesToHtml, pastedHtml } from './cleaning';
import { apply } from './commands';
import { lastBefore, withEdgeLines } from './edgeLines';
import { pauseMarking } from './marking';
import { text, title } from './page';
import { keepReadable } from './readable';
import { elementAt, rememberSelection, selectedRange } from './selection';
import { blockAround } from './separateTexts';

// Text that is pasted or dragged into the note.

function prepareInsertion(): void {
  pauseMarking();
  leaveFirstBlock();
  // The browser reports the moved selection only later.
  rememberSelection();
}

/** Whether the caret begins a later line of a list's item: the browser would put pasted items above the whole one. */
function isBelowBreak(range: Range): boolean {
  const block = blockAround(range.startContainer);
  return block.matches('li') && /^[BH]R$/.test(lastBefore(range, block)?.nodeName ?? '');
}

/**
 * Several plain lines as HTML where the browser would put each line into a cell or item of its own, elsewhere than at the
 * caret. Otherwise empty.
 */
function linesInPlace(data: DataTransfer): string {
  const plain = data.getData('text/plain');
  const range = selectedRange();
  if (!range || !plain.includes('\n')) return '';
  const isInCell = blockAround(range.startContainer).matches('td, th');
  return isInCell || isBelowBreak(range) ? linesToHtml(plain) : '';
}

function insert(data: DataTransfer): void {
  const html = pastedHtml(data) || linesInPlace(data);
  const plain = html ? '' : data.getData('text/plain');
  if (html || plain.trim()) prepareInsertion();
  if (html) {
    const range = selectedRange()!;
    // "Indent" puts a quote into an empty paragraph. In such a quote, the browser takes the first pasted block apart.
    const isTorn = /^\s*<table/.test(html) && elementAt(range).closest('p blockquote');
    const isMoved = /^\s*<[ou]l/.test(html) && isBelowBreak(range);
    const whole = isTorn || isMoved ? `<div><div>${html}</div></div>` : html;
    // Without a line below a pasted table, the caret would stay in its last cell.
    apply('insertHTML', withEdgeLines(whole, range));
    // Otherwise text typed after "km²" or "[3]" would be raised too.
    switchOff('superscript', 'subscript');
  }
  // Inserting a blank text would only delete the selection.
  else if (plain.trim()) apply('insertText', plain);
  keepReadable();
}

text.addEventListener('paste', (paste) => {
  const data = paste.clipboardData;
  if (!data || !(data.types.includes('text/html') || linesInPlace(data))) {
    // The browser inserts plain text by itself.
    if (data?.getData('text/plain')) prepareInsertion();
    return;
  }
  paste.preventDefault();
  insert(data);
});

// A keyboard has a clipboard of its own. Behind several lines from there, the browser would leave the caret inside the
// last word.
text.addEventListener('beforeinput', (input) => {
  if (input.inputType !== 'insertText' || !input.data?.includes('\n')) return;
  input.preventDefault();
  prepareInsertion();
  apply('insertText', input.data);
});

/** HTML that is dragged within the note. The browser moves it, but would add the page's styles. */
let draggedHtml = '';
text.addEventListener('dragstart', ({ dataTransfer }) => {
  draggedHtml = dataTransfer ? pastedHtml(dataTransfer) : '';
  if (draggedHtml) dataTransfer?.setData('text/html', draggedHtml);
});
text.addEventListener('beforeinput', (input) => {
  const { inputType, dataTransfer } = input;
  if (inputType !== 'insertFromDrop' || !dataTransfer) return;
  if (draggedHtml && dataTransfer.getData('text/html') === draggedHtml) return;
  input.preventDefault();
  insert(dataTransfer);
});

/** The browser would leave the note for a dropped file, or for a link that is dropped beside the text. */
function preventNavigation(drag: DragEvent) {
  const dropTarget = drag.target as Node;
  const isText = drag.dataTransfer?.types.some((type) => /^text\/(plain|html)$/.test(type));
  if (isText && (dropTarget === title || text.contains(dropTarget))) return;
  drag.preventDefault();
  if (drag.dataTransfer) drag.dataTransfer.dropEffect = 'none';
}
addEventListener('dragover', preventNavigation);
addEventListener('drop', preventNavigation);
