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
const wordsOf = (value: unknown) => String(value).trim().replace(/\s+/g, ' ');

/** The same text for values with the same words. */
export const comparableText = (value: unknown): string =>
  JSON.stringify(value ?? '', (_, part: unknown) =>
    typeof part === 'string' ? wordsOf(part) : part,
  );

const DAY = /^\d{4}-\d\d-\d\d$/;
const MOMENT = /^\d{4}-\d\d-\d\dT\d\d:\d\d\S*$/;

/** In milliseconds: a service writes moments as texts or numbers. NaN for anything else. */
export const momentOf = (value: unknown): number =>
  typeof value === 'string' && MOMENT.test(value) ? Date.parse(value) : figureOf(value);

/** How far a moment of the service's may be from the one that was sent: it may have lost its milliseconds. */
export const leewayOf = (moment: number): number => (moment % 1000 ? 0 : 999);

const isEmpty = (value: unknown): boolean =>
  typeof value === 'object' && value !== null
    ? Object.values(value).every(isEmpty)
    : !value || !wordsOf(value);

/** Records all sort alike, so the items of a checklist stay in their order. */
const sorted = (list: unknown[]) =>
  list.map((part) => (isRecord(part) ? part : wordsOf(part))).sort();

/**
 * Whether a value of the service is what was sent. The service may leave out what is empty, add fields, sort days, and
 * write moments in another zone or without milliseconds.
 */
export function isSameValue(sent: unknown, given: unknown): boolean {
  if (isEmpty(sent) || isEmpty(given)) return isEmpty(sent) && isEmpty(given);
  if (Array.isArray(sent)) {
    const parts = sorted(listOf(given));
    const isGiven = (part: unknown, at: number) => isSameValue(part, parts[at]);
    return parts.length === sent.length && sorted(sent).every(isGiven);
  }
  if (isRecord(sent)) {
    const fields = Object(given) as Record<string, unknown>;
    const isGiven = ([name, value]: [string, unknown]) =>
      value === undefined || isSameValue(value, fields[name]);
    return Object.entries(sent).every(isGiven);
  }
  const [one, other] = [wordsOf(sent), wordsOf(given)];
  if (one === other) return true;
  // A task is due on the day that is written, whatever time and zone follow it. A moment that was sent needs more than
  // its day: many games can end on one.
  if (DAY.test(one)) return one === other.split('T')[0];
  const isMoment = MOMENT.test(one) || MOMENT.test(other);
  const givenAt = momentOf(other);
  return isMoment && Math.abs(momentOf(one) - givenAt) <= leewayOf(givenAt);
}

/** The records, at any depth, that have a sent value in one of their fields: for answers whose form isn't known. */
export function recordsWith(sent: unknown, answer: unknown): object[] {
  if (typeof answer !== 'object' || answer === null) return [];
  const parts: unknown[] = Object.values(answer);
  const hasIt = isRecord(answer) && parts.some((part) => isSameValue(sent, part));
  return [...(hasIt ? [answer] : []), ...parts.flatMap((part) => recordsWith(sent, part))];
}
