import { element } from '../../../../../components/study/reader/page/element';
import { fractionsToText, isInFraction } from './fractions';
import { Edge, separatorBetween, shiftOf } from './separators';

// Styles alone separate some words of a copied page: "A" beside "Jaipur", a question above its answer.
// The note drops those styles. So the copy is laid out with them once more, measured, and gets spaces
// and line breaks instead.

const BLOCKS =
  /^(address|article|aside|blockquote|br|d[dlt]|div|figcaption|figure|footer|h[1-6r]|header|li|main|nav|[ou]l|p|pre|section|table|t[dhr])$/;
const FOLDED = /^(summary|details)$/;
const BUTTON = /^(button|label)$/;
const isChip = (text: Text) => text.parentElement!.closest('code, kbd, mark') !== null;

export const isBlock = ({ nodeName }: Node): boolean => BLOCKS.test(nodeName.toLowerCase());
export const blockAround = (part: Node): Element =>
  isBlock(part) ? (part as Element) : blockAround(part.parentNode!);

/** Raised or lowered text: "H₂O" is one word, even if its page lays it out as three columns. */
export const isShifted = (part?: Node): boolean =>
  part instanceof HTMLElement &&
  /\b(su[bp]|super)\b/.test(`${part.localName} ${part.style.verticalAlign}`);

const isInLine = ({ display, cssFloat, position }: CSSStyleDeclaration) =>
  /^(inline|contents|)$/.test(display) && /^(none|)$/.test(cssFloat) && position !== 'absolute';

/** Styles that can move a text. Zero doesn't count: many pages reset these properties on every element. */
const MOVING =
  /(margin|padding|border)[^;]*: [^;]*[1-9]|position: relative|vertical-align: (?!baseline)/;

/** A text node with words. */
interface Piece {
  text: Text;
  before?: Piece;
  /** The last text node before the next piece: `text` itself, or a blank one after it. */
  end: Text;
  /** The strongest `Edge` between the previous piece and this one. */
  edge: number;
  button?: Element;
  /** Measured when first needed. */
  boxes?: DOMRect[];
}

/** The edge at an element's start and end; `least` is the one that its parent gives to all its children. */
function edgeOf(part: HTMLElement, least: number, button?: Element): number {
  if (isBlock(part) && !button) return Edge.block;
  if ((least === Edge.cell || button) && !isShifted(part)) return Edge.cell;
  const style = part.getAttribute('style');
  const isBox = FOLDED.test(part.localName) || (style !== null && !isInLine(part.style));
  if (least === Edge.box || isBox) return Edge.box;
  return style && MOVING.test(style) ? Edge.moved : Edge.none;
}

/** The edge that the children of a row have at least. */
function edgeOfChildren(display: string): number {
  if (/^(flex|grid)$/.test(display)) return Edge.cell;
  return /^inline-(flex|grid)$/.test(display) ? Edge.box : Edge.none;
}

/**
 * All pieces in document order. Each button, label or fold follows the pieces inside it: a note replaces the
 * element by its content.
 */
function listPieces(page: Element): (Piece | HTMLElement)[] {
  const found: (Piece | HTMLElement)[] = [];
  let last: Piece | undefined;
  let edge = Edge.block;

  function addText(text: Text, button?: Element) {
    if (text.data.trim()) {
      if (edge === Edge.none && button !== last?.button) edge = Edge.box;
      last = { text, before: last, end: text, edge, button };
      found.push(last);
      edge = Edge.none;
    } else if (last) last.end = text;
  }

  function addChildren(parent: Node, least: number, button?: Element) {
    for (const part of parent.childNodes) {
      if (part instanceof Text) addText(part, button);
      if (!(part instanceof HTMLElement)) continue;
      const { localName: name, style } = part;
      const isButton = BUTTON.test(name);
      const ownEdge = edgeOf(part, least, button);
      edge = Math.max(edge, ownEdge);
      const isInSentence = style.display === 'inline';
      addChildren(part, edgeOfChildren(style.display), isButton && !isInSentence ? part : button);
      edge = Math.max(edge, ownEdge);
      if (isButton || FOLDED.test(name) || (button && name === 'div')) found.push(part);
    }
  }

  addChildren(page, Edge.none);
  return found;
}

/** One range for all texts: the browser updates every range at each change of the page. */
const range = document.createRange();

function boxesOf(piece: Piece): DOMRect[] {
  if (!piece.boxes) {
    range.selectNodeContents(piece.text);
    piece.boxes = [...range.getClientRects()];
  }
  return piece.boxes;
}

/** Keeps a text raised or lowered if its page did that with styles that a note drops. */
function keepShift(small: Text, large: Text, shift: 'super' | 'sub'): void {
  const moved = small.parentElement!.closest<HTMLElement>(
    "[style*='vertical-align'], [style*='position: relative']",
  );
  if (moved && !isShifted(moved) && !moved.contains(large)) moved.style.verticalAlign = shift;
}

/** The change that separates a piece from the previous one, or keeps one of the two raised or lowered. */
function separate(after: Piece): (() => void) | undefined {
  const { before, edge } = after;
  if (!before || edge === Edge.none || edge === Edge.block) return undefined;
  const isTouching = !/\s$/.test(before.end.data) && !/^\s/.test(after.text.data);
  if (edge === Edge.moved && !isTouching) return undefined;

  const addLine = () => before.end.after(element('br'));
  // Two buttons become two lines; a single button may be a word of a sentence.
  if (before.button && after.button && before.button !== after.button) return addLine;
  // Lines of the copy don't wrap: a text begins in its first box and ends in its last.
  const [one, other] = [boxesOf(before).slice(-1)[0], boxesOf(after)[0]];
  const separator = separatorBetween(
    { words: before.end.data, box: one, isChip: isChip(before.text) },
    {
      words: after.text.data,
      box: other,
      isChip: isChip(after.text),
      // A getter, because it reads the whole text of a box that may be long.
      get isInFraction() {
        return isInFraction(after.text);
      },
    },
    edge,
  );
  if (separator === '\n') return addLine;
  if (separator === ' ') return () => (before.end.data += ' ');
  if (!one || !other || !isTouching) return undefined;
  const isFirstSmall = one.height < other.height;
  const shift = isFirstSmall ? shiftOf(one, other) : shiftOf(other, one);
  const [small, large] = isFirstSmall ? [before, after] : [after, before];
  return shift && (() => keepShift(small.text, large.text, shift));
}

export function separateTexts(copy: DocumentFragment): void {
  const page = element('div', 'copied', copy);
  document.body.append(page);
  fractionsToText(page);
  // Measure everything before the first change: each change would cost another layout.
  const changes = listPieces(page).map((found) =>
    found instanceof HTMLElement ? () => found.replaceWith(...found.childNodes) : separate(found),
  );
  page.remove();
  for (const change of changes) change?.();
  copy.append(...page.childNodes);
}
