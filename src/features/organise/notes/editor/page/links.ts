import { element } from '../../../../../components/study/reader/page/element';
import { area, post, text } from './page';
import { positionPopup } from './popupPosition';

const HIDE_AFTER_MS = 200;

/** Completes an address such as "www.example.in", which the browser would take for a relative one. */
export const withProtocol = (address: string): string =>
  /^([a-z][a-z\d+-]*:|[#?/.](?!\/))/i.test(address)
    ? address
    : `https://${address.replace(/^\/\//, '')}`;

/** Opens the link that was tapped: in an editable text, a tap on a link only moves the caret. */
export const linkOffer = element('button', 'offer');
linkOffer.type = 'button';
linkOffer.hidden = true;

let link: Element | null = null;

/** Also runs when the page scrolls or the keyboard opens: both move the link. */
function positionOffer() {
  if (link && !linkOffer.hidden) positionPopup(linkOffer, link.getBoundingClientRect());
}

const hide = () => {
  // This runs at every key, and each change of the page would cost another layout of a long note.
  if (!linkOffer.hidden) linkOffer.hidden = true;
};

text.addEventListener('click', ({ target }) => {
  link = target instanceof Element ? target.closest('a[href]') : null;
  const address = withProtocol(link?.getAttribute('href')?.trim() ?? '');
  // The app opens only these kinds of links.
  linkOffer.hidden = !link || !/^(https?:\/\/.|mailto:|tel:)/i.test(address);
  linkOffer.textContent = `Open ${address.replace(/^(https?:\/\/|mailto:|tel:)/i, '')}`;
  linkOffer.onclick = () => {
    hide();
    post({ type: 'link', address });
  };
  positionOffer();
});
area.addEventListener('scroll', positionOffer);
new ResizeObserver(positionOffer).observe(area);
text.addEventListener('input', hide);
text.addEventListener('blur', () => setTimeout(hide, HIDE_AFTER_MS));
// The highlight colours appear in the same position.
document.addEventListener('selectionchange', () => {
  if (!getSelection()?.isCollapsed) hide();
});
