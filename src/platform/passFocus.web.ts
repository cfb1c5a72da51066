import { lastFocusOf, restoreFocus } from './lastFocus';
import type { FocusPage, KeepFocusOut, PassFocusTo } from './types';

export const passFocusTo: PassFocusTo = ({ current }) => {
  const element = current as unknown as HTMLElement | null;
  if (!element) return;
  // The Tab key must not stop here, and a focus ring would suggest something to press.
  element.tabIndex = -1;
  element.style.outline = 'none';
  if (element.closest('[aria-modal]')) element.focus({ preventScroll: true });
  else restoreFocus(lastFocusOf(element, element));
};

export const focusPage: FocusPage = ({ current }) => {
  const page = current as unknown as HTMLElement;
  const { activeElement } = document;
  if (page.contains(activeElement) || !page.parentElement?.contains(activeElement)) return;
  // The page was covered until now.
  page.inert = false;
  page.querySelector<HTMLElement>('div[tabindex="0"]')?.focus({ preventScroll: true });
};

export const keepFocusOut: KeepFocusOut = (view) => {
  if (view) (view as unknown as HTMLElement).inert = true;
};
