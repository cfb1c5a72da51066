import type { ScrollProps, WatchScrolling } from './types';

const listeners = new Set<() => void>();

export const watchScrolling: WatchScrolling = (onBegin) => {
  listeners.add(onBegin);
  return () => listeners.delete(onBegin);
};

/** Whatever scrolls takes the touch over from the app, which is told that it was cancelled. */
export const scrollProps: ScrollProps = {
  onTouchCancel: () => listeners.forEach((onBegin) => onBegin()),
};
