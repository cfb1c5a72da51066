import type { PressBySpace } from './types';

/** Nothing to do: on a phone, the keyboard presses whatever has the focus. */
export const pressBySpace: PressBySpace = () => undefined;
