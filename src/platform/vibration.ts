import { Vibration } from 'react-native';
import type { Vibrate } from './types';

export const vibrate: Vibrate = (pattern) => {
  try {
    Vibration.vibrate(pattern);
  } catch {
    // A phone without a vibrator stays silent.
  }
};
