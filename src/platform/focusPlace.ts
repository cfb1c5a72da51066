// Where a browser's focus was, to be put back there. For the browser's files alone.
import { focusableIn, focusOn, isLayerOpen, isNowhere, nameOf } from './focusable';
import { holdPlace, inNextRow, type Held } from './focusNeighbour';

/** Something that had the focus, and how to find what stands for it once the page is drawn anew. */
export interface FocusPlace extends Held {
  within: Element;
  name: string;
  position: number;
}

export const placeOf = (element: HTMLElement, within: Element): FocusPlace => ({
  ...holdPlace(element),
  within,
  name: nameOf(element),
  position: focusableIn(within).indexOf(element),
});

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
    const held = found?.isConnected ? found : undefined;
    return same ?? held ?? inNextRow(place) ?? all[place.position];
  }
  function put() {
    const isFree = isNowhere(document) && !isLayerOpen();
    if (!isFree && document.activeElement !== found) return;
    const next = find();
    if (!next || next === document.activeElement) return;
    found = next;
    focusOn(next);
  }
  const observer = new MutationObserver(put);
  observer.observe(document.body, { subtree: true, childList: true });
  signal.addEventListener('abort', () => observer.disconnect());
  for (const act of ACTS) window.addEventListener(act, stopWaiting, { capture: true, signal });
  put();
}
