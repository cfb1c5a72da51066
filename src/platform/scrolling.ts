import type { ScrollProps, WatchScrolling } from './types';

const listeners = new Set<() => void>();

export const watchScrolling: WatchScrolling = (onBegin) => {
  listeners.add(onBegin);
  return () => listeners.delete(onBegin);
};

/** A view that scrolls takes the touch over, which cancels it for the app. */
export const scrollProps: ScrollProps = {
  onTouchCancel: () => listeners.forEach((onBegin) => onBegin()),
};
