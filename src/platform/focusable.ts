// What can have a browser's focus. For the browser's files alone.

const FOCUSABLE = 'a[href], button, input, textarea, [tabindex="0"]';
const COVERED = '[aria-hidden="true"]';

export const nameOf = (element: Element) =>
  element.getAttribute('aria-label') ?? element.textContent;

export const isCovered = (element: Element) => element.closest(COVERED) !== null;

/** It itself or what lies in it, unless that is covered there. */
export const focusableIn = (within: Element) =>
  [within, ...within.querySelectorAll(FOCUSABLE)].filter((one): one is HTMLElement => {
    if (!one.matches(FOCUSABLE)) return false;
    const cover = one.closest(COVERED);
    return !cover || cover.contains(within);
  });

export const isNowhere = ({ activeElement }: Document) =>
  !activeElement || activeElement === document.body || isCovered(activeElement);

/** Also while it fades away: until then it takes back whatever focus is put elsewhere. */
export const isLayerOpen = () => document.querySelector('[aria-modal]') !== null;

/** The page stays where it was scrolled to. Only who sees the focus needs to have it in sight. */
export function focusOn(element: HTMLElement): void {
  element.focus({ preventScroll: true });
  if (element.matches(':focus-visible')) element.scrollIntoView({ block: 'nearest' });
}
