// Finds elements that can have the focus. Only for the browser's files.

const FOCUSABLE = 'a[href], button, input, textarea, [tabindex="0"]';
const COVERED = '[aria-hidden="true"]';

export const nameOf = (element: Element) =>
  element.getAttribute('aria-label') ?? element.textContent;

export const isCovered = (element: Element) => element.closest(COVERED) !== null;

/** The focusable elements in `within`, which may be one itself, without those that are hidden inside it. */
export const focusableIn = (within: Element) =>
  [within, ...within.querySelectorAll(FOCUSABLE)].filter((one): one is HTMLElement => {
    if (!one.matches(FOCUSABLE)) return false;
    const cover = one.closest(COVERED);
    return !cover || cover.contains(within);
  });

export const isFocusLost = ({ activeElement }: Document) =>
  !activeElement || activeElement === document.body || isCovered(activeElement);

/** Also true while a layer fades out: until it is gone, it takes back any focus that is moved elsewhere. */
export const isLayerOpen = () => document.querySelector('[aria-modal]') !== null;

/** Scrolls only if the browser shows a focus ring, as it does for keyboard users. */
export function focusOn(element: HTMLElement): void {
  element.focus({ preventScroll: true });
  if (element.matches(':focus-visible')) element.scrollIntoView({ block: 'nearest' });
}
