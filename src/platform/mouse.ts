import type { WatchMouse } from './types';

export const watchMouse: WatchMouse = () => () => {};

/** Whether lines that scroll sideways need a bar for it. */
export const needsScrollBars = false;
