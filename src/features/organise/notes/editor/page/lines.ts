import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';
import { selectedRange } from './selection';
import { isBlock } from './separateTexts';
import { takeStep, type Content } from './steps';

// Takes the text apart into lines, and puts it together again once a tool has changed what is around some of them. The lines
// stay whole and in their order: no word can move or get lost.

export interface Line {
  /** The elements around the line, from the outermost to its own paragraph. */
  path: Element[];
  /** Its words; or a block that isn't selected. */
  nodes: ChildNode[];
  /** Only a line feed or the like between blocks. */
  isGap?: boolean;
}

const PARTS = /^(caption|center|details|summary|t(body|head|foot))$/;
export const isList = (node?: Node | null): boolean => /^[OU]L$/.test(node?.nodeName ?? '');
export const isItem = (node?: Node | null): boolean => node?.nodeName === 'LI';
const isBreak = (node?: Node | null) => node?.nodeName === 'BR';
const isBlank = (node?: Node | null) => node instanceof Text && /^[ \t\r\n\f]*$/.test(node.data);

/** Whether lines end at the edges of a node: a block, or bold text and the like around one. */
export const isAround = (node?: Node | null): node is HTMLElement =>
  node instanceof HTMLElement &&
  !isBreak(node) &&
  (isBlock(node) || PARTS.test(node.localName) || [...node.children].some(isAround));

export const lastOf = <Item>(items: Item[]): Item | undefined => items[items.length - 1];

function lastShown(nodes: ChildNode[]): ChildNode | undefined {
  let at = nodes.length - 1;
  while (isBlank(nodes[at])) at--;
  return nodes[at];
}

/** The first node from this one on that is more than blanks. */
function shownFrom(node: ChildNode | null): ChildNode | null {
  let next = node;
  while (isBlank(next)) next = next!.nextSibling;
  return next;
}

/** All lines, and those that are selected: from one node to another. */
function readLines(first: Node, last: Node): [lines: Line[], selected: Line[]] {
  const lines: Line[] = [];
  const selected: Line[] = [];
  let isWithin = false;

  function read(parent: Element, path: Element[]) {
    let line: Line | null = null;
    // For the tools, code is one line, and so is an item of a list.
    const isWhole = path.some(({ localName }) => localName === 'pre') || isItem(lastOf(path));
    for (const node of parent.childNodes) {
      const isBox = isAround(node);
      const isOpen = isWithin || node.contains(first) || (isList(node) && node.hasChildNodes());
      if (isBox && isOpen && node.localName !== 'hr') {
        line = null;
        read(node, [...path, node]);
        continue;
      }
      if (node.contains(first)) isWithin = true;
      const next = shownFrom(node.nextSibling);
      const isLast = !next || isAround(next);
      if (isBox) {
        line = null;
        lines.push({ path, nodes: [node] });
      } else if (!line && isLast && isBlank(node) && (next || node.previousSibling)) {
        lines.push({ path, nodes: [node], isGap: true });
      } else {
        if (!line) lines.push((line = { path, nodes: [] }));
        if (isWithin && lastOf(selected) !== line) selected.push(line);
        // The break between two lines belongs to neither.
        const isEnd = isBreak(node) && !isWhole && !isLast;
        if (!isEnd || !line.nodes.length) line.nodes.push(node);
        if (isEnd) line = null;
      }
      if (node.contains(last)) isWithin = false;
    }
    if (parent.hasChildNodes()) return;
    lines.push({ path, nodes: [element('br')] });
    selected.push(lastOf(lines)!);
    if (parent === last) isWithin = false;
  }
  read(text, []);
  return [lines, selected];
}

/** The path of a gap: that of a line beside it which is still in the same element. */
function pathOfGap({ path }: Line, besides: (Line | undefined)[]): Element[] | undefined {
  const around = lastOf(path);
  const near = besides.find((line) => !around || line?.path.includes(around))?.path;
  return around ? near?.slice(0, near.indexOf(around) + 1) : path;
}

/** What has to be in each element, so that the lines have their paths. */
function contentOf(lines: Line[]): Content {
  const content: Content = new Map([[text, []]]);
  const childrenOf = (part: Element) => {
    const children = content.get(part) ?? [...part.childNodes];
    content.set(part, children);
    return children;
  };
  const newLists = new Set<Element>();
  /** The elements around the last line, and where their content goes. */
  let open: [part: Element, filled: Element][] = [];

  /** Finds or makes the place for what is in an element. `next` is the first part of that. */
  function placeFor(part: Element, parent: Element, next: Node | undefined): Element {
    const above = lastShown(childrenOf(parent)) as Element | undefined;
    // An item that has lost its own line would only show a bullet: the item above takes the rest of it.
    const isLost = isItem(part) && isList(next) && !isList(shownFrom(part.firstChild));
    if (isLost) return isItem(above) ? above! : parent;
    if (isList(part)) {
      if (!part.isConnected) newLists.add(part);
      if (newLists.has(parent) && isItem(above)) return placeFor(part, above!, next);
      // A new list joins those around it.
      if (above?.nodeName === part.nodeName && (newLists.has(above) || newLists.has(part))) {
        newLists.add(above);
        return above;
      }
    }
    const filled = content.has(part) ? (part.cloneNode() as Element) : part;
    content.set(filled, []);
    childrenOf(parent).push(filled);
    return filled;
  }

  lines.forEach((line, at) => {
    const { nodes, isGap } = line;
    const path = isGap ? pathOfGap(line, [lines[at + 1], lines[at - 1]]) : line.path;
    if (!path) return;
    const left = path.findIndex((part, depth) => open[depth]?.[0] !== part);
    open = open.slice(0, left < 0 ? path.length : left);
    let parent: Element = lastOf(open)?.[1] ?? text;
    for (const part of path.slice(open.length)) {
      parent = placeFor(part, parent, path[open.length + 1] ?? nodes[0]);
      open.push([part, parent]);
    }
    const siblings = childrenOf(parent);
    const last = lastOf(siblings);
    const isApart = isGap || !last || isBlank(last) || isBreak(last);
    if (!isApart && !isAround(last) && !isAround(nodes[0])) siblings.push(element('br'));
    siblings.push(...nodes);
  });
  return content;
}

/** Where a selection begins or ends, and the innermost node there. */
interface Edge {
  container: Node;
  offset: number;
  node: Node;
  isBehind: boolean;
}

function edgeAt(container: Node, offset: number, isEnd: boolean): Edge {
  const { [offset - 1]: before, [offset]: after } = container.childNodes;
  const isBehind = isEnd ? before !== undefined : !after;
  let node: Node = (isBehind ? before : after) ?? container;
  while (node.firstChild) node = isBehind ? node.lastChild! : node.firstChild;
  return { container, offset, node, isBehind };
}

/** The same place once the lines have other elements around them. */
function placeOf({ container, offset, node, isBehind }: Edge, line: Line): [Node, number] {
  if (container instanceof Text) return [container, offset];
  const isThere = node !== container && node.isConnected;
  const near = isThere ? node : lastOf(line.nodes)!;
  const at = [...near.parentNode!.childNodes].indexOf(near as ChildNode);
  return [near.parentNode!, at + ((isThere ? isBehind : !isBreak(near)) ? 1 : 0)];
}

/** Drops the outermost lines of a selection if only their edge is selected, or if they are empty. */
function trim(selected: Line[], { container, offset }: Edge): void {
  const isEmpty = (line?: Line) => line?.nodes.length === 1 && isBreak(line.nodes[0]);
  const isUntouched = (node: Node) =>
    !offset && (node.contains(container) || container.contains(node));
  // Often a selection ends right before the first word of the next line, or in the empty line below a table.
  while (selected.length > 1) {
    const last = lastOf(selected)!;
    if (isEmpty(last) || isUntouched(last.nodes[0]!)) selected.pop();
    else if (isEmpty(selected[0])) selected.shift();
    else return;
  }
}

/** Begins a line behind a horizontal line, where the caret stands in none. */
function beginLine(lines: Line[], selected: Line[], caret: Edge): void {
  const at = lines.findIndex(({ nodes }) => nodes[0] === caret.node);
  const line: Line = { path: lines[at]!.path, nodes: [element('br')] };
  lines.splice(at + 1, 0, line);
  selected.push(line);
  Object.assign(caret, { node: line.nodes[0], isBehind: false });
}

/** Lets a tool change the paths of the lines around the selection. */
export function changePaths(change: (lines: Line[], selected: Line[]) => void): void {
  const range = selectedRange();
  if (!range) return;
  const { startContainer, startOffset, endContainer, endOffset, collapsed } = range;
  const { childNodes, lastChild } = startContainer;
  const next = shownFrom(childNodes[startOffset] ?? null);
  const isBehindRule =
    collapsed && childNodes[startOffset - 1]?.nodeName === 'HR' && (!next || isAround(next));
  // A caret beside a table stands in no line.
  const beside = childNodes[startOffset] ?? lastChild;
  if (collapsed && !isBehindRule && /^(TABLE|HR)$/.test(beside?.nodeName ?? '')) return;
  const start = edgeAt(startContainer, startOffset, isBehindRule);
  const end = collapsed ? start : edgeAt(endContainer, endOffset, true);

  const [lines, selected] = readLines(start.node, end.node);
  if (isBehindRule) beginLine(lines, selected, start);
  trim(selected, end);
  const paths = lines.map(({ path }) => path);
  change(lines, selected);
  const isSame = (path: Element[], other: Element[]) =>
    path.length === other.length && path.every((part, at) => part === other[at]);
  if (lines.every(({ path }, at) => isSame(path, paths[at]!))) return;

  const content = contentOf(lines);
  for (const part of paths.flat()) if (!content.has(part)) content.set(part, []);
  takeStep(content, () => [
    ...placeOf(start, selected[0]!),
    ...placeOf(end, collapsed ? selected[0]! : lastOf(selected)!),
  ]);
}
