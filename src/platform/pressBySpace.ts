import type { PressBySpace } from './types';

/** A phone's keyboard presses whatever has the focus by itself. */
export const pressBySpace: PressBySpace = () => undefined;
