import { wouldMerge } from './separators';

// A copied page brings along what nobody saw on it: each formula once more for screen readers, names of
// icons, what is folded away. Only its styles tell, and they don't stay.

const isPoint = (size: string) => /^(0\D*|1px)$/.test(size);
/** Pages push there what only screen readers shall find. */
const isFar = (place: string) => /^-(9{3,}|10{3,})[a-z]/.test(place);
const isCutAway = ({ clip, clipPath }: CSSStyleDeclaration) =>
  /^rect\((\d+px)(, \1){3}\)/.test(clip) || /^inset\((50|100)%/.test(clipPath);

function isShrunk(style: CSSStyleDeclaration): boolean {
  if (!/hidden|clip/.test(style.overflow)) return false;
  // It grows with the room that is left, or holds a picture by its padding: a hairline above holds none.
  const { flexGrow, minWidth, minHeight, paddingTop, paddingBottom } = style;
  const room = [flexGrow, minWidth, minHeight, paddingBottom];
  if (parseFloat(paddingTop) > 9 || room.some((size) => parseFloat(size) > 0)) return false;
  return [style.width, style.height, style.maxWidth, style.maxHeight].some(isPoint);
}

/** Nothing of it was seen, whatever stands in it. */
export function isUnseen({ style, localName }: HTMLElement): boolean {
  if (style.display === 'none' || isFar(style.textIndent)) return true;
  // Such a font draws a picture for each name.
  if (/^"?material (icons|symbols)/i.test(style.fontFamily)) return true;
  if (
    style.position === 'absolute' &&
    (isFar(style.left) || isFar(style.top) || isCutAway(style))
  ) {
    return true;
  }
  // The cells of a table are never narrower than the table has them.
  const isSmall = !/^t[dh]$/.test(localName) && isShrunk(style);
  // What fades or slides in begins without being seen.
  return (style.opacity === '0' || isSmall) && /^(none)?$/.test(style.animationName);
}

/** Some among them may ask to be seen again. */
function dropLetters(within: HTMLElement, hiddenBy: 'visibility' | 'fontSize'): void {
  for (const part of [...within.childNodes]) {
    if (!(part instanceof HTMLElement)) part.remove();
    else if (!part.style[hiddenBy]) dropLetters(part, hiddenBy);
  }
}

/** Without the hidden "/" of a stacked fraction, or the "+" before it, the figure would be another one. */
function keepSign(part: HTMLElement): boolean {
  const terms = [part.previousSibling, part.nextSibling];
  const [before, after] = terms.map((term) => term?.textContent ?? '');
  if (!/^\s*[/⁄+.,:–-]\s*$/.test(part.textContent) || !wouldMerge(before!, after!)) return false;
  // No longer one above the other.
  for (const term of terms) if (term instanceof HTMLElement) term.style.display = 'inline';
  part.replaceWith(part.textContent);
  return true;
}

export function dropUnseen(copy: DocumentFragment): void {
  for (const part of copy.querySelectorAll<HTMLElement>('[style]')) {
    // Empty ones hold the places of others.
    if (part.matches('span:empty')) continue;
    const isGone = isUnseen(part);
    const hasNoSize = isPoint(part.style.fontSize);
    if ((isGone || hasNoSize) && keepSign(part)) continue;
    if (isGone) part.remove();
    else if (part.style.visibility === 'hidden') dropLetters(part, 'visibility');
    else if (hasNoSize) dropLetters(part, 'fontSize');
  }
}
