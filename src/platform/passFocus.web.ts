import { placeOf, putBack } from './focusPlace';
import type { PassFocusTo, FocusPage } from './types';

export const passFocusTo: PassFocusTo = ({ current }) => {
  const element = current as unknown as HTMLElement | null;
  if (!element) return;
  // Not one more stop on the way with Tab. The ring would promise something to press.
  element.tabIndex = -1;
  element.style.outline = 'none';
  putBack(placeOf(element, element));
};

export const focusPage: FocusPage = (view, isInFront) => {
  if (!view) return;
  const page = view as unknown as HTMLElement;
  page.inert = !isInFront;
  // The page that had it is covered by now. Keys scroll only what has the focus.
  const isBehind = document.activeElement?.closest('[aria-hidden="true"]');
  if (!isInFront || !isBehind) return;
  page.querySelector<HTMLElement>('div[tabindex="0"]')?.focus({ preventScroll: true });
};
