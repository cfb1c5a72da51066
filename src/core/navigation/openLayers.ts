import { createListeners } from '../listeners';

let count = 0;
const listeners = createListeners();

function add(change: number) {
  count += change;
  listeners.call();
}

/** For whatever is drawn over the screens while it is open; returns what to call when it closes. */
export function openLayer(): () => void {
  add(1);
  return () => add(-1);
}

/** Whether a sheet, a dialog or a menu lies over the screen in front. */
export const hasOpenLayer = (): boolean => count > 0;

/** Called after every change of it. */
export const subscribeLayers = listeners.add;
