import { focusOn, isCovered, isLayerOpen, isFocusLost } from './focusable';
import { trackElement, neighbourOf, type TrackedElement } from './focusNeighbour';
import { lastFocusOf, restoreFocus, stopRestoring, type LastFocus } from './lastFocus';
import type { KeepFocusInFront, KeepFocusNear, RememberFocus } from './types';

/** Blocks the Tab key while a layer is opening: only an open layer keeps the focus inside. */
function blockTabWhileOpening(event: KeyboardEvent) {
  if (event.key !== 'Tab') return;
  const top = [...document.querySelectorAll('[aria-modal]')].at(-1);
  if (top && top.getAttribute('role') !== 'dialog') event.preventDefault();
}

const app = () => document.getElementById('root')!;

/** The element that had the focus last. */
let last: TrackedElement | null = null;
/** The element below all layers that had the focus last: it gets the focus back when a layer has closed. */
let lastBelow: TrackedElement | null = null;
/** `keepFocusNear` was called: the focused row is about to be removed. */
let isRowBeingRemoved = false;

const changes = new MutationObserver(function refocus() {
  if (!last || !lastBelow || !isFocusLost(document)) return;
  const isOpen = isLayerOpen();
  if (isOpen && !isRowBeingRemoved) return;
  const lost = isOpen ? last : lastBelow;
  // The element is still there, and no layer had the focus since: it was blurred on purpose.
  if (lost.element.isConnected && lost === last) return;
  const next = lost.element.isConnected ? lost.element : neighbourOf(lost);
  if (next && !isCovered(next)) focusOn(next);
});
const watch = () => changes.observe(document.body, { subtree: true, childList: true });

function noteFocus({ target }: FocusEvent) {
  if (!(target instanceof HTMLElement)) return;
  last = trackElement(target);
  if (app().contains(target)) lastBelow = last;
  // An action in a layer may remove the element that opened the layer.
  else watch();
}

export const keepFocusNear: KeepFocusNear = () => {
  isRowBeingRemoved = true;
  watch();
};

const USER_ACTIONS = ['keydown', 'pointerdown', 'click', 'wheel'];

/** Ends `keepFocusNear` at the user's next action: the focus must not follow a row that is scrolled away. */
function endRowRemoval(event: Event) {
  if (event instanceof KeyboardEvent && ['Tab', 'Shift'].includes(event.key)) return;
  isRowBeingRemoved = false;
  if (app().contains(event.target as Node)) changes.disconnect();
}

/** Where the focus was on each covered screen. */
const focusOnCovered = new WeakMap<Element, LastFocus>();
/** The covered tabs. The browser lets nothing reach what it doesn't draw: `inert` would only restyle all of it. */
const undrawn = new WeakSet<Element>();
const isUndrawn = (screen: Element) => getComputedStyle(screen).contentVisibility === 'hidden';

function updateCovered(records: MutationRecord[]) {
  const uncovered: Element[] = [];
  for (const { target } of records) {
    if (!(target instanceof HTMLElement)) continue;
    const isHidden = target.getAttribute('aria-hidden') === 'true';
    if (isHidden === (target.inert || undrawn.has(target))) continue;
    if (!isHidden) uncovered.push(target);
    else if (lastBelow && target.contains(lastBelow.element))
      focusOnCovered.set(target, lastFocusOf(lastBelow.element, target));
    if (!isHidden) undrawn.delete(target);
    else if (isUndrawn(target)) undrawn.add(target);
    target.inert = isHidden && !undrawn.has(target);
  }
  for (const screen of uncovered) {
    const last = focusOnCovered.get(screen);
    if (last) restoreFocus(last);
  }
}

/** A press may disable its own button, which would lose the focus: enables it again. `aria-disabled` stays. */
function keepOnButton({ target, relatedTarget }: FocusEvent) {
  // With a `relatedTarget`, the focus has moved on, as to a field.
  if (!(target instanceof HTMLButtonElement) || !target.disabled || relatedTarget) return;
  target.disabled = false;
  target.focus({ preventScroll: true });
}

/**
 * Observes `aria-hidden`, by which the navigation marks covered screens without rendering them. So this costs no
 * render either.
 */
export const keepFocusInFront: KeepFocusInFront = () => {
  const observer = new MutationObserver(updateCovered);
  observer.observe(document.body, { subtree: true, attributeFilter: ['aria-hidden'] });
  document.addEventListener('focusout', keepOnButton);
  document.addEventListener('keydown', blockTabWhileOpening, true);
  document.addEventListener('focusin', noteFocus);
  for (const act of USER_ACTIONS)
    document.addEventListener(act, endRowRemoval, { capture: true, passive: true });
  return () => {
    observer.disconnect();
    document.removeEventListener('focusout', keepOnButton);
    document.removeEventListener('keydown', blockTabWhileOpening, true);
    document.removeEventListener('focusin', noteFocus);
    for (const act of USER_ACTIONS) document.removeEventListener(act, endRowRemoval, true);
    changes.disconnect();
  };
};

export const rememberFocus: RememberFocus = () => {
  const last = lastBelow && lastFocusOf(lastBelow.element, app());
  return () => {
    stopRestoring();
    if (!last) return;
    // The button that led back has the focus, and may still be there.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    // The element that had the focus isn't rendered again before this event has ended.
    setTimeout(() => restoreFocus(last));
  };
};
