import type { KeepFocusInFront, KeepFocusNear, RememberFocus } from './types';

/** A phone takes hidden views out of the reach of its keyboard by itself. */
export const keepFocusInFront: KeepFocusInFront = () => () => {};

export const rememberFocus: RememberFocus = () => () => {};

/** On a phone, its screen reader sees to that. */
export const keepFocusNear: KeepFocusNear = () => {};
