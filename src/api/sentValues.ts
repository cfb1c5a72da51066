import { figureOf, isRecord, listOf, wordsOf } from '../core/fields';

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
 * Whether the service has given back a value that was sent. It may leave out what is empty, add fields, sort days, and
 * write moments in another zone or without milliseconds.
 */
export function isSentValue(given: unknown, sent: unknown): boolean {
  if (isEmpty(sent) || isEmpty(given)) return isEmpty(sent) && isEmpty(given);
  if (Array.isArray(sent)) {
    const parts = sorted(listOf(given));
    const isGiven = (part: unknown, at: number) => isSentValue(parts[at], part);
    return parts.length === sent.length && sorted(sent).every(isGiven);
  }
  if (isRecord(sent)) {
    const fields = Object(given) as Record<string, unknown>;
    const isGiven = ([name, value]: [string, unknown]) =>
      value === undefined || isSentValue(fields[name], value);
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
  const hasIt = isRecord(answer) && parts.some((part) => isSentValue(part, sent));
  return [...(hasIt ? [answer] : []), ...parts.flatMap((part) => recordsWith(sent, part))];
}
