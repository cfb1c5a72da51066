import { placeOf, putBack, stopWaiting, type FocusPlace } from './focusPlace';
import type { KeepFocusInFront, RememberFocus } from './types';

/** A layer that is still coming in keeps no focus yet. */
function waitForLayer(event: KeyboardEvent) {
  if (event.key !== 'Tab') return;
  const top = [...document.querySelectorAll('[aria-modal]')].at(-1);
  if (top && top.getAttribute('role') !== 'dialog') event.preventDefault();
}

const app = () => document.getElementById('root')!;

/** What had the focus last, layers over the screens aside: they close when they lead to another one. */
let last: HTMLElement | null = null;
function noteFocus({ target }: FocusEvent) {
  if (target instanceof HTMLElement && app().contains(target)) last = target;
}

/** Of each covered screen. */
const left = new WeakMap<Element, FocusPlace>();

function follow(changes: MutationRecord[]) {
  const uncovered: Element[] = [];
  for (const { target } of changes) {
    if (!(target instanceof HTMLElement)) continue;
    const isCovered = target.getAttribute('aria-hidden') === 'true';
    if (isCovered === target.inert) continue;
    if (!isCovered) uncovered.push(target);
    else if (last && target.contains(last)) left.set(target, placeOf(last, target));
    target.inert = isCovered;
  }
  for (const screen of uncovered) {
    const place = left.get(screen);
    if (place) putBack(place);
  }
}

/** A press may switch its own button off, and the focus would be lost. Its `aria-disabled` stays. */
function keepOnButton({ target }: FocusEvent) {
  if (!(target instanceof HTMLButtonElement) || !target.disabled) return;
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
  return () => {
    observer.disconnect();
    document.removeEventListener('focusout', keepOnButton);
    document.removeEventListener('keydown', waitForLayer, true);
    document.removeEventListener('focusin', noteFocus);
  };
};

export const rememberFocus: RememberFocus = () => {
  const place = last && placeOf(last, app());
  return () => {
    stopWaiting();
    if (!place) return;
    // It is on what has led back, which may stay.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    // What it was on isn't drawn before this event is over.
    setTimeout(() => putBack(place));
  };
};
