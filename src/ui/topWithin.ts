import type { View } from 'react-native';

/**
 * How far below the top of the view around it a view lies; null while it isn't laid out. Read when it
 * is needed: a browser doesn't tell when something above has pushed it down.
 */
export function topWithin(view: View): number | null {
  const { offsetTop, offsetHeight } = view as unknown as HTMLElement;
  // Hidden with its screen, it has neither place nor height.
  return offsetHeight ? offsetTop : null;
}

/**
 * Tells when a view may have moved within the view around it. Only a browser needs it: phones call
 * `onLayout` for a new place too, not just for a new size.
 */
export function onMoved(view: View, listener: () => void): () => void {
  const column = (view as unknown as HTMLElement).parentElement;
  if (typeof ResizeObserver === 'undefined' || !column) return () => {};
  // What grows or shrinks above the view does so with the whole column.
  const observer = new ResizeObserver(() => listener());
  observer.observe(column);
  return () => observer.disconnect();
}
