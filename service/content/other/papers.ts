import type { SampleMain } from '../format';

/** Subjects whose questions several people have typed, and scripts imported. */
export const otherPapers: SampleMain[] = [];
