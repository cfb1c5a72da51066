import { element } from '../../../../../components/study/reader/page/element';
import { changePaths, isAround, isItem, isList, lastOf, type Line } from './lines';
import { keepingSelection } from './selection';

// What each tool for lines makes of the elements around a line, its path: [ul, li] is a line of a list.

type Path = Element[];

const PLAIN = 'p, div';
/** An indented line is stored as a quote without its bar. */
export const QUOTE = "blockquote:not([style*='border: none'])";
const INDENTED = 'margin: 0 0 0 40px; border: none; padding: 0px;';
const PARAGRAPH = `${PLAIN}, h1, h2, h3, h4, h5, h6, pre, ${QUOTE}`;

/** What the running tool has made, by what it was made of. Neighbouring lines share it: one list, quote or code block. */
const made = new Map<Element | string, HTMLElement>();

function shared(name: string, from?: Element): HTMLElement {
  const key = from ?? name;
  const found = made.get(key) ?? element(name as 'div');
  made.set(key, found);
  return found;
}

/** What was in the place of an item or quote: "" for a line without a paragraph. */
const formerNames = new WeakMap<Element, string | undefined>();

/** An element that takes the place of another one, with its look. */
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

const isMixed = (part: Element) => [...part.children].some(isAround);

/** A path without the line's own paragraph, and that, unless it holds more. */
function split(path: Path): [around: Path, own?: Element] {
  const own = lastOf(path);
  return own?.matches(PARAGRAPH) && !isMixed(own) ? [path.slice(0, -1), own] : [path];
}

function heading(path: Path, name: string): Path {
  const [around, own] = split(path);
  return own?.localName === name ? path : [...around, inPlaceOf(own, name)];
}

function aligned(path: Path, side: string): Path {
  const own = lastOf(path);
  const isOwn = own && isAround(own) && !isMixed(own);
  if (isOwn && own.style.textAlign === side) return path;
  const block = isOwn ? inPlaceOf(own, own.localName) : shared('div');
  block.style.textAlign = side;
  return [...(isOwn ? path.slice(0, -1) : path), block];
}

function within(path: Path, quote: Element): Path {
  const [around, own] = split(path);
  return own ? [...around, quote, own] : [...around, quote];
}

/** For a selected line. */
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
    const [around, own] = split(path);
    if (path.some((part) => part.matches(QUOTE))) return path;
    const isReplaced = isAlone && (!own || own.matches(PLAIN));
    return isReplaced
      ? [...around, inPlaceOf(own, 'blockquote')]
      : within(path, shared('blockquote'));
  },
  justifyLeft: (path) => aligned(path, 'left'),
  justifyCenter: (path) => aligned(path, 'center'),
  justifyRight: (path) => aligned(path, 'right'),
  justifyFull: (path) => aligned(path, 'justify'),
  indent(path) {
    const quote = shared('blockquote');
    quote.setAttribute('style', INDENTED);
    return within(path, quote);
  },
  outdent(path) {
    const quote = lastOf(path.filter(({ localName }) => localName === 'blockquote'));
    const left = path.filter((part) => part !== quote);
    return quote?.matches(QUOTE) && quote === lastOf(path)
      ? [...left, ...former(quote, 'p')]
      : left;
  },
};

/** For an item of a list with all that is in it, told its place in the path. */
const ITEM_TOOLS: Record<string, (path: Path, at: number, isBare: boolean) => Path> = {
  // The new item has no line of its own: that above takes in what is in it.
  indent: (path, at) => [
    ...path.slice(0, at),
    shared('li'),
    shared(path[at - 1]?.localName ?? 'ul', path[at - 1]),
    ...path.slice(at),
  ],
  outdent(path, at, isBare) {
    const around = path.slice(0, isList(path[at - 1]) ? at - 1 : at);
    if (isList(lastOf(around))) return [...around, ...path.slice(at)];
    if (isItem(lastOf(around))) return [...around.slice(0, -1), ...path.slice(at)];
    return [...around, ...(isBare ? former(path[at]!, 'div') : path.slice(at + 1))];
  },
};

/** Begins a list, ends it, or gives it another kind. */
function changeList(lines: Line[], selected: Line[], kind: string): void {
  /** The item that a line begins: only there is a bullet. */
  const itemOf = (line: Line) => {
    const item = lastOf(line.path.filter(isItem));
    const first = lines.find(({ path, isGap }) => !isGap && path.includes(item!));
    return first === line ? item : undefined;
  };
  const items = new Set(selected.map(itemOf));
  const isOfItem = (part?: Element) => part !== undefined && items.has(part);
  const isEnd = selected.every((line) => {
    const list = line.path[line.path.indexOf(itemOf(line)!) - 1];
    return list?.localName === kind;
  });
  for (const line of lines) {
    const { path, nodes, isSelected } = line;
    if (isEnd) {
      const at = path.findIndex(isOfItem);
      // Lists in the item stay where they are.
      if (at < 0 || (!isSelected && [...path.slice(at), nodes[0]].some(isList))) continue;
      const item = lastOf(path)!;
      line.path = path.filter((part, depth) => !isOfItem(part) && !isOfItem(path[depth + 1]));
      if (isOfItem(item) && !isAround(nodes[0])) line.path.push(...former(item, 'div'));
    } else if (isSelected && !itemOf(line)) {
      const [around, own] = lastOf(path)?.matches(QUOTE) ? [path] : split(path);
      const isPlain = !own || own.matches(PLAIN);
      const item = isPlain ? inPlaceOf(own, 'li', element('li')) : element('li');
      line.path = [...around, shared(kind), item, ...(isPlain ? [] : [own])];
    } else {
      line.path = path.map((part, depth) =>
        isOfItem(path[depth + 1]) && part.localName !== kind ? shared(kind, part) : part,
      );
    }
  }
}

const CELL = /^t[dh]$/;
const isInCell = ({ path }: Line) => path.some(({ localName }) => CELL.test(localName));

function change(lines: Line[], tool: string): void {
  made.clear();
  let selected = lines.filter(({ isSelected }) => isSelected);
  // A table among other lines stays as it is: each of its cells would get a list, quote or code block.
  if (!/^(h\d|p|justify.*)$/.test(tool) && !selected.every(isInCell)) {
    for (const line of selected) line.isSelected = !isInCell(line);
    selected = selected.filter(({ isSelected }) => isSelected);
  }
  const [, isBulleted, isList_] = /^insert(Uno|O)rdered(List)$/.exec(tool) ?? [];
  if (isList_) return changeList(lines, selected, isBulleted === 'O' ? 'ol' : 'ul');

  const changeItem = ITEM_TOOLS[tool];
  const items = new Set<Element | undefined>();
  if (changeItem) {
    const parts = tool === 'outdent' ? 'li, blockquote' : 'li';
    for (const { path } of selected) items.add(lastOf(path.filter((part) => part.matches(parts))));
  }
  for (const line of lines) {
    const { path, nodes } = line;
    const at = path.findIndex((part) => isItem(part) && items.has(part));
    if (changeItem && at >= 0) {
      line.path = changeItem(path, at, at === path.length - 1 && !isAround(nodes[0]));
    } else if (line.isSelected) {
      const cell = path.map(({ localName }) => CELL.test(localName)).lastIndexOf(true) + 1;
      const inner = LINE_TOOLS[tool]!(path.slice(cell), selected.length === 1);
      line.path = [...path.slice(0, cell), ...inner];
    }
  }
}

/** Firefox has an "Undo" for each field: it couldn't take back what the page changes by itself. */
const isFirefox = navigator.userAgent.includes('Firefox');

/** Applies a command for whole lines to those that are selected. */
export function changeLines(command: string, value?: string): void {
  if (isFirefox) keepingSelection(() => document.execCommand(command, false, value));
  else changePaths((lines) => change(lines, value ?? command));
}
