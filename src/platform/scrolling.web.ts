import type { ScrollProps, WatchScrolling } from './types';

// Not `scroll`: the browser also sends that event when it adjusts the page to a change above the viewport.
const BEGINNINGS = ['pointercancel', 'wheel'];

export const watchScrolling: WatchScrolling = (onBegin) => {
  const watching = new AbortController();
  const options = { capture: true, passive: true, signal: watching.signal };
  for (const type of BEGINNINGS) document.addEventListener(type, onBegin, options);
  return () => watching.abort();
};

export const scrollProps: ScrollProps = {};
