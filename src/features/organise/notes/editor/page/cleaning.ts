import DOMPurify, { type Config } from 'dompurify';
import { element } from '../../../../../components/study/reader/page/element';
import { spellFormulas } from './formulas';
import { keepChosen, keepLines } from './lines';
import { wholeAddress } from './links';
import { keepEmphasis } from './looks';
import { keepRaised } from './raised';
import { dropUnseen } from './unseen';

const UNWANTED = ['script', 'style', 'iframe', 'object', 'embed'];
/** A formula once more, in the words of who typed it. */
const UNSEEN = ['annotation'];
/** Of a page that was copied. */
const CONTROLS = ['input', 'datalist', 'textarea', 'svg'];

const clean = (html: string, more: Config = {}): DocumentFragment =>
  DOMPurify.sanitize(html, {
    FORBID_TAGS: [...UNWANTED, 'form'],
    // Otherwise what stands in them would stay.
    ADD_FORBID_CONTENTS: [...UNWANTED, ...UNSEEN],
    // The page's own styles are bound to classes.
    FORBID_ATTR: ['class'],
    ADD_ATTR: ['target'],
    // Payment and app links; those that run scripts are still taken out.
    ALLOW_UNKNOWN_PROTOCOLS: true,
    ...more,
    RETURN_DOM_FRAGMENT: true,
  }) ?? new DocumentFragment();

/** A stored text without what could run or load something in the page. */
export function cleaned(html: string): DocumentFragment {
  const copy = clean(html);
  // At a tap the browser follows those in drawings and on pictures, away from the note.
  for (const link of copy.querySelectorAll('a, area, math, math *')) {
    if (link instanceof HTMLAnchorElement) continue;
    for (const name of ['href', 'xlink:href']) link.removeAttribute(name);
  }
  return copy;
}

const LIST = ['start', 'value', 'type'];
const KEPT = ['style', 'href', 'src', 'alt', 'colspan', 'rowspan', 'dir', 'lang', ...LIST];
/** They only tell what was seen. */
const TELLING = ['aria-hidden', 'hidden', 'width', 'linethickness'];

/** Copied text: it takes the look of the note, and is as clean as a stored one. */
export function pasted(html: string, plain: string): string {
  const copy = clean(html, {
    FORBID_TAGS: [...UNWANTED, ...CONTROLS, 'form'],
    ADD_FORBID_CONTENTS: [...UNWANTED, ...UNSEEN, ...CONTROLS],
    ALLOWED_ATTR: [...KEPT, ...TELLING],
    ALLOW_ARIA_ATTR: false,
    ALLOW_DATA_ATTR: false,
  });
  keepChosen(copy, plain);
  spellFormulas(copy);
  dropUnseen(copy);
  keepRaised(copy);
  keepLines(copy);
  for (const part of copy.querySelectorAll('*')) {
    if (!(part instanceof HTMLElement)) continue;
    for (const name of TELLING) part.removeAttribute(name);
    if (part instanceof HTMLAnchorElement && part.hasAttribute('href')) {
      part.setAttribute('href', wholeAddress(part.getAttribute('href')!.trim()));
    }
    // A picture on the computer of who wrote it.
    if (part instanceof HTMLImageElement && !/^(https?|data):/i.test(part.src)) part.remove();
    else keepEmphasis(part);
  }
  const isNothing = !copy.textContent!.trim() && !copy.querySelector('img, hr, audio, video');
  return isNothing ? '' : element('div', '', copy).innerHTML;
}
