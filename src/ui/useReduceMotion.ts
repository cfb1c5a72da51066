import { useSyncExternalStore } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';
import { createListeners } from '../core/listeners';

// A browser knows at once; the phone tells a moment after the first question.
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
    // One platform listener for every button and card, for the whole run.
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
