import { twoDigits } from './duration';
import { LATIN_DIGITS } from './latinDigits';

export const DAY_MS = 86_400_000;

/** The phone's calendar day as YYYY-MM-DD. */
export function localDateKey(date: Date = new Date()): string {
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** The day to which the service counts an answer. Its days are those of UTC, which begin at 05:30 in India. */
export const serviceDay = (moment: Date = new Date()): string => moment.toISOString().slice(0, 10);

// A day is a YYYY-MM-DD key, so days can be compared as texts. Count them on the phone's calendar, never in
// steps of 24 hours: a day on which the clocks change has 23 or 25.

/** The local midnight at which a day begins. The service may send a moment of the day in its place. */
export function parseYMD(day: string): Date {
  const key = day[10] === 'T' ? localDateKey(new Date(day)) : day;
  const [year = NaN, month, date] = key.split('-').map(Number);
  return new Date(year, (month || 1) - 1, date || 1);
}

export function addDays(day: string, count: number): string {
  const date = parseYMD(day);
  date.setDate(date.getDate() + count);
  return localDateKey(date);
}

/** Days since 1970, counted in UTC, where each has 24 hours. */
const dayNumber = (day: string): number =>
  Date.UTC(+day.slice(0, 4), (+day.slice(5, 7) || 1) - 1, +day.slice(8, 10) || 1) / DAY_MS;

/** Negative when the second day is the earlier one. */
export const daysBetween = (from: string, to: string): number => dayNumber(to) - dayNumber(from);

/**
 * How many calendar days a moment is away: 0 for any time today, negative for the past, NaN for an invalid date.
 * In the morning, yesterday evening is -1, however few hours have passed.
 */
export const daysUntil = (moment: string | number, now: number): number =>
  daysBetween(localDateKey(new Date(now)), localDateKey(new Date(moment)));

/** The moment `count` days later, at the same time of day. */
export function daysLater(moment: number, count: number): Date {
  const date = new Date(moment);
  date.setDate(date.getDate() + count);
  return date;
}

export const maxYMD = (a: string, b: string): string => (a > b ? a : b);

/** From 0 for Sunday to 6 for Saturday. */
export const dowOf = (day: string): number => parseYMD(day).getDay();

/** The `count` days that end with `last`. */
export const daysUpTo = (last: string, count: number): string[] =>
  Array.from({ length: count }, (_, index) => addDays(last, index + 1 - count));

/** Seven days, beginning with `day`. */
export const weekFrom = (day: string): string[] =>
  Array.from({ length: 7 }, (_, index) => addDays(day, index));
export const mondayOf = (day: string): string => addDays(day, -((dowOf(day) + 6) % 7));

const FORMS = {
  /** "28 Dec" */
  short: { day: 'numeric', month: 'short' },
  /** "28 Dec 2026" */
  long: { day: 'numeric', month: 'short', year: 'numeric' },
  /** "Monday, 28 Dec 2026" */
  full: { weekday: 'long', day: 'numeric', month: 'short', year: 'numeric' },
  /** "28 December 2026" */
  longMonth: { day: 'numeric', month: 'long', year: 'numeric' },
  /** "28 December" */
  monthAndDay: { day: 'numeric', month: 'long' },
  /** "December 2026" */
  month: { month: 'long', year: 'numeric' },
  /** "Dec" */
  shortMonth: { month: 'short' },
  /** "Dec 2026" */
  shortMonthAndYear: { month: 'short', year: 'numeric' },
  /** "Dec 26" */
  shortMonthOfYear: { month: 'short', year: '2-digit' },
  /** "2026" */
  year: { year: 'numeric' },
  /** "28/12" */
  figures: { day: 'numeric', month: 'numeric' },
  /** "M" */
  weekdayLetter: { weekday: 'narrow' },
  /** "Mon" */
  weekday: { weekday: 'short' },
  /** "Monday" */
  longWeekday: { weekday: 'long' },
  /** "Monday, 28 Dec" */
  longWeekdayAndDate: { weekday: 'long', day: 'numeric', month: 'short' },
  /** "Mon 28" */
  weekdayAndDay: { weekday: 'short', day: 'numeric' },
  /** "Mon, 28 Dec" */
  weekdayAndDate: { weekday: 'short', day: 'numeric', month: 'short' },
} satisfies Record<string, Intl.DateTimeFormatOptions>;

const FROM_RIGHT_TO_LEFT = /[\u0590-\u08ff]/;
let isWrittenFromRight: boolean | undefined;

/** In the phone's language, or in English if that one is written from right to left: it would scramble our sentences. */
function createFormat(options: Intl.DateTimeFormatOptions): Intl.DateTimeFormat {
  isWrittenFromRight ??= FROM_RIGHT_TO_LEFT.test(
    new Intl.DateTimeFormat(undefined, { month: 'long' }).format(0),
  );
  const language = isWrittenFromRight ? 'en-IN' : undefined;
  return new Intl.DateTimeFormat(language, { ...options, ...LATIN_DIGITS });
}

const formats = new Map<keyof typeof FORMS, Intl.DateTimeFormat>();

function formatOf(form: keyof typeof FORMS): Intl.DateTimeFormat {
  // Cached: a new formatter looks up the phone's language, which is slow.
  const format = formats.get(form) ?? createFormat(FORMS[form]);
  formats.set(form, format);
  return format;
}

type DayForm = keyof typeof FORMS | 'weekdayAndLong';

/** A day written in the phone's language. */
export function formatYMD(day: string, form: DayForm = 'short'): string {
  const date = parseYMD(day);
  if (Number.isNaN(date.getTime())) return day;
  // "Mon, 28 Dec 2026": as one format, Indian English would write "Mon, 28 Dec, 2026".
  if (form === 'weekdayAndLong') return `${formatYMD(day, 'weekday')}, ${formatYMD(day, 'long')}`;
  return formatOf(form).format(date);
}

/** The forms without a year, each with the one that adds it. */
const WITH_YEAR = { short: 'long', weekdayAndDate: 'weekdayAndLong' } as const;

/** Whether another year could be meant: seen from 30 December, "4 Jan" is clear and "4 Aug" isn't. */
function isFar(day: string, from: string): boolean {
  const isSameYear = day.slice(0, 4) === from.slice(0, 4);
  return Math.abs(daysBetween(from, day)) > (isSameYear ? 300 : 180);
}

export const dateWithYearIfFar = (
  day: string,
  today: string,
  form: keyof typeof WITH_YEAR = 'short',
): string => formatYMD(day, isFar(day, today) ? WITH_YEAR[form] : form);

/** Both ends of a range: with years if either could be taken for another year's, from today or from the other end. */
export function rangeDates(first: string, last: string, today: string): [string, string] {
  const form = isFar(first, today) || isFar(last, today) || isFar(last, first) ? 'long' : 'short';
  return [formatYMD(first, form), formatYMD(last, form)];
}

/** "21 – 27 Dec 2026", "28 Dec 2026 – 3 Jan 2027": a month or year that both ends share is written once. */
export const weekText = (days: string[], form: 'long' | 'longMonth' = 'long'): string =>
  dateRangeText(formatOf(form), days[0]!, days.at(-1)!);

/** Stands in for `formatRange`, which the phone's JavaScript engine lacks. */
export function dateRangeText(format: Intl.DateTimeFormat, first: string, last: string): string {
  const [from, to] = [first, last].map((day) => format.formatToParts(parseYMD(day)));
  const isShared = (at: number) => from!.at(at)?.value === to!.at(at)?.value;
  const textOf = (parts: Intl.DateTimeFormatPart[]) => parts.map(({ value }) => value).join('');
  let [start, end] = [0, 0];
  while (start < from!.length && isShared(start)) start += 1;
  while (end < from!.length - start && isShared(-1 - end)) end += 1;
  const own = [from!, to!].map((parts) => textOf(parts.slice(start, parts.length - end)));
  return textOf(from!.slice(0, start)) + own.join(' – ') + textOf(to!.slice(to!.length - end));
}

/** The order in which the phone's language writes day, month and year. */
export const datePartOrder = () =>
  formatOf('long')
    .formatToParts(0)
    .map(({ type }) => type)
    .filter((type) => type === 'day' || type === 'month' || type === 'year');

/** Numbered as by `dowOf`: from Sunday on. */
export const WEEKDAYS = [0, 1, 2, 3, 4, 5, 6] as const;

/** The name of a weekday, by its number from `dowOf`. */
export const weekdayName = (dow: number, form: 'weekday' | 'longWeekday' = 'weekday'): string =>
  formatYMD(`2023-01-0${dow + 1}`, form);

/** Returns a formatter for moments in the phone's language; it gives an empty text for an invalid one. */
export function momentFormatter(options: Intl.DateTimeFormatOptions) {
  let format: Intl.DateTimeFormat | undefined;
  return (moment: number | string | Date): string => {
    // Created at the first use, as that is slow.
    format ??= createFormat(options);
    const date = new Date(moment);
    return Number.isNaN(date.getTime()) ? '' : format.format(date);
  };
}

/** "28/12/2026" */
export const dateInFigures = momentFormatter({});
const time = { hour: '2-digit', minute: '2-digit' } as const;
/** "02:05 pm" */
export const timeOfDay = momentFormatter(time);
/** "28 Dec, 02:05 pm" */
export const dayAndTime = momentFormatter({ month: 'short', day: 'numeric', ...time });

/** "28 Dec 2026, 14:05"; empty for an invalid date. */
export function dateAndTime(moment: string | Date, separator = ', '): string {
  const date = new Date(moment);
  if (Number.isNaN(date.getTime())) return '';
  const [hours, minutes] = [date.getHours(), date.getMinutes()].map(twoDigits);
  return `${formatYMD(localDateKey(date), 'long')}${separator}${hours}:${minutes}`;
}

/** Milliseconds to the next local midnight; at least a minute, so that nothing expires at once. */
export function msUntilLocalMidnight(moment: Date = new Date()): number {
  const midnight = new Date(moment.getFullYear(), moment.getMonth(), moment.getDate() + 1);
  return Math.max(midnight.getTime() - moment.getTime(), 60_000);
}

/** The minutes by which local time is behind UTC: -330 in India. */
export const tzOffset = (): number => new Date().getTimezoneOffset() || 0;
