import { element } from '../../../../../components/study/reader/page/element';
import { isInFraction, spellFractions } from './fractions';

// Words that only a page's styles kept apart: "A" beside "Jaipur", a question above its answer. The copy
// still has those styles: laid out once more, it shows what touched. What a page lets people press is
// text as well.

const BLOCKS =
  /^(address|article|aside|blockquote|br|d[dlt]|div|figcaption|figure|footer|h[1-6r]|header|li|main|nav|[ou]l|p|pre|section|table|t[dhr])$/;
const FOLDED = /^(summary|details)$/;
const BUTTON = /^(button|label)$/;

/** "A" into "Jaipur", "12" into "-5", but no word into its question mark, and no "₹" into its price. */
export const runsInto = (before: string, after: string) =>
  /[^\s([{“‘₹$€£/-]$/.test(before) && /^([^\s)\]}”’?.,;:!%/-]|-\d)/.test(after);

export const isBlock = ({ nodeName }: Node): boolean => BLOCKS.test(nodeName.toLowerCase());

/** One for all: the browser keeps each in step with every change. */
const range = document.createRange();

/** Where its line ends, or begins. */
function boxOf(text: Text, isEnd: boolean): DOMRect | undefined {
  range.selectNodeContents(text);
  const boxes = [...range.getClientRects()];
  return isEnd ? boxes.pop() : boxes[0];
}

type Gap = 'none' | 'blank' | 'line';

function gapBetween(before: Text, after: Text, isSentence: boolean): Gap {
  const [one, other] = [boxOf(before, true), boxOf(after, false)];
  if (!one || !other) return isSentence ? 'none' : 'blank';
  const [small, large] = one.height < other.height ? [one, other] : [other, one];
  const middle = (small.top + small.bottom) / 2;
  if (middle < large.top || middle > large.bottom) return isSentence ? 'none' : 'line';
  if (/\p{N}$/u.test(before.data) && isInFraction(after)) return 'blank';
  const gap = Math.max(other.left - one.right, one.left - other.right);
  // A large first letter or figure keeps a little away from the rest.
  const isFirst =
    one.height > 1.5 * other.height &&
    (/^\p{L}\p{M}*$/u.test(before.data) ||
      (/^\p{N}$/u.test(before.data) && /^\p{N}/u.test(after.data)));
  if (isFirst) return gap < 0.2 * large.height ? 'none' : 'blank';
  if (isSentence && [before, after].some((text) => text.parentElement!.closest(CHIP)))
    return 'none';
  // A word that is marked within a sentence has a little room as well.
  return gap < (isSentence ? 0.2 : 0.1) * small.height ? 'none' : 'blank';
}

/** "`Promise`s" */
const CHIP = 'code, kbd, mark';

const MOVED = "[style*='vertical-align'], [style*='position: relative']";

/** About a fifth of its letters' height lies below the line on which they stand. */
const lineOf = ({ bottom, height }: DOMRect) => bottom - 0.2 * height;

/** What makes "10⁸" of "108": smaller letters that a page moves up or down from what they touch. */
function movedFrom(before: Text, after: Text): [HTMLElement, 'super' | 'sub'] | undefined {
  const [one, other] = [boxOf(before, true), boxOf(after, false)];
  if (!one || !other) return undefined;
  const [small, large, letters, rest] =
    one.height < other.height ? [one, other, before, after] : [other, one, after, before];
  const rise = lineOf(large) - lineOf(small);
  if (small.height > 0.9 * large.height || Math.abs(rise) < 0.12 * large.height) return undefined;
  const moved = letters.parentElement!.closest<HTMLElement>(MOVED);
  return moved && !moved.contains(rest) ? [moved, rise > 0 ? 'super' : 'sub'] : undefined;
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
    const isSentence = edge === 'none' && button === wordsButton;
    const touches = before && !/\s$/.test(before.data) && !/^\s/.test(text.data);
    if (words && before && (touches || !isSentence)) {
      const gap = gapBetween(words, text, isSentence);
      // A button within a sentence is a word of it; two are two lines.
      if (gap === 'line' || (button && wordsButton && button !== wordsButton)) {
        changes.push(() => before.after(element('br')));
      } else if ((gap === 'blank' || edge === 'cell') && runsInto(before.data, text.data)) {
        changes.push(() => (before.data += ' '));
      } else if (touches) {
        const [moved, place] = movedFrom(words, text) ?? [];
        if (moved) changes.push(() => (moved.style.verticalAlign = place!));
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
      const endsLine = isBlock(part) && !button;
      const isBox = inner === 'box' || FOLDED.test(name) || (style && !isInLine(style));
      const passEdge = () => {
        if (endsLine) words = end = undefined;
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
  spellFractions(page);
  read(page, 'none');
  page.remove();
  for (const change of changes) change();
  copy.append(...page.childNodes);
}
