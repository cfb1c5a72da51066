import { createSharedFlag } from '../createSharedFlag';

const layers = createSharedFlag();

/** Called when a sheet, a dialog or a menu opens. Returns the function to call when it closes. */
export const openLayer = layers.hold;
/** Whether anything lies over the focused screen. */
export const hasOpenLayer = layers.isHeld;
export const subscribeLayers = layers.subscribe;
