// Safe readers for values from the service or the phone's store, which may have any shape.

export function listOf<Entry>(value: Entry[] | null | undefined): Entry[];
export function listOf(value: unknown): unknown[];
export function listOf(value: unknown) {
  return Array.isArray(value) ? value : [];
}

export const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const recordsOf = <Entry extends object>(value: Entry[] | null | undefined) =>
  listOf(value).filter(isRecord) as Entry[];

/**
 * A value of the service's, in which null and missing are one thing: records lose their null fields, and lists of
 * records whatever isn't a record. Lists of texts or numbers keep their nulls: the position of an option says whether
 * it is the correct one. Changes the value in place: only a record with nulls is copied, since `delete` is slow.
 */
export function withoutNulls<Value>(value: Value): Value;
export function withoutNulls(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) {
    const list: unknown[] = value;
    const first = list.find((entry) => entry !== null);
    if (first !== undefined && typeof first !== 'object') return list;
    const kept = Array.isArray(first) || list.every(isRecord) ? list : list.filter(isRecord);
    kept.forEach((entry, at) => (kept[at] = withoutNulls(entry)));
    return kept;
  }
  const fields = value as Record<string, unknown>;
  let hasNull = false;
  for (const name in fields) {
    const field = fields[name];
    if (field === null) hasNull = true;
    else if (typeof field === 'object') fields[name] = withoutNulls(field);
  }
  if (!hasNull) return fields;
  const copy: typeof fields = {};
  for (const name in fields) if (fields[name] !== null) copy[name] = fields[name];
  return copy;
}

/** The texts in a list; empty for anything but a list. */
export const textsOf = (value: unknown) =>
  listOf(value).filter((entry): entry is string => typeof entry === 'string');

/** Empty for anything but a text. */
export const trimmedText = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** A value as people read it: a list with commas; empty for a missing value or a record. */
export function textOf(value: unknown): string {
  if (Array.isArray(value)) return joined(value, ', ');
  return value === undefined || typeof value === 'object' ? '' : String(value);
}

/** A number, also from a text such as "12"; NaN for anything else, so that a missing value isn't shown as 0. */
export function figureOf(value: unknown): number {
  const figure = Number(textOf(value).trim() || NaN);
  return Number.isFinite(figure) ? figure : NaN;
}

/** Joins the values that aren't empty. */
export const joined = (values: readonly unknown[], separator: string) =>
  values.map(textOf).filter(Boolean).join(separator);

/** The service may trim a text, and write several spaces as one. */
export const wordsOf = (value: unknown) => String(value).trim().replace(/\s+/g, ' ');

/** The same text for values with the same words. */
export const comparableText = (value: unknown): string =>
  JSON.stringify(value ?? '', (_, part: unknown) =>
    typeof part === 'string' ? wordsOf(part) : part,
  );
