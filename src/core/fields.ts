// What comes from a service or from the phone's store can hold anything.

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
 * Drops from every list of records inside a value what isn't one, in place. A list of texts or
 * numbers keeps its holes: the position of an option tells whether it is the right one.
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

/** The texts of a list; none when it is no list. */
export const textsOf = (value: unknown) =>
  listOf(value).filter((entry): entry is string => typeof entry === 'string');

/** Only what is a text already. */
export const trimmedText = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

/** A value as it is read: a list by its entries, nothing for a missing value or a record. */
export function textOf(value: unknown): string {
  if (Array.isArray(value)) return joined(value, ', ');
  return value === undefined || typeof value === 'object' ? '' : String(value);
}

/** A number, also one that came as text; NaN for all else. A missing value isn't 0. */
export function figureOf(value: unknown): number {
  const figure = Number(textOf(value).trim() || NaN);
  return Number.isFinite(figure) ? figure : NaN;
}

/** The values that say something, in one line. */
export const joined = (values: readonly unknown[], separator: string) =>
  values.map(textOf).filter(Boolean).join(separator);

/**
 * To compare what was sent with what the service has: it trims texts, names the items of a list, and may give
 * a day as its first moment.
 */
export const comparableText = (value: unknown): string =>
  JSON.stringify(value ?? '', (key, part: unknown) => {
    if (key === '_id') return undefined;
    return typeof part === 'string' ? part.trim().replace(/T00:00:00.000Z$/, '') : part;
  });
