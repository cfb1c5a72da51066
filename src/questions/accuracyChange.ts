/** The fewest answers from which an accuracy means something. */
export const MEANINGFUL_SAMPLE = 5;

interface Marks {
  attempted: number;
  /** In percent. */
  accuracy: number;
}

/** In percentage points; undefined if either accuracy is of too few answers. */
export const accuracyChange = (now: Marks, before: Marks): number | undefined =>
  Math.min(now.attempted, before.attempted) < MEANINGFUL_SAMPLE
    ? undefined
    : now.accuracy - before.accuracy;
