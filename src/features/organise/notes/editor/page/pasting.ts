import { switchOff } from './atCaret';
import { leaveFirstBlock } from './blocks';
import { linesToHtml, pastedHtml } from './cleaning';
import { apply } from './commands';
import { withEdgeLines } from './edgeLines';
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

/**
 * Several plain lines as HTML if the caret stands directly in a table's cell, where the browser would put each line into a
 * cell of its own. Otherwise empty.
 */
function linesForCell(data: DataTransfer): string {
  const plain = data.getData('text/plain');
  const range = selectedRange();
  const isInCell = range && blockAround(range.startContainer).matches('td, th');
  return isInCell && plain.includes('\n') ? linesToHtml(plain) : '';
}

function insert(data: DataTransfer): void {
  const html = pastedHtml(data) || linesForCell(data);
  const plain = html ? '' : data.getData('text/plain');
  if (html || plain.trim()) prepareInsertion();
  if (html) {
    const range = selectedRange()!;
    // "Indent" puts a quote into an empty paragraph. In such a quote, the browser takes the first pasted block apart.
    const isTorn = /^\s*<table/.test(html) && elementAt(range).closest('p blockquote');
    // Without a line below a pasted table, the caret would stay in its last cell.
    apply('insertHTML', withEdgeLines(isTorn ? `<div>${html}</div>` : html, range));
    // Otherwise text typed after "km²" or "[3]" would be raised too.
    switchOff('superscript', 'subscript');
  }
  // Inserting a blank text would only delete the selection.
  else if (plain.trim()) apply('insertText', plain);
  keepReadable();
}

text.addEventListener('paste', (paste) => {
  const data = paste.clipboardData;
  if (!data || !(data.types.includes('text/html') || linesForCell(data))) {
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
