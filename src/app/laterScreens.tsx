import type { GetScreen } from './getScreen';
import { screens, type LaterScreen } from './screens';

/** A phone has them all in store. */
export const laterScreen =
  (name: LaterScreen): GetScreen =>
  () =>
    screens[name]();
