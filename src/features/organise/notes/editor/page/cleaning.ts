import DOMPurify, { type Config } from 'dompurify';
import { element } from '../../../../../components/study/reader/page/element';
import { HIGHLIGHTS, highlightFill, TEXT_COLORS } from './colors';
import { wholeAddress } from './links';

const UNWANTED = ['script', 'style', 'iframe', 'object', 'embed'];
/** Of a page that was copied. */
const CONTROLS = ['button', 'input', 'select', 'textarea', 'svg'];

const clean = (html: string, more: Config = {}): DocumentFragment =>
  DOMPurify.sanitize(html, {
    FORBID_TAGS: [...UNWANTED, 'form'],
    // Otherwise what stands in them would stay.
    ADD_FORBID_CONTENTS: UNWANTED,
    // The page's own styles are bound to classes.
    FORBID_ATTR: ['class'],
    ADD_ATTR: ['target'],
    // Payment and app links; those that run scripts are still taken out.
    ALLOW_UNKNOWN_PROTOCOLS: true,
    ...more,
    RETURN_DOM_FRAGMENT: true,
  }) ?? new DocumentFragment();

/** A stored text without what could run or load something in the page. */
export const cleaned = (html: string): DocumentFragment => clean(html);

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
  'white-space': (value) => /^pre-/.test(value),
  'font-size': (value) => /^(x-small|x-large|(-webkit-)?xxx-large)$/.test(value),
  color: (value) => INKS.includes(value),
  'background-color': (value) => HIGHLIGHT_FILLS.includes(value),
};

function keepEmphasis(part: HTMLElement) {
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

/** Copied text: it takes the look of the note, and is as clean as a stored one. */
export function pasted(html: string): string {
  const copy = clean(html, {
    FORBID_TAGS: [...UNWANTED, ...CONTROLS, 'form'],
    ADD_FORBID_CONTENTS: [...UNWANTED, ...CONTROLS],
    ALLOWED_ATTR: ['style', 'href', 'src', 'alt', 'colspan', 'rowspan', 'start', 'dir', 'lang'],
    ALLOW_ARIA_ATTR: false,
    ALLOW_DATA_ATTR: false,
  });
  for (const part of copy.querySelectorAll('*')) {
    if (!(part instanceof HTMLElement)) continue;
    if (part instanceof HTMLAnchorElement && part.hasAttribute('href')) {
      part.setAttribute('href', wholeAddress(part.getAttribute('href')!.trim()));
    }
    // A picture on the computer of who wrote it.
    if (part instanceof HTMLImageElement && !/^(https?|data):/i.test(part.src)) part.remove();
    else keepEmphasis(part);
  }
  return element('div', '', copy).innerHTML;
}
