/** Days to wait before each of the five revisions of a studied subtopic. */
export const REVISION_LADDER = [1, 3, 7, 15, 30] as const;
