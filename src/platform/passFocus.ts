import type { FocusOn, FocusPage, KeepFocusOut } from './types';

/** A phone finds the next place for its keyboard by itself. */
export const focusOn: FocusOn = () => {};

export const focusPage: FocusPage = () => {};

export const keepFocusOut: KeepFocusOut = () => {};
