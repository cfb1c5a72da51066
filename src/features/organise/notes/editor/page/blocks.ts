import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';
import { changeLines, QUOTE } from './lineTools';
import { elementAt, selectedRange } from './selection';
import { blockAround } from './separateTexts';

// The browser's own commands can end a list, but neither a quote nor a code block.

function blockAt(range: Range, kind: string): Element | null {
  const block = elementAt(range).closest(kind);
  return block && text.contains(block) ? block : null;
}

const PICTURE = 'img, audio, video';
const isEmpty = (part: Element) => !part.textContent && !part.querySelector(PICTURE);

/** The text of a range, each `br` as a line feed and each picture as a letter. */
function textOf(range: Range): string {
  const copy = element('div', '', range.cloneContents());
  for (const line of copy.querySelectorAll('br')) line.replaceWith('\n');
  for (const picture of copy.querySelectorAll(PICTURE)) picture.replaceWith('x');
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

function leaveQuote(quote: Element, { startContainer }: Range): boolean {
  // Below bold or highlighted words, the caret stands in an element for the same look.
  const line = blockAround(startContainer);
  if (line !== quote) {
    const isEmptyLine = line.matches('p, div') && isEmpty(line);
    if (!isEmptyLine || line.parentNode !== quote || line.nextElementSibling) return false;
    changeLines('outdent');
  } else if (!isEmpty(quote)) return false;
  else changeLines('formatBlock', 'p');
  return true;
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
let halfPasted: string | null = null;

/** Prepares a paste over the whole note: the new text would otherwise end up in its first heading, list or code. */
export function leaveFirstBlock(): void {
  const range = selectedRange();
  if (!range || range.collapsed || range.toString().trim() !== text.textContent!.trim()) return;
  const isWithin = blockAt(range, 'li, blockquote');
  if (!isWithin && !blockAt(range, 'h1, h2, h3, h4, h5, h6, pre')) return;
  getSelection()!.collapse(range.startContainer, range.startOffset);
  if (isWithin) changeLines('outdent');
  else changeLines('formatBlock', 'p');
  getSelection()!.selectAllChildren(text);
  halfPasted = text.innerHTML;
}

text.addEventListener('input', (input) => {
  const [, direction] = /^history(Undo|Redo)$/.exec((input as InputEvent).inputType) ?? [];
  if (!direction) return;
  // The browser runs no command within another one, such as that of the toolbar's "Undo".
  if (text.innerHTML === halfPasted) queueMicrotask(() => document.execCommand(direction));
  // The browser selects restored text, and the next letter would replace it.
  const range = selectedRange();
  if (range && (direction === 'Redo' || elementAt(range).closest('a')))
    getSelection()!.collapseToEnd();
});
