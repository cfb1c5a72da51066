import { executeAtCaret } from './atCaret';
import { formatBlock, outdent, toggleList } from './blocks';
import { afterWord } from './composing';
import { pauseMarking } from './marking';
import { edited } from './saving';
import { selectedRange, selectRemembered } from './selection';

/** At a caret, what is written next gets it. */
const LOOK = /^(bold|italic|underline|strikeThrough|su.*script|.*Color|fontSize|removeFormat)$/;

function execute(command: string, value?: string) {
  try {
    if (executeAtCaret(command, value)) return;
    if (command === 'formatBlock') formatBlock(value);
    else if (command === 'outdent') outdent();
    else if (/^insert.*List$/.test(command)) toggleList(command);
    else document.execCommand(command, false, value);
    // A new link is selected, and the next letter would replace it.
    if (command === 'createLink') getSelection()?.collapseToEnd();
  } catch {
    // An engine without the command leaves the text as it was.
  }
}

/** Applies one of the browser's editing commands to the last selection in the text. */
export function apply(command: string, value?: string): void {
  selectRemembered();
  pauseMarking();
  const isForNext = LOOK.test(command) && selectedRange()?.collapsed;
  // Or the word that is being composed would lose its own look.
  if (isForNext) afterWord(() => execute(command, value));
  else execute(command, value);
  edited();
}
