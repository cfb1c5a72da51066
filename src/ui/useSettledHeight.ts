import { useRef } from 'react';
import { noteHeight } from '../core/partHeights';

/** From when a part is there. After that, it is as high as a finger has made it: unfolded, or on its last page. */
const SETTLED_MS = 2_000;

/** To be told how high a part is; it remembers the height that the part has come to by itself. */
export function useSettledHeight(part: string) {
  const thereAt = useRef<number>(null);
  return function tell(height: number) {
    // A browser gives a hidden screen no size at all.
    if (!height) return;
    thereAt.current ??= performance.now();
    if (performance.now() - thereAt.current < SETTLED_MS) noteHeight(part, height);
  };
}
