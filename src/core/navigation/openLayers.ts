import { createHold } from '../createHold';

const layers = createHold();

/** For whatever is drawn over the screens while it is open; returns what to call when it closes. */
export const openLayer = layers.hold;
/** Whether a sheet, a dialog or a menu lies over the screen in front. */
export const hasOpenLayer = layers.isHeld;
/** Called after every change of it. */
export const subscribeLayers = layers.subscribe;
