import { element } from '../../../../../components/study/reader/page/element';
import { text } from './page';

// Notes contain colours that were pasted or chosen in the other colour scheme. The note keeps them, but
// the page overrides those that can't be read on it.

const PAGE_COLORS = { dark: '#0a0a0a', light: '#ffffff' };
/** The contrast of the toolbar's palest colour on white. */
const LEAST_CONTRAST = 2.9;
const HIGHLIGHT = '--strong: #000; --accent: #3730a3; --ink: #000; border-radius: 3px; color: #000';

const canvas = element('canvas');
canvas.width = canvas.height = 1;
const brush = canvas.getContext('2d')!;

/** Luminance of a colour on the page, from 0 to 1. The canvas understands every notation. */
function brightness(page: string, color = page): number {
  for (const layer of [page, color]) {
    brush.fillStyle = layer;
    brush.fillRect(0, 0, 1, 1);
  }
  const [red, green, blue] = [...brush.getImageData(0, 0, 1, 1).data].map((part) =>
    part <= 10 ? part / 3295 : ((part / 255 + 0.055) / 1.055) ** 2.4,
  ) as [number, number, number];
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function isReadable(color: string, page: string): boolean {
  const [dark, bright] = [brightness(page), brightness(page, color)].sort((a, b) => a - b);
  return (bright! + 0.05) / (dark! + 0.05) >= LEAST_CONTRAST;
}

const isColor = (value: string) =>
  value !== '' &&
  !/^(inherit|initial|unset|revert|currentcolor|transparent|var|rgba\(.*, 0\)$)/i.test(value);

/** The CSS rules that make text with this `style` attribute readable. */
function rulesFor({ color, backgroundColor: fill }: CSSStyleDeclaration, style: string): string[] {
  const own = `[style="${style.replace(/["\\\n\r\f]/g, (sign) => `\\${sign.charCodeAt(0).toString(16)} `)}"]`;
  const rules: string[] = [];
  for (const [scheme, page] of Object.entries(PAGE_COLORS)) {
    const within = `.${scheme} .text`;
    if (isColor(fill)) {
      // Black can be read on a highlight. White is no highlight but the background of another page.
      const isLight = brightness(page, fill) > 0.18 && brightness(PAGE_COLORS.light, fill) < 0.95;
      rules.push(`${within} ${own} { ${isLight ? HIGHLIGHT : 'background: none !important'} }`);
    }
    if (isColor(color) && !isReadable(color, page)) {
      rules.push(`${within} ${own} { color: var(--ink) !important }`);
    }
  }
  if (isColor(color) && !isReadable(color, PAGE_COLORS.light)) {
    const selectors = [`[style*="background"] ${own}`, `[style*="background"]${own}`];
    rules.push(
      ...selectors.map((selector) => `.text ${selector} { color: var(--ink) !important }`),
    );
  }
  return rules;
}

const sheet = element('style');
document.head.append(sheet);
const seen = new Set<string>();

/** To be called whenever new colours may have arrived. */
export function keepReadable(): void {
  const rules: string[] = [];
  for (const styled of text.querySelectorAll<HTMLElement>(
    '[style*="color"], [style*="background"]',
  )) {
    const style = styled.getAttribute('style')!;
    if (seen.has(style)) continue;
    seen.add(style);
    rules.push(...rulesFor(styled.style, style));
  }
  if (rules.length) sheet.append(rules.join('\n'));
}

const SOON_MS = 200;
let timer: ReturnType<typeof setTimeout> | undefined;
/** For each change of the text: a typed letter brings no colours and must not wait for the check. */
export function keepReadableSoon(): void {
  clearTimeout(timer);
  timer = setTimeout(keepReadable, SOON_MS);
}
