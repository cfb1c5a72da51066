import type { KeepFocusInFront } from './types';

/** A phone takes hidden views out of the reach of its keyboard by itself. */
export const keepFocusInFront: KeepFocusInFront = () => () => {};
