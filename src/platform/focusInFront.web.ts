import type { KeepFocusInFront } from './types';

/** A layer that is still coming in keeps no focus yet. */
function waitForLayer(event: KeyboardEvent) {
  if (event.key !== 'Tab') return;
  const top = [...document.querySelectorAll('[aria-modal]')].at(-1);
  if (top && top.getAttribute('role') !== 'dialog') event.preventDefault();
}

/**
 * The navigation tells screen readers which screens are covered, and draws nothing for it. Taken up
 * from there, it costs no screen a render.
 */
export const keepFocusInFront: KeepFocusInFront = () => {
  const observer = new MutationObserver((changes) => {
    for (const { target } of changes) {
      if (target instanceof HTMLElement)
        target.inert = target.getAttribute('aria-hidden') === 'true';
    }
  });
  observer.observe(document.body, { subtree: true, attributeFilter: ['aria-hidden'] });
  document.addEventListener('keydown', waitForLayer, true);
  return () => {
    observer.disconnect();
    document.removeEventListener('keydown', waitForLayer, true);
  };
};
