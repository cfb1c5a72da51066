import type { KeepFocusInFront, KeepFocusNear, RememberFocus } from './types';

/** Nothing to do: on a phone, a keyboard can't reach hidden views. */
export const keepFocusInFront: KeepFocusInFront = () => () => {};

export const rememberFocus: RememberFocus = () => () => {};

/** Nothing to do: on a phone, the system moves the focus on. */
export const keepFocusNear: KeepFocusNear = () => {};
