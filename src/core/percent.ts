/** Rounded, halves up; 0 of nothing. Multiplied first: a half then stays one in binary. */
export function percentOf(part: number, whole: number, decimals = 0): number {
  const scale = 10 ** decimals;
  return whole ? Math.round((100 * scale * part) / whole) / scale : 0;
}
