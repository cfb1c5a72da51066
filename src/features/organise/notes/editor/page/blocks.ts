import { element } from '../../../../../components/study/reader/page/element';
import { keepLineLast } from './lineBelow';
import { text } from './page';
import { elementAt, keepingSelection, selectedRange } from './selection';

// The browser's own commands lead out of a list, but neither out of a quote nor out of code.

/** An indented line is stored as a quote without its bar. */
const QUOTE = "blockquote:not([style*='border: none'])";

function blockAt(range: Range, kind: string): Element | null {
  const block = elementAt(range).closest(kind);
  return block && text.contains(block) ? block : null;
}

/** A whole code block becomes something else: a line of it alone would stay within. */
export function formatBlock(value = 'p'): void {
  const range = selectedRange();
  const code = range && blockAt(range, 'pre');
  if (!code?.contains(range!.endContainer)) {
    document.execCommand('formatBlock', false, value);
    return;
  }
  getSelection()?.selectAllChildren(code);
  document.execCommand('formatBlock', false, value);
  // Or the next letter would replace it all.
  getSelection()?.collapseToEnd();
}

/** The browser writes into a line the letters that it had in the quote, unless quotes have none. */
export function outdent(): void {
  text.classList.add('leaving');
  document.execCommand('outdent');
  text.classList.remove('leaving');
}

/** The browser would lead the caret to the beginning of the line. */
export function toggleList(command: string): void {
  keepingSelection(() => document.execCommand(command));
}

/** What stands between two places, its line breaks as such. */
function written(range: Range): string {
  const copy = element('div', '', range.cloneContents());
  for (const line of copy.querySelectorAll('br')) line.replaceWith('\n');
  return copy.textContent;
}

function leaveCode(code: Element, { startContainer, startOffset }: Range): boolean {
  const before = document.createRange();
  before.selectNodeContents(code);
  const after = before.cloneRange();
  before.setEnd(startContainer, startOffset);
  after.setStart(startContainer, startOffset);
  // Code may hold an empty line itself.
  if (written(after).trim() || !written(before).endsWith('\n\n')) return false;
  document.execCommand('delete');
  document.execCommand('delete');
  return document.execCommand('insertHTML', false, '<p><br></p>');
}

function leaveQuote(quote: Element, { startContainer: line }: Range): boolean {
  if (line === quote) return !quote.textContent && document.execCommand('formatBlock', false, 'p');
  const isEmptyLine = line instanceof Element && line.matches('p, div') && !line.textContent;
  if (!isEmptyLine || line.parentNode !== quote || line.nextElementSibling) return false;
  outdent();
  return document.execCommand('formatBlock', false, 'p');
}

/**
 * "Enter" on an empty last line goes on below a quote, and on a second one below code. False where it
 * only begins a new line.
 */
export function leaveBlock(): boolean {
  const caret = selectedRange();
  if (!caret?.collapsed) return false;
  const block = blockAt(caret, `pre, ${QUOTE}`);
  if (!block) return false;
  return block.matches('pre') ? leaveCode(block, caret) : leaveQuote(block, caret);
}

/** The note between the two steps of a paste over all of it, which are undone as one. */
let halfPasted = '';

/** What replaces a whole note would become the heading, the list or the code that it began with. */
export function leaveFirstBlock(): void {
  const range = selectedRange();
  if (!range || range.collapsed || range.toString().trim() !== text.textContent!.trim()) return;
  const isWithin = blockAt(range, 'li, blockquote');
  if (!isWithin && !blockAt(range, 'h1, h2, h3, h4, h5, h6, pre')) return;
  getSelection()!.collapse(range.startContainer, range.startOffset);
  if (isWithin) outdent();
  else formatBlock('p');
  getSelection()!.selectAllChildren(text);
  halfPasted = text.innerHTML;
}

text.addEventListener('input', (input) => {
  const [, again] = /^history(Undo|Redo)$/.exec((input as InputEvent).inputType) ?? [];
  if (!again) return;
  keepLineLast();
  if (text.innerHTML === halfPasted) document.execCommand(again);
  // The browser selects what it has brought back, and the next letter would replace it.
  const range = selectedRange();
  if (range && (again === 'Redo' || elementAt(range).closest('a'))) getSelection()!.collapseToEnd();
});
