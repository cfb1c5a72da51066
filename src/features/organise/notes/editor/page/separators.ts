// What separates two neighbouring texts of a copied page: a new line, a space or nothing. Styles alone
// may have kept them apart, and a note drops those. The boxes in which the texts were laid out show it.

/** How strongly an element's edge separates texts. Of several edges between two, the highest counts. */
export const Edge = {
  none: 0,
  /** Part of a sentence that styles may have moved: it needs a clear gap. */
  moved: 1,
  /** A box within a line: it may touch the next one. */
  box: 2,
  /** A cell or column: separate even where it touches the next one. */
  cell: 3,
  /** A block: it has its own lines without our help. */
  block: 4,
};

type Box = Pick<DOMRect, 'top' | 'bottom' | 'left' | 'right' | 'height'>;

export interface LaidOutText {
  words: string;
  /** Missing if the browser doesn't draw the text. */
  box?: Box;
  isInFraction?: boolean;
  /** Code, a key or a highlight: its padding is no gap between words. */
  isChip?: boolean;
}

/**
 * Whether two texts would read as one word without a space: "A" and "Jaipur", "12" and "-5". A word and
 * its question mark, its ending or "'s" belong together, and so do "₹" and a price.
 */
export const wouldMerge = (before: string, after: string): boolean =>
  /[^\s([{“‘₹$€£/-]$/.test(before) && /^(?!'s\b)([^\s)\]}”’?.,;:!%/\p{M}।॥-]|-\d)/u.test(after);

const byHeight = (one: Box, other: Box) =>
  one.height < other.height ? [one, other] : [other, one];

function isOnOneLine(before: Box, after: Box): boolean {
  const [small, large] = byHeight(before, after) as [Box, Box];
  const middle = (small.top + small.bottom) / 2;
  return middle >= large.top && middle <= large.bottom;
}

function hasGap(before: LaidOutText, after: LaidOutText, isSentence: boolean): boolean {
  if (!before.box || !after.box) return true;
  const areFigures = /\p{N}$/u.test(before.words) && /^\p{N}/u.test(after.words);
  // "2 1/2" must not become "21/2".
  if (areFigures && after.isInFraction) return true;
  const gap = Math.max(after.box.left - before.box.right, before.box.left - after.box.right);
  const [small, large] = byHeight(before.box, after.box) as [Box, Box];
  // A drop cap stands a little away from the rest of its word.
  const isInitial =
    /^\p{L}\p{M}*$/u.test(before.words) || (areFigures && before.words.length === 1);
  if (isInitial && before.box.height > 1.5 * after.box.height) return gap >= 0.2 * large.height;
  if (gap < (isSentence ? 0.2 : 0.1) * small.height) return false;
  // In "`Promise`s" only the padding of the code separates the "s".
  return !isSentence || !(before.isChip || after.isChip);
}

export function separatorBetween(
  before: LaidOutText,
  after: LaidOutText,
  edge: number,
): '' | ' ' | '\n' {
  const isSentence = edge === Edge.moved;
  if (before.box && after.box && !isOnOneLine(before.box, after.box)) return isSentence ? '' : '\n';
  const isApart = edge === Edge.cell || hasGap(before, after, isSentence);
  return isApart && wouldMerge(before.words, after.words) ? ' ' : '';
}

/** About a fifth of the letters' height lies below their baseline. */
const baselineOf = ({ bottom, height }: Box) => bottom - 0.2 * height;

/** Whether small letters are raised or lowered beside large ones: "10⁸" must not become "108". */
export function shiftOf(small: Box, large: Box): 'super' | 'sub' | undefined {
  const rise = baselineOf(large) - baselineOf(small);
  if (small.height > 0.9 * large.height || Math.abs(rise) < 0.12 * large.height) return undefined;
  return rise > 0 ? 'super' : 'sub';
}
