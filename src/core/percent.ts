/** A value, or a quotient, rounded to one decimal. */
export const tenths = (part: number, whole = 1): number => Math.round((10 * part) / whole) / 10;

/** Rounded, halves up; 0 if `whole` is 0. Multiplies before it divides: a half then stays exact in binary. */
export function percentOf(part: number, whole: number, decimals = 0): number {
  const scale = 10 ** decimals;
  return whole ? Math.round((100 * scale * part) / whole) / scale : 0;
}

/** "67%", or a dash if it is missing: nothing was answered, or nobody has counted. */
export const percentText = (percent: number | undefined): string =>
  percent === undefined ? '—' : `${Math.round(percent)}%`;

/** How much is done. Never rounds up to 100 while anything is left. */
export const percentDone = (done: number, total: number): number =>
  done < total ? Math.min(99, percentOf(done, total)) : percentOf(done, total);
