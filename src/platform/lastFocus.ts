// Remembers where the focus was, and restores it. Only for the browser's files.
import { focusableIn, focusOn, isLayerOpen, isFocusLost, nameOf } from './focusable';
import { trackElement, sameControlNearby, type TrackedElement } from './focusNeighbour';

/** An element that had the focus, and how to find its successor if the page was rendered anew. */
export interface LastFocus extends TrackedElement {
  within: Element;
  name: string;
  position: number;
}

export const lastFocusOf = (element: HTMLElement, within: Element): LastFocus => ({
  ...trackElement(element),
  within,
  name: nameOf(element),
  position: focusableIn(within).indexOf(element),
});

/** Includes `click`, as a screen reader's press sends nothing else. */
const USER_ACTIONS = ['keydown', 'pointerdown', 'click'];

let restoring = new AbortController();
export const stopRestoring = () => restoring.abort();

/**
 * Restores the focus unless something else has it. Repeats that when the page is rendered anew, until the user's next
 * action.
 */
export function restoreFocus(last: LastFocus): void {
  stopRestoring();
  restoring = new AbortController();
  const { signal } = restoring;
  let found: HTMLElement | undefined;

  function find(): HTMLElement | undefined {
    if (last.element.isConnected) return last.element;
    const all = focusableIn(last.within);
    const same = all.find((one) => nameOf(one) === last.name);
    const current = found?.isConnected ? found : undefined;
    return same ?? current ?? sameControlNearby(last) ?? all[last.position];
  }
  function focusIfFree() {
    const isFree = isFocusLost(document) && !isLayerOpen();
    if (!isFree && document.activeElement !== found) return;
    const next = find();
    if (!next || next === document.activeElement) return;
    found = next;
    focusOn(next);
  }
  const observer = new MutationObserver(focusIfFree);
  observer.observe(document.body, { subtree: true, childList: true });
  signal.addEventListener('abort', () => observer.disconnect());
  for (const act of USER_ACTIONS)
    window.addEventListener(act, stopRestoring, { capture: true, signal });
  focusIfFree();
}
