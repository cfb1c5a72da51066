import type { Vibrate } from './types';

export const vibrate: Vibrate = (pattern) => {
  if (!('vibrate' in navigator)) return;
  // A browser's pattern begins with a vibration, the phone's with a wait.
  navigator.vibrate(Array.isArray(pattern) ? [0, ...pattern] : pattern);
};
