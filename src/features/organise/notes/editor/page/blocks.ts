import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';
import { elementAt, keepingSelection, selectedRange } from './selection';
import { blockAround, isBlock } from './separateTexts';

// The browser's own commands can end a list, but neither a quote nor a code block.

/** An indented line is stored as a quote without its bar. */
const QUOTE = "blockquote:not([style*='border: none'])";

function blockAt(range: Range, kind: string): Element | null {
  const block = elementAt(range).closest(kind);
  return block && text.contains(block) ? block : null;
}

/**
 * The line breaks within bold text, a link and the like that the browser must not see during a command for the selected
 * lines: it would end the new block there, and write the rest of the bold text twice.
 */
function breaksToHide(command: string): HTMLElement[] {
  const range = selectedRange();
  if (!range) return [];
  // In a list, the list commands end or switch it, and would join the lines.
  const isNewList = /List$/.test(command) && !blockAt(range, 'li');
  if (!isNewList && !/^(formatBlock|indent)$/.test(command)) return [];
  // Also those of untouched blocks between the ends: the caret may stand beside a block that the command changes.
  const breaks = blockAround(range.commonAncestorContainer).querySelectorAll('br');
  return [...breaks].filter(({ parentNode: parent }) => !isBlock(parent!));
}

/**
 * Runs a command for whole lines: those of the selection, or of a block. If they touch a quote or a table, the class
 * `leaving` switches off some styles meanwhile: the browser would copy those of quotes into the lines, and
 * it deletes or doubles a table with `display: block`.
 */
export function changeLines(command: string, value?: string, block?: Element | null): void {
  keepingSelection(() => {
    const selection = getSelection()!;
    if (block) selection.selectAllChildren(block);
    const special = [...text.querySelectorAll('blockquote, table')];
    // Elsewhere, the two changes of the class would only delay the command in a long note.
    text.classList.toggle(
      'leaving',
      special.some((part) => selection.containsNode(part, true)),
    );
    const hidden = breaksToHide(command);
    for (const br of hidden) br.hidden = true;
    document.execCommand(command, false, value);
    text.classList.remove('leaving');
    // The browser has copied some of them. Those that it has replaced come back with "Undo".
    hidden.push(...text.querySelectorAll<HTMLElement>('br[hidden]'));
    for (const br of hidden) br.hidden = false;
  });
}

export function formatBlock(value = 'p'): void {
  const range = selectedRange();
  if (!range) return;
  const [code, item] = ['pre', 'li'].map((kind) => {
    const block = blockAt(range, kind);
    return block?.contains(range.endContainer) ? block : null;
  });
  if (code && value === 'pre') return;
  // Paragraphs have a margin, items of a list don't.
  const tag = item && value === 'p' ? 'div' : value;
  // The browser would split the list around its item, and move the lines behind a block that has the tag already
  // in front of it. In table cells it does neither.
  const cells = [...text.querySelectorAll(tag)].filter(
    (block) => block.nextElementSibling?.localName !== tag && range.intersectsNode(block),
  );
  if (item) cells.push(item);
  for (const cell of cells) cell.className = 'cell';
  // A code block is converted as a whole: a single converted line would stay inside the block.
  changeLines('formatBlock', tag, code);
  for (const cell of cells) cell.removeAttribute('class');
  // Where the caret can't be kept, the whole block is still selected, and the next letter would replace it.
  if (code) getSelection()!.collapseToEnd();
}

/** The text of a range, each `br` as a line feed. */
function textOf(range: Range): string {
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
  // Code may contain single empty lines.
  if (textOf(after).trim() || !textOf(before).endsWith('\n\n')) return false;
  document.execCommand('delete');
  document.execCommand('delete');
  return document.execCommand('insertHTML', false, '<p><br></p>');
}

function leaveQuote(quote: Element, { startContainer: line }: Range): boolean {
  if (line === quote) return !quote.textContent && document.execCommand('formatBlock', false, 'p');
  const isEmptyLine = line instanceof Element && line.matches('p, div') && !line.textContent;
  if (!isEmptyLine || line.parentNode !== quote || line.nextElementSibling) return false;
  changeLines('outdent');
  return document.execCommand('formatBlock', false, 'p');
}

/**
 * Enter on an empty last line ends a quote; on a second empty one, a code block. False if it only
 * starts a new line.
 */
export function leaveBlock(): boolean {
  const caret = selectedRange();
  if (!caret?.collapsed) return false;
  const block = blockAt(caret, `pre, ${QUOTE}`);
  if (!block) return false;
  if (!block.matches('pre')) return leaveQuote(block, caret);
  // WebKit would begin another code block.
  return leaveCode(block, caret) || document.execCommand('insertLineBreak');
}

/** The note's HTML between the two steps of a paste over the whole note. Undo and redo skip this state. */
let halfPasted = '';

/** Prepares a paste over the whole note: the new text would otherwise end up in its first heading, list or code. */
export function leaveFirstBlock(): void {
  const range = selectedRange();
  if (!range || range.collapsed || range.toString().trim() !== text.textContent!.trim()) return;
  const isWithin = blockAt(range, 'li, blockquote');
  if (!isWithin && !blockAt(range, 'h1, h2, h3, h4, h5, h6, pre')) return;
  getSelection()!.collapse(range.startContainer, range.startOffset);
  if (isWithin) changeLines('outdent');
  else formatBlock('p');
  getSelection()!.selectAllChildren(text);
  halfPasted = text.innerHTML;
}

text.addEventListener('input', (input) => {
  const [, direction] = /^history(Undo|Redo)$/.exec((input as InputEvent).inputType) ?? [];
  if (!direction) return;
  if (text.innerHTML === halfPasted) document.execCommand(direction);
  // The browser selects restored text, and the next letter would replace it.
  const range = selectedRange();
  if (range && (direction === 'Redo' || elementAt(range).closest('a')))
    getSelection()!.collapseToEnd();
});
