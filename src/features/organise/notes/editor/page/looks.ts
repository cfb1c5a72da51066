import { element } from '../../../../../components/study/reader/page/element';
import { HIGHLIGHTS, highlightFill, TEXT_COLORS } from './colors';

const asWritten = (color: string) => {
  const probe = element('i');
  probe.style.color = color;
  return probe.style.color;
};
const HIGHLIGHT_FILLS = HIGHLIGHTS.map(([, rgb]) => asWritten(highlightFill(rgb)));
const INKS = TEXT_COLORS.map(asWritten);

/** What stays of a copied look: emphasis, lines, and what the toolbar itself has given. */
const KEPT: Record<string, (value: string) => boolean> = {
  'font-weight': (value) => /^(bold|[6-9]00)$/.test(value),
  'font-style': (value) => /^(italic|oblique)/.test(value),
  'text-decoration-line': (value) => /underline|line-through/.test(value),
  'vertical-align': (value) => /^(sub|super)$/.test(value),
  'text-align': (value) => /^(center|right|justify)$/.test(value),
  // "Option b" must not become the second of some figures.
  'list-style-type': (value) => /^(lower|upper)-/.test(value),
  'white-space': (value) => /^pre-/.test(value),
  'font-size': (value) => /^(x-small|x-large|(-webkit-)?xxx-large)$/.test(value),
  color: (value) => INKS.includes(value),
  'background-color': (value) => HIGHLIGHT_FILLS.includes(value),
};

export function keepEmphasis(part: HTMLElement): void {
  const { style } = part;
  // Lines as long as those of a computer's screen.
  if (style.whiteSpace === 'pre') style.whiteSpace = 'pre-wrap';
  const kept = Object.entries(KEPT).flatMap(([name, isKept]) => {
    const value = style.getPropertyValue(name);
    return isKept(value) ? [`${name}: ${value};`] : [];
  });
  // An indented line, as the browser writes it.
  if (part.matches('blockquote') && style.borderStyle === 'none') {
    kept.push('margin: 0 0 0 40px; border: none; padding: 0px;');
  }
  // Some word processors put all that is copied into a bold element that isn't bold.
  const isFalse = part.matches('b, strong') && /^(normal|400)$/.test(style.fontWeight);
  part.removeAttribute('style');
  if (kept.length) part.setAttribute('style', kept.join(' '));
  else if (isFalse || part.matches('span, font')) part.replaceWith(...part.childNodes);
}
