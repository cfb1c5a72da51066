import { placeOf, putBack } from './focusPlace';
import type { FocusPage, KeepFocusOut, PassFocusTo } from './types';

export const passFocusTo: PassFocusTo = ({ current }) => {
  const element = current as unknown as HTMLElement | null;
  if (!element) return;
  // Not one more stop on the way with Tab. The ring would promise something to press.
  element.tabIndex = -1;
  element.style.outline = 'none';
  if (element.closest('[aria-modal]')) element.focus({ preventScroll: true });
  else putBack(placeOf(element, element));
};

export const focusPage: FocusPage = ({ current }) => {
  const page = current as unknown as HTMLElement;
  const { activeElement } = document;
  if (page.contains(activeElement) || !page.parentElement?.contains(activeElement)) return;
  // It was behind until now.
  page.inert = false;
  page.querySelector<HTMLElement>('div[tabindex="0"]')?.focus({ preventScroll: true });
};

export const keepFocusOut: KeepFocusOut = (view) => {
  if (view) (view as unknown as HTMLElement).inert = true;
};
