/** A value or a quotient to the nearest tenth, halves up. */
export const tenths = (part: number, whole = 1): number => Math.round((10 * part) / whole) / 10;

/** Rounded, halves up; 0 of nothing. Multiplied first: a half then stays one in binary. */
export function percentOf(part: number, whole: number, decimals = 0): number {
  const scale = 10 ** decimals;
  return whole ? Math.round((100 * scale * part) / whole) / scale : 0;
}

/** How much is done: 100 only once nothing is left, whatever the rounding says. */
export const percentDone = (done: number, total: number): number =>
  done < total ? Math.min(99, percentOf(done, total)) : percentOf(done, total);
