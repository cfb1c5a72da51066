import { area, text } from './page';

/** The last selection that was made in the text. */
let remembered: Range | null = null;

/** The current selection, if all of it lies in the text. */
export function selectedRange(): Range | null {
  const selection = getSelection();
  const range = selection?.rangeCount ? selection.getRangeAt(0) : null;
  return range && text.contains(range.commonAncestorContainer) ? range : null;
}

/** The element in which a range begins. */
export const elementAt = ({ startContainer: node }: Range): Element =>
  node instanceof Element ? node : node.parentElement!;

export function rememberSelection(): void {
  remembered = selectedRange()?.cloneRange() ?? remembered;
}

/** Commands apply to the last selection in the text, even if the title has the focus by now. */
export function selectRemembered(): void {
  text.focus({ preventScroll: true });
  if (remembered) select(remembered);
}

/** How many characters of the text precede a position. */
function lettersBefore(node: Node, offset: number): number {
  const before = document.createRange();
  before.setStart(text, 0);
  before.setEnd(node, offset);
  return before.toString().length;
}

/** The position after so many characters. At the border of two text nodes, `isStartOfNode` chooses the second. */
function positionAfter(letters: number, isStartOfNode: boolean): [Node, number] {
  const walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  let left = letters;
  while (walker.nextNode()) {
    const node = walker.currentNode as Text;
    if (isStartOfNode ? left < node.length : left <= node.length) return [node, left];
    left -= node.length;
  }
  return [text, text.childNodes.length];
}

/** Runs a change that splits or joins text nodes, and keeps the selection where it is. */
export function keepingSelection(change: () => void): void {
  rememberSelection();
  const held = remembered;
  // In an empty line there are no characters to count, and the change leaves such a line as it is.
  if (held?.startContainer.nodeType !== Node.TEXT_NODE) return change();
  const { startContainer, startOffset, endContainer, endOffset } = held;
  const from = lettersBefore(startContainer, startOffset);
  const to = held.collapsed ? from : lettersBefore(endContainer, endOffset);
  change();
  // Setting the same selection again would end the word that a phone's keyboard is composing.
  const isSame =
    held.startContainer === startContainer &&
    held.startOffset === startOffset &&
    held.endContainer === endContainer &&
    held.endOffset === endOffset;
  if (isSame) return;
  held.setStart(...positionAfter(from, startOffset === 0));
  if (to === from) held.collapse(true);
  else held.setEnd(...positionAfter(to, false));
  if (document.activeElement === text) select(held);
}

function select(range: Range) {
  getSelection()?.removeAllRanges();
  getSelection()?.addRange(range.cloneRange());
}

/** Scrolls the line that is being written into view, for example once the keyboard has opened. */
export function showCaret(): void {
  const range = document.activeElement === text ? selectedRange()?.cloneRange() : null;
  if (!range) return;
  range.collapse(false);
  const { endContainer: node, endOffset } = range;
  // A caret in an empty line has no box: the line itself is measured.
  const line = node instanceof Element ? (node.childNodes[endOffset] ?? node.lastChild) : null;
  const { top, bottom } = (line instanceof Element ? line : range).getBoundingClientRect();
  const visible = area.getBoundingClientRect();
  if (bottom > visible.bottom) area.scrollTop += bottom - visible.bottom + 24;
  else if (top < visible.top) area.scrollTop -= visible.top - top + 24;
}
