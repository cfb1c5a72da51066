import type { ReactNode } from 'react';

/**
 * An area that reports where a finger touches it or moves sideways on it, as the distance from the area's
 * left edge. Vertical moves still scroll the page.
 */
export type ScrubArea = (props: { onTouch: (x: number) => void; children: ReactNode }) => ReactNode;
