import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';
import { selectedRange } from './selection';

// Nobody could write below a table that ends the note. So an empty line stands there, which isn't saved.
// In an open note only the browser's own commands add or remove it: their undo refers to it.

const LINE = '<p><br></p>';
/** The same line at the end of a text. The toolbar may have made it a heading, or aligned it. */
const LINE_AT_END = /<(p|div|h\d)[^>]*><br><\/\1>$/;

/** The last node that shows something: copied pages have many empty ones behind a table. */
function lastVisible(last: Node | null): Node | undefined {
  for (let node = last; node; node = node.previousSibling) {
    const isVisible =
      node instanceof HTMLTableElement
        ? node.rows.length > 0
        : node instanceof Text
          ? node.data.trim()
          : /^(BR|HR|IMG)$/.test(node.nodeName);
    const found = isVisible ? node : lastVisible(node.lastChild);
    if (found) return found;
  }
  return undefined;
}

const endsInTable = (last: Node | null) => lastVisible(last) instanceof HTMLTableElement;

/** The empty line below a table, if the text ends in one. */
function lineBelow(): HTMLElement | null {
  const last = text.lastElementChild as HTMLElement | null;
  // `outerHTML` of a larger part, which can be the whole note, would delay each Backspace.
  if (last !== text.lastChild || last?.childNodes.length !== 1) return null;
  return LINE_AT_END.test(last.outerHTML) && endsInTable(last.previousSibling) ? last : null;
}

/** Adds the line to a note that is opened. */
export function addLineBelow(): void {
  if (endsInTable(text.lastChild)) text.insertAdjacentHTML('beforeend', LINE);
}

/** Adds the line to a text that is pasted. */
export function withLineBelow(html: string): string {
  const copy = element('template');
  copy.innerHTML = html;
  return endsInTable(copy.content.lastChild) ? html + LINE : html;
}

/** Takes the line out of the text that is saved. */
export const withoutLineBelow = (html: string): string =>
  lineBelow() ? html.replace(LINE_AT_END, '') : html;

text.addEventListener('beforeinput', (input) => {
  const line = input.inputType === 'deleteContentBackward' && lineBelow();
  const range = selectedRange();
  if (!line || !range?.collapsed || !line.contains(range.startContainer)) return;
  // The browser would delete the line. Beside a table without one, it doubles the letters that a keyboard composes.
  // The caret moves there instead, and the next Backspace selects the table.
  input.preventDefault();
  const beside = document.createRange();
  beside.setStartAfter(lastVisible(line.previousSibling)!);
  getSelection()!.collapse(beside.startContainer, beside.startOffset);
});

text.addEventListener('click', ({ target, clientY }) => {
  const last = text.lastElementChild;
  if (target !== text || !last || clientY < last.getBoundingClientRect().bottom) return;
  // The line may have been deleted together with other text.
  if (!endsInTable(text.lastChild)) return;
  getSelection()!.collapse(text, text.childNodes.length);
  document.execCommand('insertHTML', false, LINE);
});
