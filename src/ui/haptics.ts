import { vibrate } from '../platform/vibration';

/** For an ordinary tap. */
export const tapFeedback = (): void => vibrate(15);

/** For a confirmed action or a correct answer: two pulses. */
export const confirmFeedback = (): void => vibrate([0, 20, 60, 20]);
