/** What separates two merged texts, by the field's name. All other fields hold a choice. */
const SEPARATORS: Record<string, string> = { text: '\n', body: '\n', title: ', ' };

const isEmpty = (value: unknown) => value === undefined || value === null || value === '';

/** Null and missing are one thing. */
export const isSameContent = (one: unknown, other: unknown): boolean =>
  typeof one === 'string' && typeof other === 'string'
    ? one.trim() === other.trim()
    : JSON.stringify(one ?? null) === JSON.stringify(other ?? null);

/** Merges one field of two unsaved drafts: both texts, the entries of both lists, or the newer choice. */
export function mergeField(name: string, older: unknown, newer: unknown): unknown {
  if (isEmpty(older) || isSameContent(older, newer)) return newer;
  if (isEmpty(newer)) return older;
  if (Array.isArray(older) && Array.isArray(newer)) {
    return [
      ...older,
      ...newer.filter((entry) => !older.some((held) => isSameContent(held, entry))),
    ];
  }
  return name in SEPARATORS ? `${String(older)}${SEPARATORS[name]}${String(newer)}` : newer;
}
