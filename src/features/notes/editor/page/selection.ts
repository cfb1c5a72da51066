import { area, text } from './page';

/** The last selection that was made in the text. */
let remembered: Range | null = null;

/** What is selected now, if it lies in the text as a whole. */
export function selectedRange(): Range | null {
  const selection = getSelection();
  const range = selection?.rangeCount ? selection.getRangeAt(0) : null;
  return range && text.contains(range.commonAncestorContainer) ? range : null;
}

export function rememberSelection(): void {
  remembered = selectedRange()?.cloneRange() ?? remembered;
}

/** A command goes to the last selection in the text, although the title may have the focus by then. */
export function selectRemembered(): void {
  text.focus({ preventScroll: true });
  if (remembered) {
    getSelection()?.removeAllRanges();
    getSelection()?.addRange(remembered);
  }
}

/** How many letters of the text stand before a place. */
function lettersBefore(node: Node, offset: number): number {
  const before = document.createRange();
  before.setStart(text, 0);
  before.setEnd(node, offset);
  return before.toString().length;
}

function placeAfter(letters: number): [Node, number] {
  const walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  let left = letters;
  while (walker.nextNode()) {
    const node = walker.currentNode as Text;
    if (left <= node.length) return [node, left];
    left -= node.length;
  }
  return [text, text.childNodes.length];
}

/** For a change that cuts texts apart or joins them, while somebody may be writing there. */
export function keepingSelection(change: () => void): void {
  const range = document.activeElement === text ? selectedRange() : null;
  // An empty line holds no text to find it by, and no change reaches it.
  const isInText = range?.startContainer.nodeType === Node.TEXT_NODE;
  if (!range || !isInText) return change();
  const [from, to] = [
    lettersBefore(range.startContainer, range.startOffset),
    lettersBefore(range.endContainer, range.endOffset),
  ];
  change();
  getSelection()?.setBaseAndExtent(...placeAfter(from), ...placeAfter(to));
}

/** The keyboard has opened: the line that is being written stays above it. */
export function showCaret(): void {
  const range = document.activeElement === text ? selectedRange() : null;
  if (!range) return;
  const node = range.endContainer;
  const line = node instanceof Element ? node : range;
  const { top, bottom } = line.getBoundingClientRect();
  const seen = area.getBoundingClientRect();
  if (bottom > seen.bottom) area.scrollTop += bottom - seen.bottom + 24;
  else if (top < seen.top) area.scrollTop -= seen.top - top + 24;
}
