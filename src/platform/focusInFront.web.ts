import { focusOn, isCovered, isLayerOpen, isNowhere } from './focusable';
import { holdPlace, neighbourOf, type Held } from './focusNeighbour';
import { placeOf, putBack, stopWaiting, type FocusPlace } from './focusPlace';
import type { KeepFocusInFront, KeepFocusNear, RememberFocus } from './types';

/** A layer that is still coming in keeps no focus yet. */
function waitForLayer(event: KeyboardEvent) {
  if (event.key !== 'Tab') return;
  const top = [...document.querySelectorAll('[aria-modal]')].at(-1);
  if (top && top.getAttribute('role') !== 'dialog') event.preventDefault();
}

const app = () => document.getElementById('root')!;

/** What had the focus last. */
let last: Held | null = null;
/** And what on the screens: layers over them close when they lead to another one. */
let lastBelow: Held | null = null;
/** A row was said to go. */
let isRowGoing = false;

const changes = new MutationObserver(function refocus() {
  if (!last || !lastBelow || !isNowhere(document)) return;
  const isOpen = isLayerOpen();
  if (isOpen && !isRowGoing) return;
  const lost = isOpen ? last : lastBelow;
  // Where no layer has had it since, it was only taken away.
  if (lost.element.isConnected && lost === last) return;
  const next = lost.element.isConnected ? lost.element : neighbourOf(lost);
  if (next && !isCovered(next)) focusOn(next);
});
const watch = () => changes.observe(document.body, { subtree: true, childList: true });

function noteFocus({ target }: FocusEvent) {
  if (!(target instanceof HTMLElement)) return;
  last = holdPlace(target);
  if (app().contains(target)) lastBelow = last;
  // Whatever is done in a layer may take away what has opened it.
  else watch();
}

export const keepFocusNear: KeepFocusNear = () => {
  isRowGoing = true;
  watch();
};

const ACTS = ['keydown', 'pointerdown', 'click', 'wheel'];

/** What goes from now on goes by something else: a row that is scrolled away must not be followed. */
function noteAct(event: Event) {
  if (event instanceof KeyboardEvent && ['Tab', 'Shift'].includes(event.key)) return;
  isRowGoing = false;
  if (app().contains(event.target as Node)) changes.disconnect();
}

/** Of each covered screen. */
const left = new WeakMap<Element, FocusPlace>();

function follow(records: MutationRecord[]) {
  const uncovered: Element[] = [];
  for (const { target } of records) {
    if (!(target instanceof HTMLElement)) continue;
    const isHidden = target.getAttribute('aria-hidden') === 'true';
    if (isHidden === target.inert) continue;
    if (!isHidden) uncovered.push(target);
    else if (lastBelow && target.contains(lastBelow.element))
      left.set(target, placeOf(lastBelow.element, target));
    target.inert = isHidden;
  }
  for (const screen of uncovered) {
    const place = left.get(screen);
    if (place) putBack(place);
  }
}

/** A press may switch its own button off, and the focus would be lost. Its `aria-disabled` stays. */
function keepOnButton({ target, relatedTarget }: FocusEvent) {
  // It may also have led on to a field.
  if (!(target instanceof HTMLButtonElement) || !target.disabled || relatedTarget) return;
  target.disabled = false;
  target.focus({ preventScroll: true });
}

/**
 * The navigation tells screen readers which screens are covered, and draws nothing for it. Taken up
 * from there, it costs no screen a render.
 */
export const keepFocusInFront: KeepFocusInFront = () => {
  const observer = new MutationObserver(follow);
  observer.observe(document.body, { subtree: true, attributeFilter: ['aria-hidden'] });
  document.addEventListener('focusout', keepOnButton);
  document.addEventListener('keydown', waitForLayer, true);
  document.addEventListener('focusin', noteFocus);
  for (const act of ACTS) document.addEventListener(act, noteAct, { capture: true, passive: true });
  return () => {
    observer.disconnect();
    document.removeEventListener('focusout', keepOnButton);
    document.removeEventListener('keydown', waitForLayer, true);
    document.removeEventListener('focusin', noteFocus);
    for (const act of ACTS) document.removeEventListener(act, noteAct, true);
    changes.disconnect();
  };
};

export const rememberFocus: RememberFocus = () => {
  const place = lastBelow && placeOf(lastBelow.element, app());
  return () => {
    stopWaiting();
    if (!place) return;
    // It is on what has led back, which may stay.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    // What it was on isn't drawn before this event is over.
    setTimeout(() => putBack(place));
  };
};
