import { text } from './page';
import { isSameRange, selectedRange } from './selection';

/** Whether a keyboard is composing a word. A phone's keyboard loses the word when its text node is split. */
export let isComposing = false;
let waiting: (() => void)[] = [];
/** Where the caret stands unless somebody moves it away from the word. */
let caret: Range | null = null;

const rememberCaret = () => (caret = selectedRange()?.cloneRange() ?? null);

function endWord() {
  isComposing = false;
  const due = waiting;
  waiting = [];
  if (due.length && !isSameRange(caret, selectedRange())) return;
  for (const run of due) run();
}

/**
 * Whether the selection begins with a table, or at the end of a line that has words. The browser would write the word
 * into the table's first cell, or its first letter twice.
 */
function wouldGarbleWord(): boolean {
  const range = selectedRange();
  if (!range || range.collapsed) return false;
  const { startContainer: start, startOffset } = range;
  return start instanceof Text
    ? getSelection()!.toString().startsWith('\n')
    : start.childNodes[startOffset] instanceof HTMLTableElement;
}

text.addEventListener('compositionstart', () => {
  // A command may have ended the last word without a `compositionend`.
  endWord();
  isComposing = true;
  if (wouldGarbleWord()) document.execCommand('delete');
});
text.addEventListener('compositionend', endWord);
text.addEventListener('beforeinput', (input) => {
  if (!input.isComposing) endWord();
});
text.addEventListener('input', () => {
  if (waiting.length) rememberCaret();
});

/**
 * Ends the word that is being composed. A command that replaces or splits its line would only make the browser forget it:
 * the keyboard would write it once more.
 */
export function finishWord(): void {
  if (!isComposing) return;
  text.blur();
  text.focus({ preventScroll: true });
}

/**
 * Runs at once, or when the word that is being composed has ended. Dropped if the caret has left the word by
 * then: a format would turn up elsewhere.
 */
export function afterWord(run: () => void): void {
  if (!isComposing) return run();
  waiting.push(run);
  rememberCaret();
}
