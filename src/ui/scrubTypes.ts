import type { ReactNode } from 'react';

/**
 * Tells where a finger is that lies on it or moves sideways, counted from its left edge. Up and down
 * the finger still scrolls the page.
 */
export type ScrubArea = (props: { onTouch: (x: number) => void; children: ReactNode }) => ReactNode;
