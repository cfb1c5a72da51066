/*
 * Asks for a web address in a dialog within the page and applies it as a link to the text. Opening
 * remembers the selection, and "Insert" closes the dialog before it hands the address to `apply`.
 * Each opening and closing is also posted to the app.
 */
import { element } from '../../../../../components/study/reader/page/element';
import { apply } from './commands';
import { withProtocol } from './links';
import { post } from './page';
import { rememberSelection } from './selection';

const BEGINNING = 'https://';
const FOCUS_AFTER_MS = 60;

const input = element('input');
input.type = 'url';
input.inputMode = 'url';
input.placeholder = BEGINNING;
input.autocapitalize = 'off';
input.spellcheck = false;
input.setAttribute('autocorrect', 'off');
input.setAttribute('aria-label', 'Address');

const button = (label: string, onPress: () => void, look = '') => {
  const made = element('button', look, label);
  made.type = 'button';
  made.onclick = onPress;
  return made;
};

const heading = element('h2', '', 'Insert link');
const card = element(
  'div',
  'card',
  heading,
  input,
  element('div', 'choice', button('Cancel', closeLinkDialog), button('Insert', insert, 'main')),
);
card.setAttribute('role', 'dialog');
card.setAttribute('aria-label', 'Insert link');

export const linkDialog = element('div', 'backdrop', card);
linkDialog.hidden = true;

function setOpen(isOpen: boolean) {
  linkDialog.hidden = !isOpen;
  post({ type: 'dialog', isOpen });
}

export function openLinkDialog(): void {
  // Has to come before the input takes the focus, which moves the selection out of the text.
  rememberSelection();
  input.value = BEGINNING;
  setOpen(true);
  // A hidden input can't be focused, so this follows `setOpen`.
  setTimeout(() => input.focus(), FOCUS_AFTER_MS);
}

export function closeLinkDialog(): void {
  setOpen(false);
}

function insert() {
  const address = input.value.trim();
  setOpen(false);
  if (address && address !== BEGINNING) apply('createLink', withProtocol(address));
}
