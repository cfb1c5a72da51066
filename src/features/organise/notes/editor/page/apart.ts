import { element } from '../../../../../components/study/reader/page/element';

// Words that only a page's styles kept apart: "A" beside "Jaipur", a question above its answer. The copy
// still has those styles: laid out once more, it shows what touched. What a page lets people press is
// text as well.

const BLOCKS =
  /^(address|article|aside|blockquote|br|d[dlt]|div|figcaption|figure|footer|h[1-6r]|header|li|main|nav|[ou]l|p|pre|section|table|t[dhr])$/;
const FOLDED = /^(summary|details)$/;
const BUTTON = /^(button|label)$/;

/** "A" into "Jaipur", but no word into its question mark. */
export const runsInto = (before: string, after: string) =>
  /[^\s([{“‘/-]$/.test(before) && /^[^\s)\]}”’?.,;:!%/-]/.test(after);

const RAISED = "sup, sub, [style*='vertical-align: su']";

/** One for all: the browser keeps each in step with every change. */
const range = document.createRange();

/** Where its line ends, or begins. */
function boxOf(text: Text, isEnd: boolean): DOMRect | undefined {
  range.selectNodeContents(text);
  const boxes = [...range.getClientRects()];
  return isEnd ? boxes.pop() : boxes[0];
}

function gapBetween(before: Text, after: Text): 'none' | 'blank' | 'line' {
  const [one, other] = [boxOf(before, true), boxOf(after, false)];
  if (!one || !other) return 'blank';
  const [small, large] = one.height < other.height ? [one, other] : [other, one];
  const middle = (small.top + small.bottom) / 2;
  if (middle < large.top || middle > large.bottom) return 'line';
  // The half beside "2", a power that loses its place: together they would be another figure.
  const isFigure = /\p{N}$/u.test(before.data) && /^\p{N}/u.test(after.data);
  const isOneSize = small.height > 0.9 * large.height;
  if (isFigure && !isOneSize && !after.parentElement!.closest(RAISED)) return 'blank';
  // A large first letter keeps a little away from its word.
  const isFirstLetter = one.height > 1.5 * other.height && /^\p{L}\p{M}*$/u.test(before.data);
  const gap = Math.max(other.left - one.right, one.left - other.right);
  return gap < (isFirstLetter ? 0.2 : 0.1) * large.height ? 'none' : 'blank';
}

/** What ended or began between two texts: a box, which may touch the next, or a cell, which never does. */
type Edge = 'none' | 'box' | 'cell';

const isInLine = ({ display, cssFloat, position }: CSSStyleDeclaration) =>
  /^(inline|contents|)$/.test(display) && /^(none|)$/.test(cssFloat) && position !== 'absolute';

export function keepApart(copy: DocumentFragment): void {
  /** The last words, the button they stood on, what comes behind them in their line, and its edges. */
  let words: Text | undefined;
  let wordsButton: Element | undefined;
  let end: Text | undefined;
  let edge: Edge = 'none';
  /** Made at the end: each would have all laid out anew. */
  const changes: (() => void)[] = [];

  function readText(text: Text, button?: Element) {
    const before = end;
    if (before) end = text;
    if (!text.data.trim()) return;
    if (words && before && (edge !== 'none' || button !== wordsButton)) {
      const gap = gapBetween(words, text);
      // A button within a sentence is a word of it; two are two lines.
      if (gap === 'line' || (button && wordsButton && button !== wordsButton)) {
        changes.push(() => before.after(element('br')));
      } else if ((gap === 'blank' || edge === 'cell') && runsInto(before.data, text.data)) {
        changes.push(() => (before.data += ' '));
      }
    }
    [words, wordsButton, end, edge] = [text, button, text, 'none'];
  }

  function read(within: Node, inner: Edge, button?: Element) {
    for (const part of within.childNodes) {
      if (part instanceof Text) readText(part, button);
      if (!(part instanceof HTMLElement)) continue;
      const { localName: name } = part;
      const style = part.hasAttribute('style') ? part.style : null;
      const isBlock = BLOCKS.test(name) && !button;
      const isBox = inner === 'box' || FOLDED.test(name) || (style && !isInLine(style));
      const passEdge = () => {
        if (isBlock) words = end = undefined;
        else if (inner === 'cell' || button) edge = 'cell';
        else if (isBox && edge === 'none') edge = 'box';
      };
      passEdge();
      const isButton = BUTTON.test(name);
      const [row, inLine] = /^(inline-)?(flex|grid)$/.exec(style?.display ?? '') ?? [];
      const parts = row ? (inLine ? 'box' : 'cell') : 'none';
      read(part, parts, isButton && style?.display !== 'inline' ? part : button);
      passEdge();
      const isText = isButton || FOLDED.test(name) || (button && name === 'div');
      if (isText) changes.push(() => part.replaceWith(...part.childNodes));
    }
  }

  const page = element('div', 'copied', copy);
  document.body.append(page);
  read(page, 'none');
  page.remove();
  for (const change of changes) change();
  copy.append(...page.childNodes);
}
