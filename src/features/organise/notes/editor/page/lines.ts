import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';
import { selectedRange } from './selection';
import { isBlock } from './separateTexts';
import { takeStep, type Content } from './steps';

// Takes the text around the selection apart into lines, and puts it together again once a tool has changed what is around
// each of them. The lines stay whole and in their order: no word can move or get lost.

export interface Line {
  /** The elements around the line, from the outermost to its own paragraph. */
  path: Element[];
  /** Its words; or a block that isn't selected. */
  nodes: ChildNode[];
  isSelected: boolean;
  /** The line break behind them, if other words follow in the same element. */
  end?: ChildNode;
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

/** Those from one node to another are selected. */
function readLines(nodes: Iterable<ChildNode>, first: Node, last: Node): Line[] {
  const lines: Line[] = [];
  let isWithin = false;

  function read(siblings: Iterable<ChildNode>, path: Element[]) {
    let line: Line | null = null;
    // For the tools, code is one line, and so is an item of a list.
    const isWhole = path.some(({ localName }) => localName === 'pre') || isItem(lastOf(path));
    for (const node of siblings) {
      const isBox = isAround(node);
      if (isBox && node.localName !== 'hr' && (isWithin || node.contains(first))) {
        line = null;
        read(node.childNodes, [...path, node]);
        continue;
      }
      if (node.contains(first)) isWithin = true;
      let next = node.nextSibling;
      while (isBlank(next)) next = next!.nextSibling;
      const isLast = !next || isAround(next);
      if (isBox) {
        line = null;
        lines.push({ path, nodes: [node], isSelected: false });
      } else if (!line && isLast && isBlank(node) && (next || node.previousSibling)) {
        lines.push({ path, nodes: [node], isSelected: false, isGap: true });
      } else {
        if (!line) lines.push((line = { path, nodes: [], isSelected: false }));
        line.isSelected = line.isSelected || isWithin;
        const isEnd = isBreak(node) && !isWhole && !isLast;
        if (isEnd && line.nodes.length) line.end = node;
        else line.nodes.push(node);
        if (isEnd) line = null;
      }
      if (node.contains(last)) isWithin = false;
    }
    const parent = lastOf(path);
    if (parent && !parent.hasChildNodes()) {
      lines.push({ path, nodes: [element('br')], isSelected: true });
      if (parent === last) isWithin = false;
    }
  }
  read(nodes, []);
  return lines;
}

/** The path of a gap: that of a line beside it which is still in the same element. */
function pathOfGap({ path }: Line, besides: (Line | undefined)[]): Element[] | undefined {
  const around = lastOf(path);
  const near = besides.find((line) => !around || line?.path.includes(around))?.path;
  return around ? near?.slice(0, near.indexOf(around) + 1) : path;
}

/** What has to be in each element, so that the lines have their paths. `root` holds them all. */
function contentOf(root: Element, lines: Line[]): Content {
  const content: Content = new Map([[root, []]]);
  const childrenOf = (part: Element) => {
    const children = content.get(part) ?? [...part.childNodes];
    content.set(part, children);
    return children;
  };
  /** The elements around the last line, and where their content goes. */
  let open: [part: Element, filled: Element][] = [];
  const newLists: [Element, ChildNode[]][] = [];
  lines.forEach((line, at) => {
    const { nodes, isGap } = line;
    const path = isGap ? pathOfGap(line, [lines[at + 1], lines[at - 1]]) : line.path;
    if (!path) return;
    const left = path.findIndex((part, depth) => open[depth]?.[0] !== part);
    open = open.slice(0, left < 0 ? path.length : left);
    let siblings = childrenOf(lastOf(open)?.[1] ?? root);
    for (const part of path.slice(open.length)) {
      let filled = part;
      // An item that has lost its own line would only show a bullet: the item above takes the rest of it.
      if (isItem(part) && isList(path[open.length + 1] ?? nodes[0])) {
        const above = lastOf(siblings.filter((node) => !isBlank(node)));
        filled = isItem(above) ? (above as Element) : (lastOf(open)?.[1] ?? root);
      } else {
        if (content.has(part)) filled = part.cloneNode() as Element;
        else if (isList(part) && !part.isConnected) newLists.push([part, siblings]);
        content.set(filled, []);
        siblings.push(filled);
      }
      open.push([part, filled]);
      siblings = childrenOf(filled);
    }
    const last = lastOf(siblings);
    const isApart = isGap || !last || isBlank(last) || isBreak(last);
    if (!isApart && !isAround(last) && !isAround(nodes[0])) {
      siblings.push(lines[at - 1]?.end ?? element('br'));
    }
    siblings.push(...nodes);
  });

  /** Joins two lists of one kind, if nothing stands between them. */
  function join(siblings: ChildNode[], upper?: ChildNode, lower?: ChildNode): boolean {
    if (!isList(upper) || upper!.nodeName !== lower?.nodeName) return false;
    const [items, more] = [childrenOf(upper as Element), childrenOf(lower as Element)];
    const item = lastOf(items);
    // Lists that have lost their item belong to the one above.
    while (isItem(item) && isList(more[0])) childrenOf(item as Element).push(more.shift()!);
    items.push(...more.splice(0));
    siblings.splice(siblings.indexOf(lower!), 1);
    return true;
  }
  for (const [list, siblings] of newLists) {
    const shown = siblings.filter((node) => !isBlank(node));
    const at = shown.indexOf(list);
    if (at < 0) continue;
    const upper = join(siblings, shown[at - 1], list) ? shown[at - 1] : list;
    join(siblings, upper, shown[at + 1]);
  }
  return content;
}

type Place = [node: Node, offset: number];

/** The innermost nodes at a place, behind it and before it: one of them may get lost. */
function nodesAt([container, offset]: Place): Place[] {
  if (!container.hasChildNodes()) return [[container, offset]];
  return [0, 1].flatMap((side): Place[] => {
    let node = container.childNodes[offset - side];
    while (node?.hasChildNodes()) node = (side ? node.lastChild : node.firstChild)!;
    return node ? [[node, node instanceof Text && side ? node.length : side]] : [];
  });
}

/** Lets a tool change the paths of the lines around the selection. */
export function changePaths(change: (lines: Line[]) => void): void {
  const range = selectedRange();
  if (!range) return;
  const common = range.commonAncestorContainer;
  const cell = (common instanceof Element ? common : common.parentElement!).closest('td, th');
  const frame = cell && text.contains(cell) ? cell : text;
  if (!frame.hasChildNodes()) frame.append(element('br'));

  const places: Place[] = [
    [range.startContainer, range.startOffset],
    [range.endContainer, range.endOffset],
  ];
  const [starts, ends] = places.map(nodesAt) as [Place[], Place[]];
  if (!range.collapsed) ends.reverse();
  const lines = readLines(frame.childNodes, starts[0]![0], ends[0]![0]);
  const shows = ({ nodes }: Line, isLast: boolean) => {
    const words = range.cloneRange();
    words.setStartBefore(nodes[0]!);
    if (!isLast) words.setEndAfter(lastOf(nodes)!);
    const copy = words.cloneContents();
    return copy.textContent!.trim() || copy.querySelector('img, svg, math, audio, video');
  };
  // Often a selection ends right before the first word of the next line.
  const marked = lines.filter(({ isSelected }) => isSelected);
  while (marked.length > 1 && !shows(lastOf(marked)!, true)) marked.pop()!.isSelected = false;
  while (marked.length > 1 && !shows(marked[0]!, false)) marked.shift()!.isSelected = false;

  const paths = lines.map(({ path }) => path);
  change(lines);
  const isSame = (path: Element[], other: Element[]) =>
    path.length === other.length && path.every((part, at) => part === other[at]);
  if (lines.every(({ path }, at) => isSame(path, paths[at]!))) return;

  const content = contentOf(frame, lines);
  for (const part of paths.flat()) if (!content.has(part)) content.set(part, []);
  takeStep(content, () => {
    const [start, end] = [starts, ends].map((near, at): Place => {
      const [node, offset] = near.find(([one]) => one.isConnected) ?? [marked[0]!.nodes[0]!, 0];
      const isOutside = places[at]![0] === frame;
      if (node instanceof Text && !isOutside) return [node, offset];
      let [outer, parent] = [node, node.parentNode!];
      while (isOutside && parent !== frame) [outer, parent] = [parent, parent.parentNode!];
      return [parent, [...parent.childNodes].indexOf(outer as ChildNode) + (offset ? 1 : 0)];
    }) as [Place, Place];
    return {
      startContainer: start[0],
      startOffset: start[1],
      endContainer: end[0],
      endOffset: end[1],
    };
  });
}
