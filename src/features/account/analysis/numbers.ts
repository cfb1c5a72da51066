/** A count from the service; 0 if it is negative or no number. */
export function countOf(value: unknown): number {
  const number = Number(value);
  return Number.isFinite(number) ? Math.max(0, number) : 0;
}

export const wholeCount = (value: unknown): number => Math.round(countOf(value));
