import type { TapTime } from './types';

// `window.event` is the event that the browser is dispatching: a button doesn't pass it on.
export const tapTime: TapTime = () => window.event?.timeStamp ?? performance.now();
