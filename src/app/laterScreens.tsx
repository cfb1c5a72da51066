import type { GetScreen } from './getScreen';
import { screens, type LaterScreen } from './screens';

/** On a phone all screens are in the app's bundle. */
export const laterScreen =
  (name: LaterScreen): GetScreen =>
  () =>
    screens[name]();
