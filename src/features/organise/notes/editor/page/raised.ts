import { element } from '../../../../../components/study/reader/page/element';
import { keepApart } from './lines';
import { pixels } from './unseen';

/** How many pixels its letters stand above the others in their line. */
function heightOf(part: HTMLElement): number {
  const { verticalAlign, position, top, bottom, fontSize } = part.style;
  const isSmall = fontSize !== '' || part.matches('small');
  if (/^(text-)?top$/.test(verticalAlign)) return isSmall ? 8 : 0;
  const share = verticalAlign.endsWith('%') ? 0.01 : 1;
  if (pixels(verticalAlign)) return pixels(verticalAlign) * share;
  if (position !== 'relative') return 0;
  // Formulas hang their parts on an invisible post.
  const post = part.firstElementChild as HTMLElement | null;
  const postHeight = post && !post.textContent ? pixels(post.style.height) : 0;
  if (!isSmall && !postHeight) return 0;
  return (-pixels(top) || pixels(bottom) || 0) - (postHeight || 0);
}

/** A line between the two halves of what stands in a line of text: it divides them. */
function keepFraction(part: HTMLElement): void {
  const halves = [...part.children] as HTMLElement[];
  const [upper, lower] = halves;
  if (halves.length !== 2 || !upper?.textContent!.trim() || !lower?.textContent!.trim()) return;
  if (!pixels(upper.style.borderBottomWidth) && !pixels(lower.style.borderTopWidth)) return;
  for (const half of halves) {
    half.style.display = 'inline';
    if (!/\S[\s+−-]+\S/.test(half.textContent!)) continue;
    half.prepend('(');
    half.append(')');
  }
  lower.before('/');
  keepApart(part);
}

/** "10" with a small "8" above it is no 108, in whatever way the page has raised it. */
export function keepRaised(copy: DocumentFragment): void {
  for (const part of copy.querySelectorAll<HTMLElement>('span[style*="inline-"]')) {
    keepFraction(part);
  }
  for (const part of copy.querySelectorAll<HTMLElement>('span, small, font')) {
    const height = heightOf(part);
    const isShort = /^\s*\S{1,12}\s*$/.test(part.textContent!);
    if (!isShort || Math.abs(height) < 2 || Math.abs(height) > 24) continue;
    part.replaceWith(element(height > 0 ? 'sup' : 'sub', '', ...part.childNodes));
  }
}
