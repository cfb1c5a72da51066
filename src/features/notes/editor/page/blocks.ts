import { element } from '../../../../components/study/reader/page/element';
import { text } from './page';
import { selectedRange } from './selection';

// The browser's own commands lead out of a list, but neither out of a quote nor out of code.

/** An indented line is stored as a quote without its bar. */
const QUOTE = "blockquote:not([style*='border: none'])";

function blockAt(range: Range, kind: string): Element | null {
  const { startContainer: node } = range;
  const block = (node instanceof Element ? node : node.parentElement)?.closest(kind);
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

/** What stands between two places, its line breaks as such. */
function written(range: Range): string {
  const copy = element('div', '', range.cloneContents());
  for (const line of copy.querySelectorAll('br')) line.replaceWith('\n');
  return copy.textContent;
}

/**
 * "Enter" on an empty last line goes on below a quote, and below code after a second one: code may
 * hold an empty line itself. False where it only begins a new line.
 */
export function leaveBlock(): boolean {
  const caret = selectedRange();
  const block = caret?.collapsed && blockAt(caret, `pre, ${QUOTE}`);
  if (!block) return false;
  if (!block.textContent) return document.execCommand('formatBlock', false, 'p');

  const before = document.createRange();
  before.selectNodeContents(block);
  const after = before.cloneRange();
  before.setEnd(caret.startContainer, caret.startOffset);
  after.setStart(caret.startContainer, caret.startOffset);
  if (written(after).trim()) return false;
  const isCode = block.matches('pre');
  const line = caret.startContainer;
  if (isCode ? !written(before).endsWith('\n\n') : line === block || line.textContent) return false;

  for (let lines = isCode ? 2 : 1; lines > 0; lines--) document.execCommand('delete');
  const next = element('p', '', element('br'));
  block.after(next);
  getSelection()?.collapse(next, 0);
  return true;
}
