import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';
import { selectedRange } from './selection';

// Nobody could write below a table that ends the note. The line there is no part of the note until
// something stands in it.

const EMPTY = '<p><br></p>';
let line = element('p', '', element('br'));
/** Undo and redo bring back old ones. */
const lines = new WeakSet<Node>([line]);
/** The one that was there after the last change. */
let below: HTMLElement | undefined;

const isEmpty = (last: Node | null): last is HTMLElement =>
  !!last && lines.has(last) && (last as HTMLElement).outerHTML === EMPTY;

function lineBelow(): HTMLElement | undefined {
  const last = text.lastChild;
  return isEmpty(last) ? last : undefined;
}

/** Undefined where nothing is seen: pages leave many an empty part behind a table. */
function endsInTable(last: Node | null): boolean | undefined {
  for (let node = last; node; node = node.previousSibling) {
    if (node instanceof HTMLTableElement) return node.rows.length > 0;
    const isSeen = node instanceof Text ? node.data.trim() : /^(BR|HR|IMG)$/.test(node.nodeName);
    const found = isSeen ? false : endsInTable(node.lastChild);
    if (found !== undefined) return found;
  }
  return undefined;
}

/** After every change of the text, which may have brought a table or taken the line away. */
export function keepLineBelow(): void {
  below = lineBelow();
  if (!endsInTable(below ? below.previousSibling : text.lastChild)) {
    if (below && !below.contains(selectedRange()?.startContainer ?? null)) below.remove();
  } else if (!below) {
    // Undo and redo know the old one.
    if (line.outerHTML !== EMPTY) line = element('p', '', element('br'));
    lines.add(line);
    text.append(line);
    below = line;
  }
}

/** What ends in a table brings a line along, or the caret would stay in the last cell. */
export function insertWithLine(html: string, insert: (html: string) => void): void {
  const copy = element('template');
  copy.innerHTML = html;
  if (!endsInTable(copy.content.lastChild)) return insert(html);
  insert(html + EMPTY);
  lines.add(selectedRange()!.startContainer);
  keepLineBelow();
}

/** After an undo, which may put what it brings back below the line instead of above. */
export function keepLineLast(): void {
  const isAmong = below?.nextSibling && isEmpty(below) && !endsInTable(below.previousSibling);
  if (isAmong) below!.remove();
  keepLineBelow();
}

export const withoutLineBelow = (html: string): string => {
  const last = lineBelow();
  return last && endsInTable(last.previousSibling) ? html.slice(0, -EMPTY.length) : html;
};
