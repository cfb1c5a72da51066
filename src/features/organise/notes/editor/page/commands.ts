import { executeAtCaret, noteChoice } from './atCaret';
import { changeLines } from './lineTools';
import { afterWord, finishWord } from './composing';
import { insertHorizontalLine } from './horizontalLine';
import { pauseMarking } from './marking';
import { afterEdit } from './saving';
import { selectedRange, selectRemembered, showCaret } from './selection';
import { joinTexts } from './splits';

/** Commands that, at a caret, apply to the text that is typed next. */
const FORMATS = /^(bold|italic|underline|strikeThrough|su.*script|.*Color|fontSize|removeFormat)$/;

function execute(command: string, value?: string) {
  if (changeLines(command, value)) return;
  try {
    if (executeAtCaret(command, value)) return;
    if (command === 'insertHorizontalRule') return insertHorizontalLine();
    document.execCommand(command, false, value);
    // The browser selects a new link, and the next letter would replace it.
    if (command === 'createLink') getSelection()?.collapseToEnd();
  } catch {
    // An engine without the command leaves the text as it was.
  }
}

/** Applies one of the browser's editing commands to the last selection in the text. */
export function apply(command: string, value?: string): void {
  selectRemembered();
  pauseMarking();
  const isForNextText = FORMATS.test(command) && selectedRange()?.collapsed;
  // Otherwise the word that is being composed would lose its own formatting.
  if (isForNextText) {
    afterWord(() => {
      execute(command, value);
      noteChoice();
    });
  } else {
    finishWord();
    joinTexts();
    execute(command, value);
  }
  afterEdit();
  // The browser itself scrolls only to what is typed. A selection may be longer than the page.
  if (selectedRange()?.collapsed) showCaret();
}
