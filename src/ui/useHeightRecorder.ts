import { useRef } from 'react';
import { noteHeight } from '../core/partHeights';

/** After this time since its first layout, a part changes its height only if the user unfolds it or turns its pages. */
const SETTLED_MS = 2_000;

/** Returns a function for a part's `onLayout` that stores the height which the part reaches without the user. */
export function useHeightRecorder(part: string) {
  const firstLayoutAt = useRef<number>(null);
  return function recordHeight(height: number) {
    // A browser reports a height of 0 for a hidden screen.
    if (!height) return;
    firstLayoutAt.current ??= performance.now();
    if (performance.now() - firstLayoutAt.current < SETTLED_MS) noteHeight(part, height);
  };
}
