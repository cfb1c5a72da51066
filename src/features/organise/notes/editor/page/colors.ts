import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';

export const TEXT_COLORS = [
  '#dc2626',
  '#ea580c',
  '#ca8a04',
  '#16a34a',
  '#2563eb',
  '#7c3aed',
  '#db2777',
  '#6b7280',
];

export const HIGHLIGHTS = [
  ['Yellow', '253, 224, 71'],
  ['Green', '134, 239, 172'],
  ['Blue', '147, 197, 253'],
  ['Pink', '249, 168, 212'],
  ['Red', '252, 165, 165'],
  ['Purple', '196, 181, 253'],
  ['Orange', '253, 186, 116'],
  ['Cyan', '103, 232, 249'],
] as const;
export const highlightFill = (rgb: string) => `rgba(${rgb}, 0.8)`;

/** Ends a highlight at the caret. The browser would ignore a fully transparent colour. */
export const NO_FILL = 'rgba(0, 0, 0, 0.004)';

/** Removes `NO_FILL` from a copy that is saved: such fills only serve the text that is typed next. */
export function dropNoFills(copy: HTMLElement): void {
  for (const part of copy.querySelectorAll<HTMLElement>(`[style*="${NO_FILL}"]`)) {
    part.style.backgroundColor = '';
    if (part.matches('span[style=""]')) part.replaceWith(...part.childNodes);
  }
}

/** The browser's commands can remove a highlight from a `span`, but not a `mark`. */
export function marksToSpans(copy: DocumentFragment): void {
  for (const mark of copy.querySelectorAll('mark')) {
    const span = element('span', '', ...mark.childNodes);
    span.style.cssText = mark.style.cssText;
    span.style.backgroundColor ||= highlightFill(HIGHLIGHTS[0][1]);
    mark.replaceWith(span);
  }
}

const COLOR_VARIABLES = ['--text', '--strong', '--muted', '--accent', '--code', '--spoken-text'];

/** The page's own text colours as `style` gives them back. Highlighted text is black. */
function colorsOfPage(): Set<string> {
  const found = new Set(['rgb(0, 0, 0)']);
  for (const scheme of ['dark', 'light']) {
    const probe = element('i', scheme);
    document.body.append(probe);
    const look = getComputedStyle(probe);
    for (const name of COLOR_VARIABLES) {
      probe.style.color = look.getPropertyValue(name).trim();
      found.add(probe.style.color);
    }
    probe.remove();
  }
  return found;
}
let pageColors: Set<string> | null = null;

/** The fonts of the text, its headings and its code in page.css, as the browser writes them. */
const FONTS_OF_PAGE = [
  'font-family: system-ui, Roboto',
  'font-family: "Noto Serif"',
  'font-family: ui-monospace',
  'font-size: 1.7em',
  'font-size: 1.4em',
  'font-size: 1.15em',
  'font-size: 0.9em',
].map((style) => `[style*='${style}']`);
/** What lies behind code there, in both schemes. */
const CODE_FILLS = ['rgb(23, 23, 23)', 'rgb(243, 244, 246)'];

/**
 * When lines are joined or pasted, the browser writes the page's own look into them. Its text colour would be
 * unreadable in the other colour scheme, and a line would keep the letters of the heading that it left.
 */
export function dropLookOfPage(): void {
  pageColors ??= colorsOfPage();
  const inPageFont = FONTS_OF_PAGE.join();
  // Finds colours as the browser writes them, and skips the highlights, of which a note may have many.
  for (const part of text.querySelectorAll<HTMLElement>(
    `[style^="color: "], [style*="; color: "], ${inPageFont}`,
  )) {
    const { style } = part;
    if (pageColors.has(style.color)) style.removeProperty('color');
    if (part.matches(inPageFont)) {
      style.removeProperty('font-family');
      // The toolbar's sizes are words, such as "x-large".
      if (/^\d/.test(style.fontSize)) style.removeProperty('font-size');
      if (style.fontWeight === 'normal') style.removeProperty('font-weight');
      if (CODE_FILLS.includes(style.backgroundColor)) style.removeProperty('background-color');
    }
    if (!part.getAttribute('style')) part.removeAttribute('style');
  }
}
