import type { FocusPage, KeepFocusOut, PassFocusTo } from './types';

/** Nothing to do: on a phone, the system moves the keyboard's focus on. */
export const passFocusTo: PassFocusTo = () => {};

export const focusPage: FocusPage = () => {};

export const keepFocusOut: KeepFocusOut = () => {};
