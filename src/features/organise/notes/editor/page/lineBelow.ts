import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';
import { selectedRange } from './selection';

// Nobody could write below a table that ends the note. So the page adds an empty line there, which is
// saved only once it contains something.

const EMPTY = '<p><br></p>';
let line = element('p', '', element('br'));
/** All lines that were ever added: undo and redo bring back old ones. */
const addedLines = new WeakSet<Node>([line]);
/** The added line that ended the text after the last change. */
let below: HTMLElement | undefined;

const isEmpty = (last: Node | null): last is HTMLElement =>
  !!last && addedLines.has(last) && (last as HTMLElement).outerHTML === EMPTY;

function lineBelow(): HTMLElement | undefined {
  const last = text.lastChild;
  return isEmpty(last) ? last : undefined;
}

/** Undefined for parts that show nothing: copied pages have many empty ones behind a table. */
function endsInTable(last: Node | null): boolean | undefined {
  for (let node = last; node; node = node.previousSibling) {
    if (node instanceof HTMLTableElement) return node.rows.length > 0;
    const isVisible = node instanceof Text ? node.data.trim() : /^(BR|HR|IMG)$/.test(node.nodeName);
    const found = isVisible ? false : endsInTable(node.lastChild);
    if (found !== undefined) return found;
  }
  return undefined;
}

/** To be called after every change of the text: it may have added a table or removed the line. */
export function keepLineBelow(): void {
  below = lineBelow();
  if (!endsInTable(below ? below.previousSibling : text.lastChild)) {
    if (below && !below.contains(selectedRange()?.startContainer ?? null)) below.remove();
  } else if (!below) {
    // An unused line is added again: undo and redo refer to it.
    if (line.outerHTML !== EMPTY) line = element('p', '', element('br'));
    addedLines.add(line);
    text.append(line);
    below = line;
  }
}

/** Inserts HTML, with a line below if it ends in a table: the caret would stay in the last cell. */
export function insertWithLine(html: string, insert: (html: string) => void): void {
  const copy = element('template');
  copy.innerHTML = html;
  if (!endsInTable(copy.content.lastChild)) return insert(html);
  insert(html + EMPTY);
  addedLines.add(selectedRange()!.startContainer);
  keepLineBelow();
}

/** To be called after an undo or redo, which may restore content below the line instead of above. */
export function keepLineLast(): void {
  const isInMiddle = below?.nextSibling && isEmpty(below) && !endsInTable(below.previousSibling);
  if (isInMiddle) below!.remove();
  keepLineBelow();
}

export const withoutLineBelow = (html: string): string => {
  const last = lineBelow();
  return last && endsInTable(last.previousSibling) ? html.slice(0, -EMPTY.length) : html;
};
