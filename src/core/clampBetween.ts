/** Limits a value to a range. */
export const clampBetween = (value: number, low: number, high: number): number =>
  Math.min(high, Math.max(low, value));
