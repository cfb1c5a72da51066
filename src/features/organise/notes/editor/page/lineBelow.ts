import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';
import { selectedRange } from './selection';

// Nobody could write below a table that ends the note. The line there is no part of the note until
// something stands in it.

const EMPTY = '<p><br></p>';
let line = element('p', '', element('br'));

const isBelow = () => text.lastChild === line && line.outerHTML === EMPTY;

/** Undefined where nothing is seen: pages leave many an empty part behind a table. */
function endsInTable(within: Node = text): boolean | undefined {
  let node = within === text && isBelow() ? line.previousSibling : within.lastChild;
  for (; node; node = node.previousSibling) {
    if (node instanceof HTMLTableElement) return node.rows.length > 0;
    const isSeen = node instanceof Text ? node.data.trim() : /^(BR|HR|IMG)$/.test(node.nodeName);
    const found = isSeen ? false : endsInTable(node);
    if (found !== undefined) return found;
  }
  return undefined;
}

/** After every change of the text, which may have brought a table or taken the line away. */
export function keepLineBelow(): void {
  if (!endsInTable()) {
    const isLeft = isBelow() && !line.contains(selectedRange()?.startContainer ?? null);
    if (isLeft) line.remove();
  } else if (!isBelow()) {
    // Undo and redo know the old one.
    if (line.outerHTML !== EMPTY) line = element('p', '', element('br'));
    text.append(line);
  }
}

export const withoutLineBelow = (html: string): string =>
  isBelow() && endsInTable() ? html.slice(0, -EMPTY.length) : html;
