import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';
import { select, selectedRange } from './selection';

// Nobody could write above a table or horizontal line that begins the note, nor below one that ends it. So an empty line
// stands there, which isn't saved. In an open note only the browser's own commands add or remove it: their undo refers to it.

const LINE = '<p><br></p>';

/** Both edges of a text. `line` is the empty line there: the toolbar may have made it a heading, or aligned it. */
export const TOP = {
  outermost: 'firstChild',
  next: 'nextSibling',
  position: 'afterbegin',
  line: /^<(p|div|h\d)[^>]*><br><\/\1>/,
} as const;
const BOTTOM = {
  outermost: 'lastChild',
  next: 'previousSibling',
  position: 'beforeend',
  line: /<(p|div|h\d)[^>]*><br><\/\1>$/,
} as const;
type Edge = typeof TOP | typeof BOTTOM;

/** The outermost node that shows something: copied pages have many empty ones behind a table. */
export function firstVisible(from: Node | null, edge: Edge): Node | undefined {
  for (let node = from; node; node = node[edge.next]) {
    const isVisible =
      node instanceof HTMLTableElement
        ? node.rows.length > 0
        : node instanceof Text
          ? node.data.trim()
          : /^(BR|HR|IMG)$/.test(node.nodeName);
    const found = isVisible ? node : firstVisible(node[edge.outermost], edge);
    if (found) return found;
  }
  return undefined;
}

const needsLine = (from: Node | null, edge: Edge) =>
  /^(TABLE|HR)$/.test(firstVisible(from, edge)?.nodeName ?? '');

/** The empty line at an edge, if it stands beside a table or horizontal line. */
function lineAt(edge: Edge): Element | null {
  const line = text[edge.outermost];
  // `outerHTML` of a larger part, which can be the whole note, would delay each Backspace.
  if (!(line instanceof Element) || line.childNodes.length !== 1) return null;
  return edge.line.test(line.outerHTML) && needsLine(line[edge.next], edge) ? line : null;
}

/** Adds the lines to a note that is opened. */
export function addEdgeLines(): void {
  for (const edge of [TOP, BOTTOM]) {
    if (needsLine(text[edge.outermost], edge)) text.insertAdjacentHTML(edge.position, LINE);
  }
}

/** Takes the lines out of the text that is saved. */
export const withoutEdgeLines = (html: string): string =>
  [TOP, BOTTOM].reduce((rest, edge) => (lineAt(edge) ? rest.replace(edge.line, '') : rest), html);

/** What an element shows last before the start of a range: a text, line break, picture, table or horizontal line. */
export function lastBefore({ startContainer, startOffset }: Range, parent: Element) {
  const before = document.createRange();
  before.setStart(parent, 0);
  before.setEnd(startContainer, startOffset);
  return firstVisible(before.cloneContents().lastChild, BOTTOM);
}

/** Adds a line below a table that is pasted at a range, and one above it if it will begin the note. */
export function withEdgeLines(html: string, range: Range): string {
  const copy = element('template');
  copy.innerHTML = html;
  const { firstChild, lastChild } = copy.content;
  const above = needsLine(firstChild, TOP) && !lastBefore(range, text) ? LINE : '';
  const below = firstVisible(lastChild, BOTTOM) instanceof HTMLTableElement ? LINE : '';
  return above + html + below;
}

// The browser would first delete the line below a table. Beside a table without one, it doubles the letters that a keyboard
// composes. So the first Backspace moves the caret beside the table, and the second selects the table.
text.addEventListener('beforeinput', (input) => {
  const caret = selectedRange();
  if (input.inputType !== 'deleteContentBackward' || !caret?.collapsed) return;
  const { startContainer, startOffset } = caret;
  const line = lineAt(BOTTOM);
  const isInLine = line?.contains(startContainer);
  const table = isInLine
    ? firstVisible(line!.previousSibling, BOTTOM)
    : startContainer.childNodes[startOffset - 1];
  if (!(table instanceof HTMLTableElement)) return;
  input.preventDefault();
  const range = document.createRange();
  range.selectNode(table);
  if (isInLine) range.collapse();
  select(range);
});

text.addEventListener('click', ({ target, clientY }) => {
  const last = text.lastElementChild;
  if (target !== text || !last || clientY < last.getBoundingClientRect().bottom) return;
  // The line may have been deleted together with other text.
  if (!needsLine(text.lastChild, BOTTOM)) return;
  getSelection()!.collapse(text, text.childNodes.length);
  document.execCommand('insertHTML', false, LINE);
});
