import type { ReactNode } from 'react';

/**
 * Reports the position of a finger that touches it or moves sideways on it, as the distance from its left edge.
 * Vertical moves still scroll the page.
 */
export type ScrubArea = (props: { onTouch: (x: number) => void; children: ReactNode }) => ReactNode;
