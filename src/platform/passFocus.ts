import type { FocusPage, KeepFocusOut, PassFocusTo } from './types';

/** A phone finds the next place for its keyboard by itself. */
export const passFocusTo: PassFocusTo = () => {};

export const focusPage: FocusPage = () => {};

export const keepFocusOut: KeepFocusOut = () => {};
