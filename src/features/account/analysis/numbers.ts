/** With fewer answers, an accuracy says little. */
export const MEANINGFUL_SAMPLE = 5;

/** Of what the service sends: 0 for what is no number, and nothing below it. */
export function countOf(value: unknown): number {
  const number = Number(value);
  return Number.isFinite(number) ? Math.max(0, number) : 0;
}

export const wholeCount = (value: unknown): number => Math.round(countOf(value));
