import type { ScrollProps, WatchScrolling } from './types';

// A browser keeps what is in sight where it is when something above it goes: most of what goes is
// there by the end of a movement.
export const watchScrolling: WatchScrolling = ({ onMove, onReady }) => {
  const watching = new AbortController();
  // Lists don't pass their own events on.
  const options = { capture: true, passive: true, signal: watching.signal };
  document.addEventListener('scroll', onMove, options);
  document.addEventListener('scrollend', onReady, options);
  return () => watching.abort();
};

export const scrollProps: ScrollProps = {};
