import type { ScrollProps, WatchScrolling } from './types';

// A page also scrolls by itself, to keep what is in sight where it is when something above it changes.
const BEGINNINGS = ['pointercancel', 'wheel'];

export const watchScrolling: WatchScrolling = (onBegin) => {
  const watching = new AbortController();
  const options = { capture: true, passive: true, signal: watching.signal };
  for (const type of BEGINNINGS) document.addEventListener(type, onBegin, options);
  return () => watching.abort();
};

export const scrollProps: ScrollProps = {};
