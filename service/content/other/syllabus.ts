import type { SampleMain } from '../format';

/** Subjects with titles and shapes that ours don't have. */
export const otherSyllabus: SampleMain[] = [];
