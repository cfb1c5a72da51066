import { element } from '../../../../../components/study/reader/page/element';
import { area, post, text } from './page';
import { placeBy } from './placing';

const HIDE_AFTER_MS = 200;

/** An address as people write it: "www.example.in" is no place within the page. */
export const wholeAddress = (address: string): string =>
  /^([a-z][a-z\d+-]*:|[#?/.](?!\/))/i.test(address)
    ? address
    : `https://${address.replace(/^\/\//, '')}`;

/** Opens the link that was tapped: a tap alone only leads the caret there. */
export const linkOffer = element('button', 'offer');
linkOffer.type = 'button';
linkOffer.hidden = true;

let link: Element | null = null;

/** The keyboard opens with the tap, and moves what was tapped. */
function place() {
  if (link && !linkOffer.hidden) placeBy(linkOffer, link.getBoundingClientRect());
}

const hide = () => {
  // At each letter, of a long note too: the page is laid out anew for whatever changes.
  if (!linkOffer.hidden) linkOffer.hidden = true;
};

text.addEventListener('click', ({ target }) => {
  link = target instanceof Element ? target.closest('a[href]') : null;
  const address = wholeAddress(link?.getAttribute('href')?.trim() ?? '');
  // The app opens no others.
  linkOffer.hidden = !link || !/^(https?:\/\/.|mailto:|tel:)/i.test(address);
  linkOffer.textContent = `Open ${address.replace(/^(https?:\/\/|mailto:|tel:)/i, '')}`;
  linkOffer.onclick = () => {
    hide();
    post({ type: 'link', address });
  };
  place();
});
area.addEventListener('scroll', place);
addEventListener('resize', place);
text.addEventListener('input', hide);
text.addEventListener('blur', () => setTimeout(hide, HIDE_AFTER_MS));
// Then the colours show there.
document.addEventListener('selectionchange', () => {
  if (!getSelection()?.isCollapsed) hide();
});
