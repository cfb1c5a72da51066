/** What stands between two texts that wait for one field. Any other text in a form is a choice. */
const BETWEEN: Record<string, string> = { text: '\n', body: '\n', title: ', ' };

const isNothing = (value: unknown) => value === undefined || value === null || value === '';

export const isSame = (one: unknown, other: unknown): boolean =>
  typeof one === 'string' && typeof other === 'string'
    ? one.trim() === other.trim()
    : JSON.stringify(one) === JSON.stringify(other);

/**
 * What a field holds of two new things that were written apart, and neither is saved: of a text both, the
 * older first; of a list the entries of both; of a choice the newer one.
 */
export function mergeField(name: string, older: unknown, newer: unknown): unknown {
  if (isNothing(older) || isSame(older, newer)) return newer;
  if (isNothing(newer)) return older;
  if (Array.isArray(older) && Array.isArray(newer)) {
    return [...older, ...newer.filter((entry) => !older.some((held) => isSame(held, entry)))];
  }
  return name in BETWEEN ? `${String(older)}${BETWEEN[name]}${String(newer)}` : newer;
}
