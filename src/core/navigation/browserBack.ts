import { useEffect } from 'react';
import { Platform } from 'react-native';
import { navigationRef } from './navigationRef';
import { takeBackStep } from './useBackStep';

/** Marks the entry of the browser's history that its back button takes away in place of the app. */
const SPARE = 'spare';

function addSpare() {
  if (history.state !== SPARE) history.pushState(SPARE, '');
}

/** While it fades away, a layer takes no taps any more. */
const hasTappableLayer = () =>
  [...document.querySelectorAll('[role="dialog"]')].some(
    (layer) => getComputedStyle(layer).pointerEvents !== 'none',
  );

function onBack() {
  if (history.state === SPARE) return;
  if (hasTappableLayer()) {
    // In a browser a layer closes on this key, as it does on the phone's back button.
    document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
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
