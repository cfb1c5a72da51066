// Where a browser's focus was, to be put back there. For the browser's files alone.

const FOCUSABLE = 'a[href], button, input, textarea, [tabindex="0"]';
const COVERED = '[aria-hidden="true"]';

/** Something that had the focus, and how to find what stands for it once the page is drawn anew. */
export interface FocusPlace {
  within: Element;
  element: HTMLElement;
  name: string;
  position: number;
}

const nameOf = (element: Element) => element.getAttribute('aria-label') ?? element.textContent;

/** What lies in it and isn't covered there. */
const focusableIn = (within: Element) =>
  [...within.querySelectorAll<HTMLElement>(FOCUSABLE)].filter((one) => {
    const cover = one.closest(COVERED);
    return !cover || cover.contains(within);
  });

export const placeOf = (element: HTMLElement, within: Element): FocusPlace => ({
  within,
  element,
  name: nameOf(element),
  position: focusableIn(within).indexOf(element),
});

const isNowhere = ({ activeElement }: Document) =>
  !activeElement || activeElement === document.body || activeElement.closest(COVERED) !== null;

/** A screen reader's press is a click alone. */
const ACTS = ['keydown', 'pointerdown', 'click'];

let waiting = new AbortController();
export const stopWaiting = () => waiting.abort();

/**
 * Puts the focus there unless something else has it, and again when it is drawn anew, until the user
 * does the next thing.
 */
export function putBack(place: FocusPlace): void {
  stopWaiting();
  waiting = new AbortController();
  const { signal } = waiting;
  let found: HTMLElement | undefined;

  function find(): HTMLElement | undefined {
    if (place.element.isConnected) return place.element;
    const all = focusableIn(place.within);
    const same = all.find((one) => nameOf(one) === place.name);
    // What is gone from a list has left its position to the next one.
    return same ?? (found?.isConnected ? found : all[place.position]);
  }
  function put() {
    if (!isNowhere(document) && document.activeElement !== found) return;
    const next = find();
    if (!next || next === document.activeElement) return;
    found = next;
    // The list is scrolled to where it was. Only who sees the focus needs to have it in sight.
    next.focus({ preventScroll: true });
    if (next.matches(':focus-visible')) next.scrollIntoView({ block: 'nearest' });
  }
  const observer = new MutationObserver(put);
  observer.observe(document.body, { subtree: true, childList: true });
  signal.addEventListener('abort', () => observer.disconnect());
  for (const act of ACTS) window.addEventListener(act, stopWaiting, { capture: true, signal });
  put();
}
