import { useSyncExternalStore } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';
import { createListeners } from '../core/listeners';

// A browser knows the setting at once; the phone answers a moment later.
let reduceMotion =
  Platform.OS === 'web' && window.matchMedia('(prefers-reduced-motion: reduce)').matches;
let isWatching = false;
const listeners = createListeners();

function setReduceMotion(value: boolean) {
  reduceMotion = value;
  listeners.call();
}

function subscribe(listener: () => void) {
  if (!isWatching) {
    // A single listener for all buttons and cards. It is never removed.
    isWatching = true;
    AccessibilityInfo.addEventListener('reduceMotionChanged', setReduceMotion);
    AccessibilityInfo.isReduceMotionEnabled().then(setReduceMotion, () => {
      // Unknown counts as off.
    });
  }
  return listeners.add(listener);
}

/** Whether the system asks for less motion; follows the setting while the app runs. */
export const useReduceMotion = (): boolean => useSyncExternalStore(subscribe, () => reduceMotion);
