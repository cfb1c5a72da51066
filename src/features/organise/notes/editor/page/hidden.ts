import { wouldMerge } from './separators';

// A copied page contains text that its styles hide: formulas repeated for screen readers, names of
// icons, collapsed sections. The note drops those styles, so the hidden text must go first.

const isTiny = (size: string) => /^(0\D*|1px)$/.test(size);
/** Pages move text for screen readers this far away. */
const isOffscreen = (distance: string) => /^-(9{3,}|10{3,})[a-z]/.test(distance);
const isClipped = ({ clip, clipPath }: CSSStyleDeclaration) =>
  /^rect\((\d+px)(, \1){3}\)/.test(clip) || /^inset\((50|100)%/.test(clipPath);

function isCollapsed(style: CSSStyleDeclaration): boolean {
  if (!/hidden|clip/.test(style.overflow)) return false;
  // A box of size 0 is visible if it can grow, or if its padding makes room for a picture. A few pixels of
  // padding at the top make none.
  const { flexGrow, minWidth, minHeight, paddingTop, paddingBottom } = style;
  const room = [flexGrow, minWidth, minHeight, paddingBottom];
  if (parseFloat(paddingTop) > 9 || room.some((size) => parseFloat(size) > 0)) return false;
  return [style.width, style.height, style.maxWidth, style.maxHeight].some(isTiny);
}

/** Whether an element was hidden with all that it contains. */
export function isHidden({ style, localName }: HTMLElement): boolean {
  if (style.display === 'none' || isOffscreen(style.textIndent)) return true;
  // An icon font draws a picture in place of each name.
  if (/^"?material (icons|symbols)/i.test(style.fontFamily)) return true;
  if (
    style.position === 'absolute' &&
    (isOffscreen(style.left) || isOffscreen(style.top) || isClipped(style))
  ) {
    return true;
  }
  // A table cell is as wide as its table makes it, whatever its own styles say.
  const isSmall = !/^t[dh]$/.test(localName) && isCollapsed(style);
  // An element that fades or slides in starts out hidden.
  return (style.opacity === '0' || isSmall) && /^(none)?$/.test(style.animationName);
}

/** Removes hidden text, but not the elements within that have a visible style of their own. */
function dropHiddenText(within: HTMLElement, hiddenBy: 'visibility' | 'fontSize'): void {
  for (const part of [...within.childNodes]) {
    if (!(part instanceof HTMLElement)) part.remove();
    else if (!part.style[hiddenBy]) dropHiddenText(part, hiddenBy);
  }
}

/** Keeps a hidden sign that separates two texts: "1/2" must not become "12". Returns whether it kept one. */
function keepSign(part: HTMLElement): boolean {
  const terms = [part.previousSibling, part.nextSibling];
  const [before, after] = terms.map((term) => term?.textContent ?? '');
  if (!/^\s*[/⁄+.,:–-]\s*$/.test(part.textContent) || !wouldMerge(before!, after!)) return false;
  // With the sign between them, the terms stand side by side.
  for (const term of terms) if (term instanceof HTMLElement) term.style.display = 'inline';
  part.replaceWith(part.textContent);
  return true;
}

export function dropHidden(copy: DocumentFragment): void {
  for (const part of copy.querySelectorAll<HTMLElement>('[style]')) {
    // An empty span may be a spacer, and the gaps beside it are still to be measured.
    if (part.matches('span:empty')) continue;
    const isGone = isHidden(part);
    const hasNoSize = isTiny(part.style.fontSize);
    if ((isGone || hasNoSize) && keepSign(part)) continue;
    if (isGone) part.remove();
    else if (part.style.visibility === 'hidden') dropHiddenText(part, 'visibility');
    else if (hasNoSize) dropHiddenText(part, 'fontSize');
  }
}
