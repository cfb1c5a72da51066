import { element } from '../../../../../components/study/reader/page/element';
import { changePaths, isAround, isItem, isList, lastOf, type Line } from './lines';
import { keepingSelection } from './selection';

// What each tool for lines makes of the elements around a line, its path: [ul, li] is a line of a list.

type Path = Element[];

const PLAIN = 'p, div';
const PARAGRAPH = `${PLAIN}, h1, h2, h3, h4, h5, h6, pre`;
/** An indented line is stored as a quote without its bar. */
export const QUOTE = "blockquote:not([style*='border: none'])";
const INDENTED = 'margin: 0 0 0 40px; border: none; padding: 0px;';

/** What each tool makes of the path of a selected line. */
const LINE_TOOLS: Record<string, (path: Path, isAlone: boolean) => Path> = {
  h1: (path) => heading(path, 'h1'),
  h2: (path) => heading(path, 'h2'),
  h3: (path) => heading(path, 'h3'),
  p(path) {
    const [around, own] = split(path);
    const left = around.filter((part) => !part.matches(QUOTE));
    return isItem(lastOf(left)) ? left : heading(own ? [...left, own] : left, 'p');
  },
  pre(path, isAlone) {
    const [around, own] = split(path);
    return isAlone && own?.localName === 'pre' ? path : [...around, shared('pre')];
  },
  blockquote(path, isAlone) {
    if (path.some((part) => part.matches(QUOTE))) return path;
    const [around, own] = split(path);
    if (!isAlone || (own && !own.matches(PLAIN))) return quoted(path, shared('blockquote'));
    return [...around, inPlaceOf(own, 'blockquote')];
  },
  ul: (path) => listed(path, 'ul'),
  ol: (path) => listed(path, 'ol'),
  indent(path) {
    const quote = shared('blockquote');
    quote.setAttribute('style', INDENTED);
    return quoted(path, quote);
  },
  outdent(path) {
    const quote = lastOf(path.filter((part) => part.matches('blockquote')));
    const left = path.filter((part) => part !== quote);
    return quote?.matches(QUOTE) && quote === lastOf(path)
      ? [...left, ...former(quote, 'p')]
      : left;
  },
  justifyLeft: (path) => aligned(path, 'left'),
  justifyCenter: (path) => aligned(path, 'center'),
  justifyRight: (path) => aligned(path, 'right'),
  justifyFull: (path) => aligned(path, 'justify'),
};

const ITEM = 'ul > li, ol > li';
type Items = Set<Element | undefined>;

/** For each line in an item of a list that has a selected line. `at` is the item's place in the path. */
const ITEM_TOOLS: Record<string, (path: Path, at: number, line: Line, items: Items) => Path> = {
  ul: (path, _at, _line, items) => relisted(path, items, 'ul'),
  ol: (path, _at, _line, items) => relisted(path, items, 'ol'),
  unlist(path, _at, { nodes }, items) {
    // Lists in the item stay where they are.
    if (isList(lastOf(path)) || !items.has(lastOf(path.filter(isItem)))) return path;
    const item = lastOf(path)!;
    // Of a list that is directly in another one, the item remains for that.
    const left = path.filter(
      (part, at) => !items.has(path[at + 1]) && !(items.has(part) && !isList(path[at - 2])),
    );
    const isBare = !left.includes(item) && !isAround(nodes[0]);
    return isBare ? [...left, ...former(item, 'div')] : left;
  },
  indent(path, at) {
    const list = path[at - 1]!;
    // The new item has no line of its own: the one above takes in what is in it.
    return [...path.slice(0, at), shared('li'), shared(list.localName, list), ...path.slice(at)];
  },
  outdent(path, at, { nodes }) {
    const around = path.slice(0, at - 1);
    if (isList(lastOf(around))) return [...around, ...path.slice(at)];
    if (isItem(lastOf(around))) return [...around.slice(0, -1), ...path.slice(at)];
    const isBare = at === path.length - 1 && !isAround(nodes[0]);
    return [...around, ...(isBare ? former(path[at]!, 'div') : path.slice(at + 1))];
  },
};

/** What the running tool has made, by what it was made of. Neighbouring lines share it: one list, quote or code block. */
const made = new Map<Element | string, HTMLElement>();

function shared(name: string, from?: Element): HTMLElement {
  const found = made.get(from ?? name) ?? element(name as 'div');
  made.set(from ?? name, found);
  return found;
}

/** What an item or quote took the place of: "" for a line without a paragraph. */
const formerNames = new WeakMap<Element, string | undefined>();

/** Makes an element that replaces `from` and keeps its attributes, such as its alignment. */
function inPlaceOf(from: Element | undefined, name: string, twin = shared(name, from)) {
  for (const { name: key, value } of from?.attributes ?? []) {
    if (key !== 'value') twin.setAttribute(key, value);
  }
  const isSame = from?.localName === name;
  formerNames.set(twin, isSame ? formerNames.get(from) : (from?.localName ?? ''));
  return twin;
}

/** What remains of an item or quote. */
function former(from: Element, fallback: string): Path {
  const name = formerNames.get(from) ?? fallback;
  return name ? [inPlaceOf(from, name)] : [];
}

/** A path without the line's own paragraph, and that, unless it holds more. */
function split(path: Path, kinds = `${PARAGRAPH}, ${QUOTE}`): [around: Path, own?: Element] {
  const own = lastOf(path);
  const isOwn = own?.matches(kinds) && ![...own.children].some(isAround);
  return isOwn ? [path.slice(0, -1), own] : [path];
}

function heading(path: Path, name: string): Path {
  const [around, own] = split(path);
  return own?.localName === name ? path : [...around, inPlaceOf(own, name)];
}

function aligned(path: Path, side: string): Path {
  const [around, own] = split(path, `${PARAGRAPH}, ${QUOTE}, li`);
  if ((own as HTMLElement | undefined)?.style.textAlign === side) return path;
  const block = own ? inPlaceOf(own, own.localName) : shared('div');
  block.style.textAlign = side;
  return [...around, block];
}

function quoted(path: Path, quote: Element): Path {
  const [around, own] = split(path);
  return own ? [...around, quote, own] : [...around, quote];
}

function listed(path: Path, kind: string): Path {
  const [around, own] = split(path, PARAGRAPH);
  if (own && !own.matches(PLAIN)) return [...around, shared(kind), element('li'), own];
  return [...around, shared(kind), inPlaceOf(own, 'li', element('li'))];
}

/** Gives the lists of some items another kind. */
function relisted(path: Path, items: Items, kind: string): Path {
  const isChanged = (part: Element, at: number) =>
    at + 1 < path.length && items.has(path[at + 1]) && part.localName !== kind;
  return path.map((part, at) => (isChanged(part, at) ? shared(kind, part) : part));
}

/** How much of a path leads to the innermost cell of a table. */
const lengthToCell = (path: Path) =>
  path.map((part) => part.matches('td, th')).lastIndexOf(true) + 1;

function change(lines: Line[], marked: Line[], tool: string): void {
  made.clear();
  const isForLists = /^[uo]l$/.test(tool);
  // A table among other lines stays as it is: each of its cells would get a list, quote or code block.
  const outside = marked.filter(({ path }) => !lengthToCell(path));
  const isForCells = !outside.length || /^(h\d|p|justify.*)$/.test(tool);
  const selected = isForCells ? marked : outside;

  const around = tool === 'outdent' ? `${ITEM}, blockquote` : ITEM;
  const items = selected.map((line) => {
    const item = lastOf(line.path.filter((part) => part.matches(around)));
    // Only the first line of an item has a bullet.
    const isFirst = () => lines.find(({ path, isGap }) => !isGap && path.includes(item!)) === line;
    return ITEM_TOOLS[tool] && isItem(item) && (!isForLists || isFirst()) ? item : undefined;
  });
  const isEnd = isForLists && items.every((item) => item?.parentElement?.localName === tool);
  const changed: Items = new Set(items.filter(isItem));
  for (const line of lines) {
    const { path } = line;
    const at = path.findIndex((part) => changed.has(part));
    if (at >= 0) line.path = ITEM_TOOLS[isEnd ? 'unlist' : tool]!(path, at, line, changed);
    else if (selected.includes(line)) {
      const cell = lengthToCell(path);
      const inner = LINE_TOOLS[tool]!(path.slice(cell), selected.length === 1);
      line.path = [...path.slice(0, cell), ...inner];
    }
  }
}

/** Firefox has an "Undo" for each field: it couldn't take back what the page changes by itself. */
const isFirefox = navigator.userAgent.includes('Firefox');

const LISTS: Record<string, string> = { insertUnorderedList: 'ul', insertOrderedList: 'ol' };

/** Applies a command to the selected lines. Returns false if there is no tool for lines behind it. */
export function changeLines(command: string, value?: string): boolean {
  const tool = command === 'formatBlock' ? value! : (LISTS[command] ?? command);
  if (!LINE_TOOLS[tool]) return false;
  if (isFirefox) keepingSelection(() => document.execCommand(command, false, value));
  else changePaths((lines, selected) => change(lines, selected, tool));
  return true;
}
