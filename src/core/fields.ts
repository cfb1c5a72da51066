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
 * Removes, in place, whatever isn't a record from every list of records inside a value. Lists of texts or
 * numbers keep their nulls: the position of an option says whether it is the correct one.
 */
export function dropNonRecords(value: unknown): void {
  if (typeof value !== 'object' || value === null) return;
  if (Array.isArray(value)) {
    const first: unknown = value.find((entry) => entry !== null);
    if (first !== undefined && typeof first !== 'object') return;
    if (!Array.isArray(first) && !value.every(isRecord)) {
      const records = value.filter(isRecord);
      value.length = 0;
      for (const record of records) value.push(record);
    }
  }
  Object.values(value).forEach(dropNonRecords);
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

/**
 * For comparing what was sent with what the service returns: it trims texts, adds an `_id` to the items of a
 * list and may return a day as its first moment.
 */
export const comparableText = (value: unknown): string =>
  JSON.stringify(value ?? '', (key, part: unknown) => {
    if (key === '_id') return undefined;
    return typeof part === 'string' ? part.trim().replace(/T00:00:00.000Z$/, '') : part;
  });
