import { useEffect } from 'react';
import { DeviceEventEmitter, Platform } from 'react-native';
import { forgetPress } from '../acceptPress';
import { navigationRef } from './navigationRef';
import { takeBackStep } from './useBackStep';

/** An extra entry in the browser's history: its back button removes this one instead of leaving the app. */
const SPARE = 'spare';

function addSpare() {
  if (history.state !== SPARE) history.pushState(SPARE, '');
}

/** The topmost sheet, dialog or menu. One that fades away takes no taps, and is already closed for the user. */
const frontLayer = () =>
  [...document.querySelectorAll('[aria-modal]')]
    .filter((layer) => getComputedStyle(layer).pointerEvents !== 'none')
    .at(-1);

/** Sends the key on which layers close in a browser. True if one did. */
function pressEscape(): boolean {
  let isHandled = false;
  const key = new KeyboardEvent('keyup', { key: 'Escape' });
  // The layer that closes stops the event.
  key.stopPropagation = () => (isHandled = true);
  document.dispatchEvent(key);
  return isHandled;
}

/** The layer that is to close, but doesn't handle keys yet. */
let closing: Element | undefined;

/**
 * Closes a layer. While it opens, for 0.25 seconds, it isn't a dialog yet and the layer below it would handle the
 * key: so the key is sent again in each frame until this layer has closed.
 */
function closeLayer(layer: Element) {
  closing = layer;
  const isDialog = layer.getAttribute('role') === 'dialog';
  // In the next frame: a layer starts to listen just after it has become a dialog.
  requestAnimationFrame(() => {
    if (layer === frontLayer() && !(isDialog && pressEscape())) closeLayer(layer);
    else closing = undefined;
  });
}

function onBack() {
  if (history.state === SPARE) return;
  forgetPress();
  const layer = frontLayer();
  if (layer) {
    // Pressing back again before the layer has closed still means that layer.
    if (layer !== closing) closeLayer(layer);
  } else if (!takeBackStep()) {
    if (!navigationRef.canGoBack()) return history.back();
    navigationRef.goBack();
  }
  addSpare();
}

/** Makes a browser's back button work like the phone's. Otherwise it would leave the app. */
export function useBrowserBack(): void {
  useEffect(() => {
    if (Platform.OS !== 'web') {
      // Unlike a `BackHandler`, this is told of each press, whoever handles it; only a `Modal` keeps its own to itself.
      const onPhone = DeviceEventEmitter.addListener('hardwareBackPress', forgetPress);
      return () => onPhone.remove();
    }
    // Browsers skip history entries that were added before the first touch or key.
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
