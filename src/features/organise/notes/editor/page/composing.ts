import { area, text } from './page';
import { isSameRange, selectedRange } from './selection';
import { joinTexts, splitText } from './splits';

/** Whether a keyboard is composing a word. A phone's keyboard loses the word when its text node is split. */
export let isComposing = false;
/** Whether the keyboard holds a word. Android also takes up a finished one at the caret, without a `compositionstart`. */
let hasWord = false;
let waiting: (() => void)[] = [];
/** Where the caret stands unless somebody moves it away from the word. */
let caret: Range | null = null;

const rememberCaret = () => (caret = selectedRange()?.cloneRange() ?? null);

/** The sign of each Indian script that joins a letter to the next one. */
const VIRAMA = /[\u094d\u09cd\u0a4d\u0acd\u0b4d\u0bcd\u0c4d\u0ccd\u0d4d]$/;

/** The text behind a virama at the caret, while it stands in a text node of its own. */
let textBehind: Text | null = null;

/**
 * Chromium takes a virama and the letter behind it for one sign, even if that letter begins the next word: the next
 * input would replace or erase the letter, too, or write behind it.
 */
function splitAtVirama({ data }: InputEvent) {
  const { endContainer: node, endOffset } = selectedRange() ?? {};
  if (!(node instanceof Text) || !/^\p{Lo}/u.test(node.data.slice(endOffset))) return;
  const before = node.data.slice(0, endOffset);
  // The browser would write into the text behind, not into an empty one.
  if (!before) return;
  // Without data, the input erases a letter.
  const left = data ?? before.slice(0, -1);
  if (VIRAMA.test(before) || VIRAMA.test(left)) textBehind = splitText(node, endOffset!);
}

function endWord() {
  isComposing = false;
  hasWord = false;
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
  if (wouldGarbleWord()) document.execCommand('delete');
});
text.addEventListener('compositionupdate', () => (hasWord = true));
text.addEventListener('compositionend', endWord);
text.addEventListener('beforeinput', (input) => {
  if (input.isComposing) isComposing = true;
  else endWord();
});
// After all listeners of the text: one removes the marks of what is read aloud, and joins all text nodes.
area.addEventListener('beforeinput', (input) => {
  if (!input.data && input.inputType !== 'deleteContentBackward') joinTexts();
  else if (!input.defaultPrevented) splitAtVirama(input);
});
text.addEventListener('input', () => {
  if (!VIRAMA.test(textBehind?.previousSibling?.textContent ?? '')) joinTexts();
  if (waiting.length) rememberCaret();
});

/**
 * Ends the word that the keyboard holds. A command that replaces or splits its line would only make the browser forget it:
 * the keyboard would write it once more.
 */
export function finishWord(): void {
  if (!hasWord || document.activeElement !== text) return;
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
