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
  // On a busy phone, `selectionchange` may come only after the next tap.
  if (document.activeElement === text) rememberSelection();
  text.focus({ preventScroll: true });
  // Setting the same caret again would drop the format that was just chosen for the next letters.
  if (remembered && !isSameRange(remembered, selectedRange())) select(remembered);
}

const lettersIn = (words: string): number => words.replace(/\s/g, '').length;

interface Place {
  letters: number;
  /** The blanks since the last letter: a command removes those that aren't shown, and may turn line feeds into `br`. */
  blanks: number;
  /** The start of a text node is not the end of the one before. */
  isStart: boolean;
}

function placeOf(node: Node, offset: number): Place {
  const range = document.createRange();
  range.setStart(text, 0);
  range.setEnd(node, offset);
  const before = range.toString();
  const isBeforeLetter = node.textContent!.charAt(offset).trim() !== '';
  const blanks = isBeforeLetter ? Infinity : before.length - before.trimEnd().length;
  return { letters: lettersIn(before), blanks, isStart: offset === 0 };
}

function positionOf({ letters, blanks, isStart }: Place): [Node, number] {
  const walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    const { data } = walker.currentNode as Text;
    const own = lettersIn(data);
    if (own < letters) {
      letters -= own;
      continue;
    }
    for (let at = 0; at <= data.length; at++) {
      const isLetter = data.charAt(at).trim() !== '';
      const isPlace = isLetter || (!blanks && !(isStart && at === data.length));
      if (!letters && isPlace) return [walker.currentNode, at];
      if (isLetter) letters--;
      else if (!letters && at < data.length) blanks--;
    }
  }
  return [text, text.childNodes.length];
}

type Ends = Pick<Range, 'startContainer' | 'startOffset' | 'endContainer' | 'endOffset'>;

export const isSameRange = (one: Ends | null, other: Ends | null): boolean =>
  one?.startContainer === other?.startContainer &&
  one?.startOffset === other?.startOffset &&
  one?.endContainer === other?.endContainer &&
  one?.endOffset === other?.endOffset;

/** Runs a change that splits, joins or moves text nodes, and keeps the selection where it is. */
export function keepingSelection(change: () => void): void {
  rememberSelection();
  const held = remembered;
  // In an empty line there are no characters to count, and the change leaves such a line as it is.
  if (held?.startContainer.nodeType !== Node.TEXT_NODE) return change();
  const { startContainer, startOffset, endContainer, endOffset } = held;
  const from = placeOf(startContainer, startOffset);
  const to = held.collapsed ? null : placeOf(endContainer, endOffset);
  change();
  const isKept =
    isSameRange(held, { startContainer, startOffset, endContainer, endOffset }) &&
    // The browser may have moved the first part of the text node into a new one.
    placeOf(startContainer, startOffset).letters === from.letters;
  if (!isKept) {
    held.setStart(...positionOf(from));
    if (to) held.setEnd(...positionOf(to));
    else held.collapse(true);
  }
  // Setting the same selection again would end the word that a phone's keyboard is composing.
  if (document.activeElement === text && !isSameRange(held, selectedRange())) select(held);
}

export function select(range: Range): void {
  getSelection()?.removeAllRanges();
  getSelection()?.addRange(range.cloneRange());
}

// A triple click also selects the line's end: the next letter would join the lines, or delete a table below.
text.addEventListener('click', ({ detail }) => {
  const range = selectedRange();
  if (detail < 3 || !range || !String(getSelection()).endsWith('\n')) return;
  // Dragged upwards, a selection would grow at its start.
  select(range);
  getSelection()!.modify('extend', 'backward', 'character');
});

/** Scrolls the line that is being written into view, for example once the keyboard has opened. */
export function showCaret(): void {
  const range = document.activeElement === text ? selectedRange()?.cloneRange() : null;
  if (!range) return;
  range.collapse(false);
  const { endContainer: node, endOffset } = range;
  // A caret in an empty line has no box: the line itself is measured.
  const line = node instanceof Element ? (node.childNodes[endOffset] ?? node.lastChild) : null;
  const { top, bottom, height } = (line instanceof Element ? line : range).getBoundingClientRect();
  // Between an element and a text, a caret has no box either.
  if (!height) return;
  const visible = area.getBoundingClientRect();
  if (bottom > visible.bottom) area.scrollTop += bottom - visible.bottom + 24;
  else if (top < visible.top) area.scrollTop -= visible.top - top + 24;
}
