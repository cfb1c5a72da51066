import DOMPurify, { type Config } from 'dompurify';
import { element } from '../../../../../components/study/reader/page/element';
import { separateTexts } from './apart';
import { HIGHLIGHTS, highlightFill, spanMarks, TEXT_COLORS } from './colors';
import { keepColumns } from './columns';
import { spellFormulas } from './formulas';
import { wholeAddress } from './links';
import { dropUnseen } from './unseen';

/** The last is a formula once more, in the words of who typed it. */
const UNWANTED = ['script', 'style', 'iframe', 'object', 'embed', 'annotation'];
/** Of a page that was copied. */
const CONTROLS = ['input', 'datalist', 'textarea', 'svg'];

const KEPT = 'style href src alt colspan rowspan dir lang start reversed value type'.split(' ');

/** A stored text without what could run or load something in the page. */
export function cleaned(html: string, more: Config = {}): DocumentFragment {
  const found = DOMPurify.sanitize(html, {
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
  });
  const copy = found ?? new DocumentFragment();
  for (const link of copy.querySelectorAll('a, area, math, math *')) {
    const address = link.getAttribute('href')?.trim();
    if (!(link instanceof HTMLAnchorElement)) {
      // At a tap the browser follows those in drawings and on pictures, away from the note.
      for (const name of ['href', 'xlink:href']) link.removeAttribute(name);
      // A copy of the browser's has no address that lacks its "https://".
    } else if (address) link.setAttribute('href', wholeAddress(address));
  }
  return copy;
}

const asWritten = (color: string) => {
  const probe = element('i');
  probe.style.color = color;
  return probe.style.color;
};
const HIGHLIGHT_FILLS = HIGHLIGHTS.map(([, rgb]) => asWritten(highlightFill(rgb)));
const INKS = TEXT_COLORS.map(asWritten);

/** What stays of a copied look: emphasis, lines, and what the toolbar itself has given. */
const LOOKS = Object.entries<(value: string) => boolean>({
  'font-weight': (value) => /^(bold|[6-9]00)$/.test(value),
  'font-style': (value) => /^(italic|oblique)/.test(value),
  'text-decoration-line': (value) => /underline|line-through/.test(value),
  'vertical-align': (value) => /^(sub|super)$/.test(value),
  'text-align': (value) => /^(center|right|justify)$/.test(value),
  // "Option b" must not become the second of some figures.
  'list-style-type': (value) => /^((lower|upper)-|none)/.test(value),
  'white-space': (value) => /^pre-/.test(value),
  'font-size': (value) => /^(x-small|x-large|(-webkit-)?xxx-large)$/.test(value),
  color: (value) => INKS.includes(value),
  'background-color': (value) => HIGHLIGHT_FILLS.includes(value),
});

function keepEmphasis(part: HTMLElement) {
  const { style } = part;
  // Lines as long as those of a computer's screen.
  if (style.whiteSpace === 'pre') style.whiteSpace = 'pre-wrap';
  const kept = LOOKS.flatMap(([name, isKept]) => {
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

/** A page that shows neither numbers nor counts by styles of its own has them in its text. */
function keepNumbers(list: HTMLElement): void {
  const parts = [list, ...(list.children as HTMLCollectionOf<HTMLElement>)];
  const isCounted = parts.some((part) => part.style.counterReset || part.style.counterIncrement);
  if (!isCounted && list.localName === 'ol') return;
  for (const { style } of parts) if (style.listStyleType === 'none') style.listStyleType = '';
}

/** Of a choice one text is seen. Which one, only the plain copy tells. */
function keepChosen(choice: HTMLSelectElement, plain: string): void {
  const lines = plain.split('\n').map((line) => line.trim());
  const seen = [...choice.options].filter(({ text }) => text && lines.includes(text));
  choice.replaceWith(seen.length === 1 ? seen[0]!.text : '');
}

/** Copied text: it takes the look of the note, and is as clean as a stored one. */
export function pasted(data: DataTransfer): string {
  // With an element that only its page knows, the styles that hide its words would go.
  const ownNames = /<(\/?)(?!annotation-)[a-z]\w*-[\w-]*/gi;
  // Nobody sees that these keep two letters together, and a search wouldn't find their words.
  const joiners = /[\u2060\ufeff]/g;
  const html = data.getData('text/html').replace(joiners, '').replace(ownNames, '<$1span');
  const copy = cleaned(html, {
    FORBID_TAGS: [...UNWANTED, ...CONTROLS, 'form'],
    ADD_FORBID_CONTENTS: [...UNWANTED, ...CONTROLS],
    ALLOWED_ATTR: [...KEPT, 'aria-hidden', 'display', 'linebreak', 'linethickness'],
    ALLOW_ARIA_ATTR: false,
    ALLOW_DATA_ATTR: false,
  });
  const plain = data.getData('text/plain');
  for (const choice of copy.querySelectorAll('select')) keepChosen(choice, plain);
  spellFormulas(copy);
  for (const part of copy.querySelectorAll('[aria-hidden], [display]')) {
    for (const name of ['aria-hidden', 'display']) part.removeAttribute(name);
  }
  for (const part of copy.querySelectorAll<HTMLElement>('[style*="mso-text-raise"]')) {
    const fall = parseFloat(part.style.top);
    if (fall) part.style.verticalAlign = fall > 0 ? 'sub' : 'super';
  }
  dropUnseen(copy);
  keepColumns(copy, plain);
  separateTexts(copy);
  for (const list of copy.querySelectorAll<HTMLElement>('ul, ol')) keepNumbers(list);
  for (const image of copy.querySelectorAll('img')) {
    // On the computer of who wrote it.
    if (!/^(https?|data):/i.test(image.src)) image.remove();
  }
  for (const part of copy.querySelectorAll<HTMLElement>('[style], span, font')) keepEmphasis(part);
  spanMarks(copy);
  const isFilled = copy.textContent!.trim() || copy.querySelector('img, hr, audio, video');
  return isFilled ? element('div', '', copy).innerHTML : '';
}
