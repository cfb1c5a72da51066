import { vibrate } from '../platform/vibration';

/** A timer has run out, or a goal is reached: felt though nobody looks at the screen. */
export const callAttention = (): void => vibrate([0, 120, 90, 180]);
