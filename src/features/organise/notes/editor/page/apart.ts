import { element } from '../../../../../components/study/reader/page/element';
import { isInFraction, spellFractions } from './fractions';

// Words that only a page's styles kept apart: "A" beside "Jaipur", a question above its answer. The copy
// still has those styles: laid out once more, it shows what touched. What a page lets people press is
// text as well.

const BLOCKS =
  /^(address|article|aside|blockquote|br|d[dlt]|div|figcaption|figure|footer|h[1-6r]|header|li|main|nav|[ou]l|p|pre|section|table|t[dhr])$/;
const FOLDED = /^(summary|details)$/;
const BUTTON = /^(button|label)$/;

/**
 * "A" into "Jaipur", "12" into "-5", but no word into its question mark, its ending or "'s", and no "₹"
 * into its price.
 */
export const runsInto = (before: string, after: string) =>
  /[^\s([{“‘₹$€£/-]$/.test(before) && /^(?!'s\b)([^\s)\]}”’?.,;:!%/\p{M}।॥-]|-\d)/u.test(after);

export const isBlock = ({ nodeName }: Node): boolean => BLOCKS.test(nodeName.toLowerCase());

/** Also what is lowered: "H₂O" is one word, even where a page made three columns of it. */
export const isRaised = (part?: Node): boolean =>
  part instanceof HTMLElement &&
  /\b(su[bp]|super)\b/.test(`${part.localName} ${part.style.verticalAlign}`);

/** One for all: the browser keeps each in step with every change. */
const range = document.createRange();

/** No line of the copy is broken: the first box is where a text begins, the last where it ends. */
function boxesOf(text: Text): DOMRect[] {
  range.selectNodeContents(text);
  return [...range.getClientRects()];
}

/**
 * What ended or began between two texts: something that its styles may have moved within the sentence,
 * a box, which may touch the next, or a cell, which never does.
 */
type Edge = 'none' | 'moved' | 'box' | 'cell';

interface Place {
  text: Text;
  box: DOMRect;
}

/** "`Promise`s" */
const CHIP = 'code, kbd, mark';

function gapBetween(one: Place, other: Place, isSentence: boolean): 'none' | 'blank' | 'line' {
  const [before, after] = [one.box, other.box];
  const [small, large] = before.height < after.height ? [before, after] : [after, before];
  const middle = (small.top + small.bottom) / 2;
  if (middle < large.top || middle > large.bottom) return isSentence ? 'none' : 'line';
  const [words, next] = [one.text.data, other.text.data];
  const isFigure = /\p{N}$/u.test(words) && /^\p{N}/u.test(next);
  if (isFigure && isInFraction(other.text)) return 'blank';
  const gap = Math.max(after.left - before.right, before.left - after.right);
  // A large first letter or figure keeps a little away from the rest.
  const isFirst = /^\p{L}\p{M}*$/u.test(words) || (isFigure && words.length === 1);
  if (isFirst && before.height > 1.5 * after.height) {
    return gap < 0.2 * large.height ? 'none' : 'blank';
  }
  // So does a word that is marked within a sentence.
  if (gap < (isSentence ? 0.2 : 0.1) * small.height) return 'none';
  const isChip = () => [one, other].some(({ text }) => text.parentElement!.closest(CHIP));
  return isSentence && isChip() ? 'none' : 'blank';
}

/** About a fifth of its letters' height lies below the line on which they stand. */
const lineOf = ({ bottom, height }: DOMRect) => bottom - 0.2 * height;

/** Smaller letters that a page has moved up or down from what they touch: "10⁸" is no "108". */
function raise(one: Place, other: Place): void {
  const [small, large] = one.box.height < other.box.height ? [one, other] : [other, one];
  const rise = lineOf(large.box) - lineOf(small.box);
  const { height } = large.box;
  if (small.box.height > 0.9 * height || Math.abs(rise) < 0.12 * height) return;
  const moved = small.text.parentElement!.closest<HTMLElement>(
    "[style*='vertical-align'], [style*='position: relative']",
  );
  if (!moved || isRaised(moved) || moved.contains(large.text)) return;
  moved.style.verticalAlign = rise > 0 ? 'super' : 'sub';
}

const isInLine = ({ display, cssFloat, position }: CSSStyleDeclaration) =>
  /^(inline|contents|)$/.test(display) && /^(none|)$/.test(cssFloat) && position !== 'absolute';

/** Many a page sets all of these to nothing first. */
const MOVING =
  /(margin|padding|border)[^;]*: [^;]*[1-9]|position: relative|vertical-align: (?!baseline)/;

export function keepApart(copy: DocumentFragment): void {
  /** The last words, the button they stood on, what comes behind them in their line, and its edges. */
  let words: Text | undefined;
  let wordsBoxes: DOMRect[] | undefined;
  let wordsButton: Element | undefined;
  let end: Text | undefined;
  let edge: Edge = 'none';
  /** Made at the end: each would have all laid out anew. */
  const changes: (() => void)[] = [];

  function readText(text: Text, button?: Element) {
    const before = end;
    if (before) end = text;
    if (!text.data.trim()) return;
    let boxes: DOMRect[] | undefined;
    const touches = before && !/\s$/.test(before.data) && !/^\s/.test(text.data);
    const isApart = edge === 'moved' ? touches : edge !== 'none' || button !== wordsButton;
    if (words && before && isApart) {
      boxes = boxesOf(text);
      const [last, first] = [(wordsBoxes ?? boxesOf(words)).slice(-1)[0], boxes[0]];
      const [one, other] = [last && { text: words, box: last }, first && { text, box: first }];
      const gap = one && other ? gapBetween(one, other, edge === 'moved') : 'blank';
      // A button within a sentence is a word of it; two are two lines.
      if (gap === 'line' || (button && wordsButton && button !== wordsButton)) {
        changes.push(() => before.after(element('br')));
      } else if ((gap === 'blank' || edge === 'cell') && runsInto(before.data, text.data)) {
        changes.push(() => (before.data += ' '));
      } else if (one && other && touches) {
        changes.push(() => raise(one, other));
      }
    }
    wordsBoxes = boxes;
    [words, wordsButton, end, edge] = [text, button, text, 'none'];
  }

  function read(within: Node, inner: Edge, button?: Element) {
    for (const part of within.childNodes) {
      if (part instanceof Text) readText(part, button);
      if (!(part instanceof HTMLElement)) continue;
      const { localName: name } = part;
      const style = part.hasAttribute('style') ? part.style : null;
      const endsLine = isBlock(part) && !button;
      const isBox = inner === 'box' || FOLDED.test(name) || (style && !isInLine(style));
      const isMoved = style && MOVING.test(part.getAttribute('style')!);
      const passEdge = () => {
        if (endsLine) words = end = undefined;
        else if ((inner === 'cell' || button) && !isRaised(part)) edge = 'cell';
        else if (isBox) edge = edge === 'cell' ? edge : 'box';
        else if (isMoved && edge === 'none') edge = 'moved';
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
  spellFractions(page);
  read(page, 'none');
  page.remove();
  for (const change of changes) change();
  copy.append(...page.childNodes);
}
