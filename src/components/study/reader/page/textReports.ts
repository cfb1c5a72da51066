import { post, start } from './page';
import { content } from './studyText';

const SETTLED_MS = 650;

let isHighlighting = start.hlMode;
export const setHighlightMode = (on: boolean): void => void (isHighlighting = on);

/** Posts what the reader selects in the text, and which highlight they tap. */
export function listenToText(): void {
  let settling: ReturnType<typeof setTimeout>;
  /** While Shift or the mouse's button is held, the selection isn't finished. */
  let hasShift = false;
  let hasMouseDown = false;
  const settle = () => {
    clearTimeout(settling);
    const end = () => (hasShift || hasMouseDown ? settle() : reportSelection());
    settling = setTimeout(end, SETTLED_MS);
  };
  const watchShift = ({ shiftKey }: KeyboardEvent) => void (hasShift = shiftKey);
  const watchMouse = ({ pointerType, buttons }: PointerEvent) =>
    void (hasMouseDown = pointerType === 'mouse' && buttons === 1);
  document.addEventListener('selectionchange', settle);
  document.addEventListener('keydown', watchShift);
  document.addEventListener('keyup', watchShift);
  // Also when it moves: the frame may not hear that the button was let go outside.
  for (const type of ['pointerdown', 'pointermove', 'pointerup'] as const)
    document.addEventListener(type, watchMouse);
  addEventListener('blur', () => (hasShift = false));
  content.addEventListener('click', ({ target }) => {
    const id = (target as Element).closest('mark')?.dataset.highlight;
    if (id && getSelection()?.isCollapsed) post({ type: 'tapHighlight', id });
  });
}

function reportSelection(): void {
  const selection = getSelection();
  if (!start.canHl || !isHighlighting || !selection?.rangeCount) return;
  const range = selection.getRangeAt(0);
  const from = positionOf(range.startContainer, range.startOffset);
  // "Select all" serves to copy the page.
  if (from === 0 && !content.contains(range.endContainer)) return;
  const end = positionOf(range.endContainer, range.endOffset);
  const text = start.text.slice(from, end);
  if (!text.trim()) return;
  post({ type: 'select', text, start: from, end });
  // The selection would cover the new highlight.
  selection.removeAllRanges();
}

/**
 * The page contains every character of the text, so a position is the length of what precedes it. Outside, it is that
 * of the text's nearer end: a finger easily leaves the last line.
 */
function positionOf(node: Node, offset: number): number {
  const before = document.createRange();
  before.setStart(content, 0);
  before.setEnd(node, offset);
  return Math.min(before.toString().length, start.text.length);
}
