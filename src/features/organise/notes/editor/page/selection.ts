import { area, text } from './page';

/** The last selection that was made in the text. */
let remembered: Range | null = null;

/** What is selected now, if it lies in the text as a whole. */
export function selectedRange(): Range | null {
  const selection = getSelection();
  const range = selection?.rangeCount ? selection.getRangeAt(0) : null;
  return range && text.contains(range.commonAncestorContainer) ? range : null;
}

/** In which element it begins. */
export const elementAt = ({ startContainer: node }: Range): Element =>
  node instanceof Element ? node : node.parentElement!;

export function rememberSelection(): void {
  remembered = selectedRange()?.cloneRange() ?? remembered;
}

/** A command goes to the last selection in the text, although the title may have the focus by then. */
export function selectRemembered(): void {
  text.focus({ preventScroll: true });
  if (remembered) select(remembered);
}

/** How many letters of the text stand before a place. */
function lettersBefore(node: Node, offset: number): number {
  const before = document.createRange();
  before.setStart(text, 0);
  before.setEnd(node, offset);
  return before.toString().length;
}

/** Where a line ends and where the next one begins have as many letters before them. */
function placeAfter(letters: number, isStartOfText: boolean): [Node, number] {
  const walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  let left = letters;
  while (walker.nextNode()) {
    const node = walker.currentNode as Text;
    if (isStartOfText ? left < node.length : left <= node.length) return [node, left];
    left -= node.length;
  }
  return [text, text.childNodes.length];
}

/** For a change that cuts texts apart or joins them, while somebody may be writing there. */
export function keepingSelection(change: () => void): void {
  rememberSelection();
  const held = remembered;
  // An empty line holds no text to find it by, and no change reaches it.
  if (held?.startContainer.nodeType !== Node.TEXT_NODE) return change();
  const { startContainer, startOffset, endContainer, endOffset } = held;
  const from = lettersBefore(startContainer, startOffset);
  const to = held.collapsed ? from : lettersBefore(endContainer, endOffset);
  change();
  // Selecting the same again would end the word that a phone's keyboard is composing.
  const isSame =
    held.startContainer === startContainer &&
    held.startOffset === startOffset &&
    held.endContainer === endContainer &&
    held.endOffset === endOffset;
  if (isSame) return;
  held.setStart(...placeAfter(from, startOffset === 0));
  if (to === from) held.collapse(true);
  else held.setEnd(...placeAfter(to, false));
  if (document.activeElement === text) select(held);
}

function select(range: Range) {
  getSelection()?.removeAllRanges();
  getSelection()?.addRange(range.cloneRange());
}

/** The keyboard has opened: the line that is being written stays above it. */
export function showCaret(): void {
  const range = document.activeElement === text ? selectedRange()?.cloneRange() : null;
  if (!range) return;
  range.collapse(false);
  const { endContainer: node, endOffset } = range;
  // An empty line has no letter to measure by.
  const line = node instanceof Element ? (node.childNodes[endOffset] ?? node.lastChild) : null;
  const { top, bottom } = (line instanceof Element ? line : range).getBoundingClientRect();
  const seen = area.getBoundingClientRect();
  if (bottom > seen.bottom) area.scrollTop += bottom - seen.bottom + 24;
  else if (top < seen.top) area.scrollTop -= seen.top - top + 24;
}
