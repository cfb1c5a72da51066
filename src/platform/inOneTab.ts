import type { InOneTab } from './types';

/** The phone's app has no tabs. */
export const inOneTab: InOneTab = (task) => task();
