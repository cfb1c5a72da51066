import type { ScrollProps, WatchScrolling } from './types';

const listeners = new Set<() => void>();

export const watchScrolling: WatchScrolling = ({ onReady }) => {
  listeners.add(onReady);
  return () => listeners.delete(onReady);
};

/** Whatever scrolls takes the touch over from the app, which is told that it was cancelled. */
export const scrollProps: ScrollProps = {
  onTouchCancel: () => listeners.forEach((onReady) => onReady()),
};
