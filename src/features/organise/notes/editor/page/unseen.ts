// A copied page brings along what nobody saw on it: each formula once more for screen readers, names of
// icons, what is folded away. Only its styles tell, and they don't stay.

/** A text takes the room that it needs, whatever size its style asks for. */
const TEXTS =
  'a, abbr, b, code, em, font, i, label, mark, s, small, span, strong, sub, sup, td, th, u';
/** About as many as it is on the screen. */
export function pixels(size: string): number {
  const unit = size.endsWith('px') ? 1 : size.endsWith('pt') ? 4 / 3 : 16;
  return parseFloat(size) * unit;
}
const isNothing = (size: string) => pixels(size) <= 1;
/** Old pages push there what only screen readers shall find. */
const isFar = (place: string) => !place.endsWith('%') && pixels(place) <= -900;

const isPlacedFreely = (style: CSSStyleDeclaration) => /^(absolute|fixed)$/.test(style.position);

function isBox(part: HTMLElement): boolean {
  const { style } = part;
  if (isPlacedFreely(style) || /^(left|right)$/.test(style.cssFloat)) return true;
  return style.display
    ? !/^(inline|contents|table-cell)$/.test(style.display)
    : !part.matches(TEXTS);
}

/** Too small for a letter, and nothing shows beyond its edges. */
function isShrunk(part: HTMLElement): boolean {
  const { style } = part;
  if (!/hidden|clip|auto|scroll/.test(style.overflowX + style.overflowY)) return false;
  // It grows with the room that is left.
  if (!isBox(part) || parseFloat(style.flexGrow) > 0) return false;
  const isPoint = (sizes: string[], room: string[]) =>
    sizes.some(isNothing) && room.every((size) => !size || isNothing(size));
  const { width, maxWidth, minWidth, height, maxHeight, minHeight } = style;
  return (
    isPoint([width, maxWidth], [minWidth, style.paddingLeft, style.paddingRight]) ||
    isPoint([height, maxHeight], [minHeight, style.paddingTop, style.paddingBottom])
  );
}

function isClipped(style: CSSStyleDeclaration): boolean {
  if (isPlacedFreely(style)) {
    const edges = style.clip.match(/auto|-?[\d.]+/g)?.map(parseFloat) ?? [];
    const [top, right, bottom, left] = edges as [number, number, number, number];
    if (right - left <= 1 || bottom - top <= 1) return true;
  }
  const { clipPath } = style;
  if (/^(circle\(0(px|%|\)| )|polygon\(([^,]+)(, \3)*\))/.test(clipPath)) return true;
  const inset = /^inset\(([^r)]+)/.exec(clipPath)?.[1]!.trim().split(/\s+/) ?? [];
  const [top = 0, right = top, bottom = top, left = right] = inset.map((cut) =>
    cut.endsWith('%') ? parseFloat(cut) : 0,
  );
  return top + bottom >= 99 || left + right >= 99;
}

function isFarAway(part: HTMLElement): boolean {
  const { position, left, right, top, bottom, textIndent, width } = part.style;
  if (isFar(textIndent) && isBox(part)) return true;
  // A row of pictures that are looked at one by one is as wide as it is moved.
  if (!/^(absolute|fixed|relative)$/.test(position) || /^\d{3}/.test(width)) return false;
  return [left, right, top, bottom].some(isFar);
}

/** Nothing of it was seen, whatever stands in it. */
export function isUnseen(part: HTMLElement): boolean {
  const { style } = part;
  if (style.display ? style.display === 'none' : part.hidden) return true;
  if (isFarAway(part)) return true;
  // What fades or slides in begins without being seen.
  if (style.animationName && style.animationName !== 'none') return false;
  return parseFloat(style.opacity) < 0.05 || isClipped(style) || isShrunk(part);
}

/** An icon's name, which its font draws as a picture. */
const isIcon = (font: string) => /^["']?[^,]*(icons?\b|material symbols)/i.test(font);

export function dropUnseen(within: Node, isInvisible = false, isTiny = false): void {
  for (const part of [...within.childNodes]) {
    if (!(part instanceof HTMLElement)) {
      if (isInvisible || isTiny) part.remove();
    } else if (!part.hasChildNodes() && !part.matches('img')) {
      // By its size others may be placed.
    } else if (isUnseen(part) || isIcon(part.style.fontFamily)) {
      part.remove();
    } else {
      const { visibility, fontSize } = part.style;
      const isHidden = visibility ? /hidden|collapse/.test(visibility) : isInvisible;
      // A share of nothing is nothing.
      const hasSize = fontSize !== '' && !(isTiny && /\dem$|%$|er$/.test(fontSize));
      if (isHidden && part instanceof HTMLImageElement) part.remove();
      else dropUnseen(part, isHidden, hasSize ? isNothing(fontSize) : isTiny);
    }
  }
}
