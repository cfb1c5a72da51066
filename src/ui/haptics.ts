import { vibrate } from '../platform/vibration';

/** An ordinary tap. */
export const tapFeedback = (): void => vibrate(15);

/** A confirmed or correct action: two pulses. */
export const confirmFeedback = (): void => vibrate([0, 20, 60, 20]);
