import { useEffect } from 'react';
import { Platform } from 'react-native';
import { navigationRef } from './navigationRef';
import { takeBackStep } from './useBackStep';

/** Marks the entry of the browser's history that its back button takes away in place of the app. */
const SPARE = 'spare';

function addSpare() {
  if (history.state !== SPARE) history.pushState(SPARE, '');
}

/** While it fades away, a layer takes no taps any more: a step is meant for what lies below it. */
const frontLayer = () =>
  [...document.querySelectorAll('[aria-modal]')]
    .filter((layer) => getComputedStyle(layer).pointerEvents !== 'none')
    .at(-1);

/** In a browser a layer closes on this key, as it does on the phone's back button. */
function isKeyHeard(): boolean {
  let isHeard = false;
  const key = new KeyboardEvent('keyup', { key: 'Escape' });
  // Whichever layer closes on it keeps it from the others.
  key.stopPropagation = () => (isHeard = true);
  document.dispatchEvent(key);
  return isHeard;
}

/** Has been stepped back from, and hasn't heard the key yet. */
let leaving: Element | undefined;

/**
 * A layer is a dialog, and hears keys, only once it has come in: for 0.25 seconds the layer below it still
 * does. So the key is sent in a later frame, until this layer hears it or is gone.
 */
function leave(layer: Element) {
  leaving = layer;
  const isDialog = layer.getAttribute('role') === 'dialog';
  // Not at once: it begins to listen a moment after it has become a dialog.
  requestAnimationFrame(() => {
    if (layer === frontLayer() && !(isDialog && isKeyHeard())) leave(layer);
    else leaving = undefined;
  });
}

function onBack() {
  if (history.state === SPARE) return;
  const layer = frontLayer();
  if (layer) {
    // A second step that comes before the key was heard is meant for the same layer.
    if (layer !== leaving) leave(layer);
  } else if (!takeBackStep()) {
    if (!navigationRef.canGoBack()) return history.back();
    navigationRef.goBack();
  }
  addSpare();
}

/** Lets a browser's back button do what the phone's does: by itself it would leave the app. */
export function useBrowserBack(): void {
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    // Browsers pass over entries that were added before the page was touched.
    window.addEventListener('pointerdown', addSpare, true);
    window.addEventListener('keydown', addSpare, true);
    window.addEventListener('popstate', onBack);
    return () => {
      window.removeEventListener('pointerdown', addSpare, true);
      window.removeEventListener('keydown', addSpare, true);
      window.removeEventListener('popstate', onBack);
    };
  }, []);
}
