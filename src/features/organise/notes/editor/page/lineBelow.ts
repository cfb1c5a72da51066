import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';
import { selectedRange } from './selection';

// Nobody could write below a table that ends the note. So the page adds an empty line there, which is
// saved only once it contains something.

const EMPTY = '<p><br></p>';
/** All lines that were ever added. */
const addedLines = new Set<Node>();
/** The unused ones that stand at the end of the text during an undo or redo. */
let lent: (Node | null)[] = [];

const isUnused = (line: Node | null): line is HTMLElement =>
  !!line && addedLines.has(line) && (line as HTMLElement).outerHTML === EMPTY;

const missingLines = () => [...addedLines].filter((line) => isUnused(line) && !line.isConnected);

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
  const caret = selectedRange()?.startContainer ?? null;
  for (const line of new Set([...lent, text.lastChild])) {
    if (!isUnused(line) || line.contains(caret)) continue;
    if (line.nextSibling || !endsInTable(line.previousSibling)) line.remove();
  }
  lent = [];
  if (isUnused(text.lastChild) || !endsInTable(text.lastChild)) return;
  const line = missingLines()[0] ?? element('p', '', element('br'));
  addedLines.add(line);
  text.append(line);
}

/**
 * To be called before an undo or redo. The browser inserts things in front of what stood behind them at the time, and
 * loses a table if that was a line which is gone by now.
 */
export function lendLines(): void {
  const missing = missingLines();
  lent = [text.lastChild, ...missing];
  text.append(...missing);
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

export const withoutLineBelow = (html: string): string =>
  isUnused(text.lastChild) ? html.slice(0, -EMPTY.length) : html;
