import type { View } from 'react-native';

/**
 * How far a view lies below the top of its parent; null while it isn't laid out. Call it whenever the value is
 * needed: a browser doesn't report that something above has pushed the view down.
 */
export function topWithin(view: View): number | null {
  const { offsetTop, offsetHeight } = view as unknown as HTMLElement;
  // On a hidden screen, both values are 0.
  return offsetHeight ? offsetTop : null;
}

/**
 * Reports that a view may have moved within its parent. Only browsers need this: phones also call `onLayout` for a
 * new position, not just for a new size.
 */
export function onMoved(view: View, listener: () => void): () => void {
  const column = (view as unknown as HTMLElement).parentElement;
  if (typeof ResizeObserver === 'undefined' || !column) return () => {};
  // If anything above the view changes its height, so does the whole column.
  const observer = new ResizeObserver(() => listener());
  observer.observe(column);
  return () => observer.disconnect();
}
