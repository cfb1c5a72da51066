import DOMPurify, { type Config } from 'dompurify';
import { element } from '../../../../../components/study/reader/page/element';
import { separateTexts } from './separateTexts';
import { HIGHLIGHTS, highlightFill, marksToSpans, TEXT_COLORS } from './colors';
import { separateColumns } from './columns';
import { formulasToText } from './formulas';
import { withProtocol } from './links';
import { dropHidden } from './hidden';

/** `annotation` repeats a formula as its source, such as TeX. */
const UNWANTED = ['script', 'style', 'iframe', 'object', 'embed', 'annotation'];
/** Removed from pasted text only. */
const CONTROLS = ['input', 'datalist', 'textarea', 'svg'];

const KEPT_ATTRIBUTES =
  'style href src alt colspan rowspan dir lang start reversed value type'.split(' ');

/** A plain text as HTML, with a `br` for each line feed. */
export const linesToHtml = (plain: string): string =>
  element('div', '', plain).innerHTML.replace(/\n/g, '<br>');

/** Parses HTML, and removes what could run scripts, embed other pages or send forms. */
export function sanitized(html: string, more: Config = {}): DocumentFragment {
  const found = DOMPurify.sanitize(html, {
    FORBID_TAGS: [...UNWANTED, 'form'],
    // FORBID_TAGS alone would keep the content of these elements.
    ADD_FORBID_CONTENTS: UNWANTED,
    // A class could pick up styles of the page.
    FORBID_ATTR: ['class'],
    ADD_ATTR: ['target'],
    // Allows payment and app links. Links that run scripts are removed all the same.
    ALLOW_UNKNOWN_PROTOCOLS: true,
    ...more,
    RETURN_DOM_FRAGMENT: true,
  });
  const copy = found ?? new DocumentFragment();
  for (const link of copy.querySelectorAll('a, area, math, math *')) {
    const address = link.getAttribute('href')?.trim();
    if (!(link instanceof HTMLAnchorElement)) {
      // A tap on a link in a formula or an image map would lead away from the note.
      for (const name of ['href', 'xlink:href']) link.removeAttribute(name);
      // Completed, because a browser that copies the link would drop an address without "https://".
    } else if (address) link.setAttribute('href', withProtocol(address));
  }
  // In code, too, lines end with an element: a paragraph that is made of it would join them otherwise.
  for (const part of copy.querySelectorAll('pre, pre *')) {
    // Between the parts of a table or list there are no lines.
    if (/^(table|t(head|body|foot|r)|[ou]l)$/.test(part.localName)) continue;
    for (const node of [...part.childNodes]) {
      if (!(node instanceof Text) || !node.data.includes('\n')) continue;
      node.replaceWith(document.createRange().createContextualFragment(linesToHtml(node.data)));
    }
  }
  return copy;
}

/** A colour in the browser's own notation, as `style` gives it back. */
const normalized = (color: string) => {
  const probe = element('i');
  probe.style.color = color;
  return probe.style.color;
};
const HIGHLIGHT_FILLS = HIGHLIGHTS.map(([, rgb]) => normalized(highlightFill(rgb)));
const TOOLBAR_TEXT_COLORS = TEXT_COLORS.map(normalized);

/** The styles that a paste keeps: emphasis, alignment, and the toolbar's own colours and sizes. */
const KEPT_STYLES = Object.entries<(value: string) => boolean>({
  'font-weight': (value) => /^(bold|[6-9]00)$/.test(value),
  'font-style': (value) => /^(italic|oblique)/.test(value),
  'text-decoration-line': (value) => /underline|line-through/.test(value),
  'vertical-align': (value) => /^(sub|super)$/.test(value),
  'text-align': (value) => /^(center|right|justify)$/.test(value),
  // Otherwise the answer "b." would become "2."
  'list-style-type': (value) => /^((lower|upper)-|none)/.test(value),
  'white-space': (value) => /^pre-/.test(value),
  'font-size': (value) => /^(x-small|x-large|(-webkit-)?xxx-large)$/.test(value),
  color: (value) => TOOLBAR_TEXT_COLORS.includes(value),
  'background-color': (value) => HIGHLIGHT_FILLS.includes(value),
});

function cleanStyle(part: HTMLElement) {
  const { style } = part;
  // With `pre`, long lines wouldn't wrap on a phone.
  if (style.whiteSpace === 'pre') style.whiteSpace = 'pre-wrap';
  const kept = KEPT_STYLES.flatMap(([name, isKept]) => {
    const value = style.getPropertyValue(name);
    return isKept(value) ? [`${name}: ${value};`] : [];
  });
  // The browser's indent command writes an indented line like this.
  if (part.matches('blockquote') && style.borderStyle === 'none') {
    kept.push('margin: 0 0 0 40px; border: none; padding: 0px;');
  }
  // Some word processors wrap the whole copy in a `b` of normal weight.
  const isFalseBold = part.matches('b, strong') && /^(normal|400)$/.test(style.fontWeight);
  part.removeAttribute('style');
  if (kept.length) part.setAttribute('style', kept.join(' '));
  else if (isFalseBold || part.matches('span, font')) part.replaceWith(...part.childNodes);
}

/**
 * Shows the bullets or numbers that a list's page has hidden to draw its own. Only a numbered list without CSS
 * counters stays as it is: its text contains the numbers.
 */
function restoreNumbers(list: HTMLElement): void {
  const parts = [list, ...(list.children as HTMLCollectionOf<HTMLElement>)];
  const isCounted = parts.some((part) => part.style.counterReset || part.style.counterIncrement);
  if (!isCounted && list.localName === 'ol') return;
  for (const { style } of parts) if (style.listStyleType === 'none') style.listStyleType = '';
}

/** Replaces a select by the option that was visible. Only the plain-text copy says which one it was. */
function replaceSelect(select: HTMLSelectElement, plain: string): void {
  const lines = plain.split('\n').map((line) => line.trim());
  const visible = [...select.options].filter(({ text }) => text && lines.includes(text));
  select.replaceWith(visible.length === 1 ? visible[0]!.text : '');
}

/** The HTML to insert for copied text: safe, without what its page hid, and in the look of the note. */
export function pastedHtml(data: DataTransfer): string {
  // Custom elements become spans. Otherwise only their words would be kept, without the styles that may hide
  // these words.
  const customTags = /<(\/?)(?!annotation-)[a-z]\w*-[\w-]*/gi;
  // Invisible characters: a search wouldn't find a word that contains one.
  const joiners = /[\u2060\ufeff]/g;
  const html = data.getData('text/html').replace(joiners, '').replace(customTags, '<$1span');
  const copy = sanitized(html, {
    FORBID_TAGS: [...UNWANTED, ...CONTROLS, 'form'],
    ADD_FORBID_CONTENTS: [...UNWANTED, ...CONTROLS],
    ALLOWED_ATTR: [...KEPT_ATTRIBUTES, 'aria-hidden', 'display', 'linebreak', 'linethickness'],
    ALLOW_ARIA_ATTR: false,
    ALLOW_DATA_ATTR: false,
  });
  const plain = data.getData('text/plain');
  for (const select of copy.querySelectorAll('select')) replaceSelect(select, plain);
  formulasToText(copy);
  for (const part of copy.querySelectorAll('[aria-hidden], [display]')) {
    for (const name of ['aria-hidden', 'display']) part.removeAttribute(name);
  }
  for (const part of copy.querySelectorAll<HTMLElement>('[style*="mso-text-raise"]')) {
    const drop = parseFloat(part.style.top);
    if (drop) part.style.verticalAlign = drop > 0 ? 'sub' : 'super';
  }
  dropHidden(copy);
  separateColumns(copy, plain);
  separateTexts(copy);
  for (const list of copy.querySelectorAll<HTMLElement>('ul, ol')) restoreNumbers(list);
  for (const image of copy.querySelectorAll('img')) {
    // Other addresses are files on the author's computer.
    if (!/^(https?|data):/i.test(image.src)) image.remove();
  }
  for (const part of copy.querySelectorAll<HTMLElement>('[style], span, font')) cleanStyle(part);
  marksToSpans(copy);
  const isFilled = copy.textContent!.trim() || copy.querySelector('img, hr, audio, video');
  return isFilled ? element('div', '', copy).innerHTML : '';
}
