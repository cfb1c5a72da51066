import type { TapTime } from './types';

// `event` is what the browser is telling of: a button doesn't pass it on.
export const tapTime: TapTime = () => window.event?.timeStamp ?? performance.now();
